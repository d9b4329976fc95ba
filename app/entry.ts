import '../core/theme/install';

import { registerRootComponent } from 'expo';

import { installLatinDigits } from '../core/platform/digits';
import { ensureRTL } from '../core/platform/direction';
import { growListsWhileScrolling } from '../core/platform/lists';
import { App } from './App';

ensureRTL();
installLatinDigits();
growListsWhileScrolling();
registerRootComponent(App);

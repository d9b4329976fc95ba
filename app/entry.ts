import '../core/theme/install';

import { registerRootComponent } from 'expo';

import { installLatinDigits } from '../core/platform/digits';
import { ensureRTL } from '../core/platform/direction';
import { App } from './App';

ensureRTL();
installLatinDigits();
registerRootComponent(App);

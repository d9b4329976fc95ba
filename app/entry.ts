import '../core/theme/install';

import { registerRootComponent } from 'expo';

import { installLatinDigits } from '../core/platform/digits';
import { ensureRTL } from '../core/platform/direction';
import { speedUpBrowser } from '../core/platform/speed';
import { App } from './App';

ensureRTL();
installLatinDigits();
speedUpBrowser();
registerRootComponent(App);

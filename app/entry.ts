/*
 * Starts the app. Imports run in order, so both install modules take effect before App and its
 * screens are loaded, and the direction is settled before the root component is registered.
 */
import '../core/theme/install';
import '../core/platform/installDigits';

import { registerRootComponent } from 'expo';

import { ensureRTL } from '../core/platform/direction';
import { App } from './App';

ensureRTL();
registerRootComponent(App);

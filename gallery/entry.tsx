import '../core/theme/install';

import { registerRootComponent } from 'expo';

import { speedUpBrowser } from '../core/platform/speed';
import { Gallery } from './Gallery';

speedUpBrowser();
registerRootComponent(Gallery);

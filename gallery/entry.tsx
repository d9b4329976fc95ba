/*
 * Imports the theme's install first, so it runs before the gallery's modules, then registers the
 * root.
 */
import '../core/theme/install';

import { registerRootComponent } from 'expo';

import { Gallery } from './Gallery';

registerRootComponent(Gallery);

import { installBrandStyleSheet } from './legacy';

// A module of its own, since imports run before any other line of the entry.
installBrandStyleSheet();

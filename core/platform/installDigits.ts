import { installLatinDigits } from './digits';

// A module of its own, since some modules create their formatters while they are imported.
installLatinDigits();

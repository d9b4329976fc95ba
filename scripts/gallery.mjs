/*
 * Installs missing packages, then runs Expo's development server until it exits.
 */
import { installPackages, runNode } from './packages.mjs';

installPackages();
console.log('The gallery opens at http://localhost:8081/gallery');
process.exit(await runNode(['node_modules/expo/bin/cli', 'start', '--localhost']));

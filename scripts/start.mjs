import { networkInterfaces } from 'node:os';

import { institute } from './institute.mjs';
import { installPackages, runNode } from './packages.mjs';

const isOpen = process.argv.includes('--lan');
const addresses = Object.values(networkInterfaces()).flat();
const host =
  (isOpen && addresses.find(({ family, internal }) => family === 'IPv4' && !internal)?.address) || 'localhost';

// Without a screen there is no browser to open, and failing to open one would end the app's server.
const hasScreen = process.platform !== 'linux' || process.env.DISPLAY || process.env.WAYLAND_DISPLAY;

installPackages();
const server = runNode([...institute, ...(isOpen ? ['--lan'] : [])]);
const app = runNode(['node_modules/expo/bin/cli', 'start', '--web', isOpen ? '--lan' : '--localhost'], {
  EXPO_PUBLIC_API_URL: process.env.EXPO_PUBLIC_API_URL ?? `http://${host}:4000/api/v1`,
  ...(!hasScreen && { BROWSER: process.env.BROWSER ?? 'none' }),
});

// Stops both if one of them exits.
process.exit(await Promise.race([server, app]));

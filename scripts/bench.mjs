/*
 * Runs the benchmark with this command's arguments, once packages and Chromium are there.
 */
import { installChromium } from './chromium.mjs';
import { installPackages, runNode } from './packages.mjs';

installPackages();
await installChromium();
process.exit(await runNode(['--import', 'tsx', 'bench/figures.ts', ...process.argv.slice(2)]));

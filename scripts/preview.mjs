/*
 * Serves the current web build from the sample server, passing on extra arguments.
 */
import { build } from './build.mjs';
import { institute } from './institute.mjs';
import { installPackages, runNode } from './packages.mjs';

installPackages();
process.exit(await runNode([...institute, '--site', build('web'), ...process.argv.slice(2)]));

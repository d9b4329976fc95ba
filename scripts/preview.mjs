import { build } from './build.mjs';
import { installPackages, institute, runNode } from './packages.mjs';

installPackages();
process.exit(await runNode([...institute, '--site', build('web'), ...process.argv.slice(2)]));

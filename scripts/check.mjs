/*
 * Runs the project's checks on an up-to-date installation; the unit tests cover only what changed
 * files affect.
 */
import { installPackages } from './packages.mjs';
import { runSteps } from './steps.mjs';

installPackages();

const steps = [
  { name: 'formatting', command: 'prettier --check --cache --cache-location .cache/prettier --log-level warn .' },
  { name: 'lint', command: 'eslint --max-warnings 0 .' },
  { name: 'types', command: 'tsc --noEmit --incremental --tsBuildInfoFile .cache/types.json' },
  { name: 'unit tests', command: 'jest --passWithNoTests --onlyChanged' },
];

// Sets the exit code without ending the process, so pending output can still be written.
if (!(await runSteps(steps))) process.exitCode = 1;

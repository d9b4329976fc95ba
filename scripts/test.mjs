import { installChromium } from './chromium.mjs';
import { installPackages } from './packages.mjs';
import { runSteps } from './steps.mjs';

const isQuick = process.argv.includes('--quick');

const quick = [
  { name: 'formatting', command: 'prettier --check --cache --cache-location .cache/prettier --log-level warn .' },
  { name: 'lint', command: 'eslint --max-warnings 0 .' },
  { name: 'types', command: 'tsc --noEmit --incremental --tsBuildInfoFile .cache/types.json' },
  { name: 'unit tests', command: `jest --maxWorkers 4 ${isQuick ? '--onlyChanged --passWithNoTests' : ''}` },
];
// The bundles are built one after the other, which leaves the other half of a machine's cores to the steps above.
const thorough = [
  { name: 'bundles', command: 'node scripts/build.mjs web gallery android ios androidScript iosScript' },
  { name: 'browser journeys', command: 'playwright test', after: ['bundles'] },
];

installPackages();
if (!isQuick) await installChromium();
if (!(await runSteps(isQuick ? quick : [...quick, ...thorough]))) process.exitCode = 1;

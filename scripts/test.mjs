import { execFileSync } from 'node:child_process';

import { installChromium } from './chromium.mjs';
import { installPackages, root } from './packages.mjs';
import { runSteps } from './steps.mjs';

const isQuick = process.argv.includes('--quick');

const checks = [
  { name: 'formatting', command: 'prettier --check --cache --cache-location .cache/prettier --log-level warn .' },
  { name: 'lint', command: 'eslint --max-warnings 0 .' },
  { name: 'types', command: 'tsc --noEmit --incremental --tsBuildInfoFile .cache/types.json' },
];
const unitTests = (options) => ({ name: 'unit tests', command: `jest --maxWorkers 4 ${options}` });
// The bundles are built one after the other, which leaves the other half of a machine's cores to the steps above.
const thorough = [
  unitTests(''),
  { name: 'bundles', command: 'node scripts/build.mjs web gallery android ios androidScript iosScript' },
  { name: 'browser journeys', command: 'playwright test', after: ['bundles'] },
];

/**
 * The unit tests of the folders with uncommitted changes: "/fees/" stands for the feature and its part of the sample
 * server, "/core/" for all of `core`, after a change beside its folders. Jest's `--onlyChanged` would run nearly all
 * tests after a change to the sample server, because most of them start it.
 */
function testsOfChanges() {
  const changes = ['status', '--porcelain', '-z', '--untracked-files=all', '--no-renames'];
  const files = execFileSync('git', changes, { cwd: root, encoding: 'utf8' }).split('\0');
  const folders = files.map((line) => line.slice(3).split('/').slice(0, -1)).filter(([top]) => top);
  const patterns = new Set(folders.map(([top, family = top]) => `/${family}/`));
  return patterns.size > 0 ? [unitTests(`--passWithNoTests ${[...patterns].join(' ')}`)] : [];
}

installPackages();
if (!isQuick) await installChromium();
if (!(await runSteps([...checks, ...(isQuick ? testsOfChanges() : thorough)]))) process.exitCode = 1;

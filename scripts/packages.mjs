import { spawn, spawnSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';
import { delimiter } from 'node:path';
import { fileURLToPath } from 'node:url';

export const root = fileURLToPath(new URL('..', import.meta.url));

/** The environment for commands of installed packages. It turns off telemetry and other requests to their makers. */
export const toolEnvironment = {
  ...process.env,
  PATH: `${root}node_modules/.bin${delimiter}${process.env.PATH}`,
  EXPO_OFFLINE: '1',
  EXPO_NO_TELEMETRY: '1',
};

const readPackages = (file) => (existsSync(file) ? JSON.parse(readFileSync(file, 'utf8')).packages : {});

/**
 * Installs packages if node_modules differs from the lock file, so that nobody has to do it after a checkout or pull.
 */
export function installPackages() {
  const wanted = readPackages(`${root}package-lock.json`);
  const installed = readPackages(`${root}node_modules/.package-lock.json`);
  const isMissing = ([path, entry]) => path !== '' && !entry.optional && installed[path]?.version !== entry.version;
  if (!Object.entries(wanted).some(isMissing)) return;

  console.log('Installing the packages of package-lock.json …');
  // `npm ci` deletes node_modules, which would break a running development server.
  const how = Object.keys(installed).length ? 'install --no-save' : 'ci';
  const { status } = spawnSync(`npm ${how} --no-audit --no-fund`, { cwd: root, shell: true, stdio: 'inherit' });
  if (status !== 0) process.exit(1);
}

/** Runs Node until it exits or this process does. Resolves to its exit code. */
export function runNode(args, environment = {}) {
  const env = { ...toolEnvironment, ...environment };
  const child = spawn(process.execPath, args, { cwd: root, stdio: 'inherit', env });
  process.on('exit', () => child.kill());
  for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => process.exit());
  return new Promise((resolve) => child.on('exit', (code) => resolve(code ?? 1)));
}

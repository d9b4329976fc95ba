import { spawn } from 'node:child_process';
import { createInterface } from 'node:readline';

import { root } from './packages.mjs';

/** Arguments with which Node starts the sample institute server. */
export const institute = ['--import', 'tsx', 'server/start.ts'];

/** Starts a sample server on a free port, with test steps, that shows what these folders hold; gives its address and its end. */
export async function startInstitute(...folders) {
  const sites = folders.flatMap((folder) => ['--site', folder]);
  const args = [...institute, '--port', '0', '--controls', ...sites];
  const server = spawn(process.execPath, args, {
    cwd: root,
    stdio: ['ignore', 'pipe', 'inherit'],
    // Its "today" is the one of the schools, wherever the tests run.
    env: { ...process.env, TZ: 'Asia/Damascus' },
  });
  process.on('exit', () => server.kill());
  for await (const line of createInterface(server.stdout)) {
    const address = /Shows the app at (\S+)/.exec(line)?.[1];
    if (address) return { address, stop: () => server.kill() };
  }
  throw new Error('The sample server did not start');
}

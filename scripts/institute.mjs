import { spawn } from 'node:child_process';
import { createInterface } from 'node:readline';

import { root } from './packages.mjs';

/** The arguments that make Node start the sample server. */
export const institute = ['--import', 'tsx', 'server/start.ts'];

/**
 * Starts a sample server with test controls on a free port. It also serves the files in these folders. Returns its
 * address and a function that stops it.
 */
export async function startInstitute(...folders) {
  const sites = folders.flatMap((folder) => ['--site', folder]);
  const args = [...institute, '--port', '0', '--controls', ...sites];
  const server = spawn(process.execPath, args, {
    cwd: root,
    stdio: ['ignore', 'pipe', 'inherit'],
    // The schools' time zone, wherever the tests run.
    env: { ...process.env, TZ: 'Asia/Damascus' },
  });
  process.on('exit', () => server.kill());
  for await (const line of createInterface(server.stdout)) {
    const address = /Shows the app at (\S+)/.exec(line)?.[1];
    if (address) return { address, stop: () => server.kill() };
  }
  throw new Error('The sample server did not start');
}

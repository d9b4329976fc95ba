import { execFileSync } from 'node:child_process';

const printFreePort =
  "const server = require('net').createServer().listen(0, () => { console.log(server.address().port); server.close(); })";

// Test processes run side by side, each with a server of its own. The app reads the address while its modules load, and
// that can't wait for an answer: another process finds the port.
globalThis.__DORVANTA_API_URL__ ??= `http://127.0.0.1:${execFileSync(process.execPath, ['-e', printFreePort], { encoding: 'utf8' }).trim()}/api/v1`;

export const port = Number(new URL(globalThis.__DORVANTA_API_URL__).port);

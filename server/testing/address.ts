import { execFileSync } from 'node:child_process';

const printFreePort =
  "const server = require('net').createServer().listen(0, () => { console.log(server.address().port); server.close(); })";

// Test processes run in parallel, each with its own server. The app reads the address synchronously while its modules
// load, so a child process looks for the free port.
globalThis.__DORVANTA_API_URL__ ??= `http://127.0.0.1:${execFileSync(process.execPath, ['-e', printFreePort], { encoding: 'utf8' }).trim()}/api/v1`;

export const port = Number(new URL(globalThis.__DORVANTA_API_URL__).port);

/*
 * Starts the sample server from the command line and prints where it listens and who can sign in.
 * The options are read on load. Then the server is built, the site's routes are added if folders
 * were given, and only then does it listen, because Fastify takes no new routes after that. The
 * list of sign-ins is read from the running server's institutes, which creates the data of the
 * small ones at startup.
 */
import { networkInterfaces } from 'node:os';
import { parseArgs } from 'node:util';
import type { Role } from '../core/session/records';
import { API_BASE_PATH, buildServer, samplePassword } from './app';
import { everyone } from './caller';
import { type Institutes, profiles } from './schools';
import { addSite } from './site';

/**
 * An unknown option throws here, before `start` runs. `--site` can be repeated: `--site a --site
 * b` gives ['a', 'b'], and the first folder must hold the app's index.html.
 */
const { values } = parseArgs({
  options: {
    port: { type: 'string', default: '4000' },
    lan: { type: 'boolean', default: false },
    controls: { type: 'boolean', default: false },
    site: { type: 'string', multiple: true },
  },
});

async function start(): Promise<void> {
  // Lessons follow the schools' local time, and a machine set to UTC tells nothing about its location.
  if (!process.env.TZ && Intl.DateTimeFormat().resolvedOptions().timeZone === 'UTC') process.env.TZ = 'Asia/Damascus';
  const app = await buildServer({ controls: values.controls });
  if (values.site) await addSite(app, values.site);
  // Without `--lan` the server accepts connections from this machine only.
  const address = await app.listen({ port: Number(values.port), host: values.lan ? '0.0.0.0' : '127.0.0.1' });
  // Port 0 asks for any free one.
  const { port } = new URL(address);
  const hosts = ['localhost', ...(values.lan ? lanAddresses() : [])];
  const signIns = profiles.flatMap(({ code }) => [`\n  ${code}`, ...signInsOf(app.state.institutes, code)]);
  console.log(
    [
      'Dorvanta sample server: made-up institutes in memory, for development and trying out, never for a real school.',
      ...hosts.map((host) => `Listens on http://${host}:${port}${API_BASE_PATH}`),
      ...(values.site ? [`Shows the app at http://localhost:${port}/`] : []),
      ...(values.controls ? ['Takes test steps under /__control.'] : []),
      `Sign in with the institute code and one of these; the password of all is "${samplePassword()}".`,
      ...signIns,
    ].join('\n'),
  );
}

function signInsOf(institutes: Institutes, code: string): string[] {
  const line = (email: string, role: Role, note = '') => `    ${email.padEnd(26)}${role.toLowerCase()}${note}`;
  // Doesn't list the accounts, because that would create the large school's data. One person of each role has an e-mail
  // address.
  if (code === 'manara') return everyone.map((role) => line(`${role.toLowerCase()}@${code}.test`, role));
  const accounts = institutes.byCode(code)!.accounts.all();
  return accounts
    .filter(({ email }) => email?.endsWith('.test'))
    .map(({ email, role, isActive }) => line(email!, role, isActive ? '' : ' (turned off)'));
}

/**
 * Leaves out loopback addresses, as localhost is listed already, and IPv6 ones, which would need
 * brackets in a URL.
 */
const lanAddresses = () =>
  Object.values(networkInterfaces())
    .flatMap((addresses) => addresses ?? [])
    .filter(({ family, internal }) => family === 'IPv4' && !internal)
    .map(({ address }) => address);

// Setting the exit code instead of calling `process.exit` lets the error message be written before
// the process ends.
start().catch((error: Error) => {
  console.error(`The sample server could not start: ${error.message}`);
  process.exitCode = 1;
});

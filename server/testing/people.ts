import type { InjectOptions } from 'fastify';
import type { TokenPair } from '../../core/session/records';
import { API_BASE_PATH, buildServer, type ServerOptions } from '../app';

/** A new server that is called within the process, without a port. */
export async function testServer(options: ServerOptions = {}) {
  const app = await buildServer(options);

  async function call(method: InjectOptions['method'], path: string, payload?: object, accessToken?: string) {
    const reply = await app.inject({
      method,
      url: path.startsWith('/__control') ? path : API_BASE_PATH + path,
      payload,
      headers: accessToken ? { authorization: `Bearer ${accessToken}` } : {},
    });
    return { status: reply.statusCode, headers: reply.headers, body: reply.body ? reply.json() : null };
  }

  /**
   * Signs in as "admin@alnoor.test" and the like. Returns the tokens and a function that sends requests as this person.
   */
  async function signIn(email: string, { password = 'sample-pass', deviceId = email } = {}) {
    const tenantCode = email.split(/[@.]/)[1];
    const reply = await call('POST', '/auth/login', { tenantCode, email, password, deviceId, deviceInfo: 'Test' });
    if (reply.status !== 200) throw new Error(`${email} can't sign in: ${JSON.stringify(reply.body)}`);
    const tokens: TokenPair = reply.body;
    const as = (method: InjectOptions['method'], path: string, payload?: object) =>
      call(method, path, payload, tokens.accessToken);
    return { tokens, call: as };
  }

  return { app, call, signIn };
}

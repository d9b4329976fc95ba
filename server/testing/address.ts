/**
 * Each test process has its own server, and its own port. The app reads the address while its modules load, long before
 * the server starts. Until then, a port above 32767 could be taken: the system gives those to any program that asks.
 */
export const port = 10_000 + (process.pid % 20_000);

globalThis.__DORVANTA_API_URL__ = `http://127.0.0.1:${port}/api/v1`;

/** Test processes run side by side, each with a server of its own. The app reads the address as its modules load. */
export const port = 10_000 + (process.pid % 20_000);

globalThis.__DORVANTA_API_URL__ = `http://127.0.0.1:${port}/api/v1`;

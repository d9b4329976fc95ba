const { readFileSync } = require('node:fs');
const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// The server's address is written into the code: a cached piece of another build would bring that build's address along.
config.cacheVersion = process.env.EXPO_PUBLIC_API_URL ?? '';

// Builds come and go there, and a watcher dies of a folder that vanishes under it.
config.resolver.blockList = [config.resolver.blockList, /^\.cache[\\/]/].flat();

// A module runs when it is first used, not when it is first named: most of the app isn't needed for its first screen.
config.transformer.getTransformOptions = async () => ({ transform: { inlineRequires: true } });

// The gallery of the design system is a second entry of the development server; no product bundle reaches it.
config.server.enhanceMiddleware = (serveBundles) => (request, response, next) => {
  const path = request.url?.split('?')[0];
  if (path === '/gallery') {
    response.setHeader('Content-Type', 'text/html; charset=utf-8');
    response.end(readFileSync(`${__dirname}/gallery/index.html`));
    return;
  }
  if (path === '/gallery/entry.js') request.url = '/gallery/entry.bundle?platform=web&dev=true&hot=false&lazy=true';
  serveBundles(request, response, next);
};

module.exports = config;

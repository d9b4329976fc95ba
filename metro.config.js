const { readFileSync } = require('node:fs');
const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// The server's address is inlined into the code, so modules cached by a build with another address must not be reused.
config.cacheVersion = process.env.EXPO_PUBLIC_API_URL ?? '';

// Builds are created and deleted there, and the file watcher crashes when a watched folder disappears.
config.resolver.blockList = [config.resolver.blockList, /^\.cache[\\/]/].flat();

// Runs modules lazily, at their first use, because the first screen doesn't need most of the app.
config.transformer.getTransformOptions = async () => ({ transform: { inlineRequires: true } });

// The development server also serves the gallery of the design system. Production bundles don't include it.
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

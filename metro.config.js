const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// The gallery of the design system is a second entry of the development server; no product bundle reaches it.
const galleryPage = `<!doctype html>
<html lang="ar" dir="rtl">
<head>
<meta charset="utf-8" />
<meta name="viewport" content="width=device-width, initial-scale=1" />
<title>معرض المكوّنات</title>
<style>html, body, #root { min-height: 100%; margin: 0 } #root { display: flex; min-height: 100vh }</style>
</head>
<body>
<div id="root"></div>
<script src="/gallery/entry.bundle?platform=web&dev=true&hot=false&lazy=true" defer></script>
</body>
</html>`;

config.server.enhanceMiddleware = (middleware) => (request, response, next) => {
  if (request.url?.split('?')[0] !== '/gallery') return middleware(request, response, next);
  response.setHeader('Content-Type', 'text/html; charset=utf-8');
  response.end(galleryPage);
};

module.exports = config;

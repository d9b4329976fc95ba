const { existsSync, readFileSync } = require('node:fs');
const { dirname, relative, resolve } = require('node:path');
const ts = require('typescript');

const endings = ['.ts', '.tsx', '.web.ts', '.web.tsx', '/index.ts', '/index.tsx'];
const read = new Map();

/** The project's files that a file imports at run time. Type-only imports are left out. */
function importsOf(file) {
  const known = read.get(file);
  if (known) return known;
  const script = ts.transpile(
    readFileSync(file, 'utf8'),
    { jsx: ts.JsxEmit.Preserve, target: ts.ScriptTarget.ESNext },
    file,
  );
  const names = ts.preProcessFile(script).importedFiles.map(({ fileName }) => fileName);
  const files = names
    .filter((name) => name.startsWith('.'))
    .flatMap((name) => endings.map((ending) => resolve(dirname(file), name) + ending).filter(existsSync));
  read.set(file, files);
  return files;
}

/** The shortest import cycle that contains the file. */
function cycleOf(start) {
  const seen = new Set();
  const routes = importsOf(start).map((file) => [file]);
  for (const route of routes) {
    const file = route.at(-1);
    if (file === start) return route;
    if (seen.has(file)) continue;
    seen.add(file);
    routes.push(...importsOf(file).map((next) => [...route, next]));
  }
  return null;
}

/** Replaces `import/no-cycle`, which parses the whole project again for every file and takes minutes. */
const noImportCycle = {
  create: (context) => ({
    Program(node) {
      // Type declarations import nothing at run time.
      if (context.filename.endsWith('.d.ts')) return;
      const cycle = cycleOf(context.filename);
      const route = cycle?.map((file) => relative(context.cwd, file)).join(' → ');
      if (route) context.report({ node, message: `Imports itself: ${route}` });
    },
  }),
};

module.exports = { rules: { 'no-import-cycle': noImportCycle } };

import { spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { cpSync, existsSync, readdirSync, readFileSync, renameSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';

import { installPackages, root, toolEnvironment } from './packages.mjs';

const sources = ['app', 'assets', 'bench/emptyApp', 'core', 'features', 'gallery', 'homes', 'public', 'ui'];
const settings = [
  'app.config.js',
  'app.json',
  'babel.config.js',
  'metro.config.js',
  'package.json',
  'package-lock.json',
  'scripts/build.mjs',
];

const KEPT_BUILDS = 4;

const exportFor = (platform) => (folder) => `expo export --max-workers 4 --platform ${platform} --output-dir ${folder}`;

/** A phone's bundle without bytecode, which Node can run. */
const scriptFor = (platform) => (folder) => `${exportFor(platform)(folder)} --no-bytecode --no-minify`;

const commands = {
  web: exportFor('web'),
  android: exportFor('android'),
  ios: exportFor('ios'),
  androidScript: scriptFor('android'),
  iosScript: scriptFor('ios'),
  empty: (folder) => `cd bench/emptyApp && ${exportFor('web')(folder)}`,
  gallery: (folder) =>
    `expo export:embed --max-workers 4 --platform web --dev false --entry-file gallery/entry.tsx ` +
    `--bundle-output ${folder}/gallery/entry.js --assets-dest ${folder}`,
};

/** A hash of everything that a build depends on. File times are no use, because a fresh checkout changes them. */
function fingerprint() {
  const hash = createHash('sha256').update(process.env.EXPO_PUBLIC_API_URL ?? '');
  const files = sources.flatMap((folder) =>
    readdirSync(root + folder, { recursive: true }).map((f) => `${folder}/${f}`),
  );
  for (const file of [...files.sort(), ...settings]) {
    // The build writes a log into the empty app's folder.
    if (statSync(root + file).isFile() && !/\.test\.tsx?$|\/\.expo\//.test(file))
      hash.update(file).update(readFileSync(root + file));
  }
  return hash.digest('hex');
}

/**
 * The bundler loads the code that several scripts share before the first screen, which doesn't need it. This loads it
 * just before the first of those scripts instead: at 50 kB/s a first visit takes 11 seconds instead of 15.
 */
function postponeSharedScript(page) {
  const html = readFileSync(page, 'utf8');
  const loader = (_tag, address) => `<script>{
    let load;
    Object.defineProperty(globalThis, '__loadBundleAsync', {
      get: () => load && ((script) => load('${address}').then(() => load(script))),
      set: (plainLoad) => (load = plainLoad),
    });
  }</script>`;
  writeFileSync(page, html.replace(/<script src="([^"]*__common[^"]*)" defer><\/script>/, loader));
}

/**
 * Builds the current sources, unless there is a build of them already, and returns its folder. Older builds are kept
 * for a while, because a server may still be using them.
 */
export function build(name) {
  const builds = `${root}.cache/builds`;
  const folder = `${builds}/${name}-${fingerprint().slice(0, 12)}`;
  if (existsSync(folder)) return folder;

  const unfinished = `${builds}/${name}-unfinished-${process.pid}`;
  const { status } = spawnSync(commands[name](unfinished), {
    cwd: root,
    shell: true,
    stdio: 'inherit',
    env: toolEnvironment,
  });
  if (status !== 0) {
    rmSync(unfinished, { recursive: true, force: true });
    process.exit(1);
  }
  if (name === 'web') postponeSharedScript(`${unfinished}/index.html`);
  if (name === 'gallery') {
    cpSync(`${root}gallery/index.html`, `${unfinished}/gallery/index.html`);
    cpSync(`${root}public/fonts`, `${unfinished}/fonts`, { recursive: true });
  }
  // Another process may have finished the same build in the meantime.
  if (existsSync(folder)) rmSync(unfinished, { recursive: true });
  else renameSync(unfinished, folder);

  const earlier = readdirSync(builds).filter((entry) => entry.startsWith(`${name}-`));
  const age = (entry) => Date.now() - statSync(`${builds}/${entry}`).mtimeMs;
  for (const entry of earlier.sort((a, b) => age(a) - age(b)).slice(KEPT_BUILDS)) {
    rmSync(`${builds}/${entry}`, { recursive: true });
  }
  return folder;
}

if (process.argv[1] === fileURLToPath(import.meta.url)) {
  installPackages();
  for (const name of process.argv.slice(2)) console.log(`${name}: ${build(name)}`);
}

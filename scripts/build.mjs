import { spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { cpSync, existsSync, readdirSync, readFileSync, renameSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';

import { installPackages, root, toolEnvironment } from './packages.mjs';

const sources = ['app', 'assets', 'bench/emptyApp', 'core', 'features', 'gallery', 'homes', 'public', 'ui'];
const settings = ['app.json', 'babel.config.js', 'metro.config.js', 'package.json', 'package-lock.json'];

const exportFor = (platform) => (folder) => `expo export --max-workers 4 --platform ${platform} --output-dir ${folder}`;

const commands = {
  web: exportFor('web'),
  android: exportFor('android'),
  ios: exportFor('ios'),
  empty: (folder) => `cd bench/emptyApp && ${exportFor('web')(folder)}`,
  gallery: (folder) =>
    `expo export:embed --max-workers 4 --platform web --dev false --entry-file gallery/entry.tsx ` +
    `--bundle-output ${folder}/gallery/entry.js --assets-dest ${folder}`,
};

/** Changes with whatever goes into a build; times of files say nothing after a fresh checkout. */
function fingerprint() {
  const hash = createHash('sha256').update(process.env.EXPO_PUBLIC_API_URL ?? '');
  const files = sources.flatMap((folder) =>
    readdirSync(root + folder, { recursive: true }).map((f) => `${folder}/${f}`),
  );
  for (const file of [...files.sort(), ...settings]) {
    if (statSync(root + file).isFile() && !/\.test\.tsx?$/.test(file))
      hash.update(file).update(readFileSync(root + file));
  }
  return hash.digest('hex');
}

/** Makes the build of this name unless that stands there already, and gives the folder it stands in. */
export function build(name) {
  const folder = `${root}.cache/builds/${name}`;
  const stamp = `${folder}.stamp`;
  const wanted = fingerprint();
  if (existsSync(folder) && existsSync(stamp) && readFileSync(stamp, 'utf8') === wanted) return folder;

  // A build under way stands aside, so that a server never finds half of one.
  const unfinished = `${folder}.${process.pid}`;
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
  if (name === 'gallery') {
    cpSync(`${root}gallery/index.html`, `${unfinished}/gallery/index.html`);
    cpSync(`${root}public/fonts`, `${unfinished}/fonts`, { recursive: true });
  }
  rmSync(folder, { recursive: true, force: true });
  renameSync(unfinished, folder);
  writeFileSync(stamp, wanted);
  return folder;
}

if (process.argv[1] === fileURLToPath(import.meta.url)) {
  installPackages();
  for (const name of process.argv.slice(2)) console.log(`${name}: ${build(name)}`);
}

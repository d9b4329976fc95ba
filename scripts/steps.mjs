/*
 * Runs shell commands side by side and reports them on the console. Each step is held as a promise
 * of its result, so a dependent step just waits for the promises of the steps it names. The exit
 * code decides the result's state, which also picks the mark to print.
 */
import { spawn } from 'node:child_process';

import { root, toolEnvironment } from './packages.mjs';

const mark = { passed: '✓', failed: '✗', skipped: '–' };
const seconds = (since) => `${((Date.now() - since) / 1000).toFixed(0)} s`;

function run(step) {
  const started = Date.now();
  return new Promise((resolve) => {
    const child = spawn(step.command, {
      cwd: root,
      shell: true,
      stdio: ['ignore', 'pipe', 'pipe'],
      env: toolEnvironment,
    });
    let output = '';
    // Errors and normal output share one text, in order of arrival. Decoding in the stream keeps a
    // character whole when its bytes arrive in two chunks.
    for (const stream of [child.stdout, child.stderr]) {
      stream.setEncoding('utf8').on('data', (text) => (output += text));
    }
    // "close" comes after both streams have ended, so no output is missing. A process killed by a
    // signal has the code null and counts as failed.
    child.on('close', (code) => {
      const state = code === 0 ? 'passed' : 'failed';
      const result = { name: step.name, state, time: seconds(started) };
      console.log(`\n── ${mark[state]} ${step.name} (${result.time}) ──\n${output.trim()}`);
      resolve(result);
    });
  });
}

/**
 * Runs every step as soon as the ones named in its `after` have passed, side by side, and prints each one's output in
 * one piece when it ends. Resolves to whether all of them passed.
 */
export async function runSteps(steps) {
  const started = Date.now();
  const running = new Map();
  for (const step of steps) {
    // A step must be listed after the ones it names: a later name is not in the map yet and would
    // give undefined, which has no state to read.
    const before = Promise.all((step.after ?? []).map((name) => running.get(name)));
    const start = async () => {
      const isReady = (await before).every((result) => result.state === 'passed');
      return isReady ? run(step) : { name: step.name, state: 'skipped', time: `needs ${step.after.join(', ')}` };
    };
    running.set(step.name, start());
  }
  const results = await Promise.all(running.values());

  const passed = results.filter((result) => result.state === 'passed').length;
  console.log(`\n── Summary (${seconds(started)}) ──`);
  for (const { name, state, time } of results) console.log(`${mark[state]} ${name.padEnd(20)} ${time}`);
  console.log(`\n${passed} passed, ${results.length - passed} failed`);
  return passed === results.length;
}

// Remembers each test file that passed, so that the next whole run repeats only what a change can have broken. Every
// file has a note of its own: several runs may write at once.
import { mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { root } from '../prepare.mjs';

const folder = join(root, '.cache', 'passed');
const noteOf = (test: string) => join(folder, `${test.replaceAll('/', '~')}.json`);

/** What was noted when the file last passed. CI proves everything anew. */
export const recall = (test: string) => {
  if (process.env.CI) return;
  try {
    return JSON.parse(readFileSync(noteOf(test), 'utf8'));
  } catch {
    // never passed, or somebody writes the note at this moment
  }
};

export const remember = (test: string, note: unknown) => {
  mkdirSync(folder, { recursive: true });
  writeFileSync(noteOf(test), JSON.stringify(note));
};

export const forget = (test: string) => rmSync(noteOf(test), { force: true });

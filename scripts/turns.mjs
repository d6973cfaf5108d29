// Several people work in one checkout at once: what needs much of the machine is done in turns.
import { mkdirSync, readdirSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { setTimeout as pause } from 'node:timers/promises';

const folder = join(import.meta.dirname, '..', '.cache', 'turns');
const longestTurn = 3_600_000; // a process of the same number may run by now

/** In milliseconds. Tests move their `Date`, and share turns and pages all the same. */
export const realTime = () => Math.round(performance.timeOrigin + performance.now());

export const isRunning = (processId) => {
  try {
    return process.kill(processId, 0);
  } catch (error) {
    return error.code === 'EPERM';
  }
};

/**
 * Waits until fewer than `places` of those who came before are still at this work, and gives the function that ends
 * the turn. A turn also ends with its process.
 */
export const takeTurn = async (work, places = 1) => {
  const queue = join(folder, work);
  const ticket = `${realTime()}-${process.pid}`;
  const isValid = (name) => {
    const [time, processId] = name.split('-').map(Number);
    return realTime() - time < longestTurn && isRunning(processId);
  };
  mkdirSync(queue, { recursive: true });
  writeFileSync(join(queue, ticket), '');
  for (;;) {
    const tickets = readdirSync(queue).sort();
    const waiting = tickets.filter(isValid);
    for (const name of tickets) if (!waiting.includes(name)) rmSync(join(queue, name), { force: true });
    if (waiting.indexOf(ticket) < places) break;
    await pause(100);
  }
  return () => rmSync(join(queue, ticket), { force: true });
};

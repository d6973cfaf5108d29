/** Runs the tasks of one name one after the other, in their order; those of different names side by side. */
export class Tasks {
  readonly #latest = new Map<string, Promise<unknown>>();

  run<Result>(name: string, task: () => Promise<Result>): Promise<Result> {
    const former = this.#latest.get(name) ?? Promise.resolve();
    const running = former.then(task);
    // One that fails doesn't keep the next from running.
    const ended = running.then(
      () => undefined,
      () => undefined,
    );
    this.#latest.set(name, ended);
    return running;
  }
}

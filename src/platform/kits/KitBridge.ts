import { type FindKit, listenToKit } from './kit';

/** For the object through which a feature calls its kit. Where the phone has none, nothing happens. */
export abstract class KitBridge<Calls, Event = never> {
  readonly #find: FindKit<Calls, Event>;
  #stopListening = () => {};

  constructor(find: FindKit<Calls, Event>) {
    this.#find = find;
  }

  /** Hears all that the kit tells from now on, also what the next call brings about. */
  watch(listener: (event: Event) => void) {
    this.removeListener();
    this.#stopListening = listenToKit(this.#find, listener);
  }

  removeListener() {
    this.#stopListening();
  }

  protected async call<Answer>(run: (calls: Calls) => Answer) {
    const kit = await this.#find();
    return kit && run(kit.calls);
  }
}

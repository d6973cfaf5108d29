import { throttler } from '../throttler';

const pause = 5;
const longestWait = 100;

/** Hands over together what arrives together, so that a publication of thousands changes the store a few times only. */
export class Inbox<Message> {
  #messages: Message[] = [];
  #timer?: ReturnType<typeof setTimeout>;
  readonly #deliver: (messages: Message[]) => void;

  constructor(deliver: (messages: Message[]) => void) {
    this.#deliver = deliver;
  }

  add(message: Message) {
    this.#messages.push(message);
    if (this.#timer === undefined) this.#wait(this.#messages.length, Date.now());
  }

  flush() {
    clearTimeout(this.#timer);
    this.#timer = undefined;
    const messages = this.#messages;
    this.#messages = [];
    if (messages.length > 0) this.#deliver(messages);
  }

  #wait(seen: number, since: number) {
    this.#timer = setTimeout(() => {
      const count = this.#messages.length;
      if (count > seen && Date.now() - since < longestWait) this.#wait(count, since);
      else this.flush();
    }, throttler.delay || pause);
  }
}

/** A text with its formats, as Quill describes it. */
export interface RichTextContents {
  ops: { insert?: unknown; attributes?: Record<string, unknown> }[];
}

export type Formats = Record<string, unknown>;

/** What the editor's page tells; scripts that are added to it may tell more. */
export interface EditorEvents {
  change: { html: string; contents: RichTextContents };
  /** Of the text that is selected, or will be typed next. */
  formats: Formats;
  focus: undefined;
  blur: undefined;
  [event: string]: unknown;
}

interface Request {
  key: number;
  name: string;
  values: unknown[];
}

interface Waiting extends Request {
  resolve(answer: unknown): void;
  reject(error: Error): void;
}

/** Talks with the editor's page. Whatever is asked before the page is there, or while it starts anew, waits for it. */
export const createEditorLink = (runInPage: (script: string) => void) => {
  const waiting = new Map<number, Waiting>();
  const listeners = new Map<string, Set<(data: never) => void>>();
  let isReady = false;
  let lastKey = 0;
  let contents: RichTextContents | undefined;

  const send = ({ key, name, values }: Request) =>
    runInPage(`runCommand(${JSON.stringify({ key, name, values })}); true;`);

  const start = () => {
    isReady = true;
    // A page that the phone had closed gets back what was written.
    if (contents) send({ key: 0, name: 'setContents', values: [contents] });
    for (const request of waiting.values()) send(request);
  };

  const settle = ({ key, answer, error }: { key: number; answer?: unknown; error?: string }) => {
    const request = waiting.get(key);
    waiting.delete(key);
    if (error === undefined) request?.resolve(answer);
    else request?.reject(new Error(error));
  };

  return {
    /** Runs a command of the page, and resolves with its answer. */
    run<Answer = void>(name: string, ...values: unknown[]) {
      lastKey += 1;
      const request = { key: lastKey, name, values };
      if (isReady) send(request);
      return new Promise<Answer>((resolve, reject) => {
        waiting.set(request.key, { ...request, resolve: resolve as Waiting['resolve'], reject });
      });
    },

    /** Calls the listener at each of these events; gives the way to end it. */
    on<Event extends string>(event: Event, listener: (data: EditorEvents[Event]) => void) {
      const others = listeners.get(event) ?? new Set();
      listeners.set(event, others.add(listener));
      return () => void others.delete(listener);
    },

    hear(message: string) {
      const { event, data } = JSON.parse(message);
      if (event === 'ready') start();
      if (event === 'answer') settle(data);
      if (event === 'change') contents = data.contents;
      for (const listener of listeners.get(event) ?? []) listener(data as never);
    },

    /** The page is gone; another one is on its way. */
    lose() {
      isReady = false;
    },
  };
};

export type EditorLink = ReturnType<typeof createEditorLink>;

/** A text with its formats, as Quill describes it. */
export interface RichTextContents {
  ops: { insert?: unknown; attributes?: Record<string, unknown> }[];
}

export type Formats = Record<string, unknown>;

/** What the editor's page tells; a script that is added to it may tell more. */
export interface EditorEvents {
  change: { html: string; contents: RichTextContents };
  /** Of the text that is selected, or will be typed next. */
  formats: Formats;
  focus: undefined;
  blur: undefined;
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
  const formatWatchers = new Set<(formats: Formats) => void>();
  let formats: Formats = {};
  let contents: RichTextContents | undefined;
  let isReady = false;
  let lastKey = 0;

  const send = ({ key, name, values }: Request) =>
    runInPage(`runCommand(${JSON.stringify({ key, name, values })}); true;`);

  const react = {
    ready() {
      isReady = true;
      // A page that the phone had ended gets back what was written.
      if (contents) send({ key: 0, name: 'setContents', values: [contents] });
      for (const request of waiting.values()) send(request);
    },
    answer({ key, answer, error }: { key: number; answer?: unknown; error?: string }) {
      const request = waiting.get(key);
      waiting.delete(key);
      if (error === undefined) request?.resolve(answer);
      else request?.reject(new Error(error));
    },
    change(change: EditorEvents['change']) {
      contents = change.contents;
    },
    formats(current: Formats) {
      formats = current;
      for (const watch of formatWatchers) watch(current);
    },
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

    /** Tells the present formats at once, and each change. */
    watchFormats(watch: (formats: Formats) => void) {
      watch(formats);
      formatWatchers.add(watch);
      return () => void formatWatchers.delete(watch);
    },

    /** Takes a message of the page, and gives the event in it. */
    hear(message: string) {
      const { event, data } = JSON.parse(message);
      react[event as keyof typeof react]?.(data);
      return { event, data };
    },

    /** The page is gone; another one is on its way. */
    lose() {
      isReady = false;
    },
  };
};

export type EditorLink = ReturnType<typeof createEditorLink>;

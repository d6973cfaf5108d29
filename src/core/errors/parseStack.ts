export interface StackFrame {
  method: string;
  file: string;
  line: number;
  column: number;
}

// "    at draw (address at index.android.bundle:1:2345)" of Android and Chromium, "draw@index.bundle:1:2345" of iOS
const frames = [/^\s*at (?:(.*?) )?\(?(?:address at )?(\S+):(\d+):(\d+)\)?$/, /^(.*)@(.*):(\d+):(\d+)$/];

/** The places that a stack trace names; the error's message, which may hold anything, is not among them. */
export const parseStack = (stack = ''): StackFrame[] =>
  stack.split('\n').flatMap((text) => {
    const match = frames.map((frame) => frame.exec(text)).find(Boolean);
    if (!match) return [];
    const [, method = '', file = '', line, column] = match;
    return [{ method, file, line: Number(line), column: Number(column) }];
  });

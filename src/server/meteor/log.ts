/** 0 writes nothing, 1 what fails, 2 also what runs. */
let level = 0;

export const setLogLevel = (value: number) => {
  level = value;
};

const messageOf = (error: unknown) => (error instanceof Error ? error.message : String(error));

/** Names, times and error texts only: passwords and tokens pass through arguments and results. */
export const log = {
  info(text: string) {
    if (level > 1) console.info(`Meteor: ${text}`);
  },
  failure(text: string, error: unknown) {
    if (level > 0) console.warn(`Meteor: ${text}: ${messageOf(error)}`);
  },
};

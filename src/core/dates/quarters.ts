const quarter = 15;

export const dropSeconds = (date: Date) => new Date(new Date(date).setSeconds(0, 0));

/** On to the next quarter of an hour, unless it is one to the second. */
export const roundToNearestQuarter = (date = new Date()) => {
  const past = (date.getMinutes() * 60 + date.getSeconds()) % (quarter * 60);
  return new Date(date.getTime() + (past > 0 ? quarter * 60 - past : 0) * 1000);
};

export const add15 = (date: Date) => new Date(date.getTime() + quarter * 60_000);

/** On to the next quarter of an hour, by the minutes alone: the seconds stay. */
export const getNextQuarterDate = (date = new Date()) => {
  const past = date.getMinutes() % quarter;
  return new Date(date.getTime() + (past > 0 ? quarter - past : 0) * 60_000);
};

import type { PlannedClass, PlannedDay } from './classFilter';

/** A line of the planning: the head of a day, or one of its classes. */
export interface PlanningLine {
  key: string;
  day: string;
  /** Nothing for the head. */
  session?: PlannedClass;
  top: number;
  height: number;
}

export interface Heights {
  head: number;
  row: number;
}

/** The lines one below the other, so that a list can go to a day that it hasn't drawn yet. */
export const layOutDays = (days: readonly PlannedDay[], heights: Heights) => {
  let top = 0;
  const place = (line: Pick<PlanningLine, 'key' | 'day' | 'session'>): PlanningLine => {
    const height = line.session ? heights.row : heights.head;
    top += height;
    return { ...line, height, top: top - height };
  };
  return days.flatMap(({ day, classes }) => [
    place({ key: day, day }),
    ...classes.map((session) => place({ key: session._id, day, session })),
  ]);
};

/** Where the day begins, or the next one that has something. */
export const findTopOfDay = (lines: readonly PlanningLine[], day: string) =>
  lines.find((line) => !line.session && line.day >= day)?.top;

/** The day of the first class of which at least a half is in view, under the head that stays on top. */
export const findDayAt = (lines: readonly PlanningLine[], offset: number, { head }: Heights) =>
  lines.find(({ session, top, height }) => session && top + height / 2 >= offset + head)?.day;

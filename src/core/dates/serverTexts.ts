import { readDate } from './dateLibrary';

// How some servers write a moment: "03/05 at 02:30 PM", in the current year.
const pattern = /(\d\d)\/(\d\d) at (\d\d):(\d\d) (AM|PM)/;

export const convertStringToDate = (text: string) => {
  const found = pattern.exec(text);
  if (!found) return undefined;
  const [day = 0, month = 0, hour = 0, minute = 0] = found.slice(1, 5).map(Number);
  const halfDay = found[5] === 'PM' ? 12 : 0;
  return readDate(new Date(new Date().getFullYear(), month - 1, day, (hour % 12) + halfDay, minute));
};

export const returnIsValidDate = (text: string) => pattern.test(text);

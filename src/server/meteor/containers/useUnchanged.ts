import { useState } from 'react';

/** Whether two records hold the very same values under the same names. */
export const isSameRecord = (a: object, b: object) => {
  const names = Object.keys(a) as never[];
  return names.length === Object.keys(b).length && names.every((name) => name in b && Object.is(a[name], b[name]));
};

/** The former record as long as the new one holds the same. */
export const useUnchanged = <Value extends object>(value: Value) => {
  const [former, setFormer] = useState(value);
  if (former === value || isSameRecord(former, value)) return former;
  setFormer(value);
  return value;
};

import { makeVar, type ReactiveVar } from '@apollo/client';

const flags = new Map<string, ReactiveVar<boolean>>();

/** Whether the application has opened the locker just now; whoever reads it in the cache sees each change. */
export const isLockerOpen = (Id: string) => {
  const flag = flags.get(Id) ?? makeVar(false);
  flags.set(Id, flag);
  return flag();
};

const setFlag = (Id: string, isOpen: boolean) => {
  flags.get(Id)?.(isOpen);
};
export const openLocker = (Id: string) => setFlag(Id, true);
export const closeLocker = (Id: string) => setFlag(Id, false);

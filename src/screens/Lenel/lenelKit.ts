import { useEffect } from 'react';
import type { Kit } from '~/platform/kits';
import type { LenelCalls, LenelEvent, LenelRecords } from '~/platform/kits/lenel';
import { useStream } from '~/server/meteor';
import { CustomsBridge } from './CustomsBridge';

/** One for all screens: they close in any order, and the kit has to hear all of it. */
export const lenel = new CustomsBridge();

/** The kit looks for readers while their list is open and no other screen lies over it. */
const scan = { isKitStarted: false, isListOpen: false, covers: 0, isRunning: false };

const followScan = () => {
  const isWanted = scan.isKitStarted && scan.isListOpen && scan.covers === 0;
  if (isWanted === scan.isRunning) return;
  scan.isRunning = isWanted;
  void lenel.ask(isWanted ? 'scan_start' : 'scan_stop');
};

/** Starts the kit, and gives what stops it. */
export const startLenel = (kit: Kit<LenelCalls, LenelEvent>) => {
  lenel.open(kit);
  void lenel.ask('core_start');
  void lenel.ask('scan_check');
  scan.isKitStarted = true;
  followScan();
  return () => {
    scan.isKitStarted = false;
    followScan();
    void lenel.ask('core_stop');
    lenel.close();
  };
};

export const useReaderScan = () =>
  useEffect(() => {
    scan.isListOpen = true;
    followScan();
    return () => {
      scan.isListOpen = false;
      followScan();
    };
  }, []);

export const pauseScan = () => {
  scan.covers++;
  followScan();
  return () => {
    scan.covers--;
    followScan();
  };
};

/** What the kit has reported of a subject since it was started. */
export const useLenelRecord = <Name extends keyof LenelRecords>(key: Name): LenelRecords[Name] => {
  const record = lenel.getObservable(key);
  return useStream(record, () => record.value);
};

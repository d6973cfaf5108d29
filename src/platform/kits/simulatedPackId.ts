/*
 * Plays a badge kit that tells signal levels and transactions as events. The phone is a badge only
 * while the kit runs and a user is stored. Levels are gathered regardless, and told on
 * registering, initialization or refresh once both hold. A transaction ends a second after its
 * start, as done or failed.
 */
import type { PackIdCalls } from './packId';
import { type PackIdEvent, PackIdEventStatus } from './packIdEvents';
import { openMemory } from './simulatedMemory';
import { listenToTester, tellTester } from './testers';

const transactionTime = 1000;
/** With a weaker signal, a reader doesn't understand the badge. */
const readableLevel = 3;

/** The user whose badges the phone is. */
const memory = openMemory<string>('packId', '');

/** The local building names its zones so, too. */
const toZoneId = (reader: string) =>
  Array.from(new TextEncoder().encode(reader), (byte) => byte.toString(16).padStart(2, '0')).join('');

/** A tester's signal from 0 to 100, in bars. */
const toLevel = (signal: number) => Math.ceil(signal / 20);

export const simulatePackId = (tell: (event: PackIdEvent) => void): PackIdCalls => {
  const levels = new Map<string, number>();
  let isRunning = false;
  const isBadge = async () => isRunning && Boolean(await memory.read());

  // The reader's name doubles as contactlessId, so startTransaction can find the level by what it
  // gets back.
  const tellLevel = (reader: string) =>
    tell({
      status: PackIdEventStatus.SIGNAL_LEVEL_CHANGED,
      data: { zoneId: toZoneId(reader), rssiLevel: levels.get(reader) ?? 0, contactlessId: reader },
    });
  const tellLevels = async () => {
    if (await isBadge()) for (const reader of levels.keys()) tellLevel(reader);
  };
  const show = (reader: string, isAccepted: () => boolean) => {
    tell({ status: PackIdEventStatus.CONTACTLESS_TRANSACTION_STARTED });
    setTimeout(() => {
      // Asked only now, so a reader that moves out of reach during that second fails.
      const isOpen = isAccepted();
      tellTester(`PackID, ${reader}: ${isOpen ? 'open' : 'stays shut'}`);
      const { CONTACTLESS_TRANSACTION_DONE, CONTACTLESS_TRANSACTION_FAILED } = PackIdEventStatus;
      tell({ status: isOpen ? CONTACTLESS_TRANSACTION_DONE : CONTACTLESS_TRANSACTION_FAILED });
    }, transactionTime);
  };

  listenToTester(async (action) => {
    if (action.kind === 'empty') await memory.write('');
    if (action.kind === 'near') {
      // A signal of 41 gives 41 / 20, rounded up to 3, which is just readable; 40 gives 2.
      levels.set(action.reader, toLevel(action.signal));
      if (await isBadge()) tellLevel(action.reader);
    }
    if (action.kind === 'reader' && (await isBadge())) show('reader', () => action.outcome === 'opens');
  });

  return {
    async registerId(userPublicRef) {
      // Must be stored first, since tellLevels reads it back.
      await memory.write(userPublicRef);
      tell({ status: PackIdEventStatus.USER_UPDATED });
      await tellLevels();
    },
    async initialization() {
      isRunning = true;
      await tellLevels();
    },
    startBle: () => {
      // Unlike initialization, this doesn't tell the levels already known.
      isRunning = true;
    },
    stopBle: () => {
      isRunning = false;
    },
    async refresh() {
      tell({ status: PackIdEventStatus.USER_REFRESHED });
      await tellLevels();
    },
    // A reader that was never near counts as level 0 and fails.
    startTransaction: (reader) => show(reader, () => (levels.get(reader) ?? 0) >= readableLevel),
  };
};

import { useState } from 'react';
import { useCondo } from '~/core/buildings';
import { readDate } from '~/core/dates';
import { useAttempt, useBriefError, useLoadable } from '~/core/hooks';
import { dismissAllModals } from '~/navigation/operations';
import {
  type BuildingCards,
  type DoorSelection,
  getEnd,
  getRefusalCode,
  pickCondo,
  sortDoors,
} from './mobileKeysRules';
import { MobileKeys } from './mobileKeysService';

export interface KeyFormProps {
  editing: boolean;
  /** What the holder has now. */
  cards?: BuildingCards;
  /** The holder. */
  userId: string;
  /** Reads the holder's keys again. */
  refresh?: () => unknown;
  availableCondos?: string[];
  /** The building of the key to change. */
  condoEdit?: string;
}

export interface KeyDraft extends DoorSelection {
  startDate?: Date;
  endDate?: Date;
  /** The new key replaces the holder's former ones. */
  override: boolean;
}

/** In milliseconds. */
const errorTime = 2000;

/** A new key, which begins as the one that the holder already has in the building. */
export const useKeyForm = (props: KeyFormProps) => {
  const { cards, userId, refresh } = props;
  const { id: selectedId } = useCondo();
  const [condoId, setCondoId] = useState(() => pickCondo(props, selectedId));
  const timezone = useCondo(condoId ?? null).info?.timezone;
  const present = useLoadable(async () => (condoId ? MobileKeys.getDoors(condoId, cards) : undefined), [condoId]);
  const [changes, setChanges] = useState<Partial<KeyDraft>>({});
  const [error, tellError] = useBriefError();
  const { isBusy, attempt } = useAttempt();

  const { selectedKeys, start, end, doors } = present.data ?? {};
  const draft: KeyDraft = {
    // Doors may have got other names since the key was made.
    ...sortDoors(doors ?? [], Object.values(selectedKeys ?? {}).flat()),
    startDate: start ? readDate(start, timezone).toDate() : undefined,
    endDate: end ? readDate(end, timezone).toDate() : undefined,
    override: true,
    ...changes,
  };
  const { guest, common, startDate, endDate, override } = draft;
  const isComplete = !present.isOutdated && guest.length > 0 && startDate && endDate && startDate < endDate;

  const change = (change: Partial<KeyDraft>) => setChanges((former) => ({ ...former, ...change }));
  const save = () =>
    attempt(async () => {
      if (!condoId || !doors || !startDate || !endDate) return false;
      const [from, to] = [startDate, endDate].map((date) => `${date.getTime()}`) as [string, string];
      const refusal = await MobileKeys.saveKeys(userId, condoId, doors, [...guest, ...common], from, to, override).then(
        (answer) => (typeof answer === 'object' && answer?.status ? undefined : answer),
        (reason: unknown) => reason,
      );
      if (refusal) {
        tellError(getRefusalCode(refusal), errorTime);
        return false;
      }
      refresh?.();
      return dismissAllModals();
    });

  return {
    condoId,
    timezone,
    present,
    draft,
    error,
    isBusy,
    isComplete: Boolean(isComplete),
    save,
    change,
    changeStart: (date: Date) => change({ startDate: date, endDate: getEnd(date, endDate, timezone) }),
    /** Doors and hours are those of one building. */
    changeCondo(id: string | undefined) {
      setChanges({ override });
      setCondoId(id);
    },
  };
};

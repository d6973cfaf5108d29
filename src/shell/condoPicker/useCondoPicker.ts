import { type ReactElement, useEffect, useState } from 'react';
import {
  type CondoId,
  changeToCondo,
  checkUserHasRight,
  type Right,
  type RightAction,
  type RightModule,
  useCondo,
  useUser,
} from '~/core/buildings';
import { useAttempt } from '~/core/hooks';
import { DovraPortal } from '~/core/regions';
import { recordSession } from '~/core/start/recordSession';
import { toggleValue } from '~/core/values';
import { dismissModal } from '~/navigation/operations';
import { useCollection, useRawCollection } from '~/server/meteor';
import type { CondoDocument } from '~/server/meteor/documents';
import { t } from '~/translations';
import { useDoneButton } from '../useDoneButton';
import { allCondoHasSameCurrency, type CondoEntry, orderCondos } from './condoEntries';

export interface CondoPickerProps {
  /** Only these buildings. */
  condoIds?: string[];
  multiple?: boolean;
  /** Chosen at the start, where several can be. */
  selectedCondoIds?: string[];
  /** The one to mark instead of the selected building. */
  simpleCondoSelectId?: string | null;
  /** Only buildings in which the user holds these rights of the module. */
  module?: RightModule | RightModule[];
  right?: RightAction | RightAction[];
  disabled?: boolean;
  /** The choice isn't the application's. */
  dontUpdateState?: boolean;
  dontDismiss?: boolean;
  setCondoId?: (id: string | null) => void;
  hideSelectAll?: boolean;
  /** Offers the regions too. */
  displayEntities?: boolean;
  setButtons?: (buttons: ReactElement[]) => void;
  componentId?: string;
}

const useRecentCondos = () => {
  const [recentIds, setRecentIds] = useState<string[]>([]);
  useEffect(() => {
    DovraPortal.getRecentCondos().then(setRecentIds, (error) => console.warn('The recent buildings are lost', error));
  }, []);
  return recentIds;
};

interface ListRules {
  getName: (condo: CondoDocument) => string;
  /** The ones to begin with, where they aren't simply the recent ones. */
  pickFirst?: (recentIds: string[], selectedId: CondoId) => string[];
  /** Closes the list after a choice, where that takes more than to dismiss a modal. */
  leave?: () => Promise<boolean>;
}

/** The buildings to choose from, in their order, and what a choice does. */
export const useCondoPicker = (props: CondoPickerProps, { getName, pickFirst, leave }: ListRules) => {
  const { condoIds, module, right } = props;
  const user = useUser();
  const condo = useCondo();
  const condos = useCollection('condos', condoIds && { _id: { $in: condoIds } });
  useRawCollection('sessionRoles'); // draws again when the rights change
  const recentIds = useRecentCondos();
  const [chosenIds, setChosenIds] = useState<(string | null)[]>(props.selectedCondoIds ?? []);
  // The rows stay where they are when another building is chosen.
  const [selectedBefore] = useState(condo.id);
  const { attempt } = useAttempt();
  useDoneButton(props.multiple ? props.setButtons : undefined, () => dismissModal(props.componentId));

  const hasAll = !props.hideSelectAll && user.role === 'manager' && allCondoHasSameCurrency(condos);
  const all: CondoEntry = { _id: null, name: t('ALL_BUILDING') };
  const firstIds = pickFirst?.(recentIds, selectedBefore) ?? recentIds;
  const entries: CondoEntry[] = [...(hasAll ? [all] : []), ...orderCondos(condos, firstIds, getName)];

  const isAllowed = ({ _id }: CondoEntry) =>
    !module ||
    !right ||
    [module]
      .flat()
      .every((key) => [right].flat().every((name) => checkUserHasRight(`${key}.${name}` as Right, user._id, _id)));

  const isChosen = ({ _id }: CondoEntry) =>
    props.multiple ? chosenIds.includes(_id) : _id === (props.simpleCondoSelectId ?? condo.id);

  /** One choice at a time: a tap while another is carried out, or once the list is closed, counts for nothing. */
  const choose = (id: string | null) =>
    attempt(async () => {
      if (props.disabled) return;
      if (!props.dontUpdateState) {
        changeToCondo(id);
        if (id) void recordSession();
      }
      props.setCondoId?.(id);
      if (props.multiple) setChosenIds((ids) => toggleValue(ids, id));
      const isDismissed = !props.dontDismiss && (await dismissModal());
      if (id) await DovraPortal.saveRecentCondo(id);
      return (await leave?.()) || isDismissed;
    });
  return { entries, total: condos.length, isAllowed, isChosen, choose };
};

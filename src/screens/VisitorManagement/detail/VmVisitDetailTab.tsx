import { useRef, useState } from 'react';
import { Alerts, showToast } from '~/components/alerts';
import { DovraActionSheet } from '~/components/DovraActionSheet';
import { Loaded } from '~/components/Loaded';
import { Pv404NotFound } from '~/components/Pv404NotFound';
import { PvButton } from '~/components/PvButton';
import { PvSpinner } from '~/components/PvSpinner';
import type { ScreenProps } from '~/navigation/types';
import { useDeletion } from '~/shell/useDeletion';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { useVMContext } from '../context/VMContext';
import { useVisitActions } from '../useVisitActions';
import type { VisitOccurrence } from '../visitOccurrences';
import { openVisitEdition } from '../visitorForms';
import { ButtonBar } from './ButtonBar';
import { getNextDay, type NamedVisit, useVisitDetails } from './useVisitDetails';
import { VisitFacts } from './VisitFacts';
import { addVisitToCalendar } from './visitCalendar';
import { type Deletion, type Edition, getVisitChoices } from './visitChoices';
import { deleteVisit } from './visitDeletion';

interface VisitButtonsProps {
  visit: VisitOccurrence;
  componentId: string;
  /** Shows what was made of the visit. */
  onEdited: (visit: NamedVisit) => void;
}

const VisitButtons = ({ visit, componentId, onEdited }: VisitButtonsProps) => {
  const { canEditVisit, canAddToCalendar } = useVisitActions(visit);
  const { refetchVisitsList } = useVMContext();
  const { isDeleting, deleteAndLeave } = useDeletion(componentId);
  const sheet = useRef<{ showSelector(): void }>(null);
  if (!canEditVisit && !canAddToCalendar) return null;

  const edit = async ({ label, ...meant }: Edition) => {
    const known = await openVisitEdition({ visitor: visit.visitor ?? undefined, visitView: visit, ...meant });
    showToast({ type: 'success', text: t('VM__SUCCESS_UPDATE_VISIT') });
    refetchVisitsList();
    onEdited({ viewId: known._id, day: getNextDay(known, visit.date), known, isFresh: true });
  };
  const remove = (deletion: Deletion) =>
    deleteAndLeave(
      () => deleteVisit(visit, deletion),
      t(deletion.applyToAllGroup ? 'VM__DELETE_G_VISIT_SUCCESSFULLY' : 'VM__DELETE_VISIT_SUCCESSFULLY'),
    );
  const askAndRemove = (deletion: Deletion) => {
    const { question } = deletion;
    if (!question) return void remove(deletion);
    const [title, message] = question;
    Alerts.confirmLoss(t(title), t(message), t('DELETE'), () => void remove(deletion));
  };
  const { editions, deletions } = getVisitChoices(visit);
  return (
    <>
      <ButtonBar>
        {canAddToCalendar && (
          <PvButton
            borderFlat
            title={t('RESERVATION__ADD_TO_CALENDAR')}
            onPress={() => addVisitToCalendar(visit)}
            style={gStyles.utils.flexGrow1}
          />
        )}
        {canEditVisit && (
          <PvButton
            title={t('EDIT_VISIT')}
            onPress={() => sheet.current?.showSelector()}
            style={gStyles.utils.flexGrow1}
          />
        )}
        <DovraActionSheet
          ref={sheet}
          title={t(visit.visit?.recurrence ? 'VM__CHOOSE_ACTION_RECURRING' : 'VM__CHOOSE_ACTION')}
          actions={[
            ...editions.map((edition) => ({ label: t(edition.label), action: () => void edit(edition) })),
            ...deletions.map((deletion) => ({ label: t(deletion.label), action: () => askAndRemove(deletion) })),
          ]}
          // Counted with the entry that cancels, which comes first.
          destructiveButtonIndex={deletions.map((_, place) => 1 + editions.length + place)}
        />
      </ButtonBar>
      <PvSpinner visible={isDeleting} />
    </>
  );
};

interface VmVisitDetailTabProps extends Pick<ScreenProps, 'componentId' | 'setButtons'> {
  tabLabel?: string;
  opened: NamedVisit;
}

/** A visitor's visit on one of its days. */
export const VmVisitDetailTab = ({ opened, componentId, setButtons }: VmVisitDetailTabProps) => {
  const [shown, setShown] = useState(opened);
  const details = useVisitDetails(shown);
  return (
    <Loaded from={details}>
      {({ visit }) =>
        visit ? (
          <>
            <VisitFacts occurrence={visit} />
            <VisitButtons visit={visit} componentId={componentId} onEdited={setShown} />
          </>
        ) : (
          <Pv404NotFound setButtons={setButtons} />
        )
      }
    </Loaded>
  );
};

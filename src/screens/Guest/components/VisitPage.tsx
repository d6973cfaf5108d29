import { useMemo, useRef, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { Alerts } from '~/components/alerts';
import { DovraActionSheet } from '~/components/DovraActionSheet';
import { PvButton } from '~/components/PvButton';
import { PvPageContent } from '~/components/PvPageContent';
import { Tabs } from '~/components/PvScrollableTabBarView';
import { PvSpinner } from '~/components/PvSpinner';
import { useGetGuestSettingsQuery } from '~/graphql';
import { useDeletion } from '~/shell/useDeletion';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { isDeleted, openGuestForm, openVisitForm } from '../guestHelpers';
import { useVisit } from '../useVisit';
import { deleteVisit } from '../visitDeletion';
import type { VisitDay } from '../visitRules';
import { useVisitStatuses } from '../visitStatuses';
import { GuestDetailTab } from './GuestDetailTab';
import { GuestHeader } from './GuestHeader';
import { VisitDetailTab } from './VisitDetailTab';

interface VisitPageProps {
  /** On the day that it shows. */
  opened: VisitDay;
  initialTab: number;
  componentId: string;
}

/** For a visit that repeats, the actions are there twice: for its day, and also for those that follow. */
const singleTexts = [
  { isSingle: true, edit: 'VM__EDIT_VISIT', remove: 'VM__DELETE_VISIT', question: 'VM__DELETE_VISIT' },
];
const recurringTexts = [
  {
    isSingle: true,
    edit: 'VM__EDIT_VISIT_RECURRING_SINGLE',
    remove: 'VM__DELETE_VISIT_RECURRING_SINGLE',
    question: 'VM__DELETE_VISIT_RECURRING_ONE',
  },
  {
    isSingle: false,
    edit: 'VM__EDIT_VISIT_RECURRING_UPCOMING',
    remove: 'VM__DELETE_VISIT_RECURRING_UPCOMING',
    question: 'VM__DELETE_VISIT_RECURRING_UPCOMING',
  },
];

/** A day on which a guest is expected: who comes, and what was agreed. */
export const VisitPage = ({ opened, initialTab, componentId }: VisitPageProps) => {
  const condoId = opened.condoId ?? '';
  const { data: settings } = useGetGuestSettingsQuery({ variables: { condoId } });
  const [visitId, setVisitId] = useState(opened._id);
  const visit = useVisit(opened, visitId);
  useVisitStatuses(
    condoId,
    useMemo(() => [{ _id: visitId }], [visitId]),
  );
  const [activePage, setActivePage] = useState(initialTab);
  const { isDeleting, deleteAndLeave } = useDeletion(componentId);
  const sheet = useRef<{ showSelector(): void }>(null);

  const guest = visit.guest ?? undefined;
  const edit = async (isSingleVisit: boolean) => {
    const changedId = await openVisitForm<string | undefined>(guest, { visit, isSingleVisit });
    if (changedId) setVisitId(changedId);
  };
  const remove = (isSingleVisit: boolean) =>
    deleteAndLeave(() => deleteVisit(visit, isSingleVisit), t('VM__DELETE_VISIT_SUCCESSFULLY'));
  const texts = visit.recurrence ? recurringTexts : singleTexts;
  const editions = texts.map(({ isSingle, edit: key }) => ({ label: t(key), action: () => void edit(isSingle) }));
  const deletions = texts.map(({ isSingle, remove: key, question }) => ({
    label: t(key),
    action: () =>
      Alerts.confirmLoss(t(`${question}_TITLE`), t(`${question}_MESSAGE`), t('DELETE'), () => void remove(isSingle)),
  }));
  return (
    <PvPageContent border style={styles.page}>
      <ScrollView style={gStyles.utils.flex1}>
        <GuestHeader guest={guest} />
        <Tabs
          titles={[t('GUEST__PROFILE_DETAILS'), t('VM__VISIT_DETAILS')]}
          activePage={activePage}
          onChange={setActivePage}
        />
        {activePage === 1 ? (
          <VisitDetailTab visit={visit} config={settings?.query?.visitFields} />
        ) : (
          guest && <GuestDetailTab guest={guest} config={settings?.query?.guestFields} />
        )}
      </ScrollView>
      {isDeleted(guest) ? null : activePage === 1 ? (
        <PvButton title={t('VM__EDIT_VISIT')} onPress={() => sheet.current?.showSelector()} style={styles.button} />
      ) : (
        <PvButton
          title={t('GUEST__EDIT_GUEST')}
          onPress={() => void openGuestForm({ guest, stepCount: 1 })}
          style={styles.button}
        />
      )}
      <PvSpinner visible={isDeleting} />
      <DovraActionSheet
        ref={sheet}
        title={t(visit.recurrence ? 'VM__CHOOSE_ACTION_RECURRING' : 'VM__CHOOSE_ACTION')}
        actions={[...editions, ...deletions]}
        // Counted with the entry that cancels, which comes first.
        destructiveButtonIndex={deletions.map((_, place) => 1 + editions.length + place)}
      />
    </PvPageContent>
  );
};

const styles = StyleSheet.create({
  page: { backgroundColor: color.background.white },
  button: { marginHorizontal: wx(16), marginVertical: wx(8) },
});

import { type RefObject, useEffect, useRef, useState } from 'react';
import { View } from 'react-native';
import { showToast } from '~/components/alerts';
import { Cmp, useForm } from '~/components/Form';
import { FieldGroup } from '~/components/Form/FieldGroup';
import { FormPage } from '~/components/Form/FormPage';
import { InfoAlertBox } from '~/components/InfoAlertBox';
import { Loaded } from '~/components/Loaded';
import { PvButton } from '~/components/PvButton';
import { PvHeader } from '~/components/PvHeader';
import { useTimeoutToast } from '~/components/useTimeoutToast';
import { useCondo, useUser } from '~/core/buildings';
import { getUserTimezone } from '~/core/dates';
import { useAttempt, useIsOpen } from '~/core/hooks';
import { createMerger } from '~/core/values/merge';
import { type NewVisitFragment, useGetGuestSettingsQuery } from '~/graphql';
import { dismissAllModals, popScreen } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { isSameZone } from '~/platform/timeZones';
import { tellFailure } from '~/server/errorText';
import { readNow } from '~/server/othersChanges';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import type { VisitFormProps } from '../guestHelpers';
import { readVisit } from '../guestService';
import type { InvitationDraft } from './invitationDraft';
import { StepButtons } from './StepButtons';
import { useProxyClick } from './useProxyClick';
import { CommentField, ExtraFields, HostField } from './VisitFields';
import { VisitTimeRows } from './VisitTimeRows';
import { createVisitChanger, createVisitPlanner } from './visitSaving';
import { findVisitFaults, startVisit, type VisitSettings, type VisitValues } from './visitValues';

interface VisitEditScreenProps extends VisitFormProps, Pick<ScreenProps, 'forModal' | 'setNavTitle' | 'push'> {
  /** What became of the guest in the step before. */
  successMessage?: string;
  draft?: RefObject<InvitationDraft>;
  /** Hears which visit the changed day belongs to now. */
  onDone?: (visitId: string) => unknown;
}

const VisitFormPage = ({
  guestId = '',
  visit,
  stepCount,
  isSingleVisit = false,
  successMessage,
  draft,
  onDone,
  settings,
  forModal = 'guest.formDuration',
  setNavTitle,
  push,
}: VisitEditScreenProps & { settings: VisitSettings }) => {
  const { id: condoId, info } = useCondo();
  const { _id: userId = '', profile } = useUser();
  const isAlone = stepCount === 1;
  const begin = (from?: NewVisitFragment) => startVisit({ _id: userId, profile }, from);
  const [opened] = useState(() => draft?.current.visit ?? begin(visit));
  /** Left out once it was sent: nobody may know what is saved then. */
  const saved = useRef(isAlone ? visit : undefined);
  const form = useForm<VisitValues>({
    defaultValues: opened,
    validate: (values) => findVisitFaults(values, settings, saved.current),
  });
  const [planVisit] = useState(() => draft?.current.planVisit ?? createVisitPlanner());
  const [merge] = useState(() => createMerger(opened, ['day', 'arrivalTime', 'departureTime', 'recurrence']));
  const [changeVisit] = useState(
    () =>
      visit &&
      createVisitChanger(visit, isSingleVisit, async ({ _id }, { values, ...sent }) => {
        const stored = await readNow(() => readVisit(sent.condoId, _id).catch(() => undefined));
        const now = stored?.recurrence ? { ...stored, startDate: values.day } : stored;
        return { ...sent, values: merge(values, now && begin(now)) };
      }),
  );
  const [showsMore, setShowsMore] = useState(false);
  const { isBusy, attempt } = useAttempt();
  const isOpen = useIsOpen();
  const hasProxyClick = useProxyClick();
  useTimeoutToast(successMessage, 1000);
  useEffect(() => {
    if (!isAlone) setNavTitle(`${t('GUEST__ADD')} - 2/${stepCount}`);
  }, [isAlone, stepCount, setNavTitle]);
  useEffect(
    () => () => {
      if (draft) Object.assign(draft.current, { visit: form.getValues(), planVisit });
    },
    [draft, form, planVisit],
  );

  const submitVisit = async (documents: string[] = []) => {
    saved.current = undefined;
    try {
      const sent = { condoId: condoId ?? '', guestId, values: form.getValues(), documents };
      const changed = await (changeVisit ?? planVisit)(sent);
      if (changed) onDone?.(changed._id);
    } catch (error) {
      tellFailure(error);
      throw error;
    }
    if (isOpen.current) await dismissAllModals();
    showToast({ type: 'success', text: t(visit ? 'VM__SUCCESS_UPDATE_VISIT' : 'VM__SUCCESS_CREATE_VISIT') });
  };
  const save = () =>
    submitVisit().then(
      () => true,
      () => false, // it has been told
    );
  const isLast = stepCount !== 3;
  const goOn = () =>
    isLast ? save() : push({ screen: 'guest.formDocuments', passProps: { submitVisit, draft } }).then(() => false);

  return (
    <FormPage
      form={form}
      button={
        <StepButtons>
          {!isAlone && (
            <PvButton borderFlat title={t('PREV')} disabled={isBusy} onPress={() => void popScreen('active')} />
          )}
          <Cmp.Button
            title={t(isLast ? 'SAVE' : 'NEXT')}
            isLoading={isLast && isBusy}
            onPress={() => void attempt(goOn)}
          />
        </StepButtons>
      }
    >
      {!isSameZone(info?.timezone, getUserTimezone()) && (
        <View style={gStyles.mh8}>
          <InfoAlertBox text={t('VM__WARNING_TIMEZONE_DIFFERENCE')} />
        </View>
      )}
      <PvHeader title={t('GUEST__FORM_DURATION')} />
      <FieldGroup>
        <VisitTimeRows form={form} isDayFixed={Boolean(visit?.recurrence)} />
        {!isSingleVisit && (
          <Cmp.Recurrence
            config={{ name: 'recurrence', startDatePath: 'day' }}
            title={t('RECURRING_VISIT')}
            isEdit={Boolean(visit?.recurrence)}
            editor="guest.formRecurrence"
            forModal={forModal}
            style={gStyles.border.top}
          />
        )}
      </FieldGroup>
      <ExtraFields form={form} settings={settings} />
      <PvHeader title={t('GUEST__FORM_VISIT_INFO')} />
      <HostField />
      {showsMore && (
        <>
          <Cmp.ManagerInput config={{ name: 'reason' }} label={t('GUEST__FORM_REASON')} containerStyle={gStyles.mh16} />
          {!hasProxyClick && <CommentField name="commentForGuest" label={t('COMMENT_GUEST')} />}
          <CommentField name="commentForReception" label={t('COMMENT_RECEPTION')} />
        </>
      )}
      <View style={gStyles.mh16}>
        <PvButton
          borderFlat
          title={t(showsMore ? 'SHOW_LESS' : 'SHOW_MORE')}
          onPress={() => setShowsMore(!showsMore)}
        />
      </View>
    </FormPage>
  );
};

/** When a guest comes and what they need: the second step of an invitation, or a visit that is changed. */
const VisitEditScreen = (props: VisitEditScreenProps) => {
  const settings = useGetGuestSettingsQuery({ variables: { condoId: useCondo().id ?? '' } });
  return <Loaded from={settings}>{({ query }) => <VisitFormPage {...props} settings={query?.visitFields} />}</Loaded>;
};
export default VisitEditScreen;

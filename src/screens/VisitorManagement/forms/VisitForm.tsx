import { type RefObject, useEffect, useState } from 'react';
import { useFormState } from 'react-hook-form';
import { View } from 'react-native';
import { showToast } from '~/components/alerts';
import { Cmp, useForm } from '~/components/Form';
import { FormPage } from '~/components/Form/FormPage';
import { InfoAlertBox } from '~/components/InfoAlertBox';
import { PvHeader } from '~/components/PvHeader';
import { useTimeoutToast } from '~/components/useTimeoutToast';
import { useCondo, useUser } from '~/core/buildings';
import { getUserTimezone } from '~/core/dates';
import { useIsOpen } from '~/core/hooks';
import { createListMerger, createMerger } from '~/core/values/merge';
import type { VmVisitViewFragment } from '~/graphql';
import { dismissAllModals, showActionModal } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { isSameZone } from '~/platform/timeZones';
import { tellFailure } from '~/server/errorText';
import { readNow } from '~/server/othersChanges';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { UserPreviewCard } from '../components/UserPreviewCard';
import { useVMContext } from '../context/VMContext';
import { useVisitActions } from '../useVisitActions';
import type { VisitOccurrence } from '../visitOccurrences';
import type { VisitFormRequest } from '../visitorForms';
import { readVisit as readStoredVisit } from '../visitService';
import { getShownFields } from './fieldValues';
import { HostFields } from './HostFields';
import type { VisitorFormValues } from './VisitorForm';
import { VisitTimeFields } from './VisitTimeFields';
import { VMFormComponent } from './VMFormComponent';
import { createVisitChanger, createVisitPlanner, findWay, type VisitDraft } from './visitSaving';
import { beginVisit, findVisitFaults, readVisit, type VisitFormValues } from './visitValues';

interface VisitFormProps extends VisitFormRequest, Pick<ScreenProps, 'forModal' | 'setNavTitle'> {
  /** Somebody new, who is saved together with the visit. */
  visitorFields?: VisitorFormValues['fields'];
  draft?: RefObject<VisitDraft>;
  /** Told when the form opens. */
  message?: string;
  disableVisitorEdit?: boolean;
  /** Hears what a visit is once it was saved. */
  onDone?: (visitView: VmVisitViewFragment) => unknown;
}

const describeVisitor = (fields: readonly { fieldId: string | null; value: string | null }[] | null) => {
  const read = (name: string) => fields?.find(({ fieldId }) => fieldId === name)?.value ?? '';
  return { firstName: read('firstName'), lastName: read('lastName'), email: read('email') };
};

/** Plans a visit, or changes one: for a day, from a day on, for one of a group or for all of it. */
const VisitForm = ({
  visitView,
  visitor,
  visitorFields,
  isSingleVisit = true,
  isGroupVisit = false,
  applyToAllGroup = false,
  draft,
  message,
  disableVisitorEdit,
  onDone,
  forModal = 'visitorManagement.visitForm',
  setNavTitle,
}: VisitFormProps) => {
  const isNew = !visitView;
  const { id, info } = useCondo();
  const { _id: userId = '', profile } = useUser();
  const { config, selectedDay, setActiveTab, refetchVisitsList } = useVMContext();
  const actions = useVisitActions({ ...visitView, visitor });
  const fields = isGroupVisit && applyToAllGroup ? [] : getShownFields(config.visitsFields, info?.countryIso);
  const begin = (from?: VisitOccurrence) =>
    beginVisit({
      visitView: from,
      isSingleVisit,
      selectedDay,
      user: { _id: userId, profile },
      fields,
      countryIso: info?.countryIso,
    });
  const [opened] = useState(() => draft?.current.values ?? begin(visitView));
  const form = useForm<VisitFormValues>({
    defaultValues: opened,
    validate: (values) => findVisitFaults(values, fields),
  });
  const { isSubmitting } = useFormState({ control: form.control });
  const way = findWay({ isNew, hasOpener: Boolean(onDone), isSingleVisit, isGroupVisit, applyToAllGroup });
  const [planVisit] = useState(() => draft?.current.planVisit ?? createVisitPlanner());
  const [changeVisit] = useState(() => {
    if (!visitView || !way.change) return undefined;
    const before = readVisit(opened);
    const merge = createMerger(before, ['day', 'arrivalTime', 'departureTime', 'recurrence']);
    const mergeAnswers = createListMerger(before.fields, ({ fieldId }) => fieldId);
    return createVisitChanger(visitView, way.change, async ({ _id }, { config, ...sent }) => {
      const stored = await readNow(() => readStoredVisit(sent.condoId, _id, 'no-cache').catch(() => undefined));
      const date = (!stored?.visit?.recurrence && stored?.visit?.startDate) || config.day;
      const now = stored && readVisit(begin({ ...stored, key: _id, date }));
      return { ...sent, config: { ...merge(config, now), fields: mergeAnswers(config.fields, now?.fields) } };
    });
  });
  const [editedVisitor, setEditedVisitor] = useState<VisitorFormValues>();
  const shownVisitor = editedVisitor ?? visitor;
  const isOpen = useIsOpen();

  useTimeoutToast(message);
  useEffect(() => {
    if (isNew) setNavTitle(t('VM__VISIT_DETAILS'));
  }, [isNew, setNavTitle]);
  useEffect(
    () => () => {
      if (draft) draft.current = { values: form.getValues(), planVisit };
    },
    [draft, form, planVisit],
  );

  const editVisitor = async () => {
    const known = { _id: visitor?._id ?? '', fields: shownVisitor?.fields ?? null };
    const passProps = { visitor: known, isSentWithVisit: true };
    setEditedVisitor(
      await showActionModal<VisitorFormValues>({ screen: 'visitorManagement.visitorForm', passProps }).result,
    );
  };

  const save = async (values: VisitFormValues) => {
    const planned = readVisit(values);
    const keepsHost = !isNew && !actions.canChangeHost;
    const saved = await (changeVisit ?? planVisit)({
      condoId: id ?? '',
      config: { ...planned, invitedBy: keepsHost ? undefined : planned.invitedBy },
      visitor: editedVisitor ?? (visitor ? { visitorId: visitor._id } : { fields: visitorFields }),
    });
    if (isOpen.current) await dismissAllModals();
    if (way.toldBy === 'home') {
      setActiveTab(0);
      showToast({ type: 'success', text: t('VM__SUCCESS_CREATE_VISIT') });
      refetchVisitsList(true);
    }
    onDone?.(saved);
  };

  return (
    <FormPage
      form={form}
      onData={save}
      onFailure={tellFailure}
      button={
        <Cmp.Button
          type="submit"
          disableIfUntouched={!isNew}
          isLoading={isSubmitting}
          title={t(isNew ? 'CREATE_VISIT' : 'SAVE')}
        />
      }
    >
      {!isSameZone(info?.timezone, getUserTimezone()) && (
        <View style={gStyles.mh8}>
          <InfoAlertBox text={t('VM__WARNING_TIMEZONE_DIFFERENCE')} />
        </View>
      )}
      {shownVisitor && (
        <UserPreviewCard
          mode="short"
          user={describeVisitor(shownVisitor.fields)}
          onEdit={isNew && !disableVisitorEdit && actions.canEditVisitor ? () => void editVisitor() : undefined}
          style={gStyles.mh16}
        />
      )}
      <PvHeader title={t('VM__DURATION_HOST')} />
      <VisitTimeFields
        form={form}
        isDayFixed={Boolean(visitView?.visit?.recurrence)}
        canRepeat={isNew || !isSingleVisit}
        isEdit={!isNew}
        forModal={forModal}
      />
      <HostFields
        form={form}
        condoId={id}
        canChangeHost={actions.canChangeHost}
        canChangeAltHost={actions.canChangeAltHost}
      />
      {fields.length > 0 && <PvHeader title={t('VM__OTHER_INFORMATION')} />}
      {fields.map((field, index) => (
        <VMFormComponent key={field._id} fieldsFromConfig={field} index={index} />
      ))}
    </FormPage>
  );
};
export default VisitForm;
export { VMProvider as contextProvider } from '../context/VMProvider';

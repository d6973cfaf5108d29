import { useEffect, useRef, useState } from 'react';
import { useWatch } from 'react-hook-form';
import { Keyboard, type ScrollViewInstance, StyleSheet, View } from 'react-native';
import { showToast } from '~/components/alerts';
import { Form, useForm } from '~/components/Form';
import { PostText } from '~/components/Form/PostText';
import { PvErrorBox } from '~/components/PvErrorBox';
import { PvHeader } from '~/components/PvHeader';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSpinner } from '~/components/PvSpinner';
import { useCondo, usePermission, useUser } from '~/core/buildings';
import { useIsOpen } from '~/core/hooks';
import { createMerger } from '~/core/values/merge';
import { dismissModal, popToRoot, pushScreen } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { KeyboardScrollView } from '~/platform/keyboard';
import { canSlide } from '~/platform/motion';
import { fileListIsValid, storeFiles } from '~/server/attachments';
import { tellUnsent } from '~/server/errorText';
import { createActuPost, editActuPost, readEvent as readStoredEvent } from '~/server/newsService';
import { readNow } from '~/server/othersChanges';
import { createSender, sendChange } from '~/server/sendOnce';
import { PvRestrictedAccess } from '~/shell/gates/PvRestrictedAccess';
import { useFormButton } from '~/shell/useFormButton';
import { color, wx } from '~/theme';
import { t } from '~/translations';
import { EventCondos } from './components/EventCondos';
import { EventDates } from './components/EventDates';
import { EventParticipation } from './components/EventParticipation';
import { EventReminder } from './components/EventReminder';
import { EventVisibility } from './components/EventVisibility';
import { countGoing, findMissing, getDateError } from './eventForm';
import { readEvent } from './eventRecord';
import { findEvents } from './eventService';
import { type EditedEvent, type EditType, type EventValues, getStartValues } from './eventValues';

interface AddEventModalProps extends Pick<ScreenProps, 'componentId' | 'setButtons' | 'setNavTitle'> {
  /** The one to change; without it a new one is written. */
  event?: EditedEvent;
  editType?: EditType;
  enablePin?: boolean;
  /** Of the calendar, as "YYYY-MM-DD". */
  selectedDay?: string;
  /** Receives the id of the event to show after a change, if there is one. */
  onDone?: (eventId: string | null) => void;
}

const minute = 60_000;

/** When it takes place. */
const planned = ['startDate', 'endDate', 'isAllDay', 'isRecurring', 'frequency', 'recurringEnd'] as const;

const EventEditor = ({
  event,
  editType = '',
  enablePin = false,
  selectedDay,
  onDone,
  ...chrome
}: AddEventModalProps) => {
  const { componentId, setButtons } = chrome;
  const isEdit = event !== undefined;
  const { id: selectedCondoId } = useCondo();
  /** Stays when another building is selected meanwhile. */
  const [homeCondoId] = useState(selectedCondoId);
  const { _id: userId = '', role } = useUser();
  const isManager = role === 'manager';
  const opening = { userId, condoId: homeCondoId, selectedDay };
  const [before] = useState(() => getStartValues(event, opening));
  const [merge] = useState(() => createMerger(before, planned));
  const saved = useRef<EventValues | undefined>(before);
  const form = useForm<EventValues>({
    defaultValues: before,
    validate: (values) => findMissing(values, event && { event, editType, before: saved.current }),
  });
  const [condoIds, files, startDate, endDate, isAllDay] = useWatch({
    control: form.control,
    name: ['condoIds', 'files', 'startDate', 'endDate', 'isAllDay'],
  });
  const [condoId, ...otherCondoIds] = condoIds;
  useFormButton(setButtons, form, { value: t(isEdit ? 'SAVE' : 'PUBLISH'), testID: 'post-button-id' });
  const scroll = useRef<ScrollViewInstance>(null);

  const isOpen = useIsOpen();
  const [sendOnce] = useState(createSender<string>);
  const save = async (edited: EventValues) => {
    saved.current = undefined;
    const present = event && (await readNow(() => readStoredEvent(event._id)));
    const values = merge(edited, present && getStartValues(present, opening));
    const stored = await storeFiles('info', values.files, { condoId, userId });
    const written = readEvent(values, stored, editType);
    if (event) {
      const home = { condoId: event.condoId, condoIds: event.condoIds };
      const isForOthers = editType === 'all' || editType === 'next';
      const edit = () => editActuPost(event._id, { ...written, ...home }, isForOthers, editType === 'next');
      // After the change of a series this event may be another one, so it isn't sent again by itself.
      const shownId = await (isForOthers ? createSender<string | null>()({ send: edit }) : sendChange(edit));
      if (!isOpen.current) return showToast({ type: 'success', text: t('SUCCESSFULLY_SAVED') });
      if (shownId) await popToRoot();
      await dismissModal(componentId);
      onDone?.(shownId);
    } else {
      const home = isManager ? { condoId: homeCondoId ?? undefined, condoIds } : { condoId };
      const postId = await sendOnce({
        choice: values,
        send: () => createActuPost({ ...written, ...home }),
        look: () => findEvents(condoId, written),
      });
      await pushScreen({ screen: 'events.detail', passProps: { postId } });
      await dismissModal(componentId);
    }
  };
  const pushEvent = async (values: EventValues) => {
    Keyboard.dismiss();
    try {
      await save(values);
    } catch (error) {
      tellUnsent(error, t('ERROR_OCCURED'), t('FAILED_EVENT'));
      throw error; // the form stays as it is, to be sent again
    }
  };

  const fileError = fileListIsValid(files) ? '' : t('FILE_UPLOAD_ERROR_TEMP');
  return (
    <PvPageContent border style={styles.page}>
      <Form form={form} onData={pushEvent} style={styles.page}>
        {/* Stays in sight, whatever part of the form it is about. */}
        <PvErrorBox text={fileError || getDateError({ startDate, endDate, isAllDay }, isEdit)} />
        <KeyboardScrollView ref={scroll} contentContainerStyle={styles.form}>
          <View style={styles.text}>
            <EventCondos isEdit={isEdit} />
            <PostText isPlaceMultiline hidesFileError place="locate" descriptionTitle={t('DESCRIPTION')} />
          </View>
          <EventDates
            canRecur={editType !== 'one'}
            minimumDate={new Date(Date.now() + (isEdit ? minute : 0))}
            scroll={scroll}
          />
          <EventReminder storedUnits={event?.reminder?.units} />
          <PvHeader title={t('EVENT_SETTINGS')} />
          {condoId && otherCondoIds.length === 0 && <EventVisibility condoId={condoId} />}
          <EventParticipation
            enablePin={enablePin}
            goingCount={event ? countGoing(event) : 0}
            onGrow={() => setTimeout(() => scroll.current?.scrollToEnd({ animated: canSlide() }), 100)}
          />
        </KeyboardScrollView>
      </Form>
      <PvSpinner visible={form.formState.isSubmitting} />
    </PvPageContent>
  );
};

/** Writes or changes an event. */
const AddEventModal = (props: AddEventModalProps) => {
  const { event, setButtons, setNavTitle } = props;
  const isAuthor = event?.createdBy === useUser()._id;
  const canWrite = usePermission('actuality.write', event?.condoId);
  const canEdit = usePermission('actuality.edit', event?.condoId);
  useEffect(() => {
    if (event) setNavTitle(t('EDIT_EVENT'));
  }, []);
  if (canWrite || (event && !isAuthor && canEdit)) return <EventEditor {...props} />;
  return <PvRestrictedAccess setButtons={setButtons} />;
};
export default AddEventModal;

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.mainBackground },
  form: { paddingBottom: wx(24) },
  text: { gap: wx(16), padding: wx(16) },
});

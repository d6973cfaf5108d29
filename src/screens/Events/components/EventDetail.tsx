import { useEffect, useRef } from 'react';
import { ScrollView } from 'react-native';
import { Alerts } from '~/components/alerts';
import { DovraActionSheet } from '~/components/DovraActionSheet';
import { handlePinAction } from '~/components/FeedCard/feedHelpers';
import { PvMessageList } from '~/components/PvMessageList';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSpinner } from '~/components/PvSpinner';
import { useCondo, usePermission, useUser } from '~/core/buildings';
import { addToCalendar, getCalendarPlace } from '~/core/calendar';
import { StoreTestBuildings } from '~/core/config';
import { getUserName } from '~/core/people';
import { popScreen, pushScreen, showActionModal, showModal } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { KeyboardPlace } from '~/platform/keyboard';
import type { UserDocument } from '~/server/meteor/documents';
import { NavigationButton } from '~/shell/NavigationButton';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import type { OpenedEvent } from '../buildingEvent';
import { getCalendarTimes, getEventActions } from '../detailRules';
import { useEventComments } from '../useEventComments';
import { EventBlock } from './EventBlock';

export interface EventDetailProps extends Pick<ScreenProps, 'componentId' | 'setButtons'> {
  event: OpenedEvent;
  users: Record<string, UserDocument>;
  focusKeyboard?: boolean;
  /** Of a series, others may go too: those that follow, or all. */
  onDelete: (withOthers?: boolean, wholeSeries?: boolean) => void;
}

export const EventDetail = ({ event, users, focusKeyboard, componentId, setButtons, onDelete }: EventDetailProps) => {
  const { _id: eventId, condoId, createdBy, title, isRecurring, pinned } = event;
  const { _id: userId, role } = useUser();
  const author = users[createdBy];
  const isAuthor = createdBy === userId;
  const { fullName: buildingName } = useCondo(condoId);
  const canDeleteEvent = usePermission('actuality.delete', condoId);
  const { canEdit, canPin, canDelete } = getEventActions({
    isAuthor,
    isAuthorManager: author?.role === 'manager',
    isManager: role === 'manager',
    hasSelectedCondo: Boolean(useCondo().id),
    canWrite: usePermission('actuality.write', condoId),
    canEdit: usePermission('actuality.edit', condoId),
    canDelete: canDeleteEvent,
  });
  const { comments, saving, postReply, deleteReply } = useEventComments(event);
  const sheet = useRef<{ showSelector(): void }>(null);

  useEffect(() => {
    const more = (
      <NavigationButton
        key="more"
        type="pvimage"
        value="moreHoriz"
        aria-label={t('EVENT_OPTIONS')}
        onPress={() => sheet.current?.showSelector()}
      />
    );
    setButtons([more]);
  }, [setButtons]);

  const saveCalendar = () => {
    const entry = { title, location: getCalendarPlace(condoId, event.location), notes: event.description };
    return addToCalendar({ ...entry, ...getCalendarTimes(event) }, 'EVENT_CALENDAR_SUCCESS');
  };
  const confirmCalendar = () => Alerts.confirm(t('CONFIRM'), t('EVENT_BOOKING_CONFIRMATION'), saveCalendar);
  const editEvent = async (editType: 'one' | 'next' | 'all' | '') => {
    const passProps = { editType, isEdit: true, event, enablePin: canPin };
    const { result, close } = showActionModal<string | null>({ screen: 'events.addAndEdit', passProps });
    // This screen may have gone by then.
    const postId = await result;
    if (postId) await pushScreen({ screen: 'events.detail', passProps: { postId } });
    close();
  };
  const togglePin = async () => {
    await handlePinAction(event, 'event');
    await popScreen(componentId);
  };
  const confirmDelete = (withOthers = false, wholeSeries = false) => {
    const names = { event: title, buildingName, user: getUserName(author) };
    const question = t(isAuthor ? 'DELETE_OWN_EVENT' : 'DELETE_EVENT_CONFIRM_MESSAGE', names);
    Alerts.confirm(t('CONFIRM'), question, () => onDelete(withOthers, wholeSeries), t('DELETE'));
  };

  const editions = isRecurring
    ? [
        { label: t('EVENT_EDIT_ONE'), action: () => editEvent('one') },
        { label: t('EVENT_EDIT_NEXT'), action: () => editEvent('next') },
        { label: t('EVENT_EDIT_ALL'), action: () => editEvent('all') },
      ]
    : [{ label: t('EDIT'), action: () => editEvent('') }];
  const deletions = isRecurring
    ? [
        { label: t('EVENT_DELETE_THIS'), action: () => confirmDelete() },
        { label: t('EVENT_DELETE_NEXT'), action: () => confirmDelete(true) },
        { label: t('EVENT_DELETE_ALL'), action: () => confirmDelete(true, true) },
      ]
    : [{ label: t('DELETE'), action: () => confirmDelete() }];
  const harmless = [
    { label: t('EVENT_ADD_CALENDAR'), action: confirmCalendar },
    ...(canEdit ? editions : []),
    ...(canPin ? [{ label: t(pinned ? 'UNPIN_THIS_EVENT' : 'PIN_THIS_EVENT'), action: togglePin }] : []),
  ];

  const block = (
    <EventBlock
      event={event}
      author={author}
      onShowParticipants={() => showModal({ screen: 'events.participants', passProps: { eventId } })}
    />
  );
  return (
    <PvPageContent border style={gStyles.utils.mainBackground}>
      {event.allowComment ? (
        <KeyboardPlace style={gStyles.utils.flex1}>
          <PvMessageList
            showInput
            subscription="event-comments"
            queryParam={eventId}
            queryParamName="postId"
            condoId={condoId}
            comments={comments}
            watchCollections={['event-comments']}
            extraData={event}
            section="user"
            canWriteMessage
            canEditMessage
            canDeleteMessage={canDeleteEvent}
            enableReport={StoreTestBuildings.includes(condoId)}
            inputPlaceholder={t('WRITE_A_COMMENT')}
            focusKeyboard={focusKeyboard}
            takesEmptied
            onReply={postReply}
            onDelete={deleteReply}
          >
            {block}
          </PvMessageList>
        </KeyboardPlace>
      ) : (
        <ScrollView>{block}</ScrollView>
      )}
      <PvSpinner visible={saving} />
      <DovraActionSheet
        ref={sheet}
        title={t('EVENT_OPTIONS')}
        actions={[...harmless, ...(canDelete ? deletions : [])]}
        destructiveButtonIndex={deletions.map((_, place) => harmless.length + place + 1)}
      />
    </PvPageContent>
  );
};

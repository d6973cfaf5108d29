import { Alerts } from '~/components/alerts';
import { handlePinAction } from '~/components/FeedCard/feedHelpers';
import { useCondo, usePermission, useUser } from '~/core/buildings';
import { addToCalendar, getCalendarPlace } from '~/core/calendar';
import type { EventDate } from '~/core/dates';
import { getUserName } from '~/core/people';
import { popScreen, pushScreen, showActionModal } from '~/navigation/operations';
import { deleteActuPost } from '~/server/newsService';
import type { PostContext } from '~/shell/PostPage';
import { t } from '~/translations';
import type { OpenedEvent } from './buildingEvent';
import { getCalendarTimes, getEventActions } from './detailRules';
import type { EditType } from './eventValues';

export interface EventOptionsProps extends PostContext {
  event: OpenedEvent;
}

const saveCalendar = (event: OpenedEvent, start: EventDate) => {
  const { title, condoId, location, description: notes } = event;
  const entry = {
    title,
    location: getCalendarPlace(condoId, location),
    notes,
    ...getCalendarTimes({ start, end: event.end }),
  };
  return addToCalendar(entry, 'EVENT_CALENDAR_SUCCESS');
};

/** What the user may do with an event, for its `DovraActionSheet`. */
export const useEventOptions = ({ event, author, componentId, deleteAndLeave }: EventOptionsProps) => {
  const { condoId, createdBy, title, start, isRecurring, pinned } = event;
  const { _id: userId, role } = useUser();
  const { fullName: buildingName } = useCondo(condoId);
  const isAuthor = createdBy === userId;
  const { canEdit, canPin, canDelete } = getEventActions({
    isAuthor,
    isAuthorManager: author?.role === 'manager',
    isManager: role === 'manager',
    hasSelectedCondo: Boolean(useCondo().id),
    canWrite: usePermission('actuality.write', condoId),
    canEdit: usePermission('actuality.edit', condoId),
    canDelete: usePermission('actuality.delete', condoId),
  });

  const confirmCalendar = (start: EventDate) =>
    Alerts.confirm(t('CONFIRM'), t('EVENT_BOOKING_CONFIRMATION'), () => saveCalendar(event, start));
  const editEvent = async (editType: EditType) => {
    const { result, close } = showActionModal<string | null>({
      screen: 'events.addAndEdit',
      passProps: { event, editType, enablePin: canPin },
    });
    // The event's screen may have gone by then.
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
    const deleteEvent = () => deleteAndLeave(() => deleteActuPost(event._id, withOthers, wholeSeries));
    Alerts.confirm(t('CONFIRM'), question, deleteEvent, t('DELETE'));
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
    ...(start ? [{ label: t('EVENT_ADD_CALENDAR'), action: () => confirmCalendar(start) }] : []),
    ...(canEdit ? editions : []),
    ...(canPin ? [{ label: t(pinned ? 'UNPIN_THIS_EVENT' : 'PIN_THIS_EVENT'), action: togglePin }] : []),
  ];
  return {
    actions: [...harmless, ...(canDelete ? deletions : [])],
    destructiveButtonIndex: deletions.map((_, place) => harmless.length + place + 1),
  };
};

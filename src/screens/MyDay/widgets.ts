import type { ComponentType } from 'react';
import type { Right } from '~/core/buildings';
import { RedirectionWidgets } from './components/RedirectionWidgets';
import { WidgetAttendance } from './components/WidgetAttendance';
import { WidgetDeskBooking } from './components/WidgetDeskBooking';
import { WidgetEvent } from './components/WidgetEvent';
import { WidgetLockers } from './components/WidgetLockers';
import { WidgetParking } from './components/WidgetParking';
import { WidgetEquipment, WidgetMeetingRoom } from './components/WidgetResources';
import { WidgetVisitorManagement } from './components/WidgetVisitorManagement';
import type { BookedType } from './dayBookings';
import type { WidgetProps } from './widgetProps';

export interface MyDayWidgetEntry {
  id: string;
  /** Without it everybody sees the widget. */
  right?: Right;
  /** Only where the building has something of this type. */
  resourceType?: BookedType;
  component: ComponentType<WidgetProps>;
}

/** From the top. */
const entries: MyDayWidgetEntry[] = [
  { id: 'attendance', right: 'attendance.see', component: WidgetAttendance },
  { id: 'deskBooking', right: 'reservation.see', resourceType: 'workstation', component: WidgetDeskBooking },
  { id: 'redirection', component: RedirectionWidgets },
  { id: 'lockers', right: 'vecosApi.see', component: WidgetLockers },
  { id: 'parking', right: 'parking.see', component: WidgetParking },
  { id: 'meeting-room', right: 'reservation.see', resourceType: 'meeting', component: WidgetMeetingRoom },
  { id: 'equipment', right: 'reservation.see', resourceType: 'equipment', component: WidgetEquipment },
  { id: 'visitor', right: 'visitorManagement.see', component: WidgetVisitorManagement },
  { id: 'event', right: 'actuality.see', component: WidgetEvent },
];

/** The widgets of a building with these things to book. */
export const getWidgets = (typeOptions: readonly { key: string; number?: number }[] = []) =>
  entries.filter(
    ({ resourceType }) =>
      !resourceType || typeOptions.some(({ key, number = 0 }) => key === resourceType && number > 0),
  );

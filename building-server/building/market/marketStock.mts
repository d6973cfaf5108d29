import type { Building } from '../building.mts';
import { nowIn } from '../condos.mts';
import { Refusal } from '../refusal.mts';
import { daysOf, type Order, orders, serviceOf, startOf } from './marketOrders.mts';
import { leftOf, type Service, slotsOn, writeDay } from './marketServices.mts';

// Everybody shares stock and slots.

/** How many orders a slot has. One that lies in a basket keeps nobody from it. */
const countIn = (building: Building, serviceId: string, day: string, slot: string) =>
  building
    .list(orders)
    .filter((order) => order.serviceId === serviceId && order.validatedAt && !order.canceled)
    .filter((order) => order.time_slot === slot && order.day_selected === writeDay(day)).length;

/** Whether a slot can be had, when so many others are to have it as well. */
export const isSlotFree = (building: Building, service: Service, day: string, slot: string, others = 0) =>
  slotsOn(service, day).includes(slot) &&
  startOf(day, slot) > nowIn(building, service.condoId) &&
  countIn(building, service._id, day, slot) + others < service.slotPlaces;

/** The lines whose slot is gone, also to a line before them. */
export const findLostSlots = (building: Building, lines: Order[]) => {
  const wished = new Map<string, number>();
  return lines.filter((line) => {
    if (!line.use_time_slot) return false;
    const service = serviceOf(building, line);
    const { time_slot: slot = '' } = line;
    return daysOf(line).some((day) => {
      const key = `${service._id} ${day} ${slot}`;
      const others = wished.get(key) ?? 0;
      wished.set(key, others + 1);
      return !isSlotFree(building, service, day, slot, others);
    });
  });
};

export const countUnits = (order: Order) => Number(order.quantity) * Math.max(daysOf(order).length, 1);

/** How many are left of the services of which the lines want more. */
export const findShortages = (building: Building, lines: Order[]) => {
  const wished = new Map<string, number>();
  for (const line of lines) wished.set(line.serviceId, (wished.get(line.serviceId) ?? 0) + countUnits(line));
  return Object.fromEntries(
    [...wished].flatMap(([serviceId, units]) => {
      const left = leftOf(serviceOf(building, { serviceId }));
      return units > left ? [[serviceId, left]] : [];
    }),
  );
};

export const checkAvailable = (building: Building, lines: Order[]) => {
  if (Object.keys(findShortages(building, lines)).length > 0) throw new Refusal('NOT_ENOUGH_ITEM');
  if (findLostSlots(building, lines).length > 0) throw new Refusal('SLOT_UNAVAILABLE');
};

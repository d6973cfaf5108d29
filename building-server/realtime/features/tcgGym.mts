/*
 * Answers the gym calls about accounts, the catalogue, the class schedule and bookings. Each
 * handler receives the caller and a `condoId` from `tcgMethod`, reads the rows of that building
 * and replaces stored pictures with file addresses. Classes and bookings share one filter, sort
 * and page step, which works on their `start` text. Booking and cancelling are handed straight to
 * the imported functions.
 */
import { addressOfFile } from '../../building/files.mts';
import {
  bookGymClass,
  cancelGymClass,
  findGymAccount,
  type GymClassRow,
  gymActivitiesIn,
  gymBookings,
  gymCategoriesIn,
  gymClasses,
} from '../../building/gyms/tcgGym.mts';
import { type Picture, pictureFile } from '../../building/pictures.mts';
import { drawCode } from '../../pages/drawCode.mts';
import type { Caller, Feature } from '../feature.mts';
import { ServerError } from '../serverError.mts';
import { matching, number, record, text } from '../shapes.mts';
import { tcgMethod } from '../tcgMethod.mts';

/**
 * Fixed width and without a zone, so comparing two of these as text also puts them in order of
 * time.
 */
const moment = matching(/^\d{4}-\d\d-\d\dT\d\d:\d\d:\d\d$/);
/**
 * Pages count from 1: page 2 with 20 per page takes the sorted items at positions 20 to 39.
 * Something that begins exactly at `end` is left out.
 */
const span = record({ start: moment, end: moment, page: number, perPage: number });

interface Span {
  start: string;
  end: string;
  page: number;
  perPage: number;
}
/** What begins in the span, the earliest first. */
const pageOf = <One extends { start: string }>(all: One[], { start, end, page, perPage }: Span) =>
  all
    .filter((one) => one.start >= start && one.start < end)
    .sort((one, other) => one.start.localeCompare(other.start))
    .slice((page - 1) * perPage, page * perPage);

/**
 * Gives undefined when there is no picture; spreading that adds nothing, so the answer then has no
 * `image` key at all.
 */
const describePicture = ({ building }: Caller, picture?: Picture) =>
  picture && { image: addressOfFile(building, 'gym', pictureFile(picture)._id) };

/** With the picture of its activity. */
const describeClass = (caller: Caller, { _id, condoId, activityId, studio, start, end, isVideo }: GymClassRow) => {
  // A class whose activity is not found is still described, with an empty activity name and no
  // image.
  const activity = gymActivitiesIn(caller.building, condoId).find((one) => one._id === activityId);
  const details = { activityId, activity: activity?.name ?? '', studio, start, end, isVideo };
  return { _id, classId: _id, ...details, ...describePicture(caller, activity?.picture) };
};

/**
 * Takes the stored `picture` out of each thing and puts the address in its place, leaving the
 * other fields as they are.
 */
const withPictures = <Thing extends { picture?: Picture }>(caller: Caller, things: Thing[]) =>
  things.map(({ picture, ...thing }) => ({ ...thing, ...describePicture(caller, picture) }));

const feature: Feature = {
  methods: {
    'gym.getUser': tcgMethod([], async (caller, condoId) => {
      const account = findGymAccount(caller, condoId);
      if (!account) throw new ServerError(403, 'TCG_UNAUTHORIZED');
      const { _id, state, start, end, credits } = account;
      return { qr: await drawCode(`tcg:${_id}`), subscription: { state, start, end }, credits };
    }),
    'gym.getCategories': tcgMethod([], (caller, condoId) =>
      withPictures(caller, gymCategoriesIn(caller.building, condoId)),
    ),
    'gym.getActivities': tcgMethod([], (caller, condoId) =>
      withPictures(caller, gymActivitiesIn(caller.building, condoId)),
    ),
    'gym.getActivity': tcgMethod([text], (caller, condoId, activityId) => {
      // A list of one or none, because `withPictures` works on lists; an unknown id then leaves
      // `activity` undefined.
      const found = gymActivitiesIn(caller.building, condoId).filter(({ _id }) => _id === activityId);
      const [activity] = withPictures(caller, found);
      if (!activity) throw new ServerError(404, 'No such activity');
      return activity;
    }),
    'gym.getClasses': tcgMethod([span], (caller, condoId, wanted) => {
      const classes = caller.building.list(gymClasses).filter((one) => one.condoId === condoId);
      // Paging comes before describing, so activities are looked up just for the classes on the
      // wanted page.
      return pageOf(classes, wanted).map((one) => describeClass(caller, one));
    }),
    'gym.getClass': tcgMethod([text], (caller, condoId, classId) => {
      const found = caller.building.get(gymClasses, classId);
      // Covers an unknown id as well as a class of another building, and both get the same answer.
      if (found?.condoId !== condoId) throw new ServerError(404, 'This class is no longer in the schedule');
      return describeClass(caller, found);
    }),
    'gym.getBookings': tcgMethod([span], (caller, condoId, wanted) => {
      const { building, user } = caller;
      // The start time comes from the class, so each booking is joined to its class before
      // `pageOf` can sort it. Bookings of other people or buildings, and those whose class is
      // gone, drop out here.
      const booked = building.list(gymBookings).flatMap(({ _id, classId, ...booking }) => {
        const found = building.get(gymClasses, classId);
        if (!found || booking.condoId !== condoId || booking.userId !== user._id) return [];
        // `describeClass` sets `_id` to the class's id; the booking's own id replaces it below,
        // while `classId` still names the class.
        const { image: _, ...details } = describeClass(caller, found);
        return [{ ...details, _id }];
      });
      return pageOf(booked, wanted);
    }),
    'gym.createBooking': tcgMethod([text], bookGymClass),
    'gym.cancelBooking': tcgMethod([text], cancelGymClass),
  },
};
export default feature;

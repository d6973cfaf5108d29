import type { TypePolicies, TypePolicy } from '@apollo/client';
import { condoVar } from './condoVar';
import { isLockerOpen } from './lockerFlags';
import { listStylePagination } from './pagedList';

const pagedLists = [
  'ForumList',
  'UsersPaymentsList',
  'GuestList',
  'NewGuestList',
  'VisitList',
  'NewVisitList',
  'UserAttendanceList',
  'RequestCenterTicketList',
  'UserList',
  'Comments',
];

/** Their pages are joined outside the cache, which so keeps each page by itself. */
const separatePages = ['KesuPostList', 'VmVisitorList', 'VmVisitStatusList', 'ScSpacesList'];

export const VecosLocker: TypePolicy = {
  keyFields: ['Id'],
  fields: {
    isLockerOpen: { read: (_, { readField }) => isLockerOpen(readField<string>('Id') ?? '') },
    sharedWith: { merge: false },
  },
};
export const VecosUser: TypePolicy = { keyFields: ['Id'] };

const Attachment: TypePolicy = {
  merge: (stored, incoming, { mergeObjects }) =>
    incoming && stored?.fileId === incoming.fileId ? mergeObjects(stored, incoming) : incoming,
};

export const typePolicies: TypePolicies = {
  Query: {
    fields: {
      condo: { read: () => condoVar() },
      // The query names no filter, so all posts would share one list.
      comments: { keyArgs: ['module', 'postId', 'channels', 'searchBy'] },
    },
  },
  // Parts of a person and of a building's settings, which some queries read in full and others not.
  Attachment,
  UserProfile: { merge: true },
  RequestCenterForm: { merge: true },
  ForumPost: { fields: { comments: { merge: true }, follow: { merge: true } } },
  ...Object.fromEntries(pagedLists.map((name) => [name, listStylePagination])),
  ...Object.fromEntries(separatePages.map((name) => [name, { keyFields: false }])),
  VecosLocker,
  VecosUser,
  // A search asks for less of them than the user's own lockers need.
  VecosLockerBank: { merge: true },
  VecosSection: { merge: true },
  // A zone's places and state differ from day to day, so the answer of each day keeps its own.
  ParkingZone: { keyFields: false },
};

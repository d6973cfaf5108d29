import type { DocumentNode, TypedDocumentNode } from '@apollo/client';
import * as graphql from '~/graphql';

/** Things of the building that the variables name. */
export interface Known {
  condoId: string;
  companyId: string;
  userId: string;
  colleagueId: string;
  roleId: string;
  postId: string;
  pollId: string;
  commentId: string;
}
export interface Operation {
  document: DocumentNode;
  variables: object;
}

const ask = <Data, Variables extends object>(
  document: TypedDocumentNode<Data, Variables>,
  variables: NoInfer<Variables>,
): Operation => ({ document, variables });

const day = new Date().toISOString().slice(0, 10);
const [year = 0, month = 0] = day.split('-').map(Number);
const hours = { arrivalTime: '09:00', departureTime: '17:30' };

const accountOperations = ({ condoId, userId }: Known) => [
  ask(graphql.ValidateEmailDocument, { tokenId: 'a4cc3e90' }),
  ask(graphql.GetGedDueAmountDocument, { condoId, userId }),
  ask(graphql.GetMappedInConfigDocument, { condoId }),
  ask(graphql.SendTestNotificationDocument, { playerId: '7a7b2d0e-0ab1-4c5a-9f2a-5f6f0c1f8f55', condoId }),
  ask(graphql.ToggleEmailNotificationsDocument, { condoId, notification: 'forum_forum', value: false }),
  ask(graphql.EmailNotificationSettingsDocument, { condoId }),
  ask(graphql.TogglePushNotificationsDocument, { condoId, notification: 'all', value: true }),
  ask(graphql.PushNotificationSettingsDocument, { condoId }),
];

const peopleOperations = ({ condoId, userId, colleagueId, roleId }: Known) => [
  ask(graphql.GetUserListDocument, {
    condoId,
    excludeBy: {},
    searchBy: { role: 'manager', right: { module: 'requestCenter', right: 'manageTickets' }, text: '' },
    cursor: null,
  }),
  ask(graphql.GetUserGroupsByCondoIdDocument, { condoId }),
  ask(graphql.GetUserGroupsByUserDocument, { condoIds: [condoId], userId }),
  ask(graphql.AddFavoritesDocument, { userIds: [colleagueId] }),
  ask(graphql.MyFavoritesDocument, {}),
  ask(graphql.ReportContentDocument, {
    report: { condoId, contentId: colleagueId, message: 'Not a colleague', blockContent: true, module: 'users' },
  }),
  ask(graphql.UserReportedContentDocument, {}),
  ask(graphql.RemoveFavoritesDocument, { userIds: [userId] }),
  ask(graphql.GetRoleListDocument, { condoIds: [condoId], searchBy: { type: 'occupant' } }),
  ask(graphql.GetRoleByIdDocument, { roleId, condoId }),
  ask(graphql.EditUserRoleDocument, { userId: colleagueId, condoId, roleId }),
  ask(graphql.BuildingHasPermissionDocument, { roleId, condoId, permission: 'messenger.writeToResident' }),
  ask(graphql.UserBuildingsWithPermissionDocument, { userId, permission: 'forum.seeSubject' }),
  ask(graphql.GetUsersCompanyByCondoDocument, { condoId }),
];

const homeOperations = ({ condoId }: Known) => [
  ask(graphql.SetMenuShortcutsDocument, {
    type: 'kesuMobile',
    shortcuts: [{ module: 'reservations', key: 'floorMap' }, { module: 'qrCode' }],
    condoId,
  }),
  ask(graphql.GetMenuShortcutsDocument, { condoId, type: 'kesuMobile' }),
  ask(graphql.GetUniqLinkByCondoDocument, { condoId, consumer: 'mobile' }),
  ask(graphql.GetDeeplinkDocument, { condoId, integrationId: 'chameleonIntegration', os: 'ios' }),
  ask(graphql.GetLinkPreviewDocument, { url: 'https://brightlane.test' }),
  ask(graphql.GetBuildingEmergencyContactDocument, { condoId }),
];

const forumOperations = ({ condoId, postId, pollId, commentId }: Known) => [
  ask(graphql.GetForumListDocument, {
    condoId,
    cursor: null,
    withCount: true,
    withPinned: true,
    searchBy: { onlyMine: false },
  }),
  ask(graphql.ForumDocument, { forId: [postId] }),
  ask(graphql.ForumOldFeedDocument, { forId: [pollId] }),
  ask(graphql.CreateForumPostDocument, {
    condoList: [condoId],
    post: { message: 'Lunch?', filesId: [], isVisibleToSelectedUserGroups: false, visibleToUserGroups: [] },
    poll: { inputs: ['Yes', 'No'], endDate: Date.now() + 86_400_000, othersCanAddOptions: true },
  }),
  ask(graphql.EditForumPostDocument, { postId, post: { message: 'Better', filesId: [], visibleToUserGroups: [] } }),
  ask(graphql.VotePollDocument, { postId: pollId, option: 1, newOption: null }),
  ask(graphql.PinForumPostDocument, { postId, value: true }),
  ask(graphql.AddViewDocument, { postId: [postId] }),
  ask(graphql.AddLikeDocument, { module: 'forum', postId, type: 'love', value: true, condoId }),
  ask(graphql.GetLikersDocument, { module: 'forum', postId, type: 'love', condoId }),
  ask(graphql.GetAllLikersDocument, { module: 'forum', postId, condoId }),
  ask(graphql.DeleteForumPostDocument, { postId }),
  ask(graphql.AddCommentDocument, { module: 'kesu', postId, text: 'Thanks!', channel: 'public', condoId }),
  ask(graphql.EditCommentDocument, { module: 'kesu', commentId, text: 'Thank you!', channel: 'public' }),
  ask(graphql.GetCommentsDocument, {
    module: 'kesu',
    postId,
    channels: ['public'],
    searchBy: { condoId },
    cursor: null,
  }),
  ask(graphql.DeleteCommentDocument, { module: 'kesu', commentId }),
];

const feedOperations = ({ condoId, postId }: Known) => [
  ask(graphql.GetKesuListDocument, { condoId, pageSize: 20, searchBy: { text: 'lunch', tags: [], onlyMine: false } }),
  ask(graphql.GetKesuPostDocument, { condoId, postId }),
  ask(graphql.CreateKesuPostDocument, {
    condoList: [condoId],
    post: {
      message: 'Welcome',
      filesId: [],
      restrictComments: false,
      announcement: { title: 'News' },
      poll: {
        options: [
          { key: '0', option: 'Yes' },
          { key: '1', option: 'No' },
        ],
        multipleVotesAllowed: false,
        newOptionsAllowed: false,
      },
    },
  }),
  ask(graphql.EditKesuPostDocument, { postId, condoId, condoList: [condoId], newPostData: { message: 'Better' } }),
  ask(graphql.PinKesuPostDocument, { postId, value: true, condoId }),
  ask(graphql.CreateViewDocument, { module: 'kesu', targetId: postId, condoId }),
  ask(graphql.TagsListDocument, { pageSize: 10, searchBy: { text: 'lun', condoId } }),
  ask(graphql.AddVoteDocument, {
    module: 'kesu',
    postId,
    optionKey: '0',
    value: true,
    condoId,
    forceSingle: true,
  }),
  ask(graphql.GetVoteCountsDocument, { module: 'kesu', postId, condoId }),
  ask(graphql.DeleteKesuPostDocument, { postId, condoId, removeAll: false }),
];

const attendanceOperations = ({ condoId, companyId, userId, colleagueId }: Known) => {
  const user = { id: userId, type: 'user' };
  return [
    ask(graphql.GetMyAttendancesDocument, { condoId, startDay: day, endDay: day }),
    ask(graphql.GetUsersAttendanceForDayDocument, { condoId, userIds: [colleagueId], day }),
    ask(graphql.SetUserAttendanceDocument, { condoId, days: [day], status: ['onSite', 'remote'] }),
    ask(graphql.IsWorkstationAvailableOnDateDocument, { condoId, date: day }),
    ask(graphql.SetAttendanceDefaultWeekDocument, { companyId, for: user, config: [{ day: 1, status: ['remote'] }] }),
    ask(graphql.GetRemainingDaysForUserAndPolicyDocument, { policyId: 'remote-days', startPeriod: day, userId }),
    ask(graphql.GetAttendanceConfigDocument, { condoId }),
    ask(graphql.MyAttendanceConfigDocument, { companyId }),
    ask(graphql.GetNewAttendanceConfigDocument, { companyId, for: user }),
    ask(graphql.SetAttendanceConfigDocument, { condoId, config: { workingDays: [1, 2, 3, 4, 5] } }),
    ask(graphql.UserAttendanceListDocument, {
      condoId,
      withCount: false,
      cursor: null,
      searchBy: { text: '', startDay: day, status: null, companyId },
    }),
    ask(graphql.GetUserAttendanceConfigCapacityDocument, { condoId }),
    ask(graphql.GetUserAttendanceConfigCapacitiesDocument, { condoIds: [condoId] }),
    ask(graphql.GetUserAttendanceConfigCapacitiesOptionDocument, { condoId }),
    ask(graphql.SetUserAttendanceConfigCapacityDocument, { condoId, capacityId: 'floor-2' }),
    ask(graphql.GetMySpaceCapacityDocument, { condoId }),
    ask(graphql.GetBuildingOccupationDocument, { condoId, startDay: day, endDay: day }),
    ask(graphql.GetBuildingsOccupationDocument, { condoIds: [condoId], startDay: day }),
  ];
};

const guestOperations = ({ condoId, userId }: Known) => {
  const guest = { guestType: 'visitor', firstname: 'Ida', lastname: 'Berg', email: 'ida@berg.test', language: 'en' };
  const visit = {
    day,
    ...hours,
    invitedBy: userId,
    commentForGuest: '',
    commentForReception: '',
    documents: [],
    licensePlate: '',
    lunch: false,
    parking: false,
    reason: 'Meeting',
  };
  const recurrence = { frequency: 'WEEKLY', interval: 1, byweekday: [2], startDate: day, endDate: day };
  const one = { condoId, visitId: 'visit-1' };
  return [
    ask(graphql.CreateGuestNewDocument, { condoId, config: guest }),
    ask(graphql.UpdateGuestNewDocument, { updateGuestNewId: 'guest-1', condoId, data: guest }),
    ask(graphql.GetGuestListNewDocument, { condoId, cursor: null, withCount: true, searchBy: { text: 'ida' } }),
    ask(graphql.GetGuestNewDocument, { id: 'guest-1', condoId }),
    ask(graphql.GetGuestSettingsDocument, { condoId }),
    ask(graphql.GetIntegrationsByServiceDocument, { condoId, service: 'guest' }),
    ask(graphql.GetListOfVisitsDocument, { condoId, year, month, searchBy: { text: '' } }),
    ask(graphql.GetVisitNewDocument, one),
    ask(graphql.CreateVisitNewDocument, { condoId, config: { ...visit, guestId: 'guest-1', recurrence: null } }),
    ask(graphql.UpdateSingleVisitNewDocument, { ...one, config: visit }),
    ask(graphql.UpdateUpcomingVisitNewDocument, { ...one, config: { ...visit, guestId: 'guest-1', recurrence } }),
    ask(graphql.GetVisitStatusDocument, { condoId, visitIds: ['visit-1'] }),
    ask(graphql.UpdateVisitStatusDocument, { ...one, day, status: 'checkedIn' }),
    ask(graphql.DeleteSingleVisitDocument, { ...one, day }),
    ask(graphql.DeleteUpcomingVisitsDocument, { ...one, day }),
  ];
};

const visitorOperations = ({ condoId, userId }: Known) => {
  const fields = [{ fieldId: 'firstName', value: 'Ida' }];
  const visit = { day, ...hours, invitedBy: userId, fields };
  const visitViewId = 'view-1';
  return [
    ask(graphql.CreateVmVisitorDocument, { condoId, config: { fields } }),
    ask(graphql.UpdateVmVisitorDocument, { updateVmVisitorId: 'visitor-1', condoId, config: { fields } }),
    ask(graphql.VmVisitorListDocument, { condoId, pageSize: 20, searchBy: { text: 'ida' } }),
    ask(graphql.GetVmVisitorDocument, { condoId, getVmVisitorId: 'visitor-1' }),
    ask(graphql.GetVmSettingsDocument, { condoId }),
    ask(graphql.CreateVmVisitDocument, { condoId, config: { ...visit, visitor: { fields } } }),
    ask(graphql.UpdateVmVisitDocument, { visitViewId, config: visit, target: 'single' }),
    ask(graphql.UpdateVmGroupVisitDocument, { visitViewId, config: { ...visit, applyToAllGroup: true } }),
    ask(graphql.GetListOfVmVisitsDocument, { condoId, year, month, period: 'future' }),
    ask(graphql.GetSingleVisitDocument, { condoId, visitViewId }),
    ask(graphql.GetVmVisitMyDayDocument, { condoId, day }),
    ask(graphql.SetVmVisitStatusDocument, { day, visitViewId, status: 'checkedIn' }),
    ask(graphql.GetStatusDocument, { condoId, day, visitViewIds: [visitViewId] }),
    ask(graphql.VisitStatusListDocument, {
      condoId,
      pageSize: 20,
      searchBy: { status: 'checkedIn', startDate: day, endDate: day, selfCheckIn: true },
    }),
    ask(graphql.DeleteVmVisitDocument, { visitViewId, day, target: 'current', applyToAllGroup: false }),
  ];
};

const requestOperations = ({ condoId, userId, colleagueId }: Known) => {
  const ticket = { condoId, id: 'ticket-1' };
  const settingsId = 'settings-1';
  const searchBy = { statusValue: [1, 2, 3, 4, 5], text: '' };
  const place = { module: 'requestCenter' as const, gmaoId: '' };
  return [
    ask(graphql.GetRequestCenterConfigDocument, { condoId }),
    ask(graphql.GetRequestCenterFormOptionConfigsDocument, { condoId }),
    ask(graphql.GetRequestCenterSettingsDocument, { condoId }),
    ask(graphql.GetRequestCenterCategoriesDocument, { condoId }),
    ask(graphql.GetBuildingByCondoDocument, { condoId, ...place }),
    ask(graphql.GetFloorsByBuildingDocument, { buildingId: 'wing-1', ...place }),
    ask(graphql.GetSpaceByFloorDocument, { floorId: 'floor-1', ...place }),
    ask(graphql.CreateRequestTicketDocument, {
      formData: {
        condoId,
        title: 'Cold room',
        categoryId: 'heating',
        location: { buildingId: 'wing-1', floorId: 'floor-1', spaceId: 'room-1' },
        locationText: '',
        attachments: [],
      },
    }),
    ask(graphql.UpdateRequestTicketDocument, { condoId, ticketData: { _id: ticket.id, subCategoryId: null } }),
    ask(graphql.UpdateRequestTicketAssigneesDocument, { condoId, ticketId: ticket.id, userIds: [colleagueId] }),
    ask(graphql.ChangeRequestTicketStatusDocument, { condoId, ticketId: ticket.id, statusValue: 2 }),
    ask(graphql.AddViewStampDocument, { module: 'requestCenter', targetId: ticket.id }),
    ask(graphql.GetRequestCenterTicketListDocument, {
      condoId,
      searchBy,
      orderBy: { field: 'createdAt', direction: 'DESC' },
      cursor: null,
      pageSize: 20,
    }),
    ask(graphql.GetRequestCenterTicketListFullDocument, { condoId, searchBy, cursor: null, pageSize: 20 }),
    ask(graphql.GetRequestCenterTicketDetailDocument, ticket),
    ask(graphql.GetRequestCenterTicketDetailWebDocument, ticket),
    ask(graphql.GetRequestCenterTicketHistoryDocument, { condoId, searchBy: { targetId: ticket.id }, pageSize: 20 }),
    ask(graphql.GetRequestCenterDeleteAttachmentsDelayDocument, { condoId, settingsId }),
    ask(graphql.CreateRequestCenterCategoryDocument, { condoId, categoryData: { labels: { en: 'Heating' } } }),
    ask(graphql.UpdateRequestCenterCategoryDocument, { condoId, categoryData: { _id: 'heating' } }),
    ask(graphql.DeleteRequestCenterCategoryDocument, { condoId, id: 'heating' }),
    ask(graphql.UpdateRequestCenterPriorityDocument, { priorityData: { _id: 'high' } }),
    ask(graphql.UpdateRequestCenterRoutingDocument, { settingsId, routing: [] }),
    ask(graphql.UpdateRequestCenterDefaultManagersDocument, { settingsId, managersIds: [userId] }),
    ask(graphql.UpdateRequestCenterFormDocument, { settingsId, form: { priority: true } }),
  ];
};

const bookingOperations = ({ condoId, userId }: Known) => {
  const interval = { start: Date.now(), end: Date.now() + 86_400_000 };
  return [
    ask(graphql.GetResourcesLightDocument, { condoId, options: { resourceIds: ['room-1'], day } }),
    ask(graphql.GetResourcesTakenSlotsDocument, { condoId, options: { interval, day } }),
    ask(graphql.ToggleResourceAsFavoriteDocument, { resourceId: 'room-1', isFavorite: true }),
    ask(graphql.GetSpacesListDocument, { condoId, pageSize: 5000, searchBy: { onMap: true } }),
    ask(graphql.GetSensorsProviderDocument, { condoId }),
    ask(graphql.WxSolutionsLocationsDocument, { condoId }),
    ask(graphql.GetZebreLocationsDocument, { condoId }),
    ask(graphql.GetUbigreenLocationsDocument, { condoId }),
    ask(graphql.DataFromQrCodeDocument, { code: 'R12ab', options: {} }),
    ask(graphql.GetUsersPaymentsListDocument, { condoId, cursor: null, withCount: true, searchBy: { text: '' } }),
    ask(graphql.VaubanGetIdentifiersByUserIdsDocument, { condoId, userIds: [userId] }),
    ask(graphql.VaubanHasEnoughIdentifiersDocument, { condoId, userIds: [] }),
  ];
};

const parkingOperations = ({ condoId }: Known) => {
  const week = { condoId, startDay: day, endDay: day };
  const vehicle = { condoId, vehicleId: 'car-1' };
  return [
    ask(graphql.GetParkingUserIdDocument, { condoId }),
    ask(graphql.GetParkingZoneWorkingDaysDocument, week),
    ask(graphql.GetParkingBookingsDocument, week),
    ask(graphql.CreateParkingBookingDocument, {
      condoId,
      zoneId: 'roof',
      vehiclePlate: 'BL12 ANE',
      date: day,
      startHour: '08:00',
      endHour: '18:00',
    }),
    ask(graphql.OpenParkingGateByIdDocument, { condoId, bookingId: 'booking-1', gateId: 'gate-1' }),
    ask(graphql.CancelParkingBookingDocument, { condoId, bookingId: 'booking-1' }),
    ask(graphql.GetParkingVehiclesDocument, { condoId }),
    ask(graphql.CreateParkingVehicleDocument, { condoId, vehiclePlate: 'BL12 ANE', fuelSource: 'electric' }),
    ask(graphql.UpdateParkingVehicleDocument, { ...vehicle, defaultVehicle: true }),
    ask(graphql.DeleteParkingVehicleDocument, vehicle),
  ];
};

const accessOperations = ({ condoId }: Known) => {
  const locker = { condoId, lockerId: '4711' };
  return [
    ask(graphql.GetSaltoKsAuthConfigDocument, { condoId }),
    ask(graphql.GetPackIdUserDocument, { condoId }),
    ask(graphql.GetHidInvitationCodeDocument, { condoId }),
    ask(graphql.GetHidIntegConfigDocument, { condoId }),
    ask(graphql.GetHidCardNumberDocument, { condoId, deviceId: '1234' }),
    ask(graphql.CancelHidInvitationCodeDocument, { condoId, invitationId: 'ABCD-1234' }),
    ask(graphql.VecosGetSectionsDocument, { condoId }),
    ask(graphql.VecosGetAllocatablesDocument, { condoId, sectionId: '1' }),
    ask(graphql.VecosGetAvailableLockersDocument, { condoId, lockerBankId: '1', lockerGroupId: '2' }),
    ask(graphql.VecosGetAllocatedLockersDocument, { condoId }),
    ask(graphql.VecosAllocateLockerDocument, locker),
    ask(graphql.VecosUnLockLockerDocument, locker),
    ask(graphql.VecosGetShareableUsersDocument, { ...locker, query: '' }),
    ask(graphql.VecosGetSharedWithUsersDocument, locker),
    ask(graphql.VecosShareDocument, { ...locker, userId: '42' }),
    ask(graphql.VecosUnshareDocument, { ...locker, userId: '42' }),
    ask(graphql.VecosReleaseLockerDocument, locker),
  ];
};

const roomControlOperations = ({ condoId }: Known) => [
  ask(graphql.GetScSubBuildingsDocument, { condoId }),
  ask(graphql.GetScFloorsDocument, { condoId }),
  ask(graphql.ScSpaceListDocument, { condoId, pageSize: 20, cursor: null, searchBy: { text: '' } }),
  ask(graphql.GetScSpaceMeasuredDevicesDocument, { condoId, spaceId: 'room-1' }),
  ask(graphql.GetScAcConfigDocument, { condoId }),
  ask(graphql.SetScLightModeDocument, { condoId, measurementId: 'light', mode: 'on' }),
  ask(graphql.SetScLightOffsetDocument, { condoId, measurementId: 'light', lightOffset: 75 }),
  ask(graphql.SetScAcOffsetDocument, { condoId, measurementId: 'air', stibilMode: 'AC_UP' }),
  ask(graphql.SetScBlindOffsetDocument, { condoId, measurementId: 'blind', blindOffset: 40 }),
  ask(graphql.SetScBlindAngleDocument, { condoId, measurementId: 'blind', blindAngle: 25 }),
  ask(graphql.SetScFanModeDocument, { condoId, measurementId: 'fan', stibilMode: 'AC_AUTO' }),
];

/** Every query and mutation with variables as the screens send them, in an order in which they can run. */
export const operationsOf = (known: Known): Operation[] =>
  [
    accountOperations,
    peopleOperations,
    homeOperations,
    forumOperations,
    feedOperations,
    attendanceOperations,
    guestOperations,
    visitorOperations,
    requestOperations,
    bookingOperations,
    parkingOperations,
    accessOperations,
    roomControlOperations,
  ].flatMap((operations) => operations(known));

/** What someone sends who may still join a building. */
export const joiningOperations = (condoId: string, companyId: string): Operation[] => [
  ask(graphql.GetBuildingsForSignupDomainsDocument, { currentSubDomain: 'brightlane' }),
  ask(graphql.SetBuildingsFromSignupDomainsDocument, { buildingsDatas: [{ condoId, companyId }] }),
];

import type { DocumentNode, TypedDocumentNode } from '@apollo/client';
import * as graphql from '~/graphql';

/** What the variables name: the user's own, and things that an earlier operation has answered. */
export interface Known {
  condoId: string;
  companyId: string;
  userId: string;
  answerOf<Data>(document: TypedDocumentNode<Data, never>): Data;
}
export interface Operation {
  document: DocumentNode;
  getVariables: () => object;
  fetchPolicy?: 'no-cache';
}

/** Gives the document its variables, or what finds them when its turn comes. */
const ask =
  <Variables extends object>(document: TypedDocumentNode<unknown, Variables>, fetchPolicy?: 'no-cache') =>
  (variables: Variables | (() => Variables)): Operation => ({
    document,
    fetchPolicy,
    getVariables: () => (typeof variables === 'function' ? (variables as () => Variables)() : variables),
  });

const dayAfter = (days: number) => new Date(Date.now() + days * 86_400_000).toISOString().slice(0, 10);
const [day, later] = [dayAfter(0), dayAfter(28)];
const [year = 0, month = 0] = day.split('-').map(Number);
const hours = { arrivalTime: '09:00', departureTime: '17:30' };

/** The id of a list's first item. */
const firstOf = (list: { page?: { items?: readonly { _id: string }[] | null } | null } | null | undefined) =>
  list?.page?.items?.[0]?._id ?? '';

const accountOperations = ({ condoId, userId }: Known) => [
  ask(graphql.ValidateEmailDocument)({ tokenId: 'a4cc3e90' }),
  ask(graphql.GetGedDueAmountDocument)({ condoId, userId }),
  ask(graphql.GetMappedInConfigDocument)({ condoId }),
  ask(graphql.SendTestNotificationDocument)({ playerId: '7a7b2d0e-0ab1-4c5a-9f2a-5f6f0c1f8f55', condoId }),
  ask(graphql.ToggleEmailNotificationsDocument)({ condoId, notification: 'forum_forum', value: false }),
  ask(graphql.EmailNotificationSettingsDocument)({ condoId }),
  ask(graphql.TogglePushNotificationsDocument)({ condoId, notification: 'all', value: true }),
  ask(graphql.PushNotificationSettingsDocument)({ condoId }),
];

const peopleOperations = ({ condoId, userId, answerOf }: Known) => {
  const searchBy = { right: { module: 'requestCenter', right: 'create' }, text: '' };
  const colleague = () => answerOf(graphql.GetUserListDocument).list?.page?.items?.at(-1)?._id ?? '';
  const role = () => answerOf(graphql.GetRoleListDocument).getRoleList?.[0]?._id ?? '';
  return [
    ask(graphql.GetUserListDocument)({ condoId, excludeBy: {}, searchBy, cursor: null }),
    ask(graphql.GetUserGroupsByCondoIdDocument)({ condoId }),
    ask(graphql.GetUserGroupsByUserDocument)({ condoIds: [condoId], userId }),
    ask(graphql.AddFavoritesDocument)(() => ({ userIds: [colleague()] })),
    ask(graphql.MyFavoritesDocument)({}),
    ask(graphql.ReportContentDocument)(() => ({
      report: { condoId, contentId: colleague(), message: 'Not a colleague', blockContent: true, module: 'users' },
    })),
    ask(graphql.UserReportedContentDocument)({}),
    ask(graphql.RemoveFavoritesDocument)({ userIds: [userId] }),
    ask(graphql.GetRoleListDocument)({ condoIds: [condoId], searchBy: { type: 'manager' } }),
    ask(graphql.GetRoleByIdDocument)(() => ({ roleId: role(), condoId })),
    ask(graphql.EditUserRoleDocument)(() => ({ userId: colleague(), condoId, roleId: role() })),
    ask(graphql.BuildingHasPermissionDocument)(() => ({
      roleId: role(),
      condoId,
      permission: 'messenger.writeToResident',
    })),
    ask(graphql.UserBuildingsWithPermissionDocument)({ userId, permission: 'forum.seeSubject' }),
  ];
};

const homeOperations = ({ condoId }: Known) => [
  ask(graphql.SetMenuShortcutsDocument)({
    type: 'kesuMobile',
    shortcuts: [{ module: 'reservations', key: 'floorMap' }, { module: 'qrCode' }],
    condoId,
  }),
  ask(graphql.GetMenuShortcutsDocument)({ condoId, type: 'kesuMobile' }),
  ask(graphql.GetUniqLinkByCondoDocument)({ condoId, consumer: 'mobile' }),
  ask(graphql.GetDeeplinkDocument)({ condoId, integrationId: 'chameleonIntegration', os: 'ios' }),
  ask(graphql.GetLinkPreviewDocument)({ url: 'https://brightlane.test' }),
  ask(graphql.GetBuildingEmergencyContactDocument)({ condoId }),
];

const forumOperations = ({ condoId, answerOf }: Known) => {
  const post = { filesId: [], isVisibleToSelectedUserGroups: false, visibleToUserGroups: [] };
  const postId = () => answerOf(graphql.CreateForumPostDocument).createForumPost?.[0]?._id ?? '';
  return [
    ask(graphql.CreateForumPostDocument)({
      condoList: [condoId],
      post: { ...post, message: 'Lunch?' },
      poll: { inputs: ['Yes', 'No'], endDate: Date.now() + 86_400_000, othersCanAddOptions: true },
    }),
    ask(graphql.GetForumListDocument)({
      condoId,
      cursor: null,
      withCount: true,
      withPinned: true,
      searchBy: { onlyMine: false },
    }),
    ask(graphql.ForumDocument)(() => ({ forId: [postId()] })),
    ask(graphql.ForumOldFeedDocument)(() => ({ forId: [postId()] })),
    ask(graphql.EditForumPostDocument)(() => ({ postId: postId(), post: { ...post, message: 'Better' } })),
    ask(graphql.VotePollDocument)(() => ({ postId: postId(), option: 1, newOption: null })),
    ask(graphql.PinForumPostDocument)(() => ({ postId: postId(), value: true })),
    ask(graphql.AddViewDocument)(() => ({ postId: [postId()] })),
    ask(graphql.AddLikeDocument)(() => ({ module: 'forum', postId: postId(), type: 'love', value: true, condoId })),
    ask(graphql.GetLikersDocument)(() => ({ module: 'forum', postId: postId(), type: 'love', condoId })),
    ask(graphql.GetAllLikersDocument)(() => ({ module: 'forum', postId: postId(), condoId })),
    ask(graphql.DeleteForumPostDocument)(() => ({ postId: postId() })),
  ];
};

const feedOperations = ({ condoId, answerOf }: Known) => {
  const post = () => ({ condoId, postId: answerOf(graphql.CreateKesuPostDocument).createKesuPost?.[0]?._id ?? '' });
  const commentId = () => answerOf(graphql.AddCommentDocument).addComment?._id ?? '';
  const content = {
    message: 'Welcome #everybody',
    filesId: [],
    restrictComments: false,
    announcement: { title: 'News' },
    poll: {
      options: [
        { key: '1', option: 'Yes' },
        { key: '2', option: 'No' },
      ],
      multipleVotesAllowed: false,
      newOptionsAllowed: false,
    },
  };
  return [
    ask(graphql.CreateKesuPostDocument)({ condoList: [condoId], post: content }),
    ask(graphql.GetKesuListDocument)({ condoId, pageSize: 20, searchBy: { text: 'welcome', tags: null } }),
    ask(graphql.GetKesuPostDocument)(post),
    ask(graphql.EditKesuPostDocument)(() => ({ ...post(), condoList: [condoId], newPostData: content })),
    ask(graphql.PinKesuPostDocument)(() => ({ ...post(), value: true })),
    ask(graphql.CreateViewDocument)(() => ({ module: 'kesu', targetId: post().postId, condoId })),
    ask(graphql.TagsListDocument)({ pageSize: 10, searchBy: { text: 'cyc', condoId } }),
    ask(graphql.AddVoteDocument)(() => ({ ...post(), module: 'kesu', optionKey: '1', value: true, forceSingle: true })),
    ask(graphql.GetVoteCountsDocument)(() => ({ ...post(), module: 'kesu' })),
    ask(graphql.AddCommentDocument)(() => ({ ...post(), module: 'kesu', text: 'Thanks!', channel: 'public' })),
    ask(graphql.EditCommentDocument)(() => ({ module: 'kesu', commentId: commentId(), text: 'Thank you!' })),
    ask(graphql.GetCommentsDocument)(() => ({
      module: 'kesu',
      postId: post().postId,
      channels: ['public'],
      searchBy: { condoId },
      cursor: null,
    })),
    ask(graphql.DeleteCommentDocument)(() => ({ module: 'kesu', commentId: commentId() })),
    ask(graphql.DeleteKesuPostDocument)(() => ({ ...post(), removeAll: false })),
  ];
};

const attendanceOperations = ({ condoId, companyId, userId, answerOf }: Known) => {
  const user = { id: userId, type: 'user' };
  const firstArea = () =>
    answerOf(graphql.GetUserAttendanceConfigCapacitiesOptionDocument).getUserAttendanceConfigCapacitiesOption?.[0];
  return [
    ask(graphql.SetUserAttendanceDocument)({ condoId, days: [day], status: ['onSite', 'remote'] }),
    ask(graphql.GetMyAttendancesDocument)({ condoId, startDay: day, endDay: day }),
    ask(graphql.GetUsersAttendanceForDayDocument)({ condoId, userIds: [userId], day }),
    ask(graphql.IsWorkstationAvailableOnDateDocument)({ condoId, date: day }),
    ask(graphql.SetAttendanceDefaultWeekDocument)({ companyId, for: user, config: [{ day: 1, status: ['remote'] }] }),
    ask(graphql.GetRemainingDaysForUserAndPolicyDocument)({ policyId: 'remote-days', startPeriod: day, userId }),
    ask(graphql.GetAttendanceConfigDocument)({ condoId }),
    ask(graphql.MyAttendanceConfigDocument)({ companyId }),
    ask(graphql.GetNewAttendanceConfigDocument)({ companyId, for: user }),
    ask(graphql.SetAttendanceConfigDocument)({ condoId, config: { workingDays: [1, 2, 3, 4, 5] } }),
    ask(graphql.UserAttendanceListDocument)({
      condoId,
      withCount: false,
      cursor: null,
      searchBy: { text: '', startDay: day, status: null, companyId: null },
    }),
    ask(graphql.GetUserAttendanceConfigCapacitiesOptionDocument)({ condoId }),
    ask(graphql.SetUserAttendanceConfigCapacityDocument)(() => ({ condoId, capacityId: firstArea()?._id ?? '' })),
    ask(graphql.GetUserAttendanceConfigCapacityDocument)({ condoId }),
    ask(graphql.GetUserAttendanceConfigCapacitiesDocument)({ condoIds: [condoId] }),
    ask(graphql.GetMySpaceCapacityDocument)({ condoId }),
    ask(graphql.GetBuildingOccupationDocument)({ condoId, startDay: day, endDay: day }),
    ask(graphql.GetBuildingsOccupationDocument)({ condoIds: [condoId], startDay: day }),
  ];
};

/** On today's weekday, so that there is a visit today. */
const weekly = {
  frequency: 'WEEKLY',
  interval: 1,
  byweekday: [new Date(day).getUTCDay()],
  startDate: day,
  endDate: later,
};

const guestOperations = ({ condoId, userId, answerOf }: Known) => {
  const guest = { guestType: 'visitor', firstname: 'Ida', lastname: 'Moe', email: 'ida@moe.test', language: 'en' };
  const guestId = () => answerOf(graphql.CreateGuestNewDocument).createGuestNew?._id ?? '';
  const one = () => ({ condoId, visitId: answerOf(graphql.CreateVisitNewDocument).createVisitNew?._id ?? '' });
  const visit = {
    day,
    ...hours,
    invitedBy: userId,
    commentForGuest: null,
    commentForReception: null,
    documents: null,
    licensePlate: null,
    lunch: false,
    parking: false,
    reason: 'Meeting',
  };
  return [
    ask(graphql.CreateGuestNewDocument)({ condoId, config: { ...guest, phone: '+447400123456' } }),
    ask(graphql.UpdateGuestNewDocument)(() => ({ updateGuestNewId: guestId(), condoId, data: guest })),
    ask(graphql.GetGuestListNewDocument)({ condoId, cursor: null, withCount: true, searchBy: { text: 'ida' } }),
    ask(graphql.GetGuestNewDocument)(() => ({ id: guestId(), condoId })),
    ask(graphql.GetGuestSettingsDocument)({ condoId }),
    ask(graphql.GetIntegrationsByServiceDocument)({ condoId, service: 'guest' }),
    ask(graphql.CreateVisitNewDocument)(() => ({
      condoId,
      config: { ...visit, guestId: guestId(), recurrence: weekly },
    })),
    ask(graphql.GetListOfVisitsDocument)({ condoId, year, month, searchBy: { text: '' } }),
    ask(graphql.GetVisitNewDocument)(one),
    ask(graphql.UpdateVisitStatusDocument)(() => ({ ...one(), day, status: 'checkedIn' })),
    ask(graphql.GetVisitStatusDocument)(() => ({ condoId, visitIds: [one().visitId] })),
    ask(graphql.UpdateSingleVisitNewDocument)(() => ({ ...one(), config: visit })),
    // What was changed is a visit of its own from then on: the series lacks those days.
    ask(graphql.UpdateUpcomingVisitNewDocument)(() => ({
      ...one(),
      config: { ...visit, day: later, guestId: guestId(), recurrence: { ...weekly, startDate: later } },
    })),
    ask(graphql.DeleteSingleVisitDocument)(() => ({ ...one(), day: dayAfter(7) })),
    ask(graphql.DeleteUpcomingVisitsDocument)(() => ({ ...one(), day: dayAfter(21) })),
  ];
};

const visitorOperations = ({ condoId, userId, answerOf }: Known) => {
  const fields = [{ fieldId: 'firstName', value: 'Ida' }];
  const visit = { day, ...hours, invitedBy: userId, fields };
  const visitorId = () => answerOf(graphql.CreateVmVisitorDocument).createVmVisitor?._id ?? '';
  const visitViewId = () => answerOf(graphql.CreateVmVisitDocument).createEvent?._id ?? '';
  return [
    ask(graphql.CreateVmVisitorDocument)({ condoId, config: { fields } }),
    ask(graphql.UpdateVmVisitorDocument)(() => ({ updateVmVisitorId: visitorId(), condoId, config: { fields } })),
    ask(graphql.VmVisitorListDocument)({ condoId, pageSize: 20, searchBy: { text: 'ida' } }),
    ask(graphql.GetVmVisitorDocument)(() => ({ condoId, getVmVisitorId: visitorId() })),
    ask(graphql.GetVmSettingsDocument)({ condoId }),
    ask(graphql.CreateVmVisitDocument)(() => ({ condoId, config: { ...visit, visitor: { visitorId: visitorId() } } })),
    ask(graphql.GetSingleVisitDocument)(() => ({ condoId, visitViewId: visitViewId() })),
    ask(graphql.GetListOfVmVisitsDocument)({ condoId, year, month, period: 'future' }),
    ask(graphql.GetVmVisitMyDayDocument)({ condoId, day }),
    ask(graphql.UpdateVmVisitDocument)(() => ({ visitViewId: visitViewId(), config: visit, target: 'single' })),
    ask(graphql.UpdateVmGroupVisitDocument)(() => ({
      visitViewId: visitViewId(),
      config: { ...visit, applyToAllGroup: true },
    })),
    ask(graphql.SetVmVisitStatusDocument)(() => ({ day, visitViewId: visitViewId(), status: 'checkedIn' })),
    ask(graphql.GetStatusDocument)(() => ({ condoId, day, visitViewIds: [visitViewId()] })),
    ask(graphql.VisitStatusListDocument)({
      condoId,
      pageSize: 20,
      searchBy: { status: 'checkedIn', startDate: day, endDate: day, selfCheckIn: true },
    }),
    ask(graphql.DeleteVmVisitDocument)(() => ({
      visitViewId: visitViewId(),
      day,
      target: 'current',
      applyToAllGroup: false,
    })),
  ];
};

const requestOperations = ({ condoId, userId, answerOf }: Known) => {
  const module = { module: 'requestCenter' as const, gmaoId: '' };
  const searchBy = { statusValue: [1, 2, 3, 4, 5], text: '' };
  const buildingId = () => answerOf(graphql.GetBuildingByCondoDocument).query?.[0]?._id ?? '';
  const floorId = () => answerOf(graphql.GetFloorsByBuildingDocument).query?.[0]?._id ?? '';
  const settingsId = () => answerOf(graphql.GetRequestCenterConfigDocument).settings?._id ?? '';
  const priorityId = () => answerOf(graphql.GetRequestCenterConfigDocument).priorities?.[0]?._id ?? '';
  const categoryId = () => answerOf(graphql.CreateRequestCenterCategoryDocument).category?._id ?? '';
  const ticketId = () => answerOf(graphql.CreateRequestTicketDocument).requestTicket?._id ?? '';
  const ticket = () => ({ condoId, id: ticketId() });
  return [
    ask(graphql.GetRequestCenterConfigDocument)({ condoId }),
    ask(graphql.GetRequestCenterFormOptionConfigsDocument)({ condoId }),
    ask(graphql.GetRequestCenterSettingsDocument)({ condoId }),
    ask(graphql.CreateRequestCenterCategoryDocument)({ condoId, categoryData: { labels: { en: 'Plants' } } }),
    ask(graphql.UpdateRequestCenterCategoryDocument)(() => ({
      condoId,
      categoryData: { _id: categoryId(), family: 'outdoor_plant' },
    })),
    ask(graphql.GetRequestCenterCategoriesDocument)({ condoId }),
    ask(graphql.GetBuildingByCondoDocument)({ condoId, ...module }),
    ask(graphql.GetFloorsByBuildingDocument)(() => ({ buildingId: buildingId(), ...module })),
    ask(graphql.GetSpaceByFloorDocument)(() => ({ floorId: floorId(), ...module })),
    ask(graphql.CreateRequestTicketDocument)(() => ({
      formData: {
        condoId,
        title: 'Thirsty palm',
        categoryId: categoryId(),
        location: { buildingId: buildingId(), floorId: floorId() },
        locationText: '',
        attachments: [],
      },
    })),
    ask(graphql.UpdateRequestTicketDocument)(() => ({
      condoId,
      ticketData: { _id: ticketId(), watchersIds: [userId], location: null },
    })),
    ask(graphql.UpdateRequestTicketAssigneesDocument)(() => ({ condoId, ticketId: ticketId(), userIds: [userId] })),
    ask(graphql.ChangeRequestTicketStatusDocument)(() => ({ condoId, ticketId: ticketId(), statusValue: 2 })),
    ask(graphql.AddViewStampDocument)(() => ({ module: 'requestCenter', targetId: ticketId() })),
    ask(graphql.GetRequestCenterTicketListDocument)({
      condoId,
      searchBy,
      orderBy: { field: 'createdAt', direction: 'DESC' },
      cursor: null,
      pageSize: 20,
    }),
    ask(graphql.GetRequestCenterTicketListFullDocument)({ condoId, searchBy, cursor: null, pageSize: 20 }),
    ask(graphql.GetRequestCenterTicketDetailDocument)(ticket),
    ask(graphql.GetRequestCenterTicketDetailWebDocument)(ticket),
    ask(graphql.GetRequestCenterTicketHistoryDocument)(() => ({
      condoId,
      searchBy: { targetId: ticketId() },
      pageSize: 20,
    })),
    ask(graphql.GetRequestCenterDeleteAttachmentsDelayDocument)(() => ({ condoId, settingsId: settingsId() })),
    ask(graphql.DeleteRequestCenterCategoryDocument)(() => ({ condoId, id: categoryId() })),
    ask(graphql.UpdateRequestCenterPriorityDocument)(() => ({
      priorityData: { _id: priorityId(), labels: { en: 'Usual' } },
    })),
    ask(graphql.UpdateRequestCenterRoutingDocument)(() => ({ settingsId: settingsId(), routing: [] })),
    ask(graphql.UpdateRequestCenterDefaultManagersDocument)(() => ({
      settingsId: settingsId(),
      managersIds: [userId],
    })),
    ask(graphql.UpdateRequestCenterFormDocument)(() => ({ settingsId: settingsId(), form: { priority: true } })),
  ];
};

const bookingOperations = ({ condoId, userId, answerOf }: Known) => {
  const interval = { start: Date.now(), end: Date.now() + 86_400_000 };
  const resourceId = () => answerOf(graphql.GetResourcesTakenSlotsDocument).getResources?.[0]?._id ?? '';
  return [
    ask(graphql.GetResourcesTakenSlotsDocument, 'no-cache')({ condoId, options: { interval, day } }),
    ask(
      graphql.GetResourcesLightDocument,
      'no-cache',
    )(() => ({ condoId, options: { resourceIds: [resourceId()], day } })),
    ask(graphql.ToggleResourceAsFavoriteDocument)(() => ({ resourceId: resourceId(), isFavorite: true })),
    ask(graphql.DataFromQrCodeDocument)({ code: 'R00', options: {} }),
    ask(graphql.GetSpacesListDocument)({ condoId, pageSize: 5000, searchBy: { onMap: true } }),
    ask(graphql.GetSensorsProviderDocument)({ condoId }),
    ask(graphql.WxSolutionsLocationsDocument)({ condoId }),
    ask(graphql.GetZebreLocationsDocument)({ condoId }),
    ask(graphql.GetUbigreenLocationsDocument)({ condoId }),
    ask(graphql.GetUsersPaymentsListDocument)({ condoId, cursor: null, withCount: true, searchBy: { text: '' } }),
    ask(graphql.VaubanGetIdentifiersByUserIdsDocument)({ condoId, userIds: [userId] }),
    ask(graphql.VaubanHasEnoughIdentifiersDocument)({ condoId, userIds: [] }),
  ];
};

const parkingOperations = ({ condoId, answerOf }: Known) => {
  const week = { condoId, startDay: day, endDay: dayAfter(6) };
  const bookingId = () => answerOf(graphql.CreateParkingBookingDocument).createParkingBooking?.id ?? '';
  const vehicle = () => ({
    condoId,
    vehicleId: answerOf(graphql.CreateParkingVehicleDocument).createParkingVehicle?.id ?? '',
  });
  return [
    ask(graphql.GetParkingUserIdDocument)({ condoId }),
    ask(graphql.GetParkingZoneWorkingDaysDocument)(week),
    ask(graphql.CreateParkingVehicleDocument)({ condoId, vehiclePlate: 'MN70 AGE', fuelSource: 'electric' }),
    ask(graphql.UpdateParkingVehicleDocument)(() => ({ ...vehicle(), defaultVehicle: true })),
    ask(graphql.GetParkingVehiclesDocument)({ condoId }),
    ask(graphql.CreateParkingBookingDocument)({
      condoId,
      zoneId: 'courtyard',
      vehiclePlate: 'MN70 AGE',
      date: day,
      startHour: '00:00',
      endHour: '00:00',
    }),
    ask(graphql.GetParkingBookingsDocument)(week),
    ask(graphql.OpenParkingGateByIdDocument)(() => ({ condoId, bookingId: bookingId(), gateId: 'ramp' })),
    ask(graphql.CancelParkingBookingDocument)(() => ({ condoId, bookingId: bookingId() })),
    ask(graphql.DeleteParkingVehicleDocument)(vehicle),
  ];
};

const accessOperations = ({ condoId, answerOf }: Known) => {
  const locker = () => ({
    condoId,
    lockerId: answerOf(graphql.VecosGetAvailableLockersDocument).vecosGetAvailableLockers?.[0]?.Id ?? '',
  });
  const sharing = () => ({
    ...locker(),
    userId: answerOf(graphql.VecosGetShareableUsersDocument).vecosGetShareableUsers?.[0]?.Id ?? '',
  });
  return [
    ask(graphql.GetSaltoKsAuthConfigDocument)({ condoId }),
    ask(graphql.GetPackIdUserDocument)({ condoId }),
    ask(graphql.GetHidInvitationCodeDocument)({ condoId }),
    ask(graphql.GetHidIntegConfigDocument)({ condoId }),
    ask(graphql.GetHidCardNumberDocument)({ condoId, deviceId: '1234' }),
    ask(graphql.CancelHidInvitationCodeDocument)(() => ({
      condoId,
      invitationId: answerOf(graphql.GetHidInvitationCodeDocument).query?.value ?? '',
    })),
    ask(graphql.VecosGetSectionsDocument)({ condoId }),
    ask(graphql.VecosGetAllocatablesDocument)({ condoId, sectionId: '1' }),
    ask(graphql.VecosGetAvailableLockersDocument)({ condoId, lockerBankId: '11', lockerGroupId: '21' }),
    ask(graphql.VecosAllocateLockerDocument)(locker),
    ask(graphql.VecosGetAllocatedLockersDocument)({ condoId }),
    ask(graphql.VecosUnLockLockerDocument)(locker),
    ask(graphql.VecosGetShareableUsersDocument)(() => ({ ...locker(), query: '' })),
    ask(graphql.VecosShareDocument)(sharing),
    ask(graphql.VecosGetSharedWithUsersDocument)(locker),
    ask(graphql.VecosUnshareDocument)(sharing),
    ask(graphql.VecosReleaseLockerDocument)(locker),
  ];
};

const roomControlOperations = ({ condoId, answerOf }: Known) => {
  const set = (type: string) => {
    const devices = answerOf(graphql.GetScSpaceMeasuredDevicesDocument).query ?? [];
    const point = devices.flatMap(({ measurements }) => measurements ?? []).find((one) => one.type === type);
    return { condoId, measurementId: point?.id ?? '' };
  };
  return [
    ask(graphql.GetScSubBuildingsDocument)({ condoId }),
    ask(graphql.GetScFloorsDocument)({ condoId }),
    ask(graphql.ScSpaceListDocument)({ condoId, pageSize: 20, cursor: null, searchBy: { text: '' } }),
    ask(graphql.GetScSpaceMeasuredDevicesDocument)(() => ({
      condoId,
      spaceId: firstOf(answerOf(graphql.ScSpaceListDocument).query),
    })),
    ask(graphql.GetScAcConfigDocument)({ condoId }),
    ask(graphql.SetScLightModeDocument)(() => ({ ...set('lighting_command'), mode: 'on' })),
    ask(graphql.SetScLightOffsetDocument)(() => ({ ...set('lighting_lum_setpoint'), lightOffset: 75 })),
    ask(graphql.SetScAcOffsetDocument)(() => ({ ...set('ac_temp_setpoint'), acOffset: 22 })),
    ask(graphql.SetScBlindOffsetDocument)(() => ({ ...set('blind_position_setpoint'), blindOffset: 40 })),
    ask(graphql.SetScBlindAngleDocument)(() => ({ ...set('blind_angle_setpoint'), blindAngle: 25 })),
    ask(graphql.SetScFanModeDocument)(() => ({ ...set('fan_command'), mode: 'off' })),
  ];
};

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

/** What an occupant sends who may still join a building. */
export const joiningOperations = ({ condoId, answerOf }: Known): Operation[] => [
  ask(graphql.GetUsersCompanyByCondoDocument)({ condoId }),
  ask(graphql.GetBuildingsForSignupDomainsDocument)({ currentSubDomain: 'brightlane' }),
  ask(graphql.SetBuildingsFromSignupDomainsDocument)(() => {
    const { _id = '', companies } =
      answerOf(graphql.GetBuildingsForSignupDomainsDocument).getBuildingsForSignupDomains?.[0] ?? {};
    return { buildingsDatas: [{ condoId: _id, companyId: companies?.[0]?._id ?? '' }] };
  }),
];

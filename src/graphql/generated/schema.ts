// Made by `npm run graphql` from the schema and the documents: change those.
export type LikeableModules = 'forum' | 'kesu' | 'kesuComments';

/**
 * The four values are also field names in the reactions documents: `count` of `addLike` and
 * `getAllLikers` select one field for each. A further value would need its field added to those
 * selections before its count or its users could be read.
 */
export type LikeType = 'like' | 'love' | 'congrats' | 'goodIdea';

export type DeeplinkIntegrationId = 'glideIntegration' | 'mycarspotIntegration' | 'myPersonifyIntegration' | 'chameleonIntegration' | 'washinIntegration' | 'schneiderIntegration' | 'luumIntegration' | 'vecosIntegration' | 'totemIntegration' | 'twelveIntegration' | 'mmsportIntegration' | 'parkhereIntegration' | 'frichtiIntegration' | 'foodiIntegration' | 'arvalIntegration' | 'ikitimeIntegration' | 'starboltIntegration' | 'bringmeIntegration' | 'imbricIntegration' | 'karosIntegration' | 'evelityIntegration' | 'moveInSyncIntegration' | 'ecolibriIntegration' | 'oneConciergerieIntegration' | 'stidMobileIntegration' | 'ostivaneIntegration' | 'kelmAppAccessControlIntegration';

export type OS = 'ios' | 'android';

/**
 * A union with a single member: the compiler accepts the literal 'guest' and rejects a variable
 * typed as `string`. The same holds for the other one-value types below.
 */
export type IntegrationService = 'guest';

export type NewGuestVisitStatus = 'upcoming' | 'checkedIn' | 'notShown' | 'checkedOut';

export type Period = 'future';

export type ModuleWithPoll = 'kesu';

/**
 * Singular and plural forms such as 'incident' and 'incidents', or 'reservation' and
 * 'reservations', are separate values here. One can't stand in for the other, so take the spelling
 * that the receiving field expects.
 */
export type EmailNotificationModulesEnum = 'forum_forum' | 'classifieds' | 'notif_emails_marketPlace' | 'newFeed' | 'requestCenter' | 'actualites' | 'incidents' | 'reservations' | 'messenger' | 'incident' | 'actualite' | 'reservation' | 'msg_resident' | 'msg_gestion' | 'all';

/**
 * This set overlaps the email one without matching it. 'incident' and 'all' are in both, but
 * 'marketPlace' is only here, where the email set has 'notif_emails_marketPlace', so a value can't
 * be handed from one to the other unchecked.
 */
export type PushNotificationModulesEnum = 'actuality' | 'incident' | 'forum' | 'ads' | 'reservation' | 'messenger' | 'marketPlace' | 'usefulDocs' | 'attendance' | 'requestCenter' | 'vecosApi' | 'newFeed' | 'all';

/**
 * Both values also occur in `NewGuestVisitStatus`, so this type is assignable to that one. The
 * reverse fails to compile, because 'upcoming' and 'notShown' have no place here.
 */
export type VmVisitStatusEnum = 'checkedIn' | 'checkedOut';

export type VmVisitDeleteOperationEnum = 'current' | 'upcoming';

/**
 * Only 'upcoming' is shared with the delete operations: a change to one visit is 'single' here,
 * while the delete type has 'current'.
 */
export type VmVisitUpdateOperationEnum = 'single' | 'upcoming';

export type ScLightModeEnum = 'on' | 'off';

export type ScAcLightingModeEnum = 'L_ON' | 'L_OFF' | 'L_UP' | 'L_DW' | 'L_STOP';

export type ScAcModeEnum = 'AC_UP' | 'AC_DW';

export type ScAcBlindOfsetModeEnum = 'BS_UP' | 'BS_DW' | 'BS_STOP';

/**
 * The members equal those of `ScLightModeEnum`, and TypeScript compares unions by their members.
 * The compiler therefore won't notice when one is passed for the other.
 */
export type ScFanModeEnum = 'on' | 'off';

export type ScFanSpeedModeEnum = 'AC_S1' | 'AC_S2' | 'AC_S3' | 'AC_AUTO';

export type ShortcutsTypeEnum = 'kesuMobile';

export type ConsumerType = 'mobile';

export type SMModule = 'requestCenter';

/**
 * No field is required, so even an empty object satisfies the type.
 */
export interface ForumInput {
  message?: string | null;
  /**
   * An entry is either a bare string or an object with `fileId` and `type`, and both forms may be
   * mixed in one list. The list may be null, but an entry may not. The brackets make `[]` apply to
   * the whole union and not just to its last member.
   */
  filesId?: (string | { fileId?: string | null; type?: string | null })[] | null;
  isVisibleToSelectedUserGroups?: boolean | null;
  visibleToUserGroups?: string[] | null;
}

export interface ForumPollInput {
  inputs?: string[] | null;
  /**
   * `Int` and `Float` both become `number`, so the type tells neither the unit nor the range of
   * this value.
   */
  endDate?: number | null;
  othersCanAddOptions?: boolean | null;
  canSelectManyOptions?: boolean | null;
}

/**
 * Of the four fields of `ForumPollInput` this one alone can be sent in an edit; the inputs, the
 * end date and `canSelectManyOptions` have no place here.
 */
export interface ForumPollEditInput {
  othersCanAddOptions?: boolean | null;
}

export interface ForumListQuery {
  text?: string | null;
  onlyMine?: boolean | null;
}

export interface KesuListQuery {
  text?: string | null;
  tags?: string[] | null;
  onlyAnnouncements?: boolean | null;
  onlyMine?: boolean | null;
  onlyScheduledPosts?: boolean | null;
}

/**
 * `message` is the one required field, unlike in `ForumInput`. The nested inputs may be left out
 * as a whole, but each has required fields once it is given: a title, a date with its timezone, or
 * the options of a poll.
 */
export interface KesuPostInput {
  message: string;
  filesId?: (string | { fileId?: string | null; type?: string | null })[] | null;
  restrictComments?: boolean | null;
  announcement?: KesuAnnouncementInput | null;
  schedulePost?: KesuScheduleInput | null;
  urlPreview?: string | null;
  poll?: KesuPollInput | null;
}

export interface KesuAnnouncementInput {
  title: string;
}

export interface KesuScheduleInput {
  scheduleDate: number;
  timezone: string;
}

export interface KesuPollInput {
  /**
   * The list must be present, but the type allows an empty one. Each entry needs both its `key`
   * and its `option`.
   */
  options: KesuPollOptionInput[];
  newOptionsAllowed?: boolean | null;
  multipleVotesAllowed?: boolean | null;
}

export interface KesuPollOptionInput {
  key: string;
  option: string;
}

export interface TagsListSearchInput {
  text?: string | null;
  condoId?: string | null;
}

export interface UserListQuery {
  role?: string | null;
  right?: UserRightInput | null;
  text?: string | null;
}

/**
 * Module and right are plain strings and not enumerations, so a misspelt name passes the compiler.
 */
export interface UserRightInput {
  module: string;
  right: string;
}

export interface UserAttendanceSearchByInput {
  text?: string | null;
  startDay?: string | null;
  status?: string | null;
  companyId?: string | null;
  userList?: string[] | null;
}

export interface CreateGuestInput {
  guestType?: string | null;
  firstname: string;
  lastname: string;
  company?: string | null;
  email?: string | null;
  phone?: string | null;
  language?: string | null;
  avatarFileId?: string | null;
}

/**
 * The fields are those of `CreateGuestInput`, with `firstname` and `lastname` made optional, so an
 * update can name just what changes.
 */
export interface NewGuestUpdateInput {
  guestType?: string | null;
  firstname?: string | null;
  lastname?: string | null;
  company?: string | null;
  email?: string | null;
  phone?: string | null;
  language?: string | null;
  avatarFileId?: string | null;
}

export interface GuestListInput {
  text?: string | null;
}

/**
 * A recurrence needs both a start and an end, so an open-ended one can't be expressed.
 */
export interface RecurrenceInput {
  byMonthDay?: number[] | null;
  byPosInMonth?: number[] | null;
  /**
   * The lower-case `w` differs from `byMonthDay` and has to stay: GraphQL matches input fields by
   * exact name and rejects an unknown one.
   */
  byweekday?: number[] | null;
  frequency: string;
  interval?: number | null;
  startDate: string;
  endDate: string;
}

export interface VisitListSearchByInput {
  text?: string | null;
}

export interface VmVisitViewStatusListInput {
  status?: VmVisitStatusEnum | null;
  startDate?: string | null;
  endDate?: string | null;
  selfCheckIn?: boolean | null;
}

/**
 * `value` is a string whatever the field holds, so numbers, dates and the like have to be turned
 * into text first.
 */
export interface FieldValueInput {
  fieldId: string;
  value: string;
}

export interface SetVmVisitorInput {
  fields: FieldValueInput[];
}

export interface VmVisitorListInput {
  text?: string | null;
}

/**
 * Either member may be left out, and the type enforces no choice between them: an empty object and
 * one with both compile too.
 */
export interface VmVisitVisitorInput {
  visitorId?: string | null;
  fields?: FieldValueInput[] | null;
}

export interface UsersPaymentsListQueryInput {
  text?: string | null;
}

export interface GroupReference {
  id: string;
  type: string;
}

export interface DefaultWeekInput {
  day: number;
  status: string[];
}

export interface DataFromQrCodeOptions {
  forCheckin?: string | null;
}

export interface GetResourcesOptions {
  resourceIds?: string[] | null;
  day?: string | null;
  interval?: IntervalInput | null;
}

/**
 * Where an interval is given it has two ends; a range open on one side can't be expressed.
 */
export interface IntervalInput {
  start: number;
  end: number;
}

export interface SpaceListQuery {
  onMap?: boolean | null;
  floorIds?: string[] | null;
}

export interface ScSpaceQueryInput {
  text?: string | null;
  subBuildingId?: string | null;
  floorId?: string | null;
}

export interface ReportInput {
  condoId: string;
  contentId: string;
  message?: string | null;
  blockContent?: boolean | null;
  module: string;
}

export interface KesuCommentsQuery {
  condoId?: string | null;
}

export interface RoleSearchByInput {
  type?: string | null;
}

export interface SignupDomainsInput {
  condoId: string;
  companyId: string;
}

export interface RequestCenterTicketInput {
  condoId: string;
  title: string;
  description?: string | null;
  categoryId: string;
  subCategoryId?: string | null;
  priorityId?: string | null;
  interventionConsent?: boolean | null;
  location?: RequestCenterLocationInput | null;
  locationText?: string | null;
  attachments?: (string | { fileId?: string | null; type?: string | null })[] | null;
}

export interface RequestCenterLocationInput {
  buildingId?: string | null;
  floorId?: string | null;
  spaceId?: string | null;
}

/**
 * `_id` picks the ticket and the rest is optional. Title, description and attachments of
 * `RequestCenterTicketInput` are absent, so they can't be sent here, while `watchersIds` exists
 * only in this input.
 */
export interface RequestCenterTicketUpdateInput {
  _id: string;
  categoryId?: string | null;
  subCategoryId?: string | null;
  priorityId?: string | null;
  watchersIds?: string[] | null;
  location?: RequestCenterLocationInput | null;
}

/**
 * The status is filtered by numbers and the other lists by string ids.
 */
export interface RequestCenterTicketFilters {
  statusValue?: number[] | null;
  text?: string | null;
  categoryIds?: string[] | null;
  priorityIds?: string[] | null;
  assigneesIds?: string[] | null;
  declarerIds?: string[] | null;
  locationIds?: string[] | null;
  floorIds?: string[] | null;
}

/**
 * Both members are required but are plain strings, so the compiler checks neither the field name
 * nor the direction.
 */
export interface RequestCenterListOrderBy {
  field: string;
  direction: string;
}

export interface HistoryFilter {
  targetId?: string | null;
}

/**
 * Day and times are plain strings, so their format isn't checked by the compiler. Only these three
 * and `guestId` are required.
 */
export interface CreateVisitInput {
  day: string;
  arrivalTime: string;
  departureTime: string;
  invitedBy?: string | null;
  commentForGuest?: string | null;
  commentForReception?: string | null;
  documents?: string[] | null;
  licensePlate?: string | null;
  lunch?: boolean | null;
  parking?: boolean | null;
  reason?: string | null;
  guestId: string;
  recurrence?: RecurrenceInput | null;
}

/**
 * `guestId` and `recurrence` are missing on purpose of the type: a change to one visit can carry
 * neither another guest nor another rule of repetition.
 */
export interface UpdateSingleVisitInput {
  day: string;
  arrivalTime: string;
  departureTime: string;
  invitedBy?: string | null;
  commentForGuest?: string | null;
  commentForReception?: string | null;
  documents?: string[] | null;
  licensePlate?: string | null;
  lunch?: boolean | null;
  parking?: boolean | null;
  reason?: string | null;
}

/**
 * The members are the same as in `CreateVisitInput`, so `guestId` has to be sent again with an
 * update, and the compiler treats the two types as interchangeable.
 */
export interface UpdateAllUpcomingVisitsInput {
  day: string;
  arrivalTime: string;
  departureTime: string;
  invitedBy?: string | null;
  commentForGuest?: string | null;
  commentForReception?: string | null;
  documents?: string[] | null;
  licensePlate?: string | null;
  lunch?: boolean | null;
  parking?: boolean | null;
  reason?: string | null;
  guestId: string;
  recurrence?: RecurrenceInput | null;
}

export interface CreateVmVisitInput {
  day: string;
  arrivalTime: string;
  departureTime: string;
  invitedBy?: string | null;
  possibleHostId?: string | null;
  fields: FieldValueInput[];
  recurrence?: RecurrenceInput | null;
  /**
   * The visitor is required, but both of its own members are optional, so `{}` satisfies the
   * compiler.
   */
  visitor: VmVisitVisitorInput;
}

/**
 * This is `CreateVmVisitInput` without its visitor. `fields` stays required, so an update has to
 * send a list even if it is empty.
 */
export interface UpdateVmVisitsInput {
  day: string;
  arrivalTime: string;
  departureTime: string;
  invitedBy?: string | null;
  possibleHostId?: string | null;
  fields: FieldValueInput[];
  recurrence?: RecurrenceInput | null;
}

export interface UpdateVmGroupVisitsInput {
  day: string;
  arrivalTime: string;
  departureTime: string;
  invitedBy?: string | null;
  possibleHostId?: string | null;
  fields: FieldValueInput[];
  /**
   * Required, so a caller has to state whether the whole group is meant. There is no `recurrence`
   * here, unlike in `UpdateVmVisitsInput`.
   */
  applyToAllGroup: boolean;
}

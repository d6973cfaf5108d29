/** What has no other right than to be seen: small modules, and the services of partners. */
export type SeenModule =
  | 'alfred'
  | 'ambrine'
  | 'arval'
  | 'attendance'
  | 'b2ebike'
  | 'brassenor'
  | 'bringme'
  | 'buildingMap'
  | 'canon'
  | 'chameleon'
  | 'circles'
  | 'condeco'
  | 'distech'
  | 'dizEruveroruRar'
  | 'dorvelle'
  | 'ecolibri'
  | 'eureka'
  | 'evelity'
  | 'exalt'
  | 'felice'
  | 'fitnessCorporate'
  | 'foodi'
  | 'foodles'
  | 'frichti'
  | 'fricots'
  | 'glide'
  | 'gtb_demo'
  | 'hid'
  | 'ikitime'
  | 'imbric'
  | 'innovorderBadge'
  | 'innovorderPay'
  | 'karos'
  | 'kelmAppAccessControl'
  | 'kervin'
  | 'laundryRoom'
  | 'lenel'
  | 'luum'
  | 'mappedin'
  | 'marketPlace'
  | 'mirvaMenu'
  | 'mmsport'
  | 'moveInSync'
  | 'myCarSpot'
  | 'myDay'
  | 'myHVK'
  | 'myPersonify'
  | 'oneConciergerie'
  | 'ostivane'
  | 'packID'
  | 'parkhere'
  | 'parking'
  | 'popAndPay'
  | 'remote'
  | 'saltoKS'
  | 'schneider'
  | 'schneiderApi'
  | 'serenest'
  | 'serenestRoomService'
  | 'sezaam'
  | 'shopify'
  | 'soHappy'
  | 'starbolt'
  | 'stid'
  | 'stidMobile'
  | 'tastyTime'
  | 'timeChef'
  | 'timecheffull'
  | 'toDoToday'
  | 'totem'
  | 'twelve'
  | 'usefulDocs'
  | 'vecos'
  | 'vecosApi'
  | 'vevevid'
  | 'wallet'
  | 'washin'
  | 'wellness'
  | 'whosonlocation'
  | 'yammer'
  | 'zenBien'
  | 'zendesk'
  | 'zenpark';

/** What a role can allow its users in a building; the local building grants the same names. */
export type Right =
  | `${SeenModule}.see`
  | `actuality.${'see' | 'discussionCreation' | 'write' | 'edit' | 'delete'}`
  | `ads.${'see' | 'write' | 'answer' | 'delete'}`
  | `assaAbloy.${'see' | 'use' | 'createKey'}`
  | `companies.${'seeEmployeeTab' | 'canUseCredit' | 'canUseTab'}`
  | `companiesDirectory.${'see' | 'edit'}`
  | `emergencyContact.${'see' | 'add' | 'edit' | 'delete'}`
  | `forum.${'seeSubject' | 'writeSubject' | 'answerSubject' | 'writePoll' | 'deleteSubject'}`
  | `guest.${'see' | 'modifyInvitedBy'}`
  | `incident.${'see' | 'declare' | 'vote' | 'autodeclare' | 'valid' | 'scheduleIntervention' | 'resolve' | 'sendMessage'}`
  | `kesu.${'see' | 'add' | 'comment' | 'addAnnouncement' | 'edit' | 'delete' | 'pin'}`
  | `managerList.${'seeManager' | 'addManager' | 'deleteCondoManager'}`
  | `messenger.${'edit' | 'delete' | 'writeToManager' | 'seeAllMsgEnterprise' | 'writeAllMsgEnterprise' | 'writeToResident'}`
  | `requestCenter.${'see' | 'create' | 'manageTickets'}`
  | 'requestRouting.validAwaitingOccupant'
  | `reservation.${'see' | 'invite' | 'canCancel' | 'invit' | 'reserveOther' | 'seeAll'}`
  | `trombi.${'canUseCredit' | 'see' | 'seeCompany' | 'seeOccupantDetails' | 'visibleInTrombi' | 'addOccupant' | 'edit' | 'editCompany' | 'delete' | 'sendMessage' | 'buyServicesCredits' | 'createPromoCode'}`
  | `view.${'concierge' | 'buildingView'}`
  | `visitorManagement.${'see' | 'manage' | 'modifyInvitedBy'}`;

/**
 * Because `Name` stands bare before `extends`, the condition is applied to each member of a union
 * by itself, so every right yields its own pair: 'guest.see' becomes module 'guest' with action
 * 'see'. `Module` takes the text up to the first dot and `Action` all that follows, so a second
 * dot in a name would end up in the action. A name without a dot gives `never`, which vanishes
 * from the union without an error.
 */
type Halves<Name> = Name extends `${infer Module}.${infer Action}` ? { module: Module; action: Action } : never;

/** What stands before and after the dot of a right, for those who are given the two apart. */
export type RightModule = Halves<Right>['module'];
/**
 * Equal actions of different modules fall together, so 'see' is here once, however many modules
 * have it. The link between the halves is lost as well: 'guest' and 'vote' are each valid, yet
 * 'guest.vote' is no `Right`, so the compiler can't vouch for two halves that are passed
 * separately. Both unions are derived from `Right` and follow it: a name added to `SeenModule`
 * brings a new module but no new action.
 */
export type RightAction = Halves<Right>['action'];

/*
 * Fills the table of news with the same posts for each building that has the module, and decides
 * who may read them. `canSeeInformation` holds the whole rule for one reader. The badge uses it
 * too, after leaving out posts that are the reader's own, already viewed or meant for other
 * buildings, so the number never includes a post that the person cannot open.
 */
import { type ActualityPost, homeOf } from './actuality.mts';
import { countBadge } from './badges.mts';
import { type Building, table } from './building.mts';
import { condosWith } from './condos.mts';
import { idOf } from './ids.mts';
import { managersIn } from './people.mts';
import { type Asker, hasRight } from './rights.mts';
import { isInOneOf } from './userGroups.mts';
import { viewId, views } from './views.mts';

/** News that the managers write for the people of their buildings. */
export type Information = ActualityPost;

/** From the newest. */
const fixtures: [title: string, description: string, locate?: string][] = [
  [
    'Lift maintenance on Thursday',
    'The **east lift** rests from 9:00 to 12:00. The west lift runs as usual.',
    'East hall',
  ],
  ['Fresh fruit at the reception', 'Help yourself every Monday, as long as there is some.', 'Reception'],
  ['New opening hours of the bike store', 'From 6:30 to 22:00, with your badge.'],
  [
    'Window cleaning',
    'The cleaners work from the outside, floor by floor, from Monday on. Please keep the windows shut.',
  ],
  ['A warm welcome to two new companies', 'They move in on the second floor. Say hello when you meet in the stairs!'],
  ['The terrace is open', 'Blankets are in the chest beside the door.', 'Roof'],
  ['Flu vaccination', 'A nurse comes on Wednesday from 10:00 to 16:00. No appointment needed.', 'Room Willow'],
  ['Heating season', 'The heating follows the weather from now on. Tell us if your office stays cold.'],
  ['Lost and found', 'Three umbrellas, one glove and a very small hat wait for their owners.', 'Reception'],
  ['Fire drill: thank you', 'Everybody was outside in **four minutes**. The next one comes in spring.'],
  ['Coffee machines', 'All machines take your own cup now. The paper cups go at the end of the month.'],
  [
    'Works in the street',
    'The main entrance stays open. Deliveries come through the yard until Friday.',
    'Main entrance',
  ],
  ['Parcels', 'The reception keeps parcels for five days. Please fetch yours.', 'Reception'],
  ['Quiet room', 'The room beside the library is for those who need a moment. No calls, please.', 'Third floor'],
  ['Plants need new homes', 'Twelve rubber plants have outgrown their corner.', 'Winter garden'],
  ['Water cut on Saturday', 'No water between 7:00 and 9:00 on all floors.'],
  ['Recycling', 'Glass goes into the **green** box, batteries to the reception.'],
  ['Lunch concert', 'A string quartet plays at noon. Bring your sandwich.', 'Atrium'],
  ['Parking at night', 'The barrier closes at 23:00; your badge opens it.', 'Car park'],
  ['New lamps in the stairs', 'They light up when you come, and need a third of the power.'],
  ['Book exchange', 'Take one, leave one.', 'Atrium'],
  ['Air quality', 'The sensors of the meeting rooms now show when to open a window.'],
  ['Summer hours of the reception', 'From 8:00 to 17:00 until the end of August.', 'Reception'],
  ['The roof has bees', 'Two hives, sixty thousand neighbours. Honey in autumn.', 'Roof'],
];

const hour = 3_600_000;

const createInformations = (building: Building) =>
  condosWith(building, 'informations').flatMap((condoId) => {
    const managers = managersIn(building, condoId);
    return fixtures.map(([title, description, locate = ''], index): Information => {
      // The first post is 3 hours old, the second 34 and the third 65, so the order of the
      // fixtures is also the order in time. Ages are counted from the moment the table is filled.
      const createdAt = new Date(Date.now() - (3 + index * 31) * hour);
      return {
        _id: idOf(`information ${condoId} ${index}`),
        condoId,
        condoIds: [condoId],
        createdBy: managers[index % managers.length]?._id ?? '',
        title,
        locate,
        description,
        attachments: [],
        pinned: false,
        visibleToUserGroups: [],
        createdAt,
        updatedAt: createdAt,
      };
    });
  });

export const informations = table(createInformations);

/** Managers also read what is meant for a group. */
export const canSeeInformation = (asker: Asker, post: Information) => {
  const { building, user } = asker;
  const { createdBy, visibleToUserGroups } = post;
  // Comes before everything else: without a home for the post, even its author and managers are
  // refused. After that, an empty list of groups means that the post is for everybody, and a
  // filled one limits it to members, the author and managers.
  if (!homeOf(asker, post)) return false;
  return (
    createdBy === user._id ||
    user.role === 'manager' ||
    visibleToUserGroups.length === 0 ||
    isInOneOf(building, visibleToUserGroups, user._id)
  );
};

countBadge('information', (asker, condoId) => {
  const { building, user } = asker;
  // Somebody without the right gets 0 rather than an error, so the badge just stays empty.
  if (!hasRight(asker, condoId, 'actuality.see')) return 0;
  // A post counts in each building listed in its `condoIds`, not only in the one under `condoId`.
  // It is unread as long as no view is stored under the id made from post and reader, so storing
  // one lowers the count in all those buildings.
  return building
    .list(informations)
    .filter(({ condoIds, createdBy }) => condoIds.includes(condoId) && createdBy !== user._id)
    .filter((post) => !building.get(views, viewId(post._id, user._id)) && canSeeInformation(asker, post)).length;
});

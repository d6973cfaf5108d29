import { type Building, type Row, table } from './building.mts';
import type { Attachment } from './comments.mts';
import { condosWith } from './condos.mts';
import { idOf } from './ids.mts';
import { peopleIn } from './people.mts';

export interface Poll {
  inputs: string[];
  endDate: Date | null;
  othersCanAddOptions: boolean;
  canSelectManyOptions: boolean;
  /** The options that each voter has chosen, by their place in `inputs`. */
  votes: Record<string, number[]>;
}

export interface ForumPost extends Row {
  condoId: string;
  authorId: string;
  /** A poll's question, or the text of a post. */
  message: string;
  attachments: Attachment[];
  poll?: Poll;
  pinned: boolean;
  /** The user groups that see it; everybody when there is none. */
  visibleToUserGroups: string[];
  createdAt: Date;
  editedAt?: Date;
}

/** From the newest. */
const messages = [
  'The lift on the canal side is back in service. Thank you for taking the stairs!',
  'Has anybody found a grey umbrella with a wooden handle? It was in the lobby this morning.',
  'Which day suits you best for the rooftop lunch?',
  'Our office has twelve good monitors to give away, 24 inches. Come to the third floor and choose.',
  'Running group: we meet at 12:15 at the bike store, 5 km along the water, everybody is welcome.',
  'The coffee machine on the second floor now takes the building badge.',
  'Does somebody have a charger for an older laptop, with the round plug?',
  'What should the vegetable box hold next month?',
  'Please close the courtyard door behind you, the blackbirds have moved in twice.',
  'We look for two people for the five-a-side team on Thursdays.',
  'Free seats in a car from the north on Mondays and Wednesdays, leaving at 7:40.',
  'The meeting booths are quiet again: the new doors arrived.',
  'A parcel for "M." without a company is at the reception.',
  'Thanks to whoever watered our plants during the holidays.',
  'Yoga moves to the large room on the ground floor, same hour.',
  'Does the post still leave at four on Fridays?',
  'Lost: a set of keys with a small brass fish.',
  'The printer on the fourth floor prints in colour again.',
  'Who would share a subscription to the newspaper?',
  'We open our studio on the last Thursday of the month, with drinks.',
  'A reminder that bicycles without a tag are collected at the end of the month.',
  'Our intern looks for a room near the tram for three months.',
  'The film club shows an old favourite next week; the title stays a secret.',
  'Is there interest in a first-aid course? The fire brigade would come to us.',
  'Hello from the new neighbours on the first floor!',
];
const polls: Record<number, string[]> = {
  2: ['Tuesday', 'Wednesday', 'Thursday'],
  7: ['Carrots', 'Pumpkin', 'Lettuce', 'Surprise us'],
};

const hour = 3_600_000;

const createPosts = (building: Building): ForumPost[] =>
  condosWith(building, 'forum').flatMap((condoId, place) => {
    const people = peopleIn(building, condoId);
    return messages.slice(place * 19).map((message, index): ForumPost => {
      const inputs = polls[index + place * 19];
      const createdAt = new Date(Date.now() - (2 + index * 17) * hour);
      return {
        _id: idOf(`forum ${condoId} ${index}`),
        condoId,
        authorId: people[(index * 7) % people.length]?._id ?? '',
        message,
        attachments: [],
        pinned: place === 0 && index === 4,
        visibleToUserGroups: [],
        createdAt,
        ...(inputs && {
          poll: {
            inputs,
            endDate: index === 2 ? new Date(Date.now() + 70 * hour) : null,
            othersCanAddOptions: index === 7,
            canSelectManyOptions: index === 7,
            votes: Object.fromEntries(people.slice(3, 16).map(({ _id }, voter) => [_id, [(voter * voter) % 3]])),
          },
        }),
      };
    });
  });

export const forumPosts = table(createPosts);

/*
 * Turns the feed examples into rows for each condo: posts first, then the comments, reactions,
 * views and poll votes derived from them. `writeExamples` builds the posts and keeps each beside
 * its example, and `publishedExamples` spreads the published ones over their condos for the later
 * steps. Variety comes from `chanceOf` on strings of ids and texts, not from a random source, so
 * one name keeps picking the same people. The clock still matters, as threads and reactions grow
 * with a post's age. From feedPosts.mts it takes only types, because that module imports values
 * from here.
 */
import { attach } from '../attachments.mts';
import { type Building, once } from '../building.mts';
import { type Comment, comments } from '../comments.mts';
import { condos } from '../condos.mts';
import { atHour, dayAfter, isWeekend, offsetIn, today } from '../days.mts';
import { attachExamples, papersOf } from '../examples.mts';
import { files } from '../files.mts';
import { chanceOf, idOf } from '../ids.mts';
import { invited, isGuest, peopleIn, type User } from '../people.mts';
import { filmFile } from '../pictures.mts';
import { reactionId, reactions, reactionTypes } from '../reactions.mts';
import { writeRichText } from '../richText.mts';
import { viewId, views } from '../views.mts';
import { type FeedExample, feedExamples } from './feedExamples.mts';
import type { FeedPost, FeedVote } from './feedPosts.mts';

const hour = 3_600_000;

/** When people write, on five days that follow one another. */
const writingHours = [[17.1, 9.8], [13.4], [17.9], [], [11.9]];

/** From the newest: some on most working days, few at weekends, none in the future. */
const createMoments = (count: number, timeZone?: string) => {
  const moments: Date[] = [];
  for (let age = 0; moments.length < count; age++) {
    const day = dayAfter(today(), -age);
    // The age in days picks the hours, not the weekday: a working day 5 days back uses the first
    // entry again, and a weekend day gets a post only when its age divides by 3. Entries name the
    // later hour first, which keeps the whole list running from newest to oldest.
    const hours = isWeekend(day) ? (age % 3 === 0 ? [11.3] : []) : (writingHours[age % 5] ?? []);
    moments.push(...hours.map((at) => atHour(day, at, timeZone)).filter((moment) => moment.getTime() < Date.now()));
  }
  // Days are added whole, so there can be one moment more than `count`.
  return moments;
};

/** Nobody writes at night: what would come then comes in the morning. */
const wakeUp = (moment: Date, timeZone?: string) => {
  // Shifted by the zone's offset in minutes, so that the UTC getters below read the local clock.
  // It isn't the real moment and serves only to find the local day and hour.
  const there = new Date(moment.getTime() + offsetIn(timeZone, moment) * 60_000);
  const at = there.getUTCHours() + there.getUTCMinutes() / 60;
  if (at >= 7.5 && at < 21.5) return moment;
  const day = there.toISOString().slice(0, 10);
  // Keeps the minutes, so that late comments don't all land on one time: 23:15 is 23.25, which
  // becomes 7.8 + 0.25 = 8.05, or 8:03 the next day. The result is later than the input in both
  // cases, so a thread stays in order.
  return atHour(at < 7.5 ? day : dayAfter(day, 1), 7.8 + (at % 1), timeZone);
};

interface Written {
  post: FeedPost;
  example: FeedExample;
  timeZone?: string;
}

/** Those who have been there for the whole time. */
const residentsOf = (building: Building, condoId: string) =>
  peopleIn(building, condoId).filter(
    ({ onboarding, emails, createdAt }) =>
      !onboarding && emails[0]?.address !== invited && createdAt.getTime() < Date.now() - 50 * 24 * hour,
  );
const writersIn = (building: Building, condoId: string) =>
  residentsOf(building, condoId).filter(({ role }) => role === 'occupant');

/** Who signs in to try the building hasn't reacted or voted yet. */
const neighboursIn = (building: Building, condoId: string) =>
  residentsOf(building, condoId).filter((person) => !isGuest(person));

/**
 * Options are keyed from "1" by their place. `choose` numbers them the same way, and votes match
 * their options only while both agree.
 */
const readPoll = ({ poll }: FeedExample) =>
  poll
    ? {
        options: Object.keys(poll.options).map((option, place) => ({ key: `${place + 1}`, option })),
        newOptionsAllowed: false,
        multipleVotesAllowed: poll.takesSeveral ?? false,
      }
    : null;

/** The posts of all buildings, each with what it was made from. */
export const writeExamples = once((building): Written[] =>
  building.list(condos).flatMap(({ _id: condoId, name = '', info }) => {
    const { timezone: timeZone } = info ?? {};
    const examples = feedExamples[name] ?? [];
    const moments = createMoments(examples.filter(({ isPlanned }) => !isPlanned).length, timeZone);
    const [writers, managers] = [
      writersIn(building, condoId),
      residentsOf(building, condoId).filter(({ role }) => role === 'manager'),
    ];
    return examples.map((example, index) => {
      const { title, text, isOld, isEdited, isPlanned, alsoIn, author } = example;
      const authors = title || example.isOfficial ? managers : writers;
      // Published examples use up the moments in order, so the examples have to be listed from
      // newest to oldest. A planned one only looks at the next moment and leaves it for the post
      // after it.
      const moment = (isPlanned ? moments[0] : moments.shift()) ?? new Date();
      const createdAt = new Date(moment.getTime() - 0.9 * hour * chanceOf(text));
      const postedAt = isPlanned ? atHour(dayAfter(today(), 1), 9, timeZone) : createdAt;
      // The post's own condo comes first in `condoIds`; threads and reactions rely on that to tell
      // it from the one in `alsoIn`. Authors are taken in steps of 7: with 5 of them, the first
      // three examples get numbers 0, 2 and 4. Without any author the id is an empty string. The
      // key for `_id` holds the text, so a text must not occur twice in one condo.
      const post = {
        _id: idOf(`kesu ${condoId} ${text}`),
        condoIds: [condoId, ...(alsoIn ? [idOf(alsoIn)] : [])],
        authorId: author ? idOf(author) : (authors[(index * 7) % authors.length]?._id ?? ''),
        message: isOld ? text : writeRichText(text),
        attachments: [...(example.hasFilm ? [attach('kesu', filmFile())] : []), ...attachExamples('kesu', example)],
        isCommentable: !example.isClosedForComments,
        announcement: title ? { title } : null,
        poll: readPoll(example),
        urlPreview: example.link ?? null,
        schedule: isPlanned ? { scheduleDate: postedAt.getTime(), timezone: timeZone ?? 'UTC' } : null,
        createdAt,
        postedAt,
        updatedAt: isEdited ? new Date(createdAt.getTime() + 0.2 * hour) : createdAt,
      };
      return { post, example, timeZone };
    });
  }),
);

const publishedExamples = (building: Building) =>
  writeExamples(building).flatMap((written) =>
    written.example.isPlanned ? [] : written.post.condoIds.map((condoId) => ({ ...written, condoId })),
  );

/** As many people as said, always the same ones for a name. */
const pickPeople = (people: User[], name: string, count: number) =>
  people
    .map(({ _id }) => ({ _id, chance: chanceOf(`${name} ${_id}`) }))
    .sort((one, other) => one.chance - other.chance)
    .slice(0, count)
    .map(({ _id }) => _id);

const writeThread = (building: Building, { post, example, timeZone, condoId }: Written & { condoId: string }) => {
  // In the second condo of a shared post the example's thread is replaced by a single line.
  const isElsewhere = condoId !== post.condoIds[0];
  const lines = isElsewhere ? ['Same here, the room is full to the door.'] : (example.thread ?? []);
  const others = writersIn(building, condoId).filter(({ _id }) => _id !== post.authorId);
  const writers = pickPeople(others, `thread ${post._id}`, 9);
  // Carried from line to line: each comment is timed from the one before it, so the lines must be
  // handled in order.
  let moment = post.postedAt;
  return lines.flatMap((line, place): Comment[] => {
    // The cube makes short pauses far more common than long ones: a chance of 0.5 gives 0.1 + 4 ×
    // 0.125 = 0.6 hours, or 36 minutes.
    const pause = 0.1 + 4 * chanceOf(`${post._id} ${place}`) ** 3;
    moment = wakeUp(new Date(moment.getTime() + pause * hour), timeZone);
    if (moment.getTime() > Date.now()) return []; // nobody has answered yet
    // A leading "- " marks an answer by the post's author and is cut from the text. Such a line
    // still takes up a place, so the next neighbour is the one after the skipped number.
    const isOwn = line.startsWith('- ');
    return [
      {
        _id: idOf(`comment ${post._id} ${condoId} ${place}`),
        module: 'kesu',
        postId: post._id,
        condoId,
        channel: 'public',
        authorId: isOwn ? post.authorId : (writers[place % writers.length] ?? ''),
        text: isOwn ? line.slice(2) : line,
        attachments: [],
        createdAt: moment,
        updatedAt: moment,
      },
    ];
  });
};
const writeThreads = (building: Building) =>
  publishedExamples(building).flatMap((written) => writeThread(building, written));
comments.bring(writeThreads);

const react = (module: string, postId: string, userIds: string[]) =>
  userIds.map((userId) => {
    // The power favours the types that come first: a chance below about 0.46 gives number 0, and
    // 0.5 gives 4 × 0.287, so number 1.
    const type = reactionTypes[Math.floor(4 * chanceOf(`${userId} ${postId}`) ** 1.8)] ?? 'like';
    return { _id: reactionId(module, postId, userId), module, postId, userId, type };
  });

/** Of those who can know a post by now. */
const reactionsTo = (building: Building, { post, example, condoId }: Written & { condoId: string }) => {
  const age = Date.now() - post.postedAt.getTime();
  // A fifth of the reactions are there at once and the full number after 0.8 days: of 10, a post
  // 12 hours old has 10 × (0.2 + 0.5) = 7. As `pickPeople` keeps its order, a growing count adds
  // people without replacing the earlier ones.
  const count = Math.round((example.reactions ?? 0) * Math.min(1, 0.2 + age / (24 * hour)));
  return pickPeople(neighboursIn(building, condoId), `reactions ${post._id}`, count);
};

reactions.bring((building) => [
  ...publishedExamples(building)
    .filter(({ post, condoId }) => condoId === post.condoIds[0])
    .flatMap((written) => react('kesu', written.post._id, reactionsTo(building, written))),
  ...writeThreads(building).flatMap(({ _id, condoId }) => {
    // Most comments stay without reactions: the chance must reach about 0.64 for the first one,
    // and 0.9 gives 3.
    const count = Math.floor(6 * chanceOf(_id) ** 4);
    return count > 0 ? react('kesuComments', _id, pickPeople(neighboursIn(building, condoId), _id, count)) : [];
  }),
]);

// Whoever reacted has seen the post, and many others too.
views.bring((building) =>
  publishedExamples(building).flatMap((written) => {
    const { post, condoId } = written;
    const people = residentsOf(building, condoId);
    // Between 30% and 90% of the residents; `slice` in `pickPeople` cuts off the fraction. Unlike
    // reactions and votes, this draws on guests too.
    const readers = pickPeople(people, `readers ${post._id}`, people.length * (0.3 + 0.6 * chanceOf(post._id)));
    // A set, because somebody who reacted may also be among the readers, and two rows would then
    // share one `viewId`.
    const seen = new Set([...reactionsTo(building, written), ...readers]);
    return [...seen].map((userId) => ({
      _id: viewId(post._id, userId),
      targetId: post._id,
      userId,
      count: 1 + Math.floor(3 * chanceOf(`${userId} again ${post._id}`) ** 3),
      lastView: post.postedAt,
    }));
  }),
);

/** Those who take several vote for all that they like, the others for what they like best. */
const choose = (name: string, { options, takesSeveral }: NonNullable<FeedExample['poll']>) => {
  // Likes count out of ten. With 7 likes, a chance of 0.4 leaves 0.3 and the option is liked; a
  // chance of 0.9 leaves -0.2 and it isn't.
  const likings = Object.values(options).map((likes, place) => {
    const key = `${place + 1}`;
    return { key, liking: likes / 10 - chanceOf(`${name} ${key}`) };
  });
  // On a tie the earlier option stays. `reduce` has no start value here, so a poll without options
  // would throw.
  const best = likings.reduce((one, other) => (other.liking > one.liking ? other : one));
  // Where several may be taken, a voter who likes nothing ends up with an empty list of keys.
  return likings.filter((option) => (takesSeveral ? option.liking > 0 : option === best)).map(({ key }) => key);
};

export const castVotes = (building: Building): Omit<FeedVote, '_id'>[] =>
  publishedExamples(building).flatMap(({ post: { _id: postId }, example: { poll }, condoId }) => {
    const people = neighboursIn(building, condoId);
    // Six in ten take part, rounded down, and they are drawn separately for each condo that has
    // the post.
    const voters = poll ? pickPeople(people, `voters ${postId}`, people.length * 0.6) : [];
    return voters.map((userId) => ({ postId, condoId, userId, keys: poll ? choose(`${userId} ${postId}`, poll) : [] }));
  });

files.bring(() => [filmFile(), ...papersOf(Object.values(feedExamples).flat())]);

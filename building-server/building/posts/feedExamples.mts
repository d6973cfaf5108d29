/*
 * Holds the posts of three buildings as plain data, with one type that all of them follow. Each
 * list runs from the newest post to the oldest, so the place of a post tells its age, and a new
 * one belongs where its age puts it. The lists are joined in one record under the names of the
 * buildings. Flags can only be true or left out, never false. The texts speak of "tomorrow" or
 * "Friday" and name no full date, so they don't grow old. "- " at the start of a line makes a list
 * in a text, but marks the author's own comment in a thread.
 */
import type { Picture } from '../pictures.mts';

/** What somebody wrote in the feed of a building. */
export interface FeedExample {
  /** With **bold** and _italic_ words, #tags, links, and lists of lines that begin with "- " or "1. ". */
  text: string;
  /** From before posts were rich texts: it is kept as it stands. */
  isOld?: true;
  /** The address of who wrote it, when it matters. */
  author?: string;
  /** The management's; announcements are in any case. */
  isOfficial?: true;
  /** What makes it an announcement. */
  title?: string;
  /**
   * Names from a fixed set, so a misspelt one fails the type check. The same picture may serve
   * several posts, in one building or in different ones. Posts that have any show from one to
   * five. The type would let a post have pictures together with a film, a paper, a link or a poll,
   * but no example here does so: each carries at most one of these kinds.
   */
  pictures?: Picture[];
  /**
   * Says only that there is a film, not which one, so two posts with this flag can't ask for
   * different films. Each building has one such post.
   */
  hasFilm?: true;
  /**
   * The lines are the content of the paper, one string for each line, without line breaks in them.
   * In the examples the first line repeats the name without its ending, as the heading: "Snow
   * days.pdf" begins with "Snow days". A paper thus describes itself completely, and a change of
   * its name has to be made in both places.
   */
  paper?: { name: string; lines: string[] };
  /** The page that it shows. */
  link?: string;
  /** The options, each with how many of ten people like it. */
  poll?: { options: Record<string, number>; takesSeveral?: true };
  /**
   * Does not change where a post stands in its list, which stays in order of age: the pinned ones
   * are fourth, third and third. Each building has exactly one, and all three have a title, which
   * makes them announcements.
   */
  isPinned?: true;
  /**
   * Tells that the post was changed, but not what it said before: the text is already the later
   * one. One post in each building has it.
   */
  isEdited?: true;
  /**
   * Concerns comments only: the posts that have it still count reactions. None of them has a
   * thread, and a new one should keep to that, or it would show comments on a post that takes
   * none. Each building has one such post.
   */
  isClosedForComments?: true;
  /** It appears tomorrow. */
  isPlanned?: true;
  /** The name of another building that reads it. */
  alsoIn?: string;
  /** How many people reacted. */
  reactions?: number;
  /** The comments, from the first one. What begins with "- " is the author's own. */
  thread?: string[];
}

/** From the newest, as in the others. */
const brightlaneHouse: FeedExample[] = [
  {
    title: 'The terrace opens late on Friday',
    text: 'Sunset is at its best from up there, so we keep the terrace open until **21:00** this Friday. Blankets are in the chest by the door. #rooftop',
    pictures: ['terrace'],
    isPlanned: true,
  },
  {
    text: 'To whoever left a strawberry cake in the second-floor kitchen with a note saying "please": it was gone by ten past nine. You are the best person in this building. #kitchen',
    pictures: ['cake'],
    reactions: 23,
    thread: [
      'It was me. I bake when I have a deadline.',
      'When is your next deadline?',
      'Asking for the whole third floor.',
      '- We should give you more work.',
    ],
  },
  {
    text: 'Does anybody have an adapter for the old projector in room Willow? I am on in forty minutes and slowly losing my calm.',
    reactions: 2,
    thread: ['Coming down with one. Which door?', '- The one with the person waving.', '- Saved. Thank you!'],
  },
  {
    title: 'Fire drill on Thursday',
    text: 'The alarm rings on **Thursday at 10:00**. Please take the stairs and meet us by the canal.\n- The lifts rest for ten minutes\n- Floor wardens wear yellow\n- Coffee is on us afterwards',
    isPinned: true,
    isClosedForComments: true,
    reactions: 9,
  },
  {
    text: 'The tomatoes have gone completely mad. Come up and take a bag before Friday, there are far more than eleven gardeners can eat. #rooftop #giveaway',
    author: 'occupant@brightlane.test',
    pictures: ['roofGarden', 'vegetables'],
    reactions: 31,
    thread: [
      'Took a bag home, made sauce, regret nothing.',
      'Are the green ones meant to be green?',
      '- The green ones are meant to be patient.',
      'Left you some basil by the watering can.',
    ],
  },
  {
    text: 'We are choosing what grows on the roof next spring. The beds are yours, so the vote is too. #rooftop',
    isOfficial: true,
    poll: {
      options: {
        'More tomatoes': 3,
        'Lavender for the bees': 2,
        'A herb bed for the kitchen': 5,
        'Sunflowers, obviously': 4,
      },
    },
    reactions: 12,
    thread: [
      'Could we have a bench as well?',
      '- Two are ordered!',
      'Sunflowers. It isn’t close.',
      'Herbs! I am tired of buying a whole plant for four leaves of mint.',
    ],
  },
  {
    text: 'A big grey umbrella has been drying in our lobby since Tuesday. It has a wooden handle and looks like it misses somebody. #lostandfound',
    pictures: ['umbrella'],
    reactions: 7,
    thread: ['I think that is my boss’s.', 'It is. He says thank you, and that he was never wet.'],
  },
  {
    text: 'First frost on the towpath this morning, and two swans who clearly had the right of way.',
    pictures: ['quay'],
    reactions: 27,
    thread: ['They hissed at me at 8:15. I apologised.'],
  },
  {
    title: 'Forty new places for bicycles',
    text: 'The racks behind the building are ready: **forty more places**, under a roof, with two sockets for charging. Old bicycles without a label move to the boathouse on the 1st. #cycling',
    pictures: ['bicycles', 'tools', 'lobby'],
    reactions: 38,
    thread: [
      'Finally! I have been locking mine to a drainpipe for a year.',
      'Is there a pump?',
      '- There is, and a stand with tools. Please hang the hose back up.',
      'Where do I get a label?',
      '- At the reception, it takes a minute.',
    ],
  },
  {
    text: 'Running group, Wednesday 12:15 at the bike store. **5 km** along the water, at the speed of a good conversation. #running',
    reactions: 11,
    thread: ['I haven’t run since school.', '- Perfect, neither had half of us.'],
  },
  {
    text: 'How do you come to work most days? We are asking for more money for showers and want numbers. Pick all that apply. #cycling',
    poll: { options: { Bicycle: 5, Train: 6, 'On foot': 3, Car: 1, 'Canal boat': 0.4 }, takesSeveral: true },
    reactions: 6,
    thread: [
      'Who comes by canal boat??',
      'Me. Twice a year. It takes four hours and I am never late, because nobody waits.',
    ],
  },
  {
    text: 'Yoga has moved to the big room on the ground floor, because we no longer fitted into the small one without touching feet. Tuesdays 12:30, mats are there. #yoga',
    pictures: ['yoga'],
    isEdited: true,
    reactions: 17,
    thread: ['Is it for beginners?', '- It is mostly lying down.'],
  },
  {
    title: 'Who does what, and when',
    text: 'The cleaning and maintenance plan until the end of the quarter is attached. The short version: windows in week one, carpets in week three, and nobody touches the plants.',
    paper: {
      name: 'Maintenance plan.pdf',
      lines: [
        'Maintenance plan',
        'Week 1: windows, from the outside',
        'Week 2: air filters, floor by floor',
        'Week 3: carpets, on Saturday',
        'Week 4: lifts, east wing on Monday, west wing on Tuesday',
      ],
    },
    reactions: 4,
  },
  {
    text: 'Our studio opens its door on the last Thursday of the month. There will be paint, drinks, and a wall that you may draw on. Bring a colleague who says they can’t.',
    pictures: ['lounge', 'plants', 'coffee'],
    reactions: 14,
  },
  {
    text: 'Small thank-you to the person who carried my daughter’s forgotten rucksack from the tram to our door, two streets, in the rain, without leaving a name.',
    reactions: 42,
    thread: ['This made my day.', 'I know who it was and they would hate to be named. So: thank you, Anonymous.'],
  },
  {
    text: 'Coffee tasting next Monday at three. We have four beans and strong opinions. #kitchen',
    author: 'occupant@brightlane.test',
    pictures: ['coffee'],
    reactions: 13,
    thread: ['Is tea allowed to attend?', '- As an observer.'],
  },
  {
    text: 'The string quartet rehearses in the atrium tomorrow at noon. They asked for an audience that eats quietly.',
    isOfficial: true,
    pictures: ['concert'],
    reactions: 21,
    thread: ['No crisps, then.', 'I have brought a banana. It is the cello of fruit.'],
  },
  {
    text: 'Our bees are home! Two hives, about sixty thousand new neighbours. They don’t have badges, but they have been told which floor. #rooftop',
    isOfficial: true,
    hasFilm: true,
    reactions: 47,
    thread: [
      'Do they sting?',
      '- Only if you sit on them.',
      'When is there honey?',
      '- In August, if they like us.',
      'My allergy and I will wave from the second floor.',
      '- There is a door between you, and a sign on the door.',
      'Can we give the queens names?',
      'Bea and Trice.',
      'Seconded.',
      'Thirded, if that is a word.',
      'What do they eat around here?',
      '- Lime trees, mostly, and the lavender. They fly up to three kilometres.',
      'So they commute further than I do.',
      'One sat on my keyboard and did better work than me.',
      'Is that the buzzing in the meeting room on the third?',
      '- No, that is the projector. We are on it.',
      'May children visit?',
      '- Yes! Sundays at two, write to us first. We have four small suits.',
      'Put us down for two, please.',
      '- Done.',
      'My son now wants to be a bee. Not a beekeeper. A bee.',
      '- There are openings.',
      'The best post of the year.',
    ],
  },
  {
    text: 'We are giving away **twelve monitors**, 24 inch, all working, cables in the box. Third floor, by the window. Take one, take two, leave the boxes. #giveaway',
    pictures: ['monitor', 'desk'],
    reactions: 29,
    thread: ['Are there any left?', '- Five.', '- Three.', '- All gone, thank you. Somebody also took the boxes.'],
  },
  {
    text: 'Found in the car park: one very small left glove with a fox on it. The fox is at the reception. #lostandfound',
    reactions: 8,
  },
  {
    title: 'The east lift rests until Wednesday',
    text: 'A part has to come from abroad. The **west lift** runs as usual. If stairs are difficult for you, call the reception and we come down with the goods lift.',
    pictures: ['lift'],
    reactions: 5,
    thread: [
      'My step counter has never been so proud.',
      'Any news?',
      '- It runs again since eleven. Thank you for your patience and your legs.',
    ],
  },
  {
    text: 'This is the article about our canal that everybody spoke about at lunch. The picture from 1911 shows our front door, with a horse in it.',
    link: 'https://canal-stories.test/the-boathouse-and-its-horses',
    reactions: 16,
    thread: ['The horse has better posture than I do.'],
  },
  {
    text: 'Quiz night, and we are short of somebody who knows anything about sport. Thursday, six o’clock, canteen. We have snacks and no shame. #quiz',
    reactions: 10,
    thread: ['I know a lot about darts.', '- Welcome to the team.'],
  },
  {
    text: 'The new menu is out, and there is finally a warm vegetarian dish **every** day. Whoever asked for it for two years: you have won. #kitchen',
    pictures: ['canteen', 'vegetables', 'terrace', 'coffee'],
    isOfficial: true,
    reactions: 26,
    thread: [
      'It was me. I am crying into a lentil.',
      'Could we have smaller portions for smaller prices?',
      '- From Monday on: just say "half".',
    ],
  },
  {
    text: 'Somebody parked a blackbird in our meeting room. It has looked through all our slides and left no comments. Please keep the yard door closed!',
    pictures: ['blackbird'],
    reactions: 34,
    thread: ['More than our investors did.'],
  },
  {
    text: 'The book shelf in the atrium is full, so take two and leave one for a while. I can recommend the thriller with the coffee stain on page 80, you will see why. #books',
    pictures: ['books'],
    reactions: 9,
    thread: ['Page 80!!', '- I told you.'],
  },
  {
    text: 'Hello! We are the seven people with the loud laugh on the first floor, in since Monday. Come in and say hello, the kettle never stops.',
    reactions: 33,
    thread: ['Welcome!', 'We heard you. We like it.', 'Welcome to the best side of the canal.'],
  },
  {
    title: 'Parcels: five days, please',
    text: 'The parcel room is full again. We keep parcels for **five days**, then they go back. If you are away, tell us, and we make room.',
    pictures: ['parcels'],
    alsoIn: 'Showcase House',
    reactions: 6,
    thread: ['Three of those are mine. On my way.', '- Bring a trolley.'],
  },
  {
    text: 'Is anybody else’s office as warm as ours? 26 degrees on the second floor, south side. The cactus is happy, the rest of us are not.',
    reactions: 15,
    thread: [
      'Same here, next to the stairs.',
      'The blinds were stuck open. They are mended now, it should be better by noon.',
      '- Much better, thank you!',
    ],
  },
  {
    text: 'Some pictures of the summer party, for those who left early and those who don’t remember. #rooftop',
    isOfficial: true,
    pictures: ['terrace', 'quay', 'cake', 'concert', 'roofGarden'],
    reactions: 44,
    thread: ['Who is the person dancing with the parasol?', 'No comment.', 'Can we do this every month?'],
  },
  {
    text: 'We look for a fifth player for five-a-side on Thursdays, since Ben has discovered his knee. Talent is optional. #running',
    reactions: 4,
  },
  {
    text: '**Lost:** a bunch of keys with a little brass fish. It has no value for you and opens my whole life. _Reward: cake._',
    isOld: true,
    pictures: ['keys'],
    reactions: 12,
    thread: ['It swims at the reception.', '- You will have cake.'],
  },
  {
    text: 'The reading group has chosen, after a debate that nearly split it. We meet in four weeks on the sofas.\n\n1. Read at least half\n2. Pretend about the rest\n3. Bring biscuits',
    isOld: true,
    reactions: 7,
  },
  {
    title: 'Welcome to the new feed',
    text: 'This page is yours: ask, offer, thank, invite. Two rules only.\n- Be as kind as in the lift\n- No selling, there are the ads for that',
    reactions: 51,
    thread: ['What if I am not kind in the lift?', '- Then take the stairs.'],
  },
];

/**
 * The quietest of the three: no post has more than 12 reactions, while the others reach 51 and 45,
 * and no thread is longer than four comments. The post about parcels that Brightlane House shares
 * with this building stands only in that list, under `alsoIn`, and is not repeated here. The
 * numbers of a poll are no split of ten votes, even where only one option can be chosen: those for
 * the summer outing are 4, 1, 5 and 2, twelve together. They can also be fractions, like the 0.4
 * for the canal boat in the list above.
 */
const showcaseHouse: FeedExample[] = [
  {
    title: 'Late opening of the workshop',
    text: 'From next week the workshop stays open until **20:00** on Thursdays. Somebody who knows which end of the drill is which is there to help. #workshop',
    pictures: ['tools'],
    isPlanned: true,
  },
  {
    text: 'Morning light in the lobby today. Nobody said a word for a full minute, which never happens here.',
    pictures: ['lobby'],
    reactions: 8,
    thread: ['I was there. I was on mute.'],
  },
  {
    title: 'Harbour festival: what changes for you',
    text: 'The quay is closed for cars from **Friday 14:00** to Sunday night.\n- Deliveries come through Sample Square\n- Visitors need their invitation on the phone\n- The terrace is the best seat in town, and it is yours',
    isPinned: true,
    pictures: ['quay', 'terrace'],
    reactions: 10,
    thread: ['May we bring family to the terrace?', '- Up to two guests each, until it is full.'],
  },
  {
    text: 'The workshop has a new sewing machine. It is friendlier than it looks. I show whoever wants it on Wednesday at one. #workshop',
    reactions: 5,
    thread: ['Can it do jeans?', '- It can do sails.'],
  },
  {
    text: 'Where shall the summer outing go? The coach has 48 seats and a driver who sings.',
    isOfficial: true,
    poll: { options: { 'The coast': 4, 'The caves': 1, 'A cider farm': 5, 'Anywhere with shade': 2 } },
    reactions: 6,
    thread: ['Does the driver take requests?'],
  },
  {
    text: 'Our plants are moving house, since we are too. Ten of them, all polite, none poisonous. First come, first green. #giveaway',
    pictures: ['plants'],
    reactions: 9,
    thread: [
      'The big one by the window, is it still free?',
      '- It is yours. It likes to be talked to.',
      'What about?',
      '- Anything but work.',
    ],
  },
  {
    text: 'Could the person with the red cargo bicycle please move it a little to the left? I love it, I just can’t get past it. #cycling',
    pictures: ['bicycles'],
    reactions: 3,
    thread: ['Sorry! Moved. Free ride to the station as an apology?', '- Accepted.'],
  },
  {
    text: 'Tuesday’s talk was recorded, for all who were stuck in the other meeting. It is about making fewer meetings.',
    link: 'https://harbour-talks.test/how-to-have-fewer-meetings',
    reactions: 11,
  },
  {
    title: 'New lockers on every floor',
    text: 'You choose one in the morning and open it with your phone. They empty themselves of forgotten lunch on Fridays; well, we do.',
    reactions: 7,
    thread: ['Is there a big one for a guitar?', '- Number 40, ground floor.'],
  },
  {
    text: 'Lunch in the sun at half past twelve, everybody brings one thing. So far we have three hummus and a melon. #lunch',
    pictures: ['terrace', 'vegetables', 'coffee'],
    reactions: 8,
    thread: ['I bring bread.', 'I bring a fourth hummus.', '- Of course you do.'],
  },
  {
    text: 'The bees had a good week. Here they are, coming home from work like the rest of us.',
    isOfficial: true,
    hasFilm: true,
    reactions: 10,
    thread: ['Without a single meeting.'],
  },
  {
    text: 'A blue woollen hat was left in the phone booth on the second floor. It is warm, and so is my thanks to whoever made it. #lostandfound',
    reactions: 2,
  },
  {
    text: 'What would you use on a Friday afternoon? Tick as many as you like. #yoga #workshop',
    isOfficial: true,
    poll: { options: { Yoga: 4, 'A repair hour': 6, 'Table tennis': 5, 'A nap room': 2 }, takesSeveral: true },
    reactions: 9,
    thread: ['How is the nap room not winning?', 'Everybody who would vote for it is asleep.'],
  },
  {
    text: 'The yoga class has room for three more. We are quiet people with loud knees. #yoga',
    pictures: ['yoga'],
    reactions: 5,
  },
  {
    title: 'The house rules, on one page',
    text: 'We have thrown out eleven pages and kept one. It is attached, and it is readable, we tried it on a neighbour.',
    paper: {
      name: 'House rules.pdf',
      lines: [
        'House rules',
        'Leave a room as you would like to find it.',
        'Your guests are our guests: invite them in the application.',
        'Quiet floors are quiet, the others are not.',
        'Dogs are welcome when their people are well trained.',
      ],
    },
    isClosedForComments: true,
    reactions: 8,
  },
  {
    text: 'Free desk next to me for the next month, window, morning sun, and a colleague who shares chocolate (me).',
    pictures: ['desk'],
    isEdited: true,
    reactions: 4,
    thread: ['What kind of chocolate?', '- Dark on weekdays.', 'I will take it.'],
  },
  {
    text: 'Thank you for the 300 books that found a new home this year. The shelf has grown a second row. #books',
    pictures: ['books', 'lounge'],
    reactions: 11,
    thread: ['I took one in March. I am on page 12. It is going well.'],
  },
  {
    text: 'Who sings? We are six and lack everything below a tenor. Mondays at five, in the room with the good echo.',
    pictures: ['concert'],
    reactions: 6,
    thread: ['I only sing in the car.', '- The car is welcome too.'],
  },
  {
    text: 'The coffee machine on the first floor is back from its holidays and makes **real** foam again. #kitchen',
    isOfficial: true,
    reactions: 12,
    thread: ['Tears. Actual tears.'],
  },
  {
    text: 'Lost: one earring, a silver leaf, somewhere between the boat steps and the canteen. It was my grandmother’s. #lostandfound',
    reactions: 5,
    thread: [
      'I have looked under all tables on the terrace, nothing yet.',
      'Found! It was in the lemon water.',
      '- I am hugging all of you. Thank you.',
    ],
  },
  {
    text: 'Carpool from Bath, two seats, Tuesdays and Thursdays, leaving at 7:30. We listen to old radio plays and guess the murderer.',
    reactions: 3,
    thread: ['It was the gardener.', '- Please.'],
  },
  {
    text: 'This is how the new meeting room looks with people in it. You can book it from today on.',
    isOfficial: true,
    pictures: ['meetingRoom'],
    reactions: 7,
  },
  {
    text: 'The soup of the day was so good that the table next to us applauded. #kitchen #lunch',
    pictures: ['canteen'],
    reactions: 9,
  },
  {
    title: 'Window cleaning from Monday',
    text: 'They come from above, on ropes, floor by floor. Please keep the windows shut, and wave: they like it.',
    reactions: 4,
    thread: ['He waved back!'],
  },
  {
    text: 'My bicycle pump is in the bike room, on a string. It belongs to everybody now. #cycling',
    reactions: 8,
    thread: ['You are a good person.'],
  },
  {
    text: 'Who would like to learn first aid? The fire brigade comes with two plastic people who don’t mind. Half a day, in three weeks.',
    isOfficial: true,
    reactions: 6,
    thread: ['Count me in.', 'Me too.', '- Twelve places left.', '- Full, but we have asked for a second day.'],
  },
  {
    text: 'Everything from the plant swap, in four pictures. My favourite is number two. #giveaway',
    pictures: ['plants', 'roofGarden', 'vegetables', 'lobby'],
    reactions: 7,
  },
  {
    text: 'New here, second floor, with a puppy who has more friends than me after two days. Her name is Biscuit.',
    reactions: 12,
    thread: ['Biscuit has visited us. Twice.', 'Our whole team now works on the floor.', 'Welcome, both!'],
  },
  {
    text: 'The **tool library** is open: drill, ladder, and a very long spirit level. Write your name in the book, _bring it back dry_.',
    isOld: true,
    isOfficial: true,
    pictures: ['tools'],
    reactions: 6,
  },
  {
    text: 'Whoever hums on the stairs at nine: please go on. It is the best part of my commute.',
    reactions: 10,
    thread: ['Oh no. You can hear that?', '- All four floors.'],
  },
  {
    text: 'Pictures of the moving-in day. Five floors, two lifts, one sofa that didn’t fit.',
    isOfficial: true,
    pictures: ['lounge', 'parcels', 'lift', 'meetingRoom', 'cake'],
    reactions: 9,
    thread: ['How did the sofa get in?', '- By boat.'],
  },
  {
    title: 'Hello, Showcase House',
    text: 'This is where the building talks to you, and you to the building. Ask, thank, offer, complain kindly.',
    reactions: 12,
    thread: ['Hello, building.'],
  },
];

/**
 * Written in American English, with elevators, neighbors and inches, unlike the other two lists;
 * only the key in the record below spells "Harbour". The posts agree with each other on the
 * building: the tower has fourteen floors, both in the thread about the elevator and in the one
 * about the honey, and its elevators are A, B and C. That honey thread has 23 comments, as many as
 * the one about the bees in Brightlane House, and no other thread comes near them. As in the other
 * lists, the planned post stands first and has neither reactions nor a thread, since nobody can
 * have read it yet.
 */
const harbourTower: FeedExample[] = [
  {
    title: 'Heads up: ferry schedule changes Monday',
    text: 'The 8:10 becomes the **8:05**. We are sorry too. The lobby screen shows the new times.',
    isPlanned: true,
  },
  {
    text: 'You can see whales from the 12th floor right now. I repeat: whales. Bring binoculars. #harborview',
    reactions: 36,
    thread: [
      'Where??',
      '- Left of the lighthouse!',
      'I have canceled my 9:30 for this.',
      'That is a ferry.',
      '- The other left.',
    ],
  },
  {
    title: 'Flu shots in the lobby',
    text: 'A nurse is here **Wednesday, 10 to 4**. No appointment, no cost, one small bandage with an anchor on it.',
    pictures: ['lobby'],
    isPinned: true,
    reactions: 13,
    thread: ['Is it okay to come with a cold?', '- Better wait a week, there is a second date.'],
  },
  {
    text: 'What should we do with the empty corner on 9?',
    isOfficial: true,
    poll: {
      options: { 'A reading nook': 4, 'A ping-pong table': 5, 'More plants': 3, 'Leave it, I like to stand there': 1 },
    },
    reactions: 18,
    thread: ['Whoever likes to stand there: are you okay?', 'It’s me. I’m great. It’s a really good corner.'],
  },
  {
    text: 'Free to a good home: standing desk, barely stood at. Elevator bank B, 7th floor. #giveaway',
    pictures: ['desk', 'monitor'],
    reactions: 15,
    thread: ['Barely stood at!', 'Taken, thank you!'],
  },
  {
    text: 'The chowder is back on the menu and I don’t care who knows how many bowls I had. #lunch',
    pictures: ['canteen'],
    reactions: 28,
    thread: ['Three. I was behind you.'],
  },
  {
    text: 'Lost an umbrella somewhere between the T and my desk. Gray, wooden handle, older than my career. #lostandfound',
    pictures: ['umbrella'],
    reactions: 6,
    thread: ['There is one like that at the front desk!', '- That’s her. Thank you so much.'],
  },
  {
    title: 'Elevator B is out until Thursday',
    text: 'The part arrives tomorrow, the mechanic already has his coffee. Elevators A and C run as usual.',
    pictures: ['lift'],
    isEdited: true,
    reactions: 5,
    thread: ['Fourteen floors. I have met all my neighbors.', '- Up and running again.'],
  },
  {
    text: 'Lunch walk along the harbor, Tuesdays at noon. No pace, no app, no talking about work. #harborview',
    pictures: ['quay'],
    reactions: 22,
    thread: ['What do we talk about, then?', '- Sandwiches.'],
  },
  {
    text: 'The honey is in! One jar per floor, please be adults about it. #rooftop',
    isOfficial: true,
    hasFilm: true,
    reactions: 41,
    thread: [
      'Floor 4 was not adult about it.',
      'Floor 4 has no regrets.',
      'Is there a waiting list for next year?',
      '- There is now.',
      'What do the bees eat in winter?',
      '- Their own honey. We only take what they can spare.',
      'So they have savings. Impressive.',
      'Can we visit them?',
      '- Fridays at 1, wear something light.',
      'Do they know about the jar on 4?',
      '- They have been informed.',
      'Our jar lasted eleven minutes.',
      'Ours is still closed. We are looking at it.',
      'Open it!',
      'It tastes like linden trees and a little bit like the ferry.',
      'That’s the best review I have ever read.',
      'I spread it on a bagel and called my mother.',
      'How is she?',
      'She wants a jar.',
      '- Everybody wants a jar.',
      'Who do I talk to about becoming floor 15?',
      '- There are fourteen floors.',
      'I know.',
    ],
  },
  {
    text: 'Which days are you usually in? It helps us decide when to run the big coffee machine. Check all that apply.',
    isOfficial: true,
    poll: { options: { Monday: 3, Tuesday: 8, Wednesday: 8, Thursday: 7, Friday: 2 }, takesSeveral: true },
    reactions: 9,
    thread: ['The big machine should always run.'],
  },
  {
    text: 'To the person who returned my wallet with **one extra dollar** in it: who are you?',
    reactions: 39,
    thread: ['A legend, apparently.'],
  },
  {
    text: 'Yoga moved to the room with the view. Try to close your eyes there. #yoga',
    pictures: ['yoga'],
    reactions: 16,
  },
  {
    title: 'What to do when it snows',
    text: 'Attached is the one page that tells you when we open late and where the shovels are. Print it, or trust your phone.',
    paper: {
      name: 'Snow days.pdf',
      lines: [
        'Snow days',
        'Less than six inches: we open as usual.',
        'More: we open at 10, the garage at 9.',
        'Shovels and salt are behind the front desk.',
        'The lobby has cocoa. It is not a rumor.',
      ],
    },
    isClosedForComments: true,
    reactions: 11,
  },
  {
    text: 'Our team baked a cake in the shape of this tower. It leaned. We ate the evidence.',
    pictures: ['cake'],
    reactions: 30,
    thread: ['Was the 9th floor any good?', '- Nutty.'],
  },
  {
    text: 'A good read about how this pier was built, with a very angry letter from 1874 about the noise.',
    link: 'https://harbor-history.test/the-pier-and-the-angry-letter',
    reactions: 12,
    thread: ['So nothing has changed.'],
  },
  {
    text: 'The bike room has a repair stand now. And rules. Mostly a repair stand. #cycling',
    isOfficial: true,
    pictures: ['bicycles', 'tools'],
    reactions: 14,
    thread: ['Is there air?', '- There is air.'],
  },
  {
    text: 'Trivia night needs two more people who remember the nineties. #trivia',
    reactions: 8,
    thread: ['I remember them, but not fondly.', '- You’re in.'],
  },
  {
    text: 'Small concert in the lobby on Thursday. The cellist works on 6 and has told nobody, so act surprised.',
    pictures: ['concert'],
    reactions: 25,
  },
  {
    text: 'Somebody left a very good book by the window on 11, with a note inside: "Your turn." It’s my turn now. #books',
    pictures: ['books'],
    reactions: 17,
    thread: ['Tell me when it’s mine.'],
  },
  {
    text: 'The roof garden gave us forty pounds of tomatoes. The kitchen has turned them into soup, sauce, and an apology for last week. #rooftop #lunch',
    isOfficial: true,
    pictures: ['roofGarden', 'vegetables', 'canteen'],
    reactions: 27,
  },
  {
    text: 'Found: a child’s drawing of a purple lobster, by elevator C. It’s now on my wall, but I’ll give it back if asked. #lostandfound',
    reactions: 31,
    thread: ['That is by my daughter! Keep it. She’ll be famous.'],
  },
  {
    title: 'Garage: new badge readers',
    text: 'Hold your phone to the reader, not to the window. If it blinks red, blink back and call us.',
    reactions: 3,
    thread: ['It blinked red.', '- On our way.'],
  },
  {
    text: 'Softball sign-up is open. Last year we lost every game and nobody noticed, that’s how much fun it was.',
    reactions: 12,
    thread: ['I noticed. I was the pitcher.'],
  },
  {
    text: 'First day here! Everybody says hi in the elevator. Is this normal or is there something on my face?',
    reactions: 34,
    thread: ['Both.', 'Welcome!', 'Hi! (from the elevator)'],
  },
  {
    text: 'Room 5.2 has a working thermostat again. You may take off your coats.',
    isOfficial: true,
    pictures: ['meetingRoom'],
    reactions: 19,
  },
  {
    text: 'Pictures from the clambake. If you are in one and wish you weren’t, tell me.',
    isOfficial: true,
    pictures: ['terrace', 'quay', 'vegetables', 'lounge'],
    reactions: 33,
    thread: ['Number three. It’s the hat.'],
  },
  {
    text: '**Carpool from Salem:** two seats, Monday to Wednesday, 7:15. _No witches, they take the train._',
    isOld: true,
    reactions: 10,
  },
  {
    text: 'The plants on 8 are thriving. Whoever waters them on weekends, we see you, and so do they.',
    pictures: ['plants'],
    reactions: 21,
    thread: ['They told me about you, too.'],
  },
  {
    text: 'Five pictures of the sunrise, taken by the night guard, who has the best office of us all. #harborview',
    isOfficial: true,
    pictures: ['quay', 'lobby', 'coffee', 'lounge', 'roofGarden'],
    reactions: 45,
    thread: ['Give that man a raise, and a tripod.'],
  },
  {
    title: 'Welcome aboard',
    text: 'This is the tower’s own page. Share, ask, lend, thank. The harbor is for everybody, and so is this.',
    reactions: 29,
  },
];

/** What people wrote, by the name of their building. */
export const feedExamples: Record<string, FeedExample[]> = {
  'Brightlane House': brightlaneHouse,
  'Showcase House': showcaseHouse,
  'Harbour Tower': harbourTower,
};

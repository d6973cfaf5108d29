/*
 * Shows the blocks of the social feed with data from three sources: news from a Meteor
 * subscription, a post and polls from GraphQL queries, and a rich text and links written down
 * here. Each component fetches for itself and draws nothing until its data is there, so the cases
 * fill independently of each other. SignedIn stands around them, since the queries and the
 * subscription ask for the selected building.
 */
import { useState } from 'react';
import { InformationCard, type InformationPost } from '~/components/InformationCard';
import { PVLinkPreview } from '~/components/PVLinkPreview';
import { PvPollVotes } from '~/components/PvPollVotes';
import { PvRichTextViewer } from '~/components/PvRichTextViewer';
import { PvSocialFooter } from '~/components/PvSocialFooter';
import { PvTextInput } from '~/components/PvTextInput';
import { getSelectedCondoId } from '~/core/buildings';
import { useGetForumListQuery, useGetKesuListQuery } from '~/graphql';
import { useMeteorSub, useRawCollection } from '~/server/meteor';
import { Case } from './Case';
import { SignedIn } from './SignedIn';

/**
 * Packs its arguments into the JSON string of ops in which rich posts are stored.
 */
const delta = (...ops: object[]) => JSON.stringify({ ops });
/**
 * Holds one of each: bold, italic, link, hashtag and list. The kind of a line hangs on the break
 * that ends it: the plain one after "Bring" leaves a paragraph, the "ordered" ones make "a hat"
 * and "a friend" the two items. The long end gives the viewer something to fold, and "roof" in
 * small letters meets a search for "ROOF".
 */
const message = delta(
  { insert: 'On Friday we open the ' },
  { insert: 'roof garden', attributes: { bold: true } },
  { insert: ', ' },
  { insert: 'rain or shine', attributes: { italic: true } },
  { insert: '. Read ' },
  { insert: 'the programme', attributes: { link: 'https://brightlane.test/roof' } },
  { insert: ' or search ' },
  { insert: '#roof', attributes: { hashtag: 'roof' } },
  { insert: '.\nBring' },
  { insert: '\n' },
  { insert: 'a hat' },
  { insert: '\n', attributes: { list: 'ordered' } },
  { insert: 'a friend' },
  { insert: '\n', attributes: { list: 'ordered' } },
  { insert: 'and nothing else: tables, chairs, glasses, lemonade and a small orchestra are there already, so come as' },
  { insert: ' you are and stay as long as you like.\n' },
);

const Post = () => {
  const { data, dataState } = useGetKesuListQuery({ variables: { condoId: getSelectedCondoId(), pageSize: 1 } });
  // Checking for "complete" also tells TypeScript that data is whole. Loading, an error and an
  // empty page all end as undefined, and then nothing is drawn.
  const post = dataState === 'complete' ? data.list?.page?.items?.[0] : undefined;
  return post ? <PvSocialFooter module="kesu" entity={post} userLike={post.like} counter={2} hideClicks /> : null;
};

const Polls = () => {
  // Pinned posts are left out of the answer, and so is the count, which isn't used here.
  const variables = { condoId: getSelectedCondoId(), withCount: false, withPinned: false };
  const { data, dataState } = useGetForumListQuery({ variables });
  const posts = dataState === 'complete' ? (data.list?.page?.items ?? []) : [];
  // Posts without a poll stay in the array as an empty value, which React skips. The case takes
  // its name from the message of the post.
  return posts.map(
    ({ _id, message, poll }) =>
      poll && (
        <Case key={_id} name={`${message}`}>
          <PvPollVotes
            pollId={_id}
            options={poll.inputs}
            progress={poll.progress}
            votesCount={poll.votesCount}
            selectedOptions={poll.selectedOptions}
            canSelectManyOptions={poll.canSelectManyOptions}
            isFinish={poll.isFinished}
            isEditable={poll.canAddOptions}
          />
        </Case>
      ),
  );
};

const Writing = () => {
  const [text, setText] = useState('');
  // Undefined until the preview finds a link in the text and reports it; the value then returns to
  // the preview as its urlPreview, so this state closes the circle.
  const [link, setLink] = useState<string>();
  return (
    <>
      <PvTextInput label="Post" value={text} onChangeText={setText} />
      <PVLinkPreview isEditMode text={text} urlPreview={link} onLinkChanged={setLink} />
    </>
  );
};

const News = () => {
  // The subscription asks for the posts and the next line reads them from the collection, so News
  // is drawn again as they arrive.
  useMeteorSub('information-feed', { condoId: getSelectedCondoId(), pageNumber: 0, id: -1 });
  const [first, second] = Object.values(useRawCollection('ActuPosts'));
  // Two places whatever has arrived: with a single post the second is undefined and draws nothing.
  // The first card has the old style and the second, at place 1, the new one.
  return [first, second].map((post, place) => {
    const data = post as InformationPost | undefined;
    return (
      data && <InformationCard key={data._id} data={data} date={data.createdAt} enablePin isNewFeedStyle={place > 0} />
    );
  });
};

/**
 * Polls stands outside of a case because it makes one for each poll it finds.
 */
export const SocialBlocks = () => (
  <SignedIn>
    <Case name="news">
      <News />
    </Case>
    <Case name="reactions">
      <Post />
    </Case>
    <Case name="rich text, folded, with a search">
      <PvRichTextViewer message={message} cutText highlightedText="ROOF" />
    </Case>
    <Case name="link">
      <PVLinkPreview urlPreview="https://brightlane.test/a-garden-on-the-roof" />
      <PVLinkPreview urlPreview="https://brightlane.test" />
      <Writing />
    </Case>
    <Polls />
  </SignedIn>
);

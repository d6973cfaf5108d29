/*
 * Adds forum posts to the activity feed, publishes a single post and the votes of its poll, and
 * records who has looked at a post. The feed and the detail test canSeePost themselves, while
 * votes and views look the post up with findPost.
 */
import { canSeePost, forumPosts } from '../../building/posts/forum.mts';
import { addView } from '../../building/views.mts';
import { findPost } from '../../graphql/forumPosts.mts';
import { joinActivity } from '../activity.mts';
import { describePeople } from '../describePerson.mts';
import { describeForumPost } from '../describePosts.mts';
import { type Feature, method, publication } from '../feature.mts';
import { record, text } from '../shapes.mts';

joinActivity({
  module: 'forum',
  find: (caller, condoIds) =>
    caller.building.list(forumPosts).filter((post) => condoIds.includes(post.condoId) && canSeePost(caller, post)),
  describe: (caller, posts) => ({
    forumPosts: posts.map((post) => describeForumPost(caller, post)),
    users: describePeople(
      caller,
      posts.map(({ authorId }) => authorId),
    ),
  }),
});

const feature: Feature = {
  publications: {
    'forum-detail': publication([text], (caller, postId) => {
      const post = caller.building.get(forumPosts, postId);
      return { forumPosts: post && canSeePost(caller, post) ? [describeForumPost(caller, post)] : [] };
    }),
    'forum-votes': publication([text], (caller, postId) => {
      const { poll } = findPost(caller, postId);
      // Turns the votes round, from the options each person chose to the people behind each
      // option. With two options and votes { a: [0], b: [0, 1] } the result is [['a', 'b'],
      // ['b']]. A post without a poll gives an empty list.
      const votes = (poll?.inputs ?? []).map((_, option) =>
        Object.entries(poll?.votes ?? {}).flatMap(([userId, chosen]) => (chosen.includes(option) ? [userId] : [])),
      );
      return { 'forum-votes': [{ _id: postId, votes }], users: describePeople(caller, votes.flat()) };
    }),
  },
  methods: {
    addView: method([record({ postId: text })], (caller, { postId }) => {
      // Called ahead of the write for its check alone; the post itself isn't needed.
      findPost(caller, postId);
      addView(caller.building, postId, caller.user._id);
    }),
  },
};
export default feature;

export type { ForumFeedPost } from './forumFeedPost';
export { getEndText, toForumClock } from './forumRules';

export { PostPoll } from './components/PostPoll';
export type { ForumFeedPost } from './forumFeedPost';
export { getEndText, toForumClock } from './forumRules';

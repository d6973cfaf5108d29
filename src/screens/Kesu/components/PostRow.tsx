/*
 * Renders one post of the list as a card, taking the props common to all cards from FeedContext,
 * so a row is handed nothing but its post.
 */
import { createContext, useContext } from 'react';
import { StyleSheet, View } from 'react-native';
import type { KesuListItem } from '../kesuPost';
import { KesuCard, type KesuCardProps } from './KesuCard';

interface Feed extends Omit<KesuCardProps, 'kesuPost' | 'commentCount'> {
  /** Posts that are being deleted. */
  hidden: readonly string[];
}

/** What all cards of the list share. */
export const FeedContext = createContext<Feed | undefined>(undefined);

export const PostRow = ({ value: post }: { value: KesuListItem }) => {
  const feed = useContext(FeedContext);
  // Without a provider, or while its post is being deleted, the row shrinks to a strip one point
  // high.
  if (!feed || feed.hidden.includes(post._id)) return <View style={styles.strip} />;
  const { hidden, ...shared } = feed;
  return <KesuCard {...shared} kesuPost={post} commentCount={post.commentsCount ?? 0} />;
};

const styles = StyleSheet.create({ strip: { height: 1 } });

import type { ReactElement } from 'react';
import { View } from 'react-native';
import { RowBoundary } from '~/components/RowBoundary';
import { Meteor, useRawCollection, useStream } from '~/server/meteor';
import type { Conversation } from '../conversation';
import type { People } from '../conversationHelpers';

export type DrawConversation = (conversation: Conversation, people: People) => ReactElement;

interface ConversationRowProps {
  id: string;
  /** Shown as it was, whatever the server says now. */
  kept?: Conversation;
  draw: DrawConversation;
}

/** Follows its own document, so that a new message draws one row. */
export const ConversationRow = ({ id, kept, draw }: ConversationRowProps) => {
  const people = useRawCollection('users');
  const current = useStream(
    Meteor.watchRawCollection('conversations'),
    () => Meteor.rawCollection('conversations')[id],
  );
  const conversation = kept ?? current;
  if (!conversation) return <View style={{ height: 100 }} />;
  return <RowBoundary>{() => draw(conversation, people)}</RowBoundary>;
};

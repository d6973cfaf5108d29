import { useRef, useState } from 'react';
import { Alerts } from '~/components/alerts';
import { useAttempt } from '~/core/hooks';
import { toggleValue } from '~/core/values';
import { tellFailure } from '~/server/errorText';
import { archiveMultipleConversation } from '~/server/messengerService';
import { Meteor } from '~/server/meteor';
import type { IndexEntry } from '~/server/pagedPublications';
import { t } from '~/translations';
import type { Conversation } from './conversation';

/** Lets a manager choose conversations and archive them together. */
export const useArchiving = () => {
  /** Nothing unless the user is choosing. */
  const [chosen, setChosen] = useState<string[]>();
  /** Archived here, and not yet in the list of the archived ones. */
  const [archived, setArchived] = useState<readonly Conversation[]>([]);
  const listed = useRef<ReadonlySet<string>>(new Set());
  const { attempt, isBusy } = useAttempt();

  const addUnlisted = (added: Conversation[]) =>
    setArchived((former) => [...former, ...added].filter(({ _id }) => !listed.current.has(_id)));
  const archive = async (ids: string[]) => {
    const known = Meteor.rawCollection('conversations');
    const conversations = ids.flatMap((id) => (known[id] ? { ...known[id], isArchived: true, unread: false } : []));
    await archiveMultipleConversation(ids);
    setChosen(undefined);
    addUnlisted(conversations);
  };
  return {
    chosen,
    archived,
    isBusy,
    /** Begins the choice if need be. */
    toggle: ({ _id, isArchived }: Conversation) =>
      setChosen((former = []) => (isArchived ? former : toggleValue(former, _id))),
    cancel: () => setChosen(undefined),
    confirm: () =>
      Alerts.confirm(t('ARCHIVE_TITLE'), t('ARCHIVE_MESSAGE'), () => {
        if (chosen?.length) void attempt(() => archive(chosen), tellFailure);
      }),
    /** Told what the list of the archived ones has. */
    followArchive: (entries: readonly IndexEntry[]) => {
      listed.current = new Set(entries.map(({ itemId }) => itemId));
      addUnlisted([]);
    },
  };
};

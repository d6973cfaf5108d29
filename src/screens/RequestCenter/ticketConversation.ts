import type { CommentFragment, RequestCenterTicketHistoryItemFragment } from '~/graphql';
import { registerSessionService } from '~/server/session/services';
import { readComments, readHistory } from './requestCenterService';

/** A comment, or something that was done to the ticket. */
export type ConversationEntry = CommentFragment | RequestCenterTicketHistoryItemFragment;

export type Channel = 'public' | 'internal';

interface Page<Entry> {
  items: Entry[] | null;
  data: { endCursor: string | null } | null;
}
type Ask<Entry> = (cursor: string | null) => Promise<Page<Entry> | null | undefined>;

/** One of the two lists that a conversation is made of, from the newest entry. */
class Source<Entry> {
  #cursor: string | null = null;
  #hasEnded = false;
  readonly #ask: Ask<Entry>;

  constructor(ask: Ask<Entry>) {
    this.#ask = ask;
  }

  /** The next page; it counts as read once `accept` is called. */
  async readPage() {
    if (this.#hasEnded) return { entries: [], accept: () => undefined };
    const page = await this.#ask(this.#cursor);
    const entries = page?.items ?? [];
    const accept = () => {
      this.#cursor = page?.data?.endCursor ?? null;
      this.#hasEnded = entries.length === 0 || !this.#cursor;
    };
    return { entries, accept };
  }
}

const pageSize = 20;
const newestFirst = (one: ConversationEntry, other: ConversationEntry) => (other.createdAt ?? 0) - (one.createdAt ?? 0);

/** What was said about a ticket and what was done to it, in one list that grows page by page. */
class Conversation {
  #shown: ConversationEntry[] = [];
  #waiting: ConversationEntry[] = [];
  #next: Promise<ConversationEntry[]> | undefined;
  readonly #sources: Source<ConversationEntry>[];

  constructor(condoId: string, targetId: string, channels: Channel[]) {
    this.#sources = [
      new Source<ConversationEntry>((cursor) => readHistory({ condoId, pageSize, searchBy: { targetId }, cursor })),
      new Source<ConversationEntry>((cursor) =>
        readComments({ postId: targetId, module: 'requestCenter', channels, cursor }),
      ),
    ];
  }

  /** The list with one more page. Who asks while a page is on its way gets that one. */
  readOn() {
    this.#next ??= this.#readPage().finally(() => {
      this.#next = undefined;
    });
    return this.#next;
  }

  async #readPage() {
    const pages = await Promise.all(this.#sources.map((source) => source.readPage()));
    for (const { accept } of pages) accept();
    const known = new Set(this.#shown.map(({ _id }) => _id));
    const waiting = [...this.#waiting, ...pages.flatMap(({ entries }) => entries)].filter(({ _id }) => {
      const isNew = !known.has(_id);
      known.add(_id);
      return isNew;
    });
    waiting.sort(newestFirst);
    // A source with short pages may still hold newer entries than the other's oldest.
    this.#shown = [...this.#shown, ...waiting.slice(0, pageSize)].sort(newestFirst);
    this.#waiting = waiting.slice(pageSize);
    return this.#shown;
  }
}

const conversations = new Map<string, Conversation>();

/**
 * The conversation of a ticket from the newest entry, with one more page each time; `reset` begins anew. Nothing when it
 * was begun anew while the answer was on its way, or the login is over.
 */
export const getCommentsAndHistory = async (
  condoId: string,
  targetId: string,
  channels: Channel[] = ['public'],
  reset = false,
) => {
  const known = reset ? undefined : conversations.get(targetId);
  const conversation = known ?? new Conversation(condoId, targetId, channels);
  conversations.set(targetId, conversation);
  const entries = await conversation.readOn();
  return conversations.get(targetId) === conversation ? entries : undefined;
};

registerSessionService({
  name: 'requestCenter',
  unload: () => conversations.clear(),
  forgetUser: () => conversations.clear(),
});

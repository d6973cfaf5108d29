import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { GetForumListDocument, GetKesuListDocument } from '~/graphql';
import { ApolloClient } from '~/server/graphql';
import { Meteor } from '~/server/meteor';
import { openScreen } from '~/testing/openScreen';

/** What fills or slides is there at once: each step of it would be a warning of its own. */
jest.mock('~/platform/motion', () => ({
  ...jest.requireActual('~/platform/motion'),
  getMoveTime: () => 0,
  canSlide: () => false,
}));
jest.spyOn(console, 'warn').mockReturnValue();

/** What comes in place of the next answer to the operation of that name. */
const replaceAnswer = (operation: string, replace: (ask: () => Promise<Response>) => Promise<Response>) => {
  const { fetch } = globalThis;
  globalThis.fetch = (...request) => {
    const ask = () => fetch(...request);
    if (!`${request[1]?.body}`.includes(`"operationName":"${operation}"`)) return ask();
    globalThis.fetch = fetch;
    return replace(ask);
  };
};
/** The server does what it is asked, and the answer gets lost. */
const loseAnswer = (operation: string) =>
  replaceAnswer(operation, async (ask) => {
    await ask();
    throw new TypeError('Failed to fetch');
  });
const refuse = (operation: string, message: string) =>
  replaceAnswer(operation, async () => Response.json({ errors: [{ message }] }));

beforeAll(async () => {
  await openScreen('forum.details', { postId: '' });
  await screen.findByRole('heading', { name: 'Not found' });
});

const openForumPoll = async () => {
  const variables = {
    condoId: Meteor.user.condos?.[0],
    withCount: false,
    withPinned: false,
    searchBy: { text: 'vegetable box' },
  };
  const { data } = await ApolloClient.Client.query({ query: GetForumListDocument, variables });
  const [post] = data?.list?.page?.items ?? [];
  await openScreen('forum.details', { postId: post?._id ?? '' });
};

const openFeedPoll = async () => {
  const condoId = Meteor.user.condos?.[0];
  const variables = { condoId, searchBy: { tags: null } };
  const { data } = await ApolloClient.Client.query({ query: GetKesuListDocument, variables });
  const kesuPost = data?.list?.page?.items?.find((one) => one?.poll?.options?.length);
  await openScreen('kesu.details', { kesuPost: kesuPost ?? undefined, condoId });
};

test('an option that was added to a poll is there though the answer gets lost', async () => {
  await openForumPoll();
  const field = await screen.findByLabelText(/^Add option/);
  await fireEvent.changeText(field, 'Neither');
  loseAnswer('VotePoll');
  await act(() => fireEvent(field, 'submitEditing'));
  await screen.findByRole('checkbox', { name: 'Neither' });
  await waitFor(() => expect(screen.queryByDisplayValue('Neither')).toBeNull());
});

test.each([
  ['the forum', 'VotePoll', openForumPoll],
  ['the feed', 'addVote', openFeedPoll],
])('a vote in %s that is refused says so, and one whose answer gets lost shows', async (_, operation, open) => {
  await open();
  const [free] = await screen.findAllByRole('checkbox', { checked: false });
  const name = free?.props.accessibilityLabel;
  const press = async () => {
    const option = await screen.findByRole('checkbox', { name });
    await act(() => fireEvent.press(option));
  };
  refuse(operation, 'Only for tenants');
  await press();
  await screen.findByText('Only for tenants');
  loseAnswer(operation);
  await press();
  await screen.findByRole('checkbox', { name, checked: true });
});

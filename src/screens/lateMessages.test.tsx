import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Alerts } from '~/components/alerts';
import { getSelectedCondoId } from '~/core/buildings';
import { AddCommentDocument, GetKesuListDocument, GetRequestCenterTicketListDocument } from '~/graphql';
import { popScreen } from '~/navigation/operations';
import { ApolloClient } from '~/server/graphql';
import { postMessage } from '~/server/messengerService';
import { Meteor } from '~/server/meteor';
import { readNewest } from '~/server/pagedPublications';
import { openScreen } from '~/testing/openScreen';

// The building answers in real time, which a test that only pretends to wait would outrun.
jest.useRealTimers();

/** The next request of that kind is still on its way when the device gives it up. Gives what lets it arrive. */
const delayRequest = (isMeant: (request: unknown) => boolean) => {
  let arrive = async () => {};
  const { Client } = ApolloClient;
  const [mutate, call] = [Client.mutate.bind(Client), Meteor.call.bind(Meteor)];
  const send = <Answer,>(request: () => Promise<Answer>, asked: unknown) => {
    if (!isMeant(asked)) return request();
    for (const spy of spies) spy.mockRestore();
    arrive = async () => void (await request());
    return Promise.reject(new Error('Disconnected'));
  };
  const spies = [
    jest.spyOn(Client, 'mutate').mockImplementation((options) => send(() => mutate(options), options.mutation)),
    jest.spyOn(Meteor, 'call').mockImplementation((name, ...args) => send(() => call(name, ...args), name)),
  ];
  return () => act(() => arrive());
};

const openConversation = async (condoId: string) => {
  const feed = { subscription: 'messenger-feed', condoId, pageSize: 5 };
  const [newest] = await act(() => readNewest('conversations', feed));
  await openScreen('messenger.conversation', { messageId: newest?._id, condoId });
};
const openAd = async (condoId: string) => {
  const feed = { subscription: 'ads-feed', condoId, pageSize: 5 };
  const [newest] = await act(() => readNewest('ClassifiedsAds', feed));
  await openScreen('classifieds.details', { adsId: newest?._id ?? '' });
};
const openTicket = async (condoId: string, user: string) => {
  const query = GetRequestCenterTicketListDocument;
  const { data } = await ApolloClient.Client.query({ query, variables: { condoId, pageSize: 5 } });
  await openScreen('requestCenter.ticketInfo', { ticketId: data?.list?.page?.items?.[0]?._id ?? '' }, user);
};

test.each([
  ['a conversation', 'occupant', openConversation, 'Write a message', 'addComment'],
  ['an ad', 'occupant', openAd, 'Write a comment', 'replyClassified'],
  ['a ticket', 'manager', openTicket, 'Write a reply', AddCommentDocument],
])('what was lost on its way into %s leaves the input again once it is there', async (...road) => {
  const [, name, open, placeholder, request] = road;
  const user = `${name}@brightlane.test`;
  jest.spyOn(console, 'warn').mockReturnValue();
  const alert = jest.spyOn(Alerts, 'alert').mockReset();
  await openScreen('messenger.conversation', {}, user); // signs in
  await open(getSelectedCondoId() ?? '', user);
  const field = await screen.findByPlaceholderText(placeholder);
  const arrive = delayRequest((asked) => asked === request);
  await fireEvent.changeText(field, 'Lost and found');
  await fireEvent.press(screen.getByLabelText('Send'));
  await waitFor(() => expect(alert).toHaveBeenCalledTimes(1));
  await waitFor(() => expect(field.props.value).toBe('Lost and found'));
  await fireEvent.changeText(field, 'Lost and found\nNext thought');
  await arrive();
  await waitFor(() => expect(field.props.value).toBe('Next thought'));
  await screen.findByText('Lost and found');
});

/** The next request of that kind gets no answer until the given function ends it: it has never left the device. */
const holdRequest = (asked: unknown) => {
  const [sent, answer] = [Promise.withResolvers<void>(), Promise.withResolvers<never>()];
  const { Client } = ApolloClient;
  const [mutate, call] = [Client.mutate.bind(Client), Meteor.call.bind(Meteor)];
  const hold = () => {
    for (const spy of spies) spy.mockRestore();
    sent.resolve();
    return answer.promise;
  };
  const spies = [
    jest
      .spyOn(Client, 'mutate')
      .mockImplementation((options) => (options.mutation === asked ? hold() : mutate(options))),
    jest.spyOn(Meteor, 'call').mockImplementation((name, ...args) => (name === asked ? hold() : call(name, ...args))),
  ];
  return {
    sent: sent.promise,
    fail: () => act(async () => answer.reject(Object.assign(new Error('Disconnected'), { isSent: false }))),
  };
};

const findConversation = async (condoId: string) => {
  const feed = { subscription: 'messenger-feed', condoId, pageSize: 5 };
  const [newest] = await act(() => readNewest('conversations', feed));
  return { screen: 'messenger.conversation', passProps: { messageId: newest?._id, condoId } } as const;
};
const findPost = async (condoId: string) => {
  const variables = { condoId, searchBy: { tags: null } };
  const { data } = await act(() => ApolloClient.Client.query({ query: GetKesuListDocument, variables }));
  const kesuPost = data?.list?.page?.items?.find((post) => post?.isCommentable) ?? undefined;
  return { screen: 'kesu.details', passProps: { kesuPost, condoId } } as const;
};

test.each([
  ['conversation', findConversation, 'Write a message', 'addComment'],
  ['post', findPost, 'Write a comment...', AddCommentDocument],
])('what can’t be sent after its writer has left the %s is told, and there when they come back', async (...road) => {
  const [, find, placeholder, request] = road;
  jest.spyOn(console, 'warn').mockReturnValue();
  const alert = jest.spyOn(Alerts, 'alert').mockReset();
  await openScreen('messenger.conversation', {}, 'occupant@brightlane.test'); // signs in
  const place = await find(getSelectedCondoId() ?? '');
  await openScreen(place.screen, place.passProps);
  const field = await screen.findByPlaceholderText(placeholder);
  const { sent, fail } = holdRequest(request);
  await fireEvent.changeText(field, 'See you at noon');
  await fireEvent.press(screen.getByLabelText('Send'));
  await act(() => sent);
  await act(() => popScreen());
  await fail();
  await waitFor(() => expect(alert).toHaveBeenCalledTimes(1));
  await openScreen(place.screen, place.passProps);
  await screen.findByDisplayValue('See you at noon');
});

test('a change that can’t be sent after its writer has left is there when they change that message again', async () => {
  jest.spyOn(console, 'warn').mockReturnValue();
  jest.spyOn(Alerts, 'alert').mockReset();
  await openScreen('messenger.conversation', {}, 'occupant@brightlane.test'); // signs in
  const { screen: id, passProps } = await findConversation(getSelectedCondoId() ?? '');
  const edit = async () => {
    await openScreen(id, passProps);
    await fireEvent(await screen.findByText('At four?'), 'longPress');
    await fireEvent.press(await screen.findByText('Edit'));
  };
  await act(() => postMessage(passProps.messageId ?? '', 'At four?', []));
  await edit();
  const { sent, fail } = holdRequest('updateMessageFeed');
  await fireEvent.changeText(await screen.findByDisplayValue('At four?'), 'At five?');
  await fireEvent.press(screen.getByLabelText('Send'));
  await act(() => sent);
  await act(() => popScreen());
  await fail();
  await edit();
  await screen.findByDisplayValue('At five?');
  await fireEvent.press(screen.getByText('Cancel'));
  expect(screen.getByPlaceholderText('Write a message')).toHaveDisplayValue('');
});

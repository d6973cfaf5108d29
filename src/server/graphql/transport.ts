import { ApolloLink } from '@apollo/client';
import { BatchHttpLink } from '@apollo/client/link/batch-http';
import { SetContextLink } from '@apollo/client/link/context';
import { GraphQLWsLink } from '@apollo/client/link/subscriptions';
import { createClient } from 'graphql-ws';
import { appConfig } from '~/core/config';
import { store } from '~/core/state';
import { Meteor } from '../meteor';
import { NestServer } from '../signIn/NestServer';

const batchInterval = 10;

/** What tells the server who asks, as far as it is known by now. */
const getLogin = () => {
  const login: Record<string, string> = {};
  if (Meteor.token) login['meteor-login-token'] = Meteor.token;
  if (NestServer.token) login.Authorization = `Bearer ${NestServer.token}`;
  return login;
};

const readLogin = <Given>(step: string, read: () => Given) => {
  try {
    return read();
  } catch (error) {
    console.warn(`[${step} error]::`, error);
  }
};

/** Carries operations to the servers of the selected region: subscriptions by websocket, the others in batches. */
export const createTransport = () => {
  const { graphql, graphqlws } = appConfig();
  const headers = new SetContextLink((context) => ({
    headers:
      readLogin('setContext', () => ({
        ...getLogin(),
        referer: appConfig().graphql,
        'browser-id': store?.getState().deviceId.deviceId ?? '',
      })) ?? context.headers,
  }));
  const websocket = createClient({
    url: graphqlws,
    connectionParams: () => readLogin('connectionParams', () => ({ ...getLogin(), referer: appConfig().graphqlws })),
    retryAttempts: 0, // the client's retry step starts a lost subscription again
  });
  return ApolloLink.split(
    ({ operationType }) => operationType === 'subscription',
    new GraphQLWsLink(websocket),
    ApolloLink.from([headers, new BatchHttpLink({ uri: graphql, batchInterval })]),
  );
};

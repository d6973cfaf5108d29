import { findServersAt } from '~/core/config/testing/findServersAt';

interface Building {
  port: number;
  start(): Promise<void>;
  stop(): Promise<void>;
}

/** The application's GraphQL and realtime clients, connected to the building. */
export const openApplication = async (building: Building) => {
  findServersAt(building.port);
  const { appConfig }: typeof import('~/core/config') = require('~/core/config');
  const { loadStore, getNewStore }: typeof import('~/core/state') = require('~/core/state');
  const { getMeteor, Meteor }: typeof import('../../meteor') = require('../../meteor');
  const { ApolloClient }: typeof import('..') = require('..');
  const address = `${appConfig().websocket_domain}/websocket`;
  const others: ReturnType<typeof getMeteor>[] = [];
  ApolloClient.init();
  await Meteor.connect(address, {}, loadStore());
  return {
    building,
    ApolloClient,
    Meteor,
    async signIn(email: string) {
      await Meteor.loginWithPassword(email, 'building', false);
      await ApolloClient.resetLink();
    },
    /** Somebody else, on another device; gives what sends a GraphQL request in their name. */
    async signInElsewhere(email: string) {
      const other = getMeteor();
      others.push(other);
      await other.connect(address, {}, getNewStore());
      await other.loginWithPassword(email, 'building', false);
      return async (query: string, variables: object) => {
        const response = await fetch(appConfig().graphql, {
          method: 'POST',
          headers: { 'content-type': 'application/json', 'meteor-login-token': other.token ?? '' },
          body: JSON.stringify({ query, variables }),
        });
        return response.json();
      };
    },
    async close() {
      for (const client of [Meteor, ...others]) await client.disconnect();
      ApolloClient.Client.stop();
      await building.stop();
    },
  };
};

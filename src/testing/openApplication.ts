import { appConfig } from '~/core/config';
import { findServersAt } from '~/core/config/testing/findServersAt';
import { getNewStore, loadStore } from '~/core/state';
import { ApolloClient } from '~/server/graphql';
import { getMeteor, Meteor } from '~/server/meteor';
import { startBuilding } from '../../building-server/startBuilding.cjs';

/** A local building for this test file, to which the application's realtime and GraphQL clients are connected. */
export const openApplication = async (buildSettings?: Record<string, string>) => {
  const building = await startBuilding();
  findServersAt(building.port, buildSettings);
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

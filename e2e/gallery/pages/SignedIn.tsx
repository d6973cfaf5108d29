/*
 * Signs a test user in and then draws its children within the Apollo provider; until then a
 * waiting text stands in their place. Pages can thus read the user, the building and the client at
 * their first drawing.
 */
import { ApolloProvider } from '@apollo/client/react';
import { type ReactNode, useEffect, useState } from 'react';
import { PvText } from '~/components/PvText';
import { appConfig } from '~/core/config';
import { registerCoreServices } from '~/core/start/sessionServices';
import { loadStore } from '~/core/state';
import { ApolloClient } from '~/server/graphql';
import { Meteor } from '~/server/meteor';
import { startSessionServices } from '~/server/session/services';

/**
 * The order counts: the login needs the connection, and the link is reset and the services started
 * once the user and the default subscription are there. A step that rejects ends the chain, and
 * the waiting text stays.
 */
const signIn = async (email: string) => {
  ApolloClient.init();
  await Meteor.connect(`${appConfig().websocket_domain}/websocket`, {}, loadStore());
  await Meteor.loginWithPassword(email, 'building', false);
  await Meteor.subscribe('default').wait();
  await ApolloClient.resetLink();
  registerCoreServices();
  startSessionServices();
};

/** What needs the building: as the user whose name the address has behind "#", else as the occupant. */
export const SignedIn = ({ children }: { children: ReactNode }) => {
  const [isReady, setReady] = useState(false);
  useEffect(() => {
    // Read once, at mounting: another name behind "#" needs the page to be loaded anew.
    const name = window.location.hash.slice(1) || 'occupant';
    void signIn(`${name}@brightlane.test`).then(() => setReady(true));
  }, []);
  if (!isReady) return <PvText title="Signing in" />;
  return <ApolloProvider client={ApolloClient.Client}>{children}</ApolloProvider>;
};

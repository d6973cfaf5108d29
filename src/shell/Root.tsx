import { ApolloProvider } from '@apollo/client/react';
import { StyleSheet } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { loadStore } from '~/core/state';
import { NavigationRoot } from '~/navigation/NavigationRoot';
import { GestureRoot } from '~/platform/gestureRoot';
import { KeyboardProvider } from '~/platform/keyboard';
import { ApolloClient } from '~/server/graphql';
import { LoadingNotice } from './LoadingNotice';
import { RootBoundary } from './RootBoundary';

/** All open screens, with what every one of them uses. */
export const Root = () => (
  <ApolloProvider client={ApolloClient.Client}>
    <SafeAreaProvider>
      <GestureRoot style={styles.root}>
        <Provider store={loadStore()}>
          <RootBoundary>
            <KeyboardProvider>
              <NavigationRoot />
              <LoadingNotice />
            </KeyboardProvider>
          </RootBoundary>
        </Provider>
      </GestureRoot>
    </SafeAreaProvider>
  </ApolloProvider>
);

const styles = StyleSheet.create({ root: { flex: 1 } });

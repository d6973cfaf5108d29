import { ApolloProvider } from '@apollo/client/react';
import { StyleSheet } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { loadStore } from '~/core/state';
import { NavigationRoot } from '~/navigation/NavigationRoot';
import { KeyboardProvider } from '~/platform/keyboard';
import { ApolloClient } from '~/server/graphql';
import { RootBoundary } from './RootBoundary';

/** All open screens, with what every one of them uses. */
export const Root = () => (
  <ApolloProvider client={ApolloClient.Client}>
    <SafeAreaProvider>
      <GestureHandlerRootView style={styles.root}>
        <Provider store={loadStore()}>
          <RootBoundary>
            <KeyboardProvider>
              <NavigationRoot />
            </KeyboardProvider>
          </RootBoundary>
        </Provider>
      </GestureHandlerRootView>
    </SafeAreaProvider>
  </ApolloProvider>
);

const styles = StyleSheet.create({ root: { flex: 1 } });

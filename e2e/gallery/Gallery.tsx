import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Badges } from './pages/Badges';
import { Buttons } from './pages/Buttons';
import { Choices } from './pages/Choices';
import { Containers } from './pages/Containers';
import { Dates } from './pages/Dates';
import { DesignSystem } from './pages/DesignSystem';
import { Dialogs } from './pages/Dialogs';
import { Empty } from './pages/Empty';
import { Fields } from './pages/Fields';
import { Files } from './pages/Files';
import { FilledForm } from './pages/FilledForm';
import { FloorPlans } from './pages/FloorPlans';
import { LiveLists } from './pages/LiveLists';
import { LongList } from './pages/LongList';
import { LongTexts } from './pages/LongTexts';
import { OpenScreens } from './pages/OpenScreens';
import { People } from './pages/People';
import { Pictures } from './pages/Pictures';
import { PostEditor } from './pages/PostEditor';
import { Prices } from './pages/Prices';
import { QueryLists } from './pages/QueryLists';
import { Ratings } from './pages/Ratings';
import { Recurrences } from './pages/Recurrences';
import { Rows } from './pages/Rows';
import { Sheets } from './pages/Sheets';
import { SocialBlocks } from './pages/SocialBlocks';
import { Status } from './pages/Status';
import { TextInputs } from './pages/TextInputs';
import { Texts } from './pages/Texts';
import { Threads } from './pages/Threads';
import { UserWidgets } from './pages/UserWidgets';
import { WebPages } from './pages/WebPages';

const pages = {
  Pictures,
  Texts,
  Buttons,
  Fields,
  Status,
  Empty,
  Dialogs,
  DesignSystem,
  Rows,
  Containers,
  Sheets,
  FloorPlans,
  LiveLists,
  LongList,
  QueryLists,
  PostEditor,
  SocialBlocks,
  UserWidgets,
  TextInputs,
  Choices,
  FilledForm,
  Dates,
  Recurrences,
  LongTexts,
  OpenScreens,
  Threads,
  People,
  Ratings,
  Prices,
  Files,
  WebPages,
  Badges,
};

/** Every shared component in its states; the address tells the page, as in `/?Buttons`. */
export const Gallery = () => {
  const name = window.location.search.slice(1);
  const Page = pages[name as keyof typeof pages];
  if (!Page) {
    return (
      <View role="navigation" style={styles.page}>
        {Object.keys(pages).map((page) => (
          <Text key={page} role="listitem">
            {page}
          </Text>
        ))}
      </View>
    );
  }
  return (
    <SafeAreaProvider>
      <ScrollView role="main" contentContainerStyle={styles.page}>
        <Page />
      </ScrollView>
    </SafeAreaProvider>
  );
};

const styles = StyleSheet.create({ page: { padding: 16 } });

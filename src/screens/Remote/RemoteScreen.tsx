import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CodeReader } from '~/components/CodeReader';
import { PvPageContent } from '~/components/PvPageContent';
import { PvText } from '~/components/PvText';
import { PvWebView } from '~/components/PvWebView';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';

const isWebAddress = (text: string) => /^https?:\/\/\S+$/i.test(text);

/** Reads the code on a room's table, and shows the page that sets the room's comfort. */
const RemoteScreen = () => {
  const [url, setUrl] = useState('');
  const handleCloseWebView = () => setUrl('');
  const onScan = (text: string) => {
    if (isWebAddress(text)) setUrl(text);
  };
  return (
    <PvPageContent border>
      {url ? (
        <PvWebView isVisible source={{ uri: url }} scrollEnabled onClose={handleCloseWebView} />
      ) : (
        <CodeReader isActive onCode={onScan}>
          {(problem) => (
            <View style={styles.content}>{problem ?? <PvText title={t('REMOTE_HEADER')} style={styles.header} />}</View>
          )}
        </CodeReader>
      )}
    </PvPageContent>
  );
};
export default RemoteScreen;

const styles = StyleSheet.create({
  content: { padding: wx(24) },
  header: { ...gStyles.text.boldWhite16, textAlign: 'center' },
});

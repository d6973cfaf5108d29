import { ScrollView, useWindowDimensions } from 'react-native';
import { PvFilePreview } from '~/components/PvFilePreview';
import { openAddress } from '~/platform/linking';
import { WebView } from '~/platform/webView';
import { getAttachmentUri } from '~/server/attachments';
import { gStyles, IS_ANDROID, wx } from '~/theme';
import type { UsefulDocument } from '../usefulDocument';
import { getFile, isPdf, wrapTextDocument } from '../usefulDocumentRules';
import { PvPdfViewer } from './PvPdfViewer';

/** The page itself, which the view loads first. */
const ownAddress = /^about:/;

/** What a document says: a text, the pages of a PDF, or a file that opens. */
export const DocumentContent = ({ document }: { document: UsefulDocument }) => {
  const { width } = useWindowDimensions();
  const { type, content } = document;
  const file = getFile(document);
  if (type === 'text' && typeof content === 'string') {
    return (
      <WebView
        source={{ html: wrapTextDocument(content) }}
        javaScriptEnabled={false}
        cacheEnabled={false}
        scalesPageToFit={IS_ANDROID}
        originWhitelist={['*']} // else the phone opens links by itself
        onShouldStartLoadWithRequest={({ url }) => {
          if (ownAddress.test(url)) return true;
          void openAddress(url);
          return false;
        }}
        style={gStyles.utils.flex1}
      />
    );
  }
  if (!file) return null;
  if (isPdf(file)) return <PvPdfViewer documentLink={getAttachmentUri(file, file.source ?? undefined)} />;
  if (file.type === 'file') return null;
  return (
    <ScrollView contentContainerStyle={gStyles.pb24}>
      <PvFilePreview attachment={file} section="user" width={width - wx(32)} containerStyle={gStyles.mh16} />
    </ScrollView>
  );
};

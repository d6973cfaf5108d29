import { ScrollView, StyleSheet } from 'react-native';
import { PvFilePreview } from '~/components/PvFilePreview';
import type { Attachment } from '~/server/attachments';
import { wx } from '~/theme';

/** The files of a ticket or of a comment, in a row of small previews. */
export const TicketFiles = ({ attachments }: { attachments?: Attachment[] | null }) =>
  attachments?.length ? (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.files}
      contentContainerStyle={styles.row}
    >
      {attachments.map((attachment) => (
        <PvFilePreview
          key={attachment.fileId}
          attachment={attachment}
          fileGroup={attachments}
          section="incident"
          fixedSize={wx(60)}
          resizeMode="cover"
          roundedBorder
          isDocumentWithoutTitle
        />
      ))}
    </ScrollView>
  ) : null;

const styles = StyleSheet.create({
  files: { flexGrow: 0, maxWidth: '100%' },
  row: { gap: wx(8) },
});

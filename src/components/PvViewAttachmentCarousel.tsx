import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useCondoColors } from '~/core/buildings';
import { type Attachment, getAttachmentType } from '~/server/attachments';
import { color, gStyles } from '~/theme';
import { PageDots, Pages } from './Pages';
import { PvFilePreview } from './PvFilePreview';
import { PvText } from './PvText';

interface PvViewAttachmentCarouselProps {
  attachments?: Attachment[] | null;
  section?: string;
  /** On both sides, in points. */
  margin?: number;
  borderRound?: boolean;
  hideFileName?: boolean;
  /** Several photos fill pages as low as a photo that lies, and are cut where they are higher; else each is whole. */
  isFilled?: boolean;
  /** In place of opening the file. */
  onLongPress?: () => void;
}

const isDocument = (attachment: Attachment) => getAttachmentType(attachment) === 'doc';

/** All files of a post or a message: photos and films side by side, documents below each other. */
export const PvViewAttachmentCarousel = ({
  attachments,
  section,
  margin = 0,
  borderRound,
  hideFileName,
  isFilled,
  onLongPress,
}: PvViewAttachmentCarouselProps) => {
  const width = useWindowDimensions().width - 2 * margin;
  const { primary } = useCondoColors();
  const [page, setPage] = useState(0);
  const files = attachments ?? [];
  const media = files.filter((attachment) => !isDocument(attachment));
  const documents = files.filter(isDocument);
  const shared = { section, fileGroup: files, onLongPress };
  return (
    <View>
      <View style={{ marginHorizontal: margin }}>
        {media.length === 1 && <PvFilePreview {...shared} attachment={media[0]} width={width} />}
        {media.length > 1 && (
          <>
            <Pages
              items={media}
              width={width}
              onChange={setPage}
              renderPage={(medium) => (
                <>
                  <PvFilePreview
                    {...shared}
                    attachment={medium}
                    fixedSize={width}
                    loadingWidth={width}
                    roundedBorder={borderRound}
                    {...(isFilled && { resizeMode: 'cover', style: { height: (width * 2) / 3 } })}
                  />
                  {!hideFileName && (
                    <PvText
                      title={medium.name ?? ''}
                      numberOfLines={1}
                      style={[gStyles.text.gray14, gStyles.text.center]}
                    />
                  )}
                </>
              )}
            />
            <PageDots count={media.length} page={page} activeColor={primary} color={color.inactive} />
          </>
        )}
      </View>
      {documents.map((document) => (
        <View key={document.fileId} style={styles.document}>
          <PvFilePreview {...shared} attachment={document} />
        </View>
      ))}
    </View>
  );
};

const styles = StyleSheet.create({ document: gStyles.border.bottom });

/*
 * Draws an attachment as a file icon that opens the file when pressed, in one of three looks: a
 * tile without a name, a bubble or a plain row. All of them share one opening state, which
 * supplies the press handler and the busy flag behind the spinner. In the bubble and the row, the
 * message of a failed opening appears below the name.
 */
import { useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useCondoColors } from '~/core/buildings';
import { getToneOn } from '~/core/colors';
import { useAttempt } from '~/core/hooks';
import { getFileIcon } from '~/server/attachments';
import { color, gStyles, wx } from '~/theme';
import { PvImage } from '../PvImage';
import { PvSpinner } from '../PvSpinner';
import { PvText } from '../PvText';
import { PvTouchable } from '../PvTouchable';
import { openFile } from './openFile';
import type { PreviewProps } from './previewProps';
import { getLoadingSize } from './previewSize';

export interface DocumentProps extends PreviewProps {
  /** A tile with the kind of the file, and no name. */
  isDocumentWithoutTitle?: boolean;
  /** A bubble, as in a conversation. */
  displayDocumentMedium?: boolean;
  /** The bubble is the user's own. */
  isCurrentUserMessenger?: boolean;
}

/** Shows what went wrong at the last opening until one succeeds. */
const useOpening = ({ attachment, fileGroup, section }: PreviewProps) => {
  const { isBusy: isOpening, attempt } = useAttempt();
  const [error, setError] = useState<string>();
  // Whatever openFile resolves to replaces the former message, so undefined clears it. Until then
  // the old message stays in view, even while a new attempt is running.
  const open = () => attempt(async () => setError(await openFile(attachment, fileGroup, section)));
  return { isOpening, error, open };
};

export const DocumentPreview = (props: DocumentProps) => {
  const { attachment, isDocumentWithoutTitle, displayDocumentMedium, isCurrentUserMessenger, containerStyle } = props;
  const { primary } = useCondoColors();
  const { isOpening, error, open } = useOpening(props);
  const name = attachment.name || '-';
  // Shared by all looks. A long press opens the file too, unless the caller has its own use for
  // it. The name serves as the label because the tile doesn't print it.
  const touch = { disabled: props.disabled, onPress: open, onLongPress: props.onLongPress ?? open, 'aria-label': name };

  if (isDocumentWithoutTitle) {
    // The icon takes half of the shorter side: a tile of 120 by 80 gets an icon of 40.
    const size = getLoadingSize(props);
    return (
      <PvTouchable {...touch} style={[styles.tile, size, props.roundedBorder && styles.round, containerStyle]}>
        <PvImage name={getFileIcon(attachment, true)} size={Math.min(size.width, size.height) / 2} />
        <PvSpinner visible={isOpening} />
      </PvTouchable>
    );
  }
  // Outside a bubble this is false or undefined, which React Native skips in a style array. The
  // props' own styles come later in that array and win over these.
  const bubble: StyleProp<ViewStyle> = displayDocumentMedium && [
    styles.bubble,
    { maxWidth: props.loadingWidth, backgroundColor: isCurrentUserMessenger ? primary : color.lightGray },
  ];
  // Used in the bubble only: the user's own has the building's primary colour behind it, so the
  // text colour has to be derived from that.
  const tone = isCurrentUserMessenger ? getToneOn(primary) : color.text.lightDark;
  return (
    <PvTouchable {...touch} style={[styles.row, bubble, props.style, containerStyle]}>
      <View style={displayDocumentMedium && styles.frame}>
        <PvImage name={getFileIcon(attachment)} size={wx(24)} />
      </View>
      <View style={gStyles.utils.flexShrink1}>
        <PvText
          title={name}
          numberOfLines={1}
          style={[gStyles.text.regular14, displayDocumentMedium && { color: tone }]}
        />
        {error ? (
          <PvText title={error} role="status" style={[gStyles.text.regular12, { color: color.text.lightRed }]} />
        ) : null}
      </View>
      {!displayDocumentMedium && <PvImage name="chevron" size={wx(16)} style={styles.chevron} />}
      <PvSpinner visible={isOpening} size="small" />
    </PvTouchable>
  );
};

/**
 * The automatic left margin of the chevron takes up the free width and so pushes it to the far end
 * of the row.
 */
const styles = StyleSheet.create({
  tile: { alignItems: 'center', justifyContent: 'center', backgroundColor: color.avatarIndicator.offline },
  round: { borderRadius: 10 },
  row: { ...gStyles.pv8h16, flexDirection: 'row', alignItems: 'center', gap: wx(8), minHeight: 44 },
  bubble: { borderRadius: wx(10) },
  frame: { padding: wx(6), borderRadius: wx(18), backgroundColor: color.background.white },
  chevron: { marginLeft: 'auto' },
});

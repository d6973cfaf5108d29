import { memo, useMemo, useState } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { useCondoColors } from '~/core/buildings';
import { getTextColor } from '~/core/colors';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { PvMarkDownPreview } from '../PvMarkDownPreview';
import { PvText } from '../PvText';
import { PvTouchable, touchArea } from '../PvTouchable';
import { cutLines, type Line, parseDelta, toLines } from './delta';
import { FormattedText } from './FormattedText';

interface PvRichTextViewerProps {
  /** A rich text of the post editor, or an older message in markdown. */
  message?: string | null;
  /** Folds a long text, and lets the user unfold it. */
  cutText?: boolean;
  /** What was searched. */
  highlightedText?: string;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

const foldedLength = 200;

const markerOf = ({ list, number }: Line) => {
  if (list === 'ordered') return `${number}.`;
  return list === 'bullet' ? '•' : '?';
};

const TextLine = ({ line, highlightedText }: { line: Line; highlightedText?: string }) => {
  const words = (
    <Text style={[gStyles.text.regular14, line.list && styles.entry]}>
      {line.runs.length === 0 && ' '}
      {line.runs.map((run, place) => (
        <FormattedText key={place} run={run} highlightedText={highlightedText} />
      ))}
    </Text>
  );
  if (!line.list) return words;
  return (
    <View style={[styles.row, { paddingLeft: wx(16 * line.indent) }]}>
      <Text style={[gStyles.text.regular14, styles.marker]}>{markerOf(line)}</Text>
      {words}
    </View>
  );
};

const Delta = ({ lines, cutText, highlightedText, style, testID }: PvRichTextViewerProps & { lines: Line[] }) => {
  const { primary } = useCondoColors();
  const [isExpanded, setExpanded] = useState(false);
  const folded = useMemo(() => (cutText ? cutLines(lines, foldedLength) : lines), [cutText, lines]);
  return (
    <View testID={testID} style={style}>
      {(isExpanded ? lines : folded).map((line, place) => (
        <TextLine key={place} line={line} highlightedText={highlightedText} />
      ))}
      {folded !== lines && (
        <View style={styles.more}>
          <PvTouchable onPress={() => setExpanded(!isExpanded)} style={[touchArea(44, 20), styles.touch]}>
            <PvText
              title={t(isExpanded ? 'SEE_LESS' : 'SEE_MORE')}
              style={[gStyles.text.regular14, { color: getTextColor(primary) }]}
            />
          </PvTouchable>
        </View>
      )}
    </View>
  );
};

/** A message as its author formatted it. */
export const PvRichTextViewer = memo((props: PvRichTextViewerProps) => {
  const message = props.message ?? '';
  const lines = useMemo(() => {
    const operations = parseDelta(message);
    return operations && toLines(operations);
  }, [message]);
  if (lines) return <Delta {...props} lines={lines} />;
  return <PvMarkDownPreview markdownText={message} containerStyle={props.style} cutText={props.cutText} />;
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  marker: { width: wx(24), paddingRight: wx(6), textAlign: 'right' },
  entry: { flex: 1 },
  more: { marginTop: 8, alignItems: 'flex-start' },
  touch: { minHeight: 44, justifyContent: 'center' }, // before the font has come, the text is lower
});

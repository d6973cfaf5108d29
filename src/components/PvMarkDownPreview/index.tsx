import { memo, useMemo, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useCondo, useCondoColors } from '~/core/buildings';
import { getTextColor } from '~/core/colors';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { PvText } from '../PvText';
import { Blocks } from './Blocks';
import { cleanMarkdownText, cutForFeed, cutTextWithLink } from './folding';
import { parseBlocks } from './parsers';
import { toTree } from './tree';

interface PvMarkDownPreviewProps {
  markdownText?: string | null;
  /** Folds a long text, and lets the user unfold it. */
  cutText?: boolean;
  /** Closes markers that were cut off before the text came here. */
  cleanText?: boolean;
  /** Shows only the beginning of a long text. */
  isFeed?: boolean;
  isMarginVerticalEnabled?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  /** Draws links that can't be pressed, where the whole text can be. */
  isStatic?: boolean;
}

/** A text of the block editor: bold, italic, with its addresses and telephone numbers as links. */
export const PvMarkDownPreview = memo(function PvMarkDownPreview({
  markdownText,
  cutText,
  cleanText,
  isFeed,
  isMarginVerticalEnabled,
  containerStyle,
  isStatic,
}: PvMarkDownPreviewProps) {
  const { info } = useCondo();
  const linkColor = getTextColor(useCondoColors().primary);
  const [isExpanded, setExpanded] = useState(false);

  const given = markdownText ?? '';
  const whole = cleanText && !cutText ? cleanMarkdownText(given) : given;
  const folded = cutText ? cutTextWithLink(whole) : whole;
  const text = isExpanded ? whole : folded;
  const shown = isFeed ? cutForFeed(text) : text;
  const nodes = useMemo(() => toTree(parseBlocks(shown)), [shown]);
  const look = { linkColor, country: info?.countryIso, isStatic, hasMargins: isMarginVerticalEnabled };

  return (
    <View style={containerStyle}>
      <Blocks nodes={nodes} look={look} />
      {folded !== whole && (
        <PvText
          title={t(isExpanded ? 'SEE_LESS' : 'SEE_MORE')}
          onPress={() => setExpanded(!isExpanded)}
          style={[styles.more, { color: linkColor }]}
        />
      )}
    </View>
  );
});

const styles = StyleSheet.create({ more: { ...gStyles.text.regular14, minHeight: 44, paddingVertical: 12 } });

import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';
import { font, fontSize } from '~/theme';
import { getExcerpt } from '../excerpt';

interface DescriptionExcerptProps {
  /** A rich text or markdown. */
  description?: string;
  /** How many characters are shown at most. */
  length?: number;
  numberOfLines?: number;
  style?: StyleProp<TextStyle>;
}

const faceOf = ({ bold, italic }: { bold?: boolean; italic?: boolean }) => {
  if (bold) return italic ? font.main.boldItalic : font.main.bold;
  return italic ? font.main.italic : font.main.regular;
};

/** How a description begins; nothing without words. */
export const DescriptionExcerpt = ({
  description = '',
  length = 30,
  numberOfLines = 1,
  style,
}: DescriptionExcerptProps) => {
  const runs = getExcerpt(description, length);
  if (runs.length === 0) return null;
  return (
    <Text numberOfLines={numberOfLines} style={[styles.text, style]}>
      {runs.map(({ text, attributes }, place) => (
        <Text key={place} style={{ fontFamily: faceOf(attributes) }}>
          {text}
        </Text>
      ))}
    </Text>
  );
};

const styles = StyleSheet.create({ text: { fontFamily: font.main.regular, fontSize: fontSize.FONT_SIZE_SMALL } });

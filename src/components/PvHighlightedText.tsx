import { memo } from 'react';
import { Text } from 'react-native';
import { useCondoColors } from '~/core/buildings';
import { applySolidOpacityColor } from '~/core/colors';
import { cleanSearchText } from '~/core/texts';

interface PvHighlightedTextProps {
  message?: string;
  /** What was searched, whatever its case and accents. */
  highlightedText?: string;
}

/** The pieces of the message; every second one is a match. */
export const splitAtMatches = (message: string, searched: string) => {
  const [text, search] = [cleanSearchText(message), cleanSearchText(searched.trim())];
  // Some letters become longer in lower case: then the places of the matches aren't known.
  if (!search || text.length !== message.length) return [message];
  let start = 0;
  const pieces = text.split(search).flatMap(({ length }) => {
    const end = start + length;
    const pair = [message.slice(start, end), message.slice(end, end + search.length)];
    start = end + search.length;
    return pair;
  });
  return pieces.slice(0, -1);
};

/** A part of a text in which what was searched is marked. */
export const PvHighlightedText = memo(({ message = '', highlightedText = '' }: PvHighlightedTextProps) => {
  const { primary } = useCondoColors();
  const mark = { backgroundColor: applySolidOpacityColor(primary) };
  return splitAtMatches(message, highlightedText).map((piece, place) =>
    place % 2 === 1 ? (
      <Text key={place} style={mark}>
        {piece}
      </Text>
    ) : (
      piece
    ),
  );
});

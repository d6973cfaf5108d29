import { Text } from 'react-native';
import { useCondoColors } from '~/core/buildings';
import { getTextColor } from '~/core/colors';
import { popScreen } from '~/navigation/operations';
import { linkTo, linkToAction } from '~/platform/linking';
import { font, gStyles } from '~/theme';
import { PvHighlightedText } from '../PvHighlightedText';
import { hashtagColor, setHashtag } from '../useHashtagSearch';
import type { Run } from './delta';

const faceOf = ({ bold, italic }: Run['attributes']) => {
  if (bold) return italic ? font.main.boldItalic : font.main.bolder;
  return italic ? font.main.italic : font.main.regular;
};

/** A piece of a rich text in its look; links open, and hashtags are searched. */
export const FormattedText = ({ run, highlightedText }: { run: Run; highlightedText?: string }) => {
  const { primary } = useCondoColors();
  const { link, hashtag } = run.attributes;
  if (run.embed !== undefined) return <Text>{`not implemented :${run.embed}`}</Text>;

  const searchHashtag = () => {
    setHashtag(`#${hashtag?.replace('#', '')}`);
    void popScreen('active');
  };
  const press = link ? linkTo(link) : hashtag && linkToAction(searchHashtag);
  return (
    <Text
      {...press}
      style={[
        gStyles.text.regular14,
        { fontFamily: faceOf(run.attributes) },
        link ? [gStyles.text.underlined, { color: getTextColor(primary) }] : null,
        hashtag ? { color: hashtagColor } : null,
      ]}
    >
      <PvHighlightedText message={run.text} highlightedText={highlightedText} />
    </Text>
  );
};

import type { ReactNode } from 'react';
import { Platform, StyleSheet, Text, type TextProps } from 'react-native';
import { color, font, fontSize, wx } from '~/theme';
import { useAnnouncement } from '../useAnnouncement';
import { AddressText } from './AddressText';
import { PvTextWithLink } from './PvTextWithLink';
import type { TextLink } from './pieces';

interface PvTextProps extends Omit<TextProps, 'children'> {
  /** The text, or a drawn element that stands inside the text. */
  title?: ReactNode;
  /** Follows the title. */
  children?: string;
  bold?: boolean;
  /** In capitals, as above a section. */
  header?: boolean;
  termCondition?: boolean;
  termConditionRedLink?: boolean;
  error?: boolean;
  /** Web and e-mail addresses in the title open when pressed. */
  hyperlink?: boolean;
  linkText?: string;
  normal?: boolean;
  underscoredLink?: boolean;
  /** Parts of the title that can be pressed. Such a text is centred body text, whatever else is asked for. */
  links?: TextLink | TextLink[];
}

const urgencies: Partial<Record<string, 'assertive' | 'polite'>> = { alert: 'assertive', status: 'polite' };

/** On phones, texts don't know `aria-live`, and no role has them spoken. */
const getLiveness = ({ role, 'aria-live': live }: TextProps) => {
  if (Platform.OS === 'web' || live === 'off') return;
  return live ?? (role && urgencies[role]);
};

export const PvText = ({
  title = '',
  children,
  style,
  bold,
  header,
  termCondition,
  termConditionRedLink,
  error,
  hyperlink,
  linkText,
  normal,
  underscoredLink,
  links,
  ...textProps
}: PvTextProps) => {
  const text = typeof title === 'string' ? title : undefined;
  const isHeader = header && text;
  const live = getLiveness(textProps);
  const preset =
    (isHeader && styles.header) ||
    (error && styles.error) ||
    (termConditionRedLink && styles.termConditionRed) ||
    (termCondition && styles.termCondition) ||
    styles.text;
  useAnnouncement(live && text, textProps['aria-live'] !== 'polite');
  const looks = { ...textProps, accessibilityLiveRegion: live, style: [preset, style, bold && styles.bold] };
  const shown = isHeader ? text.toUpperCase() : title;

  if (text !== undefined && !children) {
    if (hyperlink) return <AddressText {...looks} {...{ linkText, normal, underscoredLink }} title={`${shown}`} />;
    if (links) return <PvTextWithLink title={text} links={links} />;
  }
  return (
    <Text role={textProps.onPress && 'button'} {...looks}>
      {shown}
      {children}
    </Text>
  );
};

const note = { fontFamily: font.other.regular, fontSize: fontSize.FONT_SIZE_SMALLER, marginLeft: wx(-20) };

const styles = StyleSheet.create({
  text: { fontFamily: font.other.regular, fontSize: fontSize.FONT_SIZE, textAlign: 'left', alignSelf: 'auto' },
  header: { fontFamily: font.other.regular, fontSize: fontSize.FONT_SIZE_SMALL * 0.89, letterSpacing: 1 },
  error: {
    fontFamily: font.other.regular,
    fontSize: fontSize.FONT_SIZE_SMALL,
    color: color.status.red,
    alignSelf: 'center',
  },
  termCondition: { ...note, color: color.text.lightGray },
  termConditionRed: { ...note, color: color.status.red },
  bold: { fontFamily: font.other.bold },
});

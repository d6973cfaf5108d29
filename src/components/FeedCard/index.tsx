import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { DateFormat, type DateInput, getLocalDate, readDate } from '~/core/dates';
import { subStr } from '~/core/texts';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { PvImage } from '../PvImage';
import { PvMarkDownPreview } from '../PvMarkDownPreview';
import { PvText } from '../PvText';
import { PvTouchable } from '../PvTouchable';
import { PinButton } from './PinButton';

interface FeedCardProps {
  /** The author. */
  header?: string;
  headerNumberOfLines?: number;
  secondaryHeader?: string;
  /** Stands at the left; else a round picture of the name does. */
  badge?: ReactNode;
  name?: string;
  date?: DateInput;
  /** How long ago, in place of the day. */
  fromNowFormat?: boolean;
  /** The key of the words before the date. */
  subtitle?: string;
  /** Says that the post was edited. */
  isEdit?: string;
  /** Where the post was published. */
  target?: string;
  expiredDate?: string;
  incidentBadge?: ReactNode;
  onPinPress?: () => void;
  isPinned?: boolean | null;
  title?: string;
  customTitle?: ReactNode;
  /** In markdown. */
  detail?: string;
  /** A picture beside the detail. */
  icon?: string;
  children?: ReactNode;
  /** Stands under what can be pressed. */
  footer?: ReactNode;
  onPress?: () => void;
  toucheDisabled?: boolean;
  /** Sets the card apart from the one above. */
  isNewFeedStyle?: boolean;
  style?: StyleProp<ViewStyle>;
  testIDs?: { header?: string; date?: string; title?: string };
}

const titleLength = 200;

const describeDate = ({ date, fromNowFormat, subtitle }: FeedCardProps) => {
  if (!date) return '';
  if (fromNowFormat) return readDate(date).fromNow();
  return getLocalDate(date, DateFormat.DATE_WITH_TXT, subtitle ? t(subtitle) : undefined);
};

/** The frame that all posts of the feeds share. */
export const FeedCard = (props: FeedCardProps) => {
  const { header, secondaryHeader, name, isEdit, target, expiredDate, detail, icon, testIDs } = props;
  const hasPin = Boolean(props.onPinPress || props.isPinned);
  const dateLine = [describeDate(props), isEdit, target && `• ${target}`].filter(Boolean).join(' ');
  return (
    <View style={[styles.card, props.isNewFeedStyle && styles.apart, props.style]}>
      <PvTouchable disabled={props.toucheDisabled || !props.onPress} onPress={props.onPress}>
        <View style={styles.head}>
          {props.badge ?? (
            <View style={styles.badge}>
              <PvImage name={name} color={color.text.whiteText} />
            </View>
          )}
          <View style={gStyles.utils.flex1}>
            <Text testID={testIDs?.header} numberOfLines={props.headerNumberOfLines ?? 1} style={gStyles.text.bold14}>
              {header}
              {secondaryHeader ? <Text style={gStyles.text.gray14}>{` ${secondaryHeader}`}</Text> : null}
            </Text>
            <PvText title={dateLine} testID={testIDs?.date} style={gStyles.text.gray12} />
            {expiredDate ? <PvText title={expiredDate} style={gStyles.text.gray12} /> : null}
          </View>
          {props.incidentBadge}
          {hasPin && <View style={styles.pinPlace} />}
        </View>
        {props.title ? (
          <PvText
            hyperlink
            title={subStr(props.title, titleLength)}
            testID={testIDs?.title}
            style={[gStyles.text.bold16, styles.words]}
          />
        ) : null}
        {props.customTitle}
        {detail ? (
          <View style={[styles.words, icon && styles.row]}>
            {icon && <PvImage name={icon} size={wx(24)} />}
            <PvMarkDownPreview cutText markdownText={detail} containerStyle={gStyles.utils.flexShrink1} />
          </View>
        ) : null}
        {props.children}
      </PvTouchable>
      {hasPin && (
        <View style={styles.pin}>
          <PinButton isPinned={Boolean(props.isPinned)} onPress={props.onPinPress} />
        </View>
      )}
      {props.footer}
    </View>
  );
};

const styles = StyleSheet.create({
  card: { backgroundColor: color.mainBackground, paddingTop: wx(12) },
  apart: { ...gStyles.border.top, marginTop: wx(8) },
  head: { flexDirection: 'row', alignItems: 'center', gap: wx(12), paddingHorizontal: wx(16), paddingBottom: wx(8) },
  pinPlace: { width: wx(32) },
  // Over the card, not in it: a button in a button is out of reach for screen readers.
  pin: { position: 'absolute', top: wx(18), right: wx(16) },
  badge: {
    ...gStyles.utils.flexCenter,
    width: wx(44),
    height: wx(44),
    borderRadius: wx(22),
    backgroundColor: color.customColor.brand,
  },
  words: { paddingHorizontal: wx(16), paddingBottom: wx(8) },
  row: { flexDirection: 'row', gap: wx(8) },
});

/*
 * Lays out the upper part of an order's details: name, status and total first, then a list of
 * facts under its own heading. Times, place and recurrence are derived from the order by helpers,
 * whereas title, total and status come ready from the caller. The facts given as `children` stand
 * first, and a fact that doesn't apply to the order is left out. Only the date of purchase is
 * shown for each order.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconLine } from '~/components/IconLine';
import { PvHeader } from '~/components/PvHeader';
import { PvTag } from '~/components/PvTag';
import { PvText } from '~/components/PvText';
import { DateFormat, getLocalDate, getLocalDateWithFormat } from '~/core/dates';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { type MarketOrder, type MarketOrderStatus, tagColor } from '../../order';
import { getRecurSentence, orderDayPattern } from '../../recurSentence';
import { getLocation } from '../orderTexts';
import { getDueTime, getHours } from '../orderTimes';

interface OrderInfoProps {
  order: MarketOrder;
  /**
   * Without the quantity, which is added below.
   */
  title: string;
  total: string;
  /**
   * Left out, no tag is drawn; otherwise it is both the label's translation key and the key of its
   * colour.
   */
  status?: MarketOrderStatus;
  /** Beside the title. */
  mark?: ReactNode;
  /** Before the other facts. */
  children?: ReactNode;
}

/** What was ordered, for when and where, and how it stands. */
export const OrderInfo = ({ order, title, total, status, mark, children }: OrderInfoProps) => {
  // `day` falls back to an empty string so that the formatter below gets a string. It is read with
  // `orderDayPattern`, unlike `createdAt`, which needs no pattern.
  const { createdAt, day_selected: day = '', use_recurring_service: isRecurring } = order;
  const dueTime = getDueTime(order);
  const location = getLocation(order);
  // The filter drops the second part when the order doesn't recur, so no space is left at the end:
  // a title "Massage" with quantity 2 gives "Massage x2", and a recurring one "Massage x2"
  // followed by the translated word in brackets.
  const name = [`${title} x${order.quantity ?? 0}`, isRecurring && `(${t('RECURRING')})`].filter(Boolean).join(' ');
  return (
    <View>
      <View style={styles.head}>
        <View style={styles.title}>
          <PvText role="heading" title={name} style={[gStyles.text.bold20, gStyles.utils.flex1]} />
          {mark}
        </View>
        {status && <PvTag compact persistent label={t(status)} color={tagColor[status]} style={styles.status} />}
        <PvText title={total} style={gStyles.text.bold16} />
      </View>
      <PvHeader title={t('ORDER_DETAILS')} />
      <View style={styles.facts}>
        {children}
        {dueTime ? <IconLine icon="tabServices" text={dueTime} /> : null}
        <IconLine icon="calendar" text={`${t('PURCHASED_THE')} ${getLocalDate(createdAt, DateFormat.DATE)}`} />
        {order.use_time_slot && (
          <IconLine
            icon="clock"
            text={`${t('DUE_DATE')} ${getLocalDateWithFormat(day, DateFormat.DATE, orderDayPattern)}, ${getHours(order)}`}
          />
        )}
        {isRecurring && <IconLine icon="recurring" text={getRecurSentence(order)} />}
        {location ? <IconLine icon="location" text={location} /> : null}
      </View>
    </View>
  );
};

/**
 * `alignSelf` keeps the tag as wide as its label, since a column would stretch it, and the zero
 * margins line it up with the title.
 */
const styles = StyleSheet.create({
  head: { gap: wx(8), padding: wx(16), paddingBottom: wx(8) },
  title: { flexDirection: 'row', alignItems: 'flex-start', gap: wx(8) },
  status: { alignSelf: 'flex-start', marginLeft: 0, marginBottom: 0 },
  facts: { gap: wx(8), paddingHorizontal: wx(16), paddingBottom: wx(8) },
});

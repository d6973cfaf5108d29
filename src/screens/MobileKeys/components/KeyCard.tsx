import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconLine } from '~/components/IconLine';
import { PvText } from '~/components/PvText';
import { useCondo } from '~/core/buildings';
import { type DateInput, readDate } from '~/core/dates';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import type { MobileKeyCard } from '../mobileKeysRules';

interface KeyCardProps {
  condoId: string;
  card: MobileKeyCard;
  /** Several doors share a line. */
  isDense?: boolean;
  /** At the end of the row. */
  children?: ReactNode;
}

/** What a key opens, and when by the building's clock. */
export const KeyCard = ({ condoId, card, isDense, children }: KeyCardProps) => {
  const { fullName, info } = useCondo(condoId);
  const writeDay = (date: DateInput) => (date ? readDate(date, info?.timezone).format(t('DATE_FORMAT_NUMERIC')) : '-');
  const doors = (card.doorOperations ?? []).flatMap(({ operation, doors: names = [] }) =>
    names.map((name) => ({ id: `${operation} ${name}`, name })),
  );
  return (
    <View style={styles.card}>
      <View style={styles.facts}>
        <PvText title={fullName ?? ''} style={gStyles.text.bold16} />
        <View style={isDense ? styles.dense : styles.lines}>
          {doors.map(({ id, name }) => (
            <IconLine key={id} icon="keyLite" text={name} />
          ))}
        </View>
        <View style={styles.dense}>
          <IconLine icon="rightDoubleChevron" text={writeDay(card.startTime)} textStyle={gStyles.text.gray14} />
          <IconLine icon="leftDoubleChevron" text={writeDay(card.expireTime)} textStyle={gStyles.text.gray14} />
        </View>
      </View>
      {children}
    </View>
  );
};

const styles = StyleSheet.create({
  card: { ...gStyles.border.bottom, flexDirection: 'row', alignItems: 'center', gap: wx(16), padding: wx(16) },
  facts: { flex: 1, gap: wx(8) },
  lines: { gap: wx(4) },
  dense: { flexDirection: 'row', flexWrap: 'wrap', columnGap: wx(16), rowGap: wx(4) },
});

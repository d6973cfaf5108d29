import { StyleSheet, View } from 'react-native';
import { PvHeader } from '~/components/PvHeader';
import { PvText } from '~/components/PvText';
import { getLocalHour } from '~/core/dates';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import type { CompanyEntry, EmergencyContactBuilding } from './directoryEntries';

interface OpenDay {
  day: string;
  /** The hours at which it opens and closes; none for a day on which it is closed. */
  ranges?: (string | undefined)[][];
}

const DayRows = ({ days }: { days: OpenDay[] }) => (
  <View style={styles.days}>
    {days.map(({ day, ranges }) => (
      <View key={day} style={styles.day}>
        <PvText title={day} style={gStyles.text.regular14} />
        <View>
          {ranges?.map((hours) => (
            <PvText
              key={hours.join()}
              title={hours.map(getLocalHour).join(' - ')}
              style={[gStyles.text.regular14, gStyles.text.right]}
            />
          ))}
          {!ranges?.length && <PvText title={`(${t('CLOSED')})`} style={gStyles.text.gray14} />}
        </View>
      </View>
    ))}
  </View>
);

export const companyOpeningHours = ({ openingHours = {} }: CompanyEntry) => (
  <DayRows
    days={Object.entries(openingHours).map(([day, { opened, hours }]) => ({
      day: t(day.toUpperCase()),
      ranges: opened ? hours?.map(({ startHour, endHour }) => [startHour, endHour]) : undefined,
    }))}
  />
);

export const emergencyContactOpeningHours = ({ alwaysOpen, schedule }: EmergencyContactBuilding) =>
  alwaysOpen ? (
    <PvText title="24/24" style={[gStyles.text.regular14, styles.days]} />
  ) : (
    <DayRows
      days={schedule.map(({ dow, open, openHours }) => ({
        day: t('WEEKDAYS_LONG')[(([dow].flat(3)[0] ?? 0) + 6) % 7] ?? '',
        ranges: open ? openHours?.flat().map(({ start, end }) => [start, end]) : undefined,
      }))}
    />
  );

/** Hours under their heading. */
export const OpeningHoursSection = ({ children }: { children: React.ReactNode }) => (
  <View>
    <PvHeader title={t('OPENING_HOURS')} />
    {children}
  </View>
);

const styles = StyleSheet.create({
  days: { paddingHorizontal: wx(16), paddingBottom: wx(16) },
  day: { flexDirection: 'row', justifyContent: 'space-between', paddingVertical: wx(4) },
});

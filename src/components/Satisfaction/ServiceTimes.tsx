import { StyleSheet, View } from 'react-native';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { PvImage } from '../PvImage';
import { PvText } from '../PvText';
import { describeMoment, type RatingData } from './ratingData';

interface ServiceTimesProps {
  data: RatingData;
  providedIcon: string;
}

/** When the service was provided and asked for, as far as it is known. */
export const ServiceTimes = ({ data, providedIcon }: ServiceTimesProps) => {
  const lines = [
    { icon: providedIcon, label: t('SERVICE_PROVIDED_ON'), moment: describeMoment(data.provided) },
    { icon: 'calendar', label: t('SERVICE_REQUESTED_ON'), moment: describeMoment(data.requested) },
  ];
  return lines.map(({ icon, label, moment }) =>
    moment ? (
      <View key={label} style={styles.line}>
        <PvImage name={icon} size={wx(16)} />
        <PvText title={`${label} ${moment}`} style={[gStyles.text.regular14, gStyles.utils.flexShrink1]} />
      </View>
    ) : null,
  );
};

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: wx(8), paddingVertical: wx(2) },
});

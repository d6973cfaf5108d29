import { ScrollView, StyleSheet, View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvImageTouchable } from '~/components/PvImageTouchable';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { useCondoColors } from '~/core/buildings';
import { applyOpacityColor } from '~/core/colors';
import { getStatusTranslation } from '~/server/attendance';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import type { AttendanceStatusId } from '../attendanceTypes';
import { useAttendanceContext } from '../Context/attendanceContext';
import { AttendanceStatusImage } from './AttendanceStatusImage';

interface AttendanceListFilterProps {
  /** Offers "all" too. */
  enableAll?: boolean;
  /** Null for all. */
  selected: AttendanceStatusId | null;
  onSelect: (status: AttendanceStatusId | null) => void;
  onClose: () => void;
}

/** The statuses by which colleagues can be listed. */
export const AttendanceListFilter = ({ enableAll, selected, onSelect, onClose }: AttendanceListFilterProps) => {
  const { entityStatusListFiltered: statusList } = useAttendanceContext();
  const { primary } = useCondoColors();
  const options = [
    ...(enableAll ? [{ status: null, label: t('GUEST__STATUS_ALL') }] : []),
    ...statusList.map(({ _id }) => ({ status: _id, label: getStatusTranslation(_id, statusList) })),
  ];
  return (
    <View style={styles.sheet}>
      <View style={styles.header}>
        <PvText role="heading" title={t('FILTER_BY')} style={gStyles.text.bold16} />
        <PvImageTouchable name="close" aria-label={t('CLOSE')} onPress={onClose} containerStyle={styles.close} />
      </View>
      <ScrollView role="radiogroup" aria-label={t('FILTER_BY')} style={gStyles.utils.flexGrow0}>
        {options.map(({ status, label }) => {
          const isChosen = status === selected;
          return (
            <PvTouchable
              key={status ?? 'all'}
              role="radio"
              aria-checked={isChosen}
              aria-label={label}
              onPress={() => onSelect(status)}
              style={[styles.option, isChosen && { backgroundColor: applyOpacityColor(primary, 5) }]}
            >
              {status && <AttendanceStatusImage attendance={{ fullday: status }} />}
              <PvText title={label} bold={isChosen} style={[gStyles.text.regular14, gStyles.utils.flex1]} />
              {isChosen && <PvImage name="tickWhite" size={wx(20)} color="primary" />}
            </PvTouchable>
          );
        })}
      </ScrollView>
    </View>
  );
};

const styles = StyleSheet.create({
  sheet: { maxHeight: wx(500) },
  header: { minHeight: 56, alignItems: 'center', justifyContent: 'center' },
  close: { position: 'absolute', right: wx(16) },
  option: { flexDirection: 'row', alignItems: 'center', gap: wx(12), minHeight: 56, paddingHorizontal: wx(16) },
});

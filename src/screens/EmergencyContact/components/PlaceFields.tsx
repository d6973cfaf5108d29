import { StyleSheet, View } from 'react-native';
import { PvCondoInput } from '~/components/PvCondoInput';
import { PvHeader } from '~/components/PvHeader';
import { PvImageTouchable } from '~/components/PvImageTouchable';
import { PvRowButton } from '~/components/PvRowButton';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import type { ContactPlace } from '../contactRules';

interface PlaceFieldsProps {
  place: ContactPlace;
  /** Buildings in which the contact isn't yet. */
  freeCondoIds: string[];
  onChoose: (condoId: string) => void;
  onOpenHours: () => void;
  onRemove?: () => void;
}

/** A building in which the contact is listed, and the way to its hours there. */
export const PlaceFields = ({ place, freeCondoIds, onChoose, onOpenHours, onRemove }: PlaceFieldsProps) => (
  <View style={styles.place}>
    <View style={styles.building}>
      <View style={gStyles.utils.flex1}>
        <PvCondoInput
          required
          dontUpdateState
          module="emergencyContact"
          right="add"
          selectedCondo={place.id}
          condoIds={freeCondoIds}
          onChange={(condo) => condo && onChoose(condo._id)}
        />
      </View>
      {onRemove && <PvImageTouchable name="trash" aria-label={t('DELETE')} onPress={onRemove} />}
    </View>
    <PvHeader title={t('OPENING_HOURS')} />
    <PvRowButton title={t('SET_OPENING_TIMES')} onPress={onOpenHours} />
  </View>
);

const styles = StyleSheet.create({
  place: { ...gStyles.border.bottom, paddingVertical: wx(8) },
  building: { flexDirection: 'row', alignItems: 'center', gap: wx(8), paddingLeft: wx(16), paddingRight: wx(8) },
});

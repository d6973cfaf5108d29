import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { PvCondoInput } from '~/components/PvCondoInput';
import { PvHeader } from '~/components/PvHeader';
import { PvImageTouchable } from '~/components/PvImageTouchable';
import { PvSection } from '~/components/PvSection';
import { SelectWithArrow, type SelectWithArrowProps } from '~/components/SelectWithArrow';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';

interface PlaceListProps<Place extends { id: string }> {
  places: readonly Place[];
  onChange: (places: Place[]) => void;
  /** The buildings that a place can be in. */
  getCondoIds: (place: Place) => string[];
  /** A place in that building, of which nothing else has been said yet. */
  begin: (condoId: string) => Place;
  /** What a place asks for beside its building. */
  children: (place: Place, change: (part: Partial<Place>) => void) => ReactNode;
}

/** Something that a building asks for, under the row before it. */
export const PlaceSelect = (props: SelectWithArrowProps) => (
  <SelectWithArrow required {...props} style={styles.select} />
);

/** The buildings of a new account, each with what it asks for. The first one stays. */
export const PlaceList = <Place extends { id: string }>(props: PlaceListProps<Place>) => {
  const { places, onChange, getCondoIds, begin, children } = props;
  return places.map((place, index) => {
    const replace = (changed: Place) => onChange(places.map((other) => (other === place ? changed : other)));
    return (
      <View key={index}>
        <View style={styles.header}>
          <PvHeader title={t('BUILDING_AND_ROLES')} containerStyle={gStyles.utils.flex1} />
          {index > 0 && (
            <PvImageTouchable
              name="trash"
              aria-label={t('DELETE')}
              onPress={() => onChange(places.filter((other) => other !== place))}
            />
          )}
        </View>
        <PvSection borderTop borderBottom paddingHorizontal>
          <PvCondoInput
            required
            dontUpdateState
            selectedCondo={place.id || null}
            condoIds={getCondoIds(place)}
            onChange={(condo) => condo && condo._id !== place.id && replace(begin(condo._id))}
          />
        </PvSection>
        {children(place, (part) => replace({ ...place, ...part }))}
      </View>
    );
  });
};

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', paddingRight: wx(16) },
  select: { borderTopWidth: 0 },
});

import { ScrollView, StyleSheet, View } from 'react-native';
import { BottomSelectInput } from '~/components/BottomSelectInput';
import { PvImageTouchable } from '~/components/PvImageTouchable';
import { PvSpinner } from '~/components/PvSpinner';
import { type ScSpaceQueryInput, useGetScFloorsQuery, useGetScSubBuildingsQuery } from '~/graphql';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';

interface FiltersProps {
  condoId: string;
  filters: ScSpaceQueryInput;
  onChange: (filters: ScSpaceQueryInput) => void;
  reset: () => void;
}

type Place = { _id: string; label: string | null };
const toOption = ({ _id, label }: Place) => ({ value: _id, label: label ?? '' });

/** Narrows the spaces to a part of the building, and to a floor. It belongs to one building: another needs a new one. */
export const Filters = ({ condoId, filters, onChange, reset }: FiltersProps) => {
  const { subBuildingId, floorId } = filters;
  const subBuildings = useGetScSubBuildingsQuery({ variables: { condoId } });
  const floors = useGetScFloorsQuery({ variables: { condoId, subBuildingId } });
  if (subBuildings.loading) {
    return (
      <View style={[styles.bar, styles.loading]}>
        <PvSpinner visible isRelative size="small" />
      </View>
    );
  }
  const parts = subBuildings.data?.query ?? [];
  // The former ones stay until the floors of another part are there, and if they can't be had.
  const levels = (floors.data ?? floors.previousData)?.query ?? [];
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.bar}
      contentContainerStyle={styles.filters}
    >
      <View style={styles.reset}>
        <PvImageTouchable name="reset" size={wx(20)} aria-label={t('RESET_FILTER')} onPress={reset} />
      </View>
      {parts.length > 1 && (
        <BottomSelectInput
          variant="rounded"
          searchable
          modalTitle={t('SUB_BUILDING')}
          placeholder={t('ALL')}
          options={parts.map(toOption)}
          value={subBuildingId}
          onChange={(chosen) =>
            chosen ? onChange({ ...filters, subBuildingId: chosen, floorId: undefined }) : reset()
          }
        />
      )}
      {levels.length > 1 && (
        <BottomSelectInput
          variant="rounded"
          searchable
          modalTitle={t('FLOOR')}
          placeholder={t('ALL')}
          options={levels.map(toOption)}
          value={floorId}
          onChange={(chosen) => onChange({ ...filters, floorId: chosen })}
        />
      )}
    </ScrollView>
  );
};

const styles = StyleSheet.create({
  bar: { ...gStyles.border.bottom, flexGrow: 0, flexShrink: 0, backgroundColor: color.background.white },
  loading: { height: 44 + wx(16) },
  filters: { alignItems: 'center', gap: wx(8), paddingHorizontal: wx(16), paddingBottom: wx(16) },
  reset: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: color.cardBorder,
    borderRadius: 44,
  },
});

/*
 * Offers the parts of a building and its floors as two selections, with a button that resets them.
 * It holds no choice of its own: the chosen ids come in with `filters`, and each change goes out
 * through `onChange` or `reset`. The chosen part is also a variable of the floor query, so picking
 * another part asks for other floors.
 */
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
  /**
   * Gets the full set of filters, not just the changed one, so each call spreads the current ones
   * first.
   */
  onChange: (filters: ScSpaceQueryInput) => void;
  /**
   * Also called when the part is cleared, so it drops whatever else the parent resets, such as the
   * search text.
   */
  reset: () => void;
}

type Place = { _id: string; label: string | null };

interface PlaceFilterProps {
  title: string;
  places: readonly Place[];
  chosen?: string | null;
  /**
   * Undefined means that no place is chosen.
   */
  onChange: (id: string | undefined) => void;
}

/** Where there is but one place, there is nothing to choose. */
const PlaceFilter = ({ title, places, chosen, onChange }: PlaceFilterProps) =>
  places.length > 1 && (
    <BottomSelectInput
      variant="rounded"
      searchable
      modalTitle={title}
      placeholder={t('ALL')}
      options={places.map(({ _id, label }) => ({ value: _id, label: label ?? '' }))}
      value={chosen}
      onChange={onChange}
    />
  );

/** Narrows the spaces to a part of the building, and to a floor. It belongs to one building: another needs a new one. */
export const Filters = ({ condoId, filters, onChange, reset }: FiltersProps) => {
  // Choosing another part sets `floorId` to undefined, because a floor of the former part would
  // not fit the new one.
  const { subBuildingId, floorId } = filters;
  const subBuildings = useGetScSubBuildingsQuery({ variables: { condoId } });
  // Without a chosen part, `subBuildingId` is undefined and the floors are asked for by building
  // alone.
  const floors = useGetScFloorsQuery({ variables: { condoId, subBuildingId } });
  // Only the parts hold back the bar. If it waited for the floors too, it would turn into a
  // spinner each time another part is picked.
  if (subBuildings.loading) {
    return (
      <View style={[styles.bar, styles.loading]}>
        <PvSpinner visible isRelative size="small" />
      </View>
    );
  }
  // The former ones stay until the floors of another part are there, and if they can't be had.
  const levels = (floors.data ?? floors.previousData)?.query ?? [];
  // The reset button stays even where both selections are hidden for want of a second place.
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
      <PlaceFilter
        title={t('SUB_BUILDING')}
        places={subBuildings.data?.query ?? []}
        chosen={subBuildingId}
        onChange={(id) => (id ? onChange({ ...filters, subBuildingId: id, floorId: undefined }) : reset())}
      />
      <PlaceFilter
        title={t('FLOOR')}
        places={levels}
        chosen={floorId}
        onChange={(id) => onChange({ ...filters, floorId: id })}
      />
    </ScrollView>
  );
};

/**
 * The height while loading is that of the reset circle, 44, plus the bottom padding of the
 * filters, so the list below hardly moves when they appear.
 */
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

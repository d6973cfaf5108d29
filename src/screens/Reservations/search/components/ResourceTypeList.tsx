import type { ReactElement } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { TypeResourceCard, TypeResourceCardSkeleton } from '~/components/TypeResourceCard';
import { getTextForLang } from '~/core/texts';
import type { ScreenProps } from '~/navigation/types';
import { wx } from '~/theme';
import type { formatResourceTypeCardData } from '../resourceTypeCards';
import { getDefaultResourceFilters } from '../searchCriteria';

type TypeCard = ReturnType<typeof formatResourceTypeCardData>;

interface ResourceTypeListProps extends Pick<ScreenProps, 'push'> {
  typeOptions: readonly TypeCard[];
  isLoading: boolean;
  /** Stands before the first card. */
  prefixComponent?: ReactElement;
}

/** The kinds of things that can be booked, each of which leads to its own search. */
export const ResourceTypeList = ({ typeOptions, isLoading, prefixComponent, push }: ResourceTypeListProps) => {
  if (isLoading && typeOptions.length === 0) {
    return (
      <View style={[styles.list, styles.loading]}>
        {[0, 1, 2, 3, 4].map((place) => (
          <TypeResourceCardSkeleton key={place} />
        ))}
      </View>
    );
  }
  const onResourceTypePress = (option: TypeCard) =>
    push({
      screen: 'reservations.newBooking',
      title: getTextForLang(option, 'value-'),
      passProps: {
        filterCriteria: { types: [option.key], criteriaType: getDefaultResourceFilters().criteriaType },
        totalCount: option.number,
      },
    });
  return (
    <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.list}>
      {prefixComponent}
      {typeOptions.map((option) => (
        <TypeResourceCard key={option.key} item={option} onPress={() => onResourceTypePress(option)} />
      ))}
    </ScrollView>
  );
};

const styles = StyleSheet.create({
  list: { flexDirection: 'row', gap: wx(8), paddingHorizontal: wx(16), paddingVertical: wx(8) },
  loading: { overflow: 'hidden' },
});

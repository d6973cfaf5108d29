import { memo, useMemo } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { useCondoColors } from '~/core/buildings';
import { getTextColor } from '~/core/colors';
import { capitalize, toWord } from '~/core/texts';
import type { ScreenProps } from '~/navigation/types';
import type { Resource, ResourceFilterCriteria } from '~/screens/Booking';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { findResources, isDeskSearch } from '../foundResources';
import { useOpenResource } from '../useOpenResource';
import { DelayedComponent } from './DelayedComponent';
import { DeskCard, DeskCardSkeleton } from './DeskCard';
import { ResourceCardPlus, ResourceCardPlusMockUp } from './ResourceCardPlus';

/** How many resources a row shows of each kind. */
const MAX_NUM_ELEMENTS = 3;

interface ResourcesRowProps extends Pick<ScreenProps, 'push'> {
  title: string;
  /** Everything that can be booked in the building. */
  resources?: readonly Resource[];
  /** Of one kind of resource. */
  criteria: ResourceFilterCriteria;
  start: Date;
  isLoading: boolean;
  /** How many there are of the kind, whatever else is looked for. */
  totalCount?: number;
}

/** The first resources of a kind, and the way to the others. */
export const ResourcesRow = memo((props: ResourcesRowProps) => {
  const { title, resources, criteria, start, isLoading, totalCount, push } = props;
  const { primary } = useCondoColors();
  const { width } = useWindowDimensions();
  const open = useOpenResource(push, criteria);
  const found = useMemo(() => findResources(resources, criteria, start), [resources, criteria, start]);
  if (!isLoading && found.length === 0) return null;

  const cardWidth = width * 0.8;
  const isDesks = isDeskSearch(criteria);
  const further = found.length - MAX_NUM_ELEMENTS;
  const viewAll = () =>
    push({ screen: 'reservations.newBooking', title, passProps: { filterCriteria: criteria, totalCount } });

  const loading = (
    <View style={styles.cards}>
      {isDesks ? <DeskCardSkeleton num={3} /> : <ResourceCardPlusMockUp width={cardWidth} />}
    </View>
  );
  return (
    <View>
      <View style={styles.head}>
        <PvText role="heading" title={capitalize(toWord(title))} style={[gStyles.text.bold16, gStyles.utils.flex1]} />
        {!isLoading && further > 0 && (
          <PvTouchable onPress={viewAll} aria-label={`${t('RIE_VIEW_ALL')}, ${title}`} style={styles.link}>
            <PvText title={t('RIE_VIEW_ALL')} style={[gStyles.text.regular14, { color: getTextColor(primary) }]} />
          </PvTouchable>
        )}
      </View>
      {isLoading ? (
        loading
      ) : (
        <DelayedComponent delay={100} fallback={loading}>
          <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.cards}>
            {found
              .slice(0, MAX_NUM_ELEMENTS)
              .map(({ resource, status, booker }) =>
                isDesks ? (
                  <DeskCard key={resource._id} {...booker} resource={resource} resourceStatus={status} onPress={open} />
                ) : (
                  <ResourceCardPlus
                    key={resource._id}
                    resource={resource}
                    status={status}
                    width={cardWidth}
                    onPress={open}
                  />
                ),
              )}
            {further > 0 && (
              <PvTouchable onPress={viewAll} style={[styles.more, { width: wx(isDesks ? 100 : 134) }]}>
                <View style={styles.plus}>
                  <PvImage name="add" size={wx(24)} />
                </View>
                <PvText
                  title={`${t('VIEW_MORE')} (${further})`}
                  numberOfLines={2}
                  style={[gStyles.text.regular12, gStyles.text.center]}
                />
              </PvTouchable>
            )}
          </ScrollView>
        </DelayedComponent>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', minHeight: 44, gap: wx(16), paddingHorizontal: wx(16) },
  link: { minHeight: 44, justifyContent: 'center' },
  cards: { flexDirection: 'row', gap: wx(12), paddingHorizontal: wx(16), paddingTop: wx(4), paddingBottom: wx(16) },
  more: {
    alignItems: 'center',
    justifyContent: 'center',
    gap: wx(8),
    padding: wx(8),
    borderRadius: wx(8),
    backgroundColor: color.lightGray,
  },
  plus: {
    width: wx(40),
    height: wx(40),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: wx(20),
    backgroundColor: color.background.white,
  },
});

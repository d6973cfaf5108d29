import { StyleSheet, View } from 'react-native';
import { LoadFailure } from '~/components/LoadFailure';
import { PvImage } from '~/components/PvImage';
import { PvImageTouchable } from '~/components/PvImageTouchable';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { Skeleton } from '~/components/Skeleton';
import { getCondoNow, useCondoColors } from '~/core/buildings';
import { applyOpacityColor, getTextColor } from '~/core/colors';
import { toISOShortDate } from '~/core/dates';
import { capitalize } from '~/core/texts';
import { type EmptyCardData, WidgetWrapper } from '~/screens/Attendance';
import { color as colors, gStyles, wx } from '~/theme';
import { t } from '~/translations';

interface DisplayItem {
  _id: string;
  title?: string | null;
  hour: string;
  location?: string | null;
}

export interface WidgetDisplayInformationProps {
  items?: readonly DisplayItem[];
  /** How many of them the card has room for. */
  itemsToDisplay?: number;
  title: string;
  icon: string;
  /** Marks the rows. */
  color: string;
  emptyData: EmptyCardData;
  loading?: boolean;
  /** What there is couldn't be read; this asks again. */
  onRetry?: () => void;
  /** Nothing is added to a day that is over. */
  date?: Date;
  onPressItem?: (id: string) => void;
  seeMoreDetails?: () => void;
  /** A press on the card that has nothing to list. */
  onEmptyItems?: () => void;
  addItemButton?: { label: string; onPress: () => void };
}

const Row = ({ item: { title, hour, location }, onPress }: { item: DisplayItem; onPress?: () => void }) => (
  <PvTouchable disabled={!onPress} onPress={onPress} style={styles.rowText}>
    <View style={styles.line}>
      <PvText title={capitalize(title ?? '')} numberOfLines={1} style={[gStyles.text.bold14, gStyles.utils.flex1]} />
      <PvText title={hour} style={gStyles.text.regular12} />
    </View>
    {location ? (
      <View style={styles.line}>
        <PvImage name="location" size={wx(16)} color={colors.text.lightGray} />
        <PvText title={location} numberOfLines={1} style={[gStyles.text.gray12, gStyles.utils.flexShrink1]} />
      </View>
    ) : null}
  </PvTouchable>
);

/** A card with the first few things of a kind that a day holds, and the ways to more of them. */
export const WidgetDisplayInformation = ({
  items = [],
  itemsToDisplay = 2,
  title,
  icon,
  color,
  emptyData,
  loading,
  onRetry,
  date,
  onPressItem,
  seeMoreDetails,
  onEmptyItems,
  addItemButton,
}: WidgetDisplayInformationProps) => {
  const { primary } = useCondoColors();
  const isPast = date && toISOShortDate(date) < toISOShortDate(getCondoNow());
  const canAdd = addItemButton && !isPast;
  const hidden = items.length - itemsToDisplay;
  const isUnknown = items.length === 0 && (loading || onRetry);
  const edge = [styles.row, { borderColor: applyOpacityColor(color) }];

  const header = (
    <View style={[styles.line, canAdd && styles.besideButton]}>
      <PvImage name={icon} size={wx(32)} />
      <PvText
        title={isUnknown ? title : `${title} (${items.length})`}
        style={[gStyles.text.bold14, gStyles.utils.flexShrink1]}
      />
    </View>
  );
  const renderContent = () => {
    if (items.length > 0) {
      return (
        <View style={styles.card}>
          {header}
          {items.slice(0, itemsToDisplay).map((item) => (
            <View key={item._id} style={edge}>
              <Row item={item} onPress={onPressItem && (() => onPressItem(item._id))} />
            </View>
          ))}
          {hidden > 0 && (
            <PvTouchable onPress={seeMoreDetails} style={styles.more}>
              <PvText
                title={`+ ${hidden} ${t('MORE_PLUS')}`}
                style={[gStyles.text.regular14, gStyles.text.underlined, { color: getTextColor(primary) }]}
              />
            </PvTouchable>
          )}
        </View>
      );
    }
    if (isUnknown) {
      return (
        <View style={styles.card}>
          {header}
          {onRetry ? (
            <LoadFailure isFooter onRetry={onRetry} />
          ) : (
            [0, 1].map((row) => (
              <View key={row} style={edge}>
                <Skeleton style={styles.loading} />
              </View>
            ))
          )}
        </View>
      );
    }
    return (
      <PvTouchable disabled={!onEmptyItems} onPress={onEmptyItems} style={styles.card}>
        {header}
        <View style={styles.empty}>
          <PvImage name={emptyData.icon} size={wx(emptyData.height)} />
          <PvText title={emptyData.label} style={[gStyles.text.gray14, gStyles.text.center]} />
        </View>
      </PvTouchable>
    );
  };

  return (
    <WidgetWrapper style={gStyles.mh16}>
      {renderContent()}
      {canAdd && (
        <PvImageTouchable
          name="addCircle"
          color="primary"
          aria-label={addItemButton.label}
          onPress={addItemButton.onPress}
          containerStyle={styles.addButton}
        />
      )}
    </WidgetWrapper>
  );
};

const styles = StyleSheet.create({
  card: { gap: wx(8), padding: wx(16) },
  line: { flexDirection: 'row', alignItems: 'center', gap: wx(8) },
  besideButton: { marginRight: wx(32) },
  addButton: { position: 'absolute', top: wx(20), right: wx(16) },
  row: { borderLeftWidth: wx(4), paddingLeft: wx(8), borderRadius: wx(2) },
  rowText: { minHeight: 44, justifyContent: 'center', gap: wx(4) },
  loading: { width: '100%', height: wx(24), backgroundColor: colors.lightGray },
  more: { minHeight: 44, justifyContent: 'center', marginVertical: -wx(8) },
  empty: { alignItems: 'center', gap: wx(8) },
});

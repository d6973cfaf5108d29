import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { PvFilePreview } from '~/components/PvFilePreview';
import { PvTag } from '~/components/PvTag';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { DescriptionExcerpt } from '../../components/DescriptionExcerpt';
import type { MarketService } from '../../service';
import { getTypeLabel, labelColor } from '../catalogueRules';
import { PriceLine } from './PriceLine';

interface ServiceRowProps {
  service: MarketService;
  price: string;
  /** Whether tax is in the price. */
  tax: string;
  label?: keyof typeof labelColor;
  onPress: (service: MarketService) => void;
}

const pictureSize = wx(98);

/** A service in the catalogue. It is drawn again only when something that it shows has changed. */
export const ServiceRow = memo(({ service, price, tax, label, onPress }: ServiceRowProps) => {
  const [picture] = service.attachments ?? [];
  const type = getTypeLabel(service);
  return (
    <PvTouchable onPress={() => onPress(service)} style={styles.row}>
      <View aria-hidden style={styles.picture}>
        {picture && (
          <PvFilePreview
            disabled
            isDocumentWithoutTitle
            attachment={picture}
            section="marketPlace"
            fixedSize={pictureSize}
            resizeMode="cover"
          />
        )}
      </View>
      <View style={styles.texts}>
        <PvText title={service.title} numberOfLines={1} style={gStyles.text.bold16} />
        {(price || label) && (
          <View style={styles.line}>
            <PriceLine price={price} tax={tax} />
            {label && <PvTag compact persistent label={t(label)} color={labelColor[label]} />}
          </View>
        )}
        <DescriptionExcerpt description={service.description} style={styles.description} />
        {type ? <PvTag compact persistent invert label={type} style={styles.type} /> : null}
      </View>
    </PvTouchable>
  );
});

const styles = StyleSheet.create({
  row: { ...gStyles.border.bottom, flexDirection: 'row', gap: wx(12), marginLeft: wx(16), paddingVertical: wx(12) },
  picture: {
    overflow: 'hidden',
    width: pictureSize,
    height: pictureSize,
    borderRadius: 10,
    backgroundColor: color.lightGray,
    pointerEvents: 'none',
  },
  texts: { flex: 1, justifyContent: 'center', gap: wx(4), paddingRight: wx(16) },
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: wx(4), columnGap: wx(8) },
  description: { color: color.text.lightGray },
  type: { alignSelf: 'flex-start' },
});

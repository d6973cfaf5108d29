import { StyleSheet, View } from 'react-native';
import { parseCentPrice } from '~/core/money';
import type { Attachment } from '~/server/attachments';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { PvFilePreview } from '../PvFilePreview';
import { PvText } from '../PvText';
import { QuantityButtons } from '../QuantityButtons';
import { ServiceNote } from './ServiceNote';
import { isOutOfStock, keepToStock, type ServiceStock } from './serviceStock';

interface ExtraService extends ServiceStock {
  _id: string;
  name: string;
  description?: string | null;
  photo?: Attachment | null;
  /** For one, in cents. */
  priceInclVat?: number | null;
  /** How many were booked. */
  amount?: number | null;
}

export interface ServiceChoice {
  quantity: number;
  note?: string;
}

interface ExtraServiceCardProps extends Partial<ServiceChoice> {
  service: ExtraService;
  /** The building's. */
  currency?: string | null;
  isQuantityEditable?: boolean;
  isNoteEditable?: boolean;
  onChange?: (serviceId: string, choice: ServiceChoice) => void;
}

const StockLine = ({ service }: { service: ExtraService }) =>
  isOutOfStock(service) ? (
    <PvText title={t('RESA__OUT_OF_STOCK')} style={styles.warning} />
  ) : (
    <PvText
      title={`${t('NUMBER_AVAILABLE')} • ${service.unlimited ? t('UNLIMITED') : service.quantity}`}
      style={gStyles.text.gray12}
    />
  );

/** A service that can be ordered with a booking, or that was. */
export const ExtraServiceCard = ({
  service,
  quantity = 0,
  note,
  currency,
  onChange,
  ...props
}: ExtraServiceCardProps) => {
  const { isQuantityEditable = false, isNoteEditable = false } = props;
  const { _id, name, description, photo, priceInclVat, amount } = service;
  const isAvailable = !isOutOfStock(service);
  const count = amount || quantity;
  const order = (wanted: number) => onChange?.(_id, { quantity: keepToStock(wanted, service), note });
  return (
    <View style={[styles.card, quantity > 0 && gStyles.utils.mainBackground]}>
      <View style={styles.row}>
        <PvFilePreview
          attachment={photo ?? undefined}
          section="reservation"
          fixedSize={wx(86)}
          resizeMode="cover"
          roundedBorder
          errorContainerStyle={styles.noPhoto}
          disabled
        />
        <View style={styles.texts}>
          <PvText title={name} style={gStyles.text.bold14} />
          {isQuantityEditable && <StockLine service={service} />}
          {isQuantityEditable && description ? <PvText title={description} style={gStyles.text.gray14} /> : null}
          {priceInclVat ? <PvText title={parseCentPrice(priceInclVat, currency)} style={gStyles.text.bold16} /> : null}
        </View>
        {!isQuantityEditable && count > 0 && <PvText title={`x${count}`} style={gStyles.text.regular14} />}
        {isQuantityEditable && isAvailable && (
          <QuantityButtons
            name={name}
            quantity={quantity}
            canTakeLess={quantity > 0}
            canAddMore={keepToStock(quantity + 1, service) !== quantity}
            onLess={() => order(quantity - 1)}
            onMore={() => order(quantity + 1)}
          />
        )}
      </View>
      {isNoteEditable && isAvailable && quantity > 0 && (
        <ServiceNote serviceName={name} note={note} onChange={(text) => onChange?.(_id, { quantity, note: text })} />
      )}
      {!isNoteEditable && note ? <PvText title={note} style={gStyles.text.gray14} /> : null}
    </View>
  );
};

const styles = StyleSheet.create({
  card: {
    gap: wx(4),
    padding: wx(16),
    borderBottomWidth: 1,
    borderColor: color.cardBorder,
    backgroundColor: color.background.gray,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: wx(12) },
  noPhoto: { borderRadius: 10, backgroundColor: color.lightGray },
  texts: { flex: 1, gap: wx(4) },
  warning: { ...gStyles.text.regular12, color: color.text.lightRed },
});

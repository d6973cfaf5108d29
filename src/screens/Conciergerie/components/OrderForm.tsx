import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Alerts } from '~/components/alerts';
import { PvButton } from '~/components/PvButton';
import { PvHeader } from '~/components/PvHeader';
import { PvSelect } from '~/components/PvSelect';
import { PvText } from '~/components/PvText';
import { disableFloatNumbers } from '~/core/texts';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { formatAmount, getOpenDays, getSlots, isComplete, type Slot } from '../conciergeRules';
import { type BEAServicePrice, ProductType } from '../conciergeService';
import { DayField } from './DayField';
import { ErrorStrip } from './ErrorStrip';
import { PriceSummary } from './PriceSummary';

interface OrderFormProps {
  product: BEAServicePrice;
  isOrdering: boolean;
  onOrder: (quantity: string, slot?: Slot) => void;
}

const quantities = Array.from({ length: 101 }, (_, count) => ({ _id: String(count), label: String(count) }));

/** Asks how many of a product the user wants, or when. */
export const OrderForm = ({ product, isOrdering, onOrder }: OrderFormProps) => {
  const [quantity, setQuantity] = useState('1');
  const [day, setDay] = useState('');
  const [slotId, setSlotId] = useState('');
  const [error, setError] = useState('');

  const isBySlot = product.CodeProductType === ProductType.slot;
  const { Result, ProviderDisponibility: times } = product.providerDisponibility ?? {};
  const obstacle = isBySlot && !times ? Result?.ErrorDescription : undefined;
  useEffect(() => Alerts.standard(t('UNKNOWN_ERROR'), obstacle), [obstacle]);

  const slots = day && times ? getSlots(times, day) : [];
  const slot = slots.find(({ _id }) => _id === slotId);
  const chooseDay = (chosen: string) => {
    const isOpen = getSlots(times ?? [], chosen).length > 0;
    setDay(isOpen ? chosen : '');
    setSlotId('');
    setError(isOpen ? '' : t('ERROR_SELECTED_DATE'));
  };
  const isReady = !error && isComplete(product, quantity, slot);

  return (
    <>
      <ErrorStrip text={error} />
      <ScrollView style={gStyles.utils.flex1}>
        <View style={styles.product}>
          <PvText role="heading" title={product.Name} style={gStyles.text.bold18} />
          <PvText title={formatAmount(product.PublicPrice)} style={gStyles.text.regular16} />
          <PvText title={product.Comment} style={gStyles.text.gray14} />
          {obstacle ? <PvText title={obstacle} style={gStyles.text.regular14} /> : null}
        </View>
        {product.CodeProductType === ProductType.quantity && (
          <PvSelect
            required
            displayArrow
            label={t('QUANTITY')}
            placeholder={t('SELECT_QUANTITY')}
            options={quantities}
            selected={quantity === '0' ? '' : quantity}
            onSelect={(id) => setQuantity(disableFloatNumbers(id))}
            style={styles.field}
          />
        )}
        {isBySlot && times && (
          <>
            <PvHeader title={t('TIME_SLOT')} textStyle={styles.heading} />
            <DayField day={day} openDays={getOpenDays(times)} onChange={chooseDay} />
            {slots.length > 0 && (
              <PvSelect
                required
                displayArrow
                label={t('SELECT_AVAILABLE_TIME')}
                placeholder={t('SELECT_TIME')}
                options={slots}
                selected={slot?._id}
                onSelect={setSlotId}
                style={styles.field}
              />
            )}
          </>
        )}
      </ScrollView>
      <PriceSummary product={product} quantity={quantity} />
      <PvButton
        title={t('VALIDATE')}
        isLoading={isOrdering}
        disabled={!isReady || isOrdering}
        useDisabledStyle
        onPress={() => onOrder(quantity, slot)}
        style={styles.button}
      />
    </>
  );
};

const styles = StyleSheet.create({
  product: { gap: wx(8), padding: wx(16) },
  heading: { textTransform: 'uppercase' },
  field: { marginLeft: wx(16), paddingRight: wx(8) }, // in line with the row of the day
  button: { marginHorizontal: wx(16), marginBottom: wx(16), minHeight: 44 },
});

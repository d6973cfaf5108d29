/*
 * Picks one block to show from the state that `getPaymentState` finds in the order: a warning with
 * a link to change the card, the card with a field for its check number, a plain warning, or the
 * lines of a settled payment. It sends nothing itself. The parent holds the typed number and acts
 * on the callbacks.
 */
import { StyleSheet, View } from 'react-native';
import { PaymentLines } from '~/components/PaymentLines';
import { PvHeader } from '~/components/PvHeader';
import { PvManagerInput } from '~/components/PvManagerInput';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { useCondo } from '~/core/buildings';
import { disableFloatNumbers } from '~/core/texts';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import type { MarketOrder } from '../../order';
import { getCard, getPaymentLines, getPaymentState } from '../orderPayment';

/** The digits on the back of a card. */
export const cvcLength = 3;

interface OrderPaymentProps {
  order: MarketOrder;
  /** What the user has typed of the card's check number. */
  cvc: string;
  /**
   * Gets the text after `disableFloatNumbers`. The parent must pass it back as `cvc`, as the field
   * shows only that value.
   */
  onChangeCvc: (cvc: string) => void;
  onChangeCard: () => void;
  /**
   * Blocks the link for changing the card; the field for the check number stays open meanwhile.
   */
  isBusy: boolean;
}

/** How the occupant's order is paid, and what they can do where it isn't. */
export const OrderPayment = ({ order, cvc, onChangeCvc, onChangeCard, isBusy }: OrderPaymentProps) => {
  // Only the settled case uses the currency, but a hook has to run on every render in the same
  // order, so it stands before the switch.
  const { currency } = useCondo(order.condoId);
  switch (getPaymentState(order)) {
    case 'refused':
      return (
        <PaymentLines lines={[{ icon: 'warning', text: t('PAYMENT_FAILED') }]}>
          <PvTouchable disabled={isBusy} onPress={onChangeCard} style={styles.link}>
            <PvText title={t('CHANGE_PAYMENT')} style={[gStyles.text.regular14, gStyles.text.underlined]} />
          </PvTouchable>
        </PaymentLines>
      );
    // The card is shown above the field to tell whose number is asked for. `maxLength` only caps
    // the input: one or two digits are passed on too, so whoever submits the number has to compare
    // its length with `cvcLength`.
    case 'unconfirmed':
      return (
        <View>
          <PaymentLines lines={[getCard(order)]} />
          <PvHeader title={t('CONFIRM_CVC')} />
          <PvManagerInput
            required
            secureTextEntry
            hideCurrentLength
            label={t('CVC_LONG')}
            placeholder="000"
            keyboardType="numeric"
            autoComplete="cc-csc"
            maxLength={cvcLength}
            value={cvc}
            onChangeText={(text) => onChangeCvc(disableFloatNumbers(text))}
            containerStyle={gStyles.mh16}
          />
        </View>
      );
    case 'cancelled':
      return <PaymentLines lines={[{ icon: 'warning', text: t('PAYMENT_CANCELLED') }]} />;
    case 'settled':
      return <PaymentLines lines={getPaymentLines(order, currency)} />;
    // Any other state shows nothing, not even a heading.
    default:
      return null;
  }
};

/**
 * The minimum height keeps a single line of text easy to press.
 */
const styles = StyleSheet.create({ link: { minHeight: 44, justifyContent: 'center', paddingHorizontal: wx(16) } });

import { StyleSheet, View } from 'react-native';
import { Alerts } from '~/components/alerts';
import { PvSpinner } from '~/components/PvSpinner';
import { PvText } from '~/components/PvText';
import { QuantityButtons } from '~/components/QuantityButtons';
import { useAttempt } from '~/core/hooks';
import { tellFailure } from '~/server/errorText';
import { createSender } from '~/server/sendOnce';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { type CartLine, circlesService } from '../circlesService';
import { getPriceText } from '../circlesTexts';

interface CartCardProps {
  line: CartLine;
  condoId: string;
  currency: string;
  /** Reads the cart again: the server alone knows what is in it. */
  refresh: () => Promise<void>;
}

/** A product in the cart, of which there can be more or fewer. */
export const CartCard = ({ line, condoId, currency, refresh }: CartCardProps) => {
  const { reference, name, comment, quantity } = line;
  const { isBusy, attempt } = useAttempt();
  const change = (send: typeof circlesService.addToCart | typeof circlesService.removeFromCart) =>
    attempt(async () => {
      const sendOnce = createSender(); // the next press means one more
      await sendOnce({
        send: () => send(condoId, reference),
        look: () => circlesService.countInCart(condoId, reference),
        known: () => [`${quantity}`],
      }).catch(tellFailure);
      await refresh();
    });
  const remove = () => change(circlesService.removeFromCart);
  const takeOne = () => {
    if (quantity > 1) void remove();
    else Alerts.confirm(t('CIRCLES__DELETE_TITLE'), t('CIRCLES__DELETE_SUBTITLE'), () => void remove(), t('DELETE'));
  };
  return (
    <View style={styles.card}>
      <View style={styles.texts}>
        <PvText title={name} style={gStyles.text.bold14} />
        {comment ? <PvText title={comment} style={gStyles.text.gray14} /> : null}
        <PvText title={getPriceText(line, currency)} style={gStyles.text.bold20} />
      </View>
      {isBusy ? (
        <View style={styles.spinner}>
          <PvSpinner visible isRelative size="small" />
        </View>
      ) : (
        <QuantityButtons
          name={name}
          quantity={quantity}
          color="primary"
          onLess={takeOne}
          onMore={() => void change(circlesService.addToCart)}
        />
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  card: { ...gStyles.border.bottom, flexDirection: 'row', alignItems: 'center', gap: wx(16), padding: wx(16) },
  texts: { flex: 1, gap: wx(4) },
  spinner: { width: wx(92), height: wx(24) },
});

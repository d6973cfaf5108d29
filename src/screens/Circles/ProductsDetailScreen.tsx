import { useEffect, useRef, useState } from 'react';
import { type ScrollViewInstance, StyleSheet, View } from 'react-native';
import { showToast } from '~/components/alerts';
import { ServiceNote } from '~/components/ExtraServiceCard/ServiceNote';
import { PvImage } from '~/components/PvImage';
import { PvPageContent } from '~/components/PvPageContent';
import { PvText } from '~/components/PvText';
import { QuantityButtons } from '~/components/QuantityButtons';
import { ReservationSummary } from '~/components/ReservationSummary';
import { useCondo } from '~/core/buildings';
import { useAttempt, useIsOpen } from '~/core/hooks';
import { dismissAllModals, showModal } from '~/navigation/operations';
import { KeyboardScrollView } from '~/platform/keyboard';
import { canSlide } from '~/platform/motion';
import { tellFailure } from '~/server/errorText';
import { createSender } from '~/server/sendOnce';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { getLongText, isQuantityLocked } from './circlesRules';
import { circlesService, type Product } from './circlesService';
import { getPriceText } from './circlesTexts';
import { useCurrency } from './useCurrency';

/** A product, to be put into the cart. */
const ProductsDetailScreen = ({ product }: { product: Product }) => {
  const condoId = useCondo().id ?? '';
  const currency = useCurrency();
  const { isBusy, attempt } = useAttempt();
  const [sendOnce] = useState(createSender);
  const [quantity, setQuantity] = useState(0);
  const [note, setNote] = useState<string>();
  const isOpen = useIsOpen();
  const { reference, name, price = 0, imageUrl } = product;

  // The summary waits for the last of several quick taps: its button would come to lie under the finger.
  const [isCounted, setCounted] = useState(false);
  const page = useRef<ScrollViewInstance>(null);
  useEffect(() => {
    if (quantity === 0) return setCounted(false);
    const timer = setTimeout(() => setCounted(true), 500);
    return () => clearTimeout(timer);
  }, [quantity]);

  const add = () =>
    attempt(async () => {
      await sendOnce({
        choice: [quantity, note],
        send: () => circlesService.addToCart(condoId, reference, quantity, note),
        look: () => circlesService.countInCart(condoId, reference),
      });
      if (!isOpen.current) return showToast({ type: 'success', text: t('SUCCESSFULLY_SAVED') });
      await dismissAllModals();
      return showModal({ screen: 'circles.cart' });
    }, tellFailure);

  const longText = getLongText(product);
  const description = longText ? <PvText hyperlink title={longText} style={gStyles.text.gray14} /> : null;
  const priceText = <PvText title={getPriceText(product, currency)} style={gStyles.text.bold20} />;
  const canChoose = !isQuantityLocked(product);
  const buttons = (
    <QuantityButtons
      name={name}
      quantity={quantity}
      color="primary"
      canTakeLess={canChoose}
      canAddMore={canChoose}
      onLess={() => setQuantity((count) => Math.max(count - 1, 0))}
      onMore={() => setQuantity((count) => count + 1)}
    />
  );
  const total = Math.round(quantity * price * 100);
  return (
    <PvPageContent border style={gStyles.utils.mainBackground}>
      <KeyboardScrollView ref={page} style={gStyles.utils.flex1}>
        {imageUrl ? (
          <>
            <View style={styles.texts}>
              <PvText title={name} numberOfLines={2} style={gStyles.text.bold24} />
              {priceText}
              {description}
            </View>
            <PvImage name={imageUrl} isRawUrl resizeMode="cover" style={styles.picture} />
            <View style={styles.row}>
              <PvText title={t('QUANTITY')} style={gStyles.text.bold14} />
              {buttons}
            </View>
          </>
        ) : (
          <View style={styles.row}>
            <View style={[gStyles.utils.flex1, styles.short]}>
              <PvText title={name} style={gStyles.text.bold14} />
              {description}
              {priceText}
            </View>
            {buttons}
          </View>
        )}
        <View style={styles.note}>
          <ServiceNote serviceName={name} note={note} onChange={setNote} />
        </View>
      </KeyboardScrollView>
      {isCounted && (
        <View onLayout={() => page.current?.scrollToEnd({ animated: canSlide() })}>
          <ReservationSummary
            total={total}
            currency={currency}
            showDetails={false}
            showTaxesText={total > 0}
            buttonText={t('ADD_TO_CART')}
            isLoading={isBusy}
            onPress={() => void add()}
          />
        </View>
      )}
    </PvPageContent>
  );
};
export default ProductsDetailScreen;

const styles = StyleSheet.create({
  texts: { gap: wx(8), padding: wx(16) },
  short: { gap: wx(4) },
  picture: { width: '100%', aspectRatio: 1, backgroundColor: color.lightGray },
  row: {
    ...gStyles.border.bottom,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: wx(16),
    padding: wx(16),
  },
  note: { ...gStyles.border.bottom, paddingHorizontal: wx(16), paddingTop: wx(4), paddingBottom: wx(12) },
});

import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { PvButton } from '~/components/PvButton';
import { PvErrorBox } from '~/components/PvErrorBox';
import { PvHeader } from '~/components/PvHeader';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSelect } from '~/components/PvSelect';
import { PvText } from '~/components/PvText';
import { PvWarning } from '~/components/PvWarning';
import { PvWebView } from '~/components/PvWebView';
import { useCondo, useUser } from '~/core/buildings';
import { isWebAddress, withLabel } from '~/core/texts';
import { showModal } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { KeyboardScrollView } from '~/platform/keyboard';
import { useSendingWithCode } from '~/screens/Booking';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { isOutOfStock } from '../offer';
import type { MarketOrder } from '../order';
import { getNoticeText } from '../orders/orderTimes';
import { getTitle as getCategoryTitle, type MarketCategoryNode, type MarketService } from '../service';
import { useBasketButton } from '../useBasketButton';
import { DeliveryChoice } from './components/DeliveryChoice';
import { fieldStyles } from './components/fieldStyles';
import { OrderDay } from './components/OrderDay';
import { OrderSummary } from './components/OrderSummary';
import { PvCompanyCreditTabAndPromo } from './components/PvCompanyCreditTabAndPromo';
import { ServiceFacts } from './components/ServiceFacts';
import { SpecialRequest } from './components/SpecialRequest';
import { getLargestQuantity, isPriced, parseDelivery } from './orderRules';
import { useOrderForm } from './useOrderForm';
import { getItemId } from './useOrderMeans';
import { type OrderOpening, useOrderSubmission } from './useOrderSubmission';

export interface OrderFormProps extends OrderOpening, Pick<ScreenProps, 'componentId' | 'setButtons'> {
  service: MarketService;
  /** Of a variant. */
  parent?: MarketService;
  /** The basket's line that is edited. */
  line?: MarketOrder;
  /** The variant among the categories of its service. */
  category?: MarketCategoryNode;
  reservationTitle?: string;
  description?: string;
}

const PartnerButton = ({ address }: { address: string }) => {
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <PvButton title={t('KNOW_MORE')} onPress={() => setOpen(true)} style={gStyles.m16} />
      <PvWebView isVisible={isOpen} source={{ uri: address }} scrollEnabled onClose={() => setOpen(false)} />
    </>
  );
};

/** What is sold in variants is ordered as one of these. */
const VariantButton = ({ service, goToUpcoming }: Pick<OrderFormProps, 'service' | 'goToUpcoming'>) => (
  <PvButton
    title={t('SELECT_CATEGORY')}
    onPress={() =>
      showModal({
        screen: 'marketPlace.categoriesSelector',
        passProps: { itemId: service._id, categories: service.categories ?? [], goToUpcoming },
      })
    }
    style={gStyles.m16}
  />
);

/** A service, and under it what is needed to order it. */
export const OrderForm = ({ service, parent, category, componentId, setButtons, ...opening }: OrderFormProps) => {
  // It changes as soon as it is saved.
  const [line] = useState(opening.line);
  const condo = useCondo(service.condoId);
  const isManager = useUser().role === 'manager';
  const form = useOrderForm(service, condo, line);
  const { draft, change, amounts, choice } = form;
  const { isSaving, submit } = useOrderSubmission({ ...opening, form, service, lineId: line?._id, componentId });
  const { codeField, isSettling, press } = useSendingWithCode(() => form.canSubmit && submit());
  useBasketButton(setButtons, {
    condoId: service.condoId,
    goToUpcoming: opening.goToUpcoming,
    isHidden: line !== undefined,
  });

  const hasVariants = Boolean(service.multiple_article) && !service.isThirdParty;
  const isSoldOut = isOutOfStock(service);
  const priced = isPriced(service);
  const title = (category && getCategoryTitle(category)) || opening.reservationTitle || service.title || '';
  const count = Number.parseInt(draft.quantity, 10);
  const quantities = Array.from({ length: getLargestQuantity(service) }, (_, place) => String(place + 1));

  const getTextBtn = () => {
    if (!priced) return t('VALIDATE');
    if (line) return t('SAVE');
    if (isSoldOut) return t('OUT_OF_ORDER');
    return t(service.pay_outside_platform ? 'CONFIRM' : 'ADD_TO_CART');
  };
  const notice = getNoticeText(service);

  return (
    <PvPageContent border style={gStyles.utils.mainBackground}>
      <PvErrorBox text={form.error} />
      <KeyboardScrollView style={gStyles.utils.flex1} contentContainerStyle={gStyles.pb16}>
        <ServiceFacts {...{ title, service, parent, condo }} description={opening.description} />
        {service.isThirdParty && isWebAddress(service.link_third_party) && (
          <PartnerButton address={service.link_third_party} />
        )}
        {hasVariants && <VariantButton service={service} goToUpcoming={opening.goToUpcoming} />}
        {!service.isThirdParty && !hasVariants && (
          <>
            {priced && (
              <PvSelect
                label={t('QUANTITY')}
                required
                title={t('SELECT_QUANTITY')}
                placeholder={t(isSoldOut ? 'OUT_OF_ORDER' : 'SELECT_QUANTITY')}
                options={quantities.map((quantity) => ({ _id: quantity, label: quantity }))}
                selected={isSoldOut ? '' : draft.quantity}
                isEmptyChoiceAllowed={false}
                displayArrow
                disabled={isSoldOut || isSaving}
                onSelect={(quantity) => change({ quantity })}
                style={fieldStyles.select}
              />
            )}
            <DeliveryChoice
              options={parseDelivery(service, condo)}
              chosen={draft.delivery}
              onChange={(delivery) => change({ delivery })}
              disabled={isSaving}
            />
            {service.use_time_slot && <OrderDay form={form} service={service} disabled={isSaving} />}
            {priced && !service.pay_outside_platform && !isManager && (
              <>
                <PvHeader title={t('RESERVATION__PAYMENT_DETAILS')} containerStyle={styles.header} />
                <PvCompanyCreditTabAndPromo
                  condo={condo}
                  means={form.means}
                  price={amounts.price}
                  selected={choice}
                  onChange={form.choose}
                  forceDisable={draft.use_recurring_service}
                  resourceId={getItemId(service)}
                  promoCode={form.promoCode}
                  applyPromoCode={form.setPromoCode}
                  codeField={codeField}
                />
              </>
            )}
            {service.allowComment && <SpecialRequest form={form} stored={line?.attachments} disabled={isSaving} />}
            {priced && (
              <>
                <PvHeader title={t('SUMMARY')} containerStyle={styles.header} />
                <OrderSummary
                  title={count > 1 ? `${title} (x${count})` : title}
                  vat={service.vat}
                  amounts={amounts}
                  choice={choice}
                  promoCode={form.promoCode}
                  currency={condo.currency}
                />
              </>
            )}
            {isSoldOut && !priced && <PvText role="alert" title={t('OUT_OF_ORDER')} style={styles.soldOut} />}
            <PvButton
              title={getTextBtn()}
              disabled={!form.canSubmit || isSaving}
              useDisabledStyle
              isLoading={isSaving || isSettling}
              onPress={press}
              style={gStyles.m16}
            />
            {service.pay_outside_platform && (
              <PvWarning
                text={`${t('MARKETPLACE__PAY_OUTSIDE_WARNING')}\n${withLabel(t('PAYMENT_LOCATION'), service.payment_location ?? '')}`}
              />
            )}
            {notice && <PvWarning text={notice} />}
          </>
        )}
      </KeyboardScrollView>
    </PvPageContent>
  );
};

const styles = StyleSheet.create({
  header: { paddingTop: wx(24) },
  soldOut: { ...gStyles.text.regular14, color: color.status.red, paddingTop: wx(24), paddingHorizontal: wx(16) },
});

import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { Loaded } from '~/components/Loaded';
import { PvArrowContainer } from '~/components/PvArrowContainer';
import { PvButton } from '~/components/PvButton';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvErrorBox } from '~/components/PvErrorBox';
import { PvHeader } from '~/components/PvHeader';
import { PvPageContent } from '~/components/PvPageContent';
import { SwipeRow } from '~/components/SwipeRow';
import { useCondoColors } from '~/core/buildings';
import { getTextColor } from '~/core/colors';
import { useLoadable } from '~/core/hooks';
import { dismissModal, showModal } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { color, gStyles } from '~/theme';
import { t } from '~/translations';
import type { BasketLine, MarketBasket } from '../basket';
import { checkPaidBasketQuantity, checkTimeSlotUnavailable, getCreditsTabAndPromoUsed } from '../basketService';
import { getVariantTitle } from '../service';
import { countReductions, getAmountToPay, getLinePrice, getPhase, getTakenNotes, getWarnings } from './basketRules';
import { PhaseSteps } from './components/PhaseSteps';
import { PurchaseLine } from './components/PurchaseLine';
import { TotalRows } from './components/TotalRows';
import { getReductionRows, getTotalRows } from './totals';
import { useBasket, useLineDeletion } from './useBasket';

interface BasketProps extends Pick<ScreenProps, 'componentId' | 'push'> {
  /** Shows the orders of the screen that opened the basket. */
  goToUpcoming?: () => void;
}

interface FullBasketProps extends BasketProps, Omit<ReturnType<typeof useBasket>, 'basket' | 'publication'> {
  basket: MarketBasket;
}

const FullBasket = ({ basket, condo, condoId, services, rights, isManager, ...screen }: FullBasketProps) => {
  const { componentId, goToUpcoming, push } = screen;
  const { primary } = useCondoColors();
  const { currency } = condo;
  /** The sums would leave the lines no room. */
  const isLow = useWindowDimensions().height < 640;
  const { isDeleting, deleteLine } = useLineDeletion(condoId);
  // Everything is asked anew when the basket has changed; what was known stays until then.
  const watched = [basket, rights.canUseCompanyCredits, rights.canUseCompanyTab, rights.canUsePersoCredits];
  // The checkout may have found out that others were quicker.
  const onReturn = { componentId, refreshOnFocus: true };
  const { data: stock } = useLoadable(() => checkPaidBasketQuantity(condoId), watched, onReturn);
  const { data: lostSlots } = useLoadable(() => checkTimeSlotUnavailable(condoId), watched, onReturn);
  const reductions = useLoadable(() => getCreditsTabAndPromoUsed(condoId), watched);
  const { servicesCredits = {}, promoCodes, leftToPay = 0 } = reductions.data ?? {};

  const { isBook, hasTwoSteps, lines } = getPhase(basket.services ?? []);
  /** What is paid elsewhere is booked without them. */
  const hasFailed = reductions.hasFailed && !isBook;
  const creditsAndTab = countReductions(servicesCredits, rights);
  const taken = {
    creditsUsed: creditsAndTab.credits,
    creditsInEuro: creditsAndTab.creditsInEuro,
    persoCreditsUsed: creditsAndTab.persoCredits,
    persoCreditsInEuro: creditsAndTab.persoCreditsEuro,
    tabUsed: creditsAndTab.tab,
    allCodeReduc: promoCodes?.allReduc,
  };
  // Managers see what their company pays in the sums alone.
  const lineRights = isManager ? { ...rights, canUseCompanyCredits: false, canUseCompanyTab: false } : rights;

  const finish = async () => {
    if (isBook) await dismissModal(componentId); // the receipt has only taken the checkout with it
    goToUpcoming?.();
  };

  const confirmPay = () =>
    showModal({
      screen: 'marketPlace.termsAndConditions',
      passProps: {
        forModal: 'marketPlace.basket',
        basketId: basket._id,
        isBook,
        total: getAmountToPay(lines, creditsAndTab, promoCodes?.allReduc),
        creditsAndTab,
        promoCode: promoCodes,
        // With lines left to pay, it goes on here.
        goToUpcoming: isBook && hasTwoSteps ? undefined : finish,
      },
    });

  const drawLine = (line: BasketLine) => {
    const { marketReservationsId, serviceId, quantity, description } = line;
    const title = getVariantTitle(services, serviceId) || line.title;
    const service = services.find(({ _id }) => _id === serviceId);
    // What is withdrawn has no price any more, so that nothing of the basket has.
    const isWithdrawn = reductions.hasFailed && !service;
    const reduction = {
      credits: servicesCredits[marketReservationsId],
      promo: promoCodes?.servicesPromoCodes?.[marketReservationsId],
    };
    return (
      <SwipeRow
        key={marketReservationsId}
        icon="trash"
        label={`${t('DELETE')} ${title ?? ''}`}
        disabled={isDeleting}
        onPress={() => deleteLine({ marketReservationsId, serviceId, title: line.title, type: service?.type })}
      >
        <PvArrowContainer
          paddingHorizontal={16}
          paddingVertical={12}
          onPress={() =>
            push({
              screen: 'marketPlace.basketItem',
              passProps: { marketReservationsId, serviceId, title, ...reduction },
            })
          }
        >
          <PurchaseLine
            {...{ title, quantity, description }}
            excerptLength={20}
            notes={[
              ...(isWithdrawn ? [{ text: t('WARNING_SERVICE_DELETED_TITLE'), color: getTextColor(primary) }] : []),
              ...getWarnings(line, { stock, lostSlots }, getTextColor(primary)),
              ...getTakenNotes(line, reduction, lineRights, currency),
            ]}
            {...getLinePrice(line, condo)}
          />
        </PvArrowContainer>
      </SwipeRow>
    );
  };

  const summary = (
    <>
      <PvHeader title={t('SUMMARY')} containerStyle={styles.header} />
      <TotalRows
        rows={[
          ...getTotalRows(lines, currency),
          // They are taken off what is paid here.
          ...(isBook ? [] : getReductionRows(taken, leftToPay, currency)),
        ]}
      />
    </>
  );
  return (
    <>
      <ScrollView style={gStyles.utils.flex1}>
        {hasTwoSteps && <PhaseSteps isBook={isBook} />}
        <PvHeader title={t('SERVICE_ITEM')} containerStyle={styles.header} />
        {lines.map(drawLine)}
        {isLow && summary}
      </ScrollView>
      <View style={styles.foot}>
        {!isLow && summary}
        <PvErrorBox text={hasFailed ? t('ERROR_OCCURED') : undefined} />
        {hasFailed ? (
          <PvButton title={t('RETRY')} onPress={reductions.retry} style={gStyles.m16} />
        ) : (
          <PvButton
            title={t(isBook ? 'CONFIRM_AND_BOOK' : 'CONFIRM_AND_PAY')}
            disabled={reductions.isLoading}
            useDisabledStyle
            onPress={confirmPay}
            testID="confirm-basket-button"
            style={gStyles.m16}
          />
        )}
      </View>
    </>
  );
};

/** What the user is about to order, with what it comes to. */
const MarketBasketScreen = (props: BasketProps) => {
  const { basket, publication, ...state } = useBasket();
  return (
    <PvPageContent border>
      <Loaded from={publication}>
        {basket?.services?.length ? (
          <FullBasket {...props} {...state} basket={basket} />
        ) : (
          <PvEmptyData title={t('EMPTY_BASKET_TITLE')} />
        )}
      </Loaded>
    </PvPageContent>
  );
};
export default MarketBasketScreen;

const styles = StyleSheet.create({
  header: { backgroundColor: color.background.gray },
  foot: gStyles.border.top,
});

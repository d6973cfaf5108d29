/*
 * Offers the means of payment as tiles, explains the selected ones, and adds the promo code field.
 * `listMeans` turns balances, rights and the current choice into one list, from which both tiles
 * and explanations are drawn. The choice itself belongs to the parent: taps and the two effects
 * only call `onChange`, and the result returns through `selectedMethods`. The effects correct the
 * choice without a tap, by selecting the only means there is and by dropping a company tab that is
 * not needed.
 */
import { useEffect, useEffectEvent } from 'react';
import { StyleSheet, View } from 'react-native';
import { displayPriceWithCurrency, resaNumberFormat } from '~/core/money';
import { withLabel } from '~/core/texts';
import { wx } from '~/theme';
import { t } from '~/translations';
import type { PaymentMethodChoice, PriceInCredit } from '../../prices/priceTypes';
import { findOnlyMeans, isTabSpare, toggleMeans } from '../paymentChoice';
import { MeansDetail, type MeansLook, MeansTile } from './PaymentMeans';
import { PromoCode, type PromoCodeProps } from './PromoCode';

interface PaymentMeansProps extends Omit<PromoCodeProps, 'isLocked'> {
  /** Company credits, as whole ones with decimals. */
  availableCredits: number;
  /** In hundredths. */
  availablePersoCredits: number;
  /** In units of the currency. */
  companyTab: number;
  price: PriceInCredit;
  selectedMethods: PaymentMethodChoice;
  /**
   * Receives the complete choice, not just the means that changed.
   */
  onChange: (choice: PaymentMethodChoice) => void;
  hideCredit?: boolean;
  hideCompanyTab?: boolean;
  hidePersoCredit?: boolean;
  /**
   * Only an explicit false hides the card; left out, it is offered.
   */
  canUseCard?: boolean;
  hidePromoCode?: boolean;
  /** It has been paid, or is being sent. */
  forceDisable?: boolean;
  /** After all that is taken off the price, in cents. */
  leftToPay: number;
  creditsUsed: number;
  tabUsed: number;
}

const showBalance = (balance: string) => withLabel(t('BALANCE'), balance);
/**
 * Marks a means without balance in its label, such as "Credits (0)", so that its disabled tile
 * explains itself.
 */
const labelMeans = (label: string, isEmpty: boolean) => (isEmpty ? `${label} (0)` : label);

/** The means in the order of the tiles. */
const listMeans = (props: PaymentMeansProps): MeansLook[] => {
  const { availableCredits, availablePersoCredits, price, selectedMethods, canUseCard, condo } = props;
  const isLocked = Boolean(props.forceDisable);
  // A tab below zero is treated as empty: -20 becomes 0, is shown as a balance of 0.00, and
  // disables the tile.
  const tab = Math.max(0, props.companyTab);
  // The card is listed as selected throughout, since it covers the remainder, and is disabled once
  // `leftToPay` is 0 or less. Balances differ in unit: personal credits of 1250 are divided by 100
  // and shown as 12.5, while company credits are shown undivided. Both kinds of credits are also
  // disabled when the booking has no price in credits, and the tab when the price in euro is 0.
  return [
    {
      id: 'cb',
      picture: 'CB',
      label: t('CREDIT_CARD'),
      detail: t('COMPANIES__PAY_WITH_CARD'),
      subDetail: t('COMPANIES__PAY_WITH_CARD_SUB'),
      isShown: canUseCard !== false,
      isSelected: true,
      isDisabled: isLocked || props.leftToPay <= 0,
    },
    {
      id: 'credit',
      picture: 'companyCredits',
      label: labelMeans(t('CREDITS'), availableCredits === 0),
      detail: t('PAY_WITH_CREDITS'),
      subDetail: showBalance(resaNumberFormat(availableCredits)),
      isShown: !props.hideCredit,
      isSelected: selectedMethods.credit,
      isDisabled: isLocked || availableCredits === 0 || !price.credit,
    },
    {
      id: 'tab',
      picture: 'companyTab',
      label: labelMeans(t('COMPANY_TAB'), tab === 0),
      detail: t('PAY_WITH_COMPANY'),
      subDetail: showBalance(displayPriceWithCurrency(tab.toFixed(2), condo.currency)),
      isShown: !props.hideCompanyTab,
      isSelected: selectedMethods.tab,
      isDisabled: isLocked || tab === 0 || price.euro === 0,
    },
    {
      id: 'persoCredits',
      picture: 'companyCredits',
      label: labelMeans(t('OCCUPANTS__PERSO_CREDITS'), availablePersoCredits <= 0),
      detail: t('OCCUPANTS__PAY_WITH_CREDITS'),
      subDetail: showBalance(resaNumberFormat(availablePersoCredits / 100)),
      isShown: !props.hidePersoCredit,
      isSelected: selectedMethods.persoCredits,
      isDisabled: isLocked || availablePersoCredits <= 0 || !price.credit,
    },
  ];
};

/** Lets an occupant choose what a booking is paid with, and checks a promo code. */
export const PvCompanyCreditTabAndPromo = (props: PaymentMeansProps) => {
  const { selectedMethods, canUseCard, creditsUsed, tabUsed, hidePromoCode, forceDisable = false } = props;
  const means = listMeans(props).filter(({ isShown }) => isShown);
  // Explanations put the card last although its tile comes first. The comparison gives 1 or -1
  // only when one of the two is the card, and the sort is stable, so the others keep their order.
  // The list is copied because `sort` would otherwise reorder the tiles too.
  const details = [...means].sort((a, b) => Number(a.id === 'cb') - Number(b.id === 'cb'));
  // As an effect event it sees the latest choice and `onChange` when called, without being a
  // dependency. The effects below then run only when their own conditions change, not after each
  // new callback from the parent.
  const choose = useEffectEvent((choice: Partial<PaymentMethodChoice>) =>
    props.onChange({ ...selectedMethods, ...choice }),
  );

  // Built from the means that are shown, so one with an empty balance still counts as offered.
  const offered = means.map(({ id }) => id).filter((id) => id !== 'cb');
  // Not looked for while the choice is locked, so that opening a paid booking never alters how it
  // was paid.
  const only = forceDisable ? undefined : findOnlyMeans({ canUseCard, offered });
  const isOnlyMissing = only !== undefined && !selectedMethods[only];
  // Sets all three flags, so a means selected earlier but no longer offered is switched off as
  // well. Once the parent has taken the change, `isOnlyMissing` is false and the effect rests; if
  // that means is deselected, it is selected again.
  useEffect(() => {
    if (isOnlyMissing) choose({ credit: false, tab: false, persoCredits: false, [only]: true });
  }, [only, isOnlyMissing]);

  // Compares the choice with what credits and tab really cover in the current price, so it can
  // change when the price does. The lock holds here too.
  const isSpare = !forceDisable && isTabSpare(selectedMethods, { creditsUsed, tabUsed });
  // Switches off the tab alone; the credits stay as chosen.
  useEffect(() => {
    if (isSpare) choose({ tab: false });
  }, [isSpare]);

  // A single means gets no tile, as there is nothing to choose between, but its explanation is
  // still shown when it is selected. The promo code field receives the same lock as the means.
  return (
    <View style={styles.section}>
      {means.length > 1 && (
        <View style={styles.tiles}>
          {means.map((each) => (
            <MeansTile
              key={each.id}
              means={each}
              isLocked={forceDisable}
              onToggle={(id) => props.onChange(toggleMeans(selectedMethods, id))}
            />
          ))}
        </View>
      )}
      {details
        .filter(({ isSelected }) => isSelected)
        .map((each) => (
          <MeansDetail key={each.id} {...each} />
        ))}
      {!hidePromoCode && <PromoCode {...props} isLocked={forceDisable} />}
    </View>
  );
};

const styles = StyleSheet.create({
  section: { gap: wx(16), paddingHorizontal: wx(16), paddingVertical: wx(8) },
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: wx(8) },
});

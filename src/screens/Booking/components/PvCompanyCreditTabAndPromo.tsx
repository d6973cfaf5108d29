/*
 * Shows the ways to pay for a booking as tiles, with a line of detail for each chosen one and the
 * promo code field below. The choice and the amounts belong to the parent: they come in as props,
 * are turned into a list of drawable means, and each tap goes back as a whole new choice through
 * `onChange`. Two effects also correct the choice without a tap, when a single means is left to
 * use and when the company tab has become superfluous. `forceDisable` stops both the taps and
 * these corrections.
 */
import { useEffect, useEffectEvent } from 'react';
import { StyleSheet, View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { useCondoColors } from '~/core/buildings';
import { displayPriceWithCurrency, resaNumberFormat } from '~/core/money';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { findOnlyMeans, isTabSpare, type Means, toggleMeans } from '../paymentChoice';
import type { PaymentMethodChoice, PriceInCredit } from '../priceTypes';
import { PromoCode, type PromoCodeProps } from './PromoCode';

interface PaymentMeansProps extends Omit<PromoCodeProps, 'isLocked'> {
  /** Company credits, as whole ones with decimals. */
  availableCredits: number;
  /** In hundredths. */
  availablePersoCredits: number;
  /** In units of the currency. */
  companyTab: number;
  /**
   * A price without a credit amount disables both kinds of credits, and a `euro` of 0 disables the
   * company tab.
   */
  price: PriceInCredit;
  selectedMethods: PaymentMethodChoice;
  onChange: (choice: PaymentMethodChoice) => void;
  /**
   * A hidden means loses its tile and its detail, and no longer counts among those offered when
   * looking for the only one.
   */
  hideCredit?: boolean;
  hideCompanyTab?: boolean;
  hidePersoCredit?: boolean;
  /**
   * The card's tile disappears on an explicit false; leaving this out keeps it.
   */
  canUseCard?: boolean;
  hidePromoCode?: boolean;
  /** It has been paid, or is being sent. */
  forceDisable?: boolean;
  /** After all that is taken off the price, in cents. */
  leftToPay: number;
  /**
   * This and `tabUsed` serve to judge whether the tab is still needed; neither is displayed here.
   */
  creditsUsed: number;
  tabUsed: number;
}

/**
 * One means, ready to draw: the tile takes the picture and label, the detail line the picture and
 * the two detail texts.
 */
interface MeansLook {
  /**
   * The card is no member of `Means`, since it can't be toggled.
   */
  id: Means | 'cb';
  picture: string;
  label: string;
  detail: string;
  subDetail: string;
  isShown: boolean;
  isSelected: boolean;
  isDisabled: boolean;
}

const showBalance = (balance: string) => `${t('BALANCE')}: ${balance}`;
/**
 * An empty balance is shown in the label itself, as in "Label (0)", so that a disabled tile
 * explains itself.
 */
const labelMeans = (label: string, isEmpty: boolean) => (isEmpty ? `${label} (0)` : label);

/** The means in the order of the tiles. */
const listMeans = (props: PaymentMeansProps): MeansLook[] => {
  const { availableCredits, availablePersoCredits, price, selectedMethods, canUseCard, condo } = props;
  // A lock disables all the tiles at once, whatever their balances.
  const isLocked = Boolean(props.forceDisable);
  // An overdrawn tab counts as empty: -3.5 becomes 0, which gives the label its (0), shows a
  // balance of zero and disables the tile.
  const tab = Math.max(0, props.companyTab);
  // The balances come in different units: 1250 personal credits are hundredths and show as 12.5
  // credits, while company credits are shown undivided.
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

interface MeansTileProps {
  means: MeansLook;
  isLocked: boolean;
  onToggle: (means: Means) => void;
}

const MeansTile = ({ means, isLocked, onToggle }: MeansTileProps) => {
  const { id, picture, label, isSelected, isDisabled } = means;
  const { primary } = useCondoColors();
  const isCard = id === 'cb';
  // The card is always selected, so its border has to depend on more: with nothing left to pay it
  // is disabled and unmarked, but in a locked form it stays marked although disabled. The other
  // means are marked whenever they are chosen.
  const isMarked = isSelected && (!isCard || !isDisabled || isLocked);
  const style = [styles.tile, isMarked && { borderColor: primary }, isDisabled && gStyles.utils.halfOpacity];
  const content = (
    <>
      <PvImage name={picture} size={wx(24)} />
      <PvText title={label} numberOfLines={2} style={[gStyles.text.regular14, gStyles.utils.flexShrink1]} />
    </>
  );
  // The card pays what is left, whatever else is chosen.
  if (isCard) return <View style={style}>{content}</View>;
  return (
    <PvTouchable
      role="checkbox"
      aria-checked={isSelected}
      disabled={isDisabled}
      onPress={() => onToggle(id)}
      style={style}
    >
      {content}
    </PvTouchable>
  );
};

const MeansDetail = ({ picture, detail, subDetail, isDisabled }: MeansLook) => (
  <View style={[styles.detail, isDisabled && gStyles.utils.halfOpacity]}>
    <PvImage name={picture} size={wx(24)} />
    <View style={gStyles.utils.flex1}>
      <PvText title={detail} style={gStyles.text.regular14} />
      <PvText title={subDetail} style={gStyles.text.gray12} />
    </View>
  </View>
);

/** Lets an occupant choose what a booking is paid with, and checks a promo code. */
export const PvCompanyCreditTabAndPromo = (props: PaymentMeansProps) => {
  const { selectedMethods, canUseCard, creditsUsed, tabUsed, hidePromoCode, forceDisable = false } = props;
  const means = listMeans(props).filter(({ isShown }) => isShown);
  // Moves the card's detail to the end, since it pays what the others leave. The sort is stable
  // and works on a copy, so the tiles keep their own order.
  const details = means.toSorted((a, b) => Number(a.id === 'cb') - Number(b.id === 'cb'));
  // Merges a correction into the latest choice. As an effect event it reads the current props, so
  // the effects below needn't list `selectedMethods` or `onChange` and don't run again each time
  // those change.
  const choose = useEffectEvent((choice: Partial<PaymentMethodChoice>) =>
    props.onChange({ ...selectedMethods, ...choice }),
  );

  const offered = means.map(({ id }) => id).filter((id) => id !== 'cb');
  // Nothing is forced on a locked form, whose choice has to stay as it is.
  const only = forceDisable ? undefined : findOnlyMeans({ canUseCard, offered });
  const isOnlyMissing = only !== undefined && !selectedMethods[only];
  useEffect(() => {
    // Selects the only means and clears the others. Once the parent has taken this over,
    // `isOnlyMissing` turns false and the effect rests; if the means gets deselected, it is
    // selected again.
    if (isOnlyMissing) choose({ credit: false, tab: false, persoCredits: false, [only]: true });
  }, [only, isOnlyMissing]);

  // Depends on the amounts used, so it can turn true without a tap, for instance when they change
  // after a new price. The effect then drops the tab and leaves the other means as they were.
  const isSpare = !forceDisable && isTabSpare(selectedMethods, { creditsUsed, tabUsed });
  useEffect(() => {
    if (isSpare) choose({ tab: false });
  }, [isSpare]);

  // With a single means there is nothing to choose, so the tiles are left out and its detail alone
  // is shown.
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

/**
 * A basis of 45% puts two tiles in a row, and growing lets them fill it; a last tile on its own
 * takes the whole width. The border is always 2 wide, so marking a tile changes its colour without
 * shifting the layout.
 */
const styles = StyleSheet.create({
  section: { gap: wx(16), paddingHorizontal: wx(16), paddingVertical: wx(8) },
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: wx(8) },
  tile: {
    flexGrow: 1,
    flexBasis: '45%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: wx(8),
    minHeight: wx(56),
    paddingVertical: wx(8),
    paddingHorizontal: wx(12),
    borderWidth: 2,
    borderRadius: wx(8),
    borderColor: color.cardBorder,
  },
  detail: { flexDirection: 'row', alignItems: 'center', gap: wx(12) },
});

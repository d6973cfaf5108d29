/*
 * Lets an occupant put together packs of credits and go on to pay for them. Each slot holds the id
 * of one pack; the chosen packs, the totals and the lines of the summary are derived from the
 * slots on each render. Confirming writes an order from the same packs and VAT and hands it to the
 * terms screen, which takes over from there. The opener is told when this screen goes away, so
 * that it can read its balance again.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Loaded } from '~/components/Loaded';
import { PvButton } from '~/components/PvButton';
import { PvHeader } from '~/components/PvHeader';
import { PvImageTouchable } from '~/components/PvImageTouchable';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSelect } from '~/components/PvSelect';
import { PvWarning } from '~/components/PvWarning';
import { ReservationSummary, ReservationSummaryDetails } from '~/components/ReservationSummary';
import { type Condo, useCondo, useUser } from '~/core/buildings';
import { useLoadable } from '~/core/hooks';
import { displayPriceWithCurrency } from '~/core/money';
import { popScreen, showModal } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { KeyboardScrollView } from '~/platform/keyboard';
import { type BuildingCreditsPromoSettings, getBuildingCreditsPromoSettings } from '~/server/occupantService';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { CreditPackSelect } from './components/CreditPackSelect';
import { addUp, type CreditPack, getPackOptions, getReceiptSummary, writeOrder } from './creditPurchase';

interface AddCreditsProps extends Pick<ScreenProps, 'componentId'> {
  /** The building whose settings these are. */
  condo?: Pick<Condo, 'id'>;
  /**
   * Settings that the opener has already loaded, which spare a request. They count for nothing
   * unless `condo` is the current building.
   */
  settings?: BuildingCreditsPromoSettings | null;
  /**
   * Called when the screen is taken down, whether or not something was bought.
   */
  onClose?: () => void;
}

/** What one credit is worth. */
const getWorth = ({ euroValue, creditValue }: BuildingCreditsPromoSettings) =>
  Number(euroValue) / (Number(creditValue) || 1);

/** Sells the building's packs of credits. */
const PvOccupantAddCredits = ({ condo: opener, settings: known, onClose, componentId }: AddCreditsProps) => {
  const { id, currency } = useCondo();
  const condoId = id ?? '';
  const { _id: userId = '' } = useUser();
  // Falls back to a request when no settings were passed or when they belong to another building.
  // It runs again if the building changes while the screen is open.
  const loaded = useLoadable(
    async () => ({ settings: known && opener?.id === id ? known : await getBuildingCreditsPromoSettings(condoId) }),
    [id],
  );
  /** The id of the pack in each slot, empty until one is chosen. */
  const [slots, setSlots] = useState<readonly string[]>(['']);

  // An effect event sees the latest `onClose`, though the cleanup that calls it was set up on the
  // first render.
  const tellClosed = useEffectEvent(() => onClose?.());
  // With no dependencies the cleanup waits for the unmount; listing `onClose` would make it run
  // whenever the opener passed a new function.
  useEffect(() => () => tellClosed(), []);

  const settings = loaded.data?.settings;
  // The form may hold `null` in place of a pack, and may be missing altogether, which leaves
  // nothing to choose.
  const packs = settings?.packForm?.filter((pack) => pack !== null) ?? [];
  // The rate may come as text or be missing: "20" gives 20, while a missing one is read as NaN and
  // becomes 0.
  const vat = Number.parseFloat(`${settings?.vat}`) || 0;
  // Goes through the slots, not the packs, so a pack chosen in two slots counts twice. An empty
  // slot adds nothing: slots "a" and "" give one pack, and since 1 < 2 the pay button stays
  // disabled.
  const chosen = slots.flatMap((slot): CreditPack[] => packs.filter(({ _id }) => _id === slot));
  // `total` goes to the payment bar, the lines and the VAT to the details above it.
  const { total, lines, allVat } = addUp(chosen, vat);
  const options = getPackOptions(packs, currency);

  // The order is written at the press, from what is chosen at that moment. The amount, the receipt
  // summary and the credit data passed on all come from this one object, so they can't differ from
  // one another.
  const checkOut = () => {
    const order = writeOrder(chosen, vat, { userId, condoId });
    return showModal({
      screen: 'marketPlace.termsAndConditions',
      passProps: {
        isCredit: true,
        isBook: false,
        total: order.amount,
        occupantCreditsData: order,
        summaryCustom: getReceiptSummary(order),
        // Replaces the terms screen's way onwards: it leaves this purchase screen, so the occupant
        // is back where the credits were opened.
        goToUpcoming: () => void popScreen(componentId),
      },
    });
  };

  // The handlers copy the slots (`with`, `toSpliced`, spread) because state must not be changed in
  // place. Taking away the last slot hides the payment bar, and adding a pack brings it back.
  return (
    <PvPageContent border>
      <Loaded from={loaded}>
        <KeyboardScrollView style={gStyles.utils.flex1} contentContainerStyle={gStyles.pb24}>
          <PvWarning
            icon="companyCredits"
            text={t('CREDITS_ADD__WARNING', {
              creditValue: settings ? displayPriceWithCurrency(getWorth(settings), currency) : '',
            })}
          />
          <PvHeader title={t('ADD_CREDITS')} />
          {slots.map((slot, place) => (
            <View key={place} style={styles.slot}>
              <PvSelect
                label={t('SELECT_CREDIT_PACK')}
                required
                displayArrow
                placeholder={t('SELECT')}
                options={options}
                selected={slot}
                onSelect={(packId) => setSlots(slots.with(place, packId))}
                ItemComponent={CreditPackSelect}
                style={gStyles.utils.flex1}
              />
              <PvImageTouchable
                name="trash"
                aria-label={t('DELETE')}
                onPress={() => setSlots(slots.toSpliced(place, 1))}
              />
            </View>
          ))}
          <PvButton
            borderFlat
            title={t('ADD_ANOTHER_PACK')}
            onPress={() => setSlots([...slots, ''])}
            style={gStyles.m16}
          />
          {chosen.length > 0 && <ReservationSummaryDetails items={lines} allVat={allVat} currency={currency} />}
        </KeyboardScrollView>
        {slots.length > 0 && (
          <ReservationSummary
            total={total}
            currency={currency}
            showDetails={false}
            buttonText={t('CONFIRM_AND_PAY')}
            disabled={chosen.length < slots.length}
            onPress={checkOut}
          />
        )}
      </Loaded>
    </PvPageContent>
  );
};
export default PvOccupantAddCredits;

const styles = StyleSheet.create({
  slot: { flexDirection: 'row', alignItems: 'center', gap: wx(16), marginHorizontal: wx(16) },
});

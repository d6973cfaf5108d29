/*
 * Shows one card of the user as read-only fields and offers to delete it. The publication brings
 * the records, the local collection yields the one with the given id, and the last record found is
 * held in a ref so that the page outlives its deletion. The picture button asks for confirmation
 * before the deletion hook runs the removal. The billing part shows either the building's address
 * or the one in the record.
 */
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { Alerts } from '~/components/alerts';
import { Loaded } from '~/components/Loaded';
import { Pv404NotFound } from '~/components/Pv404NotFound';
import { PvHeader } from '~/components/PvHeader';
import { PvImage } from '~/components/PvImage';
import { PvManagerInput } from '~/components/PvManagerInput';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSwitch } from '~/components/PvSwitch';
import { PvText } from '~/components/PvText';
import { useCondo, useUser } from '~/core/buildings';
import { getPaymentMethodTypeIcon } from '~/core/money';
import { getUserName } from '~/core/people';
import type { ScreenProps } from '~/navigation/types';
import { KeyboardScrollView } from '~/platform/keyboard';
import { channel, useOneFromCollection, usePublication } from '~/server/meteor';
import { useDeletion } from '~/shell/useDeletion';
import { usePictureButtons } from '~/shell/usePictureButtons';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { removeCreditCard } from '../walletService';
import { getBuildingLines } from './buildingLines';
import type { CreditCard } from './cardRecords';

/**
 * `value` may be missing, as the street, city and country are optional in the record; the
 * placeholder is handed on along with it.
 */
interface FactProps {
  label: string;
  placeholder: string;
  value?: string;
  required?: boolean;
}

/**
 * Fixes what the fields of this page share: they can't be edited and show no length. The flexible
 * width lets two of them divide a row.
 */
const Fact = (fact: FactProps) => (
  <PvManagerInput {...fact} isEditable={false} hideCurrentLength containerStyle={gStyles.utils.flex1} />
);

/**
 * Used when the card is billed to the building: the user's name comes first, then the three
 * building lines. The lines are keyed by place because two of them may have the same text.
 */
const BuildingAddress = () => {
  const lines = [getUserName(useUser()), ...getBuildingLines(useCondo())];
  return (
    <View>
      {lines.map((line, place) => (
        <PvText key={place} title={line} style={gStyles.text.regular14} />
      ))}
    </View>
  );
};

/**
 * Just the number's last digits come from the record: "4242" is shown as "**** **** 4242". The
 * expiry date and the security code are fixed masks, since the record has no field for either. The
 * switch is disabled and merely reflects `sameBillingAddress`, hence its empty handler.
 */
const Card = ({ card }: { card: CreditCard }) => (
  <KeyboardScrollView contentContainerStyle={styles.page}>
    <PvHeader title={t('CARDS_DETAILS').toLocaleUpperCase()} containerStyle={styles.header} />
    <Fact required label={t('NAME_CARD')} placeholder={t('NAME_CARD_PLACEHOLDER')} value={card.name} />
    <View style={styles.row}>
      <Fact
        required
        label={t('CARD_NUMBER')}
        placeholder="0000 0000 0000 0000"
        value={`**** **** ${card.displayableNumber}`}
      />
      {card.type && (
        <PvImage name={getPaymentMethodTypeIcon(card.type.toLowerCase())} size={wx(40)} style={styles.brand} />
      )}
    </View>
    <View style={styles.row}>
      <Fact required label={t('EXPIRATION_DATE')} placeholder={t('EXPIRATION_DATE_PLACEHOLDER')} value="**/****" />
      <Fact required label={t('CVC_LONG')} placeholder="000" value="***" />
    </View>
    <PvHeader title={t('BILLING_ADDRESS').toLocaleUpperCase()} containerStyle={styles.header} />
    <PvSwitch
      disabled
      title={t('SAME_AS_LISTED_PV')}
      value={card.sameBillingAddress}
      onValueChange={() => {}}
      containerStyle={styles.switch}
    />
    {card.sameBillingAddress ? (
      <BuildingAddress />
    ) : (
      <>
        <Fact label={t('BILLING_ADDRESS')} placeholder={t('STREET_ADDRESS')} value={card.street} />
        <Fact label={t('ZIP_CODE')} placeholder={t('ZIP_CODE')} value={card.code_city} />
        <Fact label={t('COUNTRY')} placeholder={t('COUNTRY')} value={card.country} />
      </>
    )}
  </KeyboardScrollView>
);

/** A card of the older store, which can only be looked at and deleted. */
const WalletCardDetails = ({
  cardId = '', // a link may lack it
  componentId,
  setButtons,
}: { cardId?: string } & Pick<ScreenProps, 'componentId' | 'setButtons'>) => {
  // Supplies the loading state for `Loaded`, while the record itself is read from the collection
  // below; the two are joined when the page is drawn.
  const load = usePublication(channel.creditCard);
  const current = useOneFromCollection('usersCreditCard', cardId);
  /** It still shows while the screen leaves a card that was deleted. */
  const latest = useRef(current);
  // Once the deletion takes the record out of the collection, `current` is empty and the former
  // value stays. If no record was ever found, both are empty and the page falls to the not-found
  // view.
  latest.current = current ?? latest.current;
  const card = latest.current;
  const { isDeleting, deleteAndLeave } = useDeletion(componentId);

  // The removal is passed as a function, so that `useDeletion` can run it and `isDeleting` can
  // block the button meanwhile.
  const remove = () => deleteAndLeave(() => removeCreditCard(cardId));
  // Without a card the entry is `false`, so there is no trash button while the record is awaited
  // or when the id matches nothing.
  usePictureButtons(setButtons, [
    Boolean(card) && {
      value: 'trash',
      'aria-label': t('DELETE'),
      disabled: isDeleting,
      // The press itself deletes nothing; `remove` is handed over as the action to confirm.
      onPress: () => Alerts.confirmLoss(t('DELETE_CARD'), t('DELETE_CARD_DETAIL'), t('DELETE'), remove),
    },
  ]);
  return (
    <PvPageContent border style={gStyles.utils.mainBackground}>
      <Loaded from={{ ...load, data: card }} empty={<Pv404NotFound />}>
        {(known) => <Card card={known} />}
      </Loaded>
    </PvPageContent>
  );
};
export default WalletCardDetails;

const styles = StyleSheet.create({
  page: { gap: wx(16), padding: wx(16) },
  header: { paddingHorizontal: 0 },
  row: { flexDirection: 'row', alignItems: 'flex-end', gap: wx(16) },
  brand: { marginBottom: wx(16) }, // on a line with the field, under which there is room for an error
  switch: { paddingHorizontal: 0 },
});

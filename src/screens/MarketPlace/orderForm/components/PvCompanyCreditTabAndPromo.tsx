import { StyleSheet, View } from 'react-native';
import { CheckMark } from '~/components/PvCheckbox';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import type { Condo } from '~/core/buildings';
import { displayPriceWithCurrency } from '~/core/money';
import { numberFormat } from '~/core/texts';
import type { PaymentMethodChoice } from '~/screens/Booking';
import { type Means, toggleMeans } from '~/screens/Booking';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import type { OrderAmounts, OrderMeans } from '../orderAmounts';
import { PromoCode, type PromoCodeProps } from './PromoCode';

interface PaymentMeansProps extends Omit<PromoCodeProps, 'condo' | 'isLocked'> {
  condo: Pick<Condo, 'id' | 'currency'>;
  means: OrderMeans;
  price: OrderAmounts['price'];
  selected: PaymentMethodChoice;
  onChange: (choice: PaymentMethodChoice) => void;
  /** Nothing can be chosen: the card pays. */
  forceDisable: boolean;
}

interface MeansRowProps {
  picture: string;
  label: string;
  detail: string;
  isChosen: boolean;
  isDisabled: boolean;
  onToggle?: () => void;
}

const MeansRow = ({ picture, label, detail, isChosen, isDisabled, onToggle }: MeansRowProps) => (
  <PvTouchable
    role="checkbox"
    aria-checked={isChosen}
    disabled={isDisabled}
    onPress={onToggle}
    style={[styles.row, isDisabled && gStyles.utils.halfOpacity]}
  >
    <CheckMark checked={isChosen} />
    <View style={styles.words}>
      <PvText title={label} style={gStyles.text.regular14} />
      <PvText title={detail} style={gStyles.text.gray12} />
    </View>
    <PvImage name={picture} size={wx(24)} />
  </PvTouchable>
);

/** What an order is paid with beside the card, which always pays the rest, and a promotional code. */
export const PvCompanyCreditTabAndPromo = ({
  means,
  price,
  selected,
  onChange,
  forceDisable,
  condo,
  ...code
}: PaymentMeansProps) => {
  const { isOffered, credits, tab, persoCredits } = means;
  const rows: (Omit<MeansRowProps, 'isChosen' | 'onToggle'> & { id: Means })[] = [
    {
      id: 'credit',
      picture: 'companyCredits',
      label: t('PAY_WITH_CREDITS'),
      detail: `${t('AVAILABLE_CREDITS')}${numberFormat(credits)}`,
      isDisabled: forceDisable || credits === 0 || price.credit === 0,
    },
    {
      id: 'tab',
      picture: 'companyTab',
      label: t('PAY_WITH_COMPANY'),
      detail: t('AVAILABLE_COMPANY_TAB', { AMOUNT: displayPriceWithCurrency(tab.toFixed(2), condo.currency) }),
      isDisabled: forceDisable || tab === 0 || (price.euro === 0 && !selected.tab),
    },
    {
      id: 'persoCredits',
      picture: 'companyCredits',
      label: t('OCCUPANTS__PAY_WITH_CREDITS'),
      detail: t('OCCUPANTS__AVAILABLE_CREDITS', {
        AMOUNT: means.persoCreditSettings ? numberFormat(persoCredits / 100) : '…', // not known yet
      }),
      isDisabled: forceDisable || persoCredits <= 0 || price.credit === 0,
    },
  ];
  return (
    <View style={styles.section}>
      <MeansRow
        picture="CB"
        label={t('COMPANIES__PAY_WITH_CARD')}
        detail={t('COMPANIES__PAY_WITH_CARD_SUB')}
        isChosen
        isDisabled
      />
      {rows
        .filter(({ id }) => isOffered[id])
        .map(({ id, ...row }) => (
          <MeansRow key={id} {...row} isChosen={selected[id]} onToggle={() => onChange(toggleMeans(selected, id))} />
        ))}
      <PromoCode {...code} condo={condo} isLocked={forceDisable} />
    </View>
  );
};

const styles = StyleSheet.create({
  section: { paddingHorizontal: wx(16) },
  row: { flexDirection: 'row', alignItems: 'center', gap: wx(12), minHeight: 44, paddingVertical: wx(8) },
  words: { flex: 1, gap: wx(2) },
});

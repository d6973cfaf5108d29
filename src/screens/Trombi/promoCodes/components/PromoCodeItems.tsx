import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FieldFrame } from '~/components/FieldFrame';
import { PvDatePicker } from '~/components/PvDatePicker';
import { PvImageTouchable } from '~/components/PvImageTouchable';
import { PvInputRowLabel } from '~/components/PvInputRowLabel';
import { PvRowButton } from '~/components/PvRowButton';
import { PvSwitch } from '~/components/PvSwitch';
import { useCondo } from '~/core/buildings';
import { createDovraDate, readDate } from '~/core/dates';
import { capitalize } from '~/core/texts';
import { showActionModal } from '~/navigation/operations';
import type { NavigationObject } from '~/navigation/types';
import { getScopeLabel, type PaidResourceOption } from '~/screens/Wallet';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { getDiscountText, getLimitText } from '../promoCodeRules';
import type { PromoPack } from '../promoCodesService';
import type { EditedCode } from '../usePromoCodes';

interface PromoCodeItemsProps extends Pick<NavigationObject, 'push'> {
  edited: EditedCode;
  resources: readonly PaidResourceOption[];
  /** Another code has the same name. */
  isDouble: boolean;
  onChange: (key: string, changes: Partial<PromoPack>) => void;
  onDelete: (key: string) => void;
}

/** The form of one code. */
export const PromoCodeItems = memo(function PromoCodeItems({
  edited: { key, code },
  resources,
  isDouble,
  onChange,
  onDelete,
  push,
}: PromoCodeItemsProps) {
  const { currency, info } = useCondo();
  const [today] = useState(() => new Date());
  const { name, active, discount, discountType, limit, limitActive, limitValue, validUntil } = code;
  const forResources = code.forResources?.filter((item) => item !== null) ?? [];
  const change = (changes: Partial<PromoPack>) => onChange(key, changes);

  const chooseScope = async () => {
    const selected = resources.filter(({ value }) => forResources.some(({ id }) => id === value.id));
    const passProps = { resources, selected, noAutoSelected: true };
    const chosen = await showActionModal<PaidResourceOption[]>({ screen: 'digitalWallet.selectResource', passProps })
      .result;
    change({ forResources: chosen.map(({ value }) => value) });
  };

  const [discountText, limitText] = [getDiscountText(code, currency), getLimitText(code)];
  return (
    <View style={styles.form}>
      <PvSwitch title={t('ACTIVE')} value={active} borderBottom onValueChange={(isOn) => change({ active: isOn })} />
      <FieldFrame error={isDouble ? t('PROMO_NAME_TAKEN') : undefined}>
        <PvInputRowLabel
          label={t('PROMO_CODE_NAME')}
          required
          labelStyle={isDouble && styles.wrong}
          placeholder={t('PROMO_NAME_PLACEHOLDER')}
          value={name}
          onChangeText={(text) => change({ name: text })}
          maxLength={12}
          keyboardType="default"
          autoCapitalize="none"
        />
      </FieldFrame>
      <View style={styles.line} />
      <PvRowButton
        title={t('COMMON_FOR')}
        required
        rightText={forResources.length > 0 ? getScopeLabel(forResources) : t('SELECT_RESOURCES')}
        rightTextStyle={forResources.length === 0 && styles.missing}
        borderBottom
        onPress={chooseScope}
      />
      <PvRowButton
        title={t('PROMO_DISCOUNT')}
        required
        rightText={discountText ?? t('PROMO_NO_DISCOUNT')}
        rightTextStyle={!discountText && styles.missing}
        borderBottom
        onPress={() =>
          push({ screen: 'trombi.promoCodeDiscount', passProps: { discount, discountType, onSave: change } })
        }
      />
      <PvRowButton
        title={t('PROMO_LIMIT')}
        rightText={limitText ?? t('PROMO_NO_LIMIT')}
        rightTextStyle={!limitText && styles.missing}
        borderBottom
        onPress={() =>
          push({ screen: 'trombi.promoCodeLimit', passProps: { limitActive, limit, limitValue, onSave: change } })
        }
      />
      <PvDatePicker
        title={t('VALID_UNTIL')}
        isRequired
        mode="date"
        timezone={info?.timezone}
        date={validUntil}
        // Gray, like all that is still to be chosen.
        placeholder={capitalize(readDate(today, info?.timezone).format(t('DATE_FORMAT_DETAIL_TXT_FULL')))}
        minimumDate={today}
        showPastDateError
        // It can still be used on its last day.
        onDateChange={(date) => change({ validUntil: createDovraDate(date).endOf('day').toDate() })}
      />
      <PvImageTouchable
        name="trash"
        aria-label={`${t('DELETE')} ${name}`.trim()}
        onPress={() => onDelete(key)}
        containerStyle={styles.trash}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  form: { ...gStyles.border.bottom, paddingBottom: wx(16), marginBottom: wx(16) },
  line: { ...gStyles.border.bottom, marginLeft: wx(16) },
  wrong: { color: color.text.lightRed },
  missing: { color: color.text.secondary },
  trash: { alignSelf: 'center', marginTop: wx(16) },
});

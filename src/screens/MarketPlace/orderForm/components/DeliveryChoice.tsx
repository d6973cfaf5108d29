import { StyleSheet, View } from 'react-native';
import { PvCheckboxRow } from '~/components/PvCheckboxRow';
import { PvHeader } from '~/components/PvHeader';
import { PvText } from '~/components/PvText';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import type { DeliveryMode, DeliveryOption } from '../orderRules';

interface DeliveryChoiceProps {
  options: DeliveryOption[];
  chosen?: DeliveryMode;
  onChange: (mode?: DeliveryMode) => void;
  disabled: boolean;
}

/** How the order changes hands; a single way is only told. */
export const DeliveryChoice = ({ options, chosen, onChange, disabled }: DeliveryChoiceProps) => {
  const [only] = options;
  if (!only) return null;
  return (
    <>
      <PvHeader title={t('DELIVERY_INSTRUCTIONS')} required={options.length > 1} containerStyle={styles.header} />
      {options.length === 1 ? (
        <View style={styles.only}>
          <PvText title={t(only.id.toUpperCase())} style={gStyles.text.regular14} />
          {only.subLabel ? <PvText title={only.subLabel} style={gStyles.text.gray14} /> : null}
        </View>
      ) : (
        options.map(({ id, subLabel }) => (
          <PvCheckboxRow
            key={id}
            label={t(id.toUpperCase())}
            subLabel={subLabel}
            checked={id === chosen}
            disabled={disabled}
            onSelect={(isChosen) => onChange(isChosen ? id : undefined)}
          />
        ))
      )}
    </>
  );
};

const styles = StyleSheet.create({
  header: { paddingTop: wx(24) },
  only: { gap: wx(4), paddingHorizontal: wx(16), paddingBottom: wx(8) },
});

import { View } from 'react-native';
import { wx } from '~/theme';
import { t } from '~/translations';
import { BottomSelectInput, type SheetOption } from './BottomSelectInput';
import { PvTag } from './PvTag';

interface StatusSelectProps<Value> {
  /** What the tag says. */
  label: string;
  colors: { background: string; dot: string };
  options: SheetOption<Value>[];
  value?: Value;
  onChange: (value: Value) => void;
  disabled?: boolean;
}

/** The status of a visit, as a tag that opens the choice of another one. */
export const StatusSelect = <Value extends string>({
  label,
  colors,
  options,
  value,
  onChange,
  disabled,
}: StatusSelectProps<Value>) => (
  <BottomSelectInput<Value>
    modalTitle={t('STATUS')}
    options={options}
    value={value}
    disabled={disabled}
    // Nothing comes when the chosen one is pressed again.
    onChange={(chosen) => chosen && onChange(chosen)}
    renderTrigger={() => (
      <View style={{ alignSelf: 'flex-start', minHeight: wx(28) }}>
        <PvTag persistent numberOfLines={1} label={label} color={colors.background} dot={colors.dot} />
      </View>
    )}
  />
);

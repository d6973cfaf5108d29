import { StyleSheet, View } from 'react-native';
import { PvDatePicker } from '~/components/PvDatePicker';
import { PvSelect } from '~/components/PvSelect';
import { PvSwitch } from '~/components/PvSwitch';
import { PvText } from '~/components/PvText';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { getOptions, type MobileKeyDoor } from '../mobileKeysRules';
import type { KeyDraft } from '../useKeyForm';

interface KeyFieldsProps {
  doors: MobileKeyDoor[];
  draft: KeyDraft;
  /** Of the building. */
  timezone?: string;
  onChange: (changes: Partial<KeyDraft>) => void;
  onStartChange: (start: Date) => void;
}

/** What a key opens, and when by the building's clock. */
export const KeyFields = ({ doors, draft, timezone, onChange, onStartChange }: KeyFieldsProps) => {
  if (doors.length === 0) return null;
  const { guest, common, startDate, endDate, override } = draft;
  const sharedDoors = getOptions(doors, 'common');
  const select = { displayArrow: true, style: styles.select, placeholder: t('SELECT') };
  const picker = { mode: 'datetime', displayHours: true, minuteInterval: 15, timezone } as const;
  return (
    <>
      <View style={styles.doors}>
        <PvSelect
          {...select}
          multiple
          required
          label={t('MOBILE_ACCESS_ROOM')}
          options={getOptions(doors, 'guest')}
          selected={guest}
          onSelect={(names) => onChange({ guest: names })}
        />
        {sharedDoors.length > 0 && (
          <PvSelect
            {...select}
            multiple
            label={t('MOBILE_ACCESS_COMMON_ROOM')}
            options={sharedDoors}
            selected={common}
            onSelect={(names) => onChange({ common: names })}
          />
        )}
      </View>
      {/* Looking at a date that is there must not change it: the start of a key in use has passed. */}
      <PvDatePicker
        {...picker}
        title={t('CHECK_IN_DATE')}
        date={startDate}
        minimumDate={new Date()}
        needsChange={startDate !== undefined}
        onDateChange={onStartChange}
      />
      <PvDatePicker
        {...picker}
        title={t('CHECK_OUT_DATE')}
        date={endDate}
        minimumDate={startDate}
        needsChange={endDate !== undefined}
        onDateChange={(date) => onChange({ endDate: date })}
      />
      <View>
        <PvSwitch
          title={t('MOBILE_ACCESS_SHOULD_OVERRIDE')}
          value={override}
          onValueChange={(isOn) => onChange({ override: isOn })}
        />
        <PvText title={t('MOBILE_ACCESS_SHOULD_OVERRIDE_SUB')} style={styles.note} />
      </View>
    </>
  );
};

const styles = StyleSheet.create({
  doors: { marginLeft: wx(16) },
  select: { paddingRight: wx(16) },
  note: { ...gStyles.text.gray12, marginHorizontal: wx(16) },
});

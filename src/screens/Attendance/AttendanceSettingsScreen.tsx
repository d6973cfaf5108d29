import { useEffect, useEffectEvent } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { BottomSelectInput } from '~/components/BottomSelectInput';
import { Loaded } from '~/components/Loaded';
import { PvButton } from '~/components/PvButton';
import { PvHeader } from '~/components/PvHeader';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSpinner } from '~/components/PvSpinner';
import { PvText } from '~/components/PvText';
import { useCondo } from '~/core/buildings';
import { getPunctuationRule } from '~/core/texts';
import { popScreen } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { confirmDiscard } from '~/shell/confirmDiscard';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { SettingsPolicy } from './components/SettingsPolicy';
import { SettingsWeek } from './components/SettingsWeek';
import { useAttendanceSettings } from './useAttendanceSettings';

export { default as contextProvider } from './Context';

type AttendanceSettingsProps = Pick<ScreenProps, 'setCloseFn'>;

const Settings = ({ setCloseFn }: AttendanceSettingsProps) => {
  const { capacityBy } = useCondo();
  const settings = useAttendanceSettings();
  const { config, spaces, capacity, defaultWeek, hasChanged, canSave, isSaving } = settings;
  const policy = config?.policyRules?.[0];

  const close = useEffectEvent(() => {
    if (isSaving) return;
    const leave = () => void popScreen();
    if (hasChanged) confirmDiscard(leave);
    else leave();
  });
  useEffect(() => setCloseFn(() => close()), [setCloseFn]);

  if (!config) return <PvSpinner visible />;
  return (
    <Loaded from={settings.queries}>
      <ScrollView contentContainerStyle={styles.content}>
        {capacityBy === 'space' && (
          <View style={styles.section}>
            <PvHeader title={t('ATTENDANCE__SELECT_SPACE')} containerStyle={gStyles.ph0} />
            <PvText title={t('ATTENDANCE__SELECT_SPACE_SUB')} style={gStyles.text.gray14} />
            <BottomSelectInput
              modalTitle={t('ATTENDANCE__SELECT_SPACE')}
              placeholder={t('ATTENDANCE__SELECT_SPACE')}
              options={spaces.map(({ _id, space }) => ({ label: space?.label ?? '', value: _id }))}
              value={capacity}
              onChange={settings.chooseSpace}
              searchable
              isChevronEnabled
              required
              disabled={spaces.length < 2}
            />
          </View>
        )}
        <View style={styles.section}>
          <PvHeader
            title={t('ATTENDANCE__MY_TYPICAL_WEEK')}
            icon="lightning-big"
            iconProps={{ size: wx(24), color: color.text.primary }}
            containerStyle={gStyles.ph0}
          />
          <PvText title={t('ATTENDANCE__MY_TYPICAL_WEEK_SUB')} style={gStyles.text.gray14} />
        </View>
        {policy && (
          <>
            <PvText
              title={t('ATTENDANCE__YOUR_ATTENDANCE_POLICY') + getPunctuationRule(':')}
              style={[gStyles.text.bold14, gStyles.mh16]}
            />
            <SettingsPolicy policy={policy} defaultWeek={defaultWeek} />
          </>
        )}
        <SettingsWeek defaultWeek={defaultWeek} policy={policy} editDefaultWeek={settings.editDefaultWeek} />
      </ScrollView>
      <PvButton
        title={t('SAVE')}
        useDisabledStyle
        disabled={!canSave}
        onPress={() => void settings.save()}
        style={gStyles.m16}
      />
      <PvSpinner visible={isSaving} />
    </Loaded>
  );
};

/** What the user usually does on each weekday, and where they sit. */
const AttendanceSettingsScreen = (props: AttendanceSettingsProps) => (
  <PvPageContent border>
    <Settings key={useCondo().id} {...props} />
  </PvPageContent>
);
export default AttendanceSettingsScreen;

const styles = StyleSheet.create({
  content: { gap: wx(16), paddingVertical: wx(16) },
  section: { gap: wx(8), paddingHorizontal: wx(16) },
});

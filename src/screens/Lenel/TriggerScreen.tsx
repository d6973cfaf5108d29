/*
 * Draws a switch for each entry of `triggers`. The value comes from the kit's `trigger` record and
 * a change goes out as requests, so no state is kept here: a switch follows once the kit's report
 * has reached the record. At -55 the badge trigger needs a stronger signal, and so a nearer phone,
 * than the other two at -70.
 */
import { useEffect } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSwitch } from '~/components/PvSwitch';
import { PvText } from '~/components/PvText';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { lenel, pauseScan, useLenelRecord } from './lenelKit';

/** With which signal of the reader, in dBm, each trigger opens the door; it takes the place of the others. */
const triggers = [
  {
    state: 'isRSSIThresholdActive',
    title: 'LENEL__BADGE_TRIGGER_TITLE',
    explanation: 'LENEL__BADGE_TRIGGER_SUBTITLE',
    threshold: '-55',
    add: 'trigger_addMCRSSIThresholdTrigger',
    remove: 'trigger_removeMCRSSIThresholdTrigger',
    removeOthers: ['trigger_removeMCPhoneShakeTrigger', 'trigger_removeMCMotionTrigger'],
  },
  {
    state: 'isMotionActive',
    title: 'LENEL__MOTION_TRIGGER_TITLE',
    explanation: 'LENEL__MOTION_TRIGGER_SUBTITLE',
    threshold: '-70',
    add: 'trigger_addMCMotionTrigger',
    remove: 'trigger_removeMCMotionTrigger',
    removeOthers: ['trigger_removeMCPhoneShakeTrigger', 'trigger_removeMCRSSIThresholdTrigger'],
  },
  {
    state: 'isPhoneShakeActive',
    title: 'LENEL__SHAKE_TRIGGER_TITLE',
    explanation: 'LENEL__SHAKE_TRIGGER_SUBTITLE',
    threshold: '-70',
    add: 'trigger_addMCPhoneShakeTrigger',
    remove: 'trigger_removeMCPhoneShakeTrigger',
    removeOthers: ['trigger_removeMCMotionTrigger', 'trigger_removeMCRSSIThresholdTrigger'],
  },
] as const;

/**
 * Queues its requests without waiting; the bridge sends them one at a time in this order. Turning
 * motion on asks for trigger_addMCMotionTrigger with '-70', then for the removal of the phone
 * shake and RSSI threshold triggers.
 */
const switchTrigger = ({ add, remove, removeOthers, threshold }: (typeof triggers)[number], isOn: boolean) => {
  // Turning one off leaves the others as they are.
  if (!isOn) return void lenel.ask(remove);
  void lenel.ask(add, threshold);
  for (const removeOther of removeOthers) void lenel.ask(removeOther);
};

/** What opens a door without a tap. The switches show what the kit says, which alone knows. */
const TriggerScreen = () => {
  // Empty until the kit has reported, so a switch may have no value at first.
  const record = useLenelRecord('trigger');
  // `pauseScan` returns its own undo, which React runs as the cleanup. Pauses are counted, so
  // closing this screen doesn't restart a scan that another one still holds back.
  useEffect(pauseScan, []);
  return (
    <PvPageContent iphoneXMargin style={gStyles.utils.mainBackgroundFlex}>
      <ScrollView contentContainerStyle={styles.page}>
        {triggers.map((trigger) => (
          <View key={trigger.state}>
            <PvSwitch
              title={t(trigger.title)}
              value={record[trigger.state]}
              onValueChange={(isOn) => switchTrigger(trigger, isOn)}
              containerStyle={styles.row}
            />
            <PvText title={t(trigger.explanation)} style={[gStyles.text.gray14, styles.explanation]} />
          </View>
        ))}
      </ScrollView>
    </PvPageContent>
  );
};
export default TriggerScreen;

const styles = StyleSheet.create({
  page: { gap: wx(16), paddingVertical: wx(16) },
  row: { ...gStyles.border.top, ...gStyles.border.bottom },
  explanation: { paddingVertical: wx(8), paddingHorizontal: wx(16) },
});

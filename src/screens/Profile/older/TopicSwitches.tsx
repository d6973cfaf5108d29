/*
 * Draws the offered topics as switches and saves each turn through the callback of the page that
 * uses it. The topics' values are reduced to a map by flag, useStoredSwitches works on that map
 * for the current building, and the rows read their state from what it returns. If the building or
 * its settings are missing, the screen closes itself.
 */
import { useEffect } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { Loaded } from '~/components/Loaded';
import { PvPageContent } from '~/components/PvPageContent';
import { popScreen } from '~/navigation/operations';
import { wx } from '~/theme';
import { t } from '~/translations';
import { useStoredSwitches } from '../useSwitches';
import { SettingSwitch } from './SettingSwitch';
import type { useStoredNotifications } from './useStoredNotifications';

interface TopicSwitchesProps {
  componentId: string;
  stored: ReturnType<typeof useStoredNotifications>;
  /** The texts are translation keys. */
  topics: readonly { flag: string; title: string; description: string; value: boolean }[];
  /**
   * Saves one flag. The promise matters, because the switch hook gets this function to send the
   * change.
   */
  onTurn: (flag: string, value: boolean) => Promise<unknown>;
}

/** The page that has a switch for each kind of notification of the selected building. */
export const TopicSwitches = ({ componentId, stored, topics, onTurn }: TopicSwitchesProps) => {
  const { condo } = stored;
  // Flags serve as keys here and as row keys below, so they have to be unique within the topics:
  // of two equal ones, the later value would win.
  const known = Object.fromEntries(topics.map(({ flag, value }) => [flag, value]));
  const [values, turn] = useStoredSwitches(condo.id ?? '', known, onTurn);
  const hasCondo = Boolean(condo.condo && condo.settings);
  // Leaving the screen is a side effect, so it waits until after the render and runs again only if
  // the building's presence or the screen changes.
  useEffect(() => {
    if (!hasCondo) void popScreen(componentId);
  }, [hasCondo, componentId]);

  return (
    <PvPageContent border>
      <Loaded from={stored}>
        <ScrollView contentContainerStyle={styles.page}>
          {topics.map(({ flag, title, description }) => (
            <SettingSwitch
              key={flag}
              title={t(title)}
              description={t(description)}
              value={values[flag] ?? false}
              onValueChange={(value) => void turn(flag, value)}
            />
          ))}
        </ScrollView>
      </Loaded>
    </PvPageContent>
  );
};

const styles = StyleSheet.create({ page: { gap: wx(16), paddingVertical: wx(16) } });

import { ScrollView, StyleSheet } from 'react-native';
import { PvNavRedirections } from '~/navigation/redirections/PvNavRedirections';
import { useKesuShortcuts } from '~/navigation/shortcuts/useKesuShortcuts';
import { space } from '~/theme/design';
import { ShortcutItem, ShortcutPlaceholder } from './ShortcutItem';
import { useEmergencyCall } from './useEmergencyCall';

const placeholders = [1, 2, 3, 4, 5];

/** The shortcuts that the building's managers have chosen for its home screen. */
export const Shortcuts = () => {
  const shortcuts = useKesuShortcuts();
  const callEmergency = useEmergencyCall();
  return (
    <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.row}>
      {shortcuts
        ? shortcuts.map(({ module, path, props, icon, title, color }) => (
            <ShortcutItem
              key={`${module}-${path}-${title}`}
              {...{ icon, title, color }}
              onPress={() => PvNavRedirections.openShortcut(module, path, props)}
            />
          ))
        : placeholders.map((place) => <ShortcutPlaceholder key={place} />)}
      {shortcuts && callEmergency && <ShortcutItem icon="phone" title="SOS" color="danger" onPress={callEmergency} />}
    </ScrollView>
  );
};

const styles = StyleSheet.create({ row: { gap: space('unit') } });

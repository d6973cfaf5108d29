import { StyleSheet, View } from 'react-native';
import { Icon } from '~/components/designSystem/Icon';
import { UserAvatar } from '~/components/designSystem/UserAvatar';
import { useUser } from '~/core/buildings';
import { radius, size, themeColor } from '~/theme/design';

/** The user's own picture stands for the menu. */
export const MenuProfileIcon = ({ active = false }: { active?: boolean }) => (
  <View style={styles.frame}>
    <UserAvatar size="s" user={useUser()} />
    <View style={[styles.frame, styles.ring, { borderColor: themeColor(active ? 'interactive' : 'transparent') }]} />
    <View style={styles.disc}>
      <Icon name="menu-circle" iconSize="xs" color={active ? 'interactive' : 'text-dimmed'} />
    </View>
  </View>
);

const offset = -size('thin');

const styles = StyleSheet.create({
  frame: {
    width: size('m'),
    height: size('m'),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: size('thin'),
    borderColor: themeColor('transparent'),
    borderRadius: radius('l'),
  },
  ring: { position: 'absolute', top: offset, left: offset },
  disc: {
    position: 'absolute',
    right: offset,
    bottom: offset,
    borderRadius: radius('m'),
    backgroundColor: themeColor('white'),
  },
});

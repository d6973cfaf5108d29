import { StyleSheet, View } from 'react-native';
import { type FileReference, getFileAddress } from '~/server/attachments';
import { t } from '~/translations';
import { getTint } from './avatarRules';
import { type AvatarSize, PlayAvatar } from './PlayAvatar';
import { PlayButton } from './PlayButton';

interface UserAvatarProps {
  user?: { profile?: { firstname?: string; lastname?: string } | null; avatar?: FileReference };
  /** Where the record lacks them. */
  firstname?: string;
  lastname?: string;
  size?: AvatarSize;
  id?: string;
  onEdit?: (id?: string) => void;
}

export const UserAvatar = ({ user, firstname = '', lastname = '', size, id, onEdit }: UserAvatarProps) => {
  const first = user?.profile?.firstname || firstname;
  const last = user?.profile?.lastname || lastname;
  const name = first + last;
  if (!user?.avatar && !name) return null;
  return (
    <View style={styles.box}>
      <PlayAvatar
        src={user?.avatar && getFileAddress(user.avatar, 'user', size === 'xl' ? 'original' : 'avatar')}
        name={name && `${first.split(' ')[0]} ${last}`}
        size={size}
        tint={name.trim() && name.trim() !== '?' ? getTint(name) : undefined}
      />
      {onEdit && (
        <View style={styles.edit}>
          <PlayButton
            id={id}
            onPress={onEdit}
            aria-label={t('EDIT')}
            iconStart={{ name: 'edit', color: 'interactive' }}
            iconOnly
            shadowed
          />
        </View>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  box: { alignSelf: 'center' },
  edit: { position: 'absolute', right: 0, bottom: 0 },
});

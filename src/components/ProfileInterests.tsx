/*
 * Shows a user's interests as a row of tags under a header with an optional edit button. The
 * comma-separated text is split on each render, and a lone dash stands in when there is none.
 * Without a user only an empty view is drawn; a user without a profile gets the header and an
 * empty tag area.
 */
import { StyleSheet, View } from 'react-native';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { PvHeader } from './PvHeader';
import { PvImageTouchable } from './PvImageTouchable';
import { PvTag } from './PvTag';

interface ProfileInterestsProps {
  /** The interests are one text with commas between them. */
  user?: { profile?: { interests?: string | null } | null } | null;
  hideEdit?: boolean;
  /**
   * Without it the edit button is still drawn, but disabled; `hideEdit` removes it altogether.
   */
  onPress?: () => void;
}

/** What somebody is interested in. */
export const ProfileInterests = ({ user, hideEdit, onPress }: ProfileInterestsProps) => {
  if (!user) return <View />;
  const { profile } = user;
  // Null, missing or empty text becomes a single dash, drawn on white. Nothing is trimmed or
  // merged, so "Chess,Music,Chess" gives three tags, told apart by their place in the key.
  const interests = (profile?.interests || '-').split(',');
  return (
    <View>
      <View style={profileInterestsStyles.header}>
        <PvHeader title={t('INTERESTS')} />
        {!hideEdit && (
          <PvImageTouchable
            name="edit"
            aria-label={`${t('EDIT')} ${t('INTERESTS')}`}
            disabled={!onPress}
            onPress={onPress}
          />
        )}
      </View>
      <View style={[profileInterestsStyles.tags, profile && gStyles.border.top]}>
        {profile &&
          interests.map((label, place) => (
            <PvTag
              key={`${place} ${label}`}
              persistent
              label={label}
              color={label === '-' ? color.background.white : undefined}
            />
          ))}
      </View>
    </View>
  );
};

export const profileInterestsStyles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingRight: wx(16),
    backgroundColor: color.mainBackground,
  },
  tags: {
    ...gStyles.border.bottom,
    flexDirection: 'row',
    flexWrap: 'wrap',
    padding: wx(12),
    backgroundColor: color.mainBackground,
  },
});

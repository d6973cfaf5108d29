/*
 * Shows how a user can be reached, under a title with a button that calls `onEdit`.
 * `getPhoneNumbers` sorts the numbers of the profile into mobile and landline, and each gets a row
 * only if there is one. The email row stays even without an address, with an empty value.
 */
import { StyleSheet, View } from 'react-native';
import { IconButton } from '~/components/designSystem/IconButton';
import type { UserDocument } from '~/server/meteor/documents';
import { space } from '~/theme/design';
import { t } from '~/translations';
import { getPhoneNumbers } from '../profileRules';
import { Group } from './Group';
import { Heading } from './Heading';
import { ListItemStatic } from './ListItemStatic';

interface ContactDetailsProps {
  /**
   * Just these two fields are read, so a caller needs no complete user record.
   */
  user: Pick<UserDocument, 'emails' | 'profile'>;
  onEdit: () => void;
}

export const ContactDetails = ({ user, onEdit }: ContactDetailsProps) => {
  // A missing number has to be falsy here: the rows below test for that alone.
  const { mobile, landline } = getPhoneNumbers(user.profile);
  return (
    <View style={styles.group}>
      <View style={styles.title}>
        <Heading size="l" title={t('CONTACT_DETAILS')} />
        <IconButton name="edit" onPress={onEdit} aria-label={t('EDIT_PROFILE')} />
      </View>
      <Group>
        <ListItemStatic appearance="plain" iconStart="email" label={t('EMAIL')} value={user.emails?.[0]?.address} />
        {landline ? (
          <ListItemStatic appearance="plain" iconStart="phone" label={t('TELEPHONE')} value={landline} />
        ) : null}
        {mobile ? (
          <ListItemStatic appearance="plain" iconStart="smartphone" label={t('MOBILEPHONE')} value={mobile} />
        ) : null}
      </Group>
    </View>
  );
};

const styles = StyleSheet.create({
  group: { gap: space('2xs') },
  title: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
});

/*
 * Shows the signed-in user as rows of an icon, a label and a value. A press on a row passes its
 * label and value to `copy`, which fills the clipboard and then names the label in a message.
 */
import { StyleSheet } from 'react-native';
import { PvHeader } from '~/components/PvHeader';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { usePvToast } from '~/components/PvToast';
import { PvTouchable } from '~/components/PvTouchable';
import { getUserName } from '~/core/people';
import { copyText } from '~/platform/clipboard';
import type { MeteorUser } from '~/server/meteor/types';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';

/** Who is signed in; a press copies a value. */
export const CurrentUser = ({ user }: { user: MeteorUser }) => {
  const { _id, emails, role } = user;
  const toast = usePvToast();
  // The message waits for the clipboard: if copying fails, no success is announced.
  const copy = async (name: string, value: string) => {
    await copyText(value);
    toast?.current?.show({ type: 'success', text: t('PORTAL__COPIED_CLIPBOARD', { name }) });
  };
  // The icons also serve as React keys, so each row needs a different one. A value that is
  // undefined, such as the address of a user without emails, is shown as '' by the default in the
  // loop below.
  const rows = [
    { icon: 'key', label: 'User ID', value: _id },
    { icon: 'user', label: t('USER'), value: getUserName(user) },
    { icon: 'mail', label: t('EMAIL'), value: emails?.[0]?.address },
    { icon: 'settings', label: t('ROLE'), value: role },
  ];
  return (
    <>
      <PvHeader title={t('PORTAL__CURRENT_USER_INFO')} />
      {rows.map(({ icon, label, value = '' }) => (
        <PvTouchable key={icon} onPress={() => void copy(label, value)} style={styles.row}>
          <PvImage name={icon} size={24} />
          <PvText title={label} style={gStyles.text.regular14} />
          <PvText title={value} numberOfLines={1} style={[gStyles.text.gray14, styles.value]} />
        </PvTouchable>
      ))}
    </>
  );
};

const styles = StyleSheet.create({
  row: {
    ...gStyles.border.bottom,
    flexDirection: 'row',
    alignItems: 'center',
    gap: wx(16),
    minHeight: 44,
    paddingHorizontal: wx(16),
    paddingVertical: wx(8),
  },
  value: { flex: 1, textAlign: 'right' },
});

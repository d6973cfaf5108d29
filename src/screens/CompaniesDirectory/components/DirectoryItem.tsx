import { StyleSheet, View } from 'react-native';
import DovraAttendanceStatus from '~/components/DovraAttendanceStatus';
import { DovraFavoriteComponent } from '~/components/DovraFavorite';
import { IconLine } from '~/components/IconLine';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { PvUserAvatar } from '~/components/PvUserAvatar';
import { useCondo } from '~/core/buildings';
import { pushScreen } from '~/navigation/operations';
import type { DirectoryFields } from '~/server/contactService';
import { useRawCollection } from '~/server/meteor';
import { gStyles, wx } from '~/theme';
import { BuildingUserInfo } from '../BuildingUserInfo';
import { BuildingUserType, type EntryAndKind } from '../directoryEntries';
import { getAvatarProps } from '../entryAvatar';

type DirectoryItemProps = EntryAndKind & {
  /** What the building's lists show of its people. */
  modulesAvailable?: DirectoryFields;
  /** The detail page also tells what somebody is interested in. */
  displayInterests?: boolean;
};

/** The row of somebody, or of a company, in every list of the directory; it opens the detail page. */
export const DirectoryItem = ({ modulesAvailable = {}, displayInterests, ...entry }: DirectoryItemProps) => {
  const { user, type } = entry;
  const condo = useCondo();
  const companies = useRawCollection('companies');
  const companyNames = useRawCollection('companyName');
  const info = BuildingUserInfo[type];
  const lines = info._previewInfo({ user, condo, companies, companyNames, modulesAvailable });
  const open = () => {
    const isContact = type === BuildingUserType.EMERGENCY_CONTACT;
    const screen = isContact ? 'emergencyContact.detail' : 'screen.userDetails';
    return pushScreen({ screen, passProps: { ...entry, displayInterests, contentId: user._id } });
  };
  return (
    <PvTouchable style={styles.row} onPress={open}>
      <PvUserAvatar {...getAvatarProps(user)} message disableContactBtn showOnlineStatus={Boolean(user.avatar)} />
      <View style={styles.column}>
        <View style={styles.name}>
          <PvText title={info._name({ user })} style={[gStyles.text.bold14, gStyles.utils.flexShrink1]} />
          {info._useFavorite() && <DovraFavoriteComponent userId={user._id} />}
        </View>
        {condo.id && info._displayAttendance() && <DovraAttendanceStatus condoId={condo.id} userId={user._id} />}
        {lines.map(({ image, value }) =>
          value ? <IconLine key={image} icon={image} text={value} numberOfLines={1} /> : null,
        )}
      </View>
    </PvTouchable>
  );
};

const styles = StyleSheet.create({
  row: { ...gStyles.border.bottom, flexDirection: 'row', gap: wx(12), padding: wx(16) },
  column: { flex: 1, justifyContent: 'center', gap: wx(4) },
  name: { flexDirection: 'row', alignItems: 'center', gap: wx(8) },
});

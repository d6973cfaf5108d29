import { StyleSheet, View } from 'react-native';
import { PvImageTouchable } from '~/components/PvImageTouchable';
import { checkUserHasRight, useCondo, usePermission, useUser } from '~/core/buildings';
import { getUserName } from '~/core/people';
import { PersonRow } from '~/screens/ManagerList';
import { Meteor, useStream } from '~/server/meteor';
import type { UserDocument } from '~/server/meteor/documents';
import { wx } from '~/theme';
import { t } from '~/translations';
import { isInvited } from '../occupantRules';

interface OccupantListItemProps {
  userId: string;
  /** Of somebody who belongs to the building. */
  onOpen?: (userId: string) => void;
  /** Of somebody who waits to be let in. */
  decide?: Record<'accept' | 'refuse', (user: UserDocument) => void>;
}

/** Follows its own document, so that a change draws one row. */
export const OccupantListItem = ({ userId, onOpen, decide }: OccupantListItemProps) => {
  const user = useStream(Meteor.watchRawCollection('users'), () => Meteor.rawCollection('users')[userId]);
  const { id: selectedId } = useCondo();
  const me = useUser();
  const mayDecide = usePermission('requestRouting.validAwaitingOccupant');
  if (!user) return <View />;

  const right = me.role === 'manager' ? 'managerList.deleteCondoManager' : 'trombi.delete';
  const waitsForPassword = isInvited(user, selectedId);
  const condoIds = (decide || waitsForPassword ? user.pendings : user.condos) ?? [];
  const name = getUserName(user);
  return (
    <PersonRow
      user={user}
      condoIds={condoIds.filter((condoId) => checkUserHasRight(right, me._id, condoId))}
      isInvited={waitsForPassword}
      onPress={onOpen && (() => onOpen(userId))}
    >
      {decide && mayDecide && (
        <View style={styles.buttons}>
          <PvImageTouchable
            name="deny"
            size={wx(32)}
            aria-label={t('OCCUPANTS__REFUSE', { name })}
            onPress={() => decide.refuse(user)}
          />
          <PvImageTouchable
            name="accept"
            size={wx(32)}
            aria-label={t('OCCUPANTS__ACCEPT', { name })}
            onPress={() => decide.accept(user)}
          />
        </View>
      )}
    </PersonRow>
  );
};

const styles = StyleSheet.create({ buttons: { gap: wx(16), marginLeft: wx(12) } });

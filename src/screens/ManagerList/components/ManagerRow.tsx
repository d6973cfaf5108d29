import { View } from 'react-native';
import { Meteor, useStream } from '~/server/meteor';
import { PersonRow } from './PersonRow';

interface ManagerRowProps {
  userId: string;
  onPress: (userId: string) => void;
}

/** Follows its own document, so that a change draws one row. */
export const ManagerRow = ({ userId, onPress }: ManagerRowProps) => {
  const user = useStream(Meteor.watchRawCollection('users'), () => Meteor.rawCollection('users')[userId]);
  if (!user?.profile) return <View />;
  return (
    <PersonRow
      user={user}
      condoIds={user.condos ?? []}
      showsLandline
      isInvited={user.noPassword}
      onPress={() => onPress(userId)}
    />
  );
};

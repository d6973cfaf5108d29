/*
 * Shows the widgets that stand for a person, using people from the selected building. People
 * subscribes to the users, reads them back from the shared collection and gives the same few to
 * both of its cases. It has to be rendered inside SignedIn, while the interests case below it
 * works on fixed profiles, one with interests and one without.
 */
import { useState } from 'react';
import { View } from 'react-native';
import DovraAttendanceStatus from '~/components/DovraAttendanceStatus';
import { DovraFavoriteButton, DovraFavoriteComponent } from '~/components/DovraFavorite';
import { ProfileInterests } from '~/components/ProfileInterests';
import { PvText } from '~/components/PvText';
import { SelectableUser } from '~/components/SelectableUser';
import { getSelectedCondoId } from '~/core/buildings';
import { getUserName } from '~/core/people';
import { useMeteorSub, useRawCollection } from '~/server/meteor';
import { Case } from './Case';
import { SignedIn } from './SignedIn';

/**
 * "as const" keeps 'row' and 'center' as literal types; as plain strings they wouldn't fit the
 * style type of View.
 */
const row = { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 44 } as const;

const People = () => {
  useMeteorSub('condo-users', { condoId: getSelectedCondoId(), pageNumber: 0, id: -2 });
  // At most four people, at places 0 to 3. In the second case places 0 and 1 are single, 2 and 3
  // are multi, and 3 is also disabled, so a variant is missing when fewer people are loaded.
  const people = Object.values(useRawCollection('users')).slice(0, 4);
  // One id is shared by all the rows, so choosing a person replaces the one before, also in the
  // rows with multi.
  const [selected, setSelected] = useState<string>();
  return (
    <>
      <Case name="attendance, favourites">
        {people.map((user) => (
          <View key={user._id} style={row}>
            <PvText title={getUserName(user)} />
            <DovraFavoriteComponent userId={user._id} />
            <DovraAttendanceStatus condoId={getSelectedCondoId()} userId={user._id} />
            <DovraFavoriteButton userId={user._id} />
          </View>
        ))}
      </Case>
      <Case name="one, several, disabled">
        {people.map((user, place) => (
          <SelectableUser
            key={user._id}
            user={user}
            userId={user._id}
            multi={place > 1}
            disabled={place === 3}
            selected={user._id === selected}
            onPress={setSelected}
          />
        ))}
      </Case>
    </>
  );
};

export const UserWidgets = () => (
  <SignedIn>
    <People />
    <Case name="interests">
      <ProfileInterests user={{ profile: { interests: 'Cycling,Chess,Bread' } }} onPress={() => {}} />
      <ProfileInterests user={{ profile: {} }} hideEdit />
    </Case>
  </SignedIn>
);

import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { getSelectedCondoId } from '~/core/buildings';
import { getUserName } from '~/core/people';
import { useGetAllLikersQuery } from '~/graphql';
import type { LikeableModules, LikeType } from '~/graphql/generated/schema';
import { gStyles, wx } from '~/theme';
import { likeTypes, PVEmoji } from '../PVEmoji';
import { PvSpinner } from '../PvSpinner';
import { PvText } from '../PvText';
import { type AvatarRecord, PvUserAvatar } from '../PvUserAvatar';
import { RowList } from '../RowList';
import { PVReactionTabs } from './PVReactionTabs';

interface PVReactionModalProps {
  module: LikeableModules;
  postId: string;
  /** The sheet around it, which closes when somebody's contact card opens. */
  modalRef?: { dismiss(): void };
}

interface Liker {
  type: LikeType;
  user: AvatarRecord & { _id: string };
}

/** Who reacted to a post, and how; asked anew each time it opens. */
export const PVReactionModal = ({ module, postId, modalRef }: PVReactionModalProps) => {
  const condoId = getSelectedCondoId();
  const { data, dataState, loading } = useGetAllLikersQuery({
    variables: { module, postId, condoId },
    fetchPolicy: 'no-cache',
  });
  const [selected, setSelected] = useState(-1);
  if (loading) {
    return (
      <View style={styles.loading}>
        <PvSpinner visible />
      </View>
    );
  }

  const likers = dataState === 'complete' ? data.getAllLikers : undefined;
  const groups = likeTypes.map((type) =>
    (likers?.[type]?.users ?? []).flatMap((user): Liker[] => (user ? [{ type, user }] : [])),
  );
  const shown = selected < 0 ? groups.flat() : groups.filter(({ length }) => length > 0)[selected];
  const counts = likeTypes.map((type, place) => [type, groups[place]?.length ?? 0]);
  return (
    <View style={gStyles.utils.flex1}>
      <PVReactionTabs likesCount={Object.fromEntries(counts)} onTabChange={setSelected} />
      <RowList
        data={shown ?? []}
        keyExtractor={({ user }) => user._id}
        renderItem={({ item: { type, user } }) => (
          <View style={styles.row}>
            <View>
              <PvUserAvatar forUser={user} message onUserPress={modalRef?.dismiss} />
              <PVEmoji likeType={type} middle containerStyle={styles.emoji} />
            </View>
            <PvText title={getUserName(user)} numberOfLines={1} style={gStyles.utils.flex1} />
          </View>
        )}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  loading: { flex: 1, minHeight: wx(300) },
  row: { ...gStyles.pv8h16, flexDirection: 'row', alignItems: 'center', gap: wx(16) },
  emoji: { position: 'absolute', right: wx(-8), bottom: wx(-4), pointerEvents: 'none' },
});

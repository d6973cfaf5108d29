import { StyleSheet, View } from 'react-native';
import type { LikeType } from '~/graphql/generated/schema';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { likeTypes, PVEmoji } from './PVEmoji';
import { PvText } from './PvText';

export interface LikeSummary {
  _id?: string;
  count?: Partial<Record<LikeType | 'total', number | null>> | null;
  /** The user's own reaction. */
  userOption?: string | null;
}

interface PvReactInfoProps {
  likeCount?: LikeSummary['count'];
  userOption?: LikeSummary['userOption'];
  /** The short form, beside a comment. */
  mode?: 'comment';
}

/** Which reactions a post has, and how many. */
export const PvReactInfo = ({ likeCount, userOption, mode }: PvReactInfoProps) => {
  if (!likeCount) return null;
  const total = likeCount.total ?? 0;
  const given = likeTypes.filter((type) => likeCount[type]);
  const isShort = mode === 'comment';
  const number = userOption && !isShort ? t('LIKE_COUNTER', { count: total - 1 }) : `${total}`;
  const text = total > 0 && <PvText title={number} style={gStyles.text.gray12} />;
  return (
    <View style={styles.row}>
      {isShort && text}
      <View style={styles.row}>
        {given.map((type, place) => (
          <PVEmoji
            key={type}
            likeType={type}
            small={isShort}
            middle={!isShort}
            containerStyle={place > 0 && styles.next}
          />
        ))}
      </View>
      {!isShort && text}
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: wx(4) },
  next: { marginLeft: wx(-8) },
});

import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useCondoColors } from '~/core/buildings';
import type { LikeType } from '~/graphql/generated/schema';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { likeTypes, PVEmoji } from '../PVEmoji';
import { PvText } from '../PvText';
import { PvTouchable } from '../PvTouchable';

interface PVReactionTabsProps {
  likesCount: Record<LikeType, number>;
  /** Gets -1 for all, else the tab's place among the kinds shown. */
  onTabChange: (index: number) => void;
}

/** All reactions, then each kind that somebody gave. */
export const PVReactionTabs = ({ likesCount, onTabChange }: PVReactionTabsProps) => {
  const { primary } = useCondoColors();
  const [selected, setSelected] = useState(-1);
  const total = likeTypes.reduce((sum, type) => sum + likesCount[type], 0);
  const tabs = [undefined, ...likeTypes.filter((type) => likesCount[type] > 0)];
  return (
    <View role="tablist" style={styles.tabs}>
      {tabs.map((type, place) => (
        <PvTouchable
          key={type ?? 'all'}
          role="tab"
          aria-selected={selected === place - 1}
          style={[styles.tab, selected === place - 1 && { borderColor: primary }]}
          onPress={() => {
            setSelected(place - 1);
            onTabChange(place - 1);
          }}
        >
          {type && <PVEmoji likeType={type} middle />}
          <PvText title={type ? `${likesCount[type]}` : `${t('ALL')} ${total}`} style={gStyles.text.regular14} />
        </PvTouchable>
      ))}
    </View>
  );
};

const styles = StyleSheet.create({
  tabs: { ...gStyles.border.bottom, flexDirection: 'row', paddingHorizontal: wx(8) },
  tab: {
    minWidth: 44,
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: wx(4),
    paddingHorizontal: wx(12),
    borderBottomWidth: 2,
    borderColor: 'transparent',
  },
});

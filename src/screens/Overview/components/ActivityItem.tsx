import { StyleSheet, View } from 'react-native';
import { IconLine } from '~/components/IconLine';
import { PvMarkDownPreview } from '~/components/PvMarkDownPreview';
import { PvText } from '~/components/PvText';
import { PvUserAvatar } from '~/components/PvUserAvatar';
import { useCondo } from '~/core/buildings';
import { DateFormat, getLocalDate } from '~/core/dates';
import { getUserName } from '~/core/people';
import { navigateToTab, popScreen, pushScreen, pushScreenFromTab } from '~/navigation/operations';
import { useRawCollection } from '~/server/meteor';
import { gStyles, wx } from '~/theme';
import { type ActivityTarget, describeActivity, findActivityTarget } from '../activityRules';
import type { EnterpriseHistoryEntry } from '../overviewDocument';
import { PanelRow } from './PanelRow';

const open = async (target: ActivityTarget | undefined, historyId?: string) => {
  if (!target) return;
  if ('push' in target) {
    await pushScreen(target.push);
    return;
  }
  if ('tab' in target) await navigateToTab(target.tab);
  else await pushScreenFromTab(target.fromTab);
  // Only now: a second tap would find an entry of the overview in its place.
  if (historyId) await popScreen(historyId);
};

interface ActivityItemProps {
  item: EnterpriseHistoryEntry;
  /** The screen of the full history, which makes way for another tab. */
  historyId?: string;
}

/** Who did what, where and when; it leads to what it is about. */
export const ActivityItem = ({ item, historyId }: ActivityItemProps) => {
  const { id: condoId, fullName } = useCondo(item.condoId);
  const users = useRawCollection('users');
  const [author, concerned] = [users[item.userId ?? ''], users[item.modulePostId]];
  const { title, detail } = describeActivity(item, concerned);
  const target = findActivityTarget(item, { isPersonKnown: Boolean(concerned), hasCondo: Boolean(condoId) });
  return (
    <PanelRow date={getLocalDate(item.date, DateFormat.DATE)} onPress={() => open(target, historyId)}>
      <View style={styles.entry}>
        <View aria-hidden>
          <PvUserAvatar small forUser={author} />
        </View>
        <View style={styles.words}>
          <PvText title={getUserName(author)} style={gStyles.text.bold14} />
          {fullName ? <IconLine icon="building" text={fullName} numberOfLines={2} /> : null}
          {title ? <PvText title={title} style={gStyles.text.bold14} /> : null}
          {detail ? <PvMarkDownPreview cleanText isStatic markdownText={detail} /> : null}
        </View>
      </View>
    </PanelRow>
  );
};

const styles = StyleSheet.create({
  entry: { flexDirection: 'row', gap: wx(12) },
  words: { flex: 1, gap: wx(4) },
});

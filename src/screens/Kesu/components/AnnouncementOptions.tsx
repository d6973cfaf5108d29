import { StyleSheet, Text, View } from 'react-native';
import { PvSwitch } from '~/components/PvSwitch';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { RequiredMark } from '~/components/RequiredMark';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import type { PostDraft } from '../postDraft';
import { OptionsContainer } from './OptionsContainer';

interface AnnouncementOptionsProps {
  draft: PostDraft;
  change: (changes: Partial<PostDraft>) => void;
  isExpanded: boolean;
  canChangeComments: boolean;
  canSchedule: boolean;
  chooseDate: () => void;
}

/** Whether an announcement takes comments, and when it comes out. */
export const AnnouncementOptions = ({ draft, change, canSchedule, ...options }: AnnouncementOptionsProps) => (
  <OptionsContainer title={t('MORE_OPTIONS')} isExpanded={options.isExpanded}>
    <PvSwitch
      title={t('ALLOW_COMMENTS_SHORT')}
      value={draft.isCommentable}
      onValueChange={(isCommentable) => change({ isCommentable })}
      disabled={!options.canChangeComments}
    />
    <View style={!canSchedule && gStyles.utils.halfOpacity}>
      <PvSwitch
        title={t('FEED_FILTER_SCHEDULE_POST')}
        value={draft.isScheduled}
        onValueChange={(isScheduled) => change({ isScheduled })}
        disabled={!canSchedule}
      />
      {draft.isScheduled && (
        <PvTouchable disabled={!canSchedule} onPress={options.chooseDate} style={styles.date}>
          <Text style={[gStyles.text.regular14, gStyles.utils.flex1]}>
            {t('RESERVATION__DATE_TIME')}
            <RequiredMark />
          </Text>
          <PvText title={draft.scheduleDate.format(t('DATE_FORMAT_FEED_SCHEDULE'))} style={gStyles.text.regular14} />
        </PvTouchable>
      )}
    </View>
  </OptionsContainer>
);

const styles = StyleSheet.create({
  date: { flexDirection: 'row', alignItems: 'center', gap: wx(8), minHeight: 44, paddingHorizontal: wx(16) },
});

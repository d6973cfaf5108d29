import { StyleSheet, View } from 'react-native';
import { CheckMark } from '~/components/PvCheckbox';
import { PvImage } from '~/components/PvImage';
import { PvTag } from '~/components/PvTag';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { useCondo, useCondoColors } from '~/core/buildings';
import { applyOpacityColor } from '~/core/colors';
import { DateFormat, getLocalDate } from '~/core/dates';
import { capitalize, getPunctuationRule } from '~/core/texts';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import type { Conversation } from '../conversation';
import { getTargetLabel, type People } from '../conversationHelpers';
import { describeForManagers } from '../conversationRows';
import type { RowTexts } from '../openConversation';

interface ManagerMessageItemProps {
  conversation: Conversation;
  people: People;
  /** Conversations are being chosen. */
  editMode?: boolean;
  isSelected?: boolean;
  onPress: (texts: RowTexts) => void;
  onLongPress?: () => void;
}

/** A conversation with the management: who began it, where, and what it is about. */
export const ManagerMessageItem = (props: ManagerMessageItemProps) => {
  const { conversation, people, editMode, isSelected, onPress, onLongPress } = props;
  const { condoId, target, unread, urgent, updatedAt, isArchived } = conversation;
  const { primary } = useCondoColors();
  const { fullName } = useCondo(condoId);
  const { author, subtitle, others } = describeForManagers(conversation, people);
  return (
    <PvTouchable
      onPress={() => onPress({ title: getTargetLabel({ target }), subtitle })}
      onLongPress={onLongPress}
      {...(editMode && { role: 'checkbox', 'aria-checked': Boolean(isSelected), disabled: isArchived })}
      style={[
        styles.row,
        gStyles.border.bottom,
        isSelected && gStyles.utils.halfOpacity,
        unread && !isSelected && { backgroundColor: applyOpacityColor(primary) },
      ]}
    >
      {editMode && <CheckMark checked={isSelected} />}
      <View style={styles.content}>
        <PvText title={author} numberOfLines={1} style={gStyles.text.bold16} />
        <PvText title={fullName} numberOfLines={1} style={gStyles.text.gray14} />
        <PvText title={subtitle} numberOfLines={2} style={unread ? gStyles.text.bold14 : gStyles.text.regular14} />
        {others.length > 0 && (
          <View style={styles.people}>
            <PvText title={`${capitalize(t('PARTICIPANT'))}${getPunctuationRule(':')}`} style={gStyles.text.gray12} />
            <PvTag compact persistent label={others[0]} />
            {others.length > 1 && (
              <PvTag compact persistent label={[t('AND'), others.length - 1, t('MORE_PLUS')].join(' ')} />
            )}
          </View>
        )}
      </View>
      <View style={gStyles.utils.alignItemsFlexEnd}>
        <View style={styles.date}>
          <PvText title={getLocalDate(updatedAt, DateFormat.DATE)} numberOfLines={1} style={gStyles.text.gray12} />
          {urgent && <PvImage name="alertFilled" size={wx(16)} aria-label={t('URGENT')} />}
        </View>
        <PvImage name="chevron" size={wx(24)} />
      </View>
    </PvTouchable>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: wx(12), paddingVertical: wx(12), paddingHorizontal: wx(16) },
  content: { flex: 1, gap: wx(2) },
  people: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: wx(4), marginTop: wx(4) },
  date: { flexDirection: 'row', alignItems: 'center', gap: wx(4) },
});

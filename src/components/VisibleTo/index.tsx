/*
 * Shows in one pressable row which groups see a post, and opens a modal to choose others. The
 * groups on offer are loaded for the building and the user; the row words the current ids with
 * them, and the modal gets them as options. The choice isn't kept here: it goes to `onChange`, and
 * the row changes once the parent passes new `groupIds`.
 */
import { StyleSheet } from 'react-native';
import { useUser } from '~/core/buildings';
import { useLoadable } from '~/core/hooks';
import { showModal } from '~/navigation/operations';
import { getUserGroupsByUserQuery } from '~/server/oneShotQueries';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { PvArrowContainer } from '../PvArrowContainer';
import { PvText } from '../PvText';
import { describeGroups, sortGroups } from './groupRules';

interface VisibleToProps {
  /** Its groups are offered. */
  condoId: string;
  /** Everybody when there is none. */
  groupIds: readonly string[];
  onChange: (groupIds: string[]) => void;
}

/** The groups of a building that see a post. They stay as they are until the user chooses anew. */
export const VisibleTo = ({ condoId, groupIds, onChange }: VisibleToProps) => {
  const { _id: userId = '' } = useUser();
  // Without data `offered` is empty, so two chosen ids read as "2 groups" until their names are
  // there.
  const { data: offered = [], isLoading } = useLoadable(
    () => getUserGroupsByUserQuery({ condoIds: [condoId], userId }),
    [condoId, userId],
  );
  const choose = () =>
    showModal({
      screen: 'modal.userGroupSelect',
      title: t('VIEWABLE'),
      passProps: {
        options: offered.map(({ _id, label }) => ({ _id, label: label ?? '' })),
        selected: groupIds,
        // Ids that aren't offered end up last, in the order in which the modal gives them.
        onSelect: (ids) => onChange(sortGroups(ids, offered)),
      },
    });
  return (
    <PvArrowContainer
      hideBorder
      paddingHorizontal={0}
      testID="visible-to-label"
      endText={<PvText title={describeGroups(groupIds, offered)} numberOfLines={2} style={styles.groups} />}
      disabled={isLoading} // the choice would stay empty
      onPress={choose}
    >
      <PvText title={t('VIEWABLE')} style={gStyles.text.regular14} />
    </PvArrowContainer>
  );
};

const styles = StyleSheet.create({
  groups: { ...gStyles.text.regular14, flex: 1, marginRight: wx(8), textAlign: 'right' },
});

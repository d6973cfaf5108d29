import { useEffect, useRef, useState } from 'react';
import { View } from 'react-native';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvFilterLine } from '~/components/PvFilterLine';
import { PvList } from '~/components/PvList';
import { useCondo } from '~/core/buildings';
import { cleanSearchText } from '~/core/texts';
import { type VmVisitorFragment, VmVisitorListDocument } from '~/graphql';
import { pushScreen } from '~/navigation/operations';
import { type ListItem, useGqlList } from '~/server/gqlLists';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { visitorsChanged } from '../context/sharedState';
import { openVisitorEdition } from '../visitorForms';
import { VisitorListItem } from './VisitorListItem';

interface VmVisitorListTabProps {
  tabLabel?: string;
  /** What a row does; else it opens the visitor's profile. */
  onVisitorPress?: (visitor: VmVisitorFragment) => void;
  /** Where nobody is saved yet, a button begins with the first one. */
  emptyStateWithButton?: boolean;
}

const openProfile = (visitor: VmVisitorFragment) =>
  void pushScreen({ screen: 'visitorManagement.detail', passProps: { visitor } });

/** The people whom the building knows as visitors. */
export const VmVisitorListTab = ({ onVisitorPress = openProfile, emptyStateWithButton }: VmVisitorListTabProps) => {
  const { id } = useCondo();
  const [text, setText] = useState('');
  const searched = cleanSearchText(text).trim();
  const source = useGqlList(VmVisitorListDocument, {
    condoId: id ?? '',
    pageSize: 20,
    searchBy: searched ? { text: searched } : undefined,
  });
  const { list } = source;
  useEffect(() => {
    const changes = visitorsChanged.subscribe(() => void list.refetch());
    return () => changes.unsubscribe();
  }, [list]);

  // Always the same component: another one would draw all rows anew.
  const press = useRef(onVisitorPress);
  press.current = onVisitorPress;
  const [Row] = useState(() => ({ value }: { value: ListItem<VmVisitorFragment> }) => (
    <VisitorListItem visitor={value} onPress={(visitor) => press.current(visitor)} />
  ));
  const emptyState = searched ? (
    <PvEmptyData imageName="noResult" title={t('VM__EMPTY_RESULT_TITLE')} subtitle={t('VM__EMPTY_RESULT_SUBTITLE')} />
  ) : (
    <PvEmptyData
      imageName="noResult"
      title={t('VM__EMPTY_STATE_TITLE')}
      subtitle={t('VM__EMPTY_STATE_SUBTITLE')}
      buttonText={emptyStateWithButton ? t('VM__NEW_VISIT') : undefined}
      onPress={() => void openVisitorEdition()}
    />
  );
  return (
    <View style={gStyles.utils.flex1}>
      <PvFilterLine TopBorder bottomBorder placeholder={t('SEARCH')} onChangeText={setText} />
      <PvList source={source} ItemTemplate={Row} emptyState={emptyState} />
    </View>
  );
};

/*
 * Shows a searchable list of managers, from which one can be opened or, with the right to do so, a
 * new one added. Two permissions and one publication decide what appears: a spinner while that
 * loads, then either a notice of restricted access or the list. Rows lead to the detail screen,
 * and both add buttons lead to the form.
 */
import { useState } from 'react';
import { PvFeedList } from '~/components/PvFeedList';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSearchBar } from '~/components/PvSearchBar';
import { PvSpinner } from '~/components/PvSpinner';
import { useCondo, usePermission } from '~/core/buildings';
import type { ScreenProps } from '~/navigation/types';
import { usePublication } from '~/server/meteor';
import { PvRestrictedAccess } from '~/shell/gates/PvRestrictedAccess';
import { usePictureButtons } from '~/shell/usePictureButtons';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { ManagerRow } from './components/ManagerRow';

/** The managers of the buildings that the user manages. */
const ManagerManager = ({ push, setButtons }: Pick<ScreenProps, 'push' | 'setButtons'>) => {
  // Without a current building the list is asked for with 'all' in place of an id.
  const { id: condoId } = useCondo();
  const canSee = usePermission('managerList.seeManager');
  // Adding counts only together with seeing: somebody with the first right alone gets no add
  // button.
  const canAdd = usePermission('managerList.addManager') && canSee;
  // For the form that opens from here.
  const { isLoading } = usePublication('create-user', 'manager');
  // Undefined until the search bar first reports a text. That tells an empty list without managers
  // from a search that found nobody.
  const [searchText, setSearchText] = useState<string>();

  const add = () => push({ screen: 'managerList.form', title: t('ADD_MANAGER') });
  // While the publication loads, the entry is false instead of a button, so the form can't be
  // opened from here before its data is there.
  usePictureButtons(setButtons, [
    canAdd && !isLoading && { value: 'addOccupant', 'aria-label': t('ADD_MANAGER'), onPress: add },
  ]);

  // These returns must stay below the hooks, which React needs to run in the same order on each
  // render.
  if (isLoading) return <PvSpinner visible />;
  if (!canSee) return <PvRestrictedAccess />;
  return (
    <PvPageContent style={gStyles.utils.mainBackgroundFlex}>
      <PvSearchBar TopBorder bottomBorder placeholder={t('SEARCH')} onChangeText={setSearchText} />
      <PvFeedList
        subscription="manager-user-list"
        condoId={condoId ?? 'all'}
        pageSize={5}
        autoreload
        filterCriteria={{ activeList: true, searchText, userType: 'manager' }}
        renderItem={({ item }) => (
          <ManagerRow
            userId={item.itemId}
            onPress={(userId) => push({ screen: 'managerList.detail', passProps: { userId } })}
          />
        )}
        noDataText={
          searchText === undefined
            ? { title: t('NO_MANAGER'), subtitle: t('NO_MANAGER_SUB') }
            : { title: t('NO_BREAK_RESULT') }
        }
        noDataButton={canAdd ? { buttonText: t('ADD_MANAGER'), onPress: add } : undefined}
      />
    </PvPageContent>
  );
};
export default ManagerManager;

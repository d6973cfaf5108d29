import { useState } from 'react';
import { openSelectList } from '~/components/selectOptions';
import { useCondoColors } from '~/core/buildings';
import { useLoadable } from '~/core/hooks';
import { color } from '~/theme';
import { t } from '~/translations';
import type { DetailOption } from './detailFilter';

/** Lets the user see one kind of incidents only, with the button for it. */
export const useDetailFilter = (condoId: string | null | undefined, load: () => Promise<DetailOption[]>) => {
  const { primary } = useCondoColors();
  const { data: options = [], isLoading, hasFailed, retry } = useLoadable(load, [condoId]);
  const [chosenId, setChosenId] = useState('');
  const chosen = options.find(({ _id }) => _id === chosenId);
  // Another building may lack what was chosen in the former one.
  if (chosenId && !chosen && !isLoading) setChosenId('');

  const choose = () =>
    openSelectList({
      title: t('FILTER_BY'),
      options,
      selected: chosenId,
      sortAlphabetically: true,
      onSelect: setChosenId,
    });
  return {
    /** Nothing while all are shown. */
    detailIds: chosen?.detailIds,
    /** Which details the choice means in this building isn't known yet. */
    isWaiting: isLoading && chosenId !== '',
    icon: {
      name: 'filter',
      color: options.length > 0 ? color.text.primary : color.inactive,
      badge: chosen,
      badgeColor: primary,
      'aria-label': t('FILTER_BY'),
      onPress: hasFailed ? () => void retry() : choose,
    },
  };
};

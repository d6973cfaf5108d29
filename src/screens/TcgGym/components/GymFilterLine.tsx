import { PvFilterLine } from '~/components/PvFilterLine';
import type { PvImageTouchableProps } from '~/components/PvImageTouchable';
import { t } from '~/translations';
import type { TcgGym } from '../useTcgGym';

interface GymFilterLineProps {
  gym: Pick<TcgGym, 'activities' | 'categories' | 'goToFilter'>;
  onChangeText: (text: string) => void;
  /** Beside the filter's. */
  icon?: PvImageTouchableProps;
}

/** The search of a tab, with the way to the filter that the tabs share; a dot says that it leaves something out. */
export const GymFilterLine = ({ gym, onChangeText, icon }: GymFilterLineProps) => {
  const { activities, categories, goToFilter } = gym;
  const isFiltered = activities.data?.some(({ isEnabled }) => !isEnabled);
  return (
    <PvFilterLine
      bottomBorder
      placeholder={t('SEARCH')}
      onChangeText={onChangeText}
      icons={[
        {
          name: 'filter',
          'aria-label': t('TCG__FILTER_BY'),
          disabled: !activities.data && !categories.data,
          badge: isFiltered || undefined,
          badgeColor: 'primary',
          onPress: () => void goToFilter(),
        },
        icon,
      ]}
    />
  );
};

import type { ComponentProps } from 'react';
import { PvBubble } from '~/components/PvBubble';
import { PvEmptyData } from '~/components/PvEmptyData';
import { useCondoColors } from '~/core/buildings';
import { t } from '~/translations';

/** Stands where keys would; managers can create one there. */
export const NoKeys = (props: Pick<ComponentProps<typeof PvEmptyData>, 'subtitle' | 'buttonText' | 'onPress'>) => {
  const { third } = useCondoColors();
  return (
    <PvEmptyData image={<PvBubble small image="mobileKeys" customBg={third} />} title={t('NO_KEYS_TITLE')} {...props} />
  );
};

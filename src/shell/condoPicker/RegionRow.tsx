import { ListItemButton } from '~/components/designSystem/ListItemButton';
import { PvImage } from '~/components/PvImage';
import { DovraPortal } from '~/core/regions';
import { nameOfRegion } from '~/core/regions/regionRules';
import { t } from '~/translations';

/** The region in use, for those who have several: a press changes it. */
export const RegionRow = () => {
  const { hasMultiRegion, selectedRegion } = DovraPortal;
  if (!hasMultiRegion || !selectedRegion) return null;
  return (
    <ListItemButton
      variant="chevron"
      label={nameOfRegion(selectedRegion, t('LANG'))}
      prepend={<PvImage isRawUrl name={DovraPortal.getEnterpriseLogo(selectedRegion.id)} size={40} />}
      onPress={() => DovraPortal.openSelector()}
    />
  );
};

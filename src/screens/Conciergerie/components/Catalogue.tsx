import { PvArrowContainer } from '~/components/PvArrowContainer';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvText } from '~/components/PvText';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { formatAmount, isPriced } from '../conciergeRules';
import type { BEAServiceItem } from '../conciergeService';

interface CatalogueProps {
  rows: readonly BEAServiceItem[];
  /** Follows the prices. */
  sign?: string;
  onOpen: (row: BEAServiceItem) => void;
}

/** A level of the catalogue: services, categories or products. */
export const Catalogue = ({ rows, sign, onOpen }: CatalogueProps) =>
  rows.length === 0 ? (
    <PvEmptyData title={t('NO_SERVICES')} />
  ) : (
    rows.map((row) => (
      <PvArrowContainer key={row.Id} paddingVertical={12} paddingHorizontal={16} onPress={() => onOpen(row)}>
        <PvText title={row.Name} style={[gStyles.text.regular16, gStyles.utils.flex1]} />
        {isPriced(row) && <PvText title={formatAmount(row.PublicPrice ?? 0, sign)} style={gStyles.text.gray14} />}
      </PvArrowContainer>
    ))
  );

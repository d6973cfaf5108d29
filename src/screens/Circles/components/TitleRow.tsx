import { PvArrowContainer } from '~/components/PvArrowContainer';
import { PvText } from '~/components/PvText';
import { gStyles } from '~/theme';

interface TitleRowProps {
  title: string;
  onPress: () => void;
}

/** Leads to what it names. */
export const TitleRow = ({ title, onPress }: TitleRowProps) => (
  <PvArrowContainer hideBorder paddingVertical={12} paddingHorizontal={16} onPress={onPress}>
    <PvText title={title} style={[gStyles.text.regular14, gStyles.utils.flexShrink1]} />
  </PvArrowContainer>
);

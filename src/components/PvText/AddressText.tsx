import { useCondoColors } from '~/core/buildings';
import { getTextColor } from '~/core/colors';
import { LinkedText, type LinkedTextProps } from './LinkedText';
import { splitByAddresses } from './pieces';

interface Props extends Omit<LinkedTextProps, 'pieces' | 'linkStyle'> {
  title: string;
  /** Links look like the text around them. */
  normal?: boolean;
  /** Links are underlined, not coloured. */
  underscoredLink?: boolean;
}

/** A text whose web and e-mail addresses open when pressed. */
export const AddressText = ({ title, normal, underscoredLink, ...textProps }: Props) => {
  const { primary } = useCondoColors();
  const linkStyle = underscoredLink ? ({ textDecorationLine: 'underline' } as const) : { color: getTextColor(primary) };
  return <LinkedText {...textProps} pieces={splitByAddresses(title)} linkStyle={!normal && linkStyle} />;
};

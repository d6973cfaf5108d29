import { Text, type TextProps } from 'react-native';
import { useCondoColors } from '~/core/buildings';
import { linkTo } from '~/platform/linking';
import { splitByAddresses } from './pieces';

interface Props extends TextProps {
  title: string;
  /** Shown in place of every link. */
  linkText?: string;
  /** Links look like the text around them. */
  normal?: boolean;
  /** Links are underlined, not coloured. */
  underscoredLink?: boolean;
}

/** A text whose web and e-mail addresses open when pressed. */
export const AddressText = ({ title, linkText, normal, underscoredLink, ...textProps }: Props) => {
  const { primary } = useCondoColors();
  const linkStyle = underscoredLink ? ({ textDecorationLine: 'underline' } as const) : { color: primary };
  return (
    <Text {...textProps}>
      {splitByAddresses(title).map(({ text, start, address }) =>
        address ? (
          <Text key={start} {...linkTo(address)} style={!normal && linkStyle}>
            {linkText || text}
          </Text>
        ) : (
          text
        ),
      )}
    </Text>
  );
};

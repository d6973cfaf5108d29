/*
 * Renders a title as a label with the heading role, extra large unless a size is given.
 */
import { Label, type LabelProps } from '~/components/designSystem/Label';

interface HeadingProps extends Pick<LabelProps, 'size' | 'style'> {
  title: string;
}

export const Heading = ({ size = 'xl', title, style }: HeadingProps) => (
  <Label role="heading" size={size} color="text-dark" weight="medium" style={style}>
    {title}
  </Label>
);

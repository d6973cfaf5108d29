import { View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import type { SelectOption } from '~/components/selectOptions';
import { gStyles, wx } from '~/theme';

/** An option's pictures and texts. */
export const OptionContent = ({ label, icon, image, subText, subTextLines = 1 }: Omit<SelectOption, '_id'>) => (
  <>
    {icon ? <PvImage name={icon} size={wx(22)} /> : null}
    {image ? (
      <PvImage isRawUrl name={image.name} size={wx(image.size ?? 22)} style={gStyles.utils.borderRadius8} />
    ) : null}
    <View style={gStyles.utils.flex1}>
      <PvText title={label} numberOfLines={1} style={gStyles.text.regular18} />
      {subText ? <PvText title={subText} numberOfLines={subTextLines} style={gStyles.text.gray16} /> : null}
    </View>
  </>
);

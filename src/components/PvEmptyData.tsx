import type { ReactElement } from 'react';
import { type ImageStyle, type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { common, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { PvButton } from './PvButton';
import { PvDismissKeyboardView } from './PvDismissKeyboardView';
import { PvImage } from './PvImage';
import { PvText } from './PvText';

interface EmptyDataButton {
  buttonText?: string;
  onPress?: () => void;
}

export interface PvEmptyDataProps extends EmptyDataButton {
  title?: string;
  subtitle?: string;
  /** Advice for a search that found nothing. */
  tips?: string | string[];
  /** Takes the place of the named picture. */
  image?: ReactElement;
  imageName?: string;
  displayNoDataImage?: boolean;
  style?: StyleProp<ImageStyle>;
  titleStyle?: StyleProp<TextStyle>;
  subtitleStyle?: StyleProp<TextStyle>;
  buttonList?: EmptyDataButton[];
  buttonStyle?: StyleProp<ViewStyle>;
}

/** What a list or a search shows when it has nothing to show. */
export const PvEmptyData = ({
  title,
  subtitle,
  tips = [],
  image,
  imageName,
  displayNoDataImage = true,
  style,
  titleStyle,
  subtitleStyle,
  buttonText,
  onPress,
  buttonList = [],
  buttonStyle,
}: PvEmptyDataProps) => {
  const searchTips = [tips].flat();
  const buttons = [{ buttonText, onPress }, ...buttonList].filter((button) => button.buttonText && button.onPress);
  return (
    <PvDismissKeyboardView style={common.noDataWrapperWithSearchBar}>
      {image ?? (displayNoDataImage && <PvImage name={imageName || 'empty'} style={[common.noDataImage, style]} />)}
      <View style={gStyles.mh16}>
        <PvText title={title} style={[common.noDataText, titleStyle]} />
        {subtitle ? <PvText title={subtitle} style={[common.noDataSubText, subtitleStyle]} /> : null}
        {searchTips.length > 0 && (
          <View style={styles.tips}>
            <PvText title={`${t('SEARCH_TIPS')} :`} style={gStyles.text.regular14} />
            {searchTips.map((tip) => (
              <PvText key={tip} title={`• ${tip}`} style={gStyles.text.regular14} />
            ))}
          </View>
        )}
      </View>
      {buttons.map((button) => (
        <PvButton
          key={button.buttonText}
          borderFlat
          title={button.buttonText}
          onPress={button.onPress}
          style={[common.noDataButton, buttonStyle]}
        />
      ))}
    </PvDismissKeyboardView>
  );
};

const styles = StyleSheet.create({ tips: { marginHorizontal: wx(16), paddingVertical: wx(8) } });

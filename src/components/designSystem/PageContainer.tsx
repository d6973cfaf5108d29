import { type ScrollViewProps, StyleSheet, View } from 'react-native';
import { KeyboardScrollView } from '~/platform/keyboard';
import { IPHONE_X_NO_BASEL } from '~/theme';
import { space, themeColor } from '~/theme/design';

interface PageContainerProps extends ScrollViewProps {
  /** Reaches down into the room of the home indicator. */
  iphoneXMargin?: boolean;
  disableScroll?: boolean;
}

/** The frame of a page in the design system. */
export const PageContainer = ({ iphoneXMargin, disableScroll = false, style, ...scrollProps }: PageContainerProps) => (
  <View style={[PageContainerStyle.frame, iphoneXMargin && PageContainerStyle.margin]}>
    <KeyboardScrollView
      scrollEnabled={!disableScroll}
      nestedScrollEnabled={disableScroll}
      showsVerticalScrollIndicator={false}
      {...scrollProps}
      contentContainerStyle={[PageContainerStyle.content, style]}
    />
  </View>
);

/** The same look for pages that draw the frame themselves. */
export const PageContainerStyle = StyleSheet.create({
  frame: { flex: 1, backgroundColor: themeColor('surface') },
  // In here, so that the touch areas at the edge have room: the page could be moved aside by what hangs out.
  content: { gap: space('m'), padding: space('s') },
  margin: { marginBottom: IPHONE_X_NO_BASEL },
});

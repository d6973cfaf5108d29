import { StyleSheet } from 'react-native';
import { color } from './color';
import { wx } from './scaling';
import { shadow } from './shadow';

const dark = color.text.lightDark;

export const utils = StyleSheet.create({
  flex0: { flex: 0 },
  flex0_5: { flex: 0.5 },
  flex1: { flex: 1 },
  flex1_5: { flex: 1.5 },
  flex2: { flex: 2 },
  flex3: { flex: 3 },
  flexGrow0: { flexGrow: 0 },
  flexGrow1: { flexGrow: 1 },
  flexShrink1: { flexShrink: 1 },
  flexRow: { flexDirection: 'row' },
  flex1Row: { flex: 1, flexDirection: 'row' },
  flexCenter: { justifyContent: 'center', alignItems: 'center' },

  jcSpaceBetween: { justifyContent: 'space-between' },
  jcCenter: { justifyContent: 'center' },
  jcSpaceAround: { justifyContent: 'space-around' },
  jcFlexEnd: { justifyContent: 'flex-end' },

  alignItemsCenter: { alignItems: 'center' },
  alignCenter: { alignItems: 'center' },
  flexAlignCenter: { alignItems: 'center' },
  alignItemsFlexEnd: { alignItems: 'flex-end' },
  alignItemsBaseline: { alignItems: 'baseline' },
  alignContentCenter: { alignContent: 'center' },
  alignSelfCenter: { alignSelf: 'center' },
  alignSelfStart: { alignSelf: 'flex-start' },
  alignSelfEnd: { alignSelf: 'flex-end' },
  alignSelfStretch: { alignSelf: 'stretch' },

  h100: { height: '100%' },
  w100: { width: '100%' },
  wh100: { width: '100%', height: '100%' },

  borderRadius4: { borderRadius: wx(4) },
  borderRadius8: { borderRadius: wx(8) },
  borderRadius16: { borderRadius: wx(16) },
  borderRadiusTop8: { borderTopStartRadius: wx(8), borderTopEndRadius: wx(8) },
  dot8: { width: wx(8), height: wx(8), borderRadius: wx(8) },
  gap16: { gap: wx(16) },

  mainBackground: { backgroundColor: color.mainBackground },
  mainBackgroundFlex: { flex: 1, backgroundColor: color.mainBackground },
  grayBackgroundFlex: { flex: 1, backgroundColor: color.background.gray },

  halfOpacity: { opacity: 0.5 },
  hiddenOpacity: { opacity: 0 },
  overflowHidden: { overflow: 'hidden' },
  positionAbsolute: { position: 'absolute' },

  disabledButton: { borderColor: color.cardBorder, backgroundColor: color.inactive },
  searchBarContainer: {
    flexDirection: 'row',
    justifyContent: 'space-around',
    alignItems: 'center',
    backgroundColor: color.background.white,
  },
  noDataImage: { alignSelf: 'center', width: wx(300), height: wx(200) },
  requiredIcon: { height: wx(7), width: wx(6), marginTop: wx(2), marginLeft: wx(2) },

  shadow: shadow({ color: dark, offset: [0, 2], opacity: 0.06, radius: 2.22, elevation: 16 }),
  shadowMedium: shadow({ color: dark, offset: [0, -3], opacity: 0.06, radius: 2.22, elevation: 16 }),
  shadowSmall: shadow({ color: dark, offset: [0, -3], opacity: 0.06, radius: 2.22, elevation: 4 }),
  noShadow: shadow({ color: dark, offset: [0, 0], opacity: 0, radius: 0, elevation: 0 }),
  borderShadow: shadow({ color: '#000000', offset: [0, 1], opacity: 0.22, radius: 2.22, elevation: 3 }),
  borderShadowNew: {
    backgroundColor: color.mainBackground,
    ...shadow({ color: '#636767', offset: [0, 1], opacity: 0.2, radius: 8, elevation: 16 }),
  },
});

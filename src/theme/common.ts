import { StyleSheet } from 'react-native';
import { color } from './color';
import { font } from './font';
import { fontSize } from './fontSize';
import { wx } from './scaling';
import { shadow } from './shadow';
import { IS_IOS, vw } from './window';

const page = { flex: 1, backgroundColor: color.mainBackground, paddingTop: IS_IOS ? 15 : 0 };

/** Styles that whole pages share. */
export const common = StyleSheet.create({
  container: { ...page, paddingHorizontal: wx(25) },
  containerBlock: { ...page, paddingHorizontal: wx(10) },
  containerFull: { flex: 1, backgroundColor: color.mainBackground },
  containerFullList: { flex: 1, backgroundColor: color.background.white },
  photoSection: { marginTop: wx(10) },

  noDataWrapperWithSearchBar: {
    flex: 1,
    width: '100%',
    justifyContent: 'center',
    alignItems: 'stretch',
    alignSelf: 'center',
    backgroundColor: color.mainBackground,
  },
  noDataText: {
    paddingVertical: wx(8),
    marginTop: wx(8),
    fontFamily: font.other.bolder,
    fontSize: fontSize.FONT_SIZE_MEDIUM,
    color: color.text.primary,
    textAlign: 'center',
  },
  noDataSubText: {
    fontFamily: font.other.regular,
    fontSize: fontSize.FONT_SIZE_SMALL,
    color: color.text.primary,
    textAlign: 'center',
    paddingVertical: wx(8),
    marginHorizontal: wx(24),
  },
  noDataButton: {
    paddingVertical: wx(8),
    paddingHorizontal: wx(16),
    minHeight: 44,
    marginTop: wx(16),
    alignSelf: 'center',
    minWidth: vw.width / 1.25,
  },
  noDataImage: { alignSelf: 'center', width: wx(300), height: wx(200) },

  searchBarBottomBorder: {
    backgroundColor: color.background.white,
    borderBottomWidth: 1,
    borderColor: color.cardBorder,
  },
  clearIcon: { fontSize: fontSize.FONT_SIZE_BIG, top: IS_IOS ? 17 : 18, right: 20 },
  searchInput: shadow({ color: '#202126', offset: [0, 2], opacity: 0.08, radius: 2, elevation: 1 }),
  searchBelowTop: { flex: 1, borderTopWidth: 0.5, borderColor: color.cardBorder },
  searchBarStyle: { backgroundColor: color.background.white },
  tagListContainer: { flex: 1, flexDirection: 'row', alignItems: 'flex-start', flexWrap: 'wrap' },
  divider: { backgroundColor: color.cardBorder, height: 0.5 },

  baseChat: {
    borderTopLeftRadius: wx(10),
    borderTopRightRadius: wx(10),
    paddingHorizontal: 16,
    paddingVertical: 10,
    overflow: 'hidden',
  },
  participantChat: {
    alignSelf: 'flex-start',
    marginLeft: wx(5),
    marginRight: wx(80),
    borderBottomRightRadius: wx(10),
    overflow: 'hidden',
  },
  currentChat: {
    alignSelf: 'flex-end',
    marginRight: wx(10),
    marginLeft: wx(80),
    borderBottomLeftRadius: wx(10),
    overflow: 'hidden',
  },
  messageContent: { flex: 1, flexDirection: 'row', marginLeft: wx(10) },
  messageNewUserContent: { transform: [{ scaleY: -1 }] },
  messageWrapper: { marginTop: wx(20) },
});

import { type Ref, useEffect, useImperativeHandle, useState } from 'react';
import {
  Keyboard,
  type StyleProp,
  StyleSheet,
  TextInput,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import { useCondoColors } from '~/core/buildings';
import { getTextColor } from '~/core/colors';
import { color, font, fontSize, gStyles, IS_IOS, noFocusRing, wx } from '~/theme';
import { t } from '~/translations';
import { PvButton } from '../PvButton';
import { PvImageTouchable, type PvImageTouchableProps } from '../PvImageTouchable';
import { useDebounced } from '../useDebounced';
import { useHashtagSearch } from '../useHashtagSearch';
import { findSuggestions } from './findSuggestions';
import { Suggestions } from './Suggestions';

export interface SearchBarHandle {
  /** Empties the field and tells nobody, not even what was typed last: its owner may not know of it yet. */
  clear(): void;
}

interface PvSearchBarProps {
  ref?: Ref<SearchBarHandle>;
  /** Told the text once nobody has typed for 400 ms. */
  onChangeText?: (text: string) => void;
  /** The text to start with; later only the empty text has an effect, and clears the field. */
  value?: string;
  placeholder?: string;
  autoFocus?: boolean;
  onFocus?: () => void;
  hideBorders?: boolean;
  bottomBorder?: boolean;
  TopBorder?: boolean;
  /** Shows a cross that clears the field and closes the search. */
  onCloseBtn?: () => void;
  /** Shows a button that clears the field and leaves the search. */
  onCancel?: () => void;
  suggestions?: string[];
  searchIconProps?: Partial<PvImageTouchableProps>;
  style?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
}

export const PvSearchBar = ({
  ref,
  onChangeText,
  value = '',
  placeholder,
  autoFocus,
  onFocus,
  hideBorders,
  bottomBorder,
  TopBorder,
  onCloseBtn,
  onCancel,
  suggestions = [],
  searchIconProps,
  style,
  contentStyle,
}: PvSearchBarProps) => {
  const { primary } = useCondoColors();
  const { hashtag } = useHashtagSearch();
  const [text, setText] = useState(value);
  const [chosen, setChosen] = useState<string>();
  const tell = useDebounced(onChangeText, 400);
  const clear = () => {
    setText('');
    tell.cancel();
  };
  useImperativeHandle(ref, () => ({ clear }));
  useEffect(() => {
    if (!value) clear();
  }, [value, tell]);
  useEffect(() => {
    if (hashtag) setText(hashtag);
  }, [hashtag]);

  const change = (next: string) => {
    setText(next);
    setChosen(undefined);
    tell(next.trim()); // keyboards add a blank to the words that they suggest
  };
  const leave = (andThen: () => void) => () => {
    change('');
    andThen();
    Keyboard.dismiss();
  };
  const choose = (suggestion: string) => {
    change(suggestion);
    setChosen(suggestion);
  };
  const found = text === chosen ? [] : findSuggestions(suggestions, text);
  const room = useWindowDimensions().height / 2;

  return (
    <View
      style={[
        styles.bar,
        bottomBorder && styles.bottomBorder,
        TopBorder && styles.topBorder,
        style,
        found.length > 0 && [styles.open, { marginBottom: -room }],
      ]}
    >
      <View style={[gStyles.utils.flexRow, found.length > 0 && styles.row]}>
        <View style={[styles.field, !hideBorders && styles.bordered, contentStyle]}>
          <PvImageTouchable name="search" size={wx(16)} {...searchIconProps} />
          <TextInput
            role="searchbox"
            aria-label={placeholder || t('SEARCH')}
            testID="search-bar-id"
            value={text}
            onChangeText={change}
            placeholder={placeholder}
            placeholderTextColor={color.text.secondary}
            selectionColor={primary}
            autoFocus={autoFocus}
            onFocus={onFocus}
            returnKeyType="search"
            clearButtonMode={onCloseBtn ? 'never' : 'always'}
            underlineColorAndroid="transparent"
            style={styles.input}
          />
          {!IS_IOS && !onCloseBtn && text ? (
            <PvImageTouchable
              name="close"
              size={wx(15)}
              color={color.text.lightGray}
              aria-label={t('CLEAR')}
              onPress={() => change('')}
            />
          ) : null}
          {onCloseBtn && (
            <PvImageTouchable
              name="closeCircleRed"
              color={color.text.lightGray}
              aria-label={t('CLOSE')}
              onPress={leave(onCloseBtn)}
            />
          )}
        </View>
        {onCancel && (
          <PvButton
            flat
            title={t('CANCEL')}
            onPress={leave(onCancel)}
            style={gStyles.pr16}
            textStyle={[gStyles.text.regular14, { color: getTextColor(primary) }]}
          />
        )}
      </View>
      {found.length > 0 && <Suggestions suggestions={found} room={room} onChoose={choose} />}
    </View>
  );
};

const styles = StyleSheet.create({
  bar: { zIndex: 1, backgroundColor: color.mainBackground, borderColor: color.cardBorder },
  // On Android only what lies within its parents can be scrolled: the bar reaches under the suggestions, over what follows.
  open: { backgroundColor: 'transparent', pointerEvents: 'box-none' },
  row: { backgroundColor: color.mainBackground },
  bottomBorder: { borderBottomWidth: wx(1), paddingBottom: wx(8), marginBottom: 1 },
  topBorder: { borderTopWidth: wx(1), paddingTop: wx(8) },
  field: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    marginVertical: wx(8),
    paddingHorizontal: wx(12),
    borderRadius: 50,
    backgroundColor: color.background.white,
  },
  bordered: { borderWidth: 1, borderColor: color.cardBorder, marginHorizontal: wx(16) },
  input: {
    flex: 1,
    minWidth: 0,
    minHeight: 44,
    marginLeft: wx(4),
    paddingVertical: 0,
    ...noFocusRing,
    fontFamily: font.other.regular,
    fontSize: fontSize.FONT_SIZE,
    color: color.text.primary,
  },
});

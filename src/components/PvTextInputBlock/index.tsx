import { useState } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { showModal } from '~/navigation/operations';
import { color, wx } from '~/theme';
import { FieldLabel } from '../FieldLabel';
import { PvMarkDownPreview } from '../PvMarkDownPreview';
import { PvTouchable } from '../PvTouchable';
import { buildObject, getInitialObject, type TextBlock } from './textBlocks';

export { ControlButton, defaultStyles } from './ControlButton';
export { buildObject, getInitialObject, getMDKey, type TextBlock, type TextBlockItem } from './textBlocks';

interface PvTextInputBlockProps {
  markdownText?: string;
  /** Receives the new text when the user has finished it. */
  onDone: (text: string) => void;
  titleScreen?: string;
  label?: string;
  required?: boolean;
  /** Of the editor. */
  placeholder?: string;
  containerStyle?: StyleProp<ViewStyle>;
  labelStyle?: StyleProp<TextStyle>;
  textStyle?: StyleProp<ViewStyle>;
  isMarginVerticalEnabled?: boolean;
  labelTestID?: string;
  inputTestID?: string;
}

const startDocument = (text: string): TextBlock[] => {
  const block = getInitialObject();
  return [text ? { ...block, content: buildObject(text) } : block];
};

/** A field for a longer text, which is written on a screen of its own. */
export const PvTextInputBlock = ({
  markdownText = '',
  onDone,
  titleScreen,
  label,
  required,
  placeholder,
  ...look
}: PvTextInputBlockProps) => {
  const [text, setText] = useState(markdownText);
  const [given, setGiven] = useState(markdownText);
  /** The text with its styles, as the editor gave it back. */
  const [document, setDocument] = useState<TextBlock[]>();
  if (markdownText !== given) {
    setGiven(markdownText);
    if (markdownText !== text) {
      setText(markdownText);
      setDocument(undefined);
    }
  }

  const openEditor = () =>
    showModal({
      screen: 'modal.inputBlock',
      title: titleScreen,
      passProps: {
        title: titleScreen,
        placeholder,
        label,
        required,
        savedState: document ?? startDocument(text),
        labelTestID: 'description-title-id',
        inputTestID: 'description-screen-textbox',
        onDone(newText: string, newDocument: TextBlock[]) {
          onDone(newText);
          setText(newText);
          setDocument(newDocument);
        },
      },
    });

  return (
    <View style={look.containerStyle}>
      <FieldLabel {...{ label, required }} labelStyle={look.labelStyle} labelTestID={look.labelTestID} />
      <PvTouchable
        aria-label={label}
        testID={look.inputTestID}
        onPress={openEditor}
        style={[styles.field, look.textStyle]}
      >
        <PvMarkDownPreview isStatic markdownText={text} isMarginVerticalEnabled={look.isMarginVerticalEnabled} />
      </PvTouchable>
    </View>
  );
};

const styles = StyleSheet.create({
  field: {
    minHeight: wx(120),
    marginBottom: wx(4),
    padding: wx(8),
    borderWidth: 1,
    borderColor: color.cardBorder,
    borderRadius: 20,
  },
});

/*
 * Lets the user write a text with bold and italic words, and hands it back both as marked-up text
 * and as a block that can be opened again. The runs held by useStyledText are the single source:
 * the input draws them, and typing and the toolbar change them. Closing and finishing turn the
 * runs into a block first and build the marked-up text from that. Closing compares the result with
 * the one from the start and asks before a difference is lost.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FieldLabel } from '~/components/FieldLabel';
import { PvDismissKeyboardView } from '~/components/PvDismissKeyboardView';
import { PvPageContent } from '~/components/PvPageContent';
import { ControlButton, defaultStyles, type TextBlock } from '~/components/PvTextInputBlock';
import { useCondoColors } from '~/core/buildings';
import { applyOpacityColor } from '~/core/colors';
import { dismissModal } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { KeyboardPlace } from '~/platform/keyboard';
import { keepsFocus, StyledInput } from '~/platform/styledInput';
import { confirmDiscard } from '~/shell/confirmDiscard';
import { useDoneButton } from '~/shell/useDoneButton';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { buildMDText, readBlock, writeBlock } from './blockText';
import { useStyledText } from './useStyledText';

interface PvInputBlockModalProps
  extends Pick<ScreenProps, 'componentId' | 'title' | 'setButtons' | 'setNavTitle' | 'setCloseFn'> {
  placeholder?: string;
  /**
   * Also names the input for screen readers; the placeholder stands in when it is missing or
   * empty.
   */
  label?: string;
  required?: boolean;
  /** The text to go on with, as `onDone` gave it. */
  savedState?: TextBlock[];
  /** Receives the text as it is stored, and with its styles for the next time. */
  onDone: (markdown: string, document: TextBlock[]) => void;
  labelTestID?: string;
  inputTestID?: string;
}

/**
 * The keys are the style names that the two toolbar buttons toggle and that the runs carry.
 */
const looks = { bold: defaultStyles.bold, italic: defaultStyles.italic };

/** Writes a longer text, with bold and italic words. */
const PvInputBlockModal = ({
  title,
  placeholder,
  label,
  required,
  savedState,
  onDone,
  labelTestID,
  inputTestID,
  componentId,
  setButtons,
  setNavTitle,
  setCloseFn,
}: PvInputBlockModalProps) => {
  const { primary } = useCondoColors();
  // The saved block is read on the first render only, so a later change of the prop does not
  // replace what has been written.
  const { runs, selection, select, styles: active, changeText, toggle } = useStyledText(() => readBlock(savedState));
  // The toolbar exists only while this is true, so pressing one of its buttons must not take the
  // focus from the field.
  const [hasFocus, setFocus] = useState(false);
  useEffect(() => {
    if (title) setNavTitle(title);
  }, [title, setNavTitle]);
  // Never set again, so it keeps the runs of the first render for the comparison on closing.
  const [savedRuns] = useState(runs);
  // An effect event reads the runs of the latest render, although the close function is registered
  // only once. A plain function would go on comparing the runs from the time of registering.
  const close = useEffectEvent(() => {
    const leave = () => void dismissModal(componentId);
    // Both sides take the same way to text, so only a difference that would be stored counts.
    // Making just the space in "a b" bold still gives "a b", and the screen closes without asking.
    const [saved, written] = [savedRuns, runs].map((text) => buildMDText(writeBlock(text)));
    if (written === saved) leave();
    else confirmDiscard(leave);
  });
  useEffect(() => setCloseFn(() => close()), [setCloseFn]);
  useDoneButton(
    setButtons,
    () => {
      // One block serves both results, so the text and the styles kept for next time cannot
      // differ.
      const document = writeBlock(runs);
      onDone(buildMDText(document), document);
      dismissModal();
    },
    { testID: 'done-button-id' },
  );

  // With nothing selected, toggle only remembers the style for the next typed text. The button
  // still shows as active at once, because the active styles include that remembered choice.
  const tool = (name: string) => ({
    isActive: active.includes(name),
    bgColor: applyOpacityColor(primary),
    action: () => toggle(name),
  });
  return (
    <PvPageContent border>
      <KeyboardPlace style={styles.page}>
        <PvDismissKeyboardView style={styles.zone}>
          <FieldLabel {...{ label, labelTestID, required }} />
          <StyledInput
            autoFocus
            {...{ runs, looks, selection, placeholder }}
            aria-label={label || placeholder}
            testID={inputTestID}
            onChangeText={changeText}
            onSelect={select}
            onToggle={toggle}
            onFocus={() => setFocus(true)}
            onBlur={() => setFocus(false)}
            style={[styles.field, hasFocus && { borderColor: primary }]}
          />
        </PvDismissKeyboardView>
        {hasFocus && (
          <View role="toolbar" style={styles.toolbar} {...keepsFocus}>
            <ControlButton text="B" style={gStyles.text.bold18} aria-label={t('BOLD')} {...tool('bold')} />
            <ControlButton text="i" style={styles.italic} aria-label={t('ITALIC')} {...tool('italic')} />
          </View>
        )}
      </KeyboardPlace>
    </PvPageContent>
  );
};
export default PvInputBlockModal;

const styles = StyleSheet.create({
  page: { flex: 1 },
  zone: { flex: 1, padding: wx(16) },
  field: {
    ...gStyles.text.regular14,
    minHeight: 227,
    padding: 8,
    borderWidth: 1,
    borderColor: color.cardBorder,
    borderRadius: wx(8),
    textAlignVertical: 'top',
  },
  toolbar: { ...gStyles.border.top, flexDirection: 'row', marginTop: 24, paddingVertical: wx(4) },
  italic: { ...gStyles.text.regular18, fontStyle: 'italic' },
});

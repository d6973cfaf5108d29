/*
 * Draws the standard content of an alert inside a scroll view: title, optional text with links,
 * optional checkbox, the given buttons and a closing row. It holds no state: the tick comes from
 * the owner and goes back to it, and every way out runs through one of three callbacks. A button
 * leaves with its own action, the closing row leaves without an answer, and a link leaves until
 * the user returns.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import type { AlertContent } from '../alerts';
import { PvCheckboxRow } from '../PvCheckboxRow';
import { PvText } from '../PvText';
import { PvTouchable } from '../PvTouchable';

interface AlertBodyProps {
  content: AlertContent;
  /**
   * Kept by the owner, which can therefore reset it for each showing.
   */
  isTicked: boolean;
  onTick: (isTicked: boolean) => void;
  /** Closes the alert, and then does what the pressed button is for. */
  leaveWith: (action?: () => void) => void;
  /** Closes it without an answer. */
  leave: () => void;
  /** Closes it until the user comes back from where a link leads. */
  leaveFor: (openLink: () => void) => void;
}

interface AlertButtonProps {
  title: string;
  /**
   * Applied only while the button is enabled; a disabled one is faded instead.
   */
  color?: string;
  disabled?: boolean;
  onPress: () => void;
  testID?: string;
}

/** A row of an alert that can be pressed. */
export const AlertButton = ({ title, color: tone, disabled, onPress, testID }: AlertButtonProps) => (
  <View style={gStyles.border.top}>
    <PvTouchable
      disabled={disabled}
      onPress={onPress}
      testID={testID}
      style={[styles.button, disabled && styles.faded]}
    >
      <PvText title={title} style={[gStyles.text.regular14, gStyles.text.center, !disabled && { color: tone }]} />
    </PvTouchable>
  </View>
);

/** Title, text, confirmation box and buttons of an alert. */
export const AlertBody = ({ content, isTicked, onTick, leaveWith, leave, leaveFor }: AlertBodyProps): ReactNode => {
  // A missing title is drawn as an empty heading, while a missing subtitle removes its whole box,
  // and with it the links, which are shown only inside that text.
  const { title = '', subtitle, links, buttons = [], closeText, noCloseButton, radioButton } = content;
  // Takes one link or a list of them. Each press is wrapped, so that the alert gets out of the way
  // before the link's own handler runs.
  const shownLinks = links && [links].flat().map(({ link, onPress }) => ({ link, onPress: () => leaveFor(onPress) }));
  // With `disableButtons` and no tick, every button but those marked `isCancel` is disabled; the
  // tick frees them, except those disabled by themselves. Without a checkbox nothing waits. The
  // closing row is never held back.
  const isWaiting = Boolean(radioButton?.disableButtons) && !isTicked;
  return (
    <ScrollView style={styles.body} bounces={false} keyboardShouldPersistTaps="handled">
      <View style={[gStyles.pv16, gStyles.ph16, subtitle ? gStyles.pb0 : null, content.titleStyle]}>
        <PvText role="heading" title={title} style={[gStyles.text.bold16, gStyles.text.center]} />
      </View>
      {subtitle ? (
        <View style={[gStyles.pv8h16, gStyles.mb16]}>
          <PvText
            title={subtitle}
            links={shownLinks}
            style={[gStyles.text.regular14, gStyles.text.center, gStyles.mb16, content.subTitleStyle]}
          />
        </View>
      ) : null}
      {radioButton && (
        <View style={gStyles.pb16}>
          <PvCheckboxRow label={radioButton.title} checked={isTicked} onSelect={onTick} />
        </View>
      )}
      {buttons.map((button) => (
        <AlertButton
          key={button.title}
          title={button.title}
          color={button.color}
          disabled={button.disabled || (isWaiting && !button.isCancel)}
          testID={button.testId}
          onPress={() => leaveWith(button.onPress)}
        />
      ))}
      {!noCloseButton && (
        <AlertButton
          title={closeText ?? t('CANCEL')}
          color={color.status.red}
          onPress={leave}
          testID="confirm-alert-cancel-button-id"
        />
      )}
    </ScrollView>
  );
};

const styles = StyleSheet.create({
  body: { flexGrow: 0 },
  button: { minHeight: 44, justifyContent: 'center', paddingVertical: wx(16) },
  faded: { opacity: 0.5 },
});

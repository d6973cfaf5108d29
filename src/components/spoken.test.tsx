import { fireEvent, render, screen } from '@testing-library/react-native';
import { AccessibilityInfo } from 'react-native';
import type { TestInstance } from 'test-renderer';
import { LiveView } from './LiveView';
import { Overlay } from './Overlay';
import { PvErrorBox } from './PvErrorBox';
import { PvManagerInput } from './PvManagerInput';
import { PvText } from './PvText';
import { QuantityButtons } from './QuantityButtons';
import { ValueSlider } from './ValueSlider';

const say = jest.spyOn(AccessibilityInfo, 'announceForAccessibilityWithOptions');
const getSaid = () => say.mock.calls.splice(0).map(([text]) => text);

test('an iPhone is told what comes up, and what changes', async () => {
  const drawForm = (error: string | undefined, quantity: number) => (
    <>
      <PvManagerInput label="Name" error={error && 'Too short'} />
      <PvErrorBox text={error} />
      {error && <PvText role="status" title="Try again" />}
      <QuantityButtons name="Coffee" quantity={quantity} onLess={() => {}} onMore={() => {}} />
    </>
  );
  const { rerender } = await render(drawForm(undefined, 2));
  expect(getSaid()).toEqual([]);
  await rerender(drawForm('Not sent', 2));
  expect(getSaid()).toEqual(['Too short', 'Not sent', 'Try again']);
  await rerender(drawForm('Not sent', 3));
  expect(getSaid()).toEqual(['3']);
});

test('an Android phone finds live regions, also where nothing is drawn but texts', async () => {
  await render(
    <LiveView testID="step">
      <PvText role="alert" title="Wrong code" />
    </LiveView>,
  );
  expect(screen.getByText('Wrong code')).toHaveProp('accessibilityLiveRegion', 'assertive');
  expect(screen.getByTestId('step')).toHaveProp('aria-live', 'polite');
  expect(screen.getByTestId('step')).toHaveProp('collapsable', false);
});

test('VoiceOver’s gesture leaves a sheet that has no button for it', async () => {
  const leave = jest.fn();
  await render(
    <Overlay onRequestClose={leave}>
      <PvText title="How are you today?" />
    </Overlay>,
  );
  const content = screen.getByText('How are you today?').parent as TestInstance;
  expect(content).toHaveProp('collapsable', false); // else the phone makes no view of it
  await fireEvent(content, 'accessibilityEscape');
  expect(leave).toHaveBeenCalledTimes(1);
});

test('VoiceOver moves a slider, and says its value', async () => {
  const move = jest.fn();
  await render(<ValueSlider label="Temperature" value={21.5} min={18} max={26} step={0.5} onMove={move} />);
  const slider = screen.getByLabelText('Temperature');
  expect(slider).toHaveProp('accessibilityRole', 'adjustable'); // with a `role` beside it, that one would count
  expect(slider).not.toHaveProp('role');
  expect(slider).toHaveAccessibilityValue({ text: '21.5' });
  await fireEvent(slider, 'accessibilityAction', { nativeEvent: { actionName: 'increment' } });
  expect(move).toHaveBeenCalledWith(22);
});

import { render, screen } from '@testing-library/react-native';
import { VectorDocument } from '.';

const draw = async (sheet: string, look: string) => {
  await render(<VectorDocument text={`<svg viewBox="0 0 9 9"><style>${sheet}</style><rect ${look}/></svg>`} />);
  const rect = screen.root?.queryAll(({ type }) => type === 'RNSVGRect')[0];
  return { fill: rect?.props.fill, stroke: rect?.props.stroke };
};

test('a drawing looks as its style sheet says, and one with a sheet that cannot be read is still there', async () => {
  const plain = await draw('', 'fill="none" stroke="#c00"');
  expect(plain.stroke).toBeTruthy();
  expect(await draw('.wall { fill: none; stroke: #c00 }', 'class="wall"')).toEqual(plain);
  expect(await draw('@keyframes fade { 50% { fill: red } }', 'fill="none" stroke="#c00"')).toEqual(plain);
});

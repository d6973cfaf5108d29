import { memo } from 'react';
import Svg, { Circle, G, Path, Rect, Text } from 'react-native-svg';
import { glyphs } from '~/assets/glyphs';
import { glyphOf, type Picture, type Shape } from '~/assets/pictures';
import { getTextColor } from '~/core/colors';
import { font } from '~/theme';

const ratios = { contain: 'xMidYMid meet', cover: 'xMidYMid slice', stretch: 'none' } as const;

interface Props {
  picture: Picture;
  tint: string;
  resizeMode?: keyof typeof ratios;
}

/** Two-tone glyphs have their faint backdrop first. */
const Outlines = ({ outlines, tint }: { outlines: readonly string[]; tint: string }) =>
  outlines.map((outline, index) => (
    <Path key={outline} d={outline} fill={tint} opacity={index < outlines.length - 1 ? 0.2 : 1} />
  ));

const Shapes = ({ shapes, tint }: { shapes: readonly Shape[]; tint: string }) =>
  shapes.map(({ outline, width, fill = 'none', color = tint, opacity }, index) => (
    <Path
      key={index}
      d={outline}
      opacity={opacity}
      {...(width
        ? { fill, stroke: color, strokeWidth: width, strokeLinecap: 'round', strokeLinejoin: 'round' }
        : { fill: color })}
    />
  ));

const Card = ({ brand, tint }: { brand: string; tint: string }) => (
  <>
    <Rect x={8} y={48} width={240} height={160} rx={20} fill="#fff" stroke={tint} strokeWidth={8} />
    <Text
      x={128}
      y={brand.length > 5 ? 142 : 152}
      textAnchor="middle"
      fill={tint}
      fontFamily={font.main.boldItalic}
      fontSize={brand.length > 5 ? 40 : 68}
    >
      {brand}
    </Text>
  </>
);

/** Fills its parent. Icons are a quarter of what a screen draws, and hardly ever change. */
export const BuiltInPicture = memo(({ picture, tint, resizeMode = 'contain' }: Props) => {
  const drawn = typeof picture === 'string' ? undefined : picture;
  const outlines = drawn?.look === 'drawing' ? drawn.outlines : (glyphs[glyphOf(picture) ?? ''] ?? []);
  const isIllustration = drawn?.look === 'scene' || drawn?.look === 'photo';
  const isWhole = drawn?.look === 'scene' || drawn?.look === 'illustration';
  return (
    <Svg width="100%" height="100%" viewBox="0 0 256 256" preserveAspectRatio={ratios[resizeMode]}>
      {isWhole && <Circle cx={128} cy={128} r={124} fill={tint} opacity={0.08} />}
      {drawn?.look === 'photo' && <Rect x={-256} y={-256} width={768} height={768} fill={tint} opacity={0.12} />}
      {drawn?.look === 'card' && <Card brand={drawn.brand} tint={tint} />}
      {drawn?.look === 'illustration' && <Shapes shapes={drawn.shapes} tint={tint} />}
      <G transform={isIllustration ? 'translate(58 58) scale(0.55)' : undefined}>
        <Outlines outlines={outlines} tint={isIllustration ? getTextColor(tint) : tint} />
      </G>
    </Svg>
  );
});

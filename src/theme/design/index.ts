export { type ColorToken, themeColor } from './colors';
export { type FontSizeToken, fontSize, lineHeight, radius, type SizeToken, size, space } from './lengths';
export { type FontWeight, getLayout, setFont } from './styles';

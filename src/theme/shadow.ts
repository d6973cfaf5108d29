import { Platform, type ViewStyle } from 'react-native';

interface Shadow {
  /** A colour of six hexadecimal digits. */
  color: string;
  offset: [x: number, y: number];
  opacity: number;
  radius: number;
  /** Android draws its shadows from this alone. */
  elevation: number;
}

const withOpacity = (hex: string, opacity: number) => {
  const channels = [1, 3, 5].map((start) => Number.parseInt(hex.slice(start, start + 2), 16));
  return `rgba(${channels.join(', ')}, ${opacity})`;
};

export const shadow = ({ color, offset: [x, y], opacity, radius, elevation }: Shadow): ViewStyle =>
  Platform.OS === 'web'
    ? { boxShadow: `${x}px ${y}px ${radius}px ${withOpacity(color, opacity)}` }
    : {
        shadowColor: color,
        shadowOffset: { width: x, height: y },
        shadowOpacity: opacity,
        shadowRadius: radius,
        elevation,
      };

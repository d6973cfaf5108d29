import Svg, { Circle } from 'react-native-svg';

interface PieChartProps {
  radius: number;
  sections: readonly { percentage: number; color: string }[];
}

/** Each section is a part of a line along half the radius, which is so broad that it fills the circle. */
export const PieChart = ({ radius, sections }: PieChartProps) => {
  const length = Math.PI * radius;
  let drawn = 0;
  return (
    <Svg width={2 * radius} height={2 * radius} aria-hidden>
      {sections.map(({ percentage, color }, place) => {
        const start = drawn;
        drawn += percentage;
        if (percentage === 0) return null;
        return (
          <Circle
            key={place}
            cx={radius}
            cy={radius}
            r={radius / 2}
            fill="none"
            stroke={color}
            strokeWidth={radius}
            strokeDasharray={[(length * percentage) / 100, length]}
            strokeDashoffset={(-length * start) / 100}
            transform={`rotate(-90 ${radius} ${radius})`}
          />
        );
      })}
    </Svg>
  );
};

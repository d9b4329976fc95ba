import { Path } from '../svg';

interface Props {
  d: string;
  color: string;
  opacity: number;
  width: number;
}

export function ChalkStroke({ d, color, opacity, width }: Props) {
  return (
    <Path
      d={d}
      fill="none"
      stroke={color}
      strokeOpacity={opacity}
      strokeWidth={width}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  );
}

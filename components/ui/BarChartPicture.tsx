/*
 * Draws the bars, labels, zero line and average line of a chart as SVG. Sizes are worked out
 * first: the height gives the scale for values, the width is shared out in equal slots, and the
 * texts are measured against a slot. The layers are then painted from back to front, and
 * `selected` decides which bar stands out and which value is written.
 */
import { useId } from 'react';
import { Defs, Line, LinearGradient, Rect, Stop, Text } from 'react-native-svg';

import { useTheme } from '@/lib/theme/ThemeProvider';

import { Canvas } from './art/Canvas';
import { chartStats, type ChartDatum } from './chart';
import { widthOf } from './textWidth';

type Props = {
  data: ChartDatum[];
  height: number;
  format: (value: number) => string;
  selected?: number | null;
};

export const CHART_WIDTH = 320;
/** Room for the texts above and below the bars. */
const MARGIN = 22;
/**
 * Empty strip at the left and right of the slots; the press areas of `BarChart` leave the same
 * share free.
 */
const SIDE = 8;

/** The drawing of a bar chart; all that can be pressed or heard lies over it. */
export function BarChartPicture({ data, height, format, selected = null }: Props) {
  const { c, fs } = useTheme();
  // Prefixes the gradient ids, so that two charts on a page don't use each other's fills.
  const id = useId();
  const { max, min, avg, best } = chartStats(data.map(({ value }) => value));
  const plot = height - 2 * MARGIN;
  const base = height - MARGIN;
  // At least one slot is assumed, so empty data doesn't divide by zero. Four bars get (320 - 16) /
  // 4 = 76 units each.
  const slot = (CHART_WIDTH - 2 * SIDE) / Math.max(1, data.length);
  // SVG y grows downwards, so larger values get a smaller y. With a height of 140, `plot` is 96
  // and `base` 118; for a range of 0 to 100, the value 50 lands at 118 - 48 = 70.
  const yOf = (value: number) => base - (plot * (value - min)) / (max - min);
  // Not always the bottom: with a range of -50 to 100 and a height of 140 it lies at 86, and
  // losses hang below it.
  const zero = yOf(0);

  // One size for all labels, set by the widest of them.
  const labelSize = fitting(
    data.map(({ label }) => label),
    fs(11),
    slot,
  );
  const valueSize = fs(10);
  // Values aren't shrunk like labels: either all fit at full size or they count as not fitting.
  // The exact comparison works because `fitting` returns `size` itself when nothing has to shrink.
  const allValuesFit =
    fitting(
      data.map(({ value }) => (value ? format(value) : '')),
      valueSize,
      slot,
    ) === valueSize;
  // With a selection only that bar shows its value. Without one, all do if they fit, otherwise
  // just the best.
  const hasValueText = (index: number) =>
    selected === null ? allValuesFit || index === best : index === selected;

  // The `loss` fade runs opposite to `bar`, so both are strongest at the end away from zero.
  return (
    <Canvas grid={[CHART_WIDTH, height]} width="100%" height={height}>
      <Defs>
        <Fade id={`${id}bar`} color={c.accentInk} from={1} to={0.35} />
        <Fade id={`${id}loss`} color={c.danger} from={0.35} to={1} />
        <Fade id={`${id}glow`} color={c.accentInk} from={0.28} to={0} />
      </Defs>
      {[0.25, 0.5, 0.75].map((part) => (
        <Across key={part} y={MARGIN + plot * part} stroke={c.border} strokeWidth={0.5} opacity={0.5} />
      ))}
      <Across y={zero} stroke={c.border} strokeWidth={1} />

      {data.map(({ label, value }, i) => {
        // The bar takes the middle 60% of its slot. With slots of 76 the first starts at 23.2, is
        // 45.6 wide and has its middle at 46.
        const left = SIDE + (i + 0.2) * slot;
        const middle = left + 0.3 * slot;
        // For a loss this is the lower end of the bar, hence the `Math.min` and `Math.abs` below.
        // A bar is at least 2 units high, so a zero still shows as a thin grey strip.
        const top = yOf(value);
        const isSelected = i === selected;
        // Only gains glow: the selected one, or the best while none is selected.
        const glows = value > 0 && (selected === null ? i === best : isSelected);
        return [
          glows && (
            <Rect
              key={`${i}glow`}
              x={left - 0.12 * slot}
              y={top - 6}
              width={0.84 * slot}
              height={zero - top + 6}
              rx={9}
              fill={`url(#${id}glow)`}
            />
          ),
          <Rect
            key={`${i}bar`}
            x={left}
            y={value < 0 ? zero : Math.min(top, zero - 2)}
            width={0.6 * slot}
            height={Math.max(Math.abs(zero - top), 2)}
            rx={6}
            fill={value ? `url(#${id}${value < 0 ? 'loss' : 'bar'})` : c.surface2}
            opacity={selected === null || isSelected ? 1 : 0.45}
            stroke={isSelected ? c.accentInk : 'none'}
            strokeWidth={1.5}
          />,
          <Text
            key={`${i}label`}
            x={middle}
            y={height - 6}
            textAnchor="middle"
            fontFamily="sans-serif"
            fontSize={labelSize}
            fontWeight={isSelected ? '700' : '400'}
            fill={isSelected ? c.text : c.muted}
          >
            {label}
          </Text>,
          value !== 0 && hasValueText(i) && (
            <Text
              key={`${i}value`}
              x={within(middle, format(value), valueSize)}
              y={Math.min(top, zero) - 6}
              textAnchor="middle"
              fontFamily="sans-serif"
              fontSize={valueSize}
              fill={c.text}
            >
              {format(value)}
            </Text>
          ),
        ];
      })}

      {avg > 0 && data.length > 1 && (
        <Across y={yOf(avg)} stroke={c.accentInk} strokeWidth={1} strokeDasharray="4 4" opacity={0.6} />
      )}
    </Canvas>
  );
}

type AcrossProps = {
  y: number;
  stroke: string;
  strokeWidth: number;
  opacity?: number;
  strokeDasharray?: string;
};

/**
 * A horizontal line over the full width of the drawing.
 */
function Across({ y, ...line }: AcrossProps) {
  return <Line x1={0} x2={CHART_WIDTH} y1={y} y2={y} {...line} />;
}

type FadeProps = { id: string; color: string; from: number; to: number };

/**
 * A vertical gradient; `from` is the opacity at the top and `to` at the bottom.
 */
function Fade({ id, color, from, to }: FadeProps) {
  return (
    <LinearGradient id={id} x1="0" y1="0" x2="0" y2="1">
      <Stop offset="0" stopColor={color} stopOpacity={from} />
      <Stop offset="1" stopColor={color} stopOpacity={to} />
    </LinearGradient>
  );
}

/** The font size at which every text stays inside its bar's share of the width. */
function fitting(texts: string[], size: number, slot: number): number {
  // `widthOf` is taken per unit of font size, and 4 units of the slot stay free. In a slot of 76,
  // a text 8 wide gives 72 / 8 = 9, so a size of 11 drops to 9. The 1 guards against empty texts
  // or an empty list.
  return Math.min(size, (slot - 4) / Math.max(1, ...texts.map(widthOf)));
}

/** Keeps a text that is wider than its bar inside the drawing. */
function within(middle: number, text: string, size: number): number {
  const half = (size * widthOf(text)) / 2;
  // A text 100 wide centred at 46 would start at -4; its centre is moved to 50, so it starts at 0.
  // The right edge works the same way.
  return Math.min(Math.max(middle, half), CHART_WIDTH - half);
}

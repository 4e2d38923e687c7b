/*
 * Pairs a drawn bar chart with a row of invisible press areas over it and a line of text above.
 * Hovering, focusing or tapping picks a bar; the pick feeds both the text and the drawing. With
 * nothing picked, the text shows a hint and the average.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { tap } from '@/native/haptics';

import { BarChartPicture, CHART_WIDTH } from './BarChartPicture';
import { chartStats, deltaPct, deltaText, type ChartDatum } from './chart';
import { Press } from './Press';
import { Row } from './Row';
import { T } from './T';

type Props = {
  data: ChartDatum[];
  height?: number;
  format?: (value: number) => string;
  /** Tells how a bar differs from the one before. */
  compare?: boolean;
};

/** Bars to tap: the line above them says what the chosen one stands for. */
export function BarChart({ data, height = 140, format = String, compare = true }: Props) {
  const [selected, select] = useState<number | null>(null);
  // Kept apart from `selected` because hover and focus also select. If a press compared with
  // `selected`, the first click on a hovered bar would clear it instead of keeping it.
  const [tapped, setTapped] = useState<number | null>(null);
  const values = data.map(({ value }) => value);
  // A selection can outlive its bar when the data gets shorter.
  const chosenBar = selected === null ? undefined : data[selected];

  const textOf = ({ label, value }: ChartDatum) => `${label}: ${format(value)}`;
  // Empty when comparison is off; the press label then leaves the part out.
  const deltaOf = (index: number) => (compare ? deltaText(deltaPct(values, index)) : '');
  const press = (index: number) => {
    tap();
    // A second tap on the same bar clears the choice; a tap on another moves it.
    const next = tapped === index ? null : index;
    setTapped(next);
    select(next);
  };

  // The press areas are inset by 2.5% on each side, which is 8 of the 320 units of the drawing and
  // equals its `SIDE`, so each area covers its bar's slot. If one changes, so must the other. For
  // a selection without a bar the picture gets `undefined` and falls back to `null`.
  return (
    <View>
      <View accessibilityLiveRegion="polite" style={{ minHeight: 22, marginBottom: 2 }}>
        {chosenBar && selected !== null ? (
          <Row>
            <T size={13} weight="700">
              {textOf(chosenBar)}
            </T>
            <T size={12} tone="muted">
              {deltaOf(selected)}
            </T>
          </Row>
        ) : (
          <T size={12} tone="muted">
            {`Toque numa barra para ver o valor · média ${format(Math.round(chartStats(values).avg))}`}
          </T>
        )}
      </View>
      <View style={{ width: '100%', maxWidth: CHART_WIDTH, height, alignSelf: 'center' }}>
        <BarChartPicture data={data} height={height} format={format} selected={chosenBar && selected} />
        <View
          style={{
            position: 'absolute',
            top: 0,
            bottom: 0,
            left: '2.5%',
            right: '2.5%',
            flexDirection: 'row',
          }}
        >
          {data.map((datum, index) => (
            <Press
              key={index}
              label={[textOf(datum), deltaOf(index)].filter(Boolean).join(', ')}
              selected={chosenBar === datum}
              onPress={() => press(index)}
              onHoverIn={() => select(index)}
              onFocus={() => select(index)}
              style={{ flex: 1, borderRadius: 8, outlineOffset: 0 }}
            />
          ))}
        </View>
      </View>
    </View>
  );
}

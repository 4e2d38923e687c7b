/*
 * Draws the sign-in picture on a 320 × 200 grid, in one of two fixed sets of colours instead of
 * the theme's own. `LoginHero` picks the set and hands it down to the list, the confirmation and
 * the reminder, which draw at fixed places on the shared grid. What comes later lies on top, so
 * the order of the parts is also their depth.
 */
import { useId } from 'react';
import { Circle, G, LinearGradient, Path, Rect, Stop } from 'react-native-svg';

import { GLYPHS } from '@/lib/theme/glyphs';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { Canvas } from './Canvas';
import { GLOW_GREEN, SoftEllipse } from './Glow';
import { Bar, ROUND } from './pieces';
import { Shapes } from './Shapes';

/**
 * `chosen` is nearly transparent, as it tints the card behind a row; the other colours are opaque.
 */
type Tone = { card: string; outline: string; ink: string; bell: string; chosen: string };

const LIGHT: Tone = {
  card: '#FFFFFF',
  outline: '#DCE5DF',
  ink: '#0B1410',
  bell: '#00724A',
  chosen: 'rgba(0,114,74,0.07)',
};
const DARK: Tone = {
  card: '#242424',
  outline: '#4A4A4A',
  ink: '#FAFAFA',
  bell: GLOW_GREEN,
  chosen: 'rgba(46,229,157,0.12)',
};

/** The picture of the sign-in screen: a client list, a confirmation and a reminder. */
export function LoginHero({ width = 320 }: { width?: number }) {
  const { isDark } = useTheme();
  const tone = isDark ? DARK : LIGHT;
  // The factor 0.62 is just under the grid's 200 / 320. At a width of 320 the height is 198.4, so
  // the drawing shrinks by under one percent and is centred, with about 1.3 free on either side.
  return (
    <Canvas grid={[320, 200]} width={width} height={width * 0.62}>
      <SoftEllipse cx={160} cy={100} rx={150} ry={100} color={GLOW_GREEN} opacity={isDark ? 0.18 : 0.22} />
      <SoftEllipse cx={160} cy={186} rx={110} ry={9} opacity={isDark ? 0.4 : 0.12} />
      <ClientList tone={tone} />
      <G {...ROUND} stroke={GLOW_GREEN} strokeWidth={3} opacity={0.9}>
        <Path d="M58 132A92 92 0 0 1 77 54.7" strokeDasharray="2 7" />
        <Path d="m67.2 56.5 9.8-1.8.1 10" />
      </G>
      <Confirmation tone={tone} />
      <Reminder tone={tone} />
      <Path d={star(40, 67, 7, 2)} fill={GLOW_GREEN} opacity={0.7} />
      <Path d={star(282, 101, 5, 1.5)} fill={GLOW_GREEN} opacity={0.6} />
    </Canvas>
  );
}

/**
 * `name` is the length of the bar that stands for a name. `from` doubles as the React key, so no
 * two clients may share it.
 */
const CLIENTS = [
  { from: '#0F8055', to: '#0B6841', name: 62, chosen: false },
  { from: '#3157D5', to: '#1E3A8A', name: 52, chosen: true },
  { from: '#C42A6B', to: '#9D174D', name: 62, chosen: false },
];

function ClientList({ tone }: { tone: Tone }) {
  // With no direction given, this gradient runs from left to right across the header.
  const id = useId();
  return (
    <>
      <LinearGradient id={id}>
        <Stop offset={0} stopColor="#0B6841" />
        <Stop offset={1} stopColor="#12A36B" />
      </LinearGradient>
      <Rect
        x={84}
        y={34}
        width={152}
        height={146}
        rx={18}
        fill={tone.card}
        stroke={tone.outline}
        strokeWidth={1.2}
      />
      <Path d="M84 64V52a18 18 0 0 1 18-18h116a18 18 0 0 1 18 18v12z" fill={`url(#${id})`} />
      <Bar x={98} y={44} width={46} height={7} color="#FFFFFF" opacity={0.9} />
      <Circle cx={218} cy={48} r={5} fill="#FFFFFF" opacity={0.85} />
      {CLIENTS.map((client, row) => (
        <G key={client.from} transform={`translate(0 ${33 * row})`}>
          <ClientRow tone={tone} {...client} />
        </G>
      ))}
    </>
  );
}

/**
 * A component of its own, because each row needs its own `useId`, and hooks may not be called
 * inside the `map` of the list. It draws at the place of the first row; the group around it moves
 * it down by 33 a row, which puts the circles at 89, 122 and 155. A fourth would land at 188,
 * below the card's end at 180.
 */
function ClientRow({ tone, from, to, name, chosen }: { tone: Tone } & (typeof CLIENTS)[number]) {
  const id = useId();
  return (
    <>
      <LinearGradient id={id} x1="0" y1="0" x2="1" y2="1">
        <Stop offset={0} stopColor={from} />
        <Stop offset={1} stopColor={to} />
      </LinearGradient>
      {chosen && <Rect x={96} y={76} width={128} height={26} rx={9} fill={tone.chosen} />}
      <Circle cx={109} cy={89} r={8} fill={`url(#${id})`} />
      <Bar x={123} y={84} width={name} height={5} color={tone.ink} opacity={0.75} />
      <Bar x={123} y={93} width={36} height={4} color={tone.ink} opacity={0.3} />
      <Bar x={196} y={85} width={20} height={8} color={chosen ? GLOW_GREEN : tone.outline} />
    </>
  );
}

/**
 * The corner radius of 17 is half the height, which makes the card a pill. It overlaps the list's
 * top right corner and so must be drawn after it.
 */
function Confirmation({ tone }: { tone: Tone }) {
  return (
    <>
      <Rect
        x={196}
        y={14}
        width={96}
        height={34}
        rx={17}
        fill={tone.card}
        stroke={tone.outline}
        strokeWidth={1.2}
      />
      <Circle cx={214} cy={31} r={10} fill={GLOW_GREEN} />
      <Path {...ROUND} d="m209.5 31.3 3.2 3.2 6-6.5" stroke="#00261A" strokeWidth={2.4} />
      <Bar x={230} y={25} width={48} height={5} color={tone.ink} opacity={0.75} />
      <Bar x={230} y={34} width={30} height={4} color={tone.ink} opacity={0.3} />
    </>
  );
}

/**
 * The shift puts the point 12, 12.5 of the glyph on the circle's centre at 252, 150. The red dot
 * comes last, to lie over the bell.
 */
function Reminder({ tone }: { tone: Tone }) {
  return (
    <>
      <Circle cx={252} cy={150} r={22} fill={tone.card} stroke={tone.outline} strokeWidth={1.2} />
      <G {...ROUND} transform="translate(240 137.5)" stroke={tone.bell} strokeWidth={2.2}>
        <Shapes of={GLYPHS.lembrar.stroke} />
      </G>
      <Circle cx={261} cy={139} r={4.5} fill="#FF7A7A" />
    </>
  );
}

/** Four straight-edged points that reach `r` from the middle, with inner corners at `waist`. */
function star(x: number, y: number, r: number, waist: number): string {
  // Each side is one long and one short step, with signs that turn around the middle. `star(40,
  // 67, 7, 2)` has steps of 5 and 2: from the top at 40, 60 to the inner corner at 42, 65, then to
  // the right point at 47, 67. Keep `waist` under half of `r`; at half, the sides straighten into
  // a diamond.
  const [long, short] = [r - waist, waist];
  return (
    `M${x} ${y - r}l${short} ${long} ${long} ${short} ${-long} ${short} ${-short} ${long}` +
    ` ${-short} ${-long} ${-long} ${-short} ${long} ${-short}z`
  );
}

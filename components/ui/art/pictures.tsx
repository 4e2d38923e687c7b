/*
 * Holds the pictures that are drawn over the stage of an illustration. Each takes the colours of
 * its `ink` and returns bare shapes for a 200 × 140 grid, so it has to stand inside a canvas. They
 * share a way of building: a large shape in the look of `paper` first, then details in quiet greys
 * or the area's colour over it. None of them defines a gradient or an id here.
 */
import { Circle, G, Path, Rect } from 'react-native-svg';

import { DOLLAR } from '@/lib/theme/glyphs';

import { Badge, Bar, type Ink, paper, ROUND } from './pieces';
import { Shapes } from './Shapes';

type Picture = { ink: Ink };

export function CalendarPage({ ink }: Picture) {
  const { fg, c } = ink;
  // Three rows of four days. Cells start at 62, 62 and lie 20 and 16 apart, so the last one ends
  // at 136, 104, inside the sheet that ends at 148, 114. The key joins row and column, "12" for
  // the marked day, and stays unique while both have one digit.
  const days = [0, 1, 2].flatMap((row) => [0, 1, 2, 3].map((column) => ({ row, column })));
  return (
    <>
      <Rect x={52} y={30} width={96} height={84} rx={14} {...paper(ink)} />
      <Path d="M52 52v-8a14 14 0 0 1 14-14h68a14 14 0 0 1 14 14v8z" fill={fg} opacity={0.9} />
      {days.map(({ row, column }) => (
        <Rect
          key={`${row}${column}`}
          x={62 + 20 * column}
          y={62 + 16 * row}
          width={14}
          height={10}
          rx={3}
          fill={row === 1 && column === 2 ? fg : c.border}
        />
      ))}
      <Path {...ROUND} d="M72 24v12M128 24v12" stroke={c.muted} strokeWidth={4} />
    </>
  );
}

/**
 * The three grey bars grow fainter downwards, and the solid one at the bottom right stands out
 * against them.
 */
export function Statement({ ink }: Picture) {
  const { fg, bg, c } = ink;
  return (
    <>
      <Rect x={46} y={36} width={108} height={76} rx={12} {...paper(ink)} />
      <Bar x={60} y={52} width={40} color={c.muted} opacity={0.35} />
      <Bar x={60} y={70} width={60} color={c.muted} opacity={0.245} />
      <Bar x={60} y={88} width={34} color={c.muted} opacity={0.175} />
      <Circle cx={132} cy={56} r={8} fill={bg} stroke={fg} strokeWidth={2} />
      <Path {...ROUND} d="M132 52.5v7M129 56.8l3 3 3-3" stroke={fg} strokeWidth={1.8} />
      <Bar x={118} y={84} width={26} height={8} color={fg} />
    </>
  );
}

/**
 * The shoulders span 48, twice the arc's radius of 24, which makes them exactly half an ellipse.
 */
export function PersonCard({ ink }: Picture) {
  const { fg, bg } = ink;
  return (
    <>
      <Rect x={50} y={34} width={100} height={80} rx={14} {...paper(ink)} />
      <Circle cx={100} cy={64} r={16} fill={bg} stroke={fg} strokeWidth={2.5} />
      <Path {...ROUND} d="M76 104a24 18 0 0 1 48 0" stroke={fg} strokeWidth={2.5} />
      <Badge ink={ink} x={146} y={38} sign="plus" />
    </>
  );
}

/**
 * The ring starts at its left, runs counter-clockwise through the bottom and stops at the upper
 * left. The corner at 76, 54 forms the arrowhead there, so both paths must move together.
 */
export function ReturnClock({ ink }: Picture) {
  return (
    <>
      <Circle cx={100} cy={74} r={40} {...paper(ink)} />
      <Path {...ROUND} d="M70 74a30 30 0 1 0 7.6-20M76 42v12h12" stroke={ink.fg} strokeWidth={4} />
      <Path {...ROUND} d="M100 58v16l11 7" stroke={ink.c.muted} strokeWidth={4} />
    </>
  );
}

/**
 * The group doubles the sign and its stroke, so a width of 1 shows as 2. The shift of 76, 52
 * brings the glyph's point 12, 12 to 100, 76, the centre of the coin.
 */
export function PaidNote({ ink }: Picture) {
  const { fg, bg, c } = ink;
  return (
    <>
      <Rect x={48} y={44} width={104} height={64} rx={12} {...paper(ink)} />
      <Circle cx={100} cy={76} r={18} fill={bg} stroke={fg} strokeWidth={2.5} />
      <G {...ROUND} transform="translate(76 52) scale(2)" stroke={fg} strokeWidth={1}>
        <Shapes of={[DOLLAR]} />
      </G>
      <Path {...ROUND} d="m128 40 6 6 12-12" stroke={c.green} strokeWidth={4} />
    </>
  );
}

/**
 * The outline mirrors around x = 100, from 66 to 134 at its foot, and the short line below is
 * centred on the same axis.
 */
export function Bell({ ink }: Picture) {
  return (
    <>
      <Path
        d="M74 98V72a26 26 0 0 1 52 0v26c0 3.5 3.5 5 8 8H66c4.5-3 8-4.5 8-8z"
        strokeLinejoin="round"
        {...paper(ink)}
      />
      <Path {...ROUND} d="M92 114h16" stroke={ink.c.muted} strokeWidth={4} />
      <Badge ink={ink} x={124} y={46} sign="check" />
    </>
  );
}

export function Chart({ ink }: Picture) {
  const { fg, c } = ink;
  // `x` is the middle of a bar, and marks the highlighted one as well: changing 130 here means
  // changing it in the fill below.
  const bars = [
    { x: 64, height: 30 },
    { x: 86, height: 48 },
    { x: 108, height: 22 },
    { x: 130, height: 58 },
  ];
  // Bars stand on a base at 102: the last, 58 high, starts at 44 and spans 124 to 136. The trend
  // line ends at 132, 44, where the circle, drawn last and filled, hides its tip.
  return (
    <>
      <Rect x={48} y={32} width={104} height={82} rx={12} {...paper(ink)} />
      {bars.map(({ x, height }) => (
        <Rect
          key={x}
          x={x - 6}
          y={102 - height}
          width={12}
          height={height}
          rx={4}
          fill={x === 130 ? fg : c.border}
        />
      ))}
      <Path {...ROUND} d="m58 76 22-14 22 8 30-26" stroke={fg} strokeWidth={2.5} />
      <Circle cx={132} cy={44} r={4} fill={ink.paper} stroke={fg} strokeWidth={2.5} />
    </>
  );
}

/**
 * A single stroke draws both the seam and the handle: it runs along y = 56 from 60 to 140 and
 * rises to 46 between 80 and 100.
 */
export function Briefcase({ ink }: Picture) {
  const { fg, c } = ink;
  return (
    <>
      <Rect x={44} y={40} width={112} height={70} rx={14} {...paper(ink)} />
      <Path {...ROUND} d="M60 56h20v-4a6 6 0 0 1 6-6h8a6 6 0 0 1 6 6v4h40" stroke={fg} strokeWidth={2.5} />
      <Bar x={60} y={72} width={50} color={c.muted} opacity={0.35} />
      <Bar x={60} y={88} width={30} color={c.muted} opacity={0.21} />
      <Bar x={118} y={80} width={28} height={14} color={fg} />
    </>
  );
}

/**
 * The second bubble overlaps the lower right of the first, so it has to come later. Its bars take
 * the background colour to show up on the solid fill.
 */
export function Conversation({ ink }: Picture) {
  const { fg, c } = ink;
  return (
    <>
      <Path
        d="M62 34h62a10 10 0 0 1 10 10v30a10 10 0 0 1-10 10H74L60 98V84a8 8 0 0 1-8-8V44a10 10 0 0 1 10-10z"
        strokeLinejoin="round"
        {...paper(ink)}
      />
      <Bar x={66} y={50} width={50} color={c.muted} opacity={0.35} />
      <Bar x={66} y={64} width={34} color={c.muted} opacity={0.21} />
      <Path
        d="M104 68h40a8 8 0 0 1 8 8v20a8 8 0 0 1-8 8h-2v10l-12-10h-26a8 8 0 0 1-8-8V76a8 8 0 0 1 8-8z"
        fill={fg}
      />
      <Bar x={106} y={80} width={34} height={5} color={c.bg} opacity={0.7} />
      <Bar x={106} y={90} width={22} height={5} color={c.bg} opacity={0.7} />
    </>
  );
}

/*
 * Turns a name into a finished spot illustration. The name picks an area, whose colours come from
 * the theme, and a picture component, which gets them as its `ink`. `Stage` is drawn first and the
 * picture over it, all on one 200 × 140 grid.
 */
import { useId } from 'react';
import { LinearGradient, Path, Stop } from 'react-native-svg';

import type { AreaKey } from '@/lib/theme/colors';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { Canvas } from './Canvas';
import { SoftEllipse } from './Glow';
import * as pictures from './pictures';
import { Sparkle } from './pieces';

/** The area whose colours each illustration wears. */
export const ILLUSTRATION_AREA = {
  agenda: 'agenda',
  financeiro: 'financeiro',
  clientes: 'clientes',
  velmoras: 'velmoras',
  cobrancas: 'cobrancas',
  notificacoes: 'agenda',
  relatorio: 'relatorio',
  onb1: 'clientes',
  onb2: 'agenda',
  onb3: 'mensagens',
} satisfies Record<string, AreaKey>;

/**
 * A name added to the areas fails to compile until `PICTURES` has it too.
 */
export type IllustrationName = keyof typeof ILLUSTRATION_AREA;

/**
 * `satisfies` checks the names but keeps the type of each component; declared as `unknown`, they
 * could not be rendered below. Two names may look alike: `onb1` and `clientes` share both picture
 * and area.
 */
const PICTURES = {
  agenda: pictures.CalendarPage,
  financeiro: pictures.Statement,
  clientes: pictures.PersonCard,
  velmoras: pictures.ReturnClock,
  cobrancas: pictures.PaidNote,
  notificacoes: pictures.Bell,
  relatorio: pictures.Chart,
  onb1: pictures.PersonCard,
  onb2: pictures.Briefcase,
  onb3: pictures.Conversation,
} satisfies Record<IllustrationName, unknown>;

/** A spot illustration for empty states and first steps. */
export function Illustration({ name, width = 200 }: { name: IllustrationName; width?: number }) {
  const { c, isDark } = useTheme();
  const { fg, bg } = c.area[ILLUSTRATION_AREA[name]];
  const Picture = PICTURES[name];
  // The factor 0.7 is the grid's 140 / 200, so a width of 200 gives a height of 140 with no empty
  // margin.
  return (
    <Canvas grid={[200, 140]} width={width} height={width * 0.7}>
      <Stage color={fg} isDark={isDark} />
      <Picture ink={{ fg, bg, paper: isDark ? c.surface2 : '#FFFFFF', c }} />
    </Canvas>
  );
}

function Stage({ color, isDark }: { color: string; isDark: boolean }) {
  // One id for each mounted stage, so that two illustrations on a screen don't fill from each
  // other's gradient.
  const id = useId();
  return (
    <>
      <LinearGradient id={id} x1="0" y1="0" x2="1" y2="1">
        <Stop offset={0} stopColor={color} stopOpacity={isDark ? 0.26 : 0.2} />
        <Stop offset={1} stopColor={color} stopOpacity={isDark ? 0.06 : 0.04} />
      </LinearGradient>
      <Path
        d="M60 28c18-12 44-13 66-7 26 7 44 25 44 52 0 30-18 50-46 58-27 7-58 3-77-13-13-11-17-26-17-43 0-20 12-35 30-47z"
        fill={`url(#${id})`}
      />
      <SoftEllipse cx={100} cy={124} rx={58} ry={7} opacity={isDark ? 0.35 : 0.14} />
      <Sparkle x={38} y={34} r={7} fill={color} opacity={0.75} />
      <Sparkle x={166} y={108} r={5} fill={color} opacity={0.55} />
      <Sparkle x={162} y={30} r={3.5} fill={color} opacity={0.45} />
    </>
  );
}

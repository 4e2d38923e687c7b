/*
 * Holds the app's own icons as data: under each name, the shapes to tint and the shapes to outline
 * over them. Outlines that several glyphs need are constants, and small functions place a head,
 * shoulders or a plus sign at given coordinates. Those are function declarations, so the constants
 * above them can call them while the module loads. The keys of `GLYPHS` are the source of the
 * names: the type, the colour families and the runtime check all follow from them.
 */
import type { AreaKey } from './colors';
import { circle, ellipse, path, rect, type Shape } from './shapes';

/** The shapes of `fill` are tinted; those of `stroke` are outlined over them. */
export type Glyph = { fill: Shape[]; stroke: Shape[] };

/**
 * Reaches from 3 to 21 both ways, as `FRAME` does, so round and square glyphs come out equally
 * large.
 */
const RING = circle(12, 12, 9);

const CALENDAR = rect(3, 5, 18, 16, 3);
/**
 * The header line lies at y 10; the two rings run from 3 to 7 and so cross the top edge at 5.
 */
const CALENDAR_LINES = path('M3 10h18M8 3v4M16 3v4');

const FRAME = rect(3, 3, 18, 18, 4);
const CASE = rect(3, 7, 18, 13, 3);
const HOUSE = path('M4 11a2 2 0 0 1 .8-1.6L12 4l7.2 5.4A2 2 0 0 1 20 11v7a2 2 0 0 1-2 2H6a2 2 0 0 1-2-2z');
/** A little apart, so that the gap stays open under the usual stroke. */
const TILES = {
  topLeft: rect(4, 4, 6.5, 6.5, 2),
  topRight: rect(13.5, 4, 6.5, 6.5, 2),
  bottomLeft: rect(4, 13.5, 6.5, 6.5, 2),
  bottomRight: rect(13.5, 13.5, 6.5, 6.5, 2),
};
/**
 * Kept as a string because `pendente` uses it twice: closed with "z" for the tint, and open for
 * the outline, where a separate line at y 3 caps it.
 */
const HOURGLASS_TOP = 'M7 3c0 4.6 2 6.4 5 9 3-2.6 5-4.4 5-9';
const BUBBLE = path('M4 20V7.5A2.5 2.5 0 0 1 6.5 5h11A2.5 2.5 0 0 1 20 7.5v6a2.5 2.5 0 0 1-2.5 2.5H8z');
const CHAT = path('M7.5 19.8 3 21l1.2-4.5A9 9 0 1 1 7.5 19.8z');

/** Stands in the middle of the grid; coins of other sizes scale it. */
export const DOLLAR = path(
  'M15 9.9c-.3-1.1-1.4-1.8-3-1.8-1.8 0-3 .8-3 2 0 2.7 6 1.1 6 3.8 0 1.2-1.2 2-3 2-1.6 0-2.7-.7-3-1.8' +
    'M12 6.6v1.5M12 15.9v1.5',
);

/** The bell from its right shoulder down, along the base and up to the left shoulder; a dome closes it. */
const BELL_SIDES = 'M18 10v2.5c0 2.6.8 4 2 5.5H4c1.2-1.5 2-2.9 2-5.5V10';
/**
 * The sides end at 6, 10; an arc of radius 6 then spans 12 to the right, a half circle back to the
 * start at 18, 10.
 */
const BELL = path(`${BELL_SIDES}a6 6 0 0 1 12 0z`);
/**
 * The same dome, stopped at 12.6, 4.03, just past its top. The open quarter leaves room for the
 * dot at 18, 5 in `notificacoes`, whose tint still uses the closed bell.
 */
const BELL_OPEN_FOR_DOT = path(`${BELL_SIDES}a6 6 0 0 1 6.6-5.97`);
const CLAPPER = path('M10.5 21h3');

/**
 * Left of the middle, at x 9, to leave room for the second person of `clientes` or the plus of
 * `novoCliente`.
 */
const FRONT_HEAD = head(9, 8);
const FRONT_SHOULDERS = shoulders(9, 20, 7);

/**
 * `satisfies` checks each entry but keeps the exact keys, which a plain `Record<string, Glyph>`
 * annotation would widen to any string. Tint and outline needn't match: `mais` tints two of its
 * four tiles.
 */
export const GLYPHS = {
  inicio: { fill: [HOUSE], stroke: [HOUSE, path('M10 20v-4a1 1 0 0 1 1-1h2a1 1 0 0 1 1 1v4')] },
  agenda: {
    fill: [CALENDAR],
    stroke: [CALENDAR, CALENDAR_LINES, path('M7.2 14h.6M11.7 14h.6M16.2 14h.6M7.2 17.5h.6M11.7 17.5h.6')],
  },
  agendar: { fill: [CALENDAR], stroke: [CALENDAR, CALENDAR_LINES, plus(12, 15.5)] },
  clientes: {
    fill: [FRONT_HEAD],
    stroke: [
      FRONT_HEAD,
      FRONT_SHOULDERS,
      path('M15.5 4.03a4 4 0 0 1 0 7.94M18.5 15.4c2.1.8 3.5 2.5 3.5 4.6'),
    ],
  },
  novoCliente: { fill: [FRONT_HEAD], stroke: [FRONT_HEAD, FRONT_SHOULDERS, plus(19, 10)] },
  conta: { fill: [head(12, 9)], stroke: [head(12, 9), shoulders(12, 21, 8)] },
  cobrar: { fill: [RING], stroke: [RING, DOLLAR] },
  velmoras: {
    fill: [RING],
    stroke: [path('M4 12a8 8 0 1 0 2.34-5.66M6.3 2.8v3.6h3.6'), path('M12 8v4l3 2')],
  },
  lembrar: { fill: [BELL], stroke: [BELL, CLAPPER] },
  notificacoes: { fill: [BELL], stroke: [BELL_OPEN_FOR_DOT, CLAPPER, circle(18, 5, 2.5)] },
  relatorio: { fill: [FRAME], stroke: [FRAME, path('M7.5 16.5v-3M12 16.5v-9M16.5 16.5v-6')] },
  financeiro: {
    fill: [CASE],
    stroke: [CASE, path('M5.5 7 15.4 3.6A1.6 1.6 0 0 1 17.5 5.1V7M21 12h-4a2 2 0 0 0 0 4h4')],
  },
  mais: { fill: [TILES.topLeft, TILES.bottomRight], stroke: Object.values(TILES) },
  servicos: {
    fill: [CASE],
    stroke: [CASE, path('M8 7V6a2 2 0 0 1 2-2h4a2 2 0 0 1 2 2v1M3 13h18M12 13v2')],
  },
  mensagens: { fill: [BUBBLE], stroke: [BUBBLE, path('M8 9h8M8 12.3h4.5')] },
  dados: {
    fill: [ellipse(12, 6, 8, 3)],
    stroke: [ellipse(12, 6, 8, 3), path('M4 6v12a8 3 0 0 0 16 0V6M4 12a8 3 0 0 0 16 0')],
  },
  aparencia: { fill: [path('M12 3a9 9 0 0 0 0 18z')], stroke: [RING, path('M12 3v18')] },
  acessibilidade: {
    fill: [RING],
    // Circle and point together, thickened by the stroke, make the head a full dot of radius 1.4.
    stroke: [
      RING,
      circle(12, 7.5, 0.5),
      path('M12 7.5h.01'),
      path('M7 10.5c3.2 1 6.8 1 10 0M12 11.3v2.9M9.6 18l2.4-3.8 2.4 3.8'),
    ],
  },
  lembretes: {
    fill: [circle(12, 13, 7)],
    stroke: [circle(12, 13, 7), path('M12 9.5V13l2.3 1.5M3.5 6.5 6 4M20.5 6.5 18 4')],
  },
  agendado: { fill: [RING], stroke: [RING, path('M12 7v5l3 2')] },
  confirmado: { fill: [RING], stroke: [RING, path('m6.4 12.4 2.5 2.5 5-5.4M12.8 14.9l5-5.4')] },
  realizado: { fill: [RING], stroke: [RING, path('m8 12.3 2.8 2.8L16 9.3')] },
  cancelado: { fill: [RING], stroke: [RING, path('M8 12h8')] },
  noshow: { fill: [RING], stroke: [RING, path('m9 9 6 6M15 9l-6 6')] },
  pago: { fill: [RING], stroke: [RING, path('M12 7v7M9 11l3 3 3-3M9 17h6')] },
  pendente: {
    fill: [path(`${HOURGLASS_TOP}z`)],
    stroke: [path('M6 3h12M6 21h12'), path(HOURGLASS_TOP), path('M7 21c0-4.6 2-6.4 5-9 3 2.6 5 4.4 5 9')],
  },
  whatsapp: {
    fill: [CHAT],
    stroke: [CHAT, path('M9.2 8.6v1.2a5 5 0 0 0 5 5h1.2M9.2 8.6l1 1.6M15.4 14.8l-1.6-1')],
  },
} satisfies Record<string, Glyph>;

/**
 * A new glyph widens this type and `IconName` with it. `GLYPH_AREA` is partial, so the compiler
 * won't ask for a colour family.
 */
export type GlyphName = keyof typeof GLYPHS;

/** The colour family of a glyph; one that is missing here belongs to no area. */
export const GLYPH_AREA: Partial<Record<GlyphName, AreaKey>> = {
  agenda: 'agenda',
  agendar: 'agenda',
  lembrar: 'agenda',
  lembretes: 'agenda',
  agendado: 'agenda',
  confirmado: 'agenda',
  clientes: 'clientes',
  novoCliente: 'clientes',
  conta: 'clientes',
  cobrar: 'cobrancas',
  noshow: 'cobrancas',
  velmoras: 'velmoras',
  pendente: 'velmoras',
  relatorio: 'relatorio',
  financeiro: 'financeiro',
  realizado: 'financeiro',
  pago: 'financeiro',
  mensagens: 'mensagens',
  whatsapp: 'mensagens',
};

/**
 * Looks at own keys only, so an inherited name such as "toString" is no glyph.
 */
export function isGlyph(name: string): name is GlyphName {
  return Object.hasOwn(GLYPHS, name);
}

function head(x: number, y: number): Shape {
  return circle(x, y, 4);
}

/**
 * The upper half of an ellipse, 5 high and open at the base. With 9, 20 and 7 it runs from 2, 20
 * over 9, 15 to 16, 20.
 */
function shoulders(x: number, base: number, half: number): Shape {
  return path(`M${x - half} ${base}a${half} 5 0 0 1 ${2 * half} 0`);
}

/**
 * Both strokes are 6 long and cross at x, y: at 12, 15.5 the upright runs from 12.5 to 18.5,
 * between the calendar's header line and its lower edge.
 */
function plus(x: number, y: number): Shape {
  return path(`M${x - 3} ${y}h6M${x} ${y - 3}v6`);
}

import { cut } from '@/lib/format/cut';
import { fieldsOf } from '@/lib/format/json';
import { isHex } from '@/lib/theme/colors';
import { settings } from '@/native/settings';

import { isProfessionKind, type ProfessionKind } from './professions';

/** How the pages that clients open look, and the panel at the front desk. */
export interface PageStyle {
  v: 1;
  bg: Background | null;
  /** Strength of the veil over the photo, 0 to 0.9. */
  overlay: number;
  /** Radius, 0 to 12. */
  blur: number;
  logo: StyleImage | null;
  accent: string | null;
  mode: 'auto' | 'light' | 'dark';
  /** Both texts may name the business as "{negocio}". */
  headline: string | null;
  welcome: string | null;
  painel: PanelOptions;
  /** The kind whose preset it started from. */
  preset: ProfessionKind | null;
}

/** A picture has an address, or waits on this device for its upload. */
export interface StyleImage {
  /** In the bucket `branding`. */
  path: string | null;
  url: string | null;
  /** Name of the copy in the cache of this device. */
  local: string | null;
  w: number;
  h: number;
  /** How bright it is, 0 to 1; null when not measured. */
  luma: number | null;
}

export interface Background extends StyleImage {
  /** The point to keep in view, as fractions of width and height. */
  fx: number;
  fy: number;
}

export interface PanelOptions {
  clock: boolean;
  proximo: boolean;
  fila: boolean;
  services: boolean;
  columns: boolean;
  /** Short names in place of whole ones. */
  privacy: boolean;
  density: 'compacto' | 'normal' | 'grande';
}

export const HEADLINE_MAX = 60;
export const WELCOME_MAX = 200;

export const DEFAULT_PAINEL: PanelOptions = {
  clock: true,
  proximo: true,
  fila: true,
  services: true,
  columns: true,
  privacy: true,
  density: 'normal',
};

export const DEFAULT_STYLE: PageStyle = {
  v: 1,
  bg: null,
  overlay: 0.55,
  blur: 0,
  logo: null,
  accent: null,
  mode: 'auto',
  headline: null,
  welcome: null,
  painel: DEFAULT_PAINEL,
  preset: null,
};

/** A whole style out of whatever was stored or received. Every reader goes through here. */
export function normalizeStyle(value: unknown): PageStyle {
  const { bg, overlay, blur, logo, accent, mode, headline, welcome, painel, preset } = fieldsOf(value);
  return {
    v: 1,
    bg: background(bg),
    overlay: within(0, 0.9, overlay, DEFAULT_STYLE.overlay),
    blur: Math.round(within(0, 12, blur, 0)),
    logo: image(logo),
    accent: isHex(accent) ? accent.toUpperCase() : null,
    mode: mode === 'light' || mode === 'dark' ? mode : 'auto',
    headline: line(headline, HEADLINE_MAX),
    welcome: line(welcome, WELCOME_MAX),
    painel: panel(painel),
    preset: isProfessionKind(preset) ? preset : null,
  };
}

/** An address that may stand in a page: a secure one, or a picture written out. Anything else is null. */
export function safeUrl(value: unknown): string | null {
  const isSafe =
    typeof value === 'string' &&
    (/^https?:\/\/[^\s"'<>]+$/.test(value)
      ? value.startsWith('https:') || (isLocal(value) && isLocal(settings.publicBase))
      : /^data:image\/(webp|jpeg|png);base64,[A-Za-z0-9+/=]+$/.test(value));
  return isSafe ? value : null;
}

/**
 * On this very machine. Browsers trust that as much as a secure address, but only pages that come from there themselves
 * may name it: nobody's style makes a client's phone knock on its own doors.
 */
const isLocal = (address: string): boolean => /^http:\/\/(localhost|127\.0\.0\.1)([:/]|$)/.test(address);

const PATH = /^[0-9a-f-]{36}\/[\w.-]{1,80}$/;
const LOCAL = /^[\w:-]{1,80}$/;

function image(value: unknown): StyleImage | null {
  const { path, url, local, w, h, luma } = fieldsOf(value);
  const picture = {
    path: matching(PATH, path),
    url: safeUrl(url),
    local: matching(LOCAL, local),
    w: Math.round(within(1, 10_000, w, 1)),
    h: Math.round(within(1, 10_000, h, 1)),
    luma: luma === undefined || luma === null ? null : within(0, 1, luma, 0.5),
  };
  return picture.url || picture.local ? picture : null;
}

function background(value: unknown): Background | null {
  const picture = image(value);
  const { fx, fy } = fieldsOf(value);
  return picture && { ...picture, fx: within(0, 1, fx, 0.5), fy: within(0, 1, fy, 0.5) };
}

function panel(value: unknown): PanelOptions {
  const given = fieldsOf(value);
  const flag = (name: string) => (typeof given[name] === 'boolean' ? given[name] : true);
  return {
    clock: flag('clock'),
    proximo: flag('proximo'),
    fila: flag('fila'),
    services: flag('services'),
    columns: flag('columns'),
    privacy: flag('privacy'),
    density: given.density === 'compacto' || given.density === 'grande' ? given.density : 'normal',
  };
}

const matching = (form: RegExp, value: unknown): string | null =>
  typeof value === 'string' && form.test(value) ? value : null;

function within(min: number, max: number, value: unknown, absent: number): number {
  const number = Number(value);
  return Number.isFinite(number) ? Math.min(max, Math.max(min, number)) : absent;
}

function line(value: unknown, most: number): string | null {
  if (typeof value !== 'string') return null;
  const text = value.replace(/[\s\u0000-\u001f\u007f]+/g, ' ').trim();
  return cut(text, most) || null;
}

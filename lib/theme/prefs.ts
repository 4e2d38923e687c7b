import { fieldsOf, readJson } from '@/lib/format/json';

import { coercePrefsWorkspace, type WorkArea } from './areas';
import type { PaletteId } from './palettes';

export type ThemeMode = 'system' | 'light' | 'dark' | 'schedule';
export type FontStep = 'P' | 'M' | 'G' | 'GG';

/** What the person chose on this device. It belongs to the device: another account finds it as it was. */
export type Prefs = {
  mode: ThemeMode;
  font: FontStep;
  compact: boolean;
  hideValues: boolean;
  palette?: PaletteId;
  /** The dark hours (HH:MM) of the mode "schedule". */
  darkFrom?: string;
  darkTo?: string;
  areas?: WorkArea[];
  workspace?: WorkArea;
  home?: WorkArea | 'tudo';
  /** Ids of the tips and one-time cards that were put away. */
  tipsSeen?: string[];
  hideSetup?: boolean;
  menuFull?: boolean;
};

export const DEFAULT_PREFS: Prefs = { mode: 'system', font: 'M', compact: false, hideValues: false };

export const FONT_SCALE: Record<FontStep, number> = { P: 0.9, M: 1, G: 1.2, GG: 1.4 };
export const COMPACT_SCALE = 0.88;

export const DARK_FROM = '18:00';
export const DARK_TO = '06:00';

/** Reads the record that the device keeps. Fields that a later version wrote stay in it. */
export function readPrefs(stored: string | null): Prefs {
  const record = readJson(stored);
  if (record === undefined) return DEFAULT_PREFS;
  return coercePrefsWorkspace({ ...DEFAULT_PREFS, ...sound(fieldsOf(record)) });
}

/** Whether a moment lies in the dark hours, which may run past midnight. */
export function darkBySchedule(moment: Date, from = DARK_FROM, to = DARK_TO): boolean {
  const start = minutesOf(from);
  const end = minutesOf(to);
  if (start === null || end === null || start === end) return false;
  const now = moment.getHours() * 60 + moment.getMinutes();
  return start < end ? start <= now && now < end : now >= start || now < end;
}

function minutesOf(time: string): number | null {
  const [, hours, minutes] = /^(\d{1,2}):(\d\d)$/.exec(time) ?? [];
  return hours && minutes ? Math.min(Number(hours), 23) * 60 + Math.min(Number(minutes), 59) : null;
}

/** Drops the values that the app could not work with, so that each falls back to its default. */
function sound(record: object): Partial<Prefs> {
  const isText = (value: unknown) => typeof value === 'string';
  const isFlag = (value: unknown) => typeof value === 'boolean';
  const checks: Record<keyof Prefs, (value: unknown) => boolean> = {
    mode: isText,
    font: (value) => Object.keys(FONT_SCALE).some((step) => step === value),
    compact: isFlag,
    hideValues: isFlag,
    palette: isText,
    darkFrom: isText,
    darkTo: isText,
    areas: Array.isArray,
    workspace: isText,
    home: isText,
    tipsSeen: (value) => Array.isArray(value) && value.every(isText),
    hideSetup: isFlag,
    menuFull: isFlag,
  };
  return Object.fromEntries(
    Object.entries(record).filter(([key, value]) => checks[key as keyof Prefs]?.(value) ?? true),
  );
}

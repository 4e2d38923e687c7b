/*
 * Small helpers that put counts, percentages and capitals into texts for the screen.
 */
import { numStr } from './numbers';

/** "1 cliente", "3 clientes" */
export const counted = (count: number, one: string, many = `${one}s`): string =>
  `${numStr(count)} ${count === 1 ? one : many}`;

/**
 * Takes a fraction of 1: 0.256 gives 26.
 */
export const wholePct = (fraction: number): number => Math.round(fraction * 100);

/** Begins a sentence. */
export const capital = (text: string): string => text.charAt(0).toUpperCase() + text.slice(1);

import { listOf, readJson } from '@/lib/format/json';

import { SEGMENT_PRESETS } from './presets';
import type { SegmentFilter } from './segments';

/** An audience of the professional's own, with what is written to it. */
export interface SavedSegment {
  id: string;
  name: string;
  filter: SegmentFilter;
  message: string;
  createdAt: number;
}

/** What the screen has chosen. The name is what the segment is, or will be, saved under. */
export type SegmentDraft = Pick<SavedSegment, 'name' | 'filter' | 'message'>;

export const LONGEST_NAME = 40;

/** Inactive clients, greeted with the text for those who have been away for longer. */
export const FIRST_DRAFT: SegmentDraft = {
  name: '',
  filter: SEGMENT_PRESETS[3]!.filter,
  message: SEGMENT_PRESETS[2]!.message,
};

/** The last one saved under a name is the one that counts. */
export function saveSegment(segments: readonly SavedSegment[], segment: SavedSegment): SavedSegment[] {
  const name = segment.name.trim();
  return [...withoutSegment(segments, name), { ...segment, name }];
}

export const withoutSegment = (segments: readonly SavedSegment[], name: string): SavedSegment[] =>
  segments.filter((segment) => segment.name !== name.trim());

export const readSegments = (stored: string | null): SavedSegment[] =>
  listOf(readJson(stored)) as SavedSegment[];

import { fmtBR, iso } from '@/lib/format/dates';

import type { MediaItem, MediaKind } from './records';

/** What files may be attached, and what people read of them. */

export const MAX_ATTACHMENT_BYTES = 10 * 1024 * 1024;
export const MAX_VOICE_MS = 5 * 60_000;
export const TOO_BIG = 'O arquivo passa de 10 MB. Escolha um menor.';

const EXTENSION: Record<string, string> = {
  'image/jpeg': 'jpg',
  'image/png': 'png',
  'image/webp': 'webp',
  'application/pdf': 'pdf',
  'audio/webm': 'webm',
  'audio/mp4': 'm4a',
  'audio/mpeg': 'mp3',
  'audio/ogg': 'ogg',
  'audio/aac': 'aac',
};
export const EXTENSIONS = Object.values(EXTENSION);

export const extOf = (mime: string): string => EXTENSION[mime] ?? 'jpg';

export const isPdf = ({ mime }: Pick<MediaItem, 'mime'>): boolean => mime.startsWith('application/pdf');
export const isAudio = ({ kind, mime }: Pick<MediaItem, 'kind' | 'mime'>): boolean =>
  kind === 'audio' || mime.startsWith('audio/');
/** Those whose file is mostly there already, so that it is offered before the camera. */
export const isDocument = (kind: MediaKind): boolean => ['doc', 'contrato', 'exame'].includes(kind);

/** The day on which it was attached, as people read it. */
export const dayOf = ({ createdAt }: Pick<MediaItem, 'createdAt'>): string => fmtBR(iso(new Date(createdAt)));

/** The type of a recording, without what the browser adds to it. */
export function normAudioMime(type: string): string {
  const mime = type.split(';')[0]!.trim().toLowerCase();
  return mime.startsWith('audio/') && mime in EXTENSION ? mime : 'audio/mp4';
}

/** How many bytes a data URI stands for. */
export function dataUriBytes(uri: string): number {
  const length = uri.length - (uri.indexOf(',') + 1);
  const padding = uri.endsWith('==') ? 2 : uri.endsWith('=') ? 1 : 0;
  return Math.max(0, Math.floor((3 * length) / 4) - padding);
}

export function fmtSize(bytes?: number | null): string {
  if (bytes === undefined || bytes === null) return '';
  const kilobytes = bytes / 1024;
  return kilobytes < 1024
    ? `${Math.max(1, Math.round(kilobytes))} KB`
    : `${(kilobytes / 1024).toFixed(1)} MB`;
}

export function fmtDuration(milliseconds?: number | null): string {
  if (milliseconds === undefined || milliseconds === null) return '';
  const seconds = Math.round(milliseconds / 1000);
  return `${Math.floor(seconds / 60)}:${String(seconds % 60).padStart(2, '0')}`;
}

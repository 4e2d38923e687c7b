import type { Stamped } from '@/lib/data/records';

export const KIND_LABEL = {
  antes: 'Antes',
  depois: 'Depois',
  foto: 'Foto',
  nota: 'Nota/recibo',
  doc: 'Documento',
  contrato: 'Contrato',
  exame: 'Exame',
  audio: 'Nota de voz',
};
export type MediaKind = keyof typeof KIND_LABEL;

/** The record that an attachment belongs to. */
export interface MediaOwner {
  ownerType: 'appointment' | 'client' | 'expense' | 'quote' | 'product';
  ownerId: string;
  /** The client concerned, such as that of the visit. */
  clientId?: string | null;
}

/** A photo, document or voice note. What is in it lies apart, in the `MediaStore`: it may be ten megabytes. */
export interface MediaItem extends Stamped, MediaOwner {
  kind: MediaKind;
  mime: string;
  /** Of the file that it was; photos from the camera have none. */
  name?: string | null;
  /** In bytes. */
  size?: number | null;
  /** Of a voice note. */
  durationMs?: number | null;
  /** Where its content lies in the bucket `photos`; null until it is there. */
  storagePath?: string | null;
}

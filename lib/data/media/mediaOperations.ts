import type { Account } from '@/lib/data/account';
import type { DocumentOperations } from '@/lib/data/documents/documentOperations';
import { uid } from '@/lib/data/ids';
import type { Toasts } from '@/lib/toast/useToast';

import { isAudio, isPdf } from './attachments';
import type { MediaStore } from './mediaStore';
import { markMediaDeleted, unmarkMediaDeleted } from './mediaTomb';
import { pickAttachment, type AttachmentSource } from './pick';
import type { MediaItem, MediaKind, MediaOwner } from './records';

/** What is to be attached. */
export interface NewMedia extends MediaOwner {
  kind: MediaKind;
  /** A data URI. */
  data: string;
  mime: string;
  name?: string;
  size: number;
  durationMs?: number;
}

export interface MediaOperations {
  /** Fails when the device does not keep it; its list then stays as it was. */
  addMediaData(media: NewMedia): Promise<MediaItem>;
  /** Lets the person choose what to attach, and tells them how it went. Null when nothing was attached. */
  addPhoto(request: MediaOwner & { kind: MediaKind; source: AttachmentSource }): Promise<MediaItem | null>;
  removeMedia(id: string): Promise<void>;
  /** Deletes, without a word, what was attached to something that was never saved. */
  dropMediaOf(ownerId: string): Promise<void>;
}

const NOT_KEPT = 'O aparelho não guardou o arquivo. Libere espaço e tente de novo.';

export function mediaOperations(
  media: DocumentOperations<MediaItem>,
  contents: MediaStore,
  { keys }: Pick<Account, 'keys'>,
  show: Toasts['show'],
): MediaOperations {
  const operations: MediaOperations = {
    async addMediaData({ data, ...item }) {
      const id = uid();
      await contents.putMedia(id, data);
      return media.save({ ...item, id, storagePath: null });
    },

    async addPhoto({ source, ...owner }) {
      const picked = await pickAttachment(source).catch(() => ({
        error: 'Não foi possível anexar o arquivo.',
      }));
      if (!picked) return null;
      if ('error' in picked) {
        show(picked.error);
        return null;
      }
      const item = await operations.addMediaData({ ...owner, ...picked }).catch(() => null);
      show(item ? (isPdf(item) ? 'PDF anexado.' : 'Foto anexada.') : NOT_KEPT);
      return item;
    },

    async removeMedia(id) {
      const removed = media.remove(id);
      if (!removed) return;
      const what = isAudio(removed)
        ? 'Nota de voz excluída.'
        : isPdf(removed)
          ? 'PDF excluído.'
          : 'Foto excluída.';
      show(what, {
        async undo() {
          media.restore(removed);
          await unmarkMediaDeleted(keys, id);
        },
      });
      // Its content goes later, when nobody can undo this any more.
      await markMediaDeleted(keys, id);
    },

    async dropMediaOf(owner) {
      const ids = media.current().flatMap(({ id, ownerId }) => (ownerId === owner ? id : []));
      if (ids.length === 0) return;
      media.removeMany(ids);
      await markMediaDeleted(keys, ...ids);
    },
  };
  return operations;
}

import type { DocumentKind } from '@/lib/data/documents/documentRows';
import { kindOf } from '@/lib/data/documents/kindOf';

import type { MediaItem } from './records';

export const MEDIA: DocumentKind<MediaItem> = {
  ...kindOf<MediaItem>()({
    key: 'media',
    table: 'photos',
    fields: ['ownerType', 'ownerId', 'clientId', 'kind', 'mime', 'name', 'size', 'durationMs', 'storagePath'],
  }),
  // Other devices shall not see it before they can open it.
  isHeldBack: ({ storagePath }) => !storagePath,
};

import { backend } from '@/lib/data/sync/backend';
import { useOwnSyncer } from '@/lib/data/sync/useOwnSyncer';

import { useProfile } from '../ProfileProvider';
import { usePageStyle } from '../usePageStyle';

import { uploadWaiting } from './upload';

/** Uploads the pictures of the client pages that were chosen offline, with the next sync. */
export function StyleSync() {
  const { style } = usePageStyle();
  const { derive } = useProfile();
  useOwnSyncer('page_style_img', ({ userId }) => uploadWaiting(backend, userId, style, derive));
  return null;
}

import { useEffect, useMemo, useState } from 'react';

import { useToday } from '@/lib/format/useNow';
import type { SharedPayload } from '@/lib/home/pending';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { ocrImage } from '@/native/ocr';

import { txs } from '../stores';

import { sortedAsBefore, suggestFromShared, type SharedSuggestion } from './shared';

/** The entry that a shared text or picture suggests; null while the picture is being read. */
export function useSuggestion({ text = '', file }: SharedPayload): SharedSuggestion | null {
  const today = useToday();
  const { items } = txs.use();
  const ownName = useProfile().profile.pix?.name;
  const found = usePictureText(file);
  return useMemo(() => {
    if (found === null) return null;
    const said = file ? `${found}\n${text}` : text;
    return sortedAsBefore(suggestFromShared(said, today, { fromImage: !!file, ownName }), items);
  }, [found, file, text, today, ownName, items]);
}

/** Empty when there is none, null while it is looked for. */
function usePictureText(file?: string): string | null {
  const [text, setText] = useState(file ? null : '');
  useEffect(() => {
    if (file) void ocrImage(file).then((found) => setText(found ?? ''));
  }, [file]);
  return text;
}

/*
 * Wraps the choice of a style image with a progress state and a toast for the outcome. Each pick
 * marks its kind, waits for choose, reports the result and clears the mark; callers get no promise
 * back.
 */
import { useState } from 'react';

import type { ImageKind } from '@/lib/perfil/pageImages/pick';
import { useStyleImages } from '@/lib/perfil/pageImages/useStyleImages';
import { useToast } from '@/lib/toast/useToast';
import type { PictureSource } from '@/native/image';

const DENIED = 'Permita o acesso à câmera nas configurações do aparelho.';
const KEPT_HERE = 'Foto salva neste aparelho; vai para a nuvem na próxima sincronização.';

export interface Picking {
  /** What a picture is being chosen for. */
  picking: ImageKind | null;
  pick: (kind: ImageKind, source: PictureSource) => void;
}

/** Lets the person choose the pictures, one at a time, and tells them how it went. */
export function usePicking(): Picking {
  const { choose } = useStyleImages();
  const { show } = useToast();
  const [picking, setPicking] = useState<ImageKind | null>(null);

  const pick = async (kind: ImageKind, source: PictureSource) => {
    setPicking(kind);
    try {
      const choice = await choose(kind, source);
      // A result of none shows no message. For a logo the message is the same whether or not it
      // was uploaded; for a photo, uploaded and kept on the device read differently.
      if (choice === 'denied') show(DENIED);
      else if (choice !== 'none' && kind === 'logo') show('Logo salvo.');
      else if (choice !== 'none') show(choice === 'uploaded' ? 'Foto do negócio salva.' : KEPT_HERE);
    } catch {
      show('Não consegui usar esta imagem.');
    }
    // Reached after success and failure alike, since the catch ends the error; otherwise picking
    // would stay set.
    setPicking(null);
  };
  return { picking, pick: (kind, source) => void pick(kind, source) };
}

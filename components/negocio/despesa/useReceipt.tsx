/*
 * Attaches a picked file to the expense and, where possible, reads its text into the form.
 * Progress, failures and hints all travel through the form's `status`; only `reading` is state of
 * its own. Photo, typed text and pasted text end in the same `fill`.
 */
import { useState } from 'react';

import { isPdf } from '@/lib/data/media/attachments';
import { useExtras } from '@/lib/data/media/ExtrasProvider';
import { pickAttachment, type AttachmentSource } from '@/lib/data/media/pick';
import { today } from '@/lib/format/dates';
import { fillFrom } from '@/lib/negocio/expenseForm';
import { pasteText } from '@/native/clipboard';
import { ocrAvailable, ocrImage } from '@/native/ocr';

import type { ExpenseFormState } from './useExpenseForm';

/** What is done with a receipt: it is attached to the expense, and read into its form. */
export function useReceipt({ expenseId, form, type }: ExpenseFormState) {
  const { addMediaData } = useExtras();
  const [reading, setReading] = useState(false);
  const tell = (status: string) => type({ status });
  // As the form is by then: a photo takes a while, and the person goes on typing.
  const fill = (receipt: string) => type((now) => fillFrom(receipt, now, today()));

  const snap = async (source: AttachmentSource) => {
    const picked = await pickAttachment(source);
    // Nothing picked leaves the form and its status untouched.
    if (!picked) return;
    if ('error' in picked) return tell(picked.error);
    // Attached before any reading, so the file is kept even when no text is found. It belongs to
    // `expenseId`, and useExpenseForm drops it again if a new expense is left unsaved.
    await addMediaData({ ownerType: 'expense', ownerId: expenseId, kind: 'nota', ...picked });
    if (isPdf(picked)) return tell(PDF_KEPT);
    if (!ocrAvailable) return tell(PHOTO_KEPT);

    setReading(true);
    tell('Lendo o recibo no aparelho…');
    // `done` is a fraction: 0.42 is shown as 42%.
    const text = await ocrImage(picked.data, (done) =>
      tell(`Lendo o recibo no aparelho… ${Math.round(done * 100)}%`),
    );
    setReading(false);
    if (text) fill(text);
    else tell('Foto guardada, mas não consegui ler o texto. Preencha os campos abaixo.');
  };

  return {
    reading,
    // Callers get no promise back; a rejection becomes a status message instead.
    snap: (source: AttachmentSource) =>
      void snap(source).catch(() => tell('Não foi possível anexar o arquivo.')),
    fill: () => fill(form.receipt),
    async paste() {
      // A clipboard that can't be read is treated like an empty one.
      const text = await pasteText().catch(() => '');
      if (text.trim()) fill(text);
      else tell(NOTHING_TO_PASTE);
    },
  };
}

const PDF_KEPT =
  'PDF guardado. Ele não é lido sozinho: copie o texto do PDF e toque em "Colar texto", ou digite os campos abaixo.';
const PHOTO_KEPT =
  'Foto guardada. Para preencher sozinho, copie o texto da foto (Google Lens › Copiar texto) e toque em "Colar texto".';
const NOTHING_TO_PASTE =
  'A área de transferência está vazia. Copie o texto do recibo e tente de novo, ou digite abaixo.';

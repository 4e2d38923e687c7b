/*
 * Turns a pending `linkQuestion` from the auth context into a confirm dialog and hands the outcome
 * to that question's own `answer`; it draws nothing itself.
 */
import { useEffect } from 'react';

import { confirm } from '@/components/ui';
import { useAuth } from '@/lib/conta/AuthProvider';

/** Asks before a link signs somebody else in. */
export function LinkToOther() {
  const { linkQuestion } = useAuth();
  // Depends on the question object alone, so a re-render with the same object does not ask again.
  useEffect(() => {
    if (!linkQuestion) return;
    const { mine, theirs, answer } = linkQuestion;
    void confirm({
      title: 'Trocar de conta?',
      message: `Você está na conta ${mine}. O link que abriu leva para outra, ${theirs}, e o que anotar depois fica lá. Só troque se essa conta também for sua.`,
      confirmLabel: 'Trocar de conta',
      cancelLabel: 'Continuar aqui',
      danger: true,
    }).then(answer);
  }, [linkQuestion]);
  return null;
}

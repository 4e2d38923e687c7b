/*
 * Asks for biometrics as soon as it is on screen, and again on each press of the button. A
 * confirmed owner ends in markUnlocked for the area; a refusal leaves an error text and the button
 * ready for another try.
 */
import { useCallback, useEffect, useState } from 'react';

import { Button, ErrorText } from '@/components/ui';
import { useAreaLock } from '@/lib/conta/bloqueio/AreaLockProvider';
import type { WorkArea } from '@/lib/theme/areas';
import { success } from '@/native/haptics';

import { bioIcon } from './bioWords';

type Props = {
  area: WorkArea;
  /** Without it there is no way for those who can't. */
  onForgotten?: () => void;
};

export function BioEntry({ area, onForgotten }: Props) {
  const { bio, verifyBio, markUnlocked } = useAreaLock();
  // Starts as true because the effect below asks straight away, so the button is shown as loading
  // from the first render.
  const [asking, setAsking] = useState(true);
  const [error, setError] = useState('');

  const ask = useCallback(
    () =>
      verifyBio(area).then((isOwner) => {
        setAsking(false);
        if (!isOwner) return setError('Não deu para confirmar. Tente de novo.');
        success();
        markUnlocked(area);
      }),
    [area, verifyBio, markUnlocked],
  );
  // Follows the identity of `ask`: a new area, or new functions from the provider, start another
  // check.
  useEffect(() => void ask(), [ask]);

  const again = () => {
    setAsking(true);
    setError('');
    void ask();
  };
  return (
    <>
      <Button icon={bioIcon(bio)} label={`Desbloquear com ${bio.label}`} loading={asking} onPress={again} />
      <ErrorText text={error} />
      {onForgotten && <Button variant="ghost" label="Não consigo usar a biometria" onPress={onForgotten} />}
    </>
  );
}

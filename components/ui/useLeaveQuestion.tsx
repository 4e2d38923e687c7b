import { usePathname } from 'expo-router';
import { useEffect, useEffectEvent, useRef } from 'react';

import { holdPage } from '@/native/holdPage';

import { confirm } from './confirm';
import { useBackKey } from './useBackKey';

/**
 * For a long form: while something is typed that nobody has saved, whatever leads away from it asks first. Gives what
 * asks for other ways out; the phone's back key and the browser's are held here, and then run `leave`.
 */
export function useLeaveQuestion(isTyped: boolean, leave: () => void): (goOn: () => void) => void {
  const path = usePathname();
  const asking = useRef(false);
  const ask = async (goOn: () => void) => {
    // A browser may tell of one press twice.
    if (asking.current) return;
    asking.current = true;
    const leaves = !isTyped || (await confirm(QUESTION));
    asking.current = false;
    if (leaves) goOn();
  };
  const press = useEffectEvent(() => void ask(leave));
  useBackKey(isTyped ? () => void ask(leave) : null);
  useEffect(() => (isTyped ? holdPage(path, () => press()) : undefined), [isTyped, path]);
  return (goOn) => void ask(goOn);
}

const QUESTION = {
  title: 'Sair sem salvar?',
  message: 'O que você digitou será perdido.',
  confirmLabel: 'Sair sem salvar',
  cancelLabel: 'Continuar editando',
  danger: true,
};

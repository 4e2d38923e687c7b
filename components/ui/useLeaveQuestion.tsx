import { confirm } from './confirm';
import { useBackKey } from './useBackKey';

/**
 * For a long form: while something is typed that nobody has saved, whatever leads away from it asks first. Gives what
 * asks for other ways out; the back key is held here, and then runs `leave`.
 */
export function useLeaveQuestion(isTyped: boolean, leave: () => void): (goOn: () => void) => void {
  const ask = async (goOn: () => void) => {
    if (!isTyped || (await confirm(QUESTION))) goOn();
  };
  useBackKey(isTyped ? () => void ask(leave) : null);
  return (goOn) => void ask(goOn);
}

const QUESTION = {
  title: 'Sair sem salvar?',
  message: 'O que você digitou será perdido.',
  confirmLabel: 'Sair sem salvar',
  cancelLabel: 'Continuar editando',
  danger: true,
};

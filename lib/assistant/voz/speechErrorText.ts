import { digits } from '@/lib/format/search';

/** The numbers are those of Android's `SpeechRecognizer`: no internet, or no Portuguese on the phone. */
const NEEDS_INTERNET = [1, 2, 13];

/** What went wrong while listening, in words. */
export function speechErrorText(code: string, online: boolean): string {
  const number = Number(digits(code));
  if (number === 9) return 'Sem permissão para o microfone. Libere nas configurações ou digite.';
  if (number === 6 || number === 7) return 'Não entendi o áudio. Tente de novo ou digite.';
  if (NEEDS_INTERNET.includes(number) || !online) {
    return (
      'Sem internet: para ditar, instale a voz em português para uso off-line ' +
      '(Configurações do Android › Google › Voz › Reconhecimento off-line) ou use o microfone do teclado.'
    );
  }
  return 'Não foi possível usar o microfone. Tente de novo ou digite.';
}

/*
 * Pins when the words for the way of payment move behind the name.
 */
import { nameFirst } from './nameFirst';

// Two letters must follow those words, so "PIX 12/01" stays as written. "Denise" is untouched too,
// because "de" only counts as a whole word.
test.each([
  ['TRANSFERENCIA PIX REM: ANA SOUZA 12/01', 'ANA SOUZA 12/01 · TRANSFERENCIA PIX REM'],
  ['Transferência recebida pelo Pix - Ana Souza', 'Ana Souza · Transferência recebida pelo Pix'],
  [
    'Transferência recebida pelo Pix - ANA SOUZA - •••.515.714-•• - NU PAGAMENTOS - IP (0260) Agência: 1',
    'ANA SOUZA · Transferência recebida pelo Pix',
  ],
  ['Pagamento de boleto efetuado - CLARO S.A.', 'CLARO S.A. · Pagamento de boleto efetuado'],
  ['PIX EMITIDO CONTADOR LTDA', 'CONTADOR LTDA · PIX EMITIDO'],
  ['Pagamento em 05 NOV', 'Pagamento em 05 NOV'],
  ['Pagamento de fatura', 'Pagamento de fatura'],
  ['PIX 12/01', 'PIX 12/01'],
  ['Padaria Pão de Mel', 'Padaria Pão de Mel'],
  ['Denise Lima', 'Denise Lima'],
])('%s', (written, shown) => expect(nameFirst(written)).toBe(shown));

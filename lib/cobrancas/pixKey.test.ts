/*
 * Goes through each key type with texts as people type or paste them, and the key or null that
 * must come out.
 */
import { normalizeKey, type PixKeyType } from './pixKey';

const email = (length: number) => `${'a'.repeat(length - 9)}@salao.br`;

// The wrong CPFs and CNPJs have the right length but check digits that don't fit, or one digit
// repeated. A CNPJ is also found inside a sentence and may contain letters, which come out in
// capitals. Phone numbers need an area code, and may have +55 or a 0 before it.
test.each<[PixKeyType, string, string | null]>([
  ['cpf', '529.982.247-25', '52998224725'],
  ['cpf', '529.982.247-26', null],
  ['cpf', '529.982.247-15', null],
  ['cpf', '111.111.111-11', null],
  ['cpf', '5299822472', null],
  ['cnpj', ' 11.222.333/0001-81 ', '11222333000181'],
  ['cnpj', '11.222.333/0001-71', null],
  ['cnpj', '00.000.000/0000-00', null],
  ['cnpj', 'CNPJ 11.222.333/0001-81', '11222333000181'],
  ['cnpj', 'Chave Pix: 11.222.333/0001-81 (Studio Ana)', '11222333000181'],
  ['cnpj', '12.abc.345/01de-35', '12ABC34501DE35'],
  ['cnpj', 'Meu CNPJ é 12.ABC.345/01DE-35.', '12ABC34501DE35'],
  ['cnpj', '12.ABC.345/01DE-36', null],
  ['cnpj', '529.982.247-25', null],
  ['email', ' Maria@Salao.com.BR ', 'maria@salao.com.br'],
  ['email', email(77), email(77)],
  ['email', email(78), null],
  ['email', 'maria@salao', null],
  ['email', 'maria silva@salao.com', null],
  ['telefone', '(71) 99999-1234', '+5571999991234'],
  ['telefone', '71 3333-1234', '+557133331234'],
  ['telefone', '+55 71 99999-1234', '+5571999991234'],
  ['telefone', '+55 (071) 99999-1234', '+5571999991234'],
  ['telefone', '71 99999-12345', null],
  ['telefone', '9999-1234', null],
  ['aleatoria', '123E4567-E12B-12D1-A456-426655440000', '123e4567-e12b-12d1-a456-426655440000'],
  ['aleatoria', '123e4567e12b-12d1-a456-426655440000', null],
])('%s %s is the key %s', (type, typed, key) => {
  expect(normalizeKey(type, typed)).toBe(key);
});

/*
 * Checks whom personIn finds in text that wordsOf has split. The first table offers one client at
 * a time and asks how sure the match is. The other two share a list of clients whose names
 * compete, so a new client there can change the answer to an old sentence.
 */
import type { Client } from '@/lib/data/records';

import { personIn } from './person';
import { wordsOf } from './sentence';

const clients = [
  ...['Dona Rita Moura', 'João Pedro Almeida', 'Zé Carlos Bispo', 'Ana Beatriz Lima', 'Ana Clara Souza'],
  ...['Maria da Conceição Santos', 'Thayná Ferreira', 'Wesley Nunes', 'Jussara Kerber', 'Carol vizinha'],
  ...[
    'Luiz Otávio Ramos',
    'Lia',
    'Lia Torres',
    'Socorro Batista',
    'Seu Antônio',
    'Tia Neide',
    'Maria Luz',
    'Carlos Dias',
    'Vó',
    'Paula Reis',
    'Victor Hugo',
    'Manuel',
  ],
].map((name) => ({ id: name, name }) as Client);

// "Luiza" can be read just like Luísa, whose single S may be a Z, so it is sure. "Luzia" shares
// only the coarser sound that finds Lúcia, so it stays near.
test.each([
  ['Rosana', 'rosane', 'near'],
  ['Denise', 'denis', 'near'],
  ['Lúcia', 'luzia', 'near'],
  ['Célia', 'zélia', 'near'],
  ['Ana Souza', 'kelly souza', 'near'],
  ['Paula', 'paulo', undefined],
  ['Luísa', 'luiza', 'sure'],
  ['Luiz', 'luís', 'sure'],
  ['Jussara', 'juçara', 'sure'],
  ['Jussara', 'jusara', 'sure'],
  ['Cristiane', 'cristhiane', 'sure'],
])('%s, said "%s": %s', (name, said, expected) => {
  const found = personIn(wordsOf(`da ${said}`), { clients: [{ id: '1', name } as Client] });
  expect(found && (found.isNear ? 'near' : 'sure')).toBe(expected);
});

/**
 * Clients that tie come back in the order of the list, joined by "ou"; nobody gives undefined, not
 * an empty string.
 */
const whoIn = (sentence: string, sure = false) =>
  personIn(wordsOf(sentence), { clients, sure })
    ?.value.map(({ name }) => name)
    .join(' ou ');

// "Lia" alone ranks 15 for Lia and 14 for Lia Torres, as only the first is whole. "Ana" gives 14
// to two clients, so both are named.
test.each([
  ['a rita vem amanhã?', 'Dona Rita Moura'],
  ['dona neide', 'Tia Neide'],
  ['o zé', 'Zé Carlos Bispo'],
  ['da conceição', 'Maria da Conceição Santos'],
  ['a ana', 'Ana Beatriz Lima ou Ana Clara Souza'],
  ['ana clara', 'Ana Clara Souza'],
  ['quando a lia veio', 'Lia'],
  ['quando lia torres veio', 'Lia Torres'],
  ['a tainá', 'Thayná Ferreira'],
  ['uesley', 'Wesley Nunes'],
  ['jusara', 'Jussara Kerber'],
  ['juçara', 'Jussara Kerber'],
  ['luis otavio', 'Luiz Otávio Ramos'],
  ['otaviu', 'Luiz Otávio Ramos'],
  ['a socorro sumiu', 'Socorro Batista'],
  ['o vitor', 'Victor Hugo'],
  ['o manoel', 'Manuel'],
  ['anabeatriz', 'Ana Beatriz Lima'],
  ['a tay ná', 'Thayná Ferreira'],
  ['o ué slei', 'Wesley Nunes'],
  ['luisotávio', 'Luiz Otávio Ramos'],
  // What merely looks like a name, or is a part of another one.
  ['a conta de luz', undefined],
  ['tantos produtos', undefined],
  ['nos últimos dias', undefined],
  ['marca um corte', undefined],
  ['pedro henrique', undefined],
  ['ana paula', undefined],
  ['rita silva', undefined],
  ['o salário do paulo', undefined],
])('%s: %s', (sentence, name) => expect(whoIn(sentence)).toBe(name));

// With sure set, two words must fit, the first name among them, or one that is the whole name:
// "Antonio" passes, "Rita" doesn't.
test.each([
  ['PIX RECEBIDO RITA MOURA DOS SANTOS', 'Dona Rita Moura'],
  ['TRANSF PIX TAYNA FERREIRA', 'Thayná Ferreira'],
  ['PIX RECEBIDO ANTONIO', 'Seu Antônio'],
  ['PIX RECEBIDO RITA', undefined],
  ['PIX PEDRO ALMEIDA', undefined],
])('in a bank line, %s: %s', (line, name) => expect(whoIn(line, true)).toBe(name));

/*
 * Checks what a picked contact puts in the client form and which warning comes with it, each time
 * changing only the number of `CONTACT`.
 */
import type { Client } from '@/lib/data/records';

import type { RawContact } from './contacts';
import { readContact } from './pickedContact';

/**
 * Both have area code 71, which a number written without one then gets.
 */
const CLIENTS = [
  { name: 'Ana Lima', phone: '(71) 99999-1234' },
  { name: 'Bia Reis', phone: '(71) 98888-0000' },
] as Client[];
const CONTACT: RawContact = {
  id: '1',
  name: 'João',
  phones: [],
  emails: ['Joao@Mail.com '],
  birthday: '02-29',
};
const pick = (number: string) => readContact({ ...CONTACT, phones: [{ number, label: null }] }, CLIENTS);

test('a contact fills the form, its number getting the area code of most clients', () => {
  expect(pick('97777-6666')).toEqual({
    typed: { name: 'João', phone: '(71) 97777-6666', birthday: '29/02' },
    email: 'joao@mail.com',
    warning: '',
  });
});

test('a number that a client has already, and one that cannot be used, are told', () => {
  // The number lacks the ninth digit of Ana's, and still both have the same key.
  expect(pick('+55 71 9999-1234').warning).toBe('Atenção: Ana Lima já é cliente com esse telefone.');
  expect(pick('190')).toMatchObject({
    typed: { name: 'João', birthday: '29/02' },
    warning: 'Esse contato não tem celular válido: digite o WhatsApp.',
  });
});

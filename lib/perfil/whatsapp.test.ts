import { whatsAppNumber } from './whatsapp';

test.each([
  ['(71) 99999-1234', '5571999991234'],
  ['(71) 3333-1234', '557133331234'],
  ['55 71 99999-1234', '5571999991234'],
  ['+55 71 3333-1234', '557133331234'],
  ['+1 305 555 1234', '13055551234'],
  ['', ''],
])('"%s" is dialled as %s', (phone, number) => expect(whatsAppNumber(phone)).toBe(number));

import { whatsAppNumber } from './whatsapp';

test.each([
  ['(71) 99999-1234', '5571999991234'],
  ['(71) 3333-1234', '557133331234'],
  ['55 71 99999-1234', '5571999991234'],
  ['+55 71 3333-1234', '557133331234'],
  ['+1 305 555 1234', '13055551234'],
  ['001 305 555 1234', '13055551234'],
  ['071 99999-1234', '5571999991234'],
  // Without its area code this must not become a number in the area 55.
  ['+55 99999-1234', '55999991234'],
  ['', ''],
])('"%s" is dialled as %s', (phone, number) => expect(whatsAppNumber(phone)).toBe(number));

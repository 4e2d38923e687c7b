/*
 * Checks which addresses `checkOutside` accepts and which make it throw; a case of the first table
 * passes when the call doesn't throw.
 */
import { checkOutside } from '@/native/outside';

test.each([
  'https://meet.example/sala',
  'HTTP://example.com',
  'mailto:ana@example.com',
  'tel:+5571999991234',
  'whatsapp://send?text=Oi',
  'webcal://example.com/agenda.ics',
])('%s opens outside', (address) => checkOutside(address));

test.each([
  'javascript:alert(1)',
  ' javascript:alert(1)',
  'data:text/html,x',
  'file:///sdcard/x',
  '/login',
  '',
])('what a backup may bring does not: "%s"', (address) => expect(() => checkOutside(address)).toThrow());

/*
 * Checks which kind free text lands in: blank or unknown text gives "outro", and text that fits
 * several kinds takes the first.
 */
import { profKind } from './professions';

test.each([
  ['', 'outro'],
  ['  ', 'outro'],
  ['Arquiteta', 'outro'],
  ['Barbeiro(a)', 'barbearia'],
  ['Clínica de estética', 'estetica'],
  ['Podóloga', 'unhas'],
  ['Pet sitter', 'pets'],
  ['Lava-jato', 'automotivo'],
  ['Consultório odontológico', 'saude'],
  ['Consultora de vendas', 'aulas'],
  ['Motorista', 'autonomo'],
  ['Técnico(a) / manutenção', 'autonomo'],
])('"%s" is of the kind %s', (profession, kind) => expect(profKind(profession)).toBe(kind));

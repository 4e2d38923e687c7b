import { firstName } from '@/lib/format/names';

/** "Bom dia, Ana"; without a name "Bom dia!". The name is the business's, or what the sign-in gives away of one. */
export function greeting(hour: number, business: string, identifier = ''): string {
  const part = hour < 12 ? 'Bom dia' : hour < 18 ? 'Boa tarde' : 'Boa noite';
  const name = business.trim() || (identifier.includes('@') ? identifier.split('@')[0]! : '');
  const first = firstName(name);
  return first ? `${part}, ${first}` : `${part}!`;
}

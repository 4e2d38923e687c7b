/*
 * Words an entry as one sentence, with the caller formatting the amount; a sale on credit gives
 * its description instead of the category.
 */
import type { LaunchCommand } from '../records';

/** "Gasto de R$ 50,00 em Mercado." */
export function moneySaid(
  { type, amount, category, scope, description, onCredit }: LaunchCommand,
  money: (amount: number) => string,
): string {
  if (onCredit) return `Fiado de ${money(amount)}: ${description}.`;
  const where = scope === 'negocio' ? ', no negócio' : '';
  return `${type === 'despesa' ? 'Gasto' : 'Receita'} de ${money(amount)} em ${category}${where}.`;
}

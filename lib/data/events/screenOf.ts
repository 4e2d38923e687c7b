import type { EventArea } from './events';

/** Pages of the professional's clients: what they do is not recorded. */
const PUBLIC = new Set(['c', 'agendar', 'p', 'avaliar', 'ficha', 'catalogo']);

/** All other screens belong to "servicos". */
const SCREENS: Record<Exclude<EventArea, 'servicos'>, string> = {
  loja: 'loja vender produtos caixa produto venda fornecedores etiquetas inventario scan-produto equipe',
  pessoal: 'pessoal lancamentos contas cartoes aprender',
  geral:
    'mais ajustes ajuda busca notificacoes insights automacoes importar admin termos onboarding login ' +
    'redefinir-senha auth-callback',
};

const AREA_OF = new Map(
  Object.entries(SCREENS).flatMap(([area, names]) =>
    names.split(' ').map((name) => [name, area as EventArea] as const),
  ),
);

/** Under which name and area the visit of a route is recorded; null for the client pages. Ids never get into it. */
export function screenOf(path: string): { name: string; area: EventArea } | null {
  const [address = ''] = path.split('?');
  const [first = 'index', second] = address.split('/').filter((part) => part && !part.startsWith('('));
  if (PUBLIC.has(first)) return null;
  const hasPages = first === 'ajustes' || first === 'pessoal';
  const name = hasPages && second && !isId(second) ? `${first}/${second}` : first;
  return { name: name.slice(0, 60), area: AREA_OF.get(first) ?? 'servicos' };
}

const isId = (part: string): boolean => /^[\da-f-]{16,}$/i.test(part) || /\d{3}/.test(part);

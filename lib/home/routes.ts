import type { WorkArea } from '@/lib/theme/areas';
import { CLIENT_PAGES } from '@/supabase/functions/_shared/clientPages';

import type { Address } from './address';
import type { EventArea } from './events/events';

/** What the app knows of a screen. */
interface Route {
  /** The area that it belongs to. */
  area?: WorkArea;
  /** Whose records it shows: each of these areas has to be open first. Its own area's, where nothing is said. */
  shows?: WorkArea[];
  /** What its visits are counted for: its own area, where nothing is said, or else "servicos". */
  counts?: EventArea;
  /** Who has not signed in gets here, too. It has no gates and no workers. */
  open?: true;
}

const ALL: WorkArea[] = ['servicos', 'loja', 'pessoal'];
const SERVICOS: Route = { area: 'servicos' };
const LOJA: Route = { area: 'loja' };
const PESSOAL: Route = { area: 'pessoal' };
const GERAL: Route = { counts: 'geral' };

/**
 * All screens but the pages for clients: one without a line here doesn't compile. A screen that shows something of
 * another area only while that one is open, by `useAreaLock`, doesn't name it.
 */
const ROUTES: Record<Address, Route> = {
  '/': SERVICOS,
  '/admin': GERAL,
  '/agenda': SERVICOS,
  '/agendamento': SERVICOS,
  '/agendamento/novo': SERVICOS,
  '/ajuda': GERAL,
  '/ajustes/acessibilidade': GERAL,
  '/ajustes/agenda-online': GERAL,
  '/ajustes/aparencia': GERAL,
  '/ajustes/avaliacoes': GERAL,
  '/ajustes/bloqueio': GERAL,
  '/ajustes/catalogo': GERAL,
  '/ajustes/conta': GERAL,
  '/ajustes/dados': GERAL,
  '/ajustes/ficha': GERAL,
  '/ajustes/fidelidade': GERAL,
  '/ajustes/folgas': GERAL,
  '/ajustes/formularios': GERAL,
  '/ajustes/indicacao': GERAL,
  '/ajustes/mensagens': GERAL,
  '/ajustes/meta': GERAL,
  '/ajustes/meus-dados': GERAL,
  '/ajustes/notificacoes': GERAL,
  '/ajustes/offline': GERAL,
  '/ajustes/personalizar': GERAL,
  '/ajustes/pix': GERAL,
  '/ajustes/servicos': GERAL,
  '/ajustes/vitrine': GERAL,
  '/app': {},
  '/aprender': { counts: 'pessoal' },
  '/aprender/glossario': { counts: 'pessoal' },
  '/aprender/meu-dinheiro': { shows: ALL, counts: 'pessoal' },
  '/aprender/opcoes': { counts: 'pessoal' },
  '/aprender/resumo-mes': { shows: ALL, counts: 'pessoal' },
  '/assistente': {},
  '/auth-callback': { counts: 'geral', open: true },
  '/automacoes': { shows: ['pessoal'], counts: 'geral' },
  '/busca': { shows: ['servicos'], counts: 'geral' },
  '/caixa': LOJA,
  '/campanhas': { shows: ['servicos'] },
  '/cartoes': PESSOAL,
  '/cliente': SERVICOS,
  '/cliente/ficha': SERVICOS,
  '/cliente/formularios': SERVICOS,
  '/cliente/novo': SERVICOS,
  '/clientes': SERVICOS,
  '/clube': SERVICOS,
  '/cobrancas': SERVICOS,
  '/cobrar': { shows: ['loja'] },
  '/compartilhado': {},
  '/confirmar': { open: true },
  '/contador': { shows: ALL },
  '/contas': PESSOAL,
  '/contatos': { shows: ['servicos'] },
  '/convites': SERVICOS,
  '/deslocamentos': { shows: ['servicos'] },
  '/despesa/nova': { shows: ['servicos'] },
  '/divulgar': {},
  '/equipe': { shows: ['servicos', 'loja'], counts: 'loja' },
  '/espera': SERVICOS,
  '/etiquetas': { shows: ['loja'], counts: 'loja' },
  '/extrato': { area: 'pessoal', shows: ALL, counts: 'servicos' },
  '/extrato/guia': { area: 'pessoal', counts: 'servicos' },
  '/extrato/historico': { area: 'pessoal', counts: 'servicos' },
  '/extrato/importar': { area: 'pessoal', shows: ALL, counts: 'servicos' },
  '/extrato/pendentes': { area: 'pessoal', shows: ALL, counts: 'servicos' },
  '/extrato/regras': { area: 'pessoal', counts: 'servicos' },
  '/extrato/vendas': { area: 'pessoal', shows: ALL, counts: 'servicos' },
  '/feedback': {},
  '/financeiro': SERVICOS,
  '/fluxo-de-caixa': { shows: ALL },
  '/fornecedores': LOJA,
  '/horarios-vagos': SERVICOS,
  '/importar': GERAL,
  '/insights': GERAL,
  '/inventario': LOJA,
  '/lancamentos': PESSOAL,
  '/lembretes': {},
  '/lembretes-amanha': { shows: ['servicos'] },
  '/login': GERAL,
  '/loja': LOJA,
  '/mais': GERAL,
  '/marketing': {},
  '/notificacoes': GERAL,
  '/onboarding': GERAL,
  '/orcamentos': SERVICOS,
  '/painel': SERVICOS,
  '/pessoal': PESSOAL,
  '/pessoal/contas-bancarias': PESSOAL,
  '/pessoal/importar': PESSOAL,
  '/pessoal/lancamento': PESSOAL,
  '/pessoal/mei': { area: 'pessoal', shows: ALL },
  '/pessoal/metas': PESSOAL,
  '/pessoal/orcamento': PESSOAL,
  '/pessoal/relatorio': { area: 'pessoal', shows: ALL },
  '/primeiro-passo': {},
  '/produto': LOJA,
  '/produtos': LOJA,
  '/recepcao': SERVICOS,
  '/redefinir-senha': { counts: 'geral', open: true },
  '/relatorio': { shows: ['servicos'] },
  '/relatorio-semanal': {},
  '/remarcar': { shows: ['servicos'] },
  '/resumo-do-dia': {},
  '/rodizio': { shows: ['servicos'] },
  '/scan-produto': LOJA,
  '/scanner': {},
  '/taxa-velmora': { shows: ['servicos'] },
  '/termos': { counts: 'geral', open: true },
  '/tudo': {},
  '/turmas': { shows: ['servicos'] },
  '/vale-presente': { shows: ['servicos'] },
  '/velmoras': SERVICOS,
  '/venda': LOJA,
  '/vender': LOJA,
  '/voz': {},
};

const OF_ADDRESS = new Map<string, Route>(Object.entries(ROUTES));

/** First parts of the addresses that open without a sign-in. */
export const PUBLIC_SEGMENTS: ReadonlySet<string> = new Set([
  ...Object.keys(CLIENT_PAGES),
  ...[...OF_ADDRESS].filter(([, { open }]) => open).map(([address]) => address.slice(1)),
]);

export const areaOfPath = (path: string): WorkArea | null => routeOf(path).area ?? null;

/** The areas that have to be open before a screen may show. */
export function areasShownAt(path: string): WorkArea[] {
  const { area, shows = area ? [area] : [] } = routeOf(path);
  return shows;
}

export function areaCounted(path: string): EventArea {
  const { area = 'servicos', counts = area } = routeOf(path);
  return counts;
}

/** An id, and whatever else goes on after an address, belongs to the screen there. */
function routeOf(path: string): Route {
  let address = `/${partsOf(path).join('/')}`;
  while (address && !OF_ADDRESS.has(address)) address = address.slice(0, address.lastIndexOf('/'));
  return OF_ADDRESS.get(address) ?? {};
}

/** The parts of a path, without the router's own groups. */
export const partsOf = (path: string): string[] =>
  path
    .split('?')[0]!
    .split('/')
    .filter((part) => part && !part.startsWith('('));

/*
 * Keeps the quick actions in one table of tuples and derives the rest from it: the id type from
 * its keys, the route type from the third position and `SHORTCUTS` from its rows. Kits hold only
 * ids, which `menu.ts` looks up in `SHORTCUTS` to get a label, icon and route. `SHORTCUTS` is
 * built while the module loads, so `ROWS` and `IDS` must stand above it.
 */
import type { IconName } from '@/lib/theme/icons';

/** A quick action of the home screen and the menu. */
export interface HomeShortcut {
  id: ShortcutId;
  label: string;
  /**
   * Need not resemble the id: 'despesa' shows 'financeiro', and 'espera' shares 'agenda' with
   * 'agendaOnline'.
   */
  icon: IconName;
  /** The route to open. */
  href: (typeof ROWS)[ShortcutId][2];
  /** Empty where the label says it all. */
  sub: string;
}

/**
 * A union of the table's keys, so a kit that lists a misspelt or removed id fails to compile.
 */
export type ShortcutId = keyof typeof ROWS;

/**
 * `as const` keeps each route as a literal, which the type of `href` needs, and `satisfies` checks
 * the rows without widening the keys to string. Label, route and subtitle are all plain strings to
 * that check, so swapping two of them still compiles; keep the order.
 */
const ROWS = {
  agendar: ['Agendar', 'agendar', '/agendamento/novo', ''],
  velmoras: ['Quem volta', 'velmoras', '/velmoras', 'Clientes no dia de voltar, convite no WhatsApp'],
  novoCliente: ['Novo cliente', 'novoCliente', '/cliente/novo', ''],
  cobrar: ['Cobrar', 'cobrar', '/cobrancas', ''],
  voz: ['Voz', 'mic-outline', '/voz', ''],
  lembrar: ['Lembrar', 'lembrar', '/agenda', ''],
  despesa: ['Despesa', 'financeiro', '/despesa/nova', ''],
  extrato: ['Extrato', 'document-attach-outline', '/extrato', ''],
  campanhas: ['Campanhas', 'whatsapp', '/campanhas', 'Segmentos, aniversariantes e sumidos'],
  relatorio: ['Relatório', 'relatorio', '/relatorio', ''],
  fila: ['Fila', 'clientes', '/recepcao', 'Quem chegou sem hora marcada, por ordem'],
  clube: ['Clube', 'people-outline', '/clube', 'Mensalidade com atendimentos inclusos'],
  agendaOnline: ['Link agenda', 'agenda', '/ajustes/agenda-online', 'Link para o cliente marcar sozinho'],
  vagos: ['Vagas hoje', 'flash-outline', '/horarios-vagos', 'Divulgar os horários livres de hoje e amanhã'],
  ficha: [
    'Ficha',
    'document-text-outline',
    '/ajustes/ficha',
    'Anamnese com assinatura antes do procedimento',
  ],
  espera: ['Espera', 'agenda', '/espera', 'Avisar quem quer um horário que vagou'],
  fidelidade: ['Fidelidade', 'cobrar', '/ajustes/fidelidade', 'A cada N atendimentos, um mimo'],
  equipe: ['Equipe', 'people-outline', '/equipe', 'Equipe e comissões por serviço'],
  vitrine: ['Vitrine', 'conta', '/ajustes/vitrine', 'Pacotes à venda, fotos e avaliações'],
  convites: ['Boas-vindas', 'gift-outline', '/convites', 'Obrigado da 1ª visita e marcos (10ª visita…)'],
  rodizio: ['Vez', 'swap-horizontal-outline', '/rodizio', 'Rodízio da equipe: de quem é a vez'],
  taxa: [
    'Taxa velmora',
    'stats-chart-outline',
    '/taxa-velmora',
    'Quantos voltaram, por serviço e profissional',
  ],
  avaliacoes: ['Avaliações', 'relatorio', '/ajustes/avaliacoes', 'Notas, comentários e Google'],
  vender: ['Vender', 'cart-outline', '/(tabs)/vender', 'Venda rápida com baixa no estoque'],
  produtos: ['Produtos', 'cube-outline', '/(tabs)/produtos', 'Estoque, custo e preço de venda'],
  orcamentos: [
    'Orçamento',
    'document-text-outline',
    '/orcamentos',
    'Orçamento em PDF para o cliente aprovar',
  ],
  marketing: ['Marketing', 'megaphone-outline', '/marketing', 'Ideias de post e legendas da semana'],
  turmas: ['Turmas', 'people-outline', '/turmas', 'Aulas em grupo, presença e mensalidade'],
  deslocamentos: ['Trajetos', 'car-outline', '/deslocamentos', 'Quilômetros e custo de ir até o cliente'],
} as const satisfies Record<string, readonly [label: string, icon: IconName, href: string, sub: string]>;

/**
 * The cast is needed because `Object.keys` is typed as string[].
 */
const IDS = Object.keys(ROWS) as ShortcutId[];

/**
 * The row of 'cobrar' becomes { id: 'cobrar', label: 'Cobrar', icon: 'cobrar', href: '/cobrancas',
 * sub: '' }.
 */
export const SHORTCUTS = Object.fromEntries(
  IDS.map((id) => {
    const [label, icon, href, sub] = ROWS[id];
    return [id, { id, label, icon, href, sub }];
  }),
) as Record<ShortcutId, HomeShortcut>;

/**
 * The order counts: `homeShortcuts` appends the ids that a trade leaves out in this sequence. A
 * trade with 'agendar', 'velmoras', 'cobrar' and `EVERYDAY` already has all ten. `outro` holds
 * this very array, not a copy, so changing it in place would change that kit too.
 */
export const DEFAULT_SHORTCUTS: ShortcutId[] = [
  'agendar',
  'velmoras',
  'novoCliente',
  'cobrar',
  'voz',
  'lembrar',
  'despesa',
  'extrato',
  'campanhas',
  'relatorio',
];

/** How the shortcuts of most trades end. */
export const EVERYDAY: ShortcutId[] = [
  'novoCliente',
  'campanhas',
  'voz',
  'lembrar',
  'despesa',
  'relatorio',
  'extrato',
];

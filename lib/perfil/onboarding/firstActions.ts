import { ALL_AREAS, keptHome, type AreaPrefs, type HomeArea, type WorkArea } from '@/lib/theme/areas';

import { optionOf } from '../kits/options';

import { homeArea } from './flow';

/** A first thing to do for real, with the minutes that it takes. */
export type FirstAction = (typeof ACTIONS)[number];

const ACTIONS = [
  {
    id: 'agendar',
    area: 'servicos',
    title: 'Marcar o 1º atendimento',
    sub: 'Cadastre cliente e horário de uma vez. O lembrete do WhatsApp fica pronto.',
    href: '/agendamento/novo',
    minutes: 2,
    icon: 'calendar-outline',
  },
  {
    id: 'cliente',
    area: 'servicos',
    title: 'Cadastrar o 1º cliente',
    sub: 'Nome e WhatsApp bastam. Dá para puxar dos contatos.',
    href: '/cliente/novo',
    minutes: 1,
    icon: 'person-add-outline',
  },
  {
    id: 'produto',
    area: 'loja',
    title: 'Cadastrar o 1º produto',
    sub: 'Nome, preço e estoque. Depois é só vender no caixa.',
    href: '/produto/novo',
    minutes: 2,
    icon: 'cube-outline',
  },
  {
    id: 'gasto',
    area: 'pessoal',
    title: 'Lançar o 1º gasto',
    sub: 'Valor e categoria. Ou fale: "gastei 30 no mercado".',
    href: '/pessoal/lancamento/novo?tipo=despesa',
    minutes: 1,
    icon: 'remove-circle-outline',
  },
  {
    id: 'extrato',
    area: 'pessoal',
    title: 'Importar o extrato do banco (PDF)',
    sub: 'Lido no aparelho. Você revisa antes de salvar.',
    href: '/extrato/importar?area=pessoal&pdf=1',
    minutes: 2,
    icon: 'document-text-outline',
  },
] as const;

/** What to do first in the areas in use, the best one for the trade at the top. */
export function firstActions(areas: WorkArea[], profession: string): [FirstAction, ...FirstAction[]] {
  const kind = optionOf(profession)?.kind;
  const present = ALL_AREAS.filter((area) => areas.includes(area));
  const sells = kind === 'comercio' || kind === 'alimentacao';
  const main = sells && present.includes('loja') ? 'loja' : (present[0] ?? 'pessoal');
  const order = [main, ...present.filter((area) => area !== main)];
  // Every area has an action.
  return order.flatMap((area): FirstAction[] => ACTIONS.filter((action) => action.area === area)) as [
    FirstAction,
    ...FirstAction[],
  ];
}

/** The area in which a day begins: that of what the trade does first. */
export const firstHome = (areas: WorkArea[], profession: string): WorkArea =>
  firstActions(areas, profession)[0].area;

/** What the set-up leaves on the phone. A home that was chosen before stays. */
export function firstPrefs(areas: WorkArea[], profession: string, chosen?: HomeArea): Required<AreaPrefs> {
  const workspace = homeArea(areas);
  return {
    workspace,
    areas: [workspace, ...areas.filter((area) => area !== workspace)],
    home: keptHome(chosen, areas) ?? firstHome(areas, profession),
  };
}

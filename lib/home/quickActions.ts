/** The menu that a long press on the app's icon opens. */
export const QUICK_ACTIONS = [
  { id: 'agendar', title: 'Novo agendamento', icon: 'agendar', params: { href: '/agendamento/novo' } },
  { id: 'agenda', title: 'Agenda de hoje', icon: 'agenda', params: { href: '/agenda' } },
  { id: 'velmoras', title: 'Quem volta hoje?', icon: 'velmoras', params: { href: '/velmoras' } },
  { id: 'vender', title: 'Nova venda', icon: 'venda', params: { href: '/vender' } },
  {
    id: 'lancar',
    title: 'Novo lançamento',
    icon: 'lancamento',
    params: { href: '/pessoal/lancamento/novo' },
  },
] as const;

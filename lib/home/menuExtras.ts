import { NEW_URL } from '@/lib/perfil/publicLinks';
import { ALL_AREAS, AREA_LABEL, enabledAreas, type AreaPrefs } from '@/lib/theme/areas';

import { MENU_GROUPS, type MenuEntry, type MenuGroup } from './menuGroups';
import { areaOfTab, TAB_SPECS } from './tabs';

/** What stands below the functions of the menu, whichever area is in use. */
export function extraEntries(prefs: AreaPrefs, isAdmin: boolean): MenuEntry[] {
  const areas = enabledAreas(prefs);
  const missing = ALL_AREAS.filter((area) => !areas.includes(area)).map((area) => AREA_LABEL[area]);
  const entries: (MenuEntry | false)[] = [
    {
      icon: 'search-outline',
      title: 'Buscar uma função',
      subtitle: 'Clientes, telas e ajustes do app',
      route: '/busca',
    },
    {
      icon: 'chatbubble-ellipses-outline',
      title: 'Sugestão ou problema',
      subtitle: 'Conte para quem faz o Velmora',
      route: '/feedback',
    },
    missing.length > 0 && {
      icon: 'add-circle-outline',
      title: 'Ativar outra área',
      subtitle: `Escondidas até você ativar: ${missing.join(', ')}`,
      route: '/ajustes/aparencia',
    },
    isAdmin && {
      icon: 'shield-checkmark-outline',
      title: 'Painel do administrador',
      subtitle: 'Usuários, uso, crescimento e erros',
      route: '/admin',
    },
  ];
  return entries.filter((entry) => entry !== false);
}

const LISTED = new Set(MENU_GROUPS.flatMap(({ entries }) => entries.map(({ route }) => route)));

/** Tabs that the menu leaves to the bar below, which has those of one area only: for the search. */
export const TAB_GROUP: MenuGroup = {
  title: 'Abas',
  entries: TAB_SPECS.flatMap((spec) => {
    const [area, route] = [areaOfTab(spec), `/${spec.name}`];
    if (!area || LISTED.has(route) || spec.name === 'index') return [];
    return { icon: spec.icon, title: spec.title, subtitle: AREA_LABEL[area], route };
  }),
};

export const SAFETY_ENTRIES: MenuEntry[] = [
  {
    icon: 'finger-print-outline',
    title: 'Bloqueio por área',
    subtitle: 'Digital, rosto ou PIN para Pessoal, Serviços e Loja',
    route: '/ajustes/bloqueio',
  },
  {
    icon: 'person-circle-outline',
    title: 'Meus dados (LGPD)',
    subtitle: 'O que está guardado, levar, corrigir ou apagar',
    route: '/ajustes/meus-dados',
  },
  {
    icon: 'shield-checkmark-outline',
    title: 'Privacidade e LGPD',
    subtitle: 'Quais dados, para quê e os seus direitos',
    route: `${NEW_URL}/privacidade`,
  },
  {
    icon: 'lock-closed-outline',
    title: 'Segurança',
    subtitle: 'Como os seus dados são protegidos',
    route: `${NEW_URL}/seguranca`,
  },
  {
    icon: 'document-text-outline',
    title: 'Termos de uso',
    subtitle: 'Resumo no app e versão completa no site',
    route: '/termos',
  },
  {
    icon: 'download-outline',
    title: 'Exportar meus dados',
    subtitle: 'Arquivo completo e planilhas (CSV)',
    route: '/ajustes/dados',
  },
  {
    icon: 'trash-outline',
    title: 'Apagar minha conta e dados',
    subtitle: 'Exclusão definitiva, com confirmação',
    route: '/ajustes/conta',
  },
];

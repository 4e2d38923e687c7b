/*
 * Renders a fixed set of links to other money screens from the LINKS table.
 */
import { useRouter } from 'expo-router';

import { ListItem, Panel } from '@/components/ui';

/** The way to the other screens of money. */
export function MorePanel() {
  const { push } = useRouter();
  // href is split off as key and target, so it must be unique; the rest of an entry is spread into
  // ListItem, so its names have to match that component's props.
  return (
    <Panel title="Mais">
      {LINKS.map(({ href, ...texts }) => (
        <ListItem key={href} {...texts} area="financeiro" wrap onPress={() => push(href)} />
      ))}
    </Panel>
  );
}

/**
 * `as const` keeps routes and icon names as literal types, which lets push and ListItem check
 * them.
 */
const LINKS = [
  {
    href: '/aprender',
    icon: 'school-outline',
    title: 'Escola do Dinheiro',
    subtitle: 'Lições de 1 minuto: Selic, CDB, Tesouro, reserva',
  },
  {
    href: '/pessoal/relatorio',
    icon: 'stats-chart-outline',
    title: 'Relatório geral',
    subtitle: 'Serviços + loja + pessoal no mês',
  },
  {
    href: '/pessoal/mei',
    icon: 'receipt-outline',
    title: 'MEI e pró-labore',
    subtitle: 'DAS, limite anual e quanto retirar',
  },
  {
    href: '/extrato',
    icon: 'document-text-outline',
    title: 'Extrato e conciliação',
    subtitle: 'Importar OFX, CSV ou Excel do banco e da maquininha',
  },
] as const;

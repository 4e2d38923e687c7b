/*
 * Lists what shownToday picks for one area or for all of them. The card has three faces: rows of
 * items, an all-done text with a suggestion when the day is quiet, and a link to the other areas
 * when they hold something. Whether it appears at all is settled by one condition before anything
 * is drawn, which weighs the items, the lock on the household and the wish to hide an empty card.
 */
import { usePathname, useRouter } from 'expo-router';

import { Button, Panel, Press, T, type IconName } from '@/components/ui';
import { useAreaLock } from '@/lib/conta/bloqueio/AreaLockProvider';
import type { Life, LifeItemId } from '@/lib/life/records';
import { shownToday } from '@/lib/life/shownToday';
import type { HomeArea } from '@/lib/theme/areas';

import { LifeRow } from './LifeRow';

type Props = {
  life: Life;
  /** Whose day it is; with "tudo", that of all areas. */
  ws?: HomeArea;
  /** Shows nothing at all when there is nothing to say. */
  hideEmpty?: boolean;
  /**
   * Handed on to shownToday, which makes the choice; the card itself filters nothing.
   */
  excludeIds?: LifeItemId[];
};

/** What matters today, the most urgent first. */
export function LifeTodayCard({ life, ws = 'tudo', hideEmpty, excludeIds }: Props) {
  const { push } = useRouter();
  // On the assistant's own screen the panel gets no action, which would push the same screen once
  // more.
  const isThere = usePathname() === '/assistente';
  const { isLocked } = useAreaLock();
  const { items, others, isQuiet } = shownToday(life, ws, excludeIds);
  // Without items, the day of all areas would speak of the household.
  const isSilent = hideEmpty || (ws === 'tudo' && isLocked('pessoal'));
  // Items always show the card. Without any, hideEmpty or a locked household hides it, even if the
  // day is quiet. Otherwise a quiet day or something in other areas is enough: for "loja" with no
  // items, not quiet and others at 3, the panel holds just the link "+3".
  if (items.length === 0 && (isSilent || (!isQuiet && others === 0))) return null;
  return (
    <Panel
      title="Hoje na sua vida"
      action="Assistente"
      onAction={isThere ? undefined : () => push('/assistente')}
    >
      {isQuiet && <AllDone view={ws} />}
      {items.map((item, place) => (
        <LifeRow key={item.id} item={item} last={place === items.length - 1} />
      ))}
      {ws !== 'tudo' && others > 0 && (
        <Press
          label={null}
          role="link"
          onPress={() => push('/tudo')}
          style={{ minHeight: 44, justifyContent: 'center', borderRadius: 8 }}
        >
          <T size={14} weight="700" tone="accent">
            {`Ver tudo (+${others} de outras áreas)`}
          </T>
        </Press>
      )}
    </Panel>
  );
}

/**
 * Picks its words by the view and not by the areas in use, so "tudo" speaks of the household as
 * "pessoal" does. That is why the card checks the household's lock before it gets here.
 */
function AllDone({ view }: { view: HomeArea }) {
  const { push } = useRouter();
  const { text, icon, label, href } = NOTHING[view];
  return (
    <>
      <T size={14} tone="muted" style={{ marginBottom: 12 }}>
        {text}
      </T>
      <Button
        small
        variant="secondary"
        icon={icon}
        label={label}
        onPress={() => push(href)}
        style={{ alignSelf: 'flex-start' }}
      />
    </>
  );
}

/**
 * Must stand above NOTHING, which reads it while the module loads. The components above can use
 * both, as they read them only when drawn.
 */
const HOUSEHOLD = {
  text: 'Tudo em dia por aqui. Cadastre sua conta do banco e as contas fixas da casa para ver quanto sobra no mês e o que vence.',
  icon: 'wallet-outline',
  label: 'Cadastrar contas',
  href: '/pessoal/contas-bancarias',
} as const;

/**
 * A new HomeArea without an entry here fails the type check instead of leaving AllDone without a
 * text.
 */
const NOTHING = {
  pessoal: HOUSEHOLD,
  tudo: HOUSEHOLD,
  servicos: {
    text: 'Nada pendente no negócio agora. Cadastre clientes e agende atendimentos para ver aqui quem chamar e o que cobrar.',
    icon: 'people-outline',
    label: 'Ver clientes',
    href: '/clientes',
  },
  loja: {
    text: 'Nada urgente na loja agora. Vendas do dia, caixa e estoque baixo aparecem logo abaixo.',
    icon: 'cart-outline',
    label: 'Nova venda',
    href: '/vender',
  },
} as const satisfies Record<HomeArea, { text: string; icon: IconName; label: string; href: string }>;

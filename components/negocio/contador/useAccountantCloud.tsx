import { useEffect, useState } from 'react';

import { useActions } from '@/components/agenda/ActionsProvider';
import { confirm as question } from '@/components/ui';
import { useBusy } from '@/components/ui/useBusy';
import { useAuth } from '@/lib/conta/AuthProvider';
import { backend } from '@/lib/data/sync/backend';
import { useOnline } from '@/lib/data/sync/online';
import { today } from '@/lib/format/dates';
import { monthCaption, monthOf } from '@/lib/format/months';
import { closingTimes, loadClosings, saveClosing, type Closings } from '@/lib/negocio/contador/closings';
import type { AccountantInput, AccountantSummary } from '@/lib/negocio/contador/report';
import { buildShare, hasCut } from '@/lib/negocio/contador/share';
import {
  loadShare,
  publishShare,
  refreshShare,
  revokeShare,
  type ShareStatus,
} from '@/lib/negocio/contador/shareStore';
import { useToast } from '@/lib/toast/useToast';

/** The accountant's link; null when there has never been one. */
type Share = ShareStatus | null | 'loading' | 'unknown';

/** What the backend keeps for the accountant: the closed months and the link, with all that can be done to them. */
export function useAccountantCloud(records: Omit<AccountantInput, 'month'>) {
  const userId = useAuth().user?.id;
  const online = useOnline();
  const { show } = useToast();
  const { confirm } = useActions();
  const [busy, run] = useBusy();
  const [closings, setClosings] = useState<Closings | null>(null);
  const [share, setShare] = useState<Share>('loading');

  const load = async () => {
    // A link that could not be asked for may exist: nobody is offered a new one in its place.
    const unknown = () => setShare((known) => (known === 'loading' ? 'unknown' : known));
    await Promise.all([
      loadShare(backend).then(setShare, unknown),
      loadClosings(backend).then(setClosings, () => undefined),
    ]);
  };
  useEffect(() => {
    if (userId) void load();
  }, [userId, online]);

  /** Closed months must be known: published without them, they would look open again. */
  const allClosings = async () => closings ?? loadClosings(backend);
  const dataWith = (known: Closings) => buildShare(records, today(), undefined, closingTimes(known));

  /** A link revoked meanwhile must not look open again. */
  const updated = (status: ShareStatus | null) =>
    status && setShare((known) => (isOpen(known) && known.token === status.token ? status : known));

  /** Does one thing at a time; a failure is told with these words and its reason, and leaves all as it was. */
  const attempt = (work: () => Promise<void>, failed: string) =>
    void run(() => work().catch((error: unknown) => show(`${failed} ${reasonOf(error)}`)));

  return {
    signedIn: userId !== undefined,
    busy,
    closings,
    share,
    retry: () => void run(load),

    closeMonth(summary: AccountantSummary, pending: number) {
      if (!userId) return show('Entre com sua conta na nuvem para fechar o mês.');
      const close = () =>
        attempt(async () => {
          const known = await allClosings();
          const closing = await saveClosing(backend, userId, summary, pending);
          const next = new Map(known).set(closing.month, closing);
          setClosings(next);
          if (isOpen(share)) {
            // If this fails, the next visit brings the link up to date.
            await refreshShare(backend, dataWith(next)).then(updated, () => undefined);
          }
          show(`${monthCaption(summary.month)} fechado. Baixe o pacote e envie ao contador.`);
        }, 'Não foi possível fechar agora.');
      if (summary.month < monthOf(today())) return close();
      void question({
        title: `Fechar ${monthCaption(summary.month)} já?`,
        message: NOT_OVER,
        confirmLabel: 'Fechar assim mesmo',
      }).then((yes) => yes && close());
    },

    create() {
      if (!userId) return;
      attempt(async () => {
        const data = dataWith(await allClosings());
        // The link may have been made on another phone meanwhile. Its address stays.
        const there = await refreshShare(backend, data);
        setShare(there ?? (await publishShare(backend, userId, data, { newToken: true })));
        show(`Link criado. Envie ao seu contador.${hasCut(data) ? CUT : ''}`);
      }, 'Não foi possível criar o link agora.');
    },

    update() {
      attempt(async () => {
        const data = dataWith(await allClosings());
        const status = await refreshShare(backend, data);
        setShare(status ?? (await loadShare(backend)));
        const fresh = `Dados do link atualizados.${hasCut(data) ? CUT : ''}`;
        show(status ? fresh : 'O link foi revogado em outro aparelho.');
      }, 'Não foi possível atualizar agora.');
    },

    /** Brings the link up to date without a word. */
    async updateQuietly() {
      if (closings) await refreshShare(backend, dataWith(closings)).then(updated, () => undefined);
    },

    revoke() {
      confirm('Revogar o link?', REVOKING, () => {
        revokeShare(backend).then(
          (status) => {
            setShare(status);
            show('Link revogado.');
          },
          () => show('Não foi possível revogar agora. Tente de novo.'),
        );
      });
    },
  };
}

export type AccountantCloud = ReturnType<typeof useAccountantCloud>;

/** Whether the accountant can open the link. */
export const isOpen = (share: Share): share is ShareStatus =>
  typeof share === 'object' && share !== null && !share.revoked;

const CUT = ' São muitos lançamentos: só os meses mais recentes vão com cada um deles.';

/** What the backend refused has a code; without a network there is none. */
function reasonOf(error: unknown): string {
  const { code, message } = error as { code?: string; message?: string };
  if (!code) return 'Confira a internet.';
  return (code === 'P0001' && message) || 'Tente de novo mais tarde.';
}

const NOT_OVER = 'O mês ainda não terminou: o que entrar ou sair até o fim dele fica fora do fechamento.';

const REVOKING =
  'O endereço atual para de funcionar na hora e os dados publicados são apagados. Você pode criar outro link depois.';

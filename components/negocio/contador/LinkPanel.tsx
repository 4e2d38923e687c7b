/*
 * Shows where the accountant's link stands and offers the actions that fit. Content goes through
 * the states in order, from signed out through loading and unknown to an open link, and ends with
 * the offer to create one. The work itself is done by the cloud object; when its share changes,
 * the panel moves on to another branch.
 */
import type { ReactNode } from 'react';

import { Button, Panel, Row, T } from '@/components/ui';
import { fmtBR, fmtMoment, iso } from '@/lib/format/dates';
import { shareUrl } from '@/lib/negocio/contador/share';
import type { ShareStatus } from '@/lib/negocio/contador/shareStore';
import { APP_URL } from '@/lib/perfil/publicLinks';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useCopyText } from '@/lib/toast/useCopyText';
import { useShareText } from '@/lib/toast/useShareText';

import { isOpen, type AccountantCloud } from './useAccountantCloud';

/** The page that the accountant opens without an account. */
export function LinkPanel({ cloud }: { cloud: AccountantCloud }) {
  const { sp } = useTheme();
  return (
    <Panel title="Link para o contador (só leitura)">
      <Row gap={10} style={{ marginBottom: sp(8) }}>
        <Content cloud={cloud} />
      </Row>
    </Panel>
  );
}

/**
 * Shown before a link is created as well as beside an open one, so the reader knows what is
 * disclosed before there is an address to send.
 */
const HOUSEHOLD =
  'Quem tiver o link vê também as suas finanças pessoais: dos 3 últimos meses, cada lançamento com data, descrição e valor.';

function Content({ cloud }: { cloud: AccountantCloud }) {
  const { share, busy } = cloud;
  // Asked first because the link is only loaded for a signed-in user: without one, share stays at
  // its initial loading state and the panel would wait for good.
  if (!cloud.signedIn) {
    return (
      <Said>
        Entre com sua conta na nuvem para criar um link que o contador abre no navegador, sem login.
      </Said>
    );
  }
  if (share === 'loading') return <Said>Carregando…</Said>;
  // A link may exist although it could not be asked for, so this branch offers another try and not
  // a new link.
  if (share === 'unknown') {
    return (
      <>
        <Said>Não foi possível ver se você já tem um link. Confira a internet.</Said>
        <Button small variant="secondary" label="Tentar de novo" loading={busy} onPress={cloud.retry} />
      </>
    );
  }
  // The check also narrows share to a ShareStatus, which OpenLink needs for the token and the view
  // counts.
  if (isOpen(share)) return <OpenLink share={share} cloud={cloud} />;
  // What remains is null, when there has never been a link, or a revoked one. The first sentence
  // tells the two apart; the button is the same.
  return (
    <>
      <Said>
        {share
          ? 'O link anterior foi revogado.'
          : 'Crie um endereço só leitura para o contador acompanhar os relatórios sem você precisar enviar arquivo todo mês.'}
      </Said>
      <Said>{HOUSEHOLD}</Said>
      <Button
        icon="link-outline"
        label="Criar link para o contador"
        loading={busy}
        onPress={cloud.create}
        style={{ flexGrow: 1 }}
      />
    </>
  );
}

function OpenLink({ share, cloud }: { share: ShareStatus; cloud: AccountantCloud }) {
  const copy = useCopyText();
  const send = useShareText();
  // Built once from the token, so the address on screen is the very one that is copied and sent.
  const address = shareUrl(APP_URL, share.token);
  // Spread into all four buttons, so they stay small and grow to share the width they are given.
  const small = { small: true, style: { flexGrow: 1 } } as const;
  return (
    <>
      <Said>
        O contador vê os resumos dos últimos 12 meses e baixa PDF e planilha dos 3 últimos. Ninguém consegue
        alterar nada pelo link.
      </Said>
      <Said>{HOUSEHOLD}</Said>
      <T
        selectable
        weight="700"
        size={14}
        accessibilityLabel="Endereço do link do contador"
        style={{ width: '100%' }}
      >
        {address}
      </T>
      <Said>{seen(share)}</Said>
      <Button
        {...small}
        icon="copy-outline"
        label="Copiar link"
        onPress={() => copy(address, 'Link copiado.')}
      />
      <Button
        {...small}
        variant="secondary"
        icon="share-outline"
        label="Enviar"
        onPress={() =>
          send(`Olá! Segue o link com meus relatórios mensais (só leitura): ${address}`, 'Link copiado.')
        }
      />
      <Button
        {...small}
        variant="secondary"
        icon="refresh"
        label="Atualizar dados"
        loading={cloud.busy}
        onPress={cloud.update}
      />
      <Button
        {...small}
        variant="danger"
        icon="close-circle-outline"
        label="Revogar link"
        onPress={cloud.revoke}
      />
    </>
  );
}

/**
 * Texts and buttons lie side by side in one Row; the full width keeps a sentence from asking for
 * no more than its own share.
 */
const Said = ({ children }: { children: ReactNode }) => (
  <T size={14} tone="muted" style={{ width: '100%' }}>
    {children}
  </T>
);

/**
 * The last access is told by its day only, the update with its moment. Until the page is first
 * opened last_viewed_at is empty, and the line ends after the count, as in "aberto 0 vez(es)".
 */
function seen({ updated_at, views, last_viewed_at }: ShareStatus): string {
  const opened = `Atualizado ${fmtMoment(new Date(updated_at))} · aberto ${views} vez(es)`;
  return last_viewed_at ? `${opened}, último acesso ${fmtBR(iso(new Date(last_viewed_at)))}` : opened;
}

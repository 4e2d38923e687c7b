/*
 * Brings together the MEI panels, the pró-labore and their settings once both the personal data
 * and the sums are ready. The account chosen in ProlaborePanel is kept here because DasPanel uses
 * it too.
 */
import { useState } from 'react';

import { DasPanel } from '@/components/pessoal/mei/DasPanel';
import { DeclarationPanel } from '@/components/pessoal/mei/DeclarationPanel';
import { InvoicesPanel } from '@/components/pessoal/mei/InvoicesPanel';
import { LimitPanel } from '@/components/pessoal/mei/LimitPanel';
import { MeiChoice } from '@/components/pessoal/mei/MeiChoice';
import { ProlaborePanel } from '@/components/pessoal/mei/ProlaborePanel';
import { SettingsPanel } from '@/components/pessoal/mei/SettingsPanel';
import { Row, Screen, SkeletonList } from '@/components/ui';
import { useSumsReady } from '@/lib/negocio/dinheiro/useSums';
import { usePessoal } from '@/lib/pessoal/PessoalProvider';
import { usualAccount, useAccountOptions } from '@/lib/pessoal/useOptions';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** The taxes of a small business, and what its owner takes home. */
export default function Mei() {
  // meiEnabled decides whether the tax, declaration, invoice and limit panels are mounted; the
  // choice itself, the pró-labore and the settings stay either way.
  const { ready, settings } = usePessoal();
  const isKnown = useSumsReady();
  const { sp } = useTheme();
  const accounts = useAccountOptions();
  const [chosen, choose] = useState<string | null>(null);
  // Derived on each render instead of stored, so with chosen still null the usual account follows
  // the options as they load. An empty result becomes null for DasPanel, while ProlaborePanel
  // receives it as it is.
  const accountId = usualAccount(accounts, chosen);

  return (
    <Screen title="MEI e pró-labore" subtitle="Impostos, limite e quanto retirar" back bottomPad={24}>
      {ready && isKnown ? (
        <>
          <Row style={{ marginBottom: sp(14) }}>
            <MeiChoice />
          </Row>
          {settings.meiEnabled && (
            <>
              <DasPanel accountId={accountId || null} />
              <DeclarationPanel />
              <InvoicesPanel />
              <LimitPanel />
            </>
          )}
          <ProlaborePanel accountId={accountId} onAccount={choose} />
          <SettingsPanel />
        </>
      ) : (
        <SkeletonList />
      )}
    </Screen>
  );
}

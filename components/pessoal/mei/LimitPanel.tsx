/*
 * Shows the year's revenue against the limit, with a bar, a piece of advice and the parts that
 * make up the total. `useMeiLimit` supplies the year, the revenue and the status, and that status
 * drives the bar, its colour and the advice alike.
 */
import { Panel, ProgressBar, T, TotalLine } from '@/components/ui';
import { numStr } from '@/lib/format/numbers';
import { useMoney } from '@/lib/format/useMoney';
import { limitAdvice } from '@/lib/pessoal/mei/limit';
import { useMeiLimit } from '@/lib/pessoal/mei/useMeiLimit';
import { usePessoal } from '@/lib/pessoal/PessoalProvider';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { limitColor } from '../levelColors';

/** How much of the yearly limit of a MEI is reached, and where the year will end. */
export function LimitPanel() {
  // The limit from the settings is read only to compare it with the one the status was reckoned
  // with. When they differ, a note explains that the ceiling of that year comes from the law.
  const { meiLimit } = usePessoal().settings;
  const found = useMeiLimit();
  const money = useMoney();
  const { c, sp } = useTheme();
  if (!found) return null;

  const { year, revenue, status } = found;
  // `pct` is in percent while the bar takes a fraction, so 45 becomes 0.45. The bar has three
  // colours by level, but the advice below only two tones: each level other than 'ok' is shown as
  // a warning.
  const { level, pct, limit: inForce } = status;
  return (
    <Panel title={`Limite de faturamento ${year}`}>
      <T size={26} weight="800">
        {money(revenue.total)}
      </T>
      <T size={14} tone="muted" style={{ marginBottom: sp(8) }}>
        {`de ${money(inForce)} · ${numStr(pct)}%`}
      </T>
      <ProgressBar value={pct / 100} color={limitColor(c, level)} label="Limite usado" />
      <T size={14} tone={level === 'ok' ? 'default' : 'warn'} style={{ marginVertical: sp(10) }}>
        {limitAdvice(status, money)}
      </T>
      <TotalLine label="Serviços" value={money(revenue.services)} />
      <TotalLine label="Loja" value={money(revenue.store)} />
      <TotalLine label="Outras receitas do negócio" value={money(revenue.other)} />
      {inForce !== meiLimit && (
        <T size={13} tone="muted" style={{ marginTop: sp(8) }}>
          {`Teto de ${year} pela lei (LC 238/2026: R$ 110 mil em 2027 e R$ 140 mil a partir de 2028, se confirmada a previsão orçamentária). Confira no gov.br.`}
        </T>
      )}
      <T size={13} tone="muted" style={{ marginTop: sp(8) }}>
        Conta: atendimentos pagos + vendas da loja recebidas + receitas marcadas como “Negócio”.
      </T>
    </Panel>
  );
}

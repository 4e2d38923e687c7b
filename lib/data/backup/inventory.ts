import type { BackupFile } from './backupFile';
import { jsonText } from './jsonText';

interface InventoryRow {
  key: string;
  label: string;
  n: number;
}

const LABELS: Record<string, string> = {
  clients: 'Clientes',
  appointments: 'Atendimentos e agenda',
  expenses: 'Despesas',
  media: 'Fotos (referências)',
  packages: 'Pacotes',
  loja_products: 'Produtos',
  loja_sales: 'Vendas',
  fin_txs: 'Lançamentos',
  fin_bills: 'Contas a pagar',
  fin_accounts: 'Contas bancárias',
  fin_budgets: 'Orçamentos do mês',
  fin_goals: 'Metas',
  reminders: 'Lembretes',
  outbox: 'Mensagens na fila',
  loja_suppliers: 'Fornecedores',
  quotes: 'Orçamentos',
};

/** How much there is of what, the rest in one row. */
export function inventoryRows(counts: Record<string, number>): InventoryRow[] {
  const named = Object.entries(LABELS).map(([key, label]) => ({ key, label, n: counts[key] ?? 0 }));
  const others = Object.entries(counts).reduce((sum, [key, n]) => (key in LABELS ? sum : sum + n), 0);
  return [...named, { key: 'outros', label: 'Outros registros', n: others }].filter(({ n }) => n > 0);
}

/** About how many characters the whole backup has. Attachments are not read for it: in Base64 they grow by a third. */
export async function sizeOf(backup: BackupFile): Promise<number> {
  const { length } = await jsonText(backup);
  return (backup.media ?? []).reduce((sum, { size }) => sum + Math.ceil((size ?? 0) / 3) * 4, length);
}

export function sizeLabel(bytes: number): string {
  if (bytes < 1024) return `${bytes} B`;
  if (bytes < 1024 ** 2) return `${Math.round(bytes / 1024)} KB`;
  return `${(bytes / 1024 ** 2).toFixed(1).replace('.', ',')} MB`;
}

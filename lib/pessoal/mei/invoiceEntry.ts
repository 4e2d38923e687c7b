import type { Day } from '@/lib/format/dates';

interface Invoice {
  data: Day;
  numero?: string;
  cliente?: string;
  /** In reais. */
  valor?: number;
}

/** Opens the entry form with an invoice that was issued outside the app: it counts as income of the business. */
export const notaParams = ({ data, numero, cliente, valor }: Invoice) => ({
  tipo: 'receita',
  ...(valor && { valor: String(valor) }),
  desc: ['NFS-e', numero && `nº ${numero}`, cliente && `· ${cliente}`].filter(Boolean).join(' '),
  data,
  cat: 'Serviços',
  escopo: 'negocio',
  sugestao: 'nota',
});

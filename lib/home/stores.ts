// Whatever keeps documents in the app, so that all of it is there when the stores are opened and a backup is read.
import '@/lib/agenda/espera/stores';
import '@/lib/agenda/fila/stores';
import '@/lib/agenda/turmas/stores';
import '@/lib/clientes/pacotes/stores';
import '@/lib/cobrancas/clube/stores';
import '@/lib/cobrancas/orcamentos/stores';
import '@/lib/cobrancas/vales/stores';
import '@/lib/data/media/stores';
import '@/lib/extrato/stores';
import '@/lib/loja/stores';
import '@/lib/negocio/deslocamentos/stores';
import '@/lib/negocio/stores';
import '@/lib/pessoal/automacoes/stores';
import '@/lib/pessoal/stores';

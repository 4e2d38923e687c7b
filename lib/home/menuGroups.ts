import { FROM_APP, NOTICES_BEFORE, ON_PHONE } from '@/lib/agenda/noticeHours';
import type { IconName } from '@/lib/theme/icons';
import { notificationsSupported } from '@/native/notifications';

import type { Address } from './address';

export type MenuEntry = { icon: IconName; title: string; subtitle: string; route: string };
export type MenuGroup = { title: string; entries: MenuEntry[] };

type Row = [icon: IconName, title: string, subtitle: string, route: Address];

const group = (title: string, rows: Row[]): MenuGroup => ({ title, entries: rows.map(entry) });

const entry = ([icon, title, subtitle, route]: Row): MenuEntry => ({ icon, title, subtitle, route });

/** Every function of the app, as the menu lists them. */
export const MENU_GROUPS: MenuGroup[] = [
  group('Gestão', [
    ['financeiro', 'Nova despesa', 'Foto do recibo, nota ou digitar', '/despesa/nova'],
    ['car-outline', 'Quilometragem', 'Trajetos até o cliente e quanto custam', '/deslocamentos'],
    ['relatorio', 'Relatório mensal', 'Quanto entrou, serviços e clientes do mês', '/relatorio'],
    [
      'trending-up-outline',
      'Fluxo de caixa e DRE',
      'Previsão de 30/60/90 dias e lucro do mês',
      '/fluxo-de-caixa',
    ],
    ['calculator-outline', 'Relatório para o contador', 'O mês em PDF ou planilha', '/contador'],
    [
      'stats-chart-outline',
      'Taxa de velmora',
      'Quantos voltaram, por serviço e profissional',
      '/taxa-velmora',
    ],
    ['cobrar', 'Cobrar hoje', 'Quem está devendo; você manda a cobrança com Pix pelo WhatsApp', '/cobrancas'],
    ['qr-code-outline', 'Cobrar com Pix', 'Modo maquininha e link de pagamento', '/cobrar'],
    ['notificacoes', 'Notificações', 'Alertas e lembretes agendados', '/notificacoes'],
  ]),
  group('Loja', [
    ['storefront-outline', 'Painel da loja', 'Vendas do dia, lucro e estoque baixo', '/loja'],
    ['cube-outline', 'Produtos e estoque', 'Estoque, custo e preço de venda', '/produtos'],
    ['storefront-outline', 'Catálogo online', 'Link com pedido pelo WhatsApp, grátis', '/ajustes/catalogo'],
    ['cash-outline', 'Caixa', 'Abrir, sangria, suprimento e fechamento', '/caixa'],
    ['business-outline', 'Fornecedores', 'Contatos e compras de cada um', '/fornecedores'],
    ['people-outline', 'Equipe e comissões', 'Quem atende e quanto recebe', '/equipe'],
    [
      'swap-horizontal-outline',
      'Rodízio da equipe',
      'De quem é a vez: por ordem ou disponibilidade',
      '/rodizio',
    ],
  ]),
  group('Pessoal', [
    ['wallet-outline', 'Resumo pessoal', 'O que entrou, saiu e sobrou em casa', '/pessoal'],
    [
      'card-outline',
      'Contas e carteiras',
      'Saldo de cada conta, poupança e carteira',
      '/pessoal/contas-bancarias',
    ],
    ['pie-chart-outline', 'Orçamento', 'Limite por categoria no mês', '/pessoal/orcamento'],
    ['flag-outline', 'Metas e reservas', 'Guardar aos poucos para o que importa', '/pessoal/metas'],
    ['briefcase-outline', 'MEI e pró-labore', 'DAS, limite do ano e quanto tirar', '/pessoal/mei'],
    ['cloud-upload-outline', 'Extrato e conciliação', 'Importar extrato e vendas da maquininha', '/extrato'],
    ['relatorio', 'Relatório geral', 'Casa e negócio, lado a lado', '/pessoal/relatorio'],
  ]),
  group('Clientes', [
    ['velmoras', 'Quem volta hoje?', 'Clientes no dia de voltar, convite no WhatsApp', '/velmoras'],
    ['flash-outline', 'Horários vagos', 'Divulgar os horários livres de hoje e amanhã', '/horarios-vagos'],
    [
      'gift-outline',
      'Boas-vindas e marcos',
      'Obrigado da 1ª visita e 10ª visita, prontos no WhatsApp',
      '/convites',
    ],
    ['whatsapp', 'Campanhas', 'Segmentos, aniversariantes e sumidos', '/campanhas'],
    ['clientes', 'Recepção', 'Quem chegou sem hora marcada, por ordem', '/recepcao'],
    [
      'tablet-landscape-outline',
      'Modo painel (tablet)',
      'Agenda do dia em tela cheia, ao vivo, com toque para mudar o estado',
      '/painel',
    ],
    ['hourglass-outline', 'Lista de espera', 'Avisar quem quer um horário que vagou', '/espera'],
    ['people-outline', 'Turmas', 'Aulas em grupo, presença e mensalidade', '/turmas'],
    ['star-outline', 'Avaliações', 'Notas, comentários e Google', '/ajustes/avaliacoes'],
    ['ribbon-outline', 'Fidelidade e cupons', 'A cada N atendimentos, um mimo', '/ajustes/fidelidade'],
    [
      'share-social-outline',
      'Indicação de clientes',
      'Quem indica e quem chega ganham',
      '/ajustes/indicacao',
    ],
    ['gift-outline', 'Vale-presente', 'Vender, entregar e acompanhar o saldo', '/vale-presente'],
    ['document-text-outline', 'Orçamentos', 'O cliente aceita pelo link', '/orcamentos'],
    ['people-outline', 'Clube de assinatura', 'Mensalidade com atendimentos inclusos', '/clube'],
  ]),
  group('Automação', [
    ['lembretes', 'Automações', 'Resumo do dia, relatório semanal e regras', '/automacoes'],
    ['bulb-outline', 'Insights', 'O que os seus números dizem, e o que fazer', '/insights'],
    ['bar-chart-outline', 'Relatório semanal', 'A semana em poucos números', '/relatorio-semanal'],
    ['sunny-outline', 'Resumo do dia', 'O que aconteceu hoje e o que vem amanhã', '/resumo-do-dia'],
  ]),
  group('Agenda e serviços', [
    ['agenda', 'Agenda online', 'Link para o cliente marcar sozinho', '/ajustes/agenda-online'],
    [
      'color-palette-outline',
      'Personalizar painel e agendamento',
      'Foto do negócio, logo, cores e o que o painel mostra',
      '/ajustes/personalizar',
    ],
    ['megaphone-outline', 'Divulgar agenda', 'QR Code, cartaz e textos com o seu link', '/divulgar'],
    ['conta', 'Vitrine pública', 'Pacotes à venda, fotos e avaliações', '/ajustes/vitrine'],
    ['airplane-outline', 'Folgas e férias', 'Dias sem atendimento e feriados', '/ajustes/folgas'],
    ['servicos', 'Serviços', 'Preço, duração e prazo de volta', '/ajustes/servicos'],
    [
      'document-text-outline',
      'Ficha de anamnese',
      'Perguntas com assinatura antes do procedimento',
      '/ajustes/ficha',
    ],
    ['clipboard-outline', 'Formulários', 'Perguntas suas, respondidas pelo link', '/ajustes/formularios'],
    ['mensagens', 'Mensagens', 'Os textos que você manda no WhatsApp', '/ajustes/mensagens'],
    ['qr-code-outline', 'Pix', 'Sua chave para cobrar com QR Code', '/ajustes/pix'],
    ['flag-outline', 'Meta do mês', 'Quanto você quer faturar', '/ajustes/meta'],
  ]),
  group('Ajustes', [
    ['aparencia', 'Aparência e áreas', 'Tema, cores e as áreas que você usa', '/ajustes/aparencia'],
    ['acessibilidade', 'Acessibilidade', 'Tamanho da fonte e escala', '/ajustes/acessibilidade'],
    ['lembretes', 'Avisos de atendimento', `Avisos ${NOTICES_BEFORE}${FROM_APP}`, '/ajustes/notificacoes'],
    [
      'lembretes',
      'Lembretes',
      `Os seus e os das contas; tocam ${notificationsSupported ? 'sem internet' : ON_PHONE}`,
      '/lembretes',
    ],
    [
      'cloud-offline-outline',
      'Sem internet e sincronização',
      'Funciona no modo avião; o que falta enviar',
      '/ajustes/offline',
    ],
    ['dados', 'Dados e exportar', 'Backup, CSV, Google Agenda, app Android', '/ajustes/dados'],
    ['help-circle-outline', 'Ajuda', 'Perguntas frequentes e passo a passo', '/ajuda'],
    ['conta', 'Perfil e conta', 'Nome, profissão e login', '/ajustes/conta'],
  ]),
];

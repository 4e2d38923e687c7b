/*
 * Answers questions about charging with Pix, monthly reports, personal money and MEI, split into a
 * business section and a personal one. Several answers draw the line between what the app records
 * and what the bank does, and that difference has to survive any rewording.
 */
import type { HelpSection } from '../records';

/**
 * The first two answers belong together. The QR Code is a static Pix, so no notice of payment
 * reaches the app, and that is why the second one asks the reader to check the bank and tap
 * “Recebi”. Wording that promised automatic confirmation in one would contradict the other.
 */
export const dinheiro: HelpSection = {
  id: 'dinheiro',
  title: 'Cobranças, Pix e relatórios',
  items: [
    {
      q: 'Como cobro com Pix?',
      a: 'Em Mais, busque por “Pix” e cadastre sua chave. Depois, o QR Code com o valor aparece no atendimento pendente e na venda, e em Mais › Cobrar com Pix você digita qualquer valor, como numa maquininha. O dinheiro cai direto no seu banco, sem taxa do Velmora.',
    },
    {
      q: 'Por que preciso confirmar o Pix à mão?',
      a: 'O QR Code é um Pix estático: o banco não avisa o Velmora quando alguém paga. Confira o recebimento no app do seu banco e toque em “Recebi”.',
    },
    {
      q: 'Como envio o mês para o contador?',
      a: 'O relatório traz receitas, despesas e resultado do mês em PDF ou planilha. Você também pode fechar o mês ou criar um link só de leitura, que o contador abre sem login e que você revoga quando quiser.',
      href: '/contador',
      link: 'Abrir relatório',
    },
  ],
};

/**
 * “Pagar sozinho no vencimento” only records a payment and moves no money, so the answer limits it
 * to bills that the bank already debits by itself. Without that clause a reader could leave a bill
 * unpaid while the app shows it as settled.
 */
export const pessoal: HelpSection = {
  id: 'pessoal',
  title: 'Pessoal e MEI',
  items: [
    {
      q: 'Como separo o dinheiro do negócio do meu?',
      a: 'Marque cada lançamento como Negócio ou Pessoal e tire um pró-labore, o seu salário. Em MEI e pró-labore o app sugere quanto retirar do lucro do mês e mostra o DAS e o limite de faturamento do ano.',
      href: '/pessoal/mei',
      link: 'Abrir MEI',
    },
    {
      q: 'Como importo o extrato do banco?',
      a: 'Baixe o extrato no app do banco e, em Mais, busque por “Extrato e conciliação”. São aceitos PDF, OFX, CSV e Excel. O arquivo é lido no aparelho, você confere a lista antes de gravar e pode desfazer o arquivo inteiro depois. O relatório da maquininha entra por “Vendas maquininha”, na mesma tela.',
    },
    {
      q: 'O app pode dar baixa nas contas no vencimento?',
      a: 'Pode: na conta a pagar, marque “Pagar sozinho no vencimento”. O Velmora só registra o pagamento, sem mexer no seu banco; use nas contas que estão em débito automático.',
    },
    {
      q: 'Como cadastro um boleto?',
      a: 'Na aba Contas da área Pessoal, toque em “Nova conta a pagar” e cole a linha digitável ou leia o código de barras com a câmera. Valor e vencimento são preenchidos, e o código fica guardado para copiar na hora de pagar.',
    },
    {
      q: 'Como divido uma conta com alguém?',
      a: 'Na conta a pagar, escreva os nomes em “Dividir com”, separados por vírgula. Ao pagar, a parte de cada pessoa vira um valor a receber, e o texto da divisão fica pronto para mandar.',
    },
  ],
};

/*
 * Explains selling, stock and the cash drawer in one constant section. The answers share one model
 * of stock, which falls when a sale is finished or when an appointment that uses products is
 * completed, and which is corrected by a count, so a change to either moment touches more than one
 * answer.
 */
import type { HelpSection } from '../records';

/**
 * Two answers deal with counting and must stay distinct: “Ajustar contagem” corrects one product
 * from its own page, while “Contagem de estoque” settles many differences at once. The amount “0,1
 * frasco” keeps the decimal comma that Portuguese readers type, and shows that a part of a unit is
 * accepted.
 */
export const loja: HelpSection = {
  id: 'loja',
  title: 'Loja e estoque',
  items: [
    {
      q: 'Como deixo uma comanda aberta?',
      a: 'Em Vender, coloque os itens no carrinho e toque em “Guardar como comanda aberta”, com um nome. Ela fica em “Comandas abertas”: toque nela para somar itens ou receber o pagamento.',
      href: '/(tabs)/vender',
      link: 'Abrir Vender',
    },
    {
      q: 'Como registro uma venda?',
      a: 'Na aba Vender da Loja, toque nos produtos ou leia o código de barras, escolha a forma de pagamento e finalize. O estoque baixa na hora e o comprovante pode ser gerado em PDF. No fiado, escolha também o cliente.',
    },
    {
      q: 'O estoque está errado. Como corrijo?',
      a: 'Abra o produto e, em “Movimentar estoque”, toque em “Ajustar contagem” e escreva quanto há de verdade. Entradas de compra e perdas são registradas ali também, e tudo fica no histórico do produto.',
    },
    {
      q: 'Como faço a contagem do estoque?',
      a: 'Na aba Produtos da Loja, toque em “Contagem de estoque”, escreva quanto contou de cada item e ajuste as diferenças de uma vez. Dá para contar uma categoria por vez.',
    },
    {
      q: 'Como imprimo etiquetas com código de barras?',
      a: 'Na aba Produtos da Loja, toque em Etiquetas, escolha quantas quer de cada produto e gere o PDF: sai em folha A4, com nome, preço e código. Produto sem código ganha um interno.',
    },
    {
      q: 'Como desconto os produtos que uso nos atendimentos?',
      a: 'Em Mais, busque por “Serviços”, edite o serviço e preencha “Produtos usados”, mesmo em partes, como 0,1 frasco. Ao concluir o atendimento, o estoque baixa sozinho.',
    },
    {
      q: 'Como abro e fecho o caixa?',
      a: 'Na aba Caixa da Loja, informe o troco inicial e abra. Durante o dia, registre sangria e suprimento. No fim, conte o dinheiro da gaveta e feche: o app mostra se conferiu, sobrou ou faltou.',
    },
  ],
};

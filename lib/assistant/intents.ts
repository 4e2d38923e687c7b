/*
 * Gathers the household, business and conversation intents into one ordered list. The order is
 * part of the behaviour, since it settles ties: household questions come first, and the plan for
 * today, the help and the greeting last, so that they give way to a question about figures.
 */
import { HOUSEHOLD } from './casa/intents';
import { ajuda, fazer, oi } from './conversation';
import { agenda, faltas, livre, proximo } from './negocio/agenda';
import { aniversario, melhores, qtdClientes, sumidos } from './negocio/clients';
import { estoqueBaixo, estoqueProduto, produtoTop, servicoTop } from './negocio/goods';
import { faturamento, lucro, metaNegocio, metodo, ticket } from './negocio/income';
import { limiteMei } from './negocio/meiLimit';
import { cliente, pacote } from './negocio/oneClient';
import { devendo, previsto, quemPagou } from './negocio/payments';
import type { AssistantIntent } from './records';

/** All that can be asked. Of two that fit a question equally well, the first answers. */
export const INTENTS: AssistantIntent[] = [
  ...HOUSEHOLD,
  faturamento,
  lucro,
  agenda,
  proximo,
  livre,
  devendo,
  quemPagou,
  previsto,
  cliente,
  pacote,
  sumidos,
  aniversario,
  melhores,
  servicoTop,
  produtoTop,
  estoqueBaixo,
  estoqueProduto,
  ticket,
  faltas,
  qtdClientes,
  metodo,
  metaNegocio,
  limiteMei,
  fazer,
  ajuda,
  oi,
];

/**
 * Taken from the list above, in its order, so a new intent needs no second entry here.
 */
export const INTENT_IDS: string[] = INTENTS.map(({ id }) => id);

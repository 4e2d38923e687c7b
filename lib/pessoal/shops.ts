/*
 * Guesses from the words of a description what money was spent on. The rows of `SHOPS` are tried
 * from the top and the first that fits decides, so their order is part of the rule: "iptu aluguel"
 * is a tax, not housing. The patterns are in small letters without accents and ignore no case, so
 * the text must be folded first. A row may also name whose money it is, as the one for suppliers
 * does.
 */
import { anyOf } from '@/lib/format/anyOf';

import type { CAT_DESPESA } from './categories';
import { MEI_DEBT } from './mei/tax';
import type { Scope } from './records';
import { SENDERS, SUPPLIERS } from './suppliers';

/**
 * The short names must stand as whole words, or the "iss" in "comissao" would make a tax of it.
 */
export const TAXES = anyOf([
  /\b(darf|gps|inss|iss|ipva|iptu)\b|receita federal|licenciamento|detran/,
  MEI_DEBT,
]);

/** Amounts and people that look like shops: "R$ 99,90", "pro Mateus". */
const NOT_99 = String.raw`(?<![\d$.,/-] ?)99(?![.,/-]?\d)`;
/**
 * Goes before a shop's name that is also a person's, and refuses it right after words such as
 * "pro", "com" or "do", or anywhere after "pix", "ted" or "transf...". So "compras mateus" is the
 * supermarket, while "pix joao mateus" and "paguei o mateus" are not. The rows for groceries and
 * subscriptions both build on it.
 */
const NO_PAYEE = String.raw`(?<!\b(?:(?:pix|ted|transf\w*) .*|(?:pr[ao]|para|com|d?[ao]) ))`;

/**
 * What shops and things are bought for, by their names in a folded text: banks write them, people type and say them. The first
 * that fits counts.
 */
export const SHOPS: readonly [category: (typeof CAT_DESPESA)[number], words: RegExp, scope?: Scope][] = [
  ['Impostos', TAXES],
  ['Seguros', /\bseguros?\b|seguradora|protecao (de )?(cartao|transac)/],
  [
    'Apostas e loterias',
    /(?<!\bna )loteri|lotostar|\b(bet|apostas?|blaze)\b|betano|bet365|sportingbet|esportes da sorte/,
  ],
  [
    'Transporte',
    anyOf([
      new RegExp(String.raw`\b${NOT_99} ?(app|pop|taxi)?\b`),
      /\b(uber|brt|metro)\b|cabify|indriver|onibus|recarga (de )?transporte|bilhete unico|estacionamento|pedagio|sem parar|veloe|conectcar/,
    ]),
  ],
  [
    'Alimentação',
    /ifood|ifd\*|rappi|ze delivery|aiqfome|restaurante|lanchonete|burger|pizza|mc ?donald|\bbk\b|subway|padaria|cafeteria|\bacai|sorvet/,
  ],
  [
    'Mercado',
    anyOf([
      /superm(erc|\b)|mercado(?! ?pago)|atacad|assai|carrefour|pao de acucar|extra hiper|hortifruti|sacolao|gbarbosa|bompreco|walmart|sams club|makro/,
      new RegExp(String.raw`${NO_PAYEE}\bmateus\b`),
    ]),
  ],
  [
    'Combustível',
    // An "imposto" is no "posto".
    /(?<!im|com|ex|dis|su)posto|combust|gasolina|etanol|diesel|\bshell\b|ipiranga|petrobras|\bbr mania/,
  ],
  ['Moradia', anyOf([/aluguel|condominio/, SUPPLIERS.rent])],
  ['Contas da casa', anyOf([SENDERS, /eletric|internet|telefon/])],
  [
    'Saúde',
    /farmacia|\bdrog(a|ao|aria|asil)|pague menos|panvel|clinica|hospital|unimed|hapvida|bradesco saude|sulamerica|\bamil\b|laborat|odonto|dentista|medic/,
  ],
  [
    'Assinaturas',
    anyOf([
      /netflix|spotify|amazon ?prime|prime ?video|disney|youtube|icloud|apple\.com|google (one|storage)|globoplay|\bhbo\b|deezer|\bcanva\b|chatgpt|openai|microsoft|office 365/,
      new RegExp(String.raw`${NO_PAYEE}\bmax\b`),
    ]),
  ],
  ['Educação', /escola|faculdade|universidade|\bcurso|udemy|alura|hotmart|livraria/],
  [
    'Lazer',
    /cinema|ingresso|sympla|eventim|\bbar\b|\bshow|viagem|hotel|airbnb|booking|decolar|latam|(?<![a-z] )\b(gol|azul)\b|\b(gol|azul) linhas/,
  ],
  ['Fornecedores', /fornecedor|distribuidora|materiais|deposito/, 'negocio'],
];

import { clashes } from '@/lib/agenda/horarios/clashes';
import { placesTakenTwice } from '@/lib/agenda/turmas/placesTakenTwice';
import { bookedMeanwhile } from '@/lib/clientes/bookedMeanwhile';
import {
  packageGone,
  sessionsPaid,
  sessionsTaken,
  sessionsTakenTwice,
} from '@/lib/clientes/pacotes/consequences';
import { visitsIncluded, visitsTakenTwice } from '@/lib/cobrancas/clube/consequences';
import { depositCovered, depositDueAgain } from '@/lib/cobrancas/depositCovered';
import { feeWithoutMiss } from '@/lib/cobrancas/feeWithoutMiss';
import { giftRests, giftUses, priceBelowGift } from '@/lib/cobrancas/vales/consequences';
import { ofTheirClient } from '@/lib/data/media/ofTheirClient';
import { linesOfPayments } from '@/lib/extrato/conciliacao/match/consequences';
import { receivedTwice } from '@/lib/extrato/conciliacao/match/receivedTwice';
import { takenHomeBefore } from '@/lib/extrato/conciliacao/match/takenHome';
import { thereTwice } from '@/lib/extrato/conciliacao/match/thereTwice';
import { saleCancelled, soldBefore } from '@/lib/loja/consequences';
import { paymentsMet, soldInParts } from '@/lib/negocio/dinheiro/consequences';
import { automaticDebit } from '@/lib/pessoal/automacoes/automaticDebit';
import { billsPaid, goalsReached } from '@/lib/pessoal/consequences';

import type { Rule } from './records';

/**
 * What follows as soon as a visit changes. The first that pays for one that is done leaves nothing to the others: a month
 * of the club ends, a package can wait.
 */
export const AT_ONCE: Rule[] = [
  saleCancelled,
  visitsIncluded,
  sessionsTaken,
  depositCovered,
  soldBefore,
  giftRests,
  linesOfPayments,
  ofTheirClient,
];

/** What follows once it is known what others have done: after a sync that was read to its end. */
export const AFTER_SYNC: Rule[] = [
  bookedMeanwhile,
  packageGone,
  feeWithoutMiss,
  depositDueAgain,
  priceBelowGift,
  giftUses,
  paymentsMet,
  soldInParts,
  sessionsPaid,
  visitsTakenTwice,
  sessionsTakenTwice,
  billsPaid,
  takenHomeBefore,
  thereTwice,
  receivedTwice,
  goalsReached,
  placesTakenTwice,
  clashes,
  automaticDebit,
];

/** What does not wait for others: after a sync that found no network. */
export const OFFLINE: Rule[] = [automaticDebit];

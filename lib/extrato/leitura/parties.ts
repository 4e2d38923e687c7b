/** What banks call those between whom money moves, above columns and on vouchers, as normalised text. */
export const PARTIES = {
  payer: 'origem|pagadora?|remetente|solicitante',
  payee: 'destino|recebedora?|favorecid[oa]|beneficiari[oa]|destinatari[oa]',
};

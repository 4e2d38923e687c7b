/** Text as older banks write it: one byte for each letter. */
const latin = (text: string) => Uint8Array.from(text, (letter) => letter.charCodeAt(0));

/**
 * Builds a small OFX file around the given movements. Tags are left open and nothing closes the
 * statement, so readers must cope without end tags. `account` replaces the whole default block,
 * bank id included: '<CCSTMTRS><ACCTID>5555' turns the file into a card invoice that names no
 * bank. The result is a string; cases that need single-byte text wrap it in `latin`.
 */
const ofx = (movements: string, account = '<BANKACCTFROM><BANKID>0341<ACCTID>123') =>
  `OFXHEADER:100\nDATA:OFXSGML\n\n<OFX><STMTRS>${account}<BANKTRANLIST>${movements}`;

/**
 * One case: its title, the file's name and content, the bank expected (null where none is to be
 * recognised) and the movements expected, in the order of the file. A movement is written as day,
 * signed amount and description, so "04/05/2026" with "1.234,56" becomes '2026-05-04 1234.56 …'.
 * Money that goes out is negative even where the file has no sign: an invoice's purchase of 45,90
 * is expected as -45.9. Rows missing from the list, such as opening balances, totals and cancelled
 * payments, are ones that must be left out.
 */
type BankFile = [
  what: string,
  name: string,
  file: Uint8Array | string,
  bank: string | null,
  movements: string[],
];

/** Made after exports of the banks. */
export const ACCOUNTS: BankFile[] = [
  [
    'Nubank',
    'NU_123_01MAI2026_31MAI2026.csv',
    'Data,Valor,Identificador,Descrição\n04/05/2026,-25.90,6650-ab,Compra no débito - PADARIA\n05/05/2026,120.00,6651-cd,Pix recebido - ANA - ITAÚ UNIBANCO',
    'nubank',
    ['2026-05-04 -25.9 Compra no débito - PADARIA', '2026-05-05 120 Pix recebido - ANA - ITAÚ UNIBANCO'],
  ],
  [
    'Banco do Brasil',
    'Extrato banco do brasil.csv',
    latin(
      '"Data","Lançamento","Detalhes","N° documento","Valor","Tipo Lançamento"\r\n"30/04/2026","Saldo Anterior","","","1.000,00",""\r\n"04/05/2026","Pix - Recebido","04/05 ANA","9903","1.234,56","Entrada"\r\n"04/05/2026","Rende Fácil","","9903","-50,00","Saída"\r\n"00/00/0000","Saldo do dia","","","2.184,56",""\r\n"31/05/2026","S A L D O","","","2.184,56",""',
    ),
    'bb',
    ['2026-05-04 1234.56 Pix - Recebido - 04/05 ANA', '2026-05-04 -50 Rende Fácil'],
  ],
  [
    'Banco do Brasil as it was',
    'extrato.csv',
    latin(
      '"Data","Dependencia Origem","Histórico","Data do Balancete","Número do documento","Valor",\r\n"05/04/2026","","Compra com Cartão - LOJA","","123","-10.50",',
    ),
    null,
    ['2026-04-05 -10.5 Compra com Cartão - LOJA'],
  ],
  [
    'Bradesco, with its latest movements again below',
    'bradesco.csv',
    latin(
      'Extrato de: Ag: 1 | Conta: 2\r\nData;Histórico;Docto.;Crédito (R$);Débito (R$);Saldo (R$)\r\n04/05/2026;PIX ANA; ;120,00; ;1.120,00\r\n04/05/2026;TARIFA; ; ;12,00;1.108,00\r\n;;Total;120,00;12,00;1.108,00\r\nÚltimos Lancamentos\r\nData;Histórico;Docto.;Crédito (R$);Débito (R$);Saldo (R$)\r\n04/05/2026;TARIFA; ; ;12,00;1.108,00\r\n05/05/2026;LUZ; ; ;-80,10;1.027,90',
    ),
    'bradesco',
    ['2026-05-04 120 PIX ANA', '2026-05-04 -12 TARIFA', '2026-05-05 -80.1 LUZ'],
  ],
  [
    'Itaú, with what is still to come',
    'extrato.csv',
    'Itaú Empresas;;;;\nAgência;1;;;\nlançamentos;;;;\ndata;lançamento;ag./origem;valor (R$);saldos (R$)\n30/04/2026;SALDO ANTERIOR;;;500\n04/05/2026;PIX TRANSF ANA04/05;;1.200;\n04/05/2026;SALDO TOTAL DISPONÍVEL DIA;;;1.700\nlançamentos futuros;;;;\n10/06/2026;ALUGUEL;;-900;',
    'itau',
    ['2026-05-04 1200 PIX TRANSF ANA04/05'],
  ],
  [
    'Itaú as text',
    'itau.txt',
    latin('04/05/2026;PIX JOÃO;-10,00\r\n05/05/2026;TED;1.000,00\r\n'),
    'itau',
    ['2026-05-04 -10 PIX JOÃO', '2026-05-05 1000 TED'],
  ],
  [
    'Inter, with quotes in its cells',
    'Extrato-01-05-2026.csv',
    ' Extrato Conta Corrente \nConta ;1234\nPeríodo ;01/05/2026 a 31/05/2026\nSaldo ;1.000,00\n\nData Lançamento;Histórico;Descrição;Valor;Saldo\n05/05/2026;Pix enviado: "Cp :1-ZE";MONITOR 24" LOJA;-50,00;950,00\n04/05/2026;Pix recebido;ANA;120,00;1.000,00',
    'inter',
    ['2026-05-05 -50 Pix enviado: "Cp :1-ZE" - MONITOR 24" LOJA', '2026-05-04 120 Pix recebido - ANA'],
  ],
  [
    'C6, with more titles than movements',
    'extrato.csv',
    '\ufeffEXTRATO DE CONTA CORRENTE C6 BANK\n\nAgência: 1 / Conta: 2\nGerado em 01/06/2026\nLançamentos\nde 01/05/2026\na 31/05/2026\nda conta\n\nData Lançamento,Data Contábil,Título,Descrição,Entrada(R$),Saída(R$),Saldo do Dia(R$)\n04/05/2026,04/05/2026,Pix recebido,ANA,120.00,0.00,1120.00',
    'c6',
    ['2026-05-04 120 Pix recebido - ANA'],
  ],
  [
    'Mercado Pago, whose ids come again',
    'account_statement.csv',
    'INITIAL_BALANCE;CREDITS;DEBITS;FINAL_BALANCE\n0,00;1.100,00;-5,00;1.095,00\n\nRELEASE_DATE;TRANSACTION_TYPE;REFERENCE_ID;TRANSACTION_NET_AMOUNT;PARTIAL_BALANCE\n04-05-2026;Liquidação de dinheiro ;123456789012;1.100,00;1.100,00\n04-05-2026;Tarifa;123456789012;-5,00;1.095,00',
    'mercadopago',
    ['2026-05-04 1100 Liquidação de dinheiro', '2026-05-04 -5 Tarifa'],
  ],
  [
    'Caixa',
    'caixa.txt',
    '"Conta";"Data_Mov";"Nr_Doc";"Historico";"Valor";"Deb_Cred"\r\n"1";"20260504";"000000";"ENVIO PIX";"50.00";"D"\r\n"1";"20260504";"000000";"CRED PIX";"120.00";"C"\r\n"1";"20260504";"000000";"SALDO DIA";"70.00";"C"',
    'caixa',
    ['2026-05-04 -50 ENVIO PIX', '2026-05-04 120 CRED PIX'],
  ],
  [
    'Santander',
    'extrato_santander.csv',
    'Extrato Conta Corrente;;;;;;\nAgência;1;;;;;\nData;Descrição;Docto;Situação;Crédito (R$);Débito (R$);Saldo (R$)\n04/05/2026;PIX RECEBIDO ANA;000000;Efetivado;120,00;;1.120,00\n04/05/2026;TARIFA MENSAL;000000;Efetivado;;-12,00;1.108,00',
    'santander',
    ['2026-05-04 120 PIX RECEBIDO ANA', '2026-05-04 -12 TARIFA MENSAL'],
  ],
  [
    'Santander, with a letter for the side',
    'santander.csv',
    'Data;Lançamento;Documento;Valor;Tipo;Saldo\n04/05/2026;PIX RECEBIDO ANA;1;120,00;C;1.120,00\n2026/05/05;BOLETO;2;50,00;D;1.070,00',
    'santander',
    ['2026-05-04 120 PIX RECEBIDO ANA', '2026-05-05 -50 BOLETO'],
  ],
  [
    'Sicredi, whose documents are kinds',
    'sicredi.csv',
    'Associado: ANA;;;;\nData;Descrição;Documento;Valor (R$);Saldo (R$)\n04/05/2026;RECEBIMENTO PIX ANA;PIX_CRED;120,00;1.120,00\n04/05/2026;RECEBIMENTO PIX ANA;PIX_CRED;120,00;1.240,00\n05/05/2026;PAGAMENTO PIX ZE;PIX_DEB;-50,00;1.190,00',
    'sicredi',
    [
      '2026-05-04 120 RECEBIMENTO PIX ANA',
      '2026-05-04 120 RECEBIMENTO PIX ANA',
      '2026-05-05 -50 PAGAMENTO PIX ZE',
    ],
  ],
  [
    'Sicoob',
    'sicoob.csv',
    'Data;Histórico;Valor;Saldo\n30/04/2026;SALDO ANTERIOR;;1.000,00\n04/05/2026;PIX RECEB.OUTRA IF;120,00;1.120,00',
    'sicoob',
    ['2026-05-04 120 PIX RECEB.OUTRA IF'],
  ],
  [
    'C6, which says twice who paid',
    'extrato-c6.csv',
    'Data Lançamento,Data Contábil,Título,Descrição,Entrada(R$),Saída(R$),Saldo do Dia(R$)\n04/05/2026,04/05/2026,Pix recebido de ANA SOUZA,ANA SOUZA,120.00,0.00,1120.00\n05/05/2026,05/05/2026,TRANSF ENVIADA PIX,Pix enviado para ZE,0.00,50.00,1070.00',
    'c6',
    ['2026-05-04 120 Pix recebido de ANA SOUZA', '2026-05-05 -50 TRANSF ENVIADA PIX - Pix enviado para ZE'],
  ],
  [
    'Bradesco, with who paid in the row below',
    'bradesco.csv',
    latin(
      'Data;Histórico;Docto.;Crédito (R$);Débito (R$);Saldo (R$)\r\n30/04/2026;SALDO ANTERIOR;;;;0,00\r\n;NADA;;;;\r\n04/05/2026;TRANSFERENCIA PIX;1;150,00;;150,00\r\n; REM: ANA SOUZA 04/05;;;;\r\n;***.123.456-**;;;;\r\n05/05/2026;TARIFA;2;;12,00;138,00\r\n;;Total;150,00;12,00;138,00',
    ),
    'bradesco',
    ['2026-05-04 150 TRANSFERENCIA PIX - REM: ANA SOUZA 04/05', '2026-05-05 -12 TARIFA'],
  ],
  [
    'Stone, with columns for both sides',
    'stone.csv',
    'Movimentação,Tipo,Valor,Saldo depois,Data,Destino,Origem,Descrição\nCrédito,Pix,"45,00","R$ 84,87",04/05/2026 22:56,MEU SALAO,ANA SOUZA,\nDébito,Pix,"-25,00","R$ 59,87",05/05/2026 22:56,ZE,MEU SALAO,\nCrédito,Recebível de Cartão,"97,00","R$ 156,87",06/05/2026 08:24,MEU SALAO,Desconhecido,',
    'stone',
    ['2026-05-04 45 Pix - ANA SOUZA', '2026-05-05 -25 Pix - ZE', '2026-05-06 97 Recebível de Cartão'],
  ],
  [
    'PicPay, with one column for both sides',
    'picpay.csv',
    'Data,Hora,Tipo,Origem / Destino,Valor\n04/05/2026,10:20,Pix recebido,ANA SOUZA,"+ R$ 1.150,00"\n05/05/2026,12:40,Pix enviado,ZE,"− R$ 25,00"',
    'picpay',
    ['2026-05-04 1150 Pix recebido - ANA SOUZA', '2026-05-05 -25 Pix enviado - ZE'],
  ],
  [
    'Cora, which pays its own card',
    'extrato-cora.csv',
    'Data,Transação,Tipo Transação,Identificação,Valor\n04/05/2026,Pagamento da fatura,DÉBITO,Cora SCFI,-1250.00',
    'cora',
    ['2026-05-04 -1250 Pagamento da fatura - Cora SCFI'],
  ],
  [
    'Mercado Pago, what it released',
    'mercadopago.csv',
    'DATE,RECORD_TYPE,DESCRIPTION,NET_CREDIT_AMOUNT,NET_DEBIT_AMOUNT,GROSS_AMOUNT,INSTALLMENTS\n2026-05-04T00:00:00.000-03:00,initial_available_balance,,813.19,0.00,813.19,1\n2026-05-04T09:07:53.000-03:00,release,payout,0.00,800.00,-800.00,1\n2026-05-05T10:18:16.000-03:00,release,payment,124.32,0.00,148.00,6',
    'mercadopago',
    ['2026-05-04 -800 payout', '2026-05-05 124.32 payment'],
  ],
  [
    'InfinitePay, with three columns for a movement',
    'infinitepay.csv',
    'Data,Hora,Tipo de transação,Nome,Detalhe,Valor\n2026-05-04,20:03:19,Pix,Pix ANA SOUZA,Recebido,"+R$ 80,00"',
    null,
    ['2026-05-04 80 Pix ANA SOUZA - Recebido'],
  ],
  [
    'amounts without a sign, beside a column for the side',
    'meu.csv',
    'data,descricao,valor,tipo\n04/05/2026,PIX ANA,150.50,ENTRADA\n05/05/2026,LUZ,89.75,SAIDA',
    null,
    ['2026-05-04 150.5 PIX ANA', '2026-05-05 -89.75 LUZ'],
  ],
  [
    "Banco do Brasil's workbook, with the side in a column of its own",
    'extrato.csv',
    'Data,observacao,Data balancete,Agencia Origem,Lote,Numero Documento,Cod. Historico,Historico,Valor R$ ,Inf.,Detalhamento Hist.\n30/04/2026,,30/04/2026,0,0,0,000,Saldo Anterior,"1.500,00 ",C,\n04/05/2026,,04/05/2026,0,14397,11.234,821,Pix - Recebido,"250,00 ",C,04/05 10:12 ANA\n05/05/2026,,05/05/2026,0,13105,100.201,144,Pix - Enviado,"1.180,00 ",D,05/05 11:02 ZE',
    null,
    ['2026-05-04 250 Pix - Recebido - 04/05 10:12 ANA', '2026-05-05 -1180 Pix - Enviado - 05/05 11:02 ZE'],
  ],
  [
    'the same without titles, behind the number of the account',
    'banco do brasil.csv',
    '1234;56789;MEU SALAO;30.04.2026;0;0;0;Saldo Anterior;1.500,00;C;\n1234;56789;MEU SALAO;04.05.2026;14397;11234;821;Pix - Recebido;250,00;C;04/05 10:12 ANA\n1234;56789;MEU SALAO;05.05.2026;13105;100201;144;Pix - Enviado;1.180,00;D;05/05 11:02 ZE',
    'bb',
    ['2026-05-04 250 Pix - Recebido - 04/05 10:12 ANA', '2026-05-05 -1180 Pix - Enviado - 05/05 11:02 ZE'],
  ],
  [
    'a column of amounts for each side, before and after fees',
    'extrato.csv',
    'Data da operação,Tipo,Id,Descrição,Parcela,Entrada bruta,Saída bruta,Taxas,Entrada líquida,Saída líquida\n04/05/2026 10:00,Recebível,1,Pedido,1,"100,00","0,00","4,50","95,50","0,00"\n05/05/2026 10:00,Transferência,2,Saque,,"0,00","95,50","0,00","0,00","95,50"',
    null,
    ['2026-05-04 95.5 Recebível - Pedido', '2026-05-05 -95.5 Transferência - Saque'],
  ],
  [
    'amounts of each side, and who paid apart',
    'extrato.csv',
    'DATA;HISTÓRICO;VLR. CRÉDITO;VLR. DÉBITO;INFORMAÇÕES COMPLEMENTARES\n04/05/2026;PIX RECEBIDO;100,00;;ANA SOUZA\n05/05/2026;PIX ENVIADO;;50,00;ZE',
    null,
    ['2026-05-04 100 PIX RECEBIDO - ANA SOUZA', '2026-05-05 -50 PIX ENVIADO - ZE'],
  ],
  [
    'Wise, with a word for the side',
    'transaction-history.csv',
    'ID,Status,Direction,"Created on","Source name","Source amount (after fees)","Target name","Target amount (after fees)"\nT-1,COMPLETED,IN,"2026-05-04 10:00:00","ANA SOUZA",500.00,"MEU SALAO",500.00\nC-2,COMPLETED,OUT,"2026-05-05 10:00:00","MEU SALAO",80.00,Padaria,80.00\nC-3,CANCELLED,OUT,"2026-05-06 10:00:00","MEU SALAO",70.00,Loja,70.00',
    null,
    ['2026-05-04 500 ANA SOUZA', '2026-05-05 -80 Padaria'],
  ],
  [
    'Revolut, with what was taken back',
    'revolut.csv',
    'Tipo,Produto,Data de início,Data de Conclusão,Descrição,Montante,Comissão,Moeda,Estado,Saldo\nPagamento com cartão,Atual,2026-05-04 07:09:33,2026-05-05 09:32:40,Padaria,-10.45,0.00,BRL,CONCLUÍDA,187.22\nPagamento com cartão,Atual,2026-05-05 07:09:33,,Hotel,-382.40,0.00,BRL,REVERTIDA,',
    null,
    ['2026-05-04 -10.45 Pagamento com cartão - Padaria'],
  ],
  [
    'OFX of Ailos, where only the kind tells the side',
    'ailos.ofx',
    ofx(
      '<STMTTRN><TRNTYPE>DEBIT<DTPOSTED>04/05/2026<TRNAMT>61<FITID><NAME>PADARIA</STMTTRN><STMTTRN><TRNTYPE>OUT<DTPOSTED>04/05/2026<TRNAMT>12<FITID><NAME>LUZ</STMTTRN><STMTTRN><TRNTYPE>FEE<DTPOSTED>04/05/2026<TRNAMT>3<FITID><NAME>CESTA</STMTTRN><STMTTRN><TRNTYPE>CREDIT<DTPOSTED>20260505093232<TRNAMT>2710,78<FITID>9<NAME>TED ANA</STMTTRN>',
      '<BANKACCTFROM><BANKID>085<ACCTID>1',
    ),
    null,
    ['2026-05-04 -61 PADARIA', '2026-05-04 -12 LUZ', '2026-05-04 -3 CESTA', '2026-05-05 2710.78 TED ANA'],
  ],
  [
    'a column for the side that is called by both',
    'meu.csv',
    'Data,Tipo de transação,Entrada/Saída,Descrição,Valor,Saldo\n04/05/2026,Pix,Entrada,ANA,"100,00","100,00"\n05/05/2026,Pix,Saída,ZE,"50,00","50,00"',
    null,
    ['2026-05-04 100 Pix - ANA', '2026-05-05 -50 Pix - ZE'],
  ],
  [
    'OFX of Banco do Brasil, with one id for several',
    'bb.ofx',
    latin(
      ofx(
        '<STMTTRN><DTPOSTED>20260430120000[-3:BRT]<TRNAMT>1000.00<FITID><MEMO>Saldo Anterior</STMTTRN><STMTTRN><DTPOSTED>20260504120000[-3:BRT]<TRNAMT>120.00<FITID>9903<MEMO>Pix - Recebido</STMTTRN><STMTTRN><DTPOSTED>20260504120000[-3:BRT]<TRNAMT>-50.00<FITID>9903<MEMO>Rende Fácil</STMTTRN>',
        '<BANKACCTFROM><BANKID>1<ACCTID>1-9',
      ),
    ),
    'bb',
    ['2026-05-04 120 Pix - Recebido', '2026-05-04 -50 Rende Fácil'],
  ],
  [
    'OFX of Santander',
    'santander.ofx',
    ofx(
      '<CURDEF>BRC<STMTTRN><DTPOSTED>20260504000000[-3:GMT]<TRNAMT>-1.180,00<FITID>2026050410<MEMO>PIX ENVIADO Ze   </STMTTRN>',
      '<FI><FID>SANTANDER</FI><BANKACCTFROM><BANKID>033<ACCTID>13',
    ),
    'santander',
    ['2026-05-04 -1180 PIX ENVIADO Ze'],
  ],
  [
    'a page under the name of a workbook',
    'santander.xls',
    latin(
      '<html><table border=1><tr><td colspan=3>Extrato</td></tr><tr><th>Data<th>Descri&ccedil;&atilde;o<th>Valor</tr><tr><td>04/05/2026</td><td><b>Pix</b><br>Jo&#227;o &amp; Cia</td><td>&nbsp;-10,00</td></tr></table>',
    ),
    'santander',
    ['2026-05-04 -10 Pix João & Cia'],
  ],
  [
    'tabs, a cell over two lines and a quote that is missing',
    'meu.tsv',
    'Data\tDescrição\tValor\n04/05/2026\t"Pix\nAna"\t1,234.50\n05/05/2026\t"Luz\t-10.00\n06/05/2026\tÁgua\t1,200\n07/05/2026\t"Gás"\t-1.00',
    null,
    ['2026-05-04 1234.5 Pix Ana', '2026-05-06 1200 Água', '2026-05-07 -1 Gás'],
  ],
  [
    'OFX with open tags, balances and an id for two movements',
    'extrato.ofx',
    latin(
      ofx(
        '<STMTTRN><TRNTYPE>DEBIT\n<DTPOSTED>20260504100000[-03:EST]\n<TRNAMT>-1180,00\n<FITID>000000\n<CHECKNUM>\n<MEMO>TED JOÃO  \n<STMTTRN>\n<DTPOSTED>20260504\n<TRNAMT>-29\n<FITID>000000\n<MEMO>TARIFA\n</STMTTRN><STMTTRN><DTPOSTED>20260504<TRNAMT>1000.5<MEMO>SALDO TOTAL DISPONÍVEL DIA</STMTTRN><STMTTRN><DTPOSTED>20260504<TRNAMT>0.00<MEMO>NADA',
      ),
    ),
    'itau',
    ['2026-05-04 -1180 TED JOÃO', '2026-05-04 -29 TARIFA'],
  ],
  [
    'OFX as XML in one line, with names',
    'x',
    '<?xml version="1.0"?><OFX><FI><ORG>Nu Pagamentos S.A.</ORG></FI><STMTTRN><TRNTYPE>XFER</TRNTYPE><DTPOSTED>20260504030000.000</DTPOSTED><TRNAMT>+12.5</TRNAMT><NAME>PADARIA &amp; SOL</NAME><MEMO>PIX RECEBIDO</MEMO></STMTTRN><STMTTRN><DTPOSTED>20260505</DTPOSTED><TRNAMT>-3</TRNAMT><NAME>padaria sol</NAME><MEMO>COMPRA PADARIA SOL</MEMO></STMTTRN></OFX>',
    'nubank',
    ['2026-05-04 12.5 PIX RECEBIDO - PADARIA & SOL', '2026-05-05 -3 COMPRA PADARIA SOL'],
  ],
];

/** Their movements end with the instalment. */
export const INVOICES: BankFile[] = [
  [
    'Nubank',
    'Nubank_2026-05-10.csv',
    'date,title,amount\n2026-05-04,Loja - Parcela 1/3,50.00\n2026-05-05,Pagamento recebido,-70.00\n2026-05-06,Saldo em atraso,10.00',
    'nubank',
    [
      '2026-05-04 -50 Loja - Parcela 1/3 1/3',
      '2026-05-05 70 Pagamento recebido',
      '2026-05-06 -10 Saldo em atraso',
    ],
  ],
  [
    'Nubank with categories and a comma at the end',
    'nubank.csv',
    'date,category,title,amount,\n2026-05-04,casa,Loja,50.00,',
    'nubank',
    ['2026-05-04 -50 Loja'],
  ],
  [
    'Itaú',
    'itau.csv',
    '\ufeffdata,lançamento,valor\n2026-05-04,LOJA 02/10,15.6\n2026-05-05,PAGAMENTO EFETUADO,-99',
    'itau',
    ['2026-05-04 -15.6 LOJA 02/10 2/10', '2026-05-05 99 PAGAMENTO EFETUADO'],
  ],
  [
    'Inter',
    'fatura-inter-2026-05.csv',
    '\ufeff"Data","Lançamento","Categoria","Tipo","Valor"\n"04/05/2026","LOJA","COMPRAS","Parcela 2/3","R$ 1.166,50"\n"05/05/2026","PAGAMENTO ON LINE","OUTROS","Pagamento","-R$ 318,19"',
    'inter',
    ['2026-05-04 -1166.5 LOJA 2/3', '2026-05-05 318.19 PAGAMENTO ON LINE'],
  ],
  [
    'C6',
    'Fatura.csv',
    'Data de Compra;Nome no Cartão;Final do Cartão;Categoria;Descrição;Parcela;Valor (em US$);Cotação (em R$);Valor (em R$)\n04/05/2026;ANA;1234;Casa;LOJA;2/10;0;0;45,90\n05/05/2026;ANA;1234;Casa;BAR;Única;0;0;10',
    'c6',
    ['2026-05-04 -45.9 LOJA 2/10', '2026-05-05 -10 BAR'],
  ],
  [
    'Cora, with columns for purchases abroad',
    'fatura-cora.csv',
    'Data,Nome no Cartão,Final do Cartão,Categoria,Descrição,Moeda,Valor Moeda Local,Valor em Dólar,IOF,Valor\n04/05/2026,ANA,1234,Lançamentos,LOJA   1/5,R$,,,,"1440,00"\n05/05/2026,ANA,1234,Lançamentos,BOOKS,US$,"10,00","10,00","2,00","57,00"',
    'cora',
    ['2026-05-04 -1440 LOJA 1/5 1/5', '2026-05-05 -57 BOOKS'],
  ],
  [
    'XP',
    'xp.csv',
    'Data;Estabelecimento;Portador;Valor;Parcela\n04/05/2026;LOJA;ANA;R$ 45,90;3 de 10\n05/05/2026;Pagamento de fatura;ANA;R$ -786,87;-',
    null,
    ['2026-05-04 -45.9 LOJA 3/10', '2026-05-05 786.87 Pagamento de fatura'],
  ],
  [
    'Bradesco, a table for each person',
    'bradesco.csv',
    latin(
      'Data;Histórico;Valor(US$);Valor(R$);\n04/05;SALDO ANTERIOR;;100,00;\n04/05/2026;LOJA;0,00;45,90;\n;Total para ANA;0,00;45,90;\nData;Histórico;Valor(US$);Valor(R$);\n04/05/2026;LOJA;0,00;45,90;',
    ),
    'bradesco',
    ['2026-05-04 -45.9 LOJA', '2026-05-04 -45.9 LOJA'],
  ],
  [
    'Nubank, saved by a spreadsheet program with each line in one cell',
    'fatura.csv',
    '"date,title,amount"\n"2026-05-04,LOJA,""45,90"""\n"2026-05-05,Pagamento recebido,""- 100,00"""',
    null,
    ['2026-05-04 -45.9 LOJA', '2026-05-05 100 Pagamento recebido'],
  ],
  [
    'Bradesco, without years, with what is due later',
    'bradesco.csv',
    'Data: 02/05/2026 10:51:02\rSituação da Fatura: PAGO\rANA ;;; 1234\rData;Histórico;Valor(US$);Valor(R$);\r30/04;LOJA;0,00;45,90\r28/10;CASA 7/10;0,00;59,98\rTotal da fatura em Real: ;;;105,88\rLançamentos programados\r13/04/2026;BAR 3/3;;37,91\rRotativo:;12,49;310,5;346,02',
    'bradesco',
    ['2026-04-30 -45.9 LOJA', '2025-10-28 -59.98 CASA 7/10 7/10'],
  ],
  [
    'OFX',
    'fatura.ofx',
    ofx(
      '<STMTTRN><DTPOSTED>20260504<TRNAMT>-45.90<FITID>7<MEMO>LOJA PARC 02/05 SAO PAULO',
      '<CCSTMTRS><ACCTID>5555',
    ),
    null,
    ['2026-05-04 -45.9 LOJA PARC 02/05 SAO PAULO 2/5'],
  ],
];

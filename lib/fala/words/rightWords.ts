import { WD_LONG } from '@/lib/format/weekdays';
import { CAT_DESPESA, CAT_RECEITA } from '@/lib/pessoal/categories';

import { norm } from './norm';

/**
 * Everyday words that would be taken for a mistyped one: "devo" is no slip of "deve", nor "manhã" of "amanhã". Without
 * accents. Other forms of a word that we know ("gastou", "vendem") are not among them: they are meant to be mended. The
 * categories of money and the days of the week come first.
 */
export const RIGHT_WORDS: ReadonlySet<string> = new Set([
  ...[...CAT_DESPESA, ...CAT_RECEITA, ...WD_LONG].flatMap((name) => norm(name).split(' ')),
  ...`
  achando acidente anota anotar anote acredito agencia alta amanda andamento anteontem aproximar atacado atendeu atras avenida
  banheiro banho banhos barco bolo bolos bolsa bota bonitas bonitos branca branco brancos brenda brincos cabe
  caiu caldo calo camarao camisa camisas campanha cansada cansado capitao cara carga carne caro carro
  carros carta cartas cartaz carvao cesta chamado ciente claro comedia comprar consumo contar contato
  contatos conte contem conto contos contra correio corta cortado costa costas cota decente defeito dela
  dele demora depende desenho desta deva dever devo dia dias diferente diga digo dina dira dispensa dizendo doca
  entenda entendo entrega entregas entregou escova escovas esposa estando estou estrada exterior fabrica faixa fala
  falando falou falsa faria fatia fatias feriado feriados festa fica ficado ficando ficou flores folha folhas
  fraldas gancho garagem gato gatos gosta gostando gostar gostei gosto gostoso graca grama inferior inteira
  inteiro interior jantar juntas lasanha legenda leite lenda levando leve levei livro livros luz maes maioria manda
  mandar manha manhas maos marca marcar marcas marcos marcou marido medica medicas medico medicos medida medidas medo
  meia meias meio menores mercado mercados mesa mesas metal metro midia milhoes moletom morena mulheres
  natural nesta neto neve nivel nora nosso nossos nova novas novo novos objetos padaria paga pagas pago
  pagos pais parente parentes passa passando passeio passeios passo pedia pedra peguei percebi perto
  plantas ponta popular posto postos pousada presente presentes prestar procuro producao projeto projetos
  pronta prontas pronto prontos quadros quantia quartos quentes questao quintal recibo recibos remedio
  remedios rende rendeu resto revista rica rota saber saio sair salao salgado salgados saloes salto
  samantha semanal sentada servidor sobe sobrinha sobrinho sono sozinha sozinho subindo subiu tamanho tanta
  tanto tendo tenha tento terco teve texto tiver tomando vaca vamos vaso vasos vazia venceram venceu
  vendendo vendida vendidas vendo venha venho vespera vinda vindas viver vizinha vizinho volta voltando vosso
  `
    .trim()
    .split(/\s+/),
]);

import type { Random } from '../records';

export const GIVEN =
  'Ana Maria Ana Maria Juliana Fernanda Patrícia Camila Bruna Larissa Letícia Amanda Jéssica Vanessa Tatiana Renata Cláudia Sandra Márcia Luciana Adriana Aline Daniela Débora Eliane Fabiana Gabriela Helena Isabela Joana Kátia Lívia Mariana Natália Paula Raquel Simone Tainá Vera Yasmin Beatriz Carolina Rosângela Aparecida Francisca João José Carlos Paulo Pedro Lucas Marcos Rafael Daniel Marcelo Bruno Eduardo Felipe Rodrigo Thiago Gustavo André Sérgio Wellington Anderson Diego'.split(
    ' ',
  );
export const FAMILY =
  'Silva Silva Santos Santos Oliveira Souza Souza Rodrigues Ferreira Alves Pereira Lima Gomes Costa Ribeiro Martins Carvalho Almeida Lopes Soares Fernandes Vieira Barbosa Rocha Dias Nascimento Andrade Moreira Nunes Marques Machado Mendes Freitas Cardoso Ramos Gonçalves Santana Teixeira Moura Duarte Castro Fontes Prado Bastos Quintela Tavares'.split(
    ' ',
  );
const NICK = [
  'Duda',
  'Bia',
  'Cida',
  'Nanda',
  'Tati',
  'Lu',
  'Zé',
  'Nega',
  'Tuca',
  'Dona Cida',
  'Seu Zé',
  'Rô',
];
const WHERE_FROM = ['vizinha', 'academia', 'mãe do Téo', 'salão', 'da Rita'];
const COMPANY = [
  'MERCADO BOM PRECO LTDA',
  'STUDIO FIT ACADEMIA LTDA',
  'TRANSPORTES RODOLOG ME',
  'CLINICA VIDA SAUDE',
  'PADARIA PAO DOCE ME',
];

export interface Person {
  id: string;
  /** As the client is called by who works for them. */
  name: string;
  legal: string;
  relative: string;
  company: string;
}

export function people(r: Random, count: number): Person[] {
  const known = new Set<string>();
  return Array.from({ length: count }, (_, place) => {
    for (;;) {
      const given = r.of(GIVEN);
      const middle = r.is(0.5) ? r.of(FAMILY) : '';
      const family = r.of(FAMILY);
      const legal = [given, r.is(0.15) ? r.of(GIVEN) : '', middle, family].filter(Boolean).join(' ');
      const name = r.pick<string>([
        [`${given} ${family}`, 55],
        [`${given} ${middle || family}`, 10],
        [legal, 10],
        [given, 13],
        [`${given} ${r.of(WHERE_FROM)}`, 5],
        [r.of(NICK), 7],
      ]);
      if (known.has(name)) continue;
      known.add(name);
      const relative = [r.of(GIVEN), r.is(0.5) ? r.of(FAMILY) : '', r.is(0.5) ? family : r.of(FAMILY)];
      return {
        id: `c${place}`,
        name,
        legal,
        relative: relative.filter(Boolean).join(' '),
        company: r.of(COMPANY),
      };
    }
  });
}

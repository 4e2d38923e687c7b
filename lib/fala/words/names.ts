/**
 * Gives three sets of lower-case words that tell of a person: titles, given names and family
 * names. The lists are texts that `listOf` parts at each run of white space, so line breaks and
 * indents count as one blank. It trims first, because the longer lists begin and end with a line
 * break, which would otherwise put an empty string into the set. A lookup matches the whole entry
 * exactly: "joao" is found, "João" is not, so a new name goes in without accents or capitals.
 */
const listOf = (text: string): ReadonlySet<string> => new Set(text.trim().split(/\s+/));

/** Stand before a name, and tell nothing of who it is. */
export const TITLES = listOf(
  'seu dona sr sra senhor senhora dr dra doutor doutora prof profa professor professora tia tio vo vovo irma ' +
    'irmao pastor pastora padre mestre comadre compadre',
);

/** Frequent given names. Some are everyday words too: "a Socorro" is a person all the same. */
export const GIVEN_NAMES = listOf(`
  adriana adriano alessandra alex alexandre alice aline amanda ana anderson andre andrea andreia angela antonia antonio
  aparecida artur arthur augusto beatriz bernardo bianca bruna bruno caio camila carla carlos carolina cecilia celia
  cesar clara claudia claudio cristiane cristina daiane daniel daniela daniele davi debora denise diego dores douglas
  edson eduarda eduardo elaine eliane elisa enzo erica ester eunice eva fabiana fabio fabricio fatima felipe fernanda
  fernando flavia flavio francisca francisco gabriel gabriela geraldo gisele giovana gloria graca guilherme gustavo
  heitor helena heloisa henrique igor ines irene isabel isabela isadora ivone jaqueline jessica joana joao joaquim jonas
  jorge jose josefa josiane juliana julia juliano julio karina katia larissa laura leandro leonardo leticia lidia
  lorena lourdes luan luana lucas lucia luciana luciano lucimar luis luisa luiz luiza luzia manoel manuel manuela
  marcela marcelo marcia marcio marco marcos margarida maria mariana marina marlene marta mateus matheus mauricio miguel
  milena mirela monica nadia natalia neide neusa nicolas norma olivia orlando otavio pamela patricia paula paulo pedro
  priscila rafael rafaela raimunda raimundo raquel raul regina renan renata renato ricardo rita roberta roberto rodrigo
  rogerio ronaldo rosa rosana rosangela rosely rute samuel sandra sara sebastiao sergio silvana silvia simone socorro
  sofia solange sonia sueli tania tatiana teresa terezinha thais thiago tiago valdir valeria vanda vanessa vera veronica
  victor vinicius vitor vitoria viviane wagner wanda wellington wesley william yasmin zelia
`);

/**
 * Single words again: of "dos Santos" only "santos" can match. Spellings count apart, which is why
 * "souza" and "sousa" both stand here. Several are everyday words too, such as "leite", "costa"
 * and "dias", so a match alone does not prove that a person is meant.
 */
export const FAMILY_NAMES = listOf(`
  almeida alves andrade araujo barbosa barros batista borges campos cardoso carvalho castro cavalcanti correia costa
  cunha dias duarte farias fernandes ferreira fonseca freitas garcia gomes goncalves leite lima lopes machado marques
  martins medeiros melo mendes miranda monteiro moraes moreira moura nascimento neves nogueira nunes oliveira pereira
  pinheiro pinto ramos reis ribeiro rocha rodrigues santana santos silva silveira soares souza sousa teixeira vieira
`);

import { settings } from '@/native/settings';

/** The terms in short: one paragraph for each panel. */
export const TERMS: { title: string; text: string }[] = [
  {
    title: 'O que é o Velmora',
    text: 'O Velmora é um app gratuito para organizar agenda, clientes, loja e dinheiro pessoal. Os dados são seus: você pode exportar ou apagar tudo quando quiser, em Ajustes › Dados.',
  },
  {
    title: 'Seus dados',
    text: 'Seus dados ficam no aparelho e, com a conta na nuvem, também no banco de dados do serviço, protegidos por regras que só deixam a sua conta ler e mudar o que é dela. Não vendemos nem compartilhamos dados. Você é o controlador dos dados dos seus clientes; nós somos apenas o operador e só os usamos para o app funcionar.',
  },
  {
    title: 'Estatísticas de uso',
    text: 'Registramos eventos simples: app aberto, telas usadas, erros técnicos e a forma de entrar (nunca a senha), com versão do app, plataforma e data. Nunca registramos nomes de clientes, valores, mensagens nem o conteúdo das telas. A administração vê números gerais e, de cada conta, nome, profissão, e-mail, data de cadastro, último acesso, versão, plataforma, formas de entrar, em quais áreas há dados e os erros técnicos. Os eventos são apagados depois de 13 meses. A base legal é o legítimo interesse (LGPD, art. 7º, IX), e você pode pedir a exclusão a qualquer momento.',
  },
  {
    title: 'Login e senha',
    text: 'Você entra por código no e-mail, por e-mail e senha ou com o Google. A senha fica guardada no provedor de autenticação apenas como um código irreversível (hash), que ninguém da administração consegue ver. O Google nos informa só o seu nome e o seu e-mail.',
  },
  {
    title: 'Suspensão de conta',
    text: 'Contas usadas para abuso, spam ou atividade ilegal podem ser suspensas pela administração. Os dados não são apagados por isso: peça a exportação ou a exclusão por e-mail.',
  },
  {
    title: 'Seus direitos (LGPD)',
    text: `Você pode acessar, corrigir, exportar e excluir seus dados, saber quem os trata e revogar consentimentos. Para excluir a conta, vá em Ajustes › Conta. Dúvidas? Escreva para ${settings.supportEmail}.`,
  },
];

import { lookup } from 'node:dns/promises';
import { BlockList, isIP } from 'node:net';

/** A reason, in words for the person who typed the address. */
export class Refusal extends Error {}

/**
 * Opens an address of the public internet; where it leads on is left to the caller. A name that points to an inner
 * network only after it was looked up finds no certificate for itself there, and nothing is asked.
 */
export async function openPublic(url: URL, signal: AbortSignal): Promise<Response> {
  const found = await lookup(url.hostname.replace(/^\[|\]$/g, ''), { all: true });
  if (!found.every(({ address }) => isPublic(address))) throw new Refusal('esse endereço não é público');
  return fetch(url, { signal, redirect: 'manual', headers: { 'user-agent': 'Velmora' } });
}

/** Networks of this machine, of its neighbours, and of no one in particular. */
const CLOSED_4 = [
  '0.0.0.0/8',
  '10.0.0.0/8',
  '100.64.0.0/10',
  '127.0.0.0/8',
  '169.254.0.0/16',
  '172.16.0.0/12',
  '192.0.0.0/24',
  '192.168.0.0/16',
  '198.18.0.0/15',
  '224.0.0.0/3',
];
/** The public part of the newer internet, and in it the networks that carry addresses of the older one. */
const OPEN_6 = ['2000::/3'];
const CLOSED_6 = ['2001::/32', '2002::/16'];

const closed4 = networks(CLOSED_4, 'ipv4');
const open6 = networks(OPEN_6, 'ipv6');
const closed6 = networks(CLOSED_6, 'ipv6');

export function isPublic(address: string): boolean {
  if (isIP(address) === 4) return !closed4.check(address);
  return open6.check(address, 'ipv6') && !closed6.check(address, 'ipv6');
}

function networks(ranges: string[], family: 'ipv4' | 'ipv6'): BlockList {
  const list = new BlockList();
  for (const range of ranges) {
    const [start = '', bits] = range.split('/');
    list.addSubnet(start, Number(bits), family);
  }
  return list;
}

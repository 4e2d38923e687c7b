import { lookup } from 'node:dns';
import type { IncomingMessage } from 'node:http';
import { request } from 'node:https';
import { BlockList, isIP, type LookupFunction } from 'node:net';

/** A reason, in words for the person who typed the address. */
export class Refusal extends Error {}

/**
 * Opens an address of the public internet. The name is looked up once, for the connection itself: a name that leads
 * elsewhere the second time finds nobody who asks a second time.
 */
export function openPublic(url: URL, signal: AbortSignal): Promise<IncomingMessage> {
  // An address written in numbers is never looked up.
  const host = url.hostname.replace(/^\[|\]$/g, '');
  if (isIP(host) && !isPublic(host)) return Promise.reject(notPublic());
  return new Promise((resolve, reject) => {
    request(
      url,
      { signal, agent: false, lookup: lookupPublic, headers: { 'user-agent': 'Velmora' } },
      resolve,
    )
      .on('error', reject)
      .end();
  });
}

const notPublic = () => new Refusal('esse endereço não é público');

const lookupPublic: LookupFunction = (host, options, done) =>
  lookup(host, { ...options, all: true }, (error, found) => {
    if (error) return done(error, []);
    if (!found.every(({ address }) => isPublic(address))) return done(notPublic(), []);
    if (options.all) return done(null, found);
    done(null, found[0]!.address, found[0]!.family);
  });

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

declare module '*.wasm' {
  const address: string;
  export default address;
}

declare module '*/AccessHandlePoolVFS' {
  export class AccessHandlePoolVFS {
    [call: string]: (...args: unknown[]) => number;
  }
}

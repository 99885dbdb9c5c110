// The library's parts, each a file that adds itself to the first one.
declare module 'node-forge/lib/forge' {
  export { default } from 'node-forge';
}
declare module 'node-forge/lib/asn1';
declare module 'node-forge/lib/rsa';

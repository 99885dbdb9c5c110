// Loaded with `import()` in the library's place, which would keep all that the library exports.
export { parsePhoneNumberFromString } from 'libphonenumber-js/mobile';

import { setLanguage } from './texts';

// Tests look for English texts unless they choose another language.
await setLanguage('en');

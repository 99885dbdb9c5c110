import { createRoot } from 'react-dom/client';
import { type Language, setLanguage } from '@/l10n/texts';
import '../foundation/tokens.css';
import { Gallery } from './gallery';
import './gallery.css';

const language = new URLSearchParams(location.search).get('language') ?? 'en';
const root = document.getElementById('root');
setLanguage(language as Language).then(() => {
  if (root) createRoot(root).render(<Gallery />);
});

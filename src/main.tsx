import '@/design/tokens.css';
import { createRoot } from 'react-dom/client';
import { App } from '@/shell/app';
import '@/shell/registrations';

const root = document.getElementById('root');
if (root) createRoot(root).render(<App />);

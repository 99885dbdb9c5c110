import { createRoot } from 'react-dom/client';
import { keepOnPhone } from '@/shell/update';

const root = document.getElementById('root');
if (root) createRoot(root).render(<p>Tavik</p>);
keepOnPhone();

import { BasicButton } from '../buttons/button';
import { messenger } from '../feedback/messenger';
import { MessengerHost } from '../feedback/messenger-host';
import type { Samples } from './samples';

const actions: Record<string, () => void> = {
  'A plain message': () => messenger.showSnackbar({ message: 'Connexion perdue' }),
  'An error': () => messenger.showErrorSnackbar(),
  'An error with a cross': () =>
    messenger.showErrorSnackbar('Le montant dépasse votre plafond journalier.', { closable: true }),
  'A success': () => messenger.showSuccessSnackbar('Transfert effectué'),
  'A dialog': () =>
    void messenger.showDialog({
      title: 'Supprimer ce favori ?',
      description: 'Vous pourrez l’ajouter de nouveau à tout moment.',
      negativeButtonText: 'Annuler',
      positiveButtonText: 'Supprimer',
      positiveCallback: (close) => {
        close();
        messenger.showSuccessSnackbar('Favori supprimé');
      },
    }),
  'A wait': () => messenger.cover(new Promise((end) => setTimeout(end, 2500)), 'hides'),
};

export const samples: Samples = {
  'Shown over every page': () => (
    <div style={{ display: 'grid', gap: 8 }}>
      <MessengerHost />
      {Object.entries(actions).map(([label, show]) => (
        <BasicButton
          key={label}
          buttonType="outlined"
          buttonColor="secondary"
          label={label}
          onPressed={show}
        />
      ))}
    </div>
  ),
};

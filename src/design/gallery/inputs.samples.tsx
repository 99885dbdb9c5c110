import { useState } from 'react';
import { AmountInput } from '../inputs/amount-input';
import { AutocompleteInput } from '../inputs/autocomplete-input';
import { CodeField } from '../inputs/code-field';
import { DropdownInput } from '../inputs/dropdown-input';
import { BasicInput } from '../inputs/input';
import { SelectCurrencyWidget } from '../inputs/select-currency';
import type { Samples } from './samples';

const currencies = ['MAD', 'EUR', 'XOF'].map((value) => ({ value, label: value }));

export const samples: Samples = {
  'Text field': function Live() {
    const [text, setText] = useState('');
    return (
      <BasicInput
        labelText="Nom de famille"
        hintText="Comme sur votre carte"
        value={text}
        onChanged={setText}
        capitalizeWords
      />
    );
  },
  'Filled, read only, disabled': () => (
    <div className="gallery-stack">
      <BasicInput labelText="Prénom" value="Amina" />
      <BasicInput
        labelText="Date"
        value="03/03/1985"
        readOnly
        suffixIconPath="atom_primaryicon_monthcalendar_outlined.svg"
      />
      <BasicInput labelText="Numéro" value="0612345678" enabled={false} />
      <BasicInput labelText="Ville" value="" enabled={false} />
    </div>
  ),
  'In error: empty, filled': () => (
    <div className="gallery-stack">
      <BasicInput labelText="Code postal" value="" errorText="Ce champ est obligatoire" />
      <BasicInput
        labelText="Adresse électronique"
        value="amina@"
        keyboardType="email"
        errorText="Cette adresse n’est pas complète. Elle ressemble à prenom@exemple.com, sans blanc."
      />
    </div>
  ),
  'Search, without a label': function Live() {
    const [text, setText] = useState('');
    return (
      <BasicInput
        label="Rechercher"
        hintText="Rechercher"
        value={text}
        onChanged={setText}
        suffixIconPath="atom_primaryicon_search_outlined.svg"
      />
    );
  },
  'Several lines': function Live() {
    const [text, setText] = useState('');
    return (
      <BasicInput labelText="Votre message" value={text} onChanged={setText} maxLines={4} maxLength={300} />
    );
  },
  Amounts: function Live() {
    const [whole, setWhole] = useState('12500');
    const [decimals, setDecimals] = useState('');
    return (
      <div className="gallery-stack">
        <AmountInput
          title="Montant du transfert"
          value={whole}
          onChanged={setWhole}
          isValid={Number(whole) >= 500}
          currency="FCFA"
          messageText="Entre 500 et 1 500 000 FCFA"
        />
        <AmountInput
          title="Montant de la recharge"
          value={decimals}
          onChanged={setDecimals}
          decimals={2}
          currency="MAD"
          isValid={false}
          messageText="Ce montant dépasse votre solde"
        />
      </div>
    );
  },
  'Choice from a menu': function Live() {
    const [currency, setCurrency] = useState<string>();
    return (
      <div className="gallery-stack">
        <DropdownInput
          labelText="Devise du destinataire"
          items={currencies}
          selectedValue={currency}
          onChanged={setCurrency}
        />
        <DropdownInput
          labelText="Ma devise"
          items={currencies}
          selectedValue="MAD"
          onChanged={setCurrency}
          selectable={false}
        />
        <DropdownInput labelText="Devise" items={[]} onChanged={setCurrency} />
        <DropdownInput
          labelText="Devise"
          items={currencies}
          onChanged={setCurrency}
          errorText="Ce champ est obligatoire"
        />
      </div>
    );
  },
  'A code that was sent; a wrong one': function Live() {
    const [code, setCode] = useState('25');
    return (
      <CodeField
        length={4}
        label="Code"
        value={code}
        onChanged={setCode}
        errorText={code.length === 4 ? 'Ce code est incorrect' : undefined}
      />
    );
  },
  'Suggestions while typing': function Live() {
    const [text, setText] = useState('');
    const countries = ['Maroc', 'Mali', 'Mauritanie', 'Sénégal'];
    return (
      <AutocompleteInput
        labelText="Pays"
        value={text}
        onChanged={setText}
        optionsBuilder={(typed) =>
          countries.filter((name) => name.toLowerCase().startsWith(typed.toLowerCase()))
        }
        displayStringForOption={(name) => name}
      />
    );
  },
  'Currencies of a transfer abroad': function Live() {
    const [chosen, setChosen] = useState<string>();
    return (
      <SelectCurrencyWidget
        currency={['MAD']}
        receiverCurrency={['EUR', 'XOF']}
        selectedReceiverCurrency={chosen}
        onSelected={(_, receiver) => setChosen(receiver)}
        onNext={chosen ? () => {} : undefined}
      />
    );
  },
};

import { useState } from 'react';
import { CategoryChips } from '../buttons/category-chips';
import { FilterChipButton } from '../buttons/filter-chip-button';
import { SegmentButton } from '../buttons/segment-button';
import { ReviewRating } from '../text/review-rating';
import { photo } from './photo';
import type { Samples } from './samples';

const categories = ['Tout', 'Recharges', 'Factures', 'Transferts', 'Paiements marchands'].map((label) => ({
  label,
}));
const periods = ['7 derniers jours', '30 derniers jours', 'Cette année'].map((label) => ({ label }));

export const samples: Samples = {
  'Checkboxes and radio buttons': () => (
    <fieldset>
      <label className="gallery-row">
        <input type="checkbox" defaultChecked /> J’accepte les conditions
      </label>
      <label className="gallery-row">
        <input type="checkbox" /> Recevoir les offres
      </label>
      <label className="gallery-row">
        <input type="radio" name="account" defaultChecked /> Compte principal
      </label>
      <label className="gallery-row">
        <input type="radio" name="account" /> Épargne
      </label>
      <label className="gallery-row">
        <input type="radio" name="account" disabled /> Compte bloqué
      </label>
    </fieldset>
  ),
  'Category chips': function Live() {
    const [selected, setSelected] = useState(categories.slice(0, 1));
    return (
      <CategoryChips items={categories} selectedItems={selected} onSelected={(item) => setSelected([item])} />
    );
  },
  'Chips with pictures': () => (
    <CategoryChips
      items={[
        { label: 'Sport', thumbnail: { value: photo(120) } },
        { label: 'Musique', thumbnail: {} },
      ]}
      onSelected={() => {}}
    />
  ),
  Filter: function Live() {
    const [selected, setSelected] = useState('30 derniers jours');
    return (
      <p className="gallery-row">
        <FilterChipButton
          label="Période"
          items={periods}
          selectedLabel={selected}
          onSelected={({ label }) => setSelected(label)}
        />
        <FilterChipButton label="Période" items={[]} onSelected={() => {}} />
      </p>
    );
  },
  Stars: function Live() {
    const [rating, setRating] = useState(3);
    return <ReviewRating label="Votre note" rating={rating} onChanged={setRating} />;
  },
  Segments: function Live() {
    const [selected, setSelected] = useState(0);
    return (
      <div className="gallery-stack">
        <SegmentButton
          segments={[{ label: 'À payer' }, { label: 'Payées' }]}
          selectedIndex={selected}
          onChanged={setSelected}
        />
        <SegmentButton
          segments={[
            { label: 'Mobile', icon: 'atom_primaryicon_phone.svg' },
            { label: 'Argent', icon: 'atom_primaryicon_cash_outlined.svg' },
          ]}
          selectedIndex={selected}
          onChanged={setSelected}
        />
      </div>
    );
  },
};

import { useState } from 'react';
import { BasicButton } from '../buttons/button';
import { SnapCarousel } from '../layout/snap-carousel';
import { Icon } from '../pictures/icon';
import { Zoom } from '../pictures/zoom';
import { ExpandableDescription } from '../text/expandable-description';
import { SafeHtml } from '../text/safe-html';
import type { Samples } from './samples';

const short = '<p>Valable <b>30 jours</b>.</p>';
const long = `<p>Le forfait comprend <b>20 Go</b> d’internet, des appels illimités et 500 SMS.</p>
<ul><li>Sans engagement</li><li>Renouvelé chaque mois</li></ul>
<p>Voir les <a href="https://www.example.com/conditions">conditions</a> ou appeler le <a href="tel:777">777</a>.</p>`;
const hostile = `<img src="x" onerror="document.title='hacked'"><a href="javascript:document.title='hacked'">Un lien</a>
<a href="sms:8000?body=OUI">Un SMS</a> <a href="/api/logout">Une adresse de l’app</a> <a href="mailto:aide@example.com">Un courriel</a>
<map name="m"><area shape="default" href="https://www.example.com" alt="Une zone"></map>
<p style="position:fixed;inset:0;text-align:end;pointer-events:none">↘</p><form><input value="1234"></form>`;

export const samples: Samples = {
  'Server HTML': () => <SafeHtml html={long} />,
  'Hostile HTML': () => <SafeHtml html={hostile} />,
  'Description: short, long, changing': function Live() {
    const [text, setText] = useState(short);
    return (
      <div className="gallery-stack">
        <ExpandableDescription description={short} />
        <ExpandableDescription description={long} buttonColor="secondary" />
        <ExpandableDescription description={text} />
        <BasicButton
          label="Changer le texte"
          buttonType="outlined"
          onPressed={() => setText(text === short ? long : short)}
        />
      </div>
    );
  },
  Carousel: () => (
    <SnapCarousel label="Offres">
      {['20 Go', '50 Go', '100 Go', 'Illimité'].map((name) => (
        <button key={name} type="button" className="gallery-card">
          {name}
        </button>
      ))}
    </SnapCarousel>
  ),
  'Pinch to zoom': () => (
    <div className="gallery-card">
      <Zoom>
        <Icon name="illustration_success.svg" size={120} />
      </Zoom>
    </div>
  ),
};

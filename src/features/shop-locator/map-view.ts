import { LngLatBounds, Map as MapLibre, Marker, NavigationControl, setWorkerUrl } from 'maplibre-gl';
import 'maplibre-gl/dist/maplibre-gl.css';
import workerUrl from 'maplibre-gl/dist/maplibre-gl-worker.mjs?url';
import { plainText } from '@/core/text';
import { S } from '@/l10n/texts';
import type { Point } from '@/platform/position';
import styles from './store-map.module.css';
import { nameOf, pointOf, type Store } from './stores';

setWorkerUrl(workerUrl);

const CLOSEST_ZOOM = 18;
/** A few streets around the customer stay in view, however near the first store is. */
const FIRST_ZOOM = 14;
/** In pixels. */
const MARKER_SIZE = 40;

/** The stores and the customer on a map. Making it throws where there is no WebGL. */
export class MapView {
  readonly #map: MapLibre;
  readonly #onOpen: (store: Store) => void;
  readonly #markers = new Map<Store, Marker>();
  #stores: Store[] = [];
  #customer?: Marker;

  constructor(
    container: HTMLElement,
    style: string,
    onOpen: (store: Store) => void,
    onFailure: (error: unknown) => void,
  ) {
    this.#onOpen = onOpen;
    const locale = {
      'Map.Title': S.label_map,
      'NavigationControl.ZoomIn': S.label_zoom_in,
      'NavigationControl.ZoomOut': S.label_zoom_out,
      'NavigationControl.ResetBearing': S.label_turn_north,
    };
    this.#map = new MapLibre({ container, style, locale, maxZoom: CLOSEST_ZOOM, attributionControl: {} });
    this.#map.addControl(new NavigationControl(), 'top-left');
    this.#map.on('moveend', () => this.#placeMarkers());
    // Once the style is there, a failure is only a missing tile.
    let hasStyle = false;
    this.#map.once('style.load', () => {
      hasStyle = true;
    });
    this.#map.on('error', ({ error }) => hasStyle || onFailure(error));
  }

  /** The first time, the camera takes in the customer and the first store. */
  show(position: Point, stores: Store[]): void {
    this.#stores = stores;
    if (!this.#customer) {
      const element = Object.assign(document.createElement('div'), { className: styles.customer });
      element.setAttribute('aria-hidden', 'true');
      this.#customer = new Marker({ element }).setLngLat(position).addTo(this.#map);
      const bounds = new LngLatBounds()
        .extend(position)
        .extend(stores.map(pointOf).find(Boolean) ?? position);
      this.#map.fitBounds(bounds, { padding: 50, maxZoom: FIRST_ZOOM, animate: false });
    }
    this.#customer.setLngLat(position);
    this.#placeMarkers();
  }

  goTo(center: Point): void {
    this.#map.easeTo({ center, zoom: CLOSEST_ZOOM, bearing: 0, pitch: 0 });
  }

  remove(): void {
    // The library keeps the error that stops its workers, and that error's stack would keep the whole closed page.
    const { stackTraceLimit } = Error;
    Error.stackTraceLimit = 0;
    try {
      this.#map.remove();
    } finally {
      Error.stackTraceLimit = stackTraceLimit;
    }
  }

  /** Only stores in view get a marker, and of those that would cover each other the first: thousands cost as few do. */
  #placeMarkers(): void {
    const bounds = this.#map.getBounds();
    const taken: ReturnType<MapLibre['project']>[] = [];
    const gone = new Map(this.#markers);
    for (const store of this.#stores) {
      const point = pointOf(store);
      if (!point || !bounds.contains(point)) continue;
      const pixel = this.#map.project(point);
      if (taken.some(({ x, y }) => Math.max(Math.abs(x - pixel.x), Math.abs(y - pixel.y)) < MARKER_SIZE))
        continue;
      taken.push(pixel);
      if (!gone.delete(store)) this.#markers.set(store, this.#mark(store, point));
    }
    for (const [store, marker] of gone) {
      marker.remove();
      this.#markers.delete(store);
    }
  }

  #mark(store: Store, point: Point): Marker {
    const element = Object.assign(document.createElement('button'), {
      type: 'button',
      className: styles.marker,
      ariaLabel: plainText(nameOf(store)),
      onclick: () => this.#onOpen(store),
    });
    return new Marker({ element, anchor: 'bottom' }).setLngLat(point).addTo(this.#map);
  }
}

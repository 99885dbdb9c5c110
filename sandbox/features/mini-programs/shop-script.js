// The shop's own script, as a partner would write it.
const appInfo = { appId: 'chez-adjoua', appVerType: 0, appType: 0, version: '1.0.0' };
const element = (id) => document.getElementById(id);
const rows = [...document.querySelectorAll('[data-price]')];
const count = (row) => row.querySelector('output');
/**
 * `dataset.price` and the output's value are strings, which the multiplication turns into numbers:
 * two at 4500 and one at 1200 make 10200.
 */
const total = () => rows.reduce((sum, row) => sum + row.dataset.price * count(row).value, 0);

/**
 * Stays undefined until sign-in succeeds; `draw` and the pay button both test for that.
 */
let msisdn;
let orderId = crypto.randomUUID();
let isPaid = false;

/**
 * Derives what the page shows from `msisdn`, `isPaid` and the counts, so call it after changing
 * any of them.
 */
function draw() {
  element('total').textContent = `${total().toLocaleString('fr')} FCFA`;
  element('login').hidden = msisdn !== undefined;
  element('pay').disabled = total() === 0;
  element('pay').hidden = isPaid;
  element('paid').hidden = element('again').hidden = !isPaid;
  for (const button of document.querySelectorAll('[data-price] button')) button.disabled = isPaid;
}
draw();

// The page's `frame-ancestors` let only the app frame it.
const messenger = new Penpal.WindowMessenger({ remoteWindow: parent, allowedOrigins: ['*'] });
const tavik = await Penpal.connect({
  messenger,
  methods: {
    // Asks the shop's server whether the order is paid, as the app's call carries no result.
    async miniToFront() {
      ({ isPaid } = await (await fetch(`/order?id=${orderId}`)).json());
      draw();
    },
  },
}).promise;
// For trying the app's methods from the console.
window.tavik = tavik;

async function logIn() {
  const call = { appInfo, params: {} };
  // Each call depends on the one before. An empty object stands in for a skipped one, so a failure
  // at any point ends without `userInfo` and shows the message.
  const isActive = (await tavik.checkSession(call)).status === 'active';
  const { token } = isActive ? await tavik.login(call) : {};
  const { userInfo } = token ? await tavik.getUserProfile(call) : {};
  element('failed').hidden = Boolean(userInfo);
  if (!userInfo) return;
  msisdn = userInfo.msisdn;
  const title = document.querySelector('h1');
  title.textContent = `${title.dataset.hello} ${userInfo.name}`;
  draw();
}

element('login').onclick = logIn;

for (const row of rows) {
  row.onclick = ({ target }) => {
    if (!target.matches('button')) return;
    // The button's value is -1 or 1, and the count stops at zero.
    count(row).value = Math.max(0, Number(count(row).value) + Number(target.value));
    draw();
  };
}

element('pay').onclick = async () => {
  element('pay').disabled = true;
  if (msisdn === undefined) await logIn();
  // Sign-in failed, so drawing again re-enables the button for another try.
  if (msisdn === undefined) return draw();
  const params = { orderId, amount: String(total()), currency: 'XOF', msisdn };
  await tavik.jsEvent({ apiName: 'makePayment', appInfo, params });
};

element('again').onclick = () => {
  for (const row of rows) count(row).value = 0;
  // A paid id is refused by the server, so another purchase needs a new one.
  orderId = crypto.randomUUID();
  isPaid = false;
  draw();
};

element('terms').onclick = () =>
  tavik.jsEvent({
    apiName: 'goToDestination',
    appInfo,
    params: { routeName: '/termsAndConditionsPagePath', body: { screenName: 'TERMS' } },
  });

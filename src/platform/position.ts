/** Whether the app may know where the phone is; asks the customer who hasn't been asked yet. */
export async function mayKnowPosition(): Promise<boolean> {
  const permission = await navigator.permissions.query({ name: 'geolocation' });
  if (permission.state === 'prompt') {
    await new Promise((resolve) => {
      permission.addEventListener('change', resolve, { once: true });
      navigator.geolocation.getCurrentPosition(resolve, resolve);
    });
  }
  return permission.state === 'granted';
}

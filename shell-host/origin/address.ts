/**
 * Stock Chromium knows no `app://veltrana`. Its pages come from a loopback origin with a lasting name instead, and
 * every address is rewritten on its way in and out: `app://veltrana/x` is `https://veltrana.app.localhost/x`.
 * The scripts inside the page use the same map, so this module imports nothing.
 */
export function createAddressMap(schemes: readonly string[]) {
  const names = schemes.map((scheme) => scheme.replaceAll('.', '\\.')).join('|') || '(?!)';
  const ownAddress = new RegExp(`^(${names})://([\\w.-]+)`, 'i');
  const webAddress = new RegExp(`^https://([\\w.-]+)\\.(${names})\\.localhost(?::443)?(?=[/?#]|$)`, 'i');

  return {
    schemes,
    toWeb: (address: string) => address.replace(ownAddress, 'https://$2.$1.localhost'),
    toApp: (address: string) => address.replace(webAddress, '$2://$1'),
  };
}

/*
 * Creates one identity adapter on the settings store and exports its functions, so that importers
 * share the same instance.
 */
import { createIdentityAdapter } from '../shared/identity-adapter';
import { store } from './store';

const identity = createIdentityAdapter(store);

export const getIdentityHeaders = identity.getHeaders;
export const onIdentityChanged = identity.onChanged;
export const refreshIdentity = (force = false) => identity.refresh({ force });
export const resetIdentity = () => identity.reset();

/*
 * Starts the backend with settings from the environment and, on SIGTERM or SIGINT, stops it before
 * the process exits.
 */
import { readSettings } from './settings';
import { startBackend } from './startBackend';

const { addresses, stop } = await startBackend(readSettings(process.env));
console.log(`The backend answers at ${addresses.backendUrl}`);

const end = () => void stop().then(() => process.exit(0));
process.once('SIGTERM', end);
process.once('SIGINT', end);

import { runBackend } from './run';

const { addresses, stop } = await runBackend();
console.log(`ready: ${addresses.backendUrl}`);

const end = () => void stop().then(() => process.exit(0));
process.once('SIGTERM', end);
process.once('SIGINT', end);

import type { AnyRouter } from '@trpc/server';
import type { SearchDocument } from '@veltrana/shared/search/documents';

import type { Auth } from './authentication/auth';
import type { SocialAccounts } from './authentication/socialAccounts';
import type { ExportedFile } from './data-export/exportedFile';
import type { Database } from './database';
import type { Events } from './events/events';
import type { Html } from './html';
import type { Mailbox } from './mailbox/mailbox';
import type { Reports } from './reports/reports';
import type { SearchService } from './search/service';
import type { Addresses, Settings } from './settings';
import type { Switches } from './switches/switches';
import type { Storage, StoredFile } from './uploads/storage';

/** A part of the platform. Its folder holds what it knows; `router.ts` names it in one line. */
export type Area = {
  procedures?: AnyRouter;
  /** SQL statements in the order in which databases met them: append, never edit. */
  tables?: readonly string[];
  /** Sample data for a database that has not seen this area yet, in the order of `router.ts`. */
  fill?: (backend: Backend) => Promise<void> | void;
  /**
   * What a student learns with: for the sample student, and for an account that is to show the program, once or again.
   * It comes after `fill`, in the order of `router.ts`, so it may name rows of the areas before. What the area's tables
   * held for their `userId` is gone by then, with all that hangs on it; what belongs to nobody or to somebody else goes
   * into `fill`. Answers the number of entries.
   */
  fillStudent?: (userId: string, backend: Backend) => number;
  /** Uploads that the page may ask for by name. */
  uploads?: Record<string, UploadRoute>;
  /** What of a user's data belongs into their export. */
  exportFiles?: (userId: string, backend: Backend) => Promise<ExportedFile[]> | ExportedFile[];
  /** What of this area a search finds for somebody. Whatever is missing here stays hidden from them. */
  searchDocuments?: (userId: string, backend: Backend) => readonly SearchDocument[];
  /**
   * What developers may let happen to somebody from the backend's front page, by its title there, as if another part
   * of the platform or another person had done it. Open pages hear of it from the functions that do it.
   */
  happenings?: Record<string, (userId: string, backend: Backend) => void>;
  /** Further forms on the front page. */
  controls?: (backend: Backend) => Html;
  /** Plain requests by method and path; a path that ends in `/*` takes everything below it. */
  routes?: Record<string, Route>;
};

export type Route = (request: Request, backend: Backend) => Promise<Response> | Response;

/** One kind of upload that the page may ask for by name. */
export type UploadRoute = {
  /** Accepted media types with the most bytes a file may have. */
  accepts: Record<string, number>;
  maxFiles: number;
  /**
   * Gives the stored file its place; the answer reaches the page as the file's `serverData`. When it got lost on its
   * way, the page sends the file again, which must not give it a second place.
   */
  place: (file: StoredFile, backend: Backend, request: Request) => unknown;
};

/** What the areas share while the backend runs. */
export type Backend = {
  addresses: Addresses;
  areas: Readonly<Record<string, Area>>;
  auth: Auth;
  db: Database;
  events: Events;
  /** For staff who look at a customer's account: nothing that is asked here can change anything. */
  isReadOnly: boolean;
  mailbox: Mailbox;
  reports: Reports;
  searchService: SearchService;
  settings: Settings;
  socialAccounts: SocialAccounts;
  storage: Storage;
  switches: Switches;
};

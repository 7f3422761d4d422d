/** Constants that the build writes into the main process and the bridge script. */
interface ImportMetaEnv {
  readonly NEXT_PUBLIC_WEBAPP_FORMBRICKS_APP_URL?: string;
  readonly NEXT_PUBLIC_WEBAPP_FORMBRICKS_ENVIRONMENT_ID?: string;
  readonly NEXT_PUBLIC_WEBAPP_POSTHOG?: string;
  readonly APP_VERSION: string;
  readonly BACKEND_URL: string;
  readonly DEPLOYMENT_ENVIRONMENT: string;
  readonly WEBAPP_URL: string;
  readonly WEBSITE_URL: string;
  readonly WORKTREE_SLOT?: string;
}

interface ImportMeta {
  readonly env: ImportMetaEnv;
}

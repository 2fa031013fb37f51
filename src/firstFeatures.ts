import type { Class } from './core/requireModule.ts';

/** What each feature says about itself. The screens of many follow later. */
import.meta.glob('./features/*/feature.ts', { eager: true });

/**
 * What the loading screen and the first choice need, and all managers, for the game begins with them.
 * Widgets in the layouts of these screens belong here, too.
 */
export const files = import.meta.glob<Record<string, Class>>(
  [
    './{*,ui/*,render/*,people/*,features/*}/mgr*.ts',
    './{*,ui/*,render/*,people/*,features/*}/{BaseFacade,Director,GameStatistics,PanelLoading,PanelRoleSelect,PanelWait}.ts',
    '!./devtools/*.ts',
    '!./**/*.test.ts',
  ],
  { eager: true },
);

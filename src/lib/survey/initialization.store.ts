import { create } from 'zustand';

/** How far the survey tool's setup has come. It stays pending where the tool is not set up at all. */
type Initialization = {
  initialitationState: 'pending' | 'success' | 'error';
  setInitializationState: (state: Initialization['initialitationState']) => void;
  wasInitialized: () => boolean;
};

export const useInitializationStore = create<Initialization>((set, get) => ({
  initialitationState: 'pending',
  setInitializationState: (initialitationState) => set({ initialitationState }),
  wasInitialized: () => get().initialitationState === 'success',
}));

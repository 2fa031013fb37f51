/** The first script where there is no page: it makes one, and then the game begins as everywhere. */
import './engine/host/install.ts';
import './Main.ts';

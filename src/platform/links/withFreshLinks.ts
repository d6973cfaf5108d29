// Runs when the native projects are written, never in the application.
import { type ConfigPlugin, withMainActivity } from 'expo/config-plugins';

const creation = '    super.onCreate(null)\n';

// Android keeps the link with what it restores, and in its list of recent applications.
const dropOldLink = `    val isFromRecents = intent.flags and android.content.Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY != 0
    if (savedInstanceState != null || isFromRecents) intent.data = null
`;

// When Android has ended the program meanwhile, nobody hears of a new link: it is asked for at the start.
const keepNewLink = `
  override fun onNewIntent(intent: android.content.Intent) {
    super.onNewIntent(intent)
    setIntent(intent)
  }
`;

/** Has Android start the application with a link only when the user has just followed it. */
export const withFreshLinks: ConfigPlugin = (config) =>
  withMainActivity(config, (project) => {
    const { contents } = project.modResults;
    if (contents.includes(dropOldLink)) return project;
    const [before, after, ...others] = contents.split(creation);
    if (after === undefined || others.length > 0) throw new Error('MainActivity is made in another way by now');
    project.modResults.contents = `${before}${dropOldLink}${creation}${after.replace('  }\n', `  }\n${keepNewLink}`)}`;
    return project;
  });

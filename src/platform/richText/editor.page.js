// Runs in the editor's page, beside Quill and with `settings`. Scripts that follow may add commands and tell events.
const quill = new Quill('#editor', {
  placeholder: settings.placeholder,
  modules: { toolbar: false, history: { userOnly: true } },
});
quill.root.role = 'textbox';
quill.root.ariaMultiLine = 'true';
quill.root.ariaLabel = settings.placeholder;

const tell = (event, data) => ReactNativeWebView.postMessage(JSON.stringify({ event, data }));

/** What the application can ask for by name. */
const commands = {
  getContents: () => quill.getContents(),
  /** What was there before can't be brought back by undoing. */
  setContents(contents) {
    quill.setContents(contents);
    quill.history.clear();
  },
  format: (name, value) => quill.format(name, value, 'user'),
  focus: () => quill.focus(),
  blur: () => quill.blur(),
};

let toldFormats = '{}';
const tellFormats = () => {
  const range = quill.getSelection();
  if (!range) return;
  const formats = quill.getFormat(range);
  if (JSON.stringify(formats) === toldFormats) return;
  toldFormats = JSON.stringify(formats);
  tell('formats', formats);
};

window.runCommand = ({ key, name, values }) => {
  try {
    tell('answer', { key, answer: commands[name](...values) });
  } catch (error) {
    tell('answer', { key, error: String(error) });
  }
  tellFormats();
};

quill.on('text-change', () => tell('change', { html: quill.root.innerHTML, contents: quill.getContents() }));
quill.on('editor-change', tellFormats);
quill.root.addEventListener('focus', () => tell('focus'));
quill.root.addEventListener('blur', () => tell('blur'));

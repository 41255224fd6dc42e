// The browser that the driver starts, as a script for gjs: a bare web view that prints what its page complains of.
// WebKit's own MiniBrowser takes no script to run first, and its tool bar is wider than a phone.

/** Begins each printed line. The rest of the line is JSON. */
export const REPORT_PREFIX = 'page says ';

// Runs in every frame before the page's own scripts. Under automation WebKit shows its console to nobody.
const REPORT_PROBLEMS = `{
  const report = (text) => webkit.messageHandlers.report.postMessage(text);
  const describe = ({ message, filename, lineno, colno, target }) =>
    message ? message + ' (' + [filename, lineno, colno].join(':') + ')' : 'Failed to load ' + (target.src ?? target.href);
  addEventListener('error', (event) => report(describe(event)), true);
  addEventListener('unhandledrejection', ({ reason }) => report('Unhandled rejection: ' + reason));
  for (const level of ['error', 'warn']) {
    console[level] = (...parts) => report('console.' + level + ': ' + parts.map(String).join(' '));
  }
}`;

export function browserScript(width: number, height: number): string {
  return `
    imports.gi.versions.Gtk = '3.0';
    imports.gi.versions.WebKit2 = '4.1';
    const { Gtk, WebKit2 } = imports.gi;
    Gtk.init(null);
    const context = WebKit2.WebContext.get_default();
    const view = new WebKit2.WebView({ web_context: context, is_controlled_by_automation: true });

    // Else every error of a file reads "Script error.".
    view.get_settings().allow_file_access_from_file_urls = true;

    const report = (json) => print('${REPORT_PREFIX}' + json);
    const content = view.get_user_content_manager();
    content.add_script(new WebKit2.UserScript(${JSON.stringify(REPORT_PROBLEMS)},
      WebKit2.UserContentInjectedFrames.ALL_FRAMES, WebKit2.UserScriptInjectionTime.START, null, null));
    content.connect('script-message-received', (_, sent) => report(sent.get_js_value().to_json(0)));
    content.register_script_message_handler('report');
    view.connect('load-failed', (_, _event, uri, error) => report(JSON.stringify(uri + ': ' + error.message)));

    new Gtk.Window({ default_width: ${width}, default_height: ${height}, decorated: false, child: view }).show_all();
    context.set_automation_allowed(true);
    context.connect('automation-started', (_, session) => {
      const info = new WebKit2.ApplicationInfo();
      info.set_version(WebKit2.get_major_version(), WebKit2.get_minor_version(), WebKit2.get_micro_version());
      session.set_application_info(info);
      session.connect('create-web-view', () => view);
    });
    Gtk.main();`;
}

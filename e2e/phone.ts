/*
 * Runs the bundle in a separate JavaScript context of Node, whose globals stand for the native
 * side, and returns functions that look at, press and fill the views it renders. startPhone joins
 * the parts: rendered trees and touches go through showViews, the app's requests through connect,
 * downloads through keepFiles, and printing, sharing and alerts through openDialogs. Logged
 * warnings, uncaught errors, failure texts and missing native functions collect in one faults
 * array, which the caller has to check. After an action, settle asks the network, the screen and
 * the dialogs whether something is still going on. The lists of native members are read from the
 * installed packages when this module loads.
 */
import { randomUUID } from 'node:crypto';
import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { createContext, runInContext } from 'node:vm';

import { root } from '../scripts/packages.mjs';

/**
 * Simulates the native side of a phone (modules, network, views and touches), so that the app's real bundle runs in
 * Node. This finds exceptions, and calls of functions that the native modules don't have. It can't show layout (every
 * view has the same size), how texts look in their real fonts, or what the phone's own JavaScript engine makes of the
 * code.
 */

export type Platform = 'android' | 'ios';

/** React clones a view for every change, but keeps its handle. */
export type View = { name: string; props: Record<string, any>; children: View[]; handle: object };

type Members = Record<string, unknown>;

const SCREEN = { width: 390, height: 844, scale: 3, fontScale: 1 };
const FRAME = { x: 0, y: 0, width: SCREEN.width, height: SCREEN.height };
const INSETS = { top: 47, right: 0, bottom: 34, left: 0 };
/**
 * Views all measure as starting at 0, 0, so this point lies inside whichever one is pressed.
 */
const TOUCH = { identifier: 0, target: 1, pageX: 5, pageY: 5, locationX: 5, locationY: 5 };

const nothing = () => undefined;
const wait = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

type Start = {
  bundle: string;
  apiUrl: string;
  /** The app's current time. */
  now: string;
};

/**
 * Starts the app and returns at once, before anything needs to be visible; see does the waiting.
 * The parts are made in this order because files count their downloads through the network,
 * dialogs look up the files' addresses, and the screen reports windows that close while a dialog
 * is leaving.
 */
export function startPhone(platform: Platform, { bundle, apiUrl, now }: Start) {
  const faults: string[] = [];
  // Holds getters, not modules: the bundle registers them while it runs, and calling one returns
  // the module. So tell works only after the bundle has run.
  const callable: Record<string, () => any> = {};
  /** Emits a native event. */
  const tell = (event: string, data?: unknown) => callable.RCTDeviceEventEmitter!().emit(event, data);

  /** Failures are faults, and digits that schools don't write. */
  const read = (text?: string) => {
    // Matches texts that start with one of two Arabic phrases for a failure, and Arabic-Indic
    // digits anywhere. The whole screen is read again at each commit, so a text already listed
    // isn't added twice.
    if (text && /^(تعذّر|حدث خطأ)|[٠-٩]/.test(text) && !faults.includes(text)) faults.push(text);
  };

  const network = connect(platform, tell);
  const files = keepFiles(network.during);
  const dialogs = openDialogs(platform, files.addresses, read);
  const screen = showViews(read, () => dialogs.areLeaving() && faults.push('A window closed below a dialog'));
  const answers: Record<string, Members> = {
    ...usualAnswers(),
    ...dialogs.modules,
    Networking: network.module,
    FileSystem: files.module,
  };

  // Returning null tells the app that a development module doesn't exist. Other names get a module
  // in any case, whose unlisted members do nothing, so a missing function of React Native's own
  // modules isn't noticed here, unlike with expoModule.
  const reactModule = (name: string) => {
    if (/Dev(Launcher|Menu|Settings)|ExpoGo/.test(name)) return null;
    return new Proxy({ getConstants: () => ({}), ...answers[name] } as Members, {
      get: (module, key) => module[key as string] ?? nothing,
    });
  };

  const expo: Record<string, any> = { getViewConfig: () => ({ validAttributes: {}, directEventTypes: {} }) };
  const expoModule = (name: string) => {
    const members = nativeModules[platform].get(name);
    if (!members) return undefined;
    const module = Object.assign(new expo.NativeModule(), { __expo_module_name__: name });
    for (const [member, kind] of members) module[member] = standIns[kind];
    Object.assign(module, answers[name]);
    return new Proxy(module, {
      // Reading a missing name is a fault only if it ends in Async or is a function on one of the
      // platforms; other names, such as optional constants, just give undefined. A key that is
      // present with the value undefined, like isAvailableAsync of ExpoSharing, is no fault
      // either.
      get(_, key) {
        if (typeof key === 'string' && !(key in module) && isFunction(name, key))
          faults.push(`${name} has no ${key} on ${platform}`);
        return module[key];
      },
    });
  };

  // A new context has the language's own built-ins but no timers, console or encoders, so they are
  // passed in. Objects created out here keep the prototypes of Node's main context, so an
  // instanceof check inside the bundle can fail for them.
  const context = createContext({
    console,
    setTimeout,
    clearTimeout,
    setInterval,
    clearInterval,
    setImmediate,
    clearImmediate,
    queueMicrotask,
    requestAnimationFrame: (draw: () => void) => setTimeout(draw, 16),
    cancelAnimationFrame: clearTimeout,
    TextEncoder,
    atob,
    btoa,
    expo,
    nativePerformanceNow: () => performance.now(),
    // React Native logs warnings as level 2 and errors as level 3, so both are faults, while plain
    // logs pass silently.
    nativeLoggingHook: (text: string, level: number) => level > 1 && faults.push(text),
    nativeModuleProxy: new Proxy({}, { get: (_, name) => reactModule(String(name)) }),
    nativeFabricUIManager: screen.manager,
    nativeRuntimeScheduler: scheduler,
    __turboModuleProxy: reactModule,
    RN$Bridgeless: true,
    // Anything can be thrown, so a value without a stack is turned into text.
    RN$handleException: (failure: Error) => faults.push(failure.stack ?? String(failure)),
    RN$registerCallableModule: (name: string, read: () => any) => (callable[name] = read),
    __DORVANTA_API_URL__: apiUrl,
  });
  const run = (code: string, filename?: string) => runInContext(code, context, { filename });
  // The script's last expression is an object with the classes, which run returns. They are made
  // inside the context, so that they share its prototypes with the bundle.
  Object.assign(expo, run(EXPO_CLASSES));
  if (platform === 'ios') run(APPLE_FORMATS);
  const loaded: Members = {};
  // Modules are built at first use and then kept, so the bundle and change work on the same
  // object. Without that, a replaced function would be lost at the next access.
  expo.modules = new Proxy(loaded, { get: (_, name) => (loaded[name as string] ??= expoModule(String(name))) });
  // Shifts the clock rather than stopping it: if it is 08:00 and now says 10:00, the app runs
  // 7,200,000 ms ahead, and its time goes on from there. It must come before the bundle, which may
  // read the time while loading.
  run(clockAhead(Date.parse(now) - Date.now()));

  const folder = `${bundle}/_expo/static/js/${platform}/`;
  // Takes the first file, so the folder must hold nothing but the bundle. Its path goes along to
  // run, so that stack traces name it.
  const file = folder + readdirSync(folder)[0];
  run(readFileSync(file, 'utf8'), file);
  // Running the bundle has only registered the app; this call makes it render.
  callable.AppRegistry!().runApplication('main', { rootTag: 1, initialProps: {}, fabric: true });

  /** Resolves when no request is pending and the screen no longer changes. */
  async function settle() {
    // Waits at least 25 ms, so that a press has time to cause a request or a change. After a
    // single commit with no request, the checks at about 25 and 50 ms still find a change, and the
    // one at 75 ms ends the wait. After 3 seconds it resolves anyway, without an error.
    const end = Date.now() + 3000;
    do await wait(25);
    while (Date.now() < end && (network.isBusy() || screen.isChanging() || dialogs.areLeaving()));
  }

  // Looks again every 25 ms, for up to 15 seconds, so callers needn't wait for a screen to load
  // first.
  async function see(name: string): Promise<View> {
    for (const end = Date.now() + 15_000; Date.now() < end; await wait(25)) {
      const view = screen.find(name);
      if (view) return view;
    }
    // Lists what could have been pressed instead, and the faults so far, which often explain why
    // the view never came.
    throw new Error([`"${name}" isn't among`, ...screen.buttons().map(nameOf), ...faults].join('\n'));
  }

  // A view may be passed from an earlier look at the screen: only its handle counts, and clones
  // keep that. If it has been unmounted meanwhile, the touch is ignored.
  async function press(target: View | string) {
    const view = typeof target === 'string' ? await see(target) : target;
    // A view that appeared 100 ms ago has to wait another 220 ms, and one that the layout timer
    // hasn't reached yet waits the full 320 ms. A screen closed within the last 320 ms delays
    // presses on older views too.
    await wait(screen.pressDelay(view));
    const touch = (type: string, touches: object[]) =>
      screen.tell(view.handle, type, { ...TOUCH, touches, targetTouches: touches, changedTouches: [TOUCH] });
    // In touch events, touches lists the fingers still on the screen, so it is empty at the end,
    // while changedTouches names the finger that was lifted. Both events follow at once, so this
    // can't become a long press.
    touch('topTouchStart', [TOUCH]);
    touch('topTouchEnd', []);
    await settle();
  }

  // Sends the text as one change that replaces what was there, not key by key.
  async function type(name: string, text: string) {
    const { handle } = await see(name);
    screen.tell(handle, 'topFocus');
    screen.tell(handle, 'topChange', { text, eventCount: 1 });
    await settle();
  }

  /** Leaves the app and comes back. An iPhone then takes pictures of the app in both looks. */
  async function leave() {
    const change = async (event: string, data: object) => {
      tell(event, data);
      await settle();
    };
    await change('appStateDidChange', { app_state: 'background' });
    // Dark comes last, so the app returns in the look that Appearance reports at the start.
    for (const colorScheme of ['light', 'dark']) await change('appearanceChanged', { colorScheme });
    await change('appStateDidChange', { app_state: 'active' });
  }

  /** Replaces functions of a native module. */
  const change = (module: string, members: Members) => Object.assign(expo.modules[module], members);

  const { buttons, switchOff } = screen;
  // faults and pages are the live arrays, so entries added later show up in them. The caller must
  // call switchOff at the end, or the layout timer keeps running.
  return { faults, pages: dialogs.pages, change, see, press, type, leave, buttons, switchOff };
}

/**
 * Raw text has its text in a property; other views join the texts of their children, without
 * spaces between them. In nameOf, an accessibility label wins over the text inside.
 */
export const textOf = ({ props, children }: View): string => props.text ?? children.map(textOf).join('');
export const nameOf = (view: View): string => view.props.accessibilityLabel ?? textOf(view);

/**
 * Keeps the rendered tree and plays the part of React Native's Fabric renderer, in which React
 * never changes mounted views but builds a new tree from clones and hands it over in completeRoot.
 * The flat list is replaced at each commit, and events go back to React by handle.
 */
function showViews(read: (text?: string) => void, onWindowClosed: () => void) {
  /** All mounted views, parents first. */
  let views: View[] = [];
  let lastChange = 0;
  let wentBackAt = 0;
  const countScreens = () => views.filter(({ name }) => name === 'RNSScreen').length;
  // Does nothing until React registers its own handler.
  let handleEvent = (_handle: object, _type: string, _event: object): void => undefined;
  const inside = (some: View[]): View[] => some.flatMap((view) => [view, ...inside(view.children)]);
  /** Ignores events of views that are no longer mounted. */
  const tell = (handle: object, type: string, event = {}) => {
    if (views.some((view) => view.handle === handle)) handleEvent(handle, type, { target: 1, ...event });
  };
  // The clone gets its own array of children, so that appending to it leaves the mounted tree
  // alone. React passes only the properties that changed, so they are laid over the old ones.
  const copy = (view: View, props = {}, children = view.children): View => ({
    ...view,
    props: { ...view.props, ...props },
    children: [...children],
  });
  const frame = [FRAME.x, FRAME.y, FRAME.width, FRAME.height];
  // The two zeros are the position on the page; measureInWindow shares this function, and its
  // callbacks take just the first four numbers.
  const measure = (_view: View, answer: (...frame: number[]) => void) => answer(...frame, 0, 0);

  const manager: Members = {
    registerEventHandler: (handler: typeof handleEvent) => (handleEvent = handler),
    createNode: (_tag: number, name: string, _root: number, props: object, handle: object) =>
      ({ name, props: props ?? {}, children: [], handle }) satisfies View,
    cloneNode: (view: View) => copy(view),
    cloneNodeWithNewProps: (view: View, props: object) => copy(view, props),
    cloneNodeWithNewChildren: (view: View, children: View[] = []) => copy(view, {}, children),
    // React may pass children and properties, or properties alone. In the second case the clone
    // starts empty, and the children follow through appendChild.
    cloneNodeWithNewChildrenAndProps: (view: View, ...change: [View[], object] | [object]) =>
      change.length === 2 ? copy(view, change[1], change[0]) : copy(view, change[0], []),
    createChildSet: () => [],
    appendChild(parent: View, child: View) {
      parent.children.push(child);
      return parent;
    },
    appendChildToSet: (set: View[], child: View) => void set.push(child),
    // Commits a finished tree. Screens have to be counted before the list is replaced: if there
    // are fewer afterwards, the app went back, and presses must wait for a while.
    completeRoot(_root: number, outermost: View[]) {
      const screens = countScreens();
      views = inside(outermost);
      if (countScreens() < screens) wentBackAt = Date.now();
      views.forEach(({ props }) => [props.text, props.accessibilityLabel].forEach(read));
      lastChange = Date.now();
    },
    measure,
    measureInWindow: measure,
    measureLayout: (_view: View, _from: View, _fail: () => void, answer: (...frame: number[]) => void) =>
      answer(...frame),
  };

  /** Like a phone, sends each new view its layout, each new screen its appearance events, and windows theirs. */
  const mountedAt = new WeakMap<object, number>();
  const closed = new WeakSet<object>();
  // These events come from a timer, not from completeRoot, so React has finished its commit when
  // the app's handlers run. A commit during the loop is harmless to it, since that replaces the
  // list instead of changing it, and tell skips views that are gone.
  const layoutTimer = setInterval(() => {
    for (const { name, props, handle } of views) {
      // A window that is closing stays mounted until the app hears topDismiss. The set makes sure
      // that this is sent, and the closing reported, once per handle.
      if (name === 'RCTModalHostView' && !props.visible && !closed.has(handle)) {
        closed.add(handle);
        onWindowClosed();
        tell(handle, 'topDismiss');
      }
      // The entry has two uses: it keeps clones of a view from being treated as new, and its time
      // tells pressDelay how old the view is.
      if (mountedAt.has(handle)) continue;
      mountedAt.set(handle, Date.now());
      if (name === 'RNCSafeAreaProvider') tell(handle, 'topInsetsChange', { insets: INSETS, frame: FRAME });
      if (name === 'RNSScreen') for (const event of ['topWillAppear', 'topAppear']) tell(handle, event);
      if (name === 'RCTModalHostView') tell(handle, 'topShow');
      if (props.onLayout) tell(handle, 'topLayout', { layout: { ...FRAME, height: 100 } });
    }
  }, 15);

  return {
    manager: new Proxy(manager, { get: (_, key) => manager[key as string] ?? nothing }),
    tell,
    /**
     * How long to wait before pressing a view: the app ignores early presses on what has just appeared as second taps
     * of a double tap.
     */
    pressDelay: ({ handle }: View) =>
      Math.max(0, wentBackAt + 320 - Date.now(), (mountedAt.get(handle) ?? Date.now()) + 320 - Date.now()),
    // Commits less than 60 ms apart, as in an animation, count as one long change.
    isChanging: () => Date.now() - lastChange < 60,
    switchOff: () => clearInterval(layoutTimer),
    // Screens below the newest one are listed too while they are mounted, and views further down
    // the tree come later.
    buttons: () =>
      views.filter(({ props }) => ['button', 'link', 'tab'].includes(props.accessibilityRole ?? props.role)),
    /** The newest view with this test identifier, label or text. */
    find: (name: string) =>
      views.findLast(({ props }) => props.testID === name) ??
      views.findLast((view) => view.name !== 'RCTRawText' && nameOf(view) === name),
  };
}

type Query = { method: string; url: string; headers: Record<string, string>; data: { string?: string } };

/**
 * Carries the app's requests to a real server with Node's fetch, and reports the answers as the
 * events that React Native's networking expects.
 */
function connect(platform: Platform, tell: (event: string, data: unknown) => void) {
  let lastId = 0;
  const open = new Map<number, AbortController>();

  // The body is read completely before the first event, and the events keep the order of a phone:
  // response, data, completion. Statuses like 500 take the same path as 200; only a broken
  // connection ends in the catch.
  async function send(id: number, { method, url, headers, data }: Query) {
    const aborter = new AbortController();
    open.set(id, aborter);
    try {
      const response = await fetch(url, { method, headers, body: data.string, signal: aborter.signal });
      const text = await response.text();
      tell('didReceiveNetworkResponse', [id, response.status, Object.fromEntries(response.headers), url]);
      if (text) tell('didReceiveNetworkData', [id, text]);
      tell('didCompleteNetworkResponse', [id, null, false]);
    } catch (failure) {
      // An abort came from the app itself, so it gets no event for it.
      if (!aborter.signal.aborted) tell('didCompleteNetworkResponse', [id, String(failure), false]);
    }
    // Comes last, so isBusy holds until the app has been told of the result.
    open.delete(id);
  }

  // On Android the app chooses the request's number and sends headers as pairs. On iOS the native
  // side chooses it, and take must hand it over before the request starts, or the app couldn't
  // match the events.
  const sendRequest = {
    android: (method: string, url: string, id: number, headers: [string, string][], data: Query['data']) =>
      void send(id, { method, url, headers: Object.fromEntries(headers), data }),
    ios(query: Query, take: (id: number) => void) {
      take(++lastId);
      void send(lastId, query);
    },
  };
  let others = 0;
  return {
    isBusy: () => open.size + others > 0,
    /** Counts a request of another module. */
    during(request: Promise<Response>) {
      // finally lowers the count after failures too; otherwise settle would wait its full 3
      // seconds from then on.
      others += 1;
      return request.finally(() => (others -= 1));
    },
    module: { sendRequest: sendRequest[platform], abortRequest: (id: number) => open.get(id)?.abort() },
  };
}

/** The phone's files, without what is in them. */
function keepFiles(during: (request: Promise<Response>) => Promise<Response>) {
  // Whether a file exists is decided by this set alone, so two path objects with the same address
  // always agree. Dialogs add the PDFs they lay out to it.
  const addresses = new Set<string>();
  class FileSystemPath {
    constructor(readonly uri: string) {}
    validatePath() {}
    create() {
      addresses.add(this.uri);
    }
    delete() {
      addresses.delete(this.uri);
    }
    get exists() {
      return addresses.has(this.uri);
    }
  }
  class FileSystemDownloadTask {
    async start(address: string, target: FileSystemPath, options: { headers: Record<string, string> }) {
      const { ok, status } = await during(fetch(address, options));
      // fetch doesn't reject for an error status. Throwing before create keeps a failed download
      // from looking like an existing file.
      if (!ok) throw new Error(`The server answered ${status}`);
      target.create();
      return target.uri;
    }
  }
  const module = {
    cacheDirectory: 'file:///cache/',
    documentDirectory: 'file:///documents/',
    FileSystemFile: FileSystemPath,
    FileSystemDirectory: FileSystemPath,
    FileSystemDownloadTask,
  };
  return { addresses, module };
}

type Printed = { uri?: string; width?: number; height?: number };

/** The system's own dialogs. Whoever holds the phone shares and prints at once. */
function openDialogs(platform: Platform, files: Set<string>, read: (text: string) => void) {
  // Stays 0 on Android, so there a dialog is gone as soon as it is answered. On iOS it lies 500 ms
  // ahead, and a window that closes within that time is a fault.
  let goneAt = 0;
  const handOver = async (uri: string) => {
    if (!files.has(uri)) throw new Error(`There is no ${uri}`);
    // An iPhone reports the end of a dialog while it still slides away.
    if (platform === 'ios') goneAt = Date.now() + 500;
  };
  /** The sizes of pages that were laid out, US Letter where the app names none. */
  const pages: string[] = [];
  // push returns the new length, which numbers the files: the first is 1.pdf and the second 2.pdf.
  // The address is added to the files, since handOver rejects what isn't there.
  const layOut = async ({ width = 612, height = 792 }: Printed) => {
    const uri = `file:///cache/${pages.push(`${width}×${height}`)}.pdf`;
    files.add(uri);
    return { uri };
  };
  const alert = ({ title }: { title: string }) => read(title);
  return {
    pages,
    areLeaving: () => Date.now() < goneAt,
    modules: {
      AlertManager: { alertWithArgs: alert },
      DialogManagerAndroid: { showAlert: alert },
      ExpoPrint: {
        Orientation: { portrait: 'portrait', landscape: 'landscape' },
        // Prints an existing file if the app names one, and lays out a new one otherwise.
        print: async (printed: Printed) => handOver(printed.uri ?? (await layOut(printed)).uri),
        printToFileAsync: layOut,
      },
      // Its package asks whether there is this function, and only browsers have it.
      ExpoSharing: { isAvailableAsync: undefined, shareAsync: handOver },
    },
  };
}

/** What native functions return where the app needs a value. All others return undefined. */
function usualAnswers(): Record<string, Members> {
  // Belongs to one phone, so each start begins with nothing stored.
  const store = new Map<string, string>();
  // The native side reports physical pixels, here 1170×2532, and the app divides them by the scale
  // to get back to 390×844.
  const pixels = { ...SCREEN, width: SCREEN.width * SCREEN.scale, height: SCREEN.height * SCREEN.scale };
  const granted = async () => ({ status: 'granted' });
  const isOff = (answer: (isOn: boolean) => void) => answer(false);
  const animated = {
    // Skips the frames in between and reports the end after the time they would take: 30 frames
    // end after 480 ms. Animations without a list of frames end almost at once.
    startAnimatingNode: (
      _id: number,
      _node: number,
      { frames = [] }: { frames?: number[] },
      end: (how: object) => void,
    ) => void setTimeout(end, frames.length * 16, { finished: true }),
  };
  return {
    NativeAnimatedModule: animated,
    NativeAnimatedTurboModule: animated,
    AccessibilityInfo: { isReduceMotionEnabled: isOff },
    AccessibilityManager: { getCurrentReduceMotionState: isOff },
    AppState: { getConstants: () => ({ initialAppState: 'active' }) },
    Appearance: { getColorScheme: () => 'dark' },
    DeviceInfo: {
      getConstants: () => ({ Dimensions: { windowPhysicalPixels: pixels, screenPhysicalPixels: pixels } }),
    },
    I18nManager: { getConstants: () => ({ isRTL: true, doLeftAndRightSwapInRTL: true }) },
    IntentAndroid: { getInitialURL: async () => null },
    LinkingManager: { getInitialURL: async () => null },
    NativeMicrotasksCxx: { queueMicrotask },
    PlatformConstants: { getConstants: () => ({ osVersion: '18.0', Version: 35, interfaceIdiom: 'phone' }) },
    SourceCode: { getConstants: () => ({ scriptURL: 'file:///bundle' }) },
    StatusBarManager: { getConstants: () => ({ HEIGHT: INSETS.top }) },

    ExpoAsset: { downloadAsync: async (address: string) => address },
    ExpoCrypto: { randomUUID },
    ExpoDevice: { isDevice: true },
    ExpoFontLoader: { getLoadedFonts: () => [] },
    ExpoNotificationPermissionsModule: { getPermissionsAsync: granted, requestPermissionsAsync: granted },
    ExpoPushTokenManager: { getDevicePushTokenAsync: async () => 'push-token' },
    ExpoSecureStore: {
      getValueWithKeyAsync: async (key: string) => store.get(key) ?? null,
      // The native function takes the value before the key, the reverse of Map.set.
      setValueWithKeyAsync: async (value: string, key: string) => void store.set(key, value),
      deleteValueWithKeyAsync: async (key: string) => void store.delete(key),
    },
    ExponentConstants: {
      executionEnvironment: 'bare',
      manifest: JSON.parse(readFileSync(`${root}app.json`, 'utf8')).expo,
    },
  };
}

/**
 * The keys must equal the kinds that the pattern in readNativeModules captures.
 */
const standIns: Members = {
  Function: nothing,
  AsyncFunction: async () => null,
  Class: class {},
};

/** The members of each native module with their kinds, read from the native code of the installed packages. */
function readNativeModules(platform: Platform) {
  const modules = new Map<string, Map<string, string>>();
  const packages = readdirSync(`${root}node_modules`).filter((name) => /^expo(-|$)/.test(name));
  // Packages without a folder for this platform are left out, so their modules are missing there.
  for (const folder of packages.map((name) => `${root}node_modules/${name}/${platform}`).filter(existsSync)) {
    for (const file of readdirSync(folder, { recursive: true, encoding: 'utf8' })) {
      if (!/\.(kt|swift)$/.test(file)) continue;
      const code = readFileSync(`${folder}/${file}`, 'utf8');
      // A file counts only if it names a module, and its members are looked for in that same file.
      const name = /\b(?:Name\(|moduleName = )"(\w+)"/.exec(code)?.[1];
      // AsyncFunction("load") gives the kind AsyncFunction and the member load. The quote is
      // optional because a class is named by its type, as in Class(Picture.self).
      const members = code.matchAll(/\b((?:Async)?Function|Class)(?:<[^(]*>)?\(\s*"?(\w+)/g);
      if (name) modules.set(name, new Map([...members].map(([, kind, member]) => [member!, kind!])));
    }
  }
  return modules;
}

/**
 * Both platforms are read whichever one is started, because isFunction compares them.
 */
const nativeModules = { android: readNativeModules('android'), ios: readNativeModules('ios') };

/** Whether the member is a function on at least one of the platforms. */
const isFunction = (name: string, member: string) =>
  member.endsWith('Async') ||
  Object.values(nativeModules).some((modules) => modules.get(name)?.get(member)?.endsWith('Function'));

type Task = { run?: (isLate: boolean) => unknown };

/** React's scheduler without priorities: tasks run in the order in which they come. */
const scheduler = {
  unstable_ImmediatePriority: 1,
  unstable_UserBlockingPriority: 2,
  unstable_NormalPriority: 3,
  unstable_LowPriority: 4,
  unstable_IdlePriority: 5,
  unstable_getCurrentPriorityLevel: () => 3,
  unstable_now: () => performance.now(),
  // React asks this between units of work; with false it renders to the end without a break.
  unstable_shouldYield: () => false,
  unstable_requestPaint: nothing,
  // The queued callback still comes, but finds no run and stops.
  unstable_cancelCallback: (task: Task) => delete task.run,
  unstable_scheduleCallback(_priority: number, run: Task['run']) {
    const task: Task = { run };
    const work = () => {
      // A returned function is the rest of the work. It is stored in the same task, so that it can
      // still be cancelled, and queued behind what is already waiting.
      const rest = task.run?.(false);
      if (typeof rest !== 'function') return;
      task.run = rest as Task['run'];
      setImmediate(work);
    };
    setImmediate(work);
    return task;
  },
};

/**
 * The emitters accept listeners but never call them, so events of Expo modules don't reach the
 * app.
 */
const EXPO_CLASSES = `
  globalThis.global = globalThis;
  class EventEmitter {
    addListener() { return { remove() {} }; }
    removeListener() {}
    removeAllListeners() {}
    emit() {}
    listenerCount() { return 0; }
  }
  class NativeModule extends EventEmitter {}
  class SharedObject extends EventEmitter { release() {} }
  class SharedRef extends SharedObject {}
  ({ EventEmitter, NativeModule, SharedObject, SharedRef });
`;

/** On Apple's side, the phones' JavaScript engine ignores the numbering system that a locale names. */
const APPLE_FORMATS = `{
  const plain = (locales = 'ar-SY') => String(locales).replace(/-u-nu-\\w+/, '');
  const create = (Format, [locales, options]) => new Format(plain(locales), options);
  const formatter = { construct: create, apply: (Format, _, parts) => create(Format, parts) };
  for (const name of ['DateTimeFormat', 'NumberFormat']) Intl[name] = new Proxy(Intl[name], formatter);
  for (const { prototype } of [Date, Number]) {
    for (const name of ['toLocaleString', 'toLocaleDateString', 'toLocaleTimeString']) {
      const format = prototype[name];
      if (format) prototype[name] = function (locales, options) { return format.call(this, plain(locales), options); };
    }
  }
}`;

/**
 * Only the current time is shifted: new Date() goes through the new now, while new Date(0) stays
 * the start of 1970.
 */
const clockAhead = (ms: number) => `
  globalThis.Date = class extends Date {
    static now() { return super.now() + ${ms}; }
    constructor(...parts) { super(...(parts.length ? parts : [Date.now()])); }
  };
`;

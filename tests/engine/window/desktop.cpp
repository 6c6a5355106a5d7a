/*
 * Runs the engine on a private X server, Xvfb, and operates it from outside with xdotool as a
 * person would. One test starts the client as a process and follows it through the stages in its
 * log; the others run an engine inside the test process, with its window on such a display.
 * Running owns a child process, Desktop owns the server and hands out its display string, and
 * XServer reads pixels back from there. Input and painting arrive in their own time, so the checks
 * wait with soon().
 */
#include <fcntl.h>
#include <sys/prctl.h>
#include <sys/wait.h>
#include <xcb/xcb.h>

#include <csignal>
#include <thread>

#include "engine/assets/standIns.h"
#include "engine/system/files.h"
#include "engine/templates/Template.h"
#include "engine/ui/InputField.h"
#include "engine/window/sdl.h"
#include "engine/window/window.h"
#include "TestEngine.h"

namespace {
// Nothing here sleeps for a fixed time: each step waits for the effect of the one before.
template<class F> bool soon(F holds) {
  // 6000 rounds of 10 ms give up after a minute at the earliest. The condition runs once a round,
  // so one that steps the engine also drives its frames.
  for (int i = 0; i < 6000; i++) {
    if (holds()) return true;
    std::this_thread::sleep_for(std::chrono::milliseconds(10));
  }
  return false;
}

// A shell command that runs beside the test and ends with it.
class Running {
 public:
  Running(const std::string& command, std::string log) : log_(std::move(log)) {
    // The exec replaces the shell, and env replaces itself in turn, so id_ is the command's own
    // process and a signal to it needs no shell to pass it on.
    const std::string line = "exec env " + command + " >'" + log_ + "' 2>&1";
    if ((id_ = fork())) return;
    // The setting outlives execl, so the command dies even when the test crashes and no destructor
    // runs.
    prctl(PR_SET_PDEATHSIG, SIGKILL);
    execl("/bin/sh", "sh", "-c", line.c_str(), nullptr);
    // Reached only if execl fails. _exit skips the exit handlers and buffered output that the
    // child has copied from the test.
    _exit(127);
  }
  ~Running() {
    // An id that has been waited for may belong to another process by now, so it must not be
    // signalled.
    if (ended()) return;
    kill(id_, SIGTERM);
    waitpid(id_, nullptr, 0);
  }
  // waitpid gives 0 while the command runs and then fills status, which keeps later calls from
  // waiting for the same id again. The value is the raw wait status: exit code 1 reads as 256, and
  // 0 means a clean exit.
  bool ended() { return status >= 0 || waitpid(id_, &status, WNOHANG) != 0; }
  std::string output() const { return eng::readFileIfAny(log_).value_or(""); }
  bool says(const std::string& text) {
    // The end of the command also ends the waiting, so a crash is told at once and not after a
    // minute. The log is then read once more, as the text may be the last thing written.
    soon([&] { return ended() || contains(output(), text); });
    return contains(output(), text);
  }
  int status = -1;

 private:
  std::string log_;
  pid_t id_;
};

// What xdotool can't do: look at the screen, and press the close button.
class XServer {
 public:
  explicit XServer(const std::string& display) : link_(xcb_connect(display.c_str(), nullptr)) {}
  ~XServer() { xcb_disconnect(link_); }

  uint32_t colorAt(int16_t x, int16_t y) const { return colors(x, y, 1, 1)[0]; }
  std::vector<uint32_t> colors(int16_t x, int16_t y, uint16_t width, uint16_t height) const {  // the highest row first
    const xcb_window_t root = xcb_setup_roots_iterator(xcb_get_setup(link_)).data->root;
    // Format 2 is the Z pixmap, whole pixels in a row, here read as 32 bits each. Taken from the
    // root window, the picture holds whatever is visible at that place, bars and background
    // included.
    const Reply image(xcb_get_image_reply(link_, xcb_get_image(link_, 2, root, x, y, width, height, ~0u), nullptr));
    const auto first = reinterpret_cast<const uint32_t*>(xcb_get_image_data(image.reply));
    std::vector<uint32_t> colors(first, first + width * height);
    // The top byte carries no colour and may hold anything: 0xff00ff00 becomes 0x00ff00.
    for (uint32_t& color : colors) color &= 0xffffff;
    return colors;
  }
  void askToClose(xcb_window_t window) const {
    xcb_client_message_event_t event{XCB_CLIENT_MESSAGE, 32, 0, window, atom("WM_PROTOCOLS")};
    event.data.data32[0] = atom("WM_DELETE_WINDOW");
    // With an event mask of 0 the server hands the message to the client that created the window.
    // xcb only queues it, hence the flush.
    xcb_send_event(link_, false, window, 0, reinterpret_cast<const char*>(&event));
    xcb_flush(link_);
  }

 private:
  // Owns a reply that xcb has allocated with malloc. A null reply throws in the constructor, so
  // whoever holds a Reply can read it unchecked.
  template<class T> struct Reply {
    explicit Reply(T* reply) : reply(reply) {
      if (!reply) throw Error("the display doesn't answer");
    }
    ~Reply() { std::free(reply); }
    T* reply;
  };
  xcb_atom_t atom(std::string_view name) const {
    return Reply(xcb_intern_atom_reply(link_, xcb_intern_atom(link_, 0, name.size(), name.data()), nullptr))
        .reply->atom;
  }
  xcb_connection_t* link_;
};

// A display of its own, and what xdotool and others do there.
class Desktop {
 public:
  Desktop() {
    // The line end comes after the number, so waiting for it keeps a half-written number from
    // being read. "99" and a line end become ":99".
    if (!soon([&] { return eng::readFileIfAny(folder_ / "display").value_or("").ends_with('\n'); }))
      throw Error("there is no display: " + xvfb_.output());
    display = ":" + trim(eng::readFile(folder_ / "display"));
  }
  std::string call(const std::string& command) const {
    // Each call overwrites the same log, which works because a call returns only after its tool
    // has ended or the waiting has failed. A failing tool marks the test as failed but doesn't
    // stop it.
    Running tool("LC_ALL=C.UTF-8 DISPLAY=" + display + " " + command, folder_ / "tool");
    EXPECT_TRUE(soon([&] { return tool.ended(); }) && tool.status == 0) << command << tool.output();
    return trim(tool.output());
  }
  std::string display;

 private:
  TemporaryFolder folder_;
  // With -displayfd the server picks a free number itself and writes it to descriptor 3. Without
  // -noreset it would start afresh whenever its last client leaves, and forget the keyboard
  // layout. Declared after folder_, it stops before its files are deleted.
  Running xvfb_{"Xvfb -displayfd 3 -noreset -nolisten tcp -screen 0 600x600x24 3>'" + folder_ / "display" + "'",
                folder_ / "xvfb"};
};

// The loading screen gets two fields on top, and a journey tells what they show.
void writeFormContent(const std::string& folder) {
  eng::replaceFile(folder + "/builtin/Dialog/ProgressBar.prefab", *eng::builtInText("Dialog/ProgressBar") + R"(
  Form 720x1440 c=0000ff +eng.Canvas order=1000 +eng.Scaler +eng.HitTester
    Input_upper 600x100 @60,-100 c=ff0000 +eng.InputField label=label transition=None
    Input_lower 600x100 @60,-1200 c=00ff00 +eng.InputField label=label transition=None
)");
  eng::replaceFile(folder + "/journeys/form.lua", R"(
    see "Input_upper"  stage "form shown"
    see "Größe 12"  stage "upper written"
    see "Größe 12 below"  stage "lower written"
  )");
  // The changed copies go into the test's folder; the project's own files stay as they are.
  for (const std::string file : {"/keys.ini", "/journeys/lib/words.lua"})
    eng::replaceFile(folder + file,
                     replace(eng::readFile(kProjectDir + ("/practice" + file)), "patience = 20", "patience = 200"));
}
}  // namespace

TEST(Desktop, TheRealProgramIsClickedTypedIntoAndClosed) {
  TemporaryFolder folder;
  writeFormContent(folder / "content");
  const Desktop desktop;
  const auto run = [&](const std::string& command) { return desktop.call(command); };
  run("setxkbmap de");
  const XServer server(desktop.display);

  const auto program = std::filesystem::read_symlink("/proc/self/exe").replace_filename("client");
  // Declared after the desktop, the client is ended before its display. Without WAYLAND_DISPLAY it
  // can't open its window on the desktop of whoever runs the test.
  Running client(fmt("-u WAYLAND_DISPLAY DISPLAY={0} SDL_AUDIODRIVER=dummy LSAN_OPTIONS=detect_leaks=0 '{1}' "
                     "--journey form --screen=200,400 --packagedDir='{2}/content' --writableDir='{2}/run'",
                     desktop.display, program.string(), folder.path),
                 folder / "client");
  ASSERT_TRUE(client.says("form shown")) << client.output();
  const std::string window = run("xdotool search --onlyvisible --name Tessik");
  // At 0,0 the places in the window are also those on the screen. No window manager runs here, so
  // the focus has to be given by hand.
  run(fmt("xdotool windowmove {0} 0 0 windowfocus --sync {0}", window));
  EXPECT_TRUE(soon([&] { return server.colorAt(150, 40) == 0xff0000; }));
  // At 200x400 the form is scaled by 200/720, so the upper field spans about 28 to 56 from the top
  // and 40 hits it. BackSpace then takes the x away and 2 completes "Größe 12".
  run("xdotool mousemove 150 40 click 1 type 'Größe 1x'");
  run("xdotool key BackSpace 2");
  ASSERT_TRUE(client.says("upper written")) << client.output();
  run("xdotool key ctrl+a ctrl+c");

  // In a wider window the picture stands in the middle, at 150 to 450.
  run(fmt("xdotool windowsize {0} 600 600", window));
  // Now the scale is 600/1440: the lower field begins at 1200 * 600 / 1440 = 500 from the top, so
  // 520 lies in it, while 140 is left of the picture and black.
  EXPECT_TRUE(soon([&] { return server.colorAt(400, 520) == 0x00ff00 && server.colorAt(140, 520) == 0; }));
  run("xdotool mousemove 400 520 click 1 key ctrl+v type ' below'");
  ASSERT_TRUE(client.says("lower written")) << client.output();

  run(fmt("xdotool windowsize {0} 1 1", window));
  EXPECT_TRUE(soon([&] { return server.colorAt(400, 520) == 0; }));
  run(fmt("xdotool windowsize {0} 200 400", window));
  EXPECT_TRUE(soon([&] { return server.colorAt(150, 40) == 0xff0000; }));
  server.askToClose(parse<uint32_t>(window));
  ASSERT_TRUE(soon([&] { return client.ended(); }));
  EXPECT_EQ(client.status, 0) << client.output();
}

// An engine whose window stands on a display of its own, in a format that the game leaves to the driver.
struct WindowTest : Desktop, TestEngine {
  using Format = std::pair<SDL_GLattr, int>;
  static constexpr Format kPlain{SDL_GL_DOUBLEBUFFER, 1};

  explicit WindowTest(Format format = kPlain) : TestEngine(shown(display, format)) {
    // Gives back the start of the video system that shown() made; SDL counts these, so the
    // engine's own use is untouched.
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
    unsetenv("DISPLAY");  // the next tests have none
    call("xdotool search --sync --onlyvisible --name Tessik windowmove --sync 0 0 windowfocus --sync");
  }
  static eng::Options shown(const std::string& display, Format format) {
    setenv("DISPLAY", display.c_str(), true);
    SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "x11", SDL_HINT_OVERRIDE);
    SDL_InitSubSystem(SDL_INIT_VIDEO);  // the engine's window keeps what is set from now on
    SDL_GL_SetAttribute(format.first, format.second);
    eng::Options options;
    options.window = "on";
    options.screen = {200, 400};
    return options;
  }
};

TEST(Desktop, TheColoursAreTheSameInEveryFormatOfTheWindow) {
  for (const auto format : {WindowTest::kPlain, {SDL_GL_MULTISAMPLESAMPLES, 4}, {SDL_GL_FRAMEBUFFER_SRGB_CAPABLE, 1}}) {
    WindowTest e(format);
    // The slanted edges matter: smoothing by multisampling would mix the two colours along them.
    eng::spawn(eng::Template::read("test", R"(node 1
world
  camera +eng.Camera clear=Color background=6496c8
  ui 200x400 +eng.Canvas
    slope 90x70 @20,-30 rot=0,0,10 c=c89632 +eng.Image)"));
    e.step();
    std::vector<uint32_t> drawn;
    const Ref<eng::Texture> picture = eng::takeShot();
    // A shot counts its rows from the lowest, the X server from the highest, so the rows are taken
    // in reverse to compare equal.
    for (int y = 399; y >= 0; y--)
      for (int x = 0; x < 200; x++) {
        const Color32 c = picture->at(x, y);
        drawn.push_back(c.r << 16 | c.g << 8 | c.b);
      }
    // A third colour would mean softened edges, and two others a conversion to sRGB.
    EXPECT_EQ(std::set(drawn.begin(), drawn.end()), std::set({0x6496c8u, 0xc89632u}));
    const XServer server(e.display);
    EXPECT_TRUE(soon([&] { return server.colors(0, 0, 200, 400) == drawn; })) << format.first;
  }
}

TEST(Desktop, KeysCountOnEveryLayout) {
  WindowTest e;
  // Each question steps one frame, so soon() keeps the engine running while it waits for the key.
  const auto isHeld = [&] {
    e.step();
    return eng::input().anyKey();
  };
  using K = eng::KeyCode;
  constexpr int kOne = 10, kQ = 24, kW = 25, kA = 38, kB = 56;  // the places of these keys on an English keyboard
  const std::tuple<const char*, int, K> cases[] = {
      {"us", kW, K::W}, {"ru", kOne, K::Digit1}, {"ru", kW, K::W}, {"ru", kB, K::B}, {"gr", kQ, K::Q}, {"il", kW, K::W},
      {"ua", kA, K::A}, {"fr", kQ, K::A},        {"fr", kA, K::Q}, {"fr", kOne, K::Digit1}};
  for (const auto& [layout, place, key] : cases) {
    e.call(fmt("setxkbmap {0}", layout));
    e.call(fmt("xdotool keydown {0}", place));
    ASSERT_TRUE(soon(isHeld) && eng::input().key(key)) << layout << " " << place;
    e.call(fmt("xdotool keyup {0}", place));
    // The key must be seen as released before the layout changes, or the next case would find it
    // still held.
    ASSERT_TRUE(soon([&] { return !isHeld(); }));
  }
}

TEST(Desktop, InputMethodsTakeOnlyWhatIsWritten) {
  WindowTest e;
  eng::Node* form = eng::spawn(eng::Template::read("test", R"(node 1
Form 200x400 +eng.Canvas +eng.HitTester +eng.EventSystem
  Field 200x40 @0,-100 c=ff0000 +eng.InputField label=label
    label 200x40 +eng.Text)"));
  const auto field = form->child(0)->get<eng::InputField>();
  e.step(1.0 / 30, 2);
  EXPECT_FALSE(SDL_IsTextInputActive());
  e.call("xdotool mousemove 100 120 click 1 type ab");  // all of it within one frame
  ASSERT_TRUE(soon([&] {
    e.step();
    return field->text() == "ab";
  }));
  EXPECT_TRUE(SDL_IsTextInputActive());

  e.call("setxkbmap ru");
  // Given as places, since the Russian layout has no Latin letters. The first paste replaces the
  // selected "ab" by itself, the second appends another, and place 39 writes ы: "ababы".
  e.call("xdotool key 37+38 37+54 37+55 37+55 39");  // Ctrl+A, C, V and V again, and a letter
  EXPECT_TRUE(soon([&] {
    e.step();
    return field->text().ends_with("ы");
  }));
  EXPECT_EQ(field->text(), "ababы");

  e.call("xdotool mousemove 100 300 click 1");
  EXPECT_TRUE(soon([&] {
    e.step();
    return !SDL_IsTextInputActive();
  }));
}

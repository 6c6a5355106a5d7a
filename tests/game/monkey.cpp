// A monkey taps, drags, types and presses keys all over the running game, while the server does its worst
// (practice/world/mischief.lua). Nothing may crash, hang or pile up. `./test monkey FRAMES [SEED]` lets it play longer,
// or repeats a failure.
#include <sanitizer/allocator_interface.h>
#include <unistd.h>
#include <random>

#include "core/log/LoggerHelper.h"
#include "core/time/TimerHeap.h"
#include "engine/Screen.h"
#include "engine/ui/gestures.h"
#include "events/EventDispatcher.h"
#include "journeys/onScreen.h"
#include "kernel/formats/Regex.h"
#include "panelSamples.h"
#include "PracticeClient.h"
#include "script/lua/Lua.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/TessikUILayer.h"
#include "ui/panels/UIManager.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"

namespace {

// What the client holds while it is at rest.
struct Belongings {
  int64_t bytes = 0, nodes = 0, listeners = 0, timers = 0;
  std::map<std::string, int64_t> nodesByPlace;

  static Belongings count() {
    Belongings all;
    all.bytes = int64_t(__sanitizer_get_current_allocated_bytes());
    for (const auto& scene : eng::stage().scenes)
      for (const auto& root : scene->roots)
        root->each([&](eng::Node& node) {
          all.nodes++;
          all.nodesByPlace[placeOf(node)]++;
        });
    all.listeners = int64_t(EventDispatcher::listenerCount());
    all.timers = int64_t(TimerHeap::timers().pending() + FrameTimerHeap::timers().pending());
    return all;
  }
  // The first steps of its path: a panel, a pool, a model.
  static std::string placeOf(const eng::Node& node) {
    std::vector<std::string> steps = split(node.path(), "/");
    steps.resize(std::min<size_t>(steps.size(), 4));
    return join(steps, "/");
  }
  // A panel that he has opened for the first time stays loaded, and is no leak.
  int64_t nodesOfNewPanels(const Belongings& earlier) const {
    int64_t sum = 0;
    for (const auto& [place, count] : nodesByPlace)
      if (place.starts_with("UI/") && place.ends_with("Panel") && !earlier.nodesByPlace.contains(place)) sum += count;
    return sum;
  }
  void printGrowthSince(const Belongings& earlier) const {
    for (const auto& [place, count] : nodesByPlace) {
      const int64_t before = earlier.nodesByPlace.contains(place) ? earlier.nodesByPlace.at(place) : 0;
      if (count > before + 3) std::cout << "  " << place << " has grown from " << before << " to " << count << "\n";
    }
  }
  std::string text() const {
    return fmt("{0} KB, {1} nodes, {2} listeners, {3} timers", bytes / 1024, nodes, listeners, timers);
  }
};

class Monkey {
 public:
  explicit Monkey(uint32_t seed) : dice_(seed) {
    game_.server.run(fmt("command.beginMischief(nil, {0})", seed));
    // He also taps what quits the game. That is taken back, so that one client lives through the whole run.
    game_.join(eng::Engine::Step::Draw, [this] { game_.stay(); });
  }

  // A new character, or one for whom all is open.
  testing::AssertionResult enter() { return game_.play(chance(2) ? "lib/enter" : "lib/veteran"); }

  void play(int64_t frames) {
    for (const int64_t end = frames_ + frames; frames_ < end;) {
      move();
      if (chance(25)) deeds_[game_.server.run("return command.mischief(player)")]++;
      pass(between(1, 6));
    }
  }

  // Back on the meadow with nothing but the HUD, until the pools have given back what they keep for a while.
  testing::AssertionResult rest(double seconds) {
    while (!down_.empty()) lift(*down_.begin(), anywhere());
    pass(150);
    for (int32_t layer : {TessikUILayer::LayerUIToolTip, TessikUILayer::LayerUINotice, TessikUILayer::LayerUIPanel})
      PanelManager::Instance()->ClosePanelOfLayer(layer);
    game_.server.run("if not player.character then command.play(player) end command.calm(player)");
    pass(60);
    if (!game_.until(stands, 60)) return testing::AssertionFailure() << "stuck at " << join(onScreen::texts(), " | ");
    PlayerAvatar::Player()->fight_ai_mode(PlayerAvatar::kFree);
    pass(int(seconds * 30));
    script::lua().run("collectgarbage() collectgarbage()", "monkey");
    game_.server.run("collectgarbage() collectgarbage()");
    pass(2);
    return testing::AssertionSuccess();
  }

  // What he has been through, and what the client has logged about it.
  void report() const {
    for (const auto& counts : {deeds_, panels_, complaints_})
      for (const auto& [what, count] : counts) {
        std::cout << "  " << count << " x " << what << "\n";
        if (const auto stack = stacks_.find(what); stack != stacks_.end()) std::cout << stack->second << "\n";
      }
    for (int32_t id : PanelManager::Instance()->RegisteredPanels())
      if (const std::string name = PanelManager::Instance()->GetPanelClassName(id); !panels_.contains("seen " + name))
        std::cout << "  never seen: " << name << "\n";
  }

 private:
  static bool stands() {
    const auto hero = PlayerAvatar::Player();
    return hero && hero->actor() && !GameSceneManager::GetInstance()->inLoading() &&
           PanelManager::Instance()->IsPanelShowing(PanelName::MainUIField);
  }

  int between(int least, int most) { return least + int(dice_() % uint32_t(most - least + 1)); }
  bool chance(int oneIn) { return between(1, oneIn) == 1; }
  template<class T> T anyOf(const std::vector<T>& all) { return all[size_t(between(0, int(all.size()) - 1))]; }
  Vec2 anywhere() {
    const Vec2 size = eng::screen().size();
    return {float(between(0, int(size.x))), float(between(0, int(size.y)))};
  }
  Vec2 anyControl() { return onScreen::anyControl(dice_()).value_or(anywhere()); }

  void move() {
    if (chance(15)) return showNextPanel();
    const int luck = between(1, 20);
    if (luck <= 11) return tap(anyControl());
    if (luck <= 13) return tap(anywhere());
    if (luck <= 16) return drag(chance(2) ? anyControl() : anywhere());
    if (luck <= 18) return pressKey();
    if (luck == 19) return eng::input().turnWheel(anyControl(), float(between(-5, 5)));
    eng::type(anyOf<std::string>({"0", "99999999999", "-1", "Tom", "<color=#ff0000>", "{0}", "你好", "%s\\"}));
  }

  // As the scripts would, in turn, so that all have been met before growth is judged. Those of the login come by
  // themselves.
  void showNextPanel() {
    const std::vector<int32_t> all = PanelManager::Instance()->RegisteredPanels();
    const int32_t id = all[nextPanel_++ % all.size()];
    const bool isOfLogin = id == PanelName::Login || id == PanelName::SelectRole || id == PanelName::CreateRole;
    if (!stands() || isOfLogin || isLeftOut(id)) return;
    try {
      UIManager::Instance()->ShowPanel(id, sampleDataOf(id));
    } catch (const Error&) {
      eng::printCurrentError("a panel");
    }
  }

  // He has five fingers. Some stay down after a drag, until they are to tap.
  int anyFinger() { return between(0, 4); }
  void lift(int finger, Vec2 place) {
    eng::input().touch(finger, eng::TouchPhase::Ended, place);
    down_.erase(finger);
  }

  void tap(Vec2 place) {
    const int finger = anyFinger();
    if (!down_.contains(finger)) eng::input().touch(finger, eng::TouchPhase::Began, place);
    lift(finger, place);
  }

  void drag(Vec2 from) {
    const int finger = anyFinger();
    const Vec2 to = anywhere();
    if (down_.insert(finger).second) eng::input().touch(finger, eng::TouchPhase::Began, from);
    for (int step = 1; step <= 4 && down_.contains(finger); step++) {
      pass(between(1, 4));
      eng::input().touch(finger, eng::TouchPhase::Moved, from + (to - from) * (float(step) / 4));
      if (chance(8)) tap(anyControl());
    }
    if (down_.contains(finger) && chance(3)) lift(finger, to);
  }

  void pressKey() {
    const auto keys = enumTypeOf(eng::KeyCode()).entries();
    using enum eng::KeyCode;
    const auto key = chance(2) ? anyOf<eng::KeyCode>({W, A, S, D, B, K, Space, Escape, Return, Digit1, Digit2})
                               : eng::KeyCode(keys[size_t(between(0, int(keys.size()) - 1))].value);
    if (chance(4)) eng::input().pressKey(LeftControl);
    eng::input().pressKey(key);
    pass(between(1, 15));
    eng::input().releaseKey(key);
    eng::input().releaseKey(LeftControl);
  }

  void pass(int frames) {
    constexpr unsigned kHangSeconds = 120;
    for (int i = 0; i < frames; i++) {
      alarm(kHangSeconds);
      game_.frame();
      if (++frames_ % 15 == 0) takeNotes();
    }
    alarm(0);
  }

  // Garbled answers and missing features are logged rightly, so these lines are only counted.
  void takeNotes() {
    LoggerHelper::Release();
    for (const eng::ConsoleLine& line : eng::consoleLines())
      if (line.kind != eng::LineKind::Plain) complain(line.text);
    eng::clearConsole();
    for (const std::string& error : game_.takeErrors()) complaints_["the server's " + gistOf(error)]++;
    game_.forgetEvents();
    PanelManager& panels = *PanelManager::Instance();
    for (int32_t id : panels.RegisteredPanels())
      if (panels.IsPanelShowing(id)) panels_["seen " + panels.GetPanelClassName(id)]++;
  }

  // The first of its kind tells where it came from. Garbled answers are complained of rightly.
  void complain(const std::string& line) {
    constexpr size_t kInnermost = 8;
    std::vector<std::string> stack = split(line, "\n");
    stack.erase(stack.begin());
    stack.resize(std::min(stack.size(), kInnermost));
    if (complaints_[gistOf(line)]++ == 0 && !stack.empty() && !contains(line, "RPC resp error"))
      stacks_[gistOf(line)] = join(stack, "\n");
  }

  // Drops the time, the long ids and the stack, so that equal lines are counted together.
  static std::string gistOf(const std::string& line) {
    static const Regex kDiffering(R"(^[-\d :,]{20,}|\d{5,}|\n\s*at [\s\S]*)");
    return replace(kDiffering.replace(line, ""), "\n", " ").substr(0, 300);
  }

  PracticeClient game_;
  std::mt19937 dice_;
  std::set<int> down_;  // fingers
  int64_t frames_ = 0;
  size_t nextPanel_ = 0;
  std::map<std::string, int64_t> deeds_, panels_, complaints_;
  std::map<std::string, std::string> stacks_;  // by complaint
};

}  // namespace

static void letTheMonkeyPlay() {
  constexpr int64_t kShortRun = 2000, kFramesToJudgeGrowth = 100000, kRounds = 4;
  const int64_t frames = numberFromEnvironment("FRAMES", kShortRun), seed = numberFromEnvironment("SEED", 1);
  std::cout << "To repeat this: ./test monkey " << frames << " " << seed << std::endl;
  Monkey monkey{uint32_t(seed)};
  eng::echoConsole(false);
  ASSERT_TRUE(monkey.enter());
  if (frames <= kShortRun) {
    monkey.play(frames);
    ASSERT_TRUE(monkey.rest(1));
    return;
  }

  std::vector<Belongings> held;
  for (int round = 0; round < kRounds; round++) {
    monkey.play(frames / kRounds);
    EXPECT_TRUE(monkey.rest(130));
    held.push_back(Belongings::count());
    std::cout << "after " << frames / kRounds * (round + 1) << " frames: " << held.back().text() << std::endl;
  }
  monkey.report();

  // At first he still finds panels, models and pictures that stay loaded; later, pages and rows inside panels.
  if (frames < kFramesToJudgeGrowth) return;
  const Belongings &before = held[kRounds / 2 - 1], &after = held.back();
  after.printGrowthSince(before);
  EXPECT_LE(after.bytes, before.bytes * 4 / 3);
  EXPECT_LE(after.nodes - after.nodesOfNewPanels(before), before.nodes * 4 / 3);
  EXPECT_LE(after.listeners, before.listeners * 11 / 10);
  EXPECT_LE(after.timers, before.timers + 5);
}

TEST(Monkey, BreaksNothing) {
  try {
    letTheMonkeyPlay();
  } catch (const Error&) {
    FAIL() << describeCurrentError();  // with its stack
  }
}

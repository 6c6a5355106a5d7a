/*
 * Runs a Lua script step by step against the live client. made() loads the word library, calls it
 * once with a table of host functions and the journey's name, and keeps the function it returns.
 * step() calls that function again and again until it answers true, a sequel is named or an Error
 * is thrown. Stages reported by the client and by the script meet in reach(), which records them
 * for hasReached() before it tells the listener.
 */
#include "journeys/Journey.h"

#include "engine/Engine.h"
#include "engine/Input.h"
#include "engine/system/application.h"
#include "engine/system/Console.h"
#include "engine/system/files.h"
#include "engine/system/web.h"
#include "engine/time.h"
#include "engine/ui/gestures.h"
#include "engine/window/window.h"
#include "features/functions/kinds.h"
#include "journeys/onScreen.h"
#include "loading/stages.h"
#include "script/lua/Lua.h"
#include "world/player/PlayerAvatar.h"

DESCRIBE(Journey)

namespace {

std::string journeySource(const std::string& name) {
  return eng::readFile(eng::packagedDir() + "/journeys/" + name + ".lua");
}

Value placeOfTarget(const std::string& target) {
  const std::optional<Vec2> place = onScreen::placeToTouch(target);
  return place ? Value(*place) : Value();
}

void touchScreen(const std::string& what, float x, float y) {
  // Any word but "down" and "up" counts as a move. All phases use finger 0, so a script has one
  // finger.
  const auto phase = what == "down" ? eng::TouchPhase::Began
                     : what == "up" ? eng::TouchPhase::Ended
                                    : eng::TouchPhase::Moved;
  eng::input().touch(0, phase, {x, y});
}

void setKey(const std::string& name, bool isDown) {
  const auto key = enumTypeOf(eng::KeyCode()).entry(name);
  if (!key) throw MissingKey("there is no key " + name);
  isDown ? eng::input().pressKey(eng::KeyCode(key->value)) : eng::input().releaseKey(eng::KeyCode(key->value));
}

void typeText(const std::string& text) { eng::type(text); }

std::string consoleComplaints() {
  std::string all;
  for (const eng::ConsoleLine& line : eng::consoleLines())
    if (line.kind != eng::LineKind::Plain) all += "\n  " + line.text.substr(0, line.text.find('\n'));
  return all;
}

// The functions whose red dot is not what their rule says now.
std::vector<int32_t> wrongDots() {
  std::vector<int32_t> wrong;
  // Without a player and his data no rule can be judged, so the answer is an empty list.
  if (!PlayerAvatar::Player() || !GameData::hasPlayerData()) return wrong;
  GameData::function::table.each([&](const Ref<GameData::function>& row) {
    const auto function = GameData::Function::GetFunction(row->id());
    if (function->isDue() != function->IsNotice()) wrong.push_back(row->id());
  });
  return wrong;
}

// The practice server takes commands beside its configuration.
std::string commandServer(const std::string& words) {
  const std::string configuration = eng::deviceFact("config");
  if (configuration.empty()) throw Error("this journey needs the practice server");
  eng::FetchOptions options;
  options.headers = {{"X-Journey", "1"}};  // the server takes commands from nobody else
  options.body = words;
  // Swaps the last part of the configuration's path: "a/b/config" becomes "a/b/command".
  return eng::fetch("POST", configuration.substr(0, configuration.rfind('/')) + "/command", options).body;
}

}  // namespace

void Journey::made() {
  // This hook outlives the journey but holds a bare pointer to it, so the destructor must put an
  // empty function in its place.
  stageReached = [this](std::string_view stage) { reach(std::string(stage)); };
  const Value arguments[] = {makeHost(), name_};
  goOn_ =
      script::lua().load(journeySource("lib/words"), "@journeys/lib/words.lua")->call(arguments).to<Ref<Callable>>();
  // The Handle only watches, so a frame after the journey's end does nothing.
  eng::engine().join(eng::Engine::Step::AfterRoutines, [self = Handle<Journey>(this)] {
    if (self) self->step();
  });
  step();
}

Journey::~Journey() {
  stageReached = [](std::string_view) {};
}

Ref<script::ScriptTable> Journey::makeHost() {
  const auto host = script::lua().newTable();
  const auto offer = [&]<class F>(const char* name, F* function) { host->set(name, Callback<F>(function)); };
  offer("source", &journeySource);
  offer("time", &eng::realTimeD);
  offer("texts", &onScreen::texts);
  offer("shows", &onScreen::shows);
  offer("place", &placeOfTarget);
  offer("touch", &touchScreen);
  offer("key", &setKey);
  offer("type", &typeText);
  offer("command", &commandServer);
  offer("complaints", &consoleComplaints);
  offer("wrongDots", &wrongDots);
  offer("areChecksWaiting", &GameData::Function::areChecksWaiting);
  // bind() on a plain pointer only watches the journey, so a script that holds this table does not
  // keep it alive.
  host->set("restart", bind(this, &Journey::restartWith));
  host->set("stage", bind(this, &Journey::reach));
  host->set("hasReached", bind(this, &Journey::hasReached));
  return host;
}

void Journey::reach(const std::string& stage) {
  stages_.push_back(stage);
  eng::shootStage(stage);
  onStage_(stage);
}

bool Journey::hasReached(const std::string& stage) const { return std::ranges::find(stages_, stage) != stages_.end(); }

void Journey::step() {
  if (state_ != State::Playing) return;
  try {
    // The call comes first, so a restart asked for in this very step counts at once: a named
    // sequel ends the journey even when the script answers false.
    if (goOn_->call({}).to<bool>() || !sequel_.empty()) state_ = State::Succeeded;
  } catch (const Error& e) {
    state_ = State::Failed;
    failure_ = e.message();
    eng::shootStage("failed");
  }
}

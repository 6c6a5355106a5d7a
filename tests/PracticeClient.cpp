/*
 * Runs the game's client against a practice server within one test. What the server tells is
 * sorted under a lock into events, which tests look at, and errors, which fail the test unless
 * they are taken. Each frame lets the other threads come to rest, moves the server on, lets them
 * rest again and then steps the client, so that threads have little say in the order of things.
 * until(), run() and play() are built on such frames.
 */
#include "PracticeClient.h"

#include <dirent.h>
#include <fcntl.h>
#include <unistd.h>

#include "boot/startScene.h"
#include "engine/system/files.h"
#include "kernel/text.h"
#include "server/packing.h"
#include "tools/pack/packMap.h"
#include "world/scenes/loading/SceneBundleLoader.h"

static std::string practiceFolder() { return std::string(kProjectDir) + "/practice"; }

// The server

PracticeHost::PracticeHost(practice::Server::Setup setup) : server(listening(std::move(setup))) {}

PracticeHost::~PracticeHost() {
  for (const std::string& error : takeErrors()) ADD_FAILURE() << "the practice server's " << error;
}

practice::Server::Setup PracticeHost::listening(practice::Server::Setup setup) {
  if (setup.content.empty()) setup.content = practiceFolder();
  setup.tell = [this](const std::string& event) {
    std::lock_guard guard(lock_);
    (event.starts_with("error: ") ? errors_ : events_).push_back(event);
    // Adds 1 for a call and 0 for anything else. forgetEvents() doesn't set it back.
    calls += event.starts_with("call ");
  };
  return setup;
}

std::vector<std::string> PracticeHost::events() const {
  std::lock_guard guard(lock_);
  return events_;
}

bool PracticeHost::heard(const std::string& event) const {
  std::lock_guard guard(lock_);
  return std::ranges::find(events_, event) != events_.end();
}

void PracticeHost::forgetEvents() {
  std::lock_guard guard(lock_);
  events_.clear();
}

std::vector<std::string> PracticeHost::takeErrors() {
  std::lock_guard guard(lock_);
  // Leaves an empty list behind, so the destructor reports just the errors that no test has taken.
  return std::exchange(errors_, {});
}

// The client

// With plain system calls, since every frame looks at all threads twice.
static bool isAnotherThreadBusy() {
  const std::unique_ptr<DIR, int (*)(DIR*)> threads(opendir("/proc/self/task"), &closedir);
  while (const dirent* thread = readdir(threads.get())) {
    // Skips "." and "..", and the asking thread itself, which is running and would make every look
    // a busy one.
    if (thread->d_name[0] == '.' || thread->d_name == toText(gettid())) continue;
    const int file = openat(dirfd(threads.get()), (std::string(thread->d_name) + "/stat").c_str(), O_RDONLY);
    if (file < 0) continue;  // it has just ended
    char stat[200];  // "4711 (name) R ..."
    // A failed read gives -1, which becomes an empty text, so that thread counts as quiet.
    const std::string_view text(stat, size_t(std::max<ssize_t>(read(file, stat, sizeof stat), 0)));
    close(file);
    // R is a running thread and D one in a wait that can't be interrupted, as for a disk. The
    // bracket closes the thread's name.
    if (contains(text, ") R ") || contains(text, ") D ")) return true;
  }
  return false;
}

// Work may pass to a thread that was looked at already, so it takes two quiet looks.
void waitForOtherThreads() {
  // After two seconds the frame goes on anyway, so a thread that never rests makes a test slow but
  // doesn't hang it.
  const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(2);
  while ((isAnotherThreadBusy() || isAnotherThreadBusy()) && std::chrono::steady_clock::now() < end)
    std::this_thread::sleep_for(std::chrono::microseconds(100));
}

eng::Options practiceOptions(const std::string& configuration, eng::Options options) {
  options.packagedDir = practiceFolder();
  options.device["config"] = configuration;
  return options;
}

static std::string configurationOf(practice::Server& server) { return server.site().host.url("/cfg.xml"); }

void installPractice() {
  // Built once in a process; further clients with fresh folders just write the files out again.
  static practice::Files files;
  const std::string folder = eng::writableDir() + "/RuntimeResource";
  // A folder with a pkg counts as installed, as when a sequel starts on the same device.
  if (eng::fileExists(folder + "/pkg")) return;
  if (files.empty()) {
    practice::writePackedFile(folder + "/pkg", practice::dataFiles(practiceFolder()));
    files = practice::scriptBundle(practiceFolder());
    files.merge(mapBundles(practiceFolder()));
    // The pack was written straight to the disk, so it is read back to be kept with the others.
    files["pkg"] = eng::readFile(folder + "/pkg");
  }
  for (const auto& [name, bytes] : files) eng::replaceFile(folder + "/" + name, bytes);
}

namespace {

// Stands before the last step of a map's loading, which the loader asks for in every frame until it is done.
struct SlowMaps : Callable {
  // Takes the place of the loader's method for as long as this object lives; the destructor gives
  // it back.
  explicit SlowMaps(double seconds) : seconds(seconds) { step->replaceBy(this); }
  ~SlowMaps() override { step->replaceBy(nullptr); }
  Value call(std::span<const Value> arguments) override {
    const std::pair request(arguments[0].to<Object*>(), arguments[3].to<int32_t>());
    // try_emplace keeps the time that the first call has set, so asking again in later frames
    // doesn't put it off. With 2 seconds, a step first asked for at 10 runs from 12 on.
    const double due = due_.try_emplace(request, eng::realTimeD() + seconds).first->second;
    // Runs the method's own body, since a plain call would end up here again. The loader is the
    // first argument, so the method gets those after it.
    if (eng::realTimeD() >= due) step->call(Method::Way::Body, request.first, arguments.subspan(1));
    return {};
  }
  std::string name() const override { return "SlowMaps"; }

  const double seconds;
  const Method* const step = TessikEngine::Mgrs::SceneBundleLoader::classType().method("LoadSceneAsync");
  std::map<std::pair<Object*, int32_t>, double> due_;  // by loader and request
};

}  // namespace

PracticeClient::PracticeClient(practice::Server::Setup setup, eng::Options options)
    : PracticeHost(setup), TestEngine(practiceOptions(configurationOf(server), std::move(options))) {
  installPractice();
  // A server delay of 0.2 holds back the last step of each map for 2 seconds. The setup was copied
  // to the host above, not moved, so it can still be read.
  if (setup.delay > 0) slowMaps_ = make<SlowMaps>(10 * setup.delay);
}

void PracticeClient::meet(Partner& partner) {
  partner_ = &partner;
  partner.join(configurationOf(server));
}

void PracticeClient::frame() {
  constexpr double kFrame = 1.0 / 30;
  // Waits for the first frame, so that a test can still call meet() before the game starts.
  if (!std::exchange(isStarted_, true)) makeStartScene();
  waitForOtherThreads();  // what he has sent leaves with the last frame
  server.advance(kFrame);
  waitForOtherThreads();
  step(kFrame);
  // Comes back when the partner has played its frame too, so neither client gets ahead.
  if (partner_) partner_->frame();
}

bool PracticeClient::until(const std::function<bool()>& holds, double seconds) {
  const double end = eng::realTimeD() + seconds;
  // Looks before it plays: what holds already costs no frame. False means that the time is up or
  // the client has ended.
  while (!holds()) {
    if (ended() || eng::realTimeD() >= end) return false;
    frame();
  }
  return true;
}

void PracticeClient::run(double seconds) {
  until([] { return false; }, seconds);
}

testing::AssertionResult PracticeClient::play(const std::string& name) {
  const auto journey = make<Journey>(name);
  // A journey for two can't go on once the partner has failed, so this ends the wait early instead
  // of letting it last up to an hour.
  const auto isAlone = [this] { return partner_ && partner_->state() == Partner::State::Failed; };
  until([&] { return journey->state() != Journey::State::Playing || isAlone(); }, 3600);
  sequel = journey->sequel();
  if (journey->state() == Journey::State::Succeeded) return testing::AssertionSuccess();
  // Console lines other than plain ones, cut to 300 characters, and the server's unanswered calls
  // and faults are added to the reason.
  auto failure = testing::AssertionFailure() << (ended() ? "the client has quit" : journey->failure());
  for (const eng::ConsoleLine& line : eng::consoleLines())
    if (line.kind != eng::LineKind::Plain) failure << "\n  console: " << line.text.substr(0, 300);
  for (const std::string& event : events())
    if (event.starts_with("unanswered") || event.starts_with("fault")) failure << "\n  server: " << event;
  return failure;
}

/*
 * Runs a second client in a forked process and keeps it in step with the first over two pipes. The
 * first sends the configuration, ended by a zero byte, and then one byte for each frame; the child
 * plays the frame and answers with its state. join() must come before the first frame(), whose
 * zero byte would otherwise end an empty configuration.
 */
#include "Partner.h"

#include <sys/wait.h>
#include <unistd.h>

#include <csignal>

#include "boot/startScene.h"
#include "PracticeClient.h"

namespace {

Partner::State stateOf(const Journey& journey, const eng::Engine& engine) {
  if (journey.state() == Journey::State::Playing && !engine.ended()) return Partner::State::Playing;
  // A journey with a sequel isn't over, so its success still counts as playing.
  if (journey.state() == Journey::State::Succeeded)
    return journey.sequel().empty() ? Partner::State::Succeeded : Partner::State::Playing;
  std::fprintf(stderr, "the partner has failed: %s\n", journey.failure().c_str());
  return Partner::State::Failed;
}

// One start of the client, up to the end of the journey; gives the next one. The first client sends a byte for each
// frame that is to be played.
std::string playOneStart(const std::string& journeyName, const eng::Options& options, int in, int out) {
  TestEngine engine(options);
  installPractice();
  const auto journey = make<Journey>(journeyName);
  makeStartScene();
  for (char go; journey->sequel().empty() && read(in, &go, 1) == 1;) {
    waitForOtherThreads();
    engine.step();
    waitForOtherThreads();  // what it has sent leaves with this frame
    const Partner::State state = stateOf(*journey, engine);
    if (write(out, &state, 1) != 1) break;
  }
  return journey->sequel();
}

void live(const std::string& journeyName, const std::string& shots, int in, int out) {
  std::string configuration;
  for (char letter; read(in, &letter, 1) == 1 && letter;) configuration += letter;
  const TemporaryFolder device;
  eng::Options options = practiceOptions(configuration, {});
  options.writableDir = device / "client";
  options.shots = shots;
  if (!shots.empty()) options.window = "hidden";
  // All starts share one device folder, so what one of them stores there is kept for its sequel.
  for (std::string next = "partners/" + journeyName; !next.empty();) next = playOneStart(next, options, in, out);
}

}  // namespace

Partner::Partner(const std::string& journey, const std::string& shots) {
  int toIt[2], fromIt[2];
  if (pipe(toIt) != 0 || pipe(fromIt) != 0) throw std::runtime_error("no pipe");
  process_ = fork();
  if (process_ == 0) {
    // If the child kept this writing end, its read would never see that the parent has closed the
    // pipe.
    close(toIt[1]);
    close(fromIt[0]);
    try {
      live(journey, shots, toIt[0], fromIt[1]);
    } catch (const std::exception& e) {
      std::fprintf(stderr, "the partner has failed: %s\n", e.what());
    }
    // Leaves without the exit handlers and static destructors that the fork has copied from the
    // parent.
    _exit(0);
  }
  close(toIt[0]);
  close(fromIt[1]);
  in_ = fromIt[0];
  out_ = toIt[1];
}

Partner::~Partner() {
  close(out_);  // it ends by itself
  close(in_);
  waitpid(process_, nullptr, 0);
}

void Partner::join(const std::string& configuration) {
  // The one more byte is the zero at which live() stops reading.
  if (write(out_, configuration.c_str(), configuration.size() + 1) < 0) state_ = State::Failed;
}

void Partner::frame() {
  if (state_ != State::Playing) return;
  // Waits until the partner has played its frame; the byte it answers with becomes the new state.
  if (write(out_, "", 1) != 1 || read(in_, &state_, 1) != 1) state_ = State::Failed;
}

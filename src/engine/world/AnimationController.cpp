/*
 * Turns the text of an animation file into the states, tracks and events of an
 * `AnimationController`, and finds states by name. `read` makes the controller and lets a
 * `ControllerReader` fill it line by line, the first word of a line choosing the method. Every
 * mistake ends in `failAt` with its place in the text, and `read` puts the file's name before the
 * message. A controller is returned only when the whole text was good.
 */
#include "engine/world/AnimationController.h"

#include "engine/templates/wordLines.h"
#include "kernel/Error.h"
#include "kernel/formats/failAt.h"
#include "kernel/numbers.h"
#include "kernel/text.h"

DESCRIBE(eng::AnimationController)

namespace eng {

namespace {
// Reads one text, once. It keeps a view of the text and a reference to the controller, so both
// must outlive it. `line_` and `next_` are the place reached, which `word` moves on.
class ControllerReader {
 public:
  ControllerReader(std::string_view text, AnimationController& controller) : text_(text), controller_(controller) {}

  void read() {
    const auto lines = readWordLines(text_);
    for (const WordLine& line : lines) {
      line_ = &line;
      next_ = 0;
      readLine();
    }
    if (controller_.states.empty()) failAt(text_, text_.size(), "there is no state");
    // Names after "then" and "blend" may belong to states further down, so they are checked only
    // now. `named_` points into `lines`, which therefore has to live until here.
    for (const Word* name : named_) stateOf(*name);
  }

 private:
  using State = AnimationController::State;
  using Track = AnimationController::Track;

  void readLine() {
    if (line_->name == "state") return readState();
    // The state that an "event", "turn", "shift" or "blend" line adds to is looked up at once, so
    // its "state" line must stand above.
    if (line_->name == "event") return readEvent(stateOf(word()));
    if (line_->name == "turn") return readKeys(stateOf(word()), &Track::turns);
    if (line_->name == "shift") return readKeys(stateOf(word()), &Track::shifts);
    if (line_->name == "blend") return readBlend(stateOf(word()));
    failAt(text_, line_->at, "\"state\", \"event\", \"turn\", \"shift\" or \"blend\" is needed");
  }

  bool more() const { return next_ < line_->words.size(); }
  const Word& word() {
    if (!more()) failAt(text_, line_->at, "a word is missing at the end of the line");
    return line_->words[next_++];
  }
  float number(std::string_view text, size_t at) const {
    const auto value = tryParse<float>(text);
    // Infinity and NaN are refused too, even where they parse as numbers.
    if (!value || !std::isfinite(*value)) failAt(text_, at, "a number is needed");
    return *value;
  }
  float number() {
    const Word& w = word();
    return number(w.value, w.at);
  }
  // The reference points into a vector that grows with each "state" line, so it mustn't be kept
  // beyond the current line. Of two states with the same name the first is found.
  State& stateOf(const Word& name) {
    const auto found = std::ranges::find(controller_.states, name.value, &State::name);
    if (found == controller_.states.end()) failAt(text_, name.at, "there is no state " + name.value);
    return *found;
  }
  const std::string& otherState() {
    named_.push_back(&word());
    return named_.back()->value;
  }
  AnimationController::Condition condition() {
    const Word& w = word();
    const std::string_view value = w.value;
    // "1..44" gives from 1 to 44. Without dots, `substr` takes the whole value, and both ends are
    // equal: "5" gives from 5 to 5.
    const size_t dots = value.find("..");
    const float from = number(value.substr(0, dots), w.at);
    return {w.key, from, dots == value.npos ? from : number(value.substr(dots + 2), w.at)};
  }

  void readState() {
    State& state = controller_.states.emplace_back();
    state.name = word().value;
    state.length = number();
    // The options may come in any order. Each "on" or "until" adds a further condition, while a
    // repeated "then" or "fade" replaces the earlier one.
    while (more()) {
      const Word& w = word();
      if (w.value == "loop")
        state.loop = true;
      else if (w.value == "on")
        state.entries.push_back(condition());
      else if (w.value == "until")
        state.until.push_back(condition());
      else if (w.value == "then")
        state.next = otherState();
      else if (w.value == "fade")
        state.fade = number();
      else
        failAt(text_, w.at, "\"loop\", \"on\", \"until\", \"then\" or \"fade\" is needed");
    }
    // Checked after the options, as only they tell whether it loops. A loop needs at least 0.01
    // seconds; any other state may last 0, but not less.
    if (state.length < (state.loop ? 0.01f : 0)) failAt(text_, line_->at, "the state is too short");
  }

  void readEvent(State& state) {
    auto& event = state.events.emplace_back();
    event.at = number();
    event.method = word().value;
    // The argument may be missing and is then empty.
    if (more()) event.argument = word().value;
  }

  // Serves both "turn" and "shift": `keys` says which list of the track gets filled. Each line
  // makes a track of its own, even for a bone that already has one in this state.
  void readKeys(State& state, std::vector<Vec3> Track::*keys) {
    auto& bones = controller_.bones;
    const std::string& name = word().value;
    Track& track = state.tracks.emplace_back();
    // For an unknown bone the search ends at the end, so the index equals the number of bones.
    // With two bones known, a new one gets index 2, which the `push_back` below makes valid.
    track.bone = std::ranges::find(bones, name) - bones.begin();
    if (track.bone == bones.size()) bones.push_back(name);
    while (more()) {
      const Word& w = word();
      const auto parts = split(w.value, ",");
      if (parts.size() != 3) failAt(text_, w.at, "a key is three numbers");
      (track.*keys).emplace_back(number(parts[0], w.at), number(parts[1], w.at), number(parts[2], w.at));
    }
  }

  void readBlend(State& state) {
    state.blendsInto = otherState();
    while (more()) state.blendsBy.push_back(word().value);
  }

  std::string_view text_;
  AnimationController& controller_;
  std::vector<const Word*> named_;  // states that have to exist in the end
  const WordLine* line_ = nullptr;
  size_t next_ = 0;
};
}  // namespace

Ref<AnimationController> AnimationController::read(const std::string& file, std::string_view text) {
  auto controller = make<AnimationController>();
  try {
    ControllerReader(text, *controller).read();
  } catch (const FormatError& e) {
    throw FormatError(file + ": " + e.message());
  }
  return controller;
}

// The pointer leads into `states` and holds only as long as that vector isn't changed.
const AnimationController::State* AnimationController::state(std::string_view name) const {
  const auto found = std::ranges::find(states, name, &State::name);
  return found == states.end() ? nullptr : &*found;
}

}  // namespace eng

/*
 * Turns the text of a controller into its states and events. A line's name decides how it is read,
 * and the words after it are taken one by one from left to right. Names of states are collected on
 * the way and looked up after the last line, so a line may name a state that is written further
 * down. Damage throws, so a caller gets a complete controller or none.
 */
#include "engine/AnimationController.h"

#include "engine/wordLines.h"
#include "kernel/Error.h"
#include "kernel/failAt.h"
#include "kernel/numbers.h"

DESCRIBE(eng::AnimationController)

namespace eng {

namespace {
class ControllerReader {
 public:
  ControllerReader(std::string_view text, AnimationController& controller) : text_(text), controller_(controller) {}

  void read() {
    // Has to outlive the loop unchanged: line_ and the pointers in named_ lead into these lines,
    // and the check at the end still reads them.
    auto lines = readWordLines(text_);
    for (const WordLine& line : lines) {
      line_ = &line;
      next_ = 0;
      if (line.name == "state")
        readState();
      else if (line.name == "event")
        readEvent();
      else
        failAt(text_, line.at, "\"state\" or \"event\" is needed");
    }
    if (controller_.states.empty()) failAt(text_, text_.size(), "there is no state");
    for (const Word* name : named_)
      if (!controller_.state(name->value)) failAt(text_, name->at, "there is no state " + name->value);
  }

 private:
  const Word& word() {
    if (next_ == line_->words.size()) failAt(text_, line_->at, "a word is missing at the end of the line");
    return line_->words[next_++];
  }
  float number(std::string_view text, size_t at) const {
    auto value = tryParse<float>(text);
    if (!value) failAt(text_, at, "a number is needed");
    return *value;
  }
  const std::string& otherState() {
    named_.push_back(&word());
    return named_.back()->value;
  }
  float number() {
    const Word& w = word();
    return number(w.value, w.at);
  }

  void readState() {
    AnimationController::State state;
    state.name = word().value;
    state.length = number();
    while (next_ < line_->words.size()) {
      const Word& w = word();
      if (w.value == "loop")
        state.loop = true;
      else if (w.value == "then")
        state.next = otherState();
      else if (w.value == "on") {
        const Word& condition = word();
        std::string_view value = condition.value;
        // "speed=1..3" gives from 1 and to 3. In "speed=2" there are no dots, so substr up to npos
        // takes the whole value, and both ends become 2.
        size_t dots = value.find("..");
        state.parameter = condition.key;
        state.from = number(value.substr(0, dots), condition.at);
        state.to = dots == value.npos ? state.from : number(value.substr(dots + 2), condition.at);
      } else
        failAt(text_, w.at, "\"loop\", \"on\" or \"then\" is needed");
    }
    controller_.states.push_back(std::move(state));
  }

  void readEvent() {
    AnimationController::Event event;
    event.state = otherState();
    event.at = number();
    event.method = word().value;
    // The argument may be left out and is then empty; the three words before it are required.
    if (next_ < line_->words.size()) event.argument = word().value;
    controller_.events.push_back(std::move(event));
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
    // The reader knows the text but not where it came from, so the file name is put in front here.
    throw FormatError(file + ": " + e.message());
  }
  return controller;
}

// Of states with the same name the first one wins. The pointer leads into `states` and is good
// until that vector changes.
const AnimationController::State* AnimationController::state(std::string_view name) const {
  for (const State& s : states)
    if (s.name == name) return &s;
  return nullptr;
}

}  // namespace eng

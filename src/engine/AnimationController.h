#pragma once
#include "engine/Asset.h"

namespace eng {

// The states of a model's animation, as plain data: what plays them is the Animator. One line each, below "anim 1":
//   state NAME SECONDS [loop] [on PARAMETER=VALUE] [then NAME]
//   event NAME AT METHOD ARGUMENT
class AnimationController : public Asset {
  CLASS(AnimationController, Asset);
  struct State {
    std::string name;
    float length = 0;
    bool loop = false;
    std::string parameter;   // enters this state while its value is from `from` to `to`; empty: never by itself
    float from = 0, to = 0;  // written as VALUE or FROM..TO
    std::string next;        // follows at the end; empty: it stays
  };
  struct Event {
    std::string state;
    float at = 0;  // seconds
    std::string method, argument;
  };
  static Ref<AnimationController> read(const std::string& file, std::string_view text);  // damage throws

  const State* state(std::string_view name) const;
  std::vector<State> states;  // the first one is where it begins
  std::vector<Event> events;
};

}  // namespace eng

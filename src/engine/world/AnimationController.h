#pragma once
#include "engine/assets/Asset.h"

namespace eng {

// The states of a model's animation, as plain data: what plays them is the Animator. One line each, below "anim 1":
//   state NAME SECONDS [loop] [on PARAMETER=VALUE]... [until PARAMETER=VALUE]... [then NAME] [fade SECONDS]
//   event STATE AT METHOD ARGUMENT
//   turn STATE BONE x,y,z x,y,z ...    degrees away from the bone's rest; the keys are spread evenly over the state
//   shift STATE BONE x,y,z x,y,z ...   the same in metres
//   blend STATE OTHER PARAMETER...     the pose becomes that of OTHER as one of the parameters goes from 0 to 1 or -1
// A VALUE may be a range: 1..44. A state that doesn't loop is entered from any other when its parameter gets such a
// value, and nothing but its "until" ends one that has any. One that loops is a way of resting: it takes the place of
// the first state for as long as the value stands, or, if it has an "until", from such a value to that one.
class AnimationController : public Asset {
  CLASS(AnimationController, Asset);
  struct Condition {
    std::string parameter;
    float from = 0, to = 0;
  };
  struct Event {
    float at = 0;  // seconds
    std::string method, argument;
  };
  struct Track {
    size_t bone = 0;  // in `bones`
    std::vector<Vec3> turns, shifts;
  };
  struct State {
    std::string name;
    float length = 0;
    bool loop = false;
    std::vector<Condition> entries;
    std::vector<Condition> until;
    std::string next;                // follows at the end; empty: it stays
    float fade = 0;                  // the length of the transition into it
    std::vector<Event> events;
    std::vector<Track> tracks;
    std::string blendsInto;
    std::vector<std::string> blendsBy;
  };
  static Ref<AnimationController> read(const std::string& file, std::string_view text);  // damage throws

  const State* state(std::string_view name) const;  // none when there is none
  std::vector<State> states;                        // the first one is where it begins
  std::vector<std::string> bones;
};

}  // namespace eng

#pragma once
#include "engine/world/Skeleton.h"

namespace eng {

// Plays the states of a controller on the bones below its node. It moves on between the routines and the late hooks of
// each frame: there it sees the parameters, calls events, and writes all bones anew. Disabled, it pauses; when its node
// is switched off, it starts over.
class Animator : public Component {
  CLASS(Animator, Component);
  // What happens out of the main camera's view: all as usual, the bones stand still, or time stands still too.
  NESTED_ENUM(Culling, int32_t, AlwaysAnimate, CullUpdateTransforms, CullCompletely);
  FIELD(0, Ref<AnimationController>, controller);  // none: the model stands still
  FIELD(0, float, speed, 1);
  FIELD(0, bool, rootMotion);
  FIELD(0, Culling, culling);

  bool ready() const { return enabled() && controller; }

  // Parameters of all kinds are numbers: a flag is 0 or 1, one that was never set is 0.
  void set(std::string_view parameter, float value);
  void trigger(std::string_view parameter);  // 1 for one step
  float get(std::string_view parameter) const;

  struct StateInfo {
    std::string name;  // empty without a controller
    float length = 0;
    float progress = 0;  // in lengths; passes 1
    bool loop = false;
  };
  StateInfo state() const;  // during a transition the one that it leads to
  bool isIn(std::string_view state) const;
  bool inTransition() const { return fadeLeft_ > 0; }

  void play(std::string_view state, float progress = 0);  // an unknown name changes nothing
  void restart() { time_ = 0; }                           // the current state
  void advance(float seconds, bool movesBones = true);    // at once, beside the frame's own step

  void enable() override;
  void disable() override;

 private:
  using State = AnimationController::State;
  struct Parameter {
    std::string name;
    float value = 0;
    bool changed = false, isTrigger = false;
  };
  const State* current() const;
  const Parameter* parameter(std::string_view name) const;
  Parameter& ownParameter(std::string_view name);
  bool holds(const AnimationController::Condition& condition) const;
  void followController();
  void followParameters();
  const State* calledState() const;
  void keepRest();
  const State& restingState() const;
  void enter(const State& state);
  void pose();

  std::vector<Parameter> parameters_;
  Ref<AnimationController> playing_;  // the controller that state and skeleton belong to
  const State *state_ = nullptr, *rest_ = nullptr;  // the latter: a way of resting that lasts until it is ended
  double time_ = 0;  // since the state began: a loop may go on for days
  float fadeLeft_ = 0;
  Skeleton skeleton_;
  bool listed_ = false;
};

// Plays one state of a controller as a clip, without parameters and transitions: for doors, flags and effects.
class ClipPlayer : public Component {
  CLASS(ClipPlayer, Component);
  FIELD(0, Ref<AnimationController>, clips);
  FIELD(0, bool, playWhenShown, true);
  FIELD(0, int32_t, culling);  // only kept

  bool play(std::string_view clip = "");  // from its start; empty: the first. False when there is no such clip.
  void stop() { clip_ = nullptr; }
  bool playing() const { return clip_; }

  void enable() override;
  void update() override;

 private:
  Ref<AnimationController> playing_;
  const AnimationController::State* clip_ = nullptr;
  double time_ = 0;
  Skeleton skeleton_;
};

}  // namespace eng

/*
 * Steps state machines of skeletal animation once a frame, after the routines, and writes the
 * mixed poses to the bones. A step takes up a changed controller, lets the parameters choose a
 * state, moves the time on, poses the skeleton and then calls the events passed. Changes of
 * parameters gather between steps and are used up by the next one. State pointers lead into the
 * controller held by playing_, so they count only while that is the controller in use. ClipPlayer
 * runs a single state in a similar way, without parameters or fades.
 */
#include "engine/world/Animator.h"

#include "engine/Engine.h"
#include "engine/time.h"
#include "engine/world/Bounds.h"

DESCRIBE(eng::Animator, eng::ClipPlayer)

namespace eng {

namespace {
struct Animators {
  static constexpr float kModelWidth = 10;  // no model is larger

  Animators() {
    engine().join(Engine::Step::AfterRoutines, [this] { advance(); });
  }
  void advance() {
    std::erase_if(all, [](auto& animator) { return !animator; });
    const Camera* camera = mainCamera();
    const auto view = camera ? camera->planes() : std::array<Plane, 6>{};
    for (size_t i = 0; i < all.size(); i++) {  // events may bring more
      Animator* animator = all[i].get();
      if (!animator || !animator->active()) continue;
      // The box is centred on the node and reaches half of kModelWidth, 5 units, to each side.
      const bool seen = animator->culling == Animator::Culling::AlwaysAnimate ||
                        Bounds{animator->node().pos(), Vec3::one * kModelWidth}.reachesInto(view);
      // With CullUpdateTransforms an unseen animator still gets its step, so its time, transitions
      // and events go on while the bones stay unwritten.
      if (seen || animator->culling != Animator::Culling::CullCompletely) animator->advance(delta(), seen);
    }
  }
  std::vector<Handle<Animator>> all;
};
}  // namespace

void Animator::enable() {
  // An animator stays listed when it is disabled, and the loop skips it. The flag keeps a second
  // enable from listing it twice, which would double its speed.
  if (!std::exchange(listed_, true)) single<Animators>().all.push_back(this);
}

void Animator::disable() {
  if (!enabled()) return;  // only paused
  parameters_.clear();
  // An empty playing_ makes the next step pass through followController, which begins at the first
  // state and binds the skeleton again.
  playing_ = nullptr;
  rest_ = nullptr;
  time_ = fadeLeft_ = 0;
}

const Animator::Parameter* Animator::parameter(std::string_view name) const {
  const auto found = std::ranges::find(parameters_, name, &Parameter::name);
  return found == parameters_.end() ? nullptr : &*found;
}

// The reference holds only until another parameter is added, since that may move the whole vector.
Animator::Parameter& Animator::ownParameter(std::string_view name) {
  const auto found = std::ranges::find(parameters_, name, &Parameter::name);
  return found == parameters_.end() ? parameters_.emplace_back(Parameter{std::string(name)}) : *found;
}

void Animator::set(std::string_view name, float value) {
  Parameter& p = ownParameter(name);
  // The mark adds up between steps: going from 0 to 1 and back to 0 leaves it set, but the step
  // then sees only the 0.
  p.changed |= p.value != value;
  p.value = value;
}

void Animator::trigger(std::string_view name) {
  set(name, 1);
  ownParameter(name).isTrigger = true;
}

float Animator::get(std::string_view name) const {
  const Parameter* p = parameter(name);
  return p ? p->value : 0;
}

bool Animator::holds(const AnimationController::Condition& condition) const {
  const float value = get(condition.parameter);
  return value >= condition.from && value <= condition.to;
}

const Animator::State* Animator::current() const {
  if (!controller || controller->states.empty()) return nullptr;
  // Until followController has run, state_ may belong to another controller, so the first state of
  // the new one stands in for it.
  return playing_ == controller ? state_ : &controller->states[0];
}

Animator::StateInfo Animator::state() const {
  const State* s = current();
  if (!s) return {};
  return {s->name, s->length, s->length > 0 && playing_ == controller ? float(time_ / s->length) : 0, s->loop};
}

bool Animator::isIn(std::string_view state) const { return current() && current()->name == state; }

void Animator::followController() {
  if (playing_ == controller) return;
  playing_ = controller;
  state_ = &playing_->states[0];
  rest_ = nullptr;
  time_ = fadeLeft_ = 0;
  skeleton_.bind(node(), *playing_);
}

void Animator::play(std::string_view name, float progress) {
  const State* wanted = controller ? controller->state(name) : nullptr;
  if (!wanted) return;
  followController();
  state_ = wanted;
  // Progress counts in lengths: 0.5 of a state 2 seconds long starts at 1 second. Negative,
  // infinite and NaN values start at 0.
  time_ = progress > 0 && std::isfinite(progress) ? progress * wanted->length : 0;
  fadeLeft_ = 0;
}

// The state that a new value of a parameter asks for; none.
const Animator::State* Animator::calledState() const {
  // A one-shot state with end conditions can't be interrupted until one of them holds; loops and
  // states without such conditions can be at any time.
  const bool canEnd = state_->loop || state_->until.empty() ||
                      std::ranges::any_of(state_->until, [&](auto& end) { return holds(end); });
  if (!canEnd) return nullptr;
  for (const Parameter& p : parameters_) {
    if (!p.changed) continue;
    for (const State& state : playing_->states)
      for (const auto& entry : state.entries)
        if (!state.loop && p.value >= entry.from && p.value <= entry.to && entry.parameter == p.name) return &state;
  }
  return nullptr;
}

void Animator::keepRest() {
  for (const Parameter& p : parameters_) {
    if (!p.changed) continue;
    const auto isMet = [&](auto& condition) { return condition.parameter == p.name && holds(condition); };
    // The old rest is dropped before a new one is looked for, so one change of a parameter can end
    // the first and begin the second.
    if (rest_ && std::ranges::any_of(rest_->until, isMet)) rest_ = nullptr;
    for (const State& state : playing_->states)
      if (state.loop && !state.until.empty() && std::ranges::any_of(state.entries, isMet)) rest_ = &state;
  }
}

const Animator::State& Animator::restingState() const {
  const State* resting = rest_ ? rest_ : &playing_->states[0];
  // Loops without an end condition last just as long as an entry holds. They outrank rest_, and
  // among several the last in the controller wins.
  for (const State& state : playing_->states)
    if (state.loop && state.until.empty() &&
        std::ranges::any_of(state.entries, [&](auto& entry) { return holds(entry); }))
      resting = &state;
  return *resting;
}

void Animator::enter(const State& state) {
  skeleton_.keepPose();
  // This reads the length of the state being left, so it must come before state_ changes. From a
  // state without length there is no fade.
  fadeLeft_ = state_->length > 0 ? state.fade : 0;
  state_ = &state;
  time_ = 0;
}

void Animator::followParameters() {
  keepRest();
  const bool rests = state_ == &playing_->states[0] || (state_->loop && !state_->entries.empty());
  if (const State* called = calledState())
    enter(*called);
  else if (rests && state_->loop && &restingState() != state_)
    enter(restingState());
  for (Parameter& p : parameters_) {
    // Writing the value directly leaves no change mark, so a trigger falling back to 0 calls no
    // state in the next step.
    if (std::exchange(p.isTrigger, false)) p.value = 0;
    p.changed = false;
  }
}

void Animator::advance(float seconds, bool movesBones) {
  if (!current()) return;
  followController();
  followParameters();
  const Ref<AnimationController> alive = playing_;  // an event may take it away
  const State& state = *state_;
  const double from = time_;
  const float step = seconds * speed;
  if (step > 0 && std::isfinite(step)) {
    time_ += step;
    fadeLeft_ = std::max(fadeLeft_ - step, 0.f);
  }
  const bool ends = !state.loop && !state.next.empty() && time_ >= state.length;
  // Entering the next state resets time_, so the events of the finished one are called with an
  // open end instead. Time beyond its length isn't carried over.
  const double to = ends ? INFINITY : time_;
  // A next state that names the first one means a return to rest, which may lead to another loop
  // whose entry holds.
  if (ends) enter(state.next == alive->states[0].name ? restingState() : *alive->state(state.next));
  if (movesBones) pose();
  callEvents(node(), state, from, to);
}

void Animator::pose() {
  // The weights add up to 1: with 0.05 left of a fade of 0.2, the kept pose gets 0.25, and a blend
  // of 0.5 gives both states 0.375.
  const float kept = fadeLeft_ > 0 ? fadeLeft_ / state_->fade : 0;
  float blend = 0;
  for (const std::string& name : state_->blendsBy) blend = std::max(blend, clamp01(std::abs(get(name))));
  skeleton_.beginPose();
  if (kept > 0) skeleton_.mixKept(kept);
  skeleton_.mix(*state_, time_, (1 - kept) * (1 - blend));
  if (blend > 0) skeleton_.mix(*playing_->state(state_->blendsInto), time_, (1 - kept) * blend);
  skeleton_.writePose();
}

void ClipPlayer::enable() {
  if (playWhenShown) play();
}

bool ClipPlayer::play(std::string_view name) {
  if (!clips || clips->states.empty()) return false;
  const auto* clip = name.empty() ? &clips->states[0] : clips->state(name);
  if (!clip) return false;
  // The skeleton is bound anew only for another set of clips; playing_ also keeps alive the set
  // that clip_ points into.
  if (std::exchange(playing_, clips) != clips) skeleton_.bind(node(), *clips);
  clip_ = clip;
  time_ = 0;
  return true;
}

void ClipPlayer::update() {
  if (!clip_) return;
  const Ref<AnimationController> alive = playing_;  // an event may take it away
  const auto& clip = *clip_;
  const double from = std::exchange(time_, time_ + delta());
  skeleton_.beginPose();
  skeleton_.mix(clip, time_, 1);
  skeleton_.writePose();
  // The clip is stopped before its events are called, so an event can start another one without
  // having it stopped here.
  if (!clip.loop && time_ >= clip.length) stop();
  callEvents(node(), clip, from, playing() ? time_ : INFINITY);
}

}  // namespace eng

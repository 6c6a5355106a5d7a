/*
 * Runs one floating number from its placing to its return to the manager. Show loads the table row
 * for the kind of hit, works out the angle and then the start position and speeds, each step
 * relying on the one before. From then on OnStep moves, fades and scales the number from real-time
 * clocks until the last phase runs out. Ending only clears startAni and parks the node, and
 * DamageManager collects the number later.
 */
#include "ui/hud/numbers/DamageGridNew.h"

#include <numbers>

#include "core/log/LoggerHelper.h"
#include "engine/Camera.h"
#include "engine/random.h"
#include "engine/Screen.h"
#include "engine/time.h"
#include "kernel/Method.h"
#include "ui/hud/numbers/DamageManager.h"
#include "ui/panels/UIManager.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleMainUI {

DESCRIBE(DamageGridNew)

constexpr float kNumberMargin = 20;  // to the edges of the screen
constexpr float kRatePeriod = 0.1f;  // the table's rates are changes in so many seconds

void DamageGridNew::SetParent(eng::Node* layer) {
  SCRIPTED(SetParent, layer);
  node().parent(layer, false);
  node().localScale(Vec3::one);
}

void DamageGridNew::AddNumberItem(const std::string& text, int64_t damage, float width) {
  SCRIPTED(AddNumberItem, text, damage, width);
  text_->text(text);
  damageInt = damage;
  width_ = width;
}

// ---- The start

void DamageGridNew::Show(Vec3 position, int32_t style, int32_t type) {
  SCRIPTED(Show, position, style, type);
  // Leaves startAni as it was, false after a Reset, so the manager takes the number back.
  if (!GameData::inexact_enunciation_helper::GetInstanceCfgByType(type)) return;
  hitPlace_ = position;
  SetShowParam(style, type);
  // Needs flight_ from SetShowParam, and BeginExpand in turn needs the angle set here.
  MappingAngle(position);
  BeginExpand();
}

void DamageGridNew::SetShowParam(int32_t style, int32_t type) {
  SCRIPTED(SetShowParam, style, type);
  attackType = type;
  SetParams();
}

void DamageGridNew::SetParams() {
  SCRIPTED(SetParams);
  const auto flight = GameData::inexact_enunciation_helper::GetInstanceCfgByType(attackType);
  if (!flight) return LoggerHelper::Warning(fmt("======_attackType={0}   ==={0}", attackType));
  flight_ = flight;
  shiftSpeed = flight->_shiftSpeed;
}

void DamageGridNew::BeginExpand() {
  SCRIPTED(BeginExpand);
  const Vec3 pixels = Handle(eng::mainCamera())->toScreen(hitPlace_ + Vec3::up * flight_->_height);
  if (!hud::isOnScreen(pixels)) return RemoveDamage();
  const Vec2 screen = eng::screen().size();
  // Keeps the point 20 from both edges: on a width of 1000, 995 becomes 980 and 5 becomes 20.
  auto within = [](float at, float size) { return std::max(kNumberMargin, std::min(at, size - kNumberMargin)); };
  SetStartPosition({within(pixels.x, screen.x), within(pixels.y, screen.y)});
  SetStartAlpha();
  phase_ = FLY_PHASE::FLY_PHASE_START_REMAIN;
  phaseFrom_ = steppedAt_ = eng::realTimeD();
  // Fading is measured from this moment, so nothing fades until _fadeStartTime has passed.
  fadedUntil_ = phaseFrom_ + flight_->_fadeStartTime;
  firstStepAt_.reset();
  startAni = true;
}

Vec2 DamageGridNew::placeOf(Vec3 world) const {
  const Vec3 pixels = Handle(eng::mainCamera())->toScreen(world);
  return hud::placeIn(*Handle(node().parent()), {pixels.x, pixels.y});
}

void DamageGridNew::MappingAngle(Vec3 position) {
  SCRIPTED(MappingAngle, position);
  const Ref<PlayerAvatar> player = PlayerAvatar::Player();
  const Vec2 away = player ? placeOf(position) - placeOf(player->GetPosition()) : Vec2();
  const float least = away.x <= 0 ? flight_->_left_mapping_angle_min : flight_->_right_mapping_angle_min;
  const float most = away.x <= 0 ? flight_->_left_mapping_angle_max : flight_->_right_mapping_angle_max;
  // Squeezes the angle from straight down into the row's range: with least 30, most 120 and an
  // angle of 90, it gives 30 + 60 / 180 * 90 = 60.
  const float mapped = least + (normalise(away).angle({0, -1}) - least) / 180 * (most - least);
  const float spread = eng::range(flight_->_angle_offset_min, flight_->_angle_offset_max);
  // The random spread is added after the clamp, so the final angle may lie a little outside least
  // and most.
  angle = (std::max(least, std::min(mapped, most)) + spread) * std::numbers::pi_v<float> / 180;
}

void DamageGridNew::SetStartPosition(Vec2 screenPoint) {
  SCRIPTED(SetStartPosition, screenPoint);
  const Vec2 start = hud::placeIn(*Handle(node().parent()), screenPoint);
  // The half of the canvas decides the side: numbers on the left fly left, the others right. The
  // angle gives only the steepness.
  const float side = start.x < UIManager::CANVAS_WIDTH / 2 ? -1 : 1;
  const float x = start.x + side * flight_->_shiftWidth - width_ / 2;
  node().localPos({x, start.y, 0});
  node().localScale({flight_->_startScale, flight_->_startScale, 1});

  leftmost_ = kNumberMargin;
  rightmost_ = UIManager::CANVAS_WIDTH - kNumberMargin - width_;
  const float across = shiftSpeed * std::abs(std::sin(angle));
  // The angle counts from straight down, so less than a quarter turn flies downwards and the rest
  // upwards.
  const float upward = shiftSpeed * std::abs(std::cos(angle)) * (angle < std::numbers::pi_v<float> / 2 ? -1 : 1);
  const float way = std::abs(across * flight_->_fly_time), room = side < 0 ? x - leftmost_ : rightmost_ - x;
  // Shortens a flight that would pass the margin: a way of 200 with room for 100 gives 0.5. Both
  // speeds are scaled by it, which keeps the direction. A way of 0 would divide by zero, so it
  // takes 1.
  rate = way > 0 ? clamp01(room / way) : 1;
  shiftXSpeed = side * across * rate;
  shiftYSpeed = upward * rate;
}

void DamageGridNew::SetStartAlpha() {
  SCRIPTED(SetStartAlpha);
  text_->alpha(1);
}

// ---- The flight

void DamageGridNew::OnStep() {
  SCRIPTED(OnStep);
  if (!firstStepAt_) firstStepAt_ = eng::realTimeD();
  DoFlyAnimation();
  DoFadeAnimation();
  DoScaleAnimation();
  steppedAt_ = eng::realTimeD();
}

void DamageGridNew::DoFlyAnimation() {
  SCRIPTED(DoFlyAnimation);
  // Indexed by phase_, so the order must match the FLY_PHASE values.
  const float lengths[]{flight_->_sit_time, flight_->_fly_time, flight_->_remain_time, flight_->_rise_time,
                        flight_->_rise_remain_time};
  const double now = eng::realTimeD();
  if (now - phaseFrom_ >= lengths[phase_]) {
    if (phase_ == FLY_PHASE::FLY_PHASE_END_REMAIN) return RemoveDamage();
    phase_++;
    phaseFrom_ = now;
    // The step that changes the phase does not move the number, and at most one phase ends per
    // step.
    return;
  }
  const auto passed = float(now - steppedAt_);
  Vec3 place = node().localPos();
  if (phase_ == FLY_PHASE::FLY_PHASE_UP_FLY) place.y += passed * flight_->_rise_speed;
  if (phase_ == FLY_PHASE::FLY_PHASE_NORMAL_FLY) {
    place += Vec3(shiftXSpeed, shiftYSpeed, 0) * passed;
    // Only the edge it flies towards can stop it.
    place.x = shiftXSpeed > 0 ? std::min(place.x, rightmost_) : std::max(place.x, leftmost_);
  }
  node().localPos(place);
}

void DamageGridNew::DoFadeAnimation() {
  SCRIPTED(DoFadeAnimation);
  constexpr double kCoarseStep = 0.08;
  const double due = eng::realTimeD() - fadedUntil_;
  // A skipped step loses nothing, because fadedUntil_ stays put and the time adds up until it
  // reaches 0.08.
  if (due <= 0 || (Optimized && due < kCoarseStep)) return;
  // With a _fadeRate of 0.2 and 0.08 seconds due, alpha falls by 0.2 * 0.08 / 0.1 = 0.16.
  text_->alpha(std::max(0.f, text_->alpha() - flight_->_fadeRate * float(due) / kRatePeriod));
  fadedUntil_ += due;
}

// A step counts only when those before it have ended.
void DamageGridNew::DoScaleAnimation() {
  SCRIPTED(DoScaleAnimation);
  const auto age = float(eng::realTimeD() - firstStepAt_.value_or(eng::realTimeD()));
  float scale = flight_->_startScale;
  for (const auto& step : flight_->scaleDataQueue) {
    // Adds the part of the step that has passed. With a rate of 0.5 from 0 to 0.2, an age of 0.1
    // adds 0.5 and any age past 0.2 adds 1.0. The sum restarts from _startScale each time, so no
    // error builds up.
    if (age > step.end || age >= step.start) scale += step.rate * (std::min(age, step.end) - step.start) / kRatePeriod;
    if (age <= step.end) break;
  }
  node().localScale({scale, scale, 1});
}

// ---- The end

void DamageGridNew::RemoveDamage() {
  SCRIPTED(RemoveDamage);
  RemoveAllItem();
  DamageManager::Instance()->RemoveDamageGrid(this);
}

void DamageGridNew::RemoveAllItem() {
  SCRIPTED(RemoveAllItem);
  width_ = 0;
}

void DamageGridNew::Hide() {
  SCRIPTED(Hide);
  Reset();
}

void DamageGridNew::Reset() {
  SCRIPTED(Reset);
  startAni = false;
  // The node is moved out of the way and not deactivated; SetStartPosition brings it back when it
  // is reused.
  node().localPos(DamageManager::HIDE_POSITION);
}

}  // namespace ModuleMainUI

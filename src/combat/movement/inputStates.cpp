/*
 * Turns deflections of the stick or of a skill button, held in static fields, into directions and
 * points in the world. Both aiming functions share one calculation: the deflection is laid along
 * the camera's axes on the ground, scaled by the skill's range and added to the player's position.
 * Without a main camera the answer is a zero vector, which callers have to tell from a real point.
 */
#include "combat/movement/inputStates.h"

#include "engine/Camera.h"
#include "engine/Input.h"
#include "engine/layers.h"
#include "engine/Node.h"
#include "engine/world/physics.h"
#include "kernel/Method.h"
#include "tables/combat/skill_helper.h"
#include "tables/combat/skillBarHelpers.h"
#include "world/player/PlayerAvatar.h"

namespace Common::States {

DESCRIBE(ControlStickState, SkillButtonState, GMState, PlayerAvatarState)

// Which way on the ground the camera sees as right and forward.
static Vec3 onGround(Vec2 direction) {
  const eng::Camera* camera = eng::mainCamera();
  if (!camera) return {};
  // Flattened before it is normalised, so that a camera tilted downward doesn't make forward
  // weaker than right.
  const Vec3 right = normalise(camera->node().right().flat()), forward = normalise(camera->node().forward().flat());
  return normalise(right * direction.x + forward * direction.y);
}

// Aimed from the player by a deflection of that strength.
static Vec3 releasePoint(int32_t skillId, Vec2 direction, float strength) {
  if (strength <= 0 || !eng::mainCamera()) return {};
  // The sign of the range is dropped. A range of 800 at strength 0.5 reaches 800 * 0.01 * 0.5 = 4
  // units from the player.
  const float range = std::abs(float(GameData::skill_helper::GetSkillPreRange(skillId))) * 0.01f;
  return PlayerAvatar::Player()->position() + onGround(direction) * range * strength;
}

Vec3 ControlStickState::GetMoveDirectionByControlStick() {
  SCRIPTED_STATIC(ControlStickState, GetMoveDirectionByControlStick);
  return onGround(direction);
}
Vec3 ControlStickState::GetMoveDirectionByMouse() {
  SCRIPTED_STATIC(ControlStickState, GetMoveDirectionByMouse);
  const eng::Camera* camera = eng::mainCamera();
  if (!camera) return {};
  const eng::Ray ray = camera->ray(eng::input().mouse());
  const eng::RayHit ground = eng::ray(ray.origin, ray.direction, 1000, eng::maskOf({"Terrain"}));
  return ground ? ground.point : Vec3();
}
Vec3 ControlStickState::GetSkillReleasePoint(int32_t skillId) {
  SCRIPTED_STATIC(ControlStickState, GetSkillReleasePoint, skillId);
  return releasePoint(skillId, direction, strength);
}

int32_t SkillButtonState::CurrentSkillId() {
  STATIC_GETTER(SkillButtonState, CurrentSkillId);
  return CurrentSkillPosition == 0 ? 0 : GameData::skill_play_helper::GetCurrentSkillId(CurrentSkillPosition);
}
void SkillButtonState::Reset() {
  SCRIPTED_STATIC(SkillButtonState, Reset);
  CurrentSkillPosition = 0;
  FingerId = ILLEGAL_FINGER_ID;
}
Vec3 SkillButtonState::GetSkillReleasePoint(int32_t skillId) {
  SCRIPTED_STATIC(SkillButtonState, GetSkillReleasePoint, skillId);
  // The button keeps no strength apart, so the length of its offset serves. onGround() normalises
  // the direction, and the length therefore counts only once.
  return releasePoint(skillId, SkillButtonOffset, SkillButtonOffset.length());
}

}  // namespace Common::States

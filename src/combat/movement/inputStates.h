#pragma once
#include "kernel/maths.h"
#include "kernel/Type.h"

// What the touch interface writes and movement, combat and cameras read.
namespace Common::States {

// The stick that moves the player.
class ControlStickState : public Object {
  CLASS(ControlStickState, Object);
  static constexpr int32_t ILLEGAL_FINGER_ID = -100;  // no finger
  STATIC_FIELD(bool, IsCastingContinousSkill);        // with the stick
  STATIC_FIELD(bool, IsUIStickControlled);            // the screen steers the player: keys don't
  STATIC_FIELD(Vec2, direction);                      // x right, y forward
  STATIC_FIELD(float, strength);
  STATIC_FIELD(int32_t, fingerId, ILLEGAL_FINGER_ID);

  // In the world, as the main camera sees it; zero without one.
  static Vec3 GetMoveDirectionByControlStick();
  static Vec3 GetMoveDirectionByMouse();  // the point of the ground under the mouse
  static Vec3 GetSkillReleasePoint(int32_t skillId);
};

// The skill button that is being dragged.
class SkillButtonState : public Object {
  CLASS(SkillButtonState, Object);
  static constexpr int32_t ILLEGAL_FINGER_ID = -100;
  STATIC_FIELD(int32_t, CurrentSkillPosition);  // on the skill bar; 0: none
  STATIC_FIELD(Vec2, SkillButtonOffset);        // x right, y forward
  STATIC_FIELD(int32_t, FingerId, ILLEGAL_FINGER_ID);
  STATIC_FIELD(bool, IsCancel);  // over the area that cancels

  static int32_t CurrentSkillId();
  static void Reset();
  static Vec3 GetSkillReleasePoint(int32_t skillId);
};

// Switches of the developers' console.
class GMState : public Object {
  CLASS(GMState, Object);
  STATIC_FIELD(bool, showBlood, true);
  STATIC_FIELD(bool, showLifeBar, true);
  STATIC_FIELD(bool, showPointingArrow, true);
  STATIC_FIELD(bool, showName, true);
  STATIC_FIELD(bool, showSpeech, true);
  STATIC_FIELD(bool, showheartbeatinfo);
  STATIC_FIELD(bool, useWebCreateRole);
  STATIC_FIELD(std::string, setPhotoStatus, "0");
  STATIC_FIELD(bool, staticBatching, true);
  STATIC_FIELD(bool, openMainChatAnim, true);
  STATIC_FIELD(bool, keyboardCtrl, true);
  STATIC_FIELD(bool, enableSortOrderedRender, true);
  STATIC_FIELD(bool, enableVoiceTest);
  STATIC_FIELD(bool, includeWindowsEditor, true);
  STATIC_FIELD(bool, forceChangePhotoStatus);
};

struct AvatarState {
  static constexpr int32_t Normal = 0, Battle = 1;
};

// The local player.
class PlayerAvatarState : public Object {
  CLASS(PlayerAvatarState, Object);
  STATIC_FIELD(int32_t, state, AvatarState::Battle);
  STATIC_FIELD(bool, isPowerfully);  // hits that only this client computes deal 100000
  STATIC_FIELD(bool, isWeakly);      // or nothing
};

}  // namespace Common::States

using Common::States::AvatarState;
using Common::States::ControlStickState;
using Common::States::GMState;
using Common::States::PlayerAvatarState;
using Common::States::SkillButtonState;

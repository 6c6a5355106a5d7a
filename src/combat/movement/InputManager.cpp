#include "combat/movement/InputManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"
#include "world/player/PlayerAvatar.h"

DESCRIBE(InputManager)

Ref<InputManager> InputManager::Create(PlayerAvatar* owner) {
  SCRIPTED_STATIC(InputManager, Create, owner);
  NOT_YET();
  return make<InputManager>();
}

void InputManager::Release() {
  SCRIPTED(Release);
  NOT_YET();
}

void InputManager::StartRecordInfo(float, float) { NOT_YET(); }

void InputManager::EndRecordInfo(float) { NOT_YET(); }

Vec3 InputManager::GetSkillTouchPoint(int32_t, int32_t) const {
  NOT_YET();
  return {};
}

bool InputManager::GetSaveTouchPoint(int32_t) const {
  NOT_YET();
  return false;
}

void InputManager::ReCheckCastPoint(int32_t, int32_t) { NOT_YET(); }

Vec3 InputManager::GetSpecialPoint() {
  NOT_YET();
  return {};
}

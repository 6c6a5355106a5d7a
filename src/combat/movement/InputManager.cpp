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

/*
 * Puts the manager's Update on the update register under a name and takes it off again on release.
 * updateName_ doubles as the mark that it is registered.
 */
#include "combat/skills/SkillWorkManager.h"

#include "kernel/Method.h"
#include "net/TessikWorld.h"
#include "world/entities/EntityAvatar.h"
#include "world/entities/RideManager.h"

DESCRIBE(SkillWorkManager)

void SkillWorkManager::tickAs(const Type& updateDelegate, const char* name) {
  if (updateName_) return;
  updateName_ = name;
  UpdateRegister::GetInstance()->RegisterUpdate(updateDelegate, name, bind(this, &SkillWorkManager::Update));
}

void SkillWorkManager::Release() {
  SCRIPTED(Release);
  // The name is emptied first, so a second Release unregisters nothing and a later tickAs can
  // register again.
  if (const char* name = std::exchange(updateName_, nullptr))
    TessikWorld::UnregisterUpdate(name, bind(this, &SkillWorkManager::Update));
  CreatureManager::Release();  // first: without an owner it takes no new work
  ClearData();
}

void SkillWorkManager::dismountPlayer() const {
  const auto avatar = cast<EntityAvatar>(_owner.get());
  if (avatar && avatar->IsPlayerAvatar() && avatar->rideManager) avatar->rideManager->Dismount(true);
}

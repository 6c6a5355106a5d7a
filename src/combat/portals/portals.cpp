/*
 * Defines two kinds of portal that differ in who gets the model and which number goes into its
 * name. Their own GetResourcePaths gives null, which makes the base log an error instead of
 * loading.
 */
#include "combat/portals/portals.h"

#include "world/player/PlayerAvatar.h"

DESCRIBE(EntityPortal, EntityCombatPortal)

void EntityPortal::CreateModel() {
  SCRIPTED(CreateModel);
  const auto player = PlayerAvatar::Player();
  // Checked before the base sets its once-only flag, so a call that fails here leaves a later one
  // free to load.
  if (player && owner_dbid == player->dbid()) EntityPortalBase::CreateModel();
}

Ref<List<std::string>> EntityPortal::GetResourcePaths() const {
  SCRIPTED(GetResourcePaths);
  return nullptr;
}

void EntityPortal::ShowBillboard() { SCRIPTED(ShowBillboard); }
void EntityPortal::HideBillboard() { SCRIPTED(HideBillboard); }

Ref<List<std::string>> EntityCombatPortal::GetResourcePaths() const {
  SCRIPTED(GetResourcePaths);
  return nullptr;
}

void EntityCombatPortal::ShowBillboard() { SCRIPTED(ShowBillboard); }
void EntityCombatPortal::HideBillboard() { SCRIPTED(HideBillboard); }

/*
 * Passes calls on to the one bar it holds, as long as that bar exists. Each kind gets its bar in
 * made() from CreatureHpList, whose panel must therefore exist before a holder is made.
 */
#include "ui/hud/bars/CreatureHud.h"

#include "kernel/format.h"
#include "kernel/Method.h"
#include "ui/hud/bars/CreatureInfoManager.h"

DESCRIBE(CreatureHud, HeroHud, MonsterHud, MonsterBlueHud)

void CreatureHud::ChangeName(uint32_t entityId) { SCRIPTED(ChangeName, entityId); }

void CreatureHud::Hide() {
  SCRIPTED(Hide);
  if (hpHud) hpHud->Hide();
}

void CreatureHud::Show(uint32_t entityId) {
  SCRIPTED(Show, entityId);
  if (hpHud) hpHud->Show(entityId);
}

void CreatureHud::Destroy() {
  SCRIPTED(Destroy);
  if (hpHud) eng::destroy(&hpHud->node());
  // Cleared at once, since CreatureInfoManager tells by this field whether a free holder can still
  // be lent.
  hpHud = nullptr;
}

void CreatureHud::UpdateContent(Vec3 cameraPosition) {
  SCRIPTED(UpdateContent, cameraPosition);
  if (hpHud) hpHud->UpdateContent(cameraPosition);
}

void HeroHud::made() {
  hpHud = ModuleBattle::CreatureHpList::AddHeroItem();
  SCRIPTED_MADE();
}

void HeroHud::ChangeName(uint32_t entityId) { SCRIPTED(ChangeName, entityId); }

void MonsterHud::made() {
  hpHud = ModuleBattle::CreatureHpList::AddMonsterItem();
  SCRIPTED_MADE();
}

void MonsterHud::ChangeName(uint32_t entityId) {
  SCRIPTED(ChangeName, entityId);
  // The bar's node carries the id of the creature it is lent to, such as MonsterHp_42, and is
  // renamed at the next lending.
  if (hpHud) hpHud->node().name = fmt("MonsterHp_{0}", entityId);
}

void MonsterBlueHud::made() {
  hpHud = ModuleBattle::CreatureHpList::AddMonsterBlueItem();
  SCRIPTED_MADE();
}

void MonsterBlueHud::ChangeName(uint32_t entityId) {
  SCRIPTED(ChangeName, entityId);
  if (hpHud) hpHud->node().name = fmt("MonsterBlueHp_{0}", entityId);
}

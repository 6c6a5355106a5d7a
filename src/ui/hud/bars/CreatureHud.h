#pragma once
#include "ui/hud/bars/CreatureHpItem.h"

// Holds one bar for CreatureInfoManager, which lends it to creature after creature. Each kind makes its own bar. The
// bar ends with the battle panel; its holder then does nothing.
class CreatureHud : public Object {
  CLASS(CreatureHud, Object);
  FIELD(0, Handle<ModuleBattle::CreatureHpItem>, hpHud);
  virtual void ChangeName(uint32_t entityId);  // of the bar's node, whenever it is lent
  virtual void Hide();
  virtual void Show(uint32_t entityId);
  virtual void Destroy();
  void UpdateContent(Vec3 cameraPosition);
};

class HeroHud : public CreatureHud {
  CLASS(HeroHud, CreatureHud);
  void made() override;
  void ChangeName(uint32_t entityId) override;  // left to the scripts
};

class MonsterHud : public CreatureHud {
  CLASS(MonsterHud, CreatureHud);
  void made() override;
  void ChangeName(uint32_t entityId) override;
};

class MonsterBlueHud : public CreatureHud {
  CLASS(MonsterBlueHud, CreatureHud);
  void made() override;
  void ChangeName(uint32_t entityId) override;
};

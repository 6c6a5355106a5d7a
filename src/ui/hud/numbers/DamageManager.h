#pragma once
#include "ui/hud/hudBasics.h"

namespace ModuleMainUI {
class DamageGridNew;
class DamageItem;
class HitsCountView;
}  // namespace ModuleMainUI

// Owns the floating numbers of a fight: starts them, steps them at the engine's fixed rate, and keeps the ended ones
// for the next hits. Fights report to PerformaceManager, not here.
class DamageManager : public Object {
  CLASS(DamageManager, Object);
  using Number = ModuleMainUI::DamageGridNew;
  using Glyphs = Ref<List<Ref<ModuleMainUI::DamageItem>>>;
  static DamageManager* Instance();
  DamageManager();
  ~DamageManager() override;
  void made() override;
  STATIC_FIELD(Vec3, HIDE_POSITION, Vec3(-800, -1400, 0));
  FIELD(0, int32_t, maxCount, 10);  // on the screen at once
  FIELD(0, std::vector<Handle<Number>>, _damageList);

  // `damage` is the change of the hit points, `type` an AttackTypeNew.
  void CreateDamageNumber(Vec3 position, int64_t damage, int32_t type, bool isPlayer);
  std::string HitType2ArtNumberType(int32_t type) const;
  std::string HitType2ArtWordType(int32_t type) const;
  void FixedUpdate();
  Found<Number> GetDamageGrid();
  Found<Number> DamageGridStackPop();  // none when none is idle
  void DamageGridStackPush(Number* grid);
  void RemoveDamageGrid(Number* grid);
  void ClearAllDamage();
  void OnLeaveMap(int32_t mapId);
  void ClearPools();

  // ---- The combo counter. The scripts supply the last three.
  FIELD(0, std::vector<Handle<ModuleMainUI::DamageItem>>, _poolStack);  // idle glyphs
  void RemoveItemFormList(const Glyphs& items);
  Handle<ModuleMainUI::DamageItem> takeGlyph();  // none when none is idle
  void Update();
  void Hits();
  void CreateHitsNumber(ModuleMainUI::HitsCountView* view);

 private:
  void takeBackEnded();

  hud::Pool<Number> idle_;
};

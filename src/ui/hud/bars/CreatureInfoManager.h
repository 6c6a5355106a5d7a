#pragma once
#include "core/Singleton.h"
#include "net/entities/Entity.h"
#include "ui/hud/bars/CreatureHud.h"

namespace ModuleBattle {

// Holds the templates of the three kinds of bars. The bars become their siblings.
class CreatureHpList : public KContainer {
  CLASS(CreatureHpList, KContainer);
  STATIC_FIELD(Vec3, HIDE_POSITION, Vec3(0, -3000, 0));
  STATIC_FIELD(bool, IS_OK);  // bars can be shown
  static Found<CreatureHpItem> AddHeroItem();
  static Found<CreatureHpItem> AddMonsterItem();
  static Found<CreatureHpItem> AddMonsterBlueItem();
  void OnCreate() override;
  void OnDestroy() override { IS_OK = false; }

 private:
  STATIC_FIELD(Handle<CreatureHpList>, instance);
  Child<eng::Node> hero_{this, "Container_playerInfoItem"};
  Child<eng::Node> monster_{this, "Container_monsterInfoItem"};
  Child<eng::Node> blueMonster_{this, "Container_monsterBlueInfoItem"};
};

}  // namespace ModuleBattle

// Gives a bar to each creature on the list of CreatureDataManager, and moves the bars. Who has one is decided in every
// sixth frame; a bar that comes back waits for the next creature of its kind.
class CreatureInfoManager : public Object, public Singleton<CreatureInfoManager> {
  CLASS(CreatureInfoManager, Object);
  using Bar = Ref<CreatureHud>;
  static CreatureInfoManager* GetInstance() { return Instance(); }
  STATIC_FIELD(bool, Optimized);  // each bar moves only in every second frame
  STATIC_FIELD(float, SHOW_INFO_DISTANCE, 15);
  FIELD(0, bool, IsUpdate, true);  // else nobody gets a bar

  void made() override;
  void Update();
  bool Has(uint32_t entityId) const;
  void UpdateCreatureInfos2();
  void UpdateCreatureInfos();  // by distance; only for the scripts
  void UpdateCreatureContent();
  void UpdateCreatureContent_Haste();

  void CreateCreatureInfo(uint32_t entityId, Entity* entity);
  Bar CreateCreatureInfoItem(uint32_t entityId, Entity* entity);  // none for a boss, who has a panel
  Bar CreateHeroItem(uint32_t entityId);
  Bar CreateMonsterItem(uint32_t entityId);
  Bar CreateMonsterBlueItem(uint32_t entityId);
  void RemoveCreatureInfo(uint32_t entityId, bool needDeleteTime);
  void RemoveAllCreatureInfoItem();
  void LeaveMap();
  void DestoryOneHeroItem();
  void DestoryOneMonsterItem();

 private:
  void moveBars(int32_t oneIn);

  OrderedMap<uint32_t, Bar> lent_;
  std::vector<Bar> heroBars_, monsterBars_, blueBars_;  // the free ones
  std::vector<Bar> moving_;                             // a copy of the lent ones, as scripts may run meanwhile
  int32_t framesToPass_ = 0;
};

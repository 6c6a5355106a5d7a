#pragma once
#include "net/entities/Entity.h"
#include "ui/hud/hudBasics.h"

class EntityMonsterBase;

namespace ModuleBattle {

// A bar that follows the head of one creature over the screen. CreatureInfoManager lends and moves it; while it is free
// or its creature is not in view, it is parked far below the screen.
class CreatureHpItem : public KContainer {
  CLASS(CreatureHpItem, KContainer);
  FIELD(0, uint32_t, _entityId);  // 0 while it is free
  void Show(uint32_t entityId);
  void Hide();
  void UpdateCreatureInfoPos(EntityCreature* entity, Vec3 position);
  void CalculatePosition(Vec3 screenPosition);
  bool IsEntityExist(Handle<Entity> entity) const;
  bool IsBillboardExist(Handle<eng::Node> billboard) const;

  virtual void InitCreatureInfo();
  virtual void UpdateContent(Vec3 cameraPosition);
  virtual void UpdateLifeBar(EntityCreature* entity);
  virtual void CheckLive(bool isLive);
  virtual void OnLevelChanged();
  virtual void AddEntityPropertyEventsListener();
  virtual void RemoveEntityPropertyEventsListener();

  void OnCreate() override { node().makeRect().pivot({0, 0}); }
  void OnDestroy() override { RemoveEntityPropertyEventsListener(); }

 protected:
  Ref<EntityAvatar> avatar() const;  // none for other creatures
  Vec2 size_;                        // by which it is centred
  hud::PropertyWatch watch_;

 private:
  void park();
  Vec3 headOf(const EntityCreature& creature) const;

  struct Sight {
    Vec3 camera, head;
  };
  std::optional<Sight> placedFor_;
};

CONSTANTS(LifeBarType, HP = 0, EP = 1, SHIELD = 2);

// On a progress bar that shows a creature's health.
class LifeBarItem : public KContainer {
  CLASS(LifeBarItem, KContainer);
  FIELD(0, uint32_t, _entityId);
  void Show(uint32_t id);
  void Hide();
  void UpdateHp(EntityCreature* entity);
  void RefreshContent(int64_t currentHp, int64_t maxHp);

 private:
  Child<KProgressBar> bar_{this, ""};
};

// Name, level and health of a monster.
class MonsterHp : public CreatureHpItem {
  CLASS(MonsterHp, CreatureHpItem);
  MonsterHp() { size_ = {168, 47}; }
  void InitCreatureInfo() override;
  void UpdateLifeBar(EntityCreature* entity) override;
  void OnLevelChanged() override;
  void ShowMonsterInfo();
  void SetMonsterInfo(EntityMonsterBase* entityMonster);

 private:
  Child<eng::Text> name_{this, "Label_txtguaiwumingzi"};
  View<LifeBarItem> life_{this, "ProgressBar_hp"};
  std::pair<uint32_t, int32_t> named_;  // the kind and level that the text is of
};

// The same on another template, for monsters whose bar is always there.
class MonsterBlueHp : public MonsterHp {
  CLASS(MonsterBlueHp, MonsterHp);
};

// Lines on a bar: a short one for every 300 hit points, a long one for every 3000. For the scripts.
class SplitLineContainer : public KContainer {
  CLASS(SplitLineContainer, KContainer);
  CONSTANT(int32_t, shortSplitValue, 300);
  CONSTANT(int32_t, longSplitValue, 3000);
  void Show(uint32_t entityId, float width);
  void UpdateContent(Handle<EntityCreature> creature);
  void CreateSplitLine(int32_t count, eng::Node* parent, eng::Node* line);
  void OnCreate() override;

 private:
  struct Lines {
    Handle<eng::Node> holder;
    int32_t laidOut = -1;  // how many it held then
  };
  void layOut(Lines& lines, eng::Node& line, int64_t count, int32_t step);

  Child<eng::Node> shortLine_{this, "Image_xuetiaofengexian0"};
  Child<eng::Node> longLine_{this, "Image_xuetiaofengexian1"};
  Lines short_, long_;
  float width_ = 0;
  int64_t total_ = 0;
};

}  // namespace ModuleBattle

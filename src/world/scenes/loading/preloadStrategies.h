#pragma once
#include "kernel/Enum.h"
#include "kernel/Type.h"

struct EntitySpawnMonsterActionData;

namespace GameMain::GlobalManager {

CONSTANTS(PreloadPriority, PRIORITY_ONE = 1, PRIORITY_TWO = 2, PRIORITY_THREE = 3);  // the highest goes first

// The assets of one thing that may soon be needed.
class PreloadResourceBase : public Object {
  CLASS(PreloadResourceBase, Object);
  FIELD(0, uint32_t, priority, PreloadPriority::PRIORITY_ONE);
  FIELD(0, std::vector<std::string>, _paths);
  bool Update();  // asks for the next one, unless the pool is busy; false when none is left

 protected:
  void addSkill(int32_t skillId);
};

struct PreloadResourceDrama : PreloadResourceBase {
  CLASS(PreloadResourceDrama, PreloadResourceBase);
  PreloadResourceDrama(const std::string& eventName, const std::string& eventValue);
};

struct PreloadResourceCreatureEntity : PreloadResourceBase {  // its skills
  CLASS(PreloadResourceCreatureEntity, PreloadResourceBase);
  explicit PreloadResourceCreatureEntity(uint32_t entityId);
};

struct PreloadResourceMonster : PreloadResourceBase {  // its model and skills
  CLASS(PreloadResourceMonster, PreloadResourceBase);
  explicit PreloadResourceMonster(int32_t monsterId);
};

// What is loaded in the background on one map: the player's skills, and those of the creatures that appear.
class PreloadStrategyBase : public Object {
  CLASS(PreloadStrategyBase, Object);
  FIELD(0, std::vector<Ref<PreloadResourceBase>>, _resources);  // in the order of their turns
  void made() override;
  void AddToResources(PreloadResourceBase* resource);
  bool Update();  // false would end it
  void Stop();

 protected:
  virtual bool caresFor(const std::string& entityType) const = 0;

 private:
  void OnEntityEnterSpace(uint32_t entityId);
};

class PreloadStrategyWild : public PreloadStrategyBase {
  CLASS(PreloadStrategyWild, PreloadStrategyBase);
  bool caresFor(const std::string& entityType) const override { return entityType == "Monster"; }
};

// Everywhere else other players count, too, and the cut-scenes of the space.
class PreloadStrategyCombat : public PreloadStrategyBase {
  CLASS(PreloadStrategyCombat, PreloadStrategyBase);
  void made() override;
  bool caresFor(const std::string& entityType) const override;
  void HandleEntitySpawnMonsterActionData(EntitySpawnMonsterActionData* data);
};

}  // namespace GameMain::GlobalManager

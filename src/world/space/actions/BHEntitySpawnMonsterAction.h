#pragma once
#include "world/space/actions/BHEntityBase.h"
#include "world/space/actions/SpawnPoints.h"

// Puts a group of dummies into the map. As one wave it finishes when the last of them is gone, and starts its next
// actions if that one was killed. Otherwise each killed one comes back after its own delay, until they are collected.
// Those that live when it is terminated stay.
class BHEntitySpawnMonsterAction : public ActionOf<EntitySpawnMonsterActionData> {
  CLASS(BHEntitySpawnMonsterAction, BHEntityBase);
  FIELD(0, bool, _needToTriggerNextActions);
  void OnEnter() override;
  void OnStart() override;
  void OnActive() override;
  void OnFinish() override;
  void update() override;

  // `kind` is 1 for a kill and 2 for a mere removal.
  void CheckMonsterNums(uint32_t entityId, int32_t kind, bool fromCollection);
  void CheckIsCollectAction(int32_t kind, const std::string& actionIds);

 private:
  struct Monster {
    uint32_t monsterId;
    SpawnPoints::Place place;
    std::optional<int32_t> aiId;
    std::optional<int32_t> respawnDelay;  // ms
    uint32_t entityId = 0;                // 0 while it is dead
    std::optional<double> respawnTime;    // by the real clock
  };
  bool respawns() const { return data()->spawn_monster_type_i != 0; }
  SpawnPoints::Place nextPlace(SpawnPoints& points) const;
  uint32_t spawn(const Monster& monster) const;
  uint32_t park(const Monster& monster) const;
  void dropTheDead();

  std::vector<Monster> awaited_;
};

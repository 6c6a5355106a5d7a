#pragma once
#include "net/entities/EntityMgr.h"
#include "tables/combat/battle_attrs_config_helper.h"
#include "tables/combat/IAttributes.h"

// For tests and benchmarks: an entity in the world that is nothing but its attributes.
struct TestCreature : Entity, GameData::IAttributes {
  static Ref<TestCreature> enter(uint32_t id) {
    const auto creature = make<TestCreature>();
    EntityMgr::Instance()->GetEntitys()->entries.set(id, creature);
    return creature;
  }
  double GetAttribute(int32_t id) override { return values.at(id); }
  void SyncDefaultBaseAttri(int32_t id, bool) override { values.at(id) = base.at(id); }
  void SyncCalculateAttri(int32_t id, double value) override { values.at(id) = value; }

  std::vector<double> base = std::vector<double>(1000), values = base;  // by id
};

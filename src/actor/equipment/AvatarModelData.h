#pragma once
#include "actor/equipment/ACTEquipmentType.h"
#include "kernel/List.h"

// What one slot wears: numbers of models and effects, 0 for none.
class AvatarEquipInfo : public Object {
  CLASS(AvatarEquipInfo, Object);
  FIELD(0, int32_t, equipID);
  FIELD(0, int32_t, flow);
  FIELD(0, int32_t, particle);
};

// A character's look. It always has all slots.
class AvatarModelData : public Object {
  CLASS(AvatarModelData, Object);
  AvatarModelData();
  FIELD(0, int32_t, vocation);  // from 1
  using Equips = Map<ACTEquipmentType, Ref<AvatarEquipInfo>>;
  FIELD(0, Ref<Equips>, equips);

  const Ref<AvatarEquipInfo>& GetEquipInfo(ACTEquipmentType type) const { return equips->entries[type]; }
};

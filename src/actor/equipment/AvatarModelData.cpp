/*
 * Gives a new look one zeroed record for each ACTEquipmentType value, so that GetEquipInfo finds
 * every slot.
 */
#include "actor/equipment/AvatarModelData.h"

#include "kernel/Method.h"

DESCRIBE(AvatarEquipInfo, AvatarModelData)
OPEN_METHOD(AvatarModelData, GetEquipInfo, &AvatarModelData::GetEquipInfo);

AvatarModelData::AvatarModelData() : equips(make<Equips>()) {
  for (auto& slot : enumTypeOf(ACTEquipmentType()).entries())
    equips->entries.add(ACTEquipmentType(slot.value), make<AvatarEquipInfo>());
}

/*
 * Fills equips with a separate, new AvatarEquipInfo for each entry of ACTEquipmentType.
 */
#include "core/AvatarModelData.h"

DESCRIBE(AvatarEquipInfo, AvatarModelData)

AvatarModelData::AvatarModelData() {
  for (auto& slot : enumTypeOf(ACTEquipmentType()).entries())
    equips.add(ACTEquipmentType(slot.value), make<AvatarEquipInfo>());
}

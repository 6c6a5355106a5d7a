/*
 * Hands a lent model back to the pool under the id in its data, or under 0 without data, and then
 * releases its magic weapon separately.
 */
#include "world/entities/models.h"

#include "actor/ACTActor.h"
#include "actor/data/ACTDataEquipment.h"
#include "actor/equipment/ACTEquipController.h"
#include "actor/pools/GameObjectPoolManager.h"

int32_t modelIdOf(const ACTActor& model) { return model.actorData ? model.actorData->ID : 0; }

void returnToPool(ACTActor* model) {
  GameObjectPoolManager::GetInstance()->ReleaseActorGameObject(modelIdOf(*model), &model->node(),
                                                               model->isNormalQuality);
  if (const auto weapon = model->equipController->equipMacigWeapon) weapon->Realease();
}

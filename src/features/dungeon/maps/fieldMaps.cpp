/*
 * Tells whether the scene is one of the boss maps, and ties the small and world maps together so
 * that they close as a pair, whichever of them is open.
 */
#include "features/dungeon/maps/fieldMaps.h"

#include "core/ExtensionUtil.h"
#include "ui/panels/PanelName.h"
#include "world/scenes/GameSceneManager.h"

namespace ModuleCopy {

bool isMapOfBosses() {
  const GameSceneManager& map = *GameSceneManager::GetInstance();
  return map.IsInBossExceptPersonalBoss() || map.IsInMythAnimalIslandCopy() || map.IsInManorBoss() ||
         map.IsInAncientForbidField() || map.IsInCrossServerManor() || map.IsDevilCrack();
}

void closesBothMaps(PanelCloseButton& button) {
  constexpr int32_t kMapsFunction = 12;
  button.setFeature(kMapsFunction);
}

void closeBothMaps() {
  ExtensionUtil::Close(PanelName::FieldSmallMapPanel);
  ExtensionUtil::Close(PanelName::FieldWorldMapPanel);
}

}  // namespace ModuleCopy

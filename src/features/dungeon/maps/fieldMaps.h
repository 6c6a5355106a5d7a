#pragma once
#include "ui/dialogs/PanelCloseButton.h"

// What the small map and the world map share.
namespace ModuleCopy {

bool isMapOfBosses();  // the player is in one whose bosses the small map offers to walk to

void closesBothMaps(PanelCloseButton& button);
void closeBothMaps();

}  // namespace ModuleCopy

#pragma once
#include "items/BaseItemInfo.h"

// Cards that let the character fight on while the player is away, for the views that show that time.
std::string offlineTimeLeft();  // "3 h"
// Asks how many of them he uses; without any it leads to where they are sold.
void chooseOfflineCards(const Callback<void(Ref<BaseItemInfo>)>& onChosen);
void useOfflineCards(const Ref<BaseItemInfo>& cards);       // unless the time is full
void askToUseOfflineCards(const Ref<BaseItemInfo>& cards);  // the same, but asks first when some would be wasted

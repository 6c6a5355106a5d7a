#pragma once
#include "items/BaseItemInfo.h"

// Cards that let the character fight on while the player is away, for the views that show that time.
std::string offlineTimeLeft();  // "3 h"
// Asks how many of them he uses; without any it leads to where they are sold.
void chooseOfflineCards(const Callback<void(Ref<BaseItemInfo>)>& onChosen);
void useOfflineCards(const Ref<BaseItemInfo>& cards);  // unless the time is full
// Asks first when some of them would be wasted.
void askToUseOfflineCards(const Ref<BaseItemInfo>& cards, const Callback<void(Ref<BaseItemInfo>)>& use);

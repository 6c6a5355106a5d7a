#pragma once
#include "kernel/Callback.h"

// What several steps of the update need.
namespace update {

bool isOnMobileData();
void logNetwork();
// Opens the device's settings; when the player is back, a box lets him check again (true) or quit.
void openNetworkSettings(const Callback<void(bool)>& answer);

void showFinalBox(const std::string& text);  // its only button quits

}  // namespace update

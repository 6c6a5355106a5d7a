#pragma once
#include <functional>

#include "ui/kit/KButton.h"

// A button rests while it can't be used: it is grey, and a tap does nothing.
//   setUsable(*enter_, isOpen);
void setUsable(KButton& button, bool isUsable);

// A tap on a button that rests says why. To be called once for each button:
//   whileResting(*enter_, [] { SystemInfoManager::Instance()->Show(kCaptainsOnlyTip); });
void whileResting(KButton& button, std::function<void()> sayWhy);

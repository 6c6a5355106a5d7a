#pragma once
#include <functional>

#include "ui/kit/KButton.h"

// A tap on a button that rests says why. To be called once for each button:
//   whileResting(*enter_, [] { SystemInfoManager::Instance()->Show(kCaptainsOnlyTip); });
void whileResting(KButton& button, std::function<void()> sayWhy);

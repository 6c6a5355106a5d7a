#pragma once
#include <functional>

#include "ui/kit/KButton.h"

// A button rests while it can't be used: it is grey, and a tap does nothing.
//   setUsable(*enter_, isOpen);
void setUsable(KButton& button, bool isUsable);

// One that has just come to cost or to do something else rests for two seconds: who taps on hasn't noticed yet. A button
// that can't be used anyway stays as it is.
//   if (std::exchange(isFree_, isFree) && !isFree) restUntilNoticed(*draw_);
//   draw_->endRest();  // he has chosen another thing himself
void restUntilNoticed(KButton& button);

// A tap on a button that rests says why. To be called once for each button:
//   whileResting(*enter_, [] { SystemInfoManager::Instance()->Show(kCaptainsOnlyTip); });
void whileResting(KButton& button, std::function<void()> sayWhy);

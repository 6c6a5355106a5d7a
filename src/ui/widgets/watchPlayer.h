#pragma once
#include "ui/kit/KContainer.h"

// For as long as the view is shown, the action runs whenever the server sets this property of the local player:
//   watchPlayer(*this, "level", bind(this, &ShopView::Refresh));      in OnEnable
void watchPlayer(KContainer& view, const std::string& property, const Callback<void()>& action);

// Keeps true what a view says of the player, who goes on fighting, buying and growing while it lies open:
//   keepCurrent(this, {kHisThings, "money_gold", "level"}, &CombineView::showCosts);      in OnEnable
// After such a change the method counts anew, once for all that came together. What he has chosen in the view stays.
// It needs a method that runs by no other timer.
inline constexpr std::string_view kHisThings = "things";  // the items in his bags; all else are his properties
void keepCurrent(KContainer& view, std::initializer_list<std::string_view> changes, const Callback<void()>& countSoon);
template<class V> void keepCurrent(V* view, std::initializer_list<std::string_view> changes, void (V::*count)()) {
  keepCurrent(*view, changes, [view, count] { view->startTimer(0, 0, count); });
}

#pragma once
#include "ui/kit/KContainer.h"

// For as long as the view is shown, the action runs whenever the server sets this property of the local player:
//   watchPlayer(*this, "level", bind(this, &ShopView::Refresh));      in OnEnable
void watchPlayer(KContainer& view, const std::string& property, const Callback<void()>& action);

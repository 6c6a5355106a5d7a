#pragma once
#include "kernel/Callback.h"

// For a question that comes by itself: it doesn't take the place of the one that the player is about to answer.
//   whenFree(PanelName::MessageBox, [] { ask({.text = kComeText, .onSure = go}); });
void whenFree(int32_t panelId, const Callback<void()>& show);

#pragma once
#include "kernel/Callback.h"

// Loads the bundles with the game's scripts: those that "data/lua/lua.txt" names. The callback runs when they are
// there.
void loadScriptBundles(const Callback<void()>& loaded);

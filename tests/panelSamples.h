#pragma once
#include "kernel/Value.h"

// What a panel is opened with, for tests that open every registered one. One that needs data gets a case here; all
// others get none.
Value sampleDataOf(int32_t panel);
// Several things that it is opened for, one after the other.
std::vector<Value> subjectsOf(int32_t panel);
// Two rows have no class.
bool isLeftOut(int32_t panel);
// A share of all panels but these two, for tests that run side by side. PANELS=27,99 takes only those.
constexpr size_t kPanelShares = 8;
std::vector<int32_t> panelsOfShare(size_t share);
// Its buttons end the session or the client, or lead into an instance or to a panel that is still missing.
bool isOnlyLookedAt(int32_t panel);

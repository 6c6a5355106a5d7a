#pragma once
#include "kernel/Value.h"

// What a panel is opened with, for tests that open every registered one. One that needs data gets a case here; all
// others get none.
Value sampleDataOf(int32_t panel);
// Two rows have no class.
bool isLeftOut(int32_t panel);

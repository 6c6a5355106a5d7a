#pragma once
#include <cstdint>

namespace eng {

// A component that measures the frame names one of these as its kTraits: from its second frame on its hooks run before,
// or after, those of all others.
enum HookOrder : uint32_t { kRunsFirst = 1u << 30, kRunsLast = 1u << 31 };

}  // namespace eng

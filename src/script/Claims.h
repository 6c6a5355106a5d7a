#pragma once
#include <set>

#include "script/ScriptTable.h"

namespace script {

// What the scripts do in place of the client, as their start-up tables say.
struct Claims {
  std::set<uint32_t> behaviourTrees;            // whose nodes run in the scripts (luaBTNode)
};
Claims& claims();
Ref<ScriptTable> startTable(const char* name);  // a global one; throws when the scripts lack it

}  // namespace script

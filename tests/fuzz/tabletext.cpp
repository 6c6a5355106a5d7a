/*
 * Parses the input as a Lua table in a byte form and a text form, then as a map of Things, where
 * only a crash counts.
 */
#include "core/CommonUtils.h"
#include "quietEngine.h"
#include "seeds.h"

SEEDS("{1=100,s004name=s004Hero,2={1=True}}", "{s001a={1=5,2=0.5,3=s003Tom,4={1=1,2=0},5={1=6}}}")

namespace {
// The field next makes the type recursive, so nested tables can become nested objects.
struct Thing : Object {
  CLASS(Thing, Object);
  FIELD(0, uint8_t, number);
  FIELD(0, double, fraction);
  FIELD(0, std::string, name);
  FIELD(0, std::vector<int32_t>, numbers);
  FIELD(0, Ref<Thing>, next);
};
DESCRIBE(Thing)
}  // namespace

// Tables as the game server and the scripts send them, and objects made of them.
extern "C" int LLVMFuzzerTestOneInput(const char* data, size_t size) {
  quietEngine();
  Ref<LuaTable> table;
  for (bool bytes : {true, false}) {
    bool read =
        bytes ? CommonUtils::ParseLuaTableBytes({data, size}, table) : CommonUtils::ParseLuaTable({data, size}, table);
    // The table is shared by both rounds, so a failed parse must also clear what the round before
    // left.
    if (read != bool(table)) abort();
    if (read) table->ToString();
  }
  Ref<Object> things;
  CommonUtils::ParseLuaTable({data, size}, typeOf<Map<std::string, Ref<Thing>>>(), things);
  return 0;
}

/*
 * Runs the input through the entity definition parser in two rounds: as the definition of Thing
 * under a fixed list, and then as the list too. Each round has its own parser and its own try, so
 * an error in the first does not keep the second from running.
 */
#include "net/entities/DefParser.h"
#include "quietEngine.h"
#include "seeds.h"

SEEDS(
    "<r><Parent>Thing</Parent><Properties><hp><Type>INT32</Type><Flags>CELL</Flags></hp><bag><Type>LUA_TABLE</Type>"
    "</bag></Properties><BaseMethods><go><Exposed/><x>FLOAT</x></go></BaseMethods></r>",
    "<r><ClientMethods><take><a>BLOB</a><b>STRING</b></take></ClientMethods><CellMethods><no/></CellMethods></r>")

static void define(const std::string& name, std::string_view xml) {
  eng::replaceFile(SystemConfig::RuntimeResourcePath + "data/entity_defs/" + name + ".xml", xml);
}

// The definition of an entity, and the same text as the list of all entities.
extern "C" int LLVMFuzzerTestOneInput(const char* data, size_t size) {
  quietEngine();
  define("Thing", {data, size});
  // The fixed list also names Other, for which no definition is written here.
  for (const std::string_view list : {std::string_view("<r><Thing>1</Thing><Other/></r>"), {data, size}}) {
    define("entities", list);
    const auto parser = make<TessikEngine::RPC::DefParser>();
    try {
      parser->InitEntityData();
    } catch (const Error&) {}
  }
  return 0;
}

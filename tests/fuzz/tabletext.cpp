#include <filesystem>

#include "core/CommonUtils.h"
#include "core/LoggerHelper.h"
#include "engine/Engine.h"

static eng::Options quiet() {
  eng::Options options;
  options.clock = "manual";
  options.prefs = "memory";
  options.writableDir = (std::filesystem::temp_directory_path() / "client-fuzz-tabletext").string();
  return options;
}

// Tables as the game server sends them.
extern "C" int LLVMFuzzerTestOneInput(const char* data, size_t size) {
  static eng::Engine engine(quiet());
  LoggerHelper::CurrentLogLevels(0);
  Ref<LuaTable> table;
  for (bool bytes : {true, false}) {
    bool read =
        bytes ? CommonUtils::ParseLuaTableBytes({data, size}, table) : CommonUtils::ParseLuaTable({data, size}, table);
    if (read != bool(table)) abort();
    if (read) table->ToString();
  }
  return 0;
}

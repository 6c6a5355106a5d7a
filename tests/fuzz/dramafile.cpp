#include <filesystem>

#include "engine/Console.h"
#include "engine/Engine.h"
#include "engine/files.h"
#include "seeds.h"
#include "storage/SystemConfig.h"
#include "world/drama/DramaManager.h"

SEEDS(
    "<root><r><act>__a</act></r><r><act>Sleep</act><a1>5</a1></r><r><act>Goto</act><a1>__a</a1></r></root>",
    "<root><r><act>__a</act></r><r><act>Judge</act><a1>!x:1</a1><a2>Goto:__a</a2><a3>End;null</a3></r>"
    "<r><act>WaitingEvent</act><a1>A</a1><a2>0</a2><a3>9</a3></r><r><act>End</act></r><r><act>_ON_END</act></r></root>")

static std::string makeDramaFolder() {
  std::string folder = std::filesystem::temp_directory_path() / "dramasXXXXXX";
  folder = mkdtemp(folder.data());
  std::filesystem::create_directories(folder + "/data/dramas");
  return folder + "/";
}

// A drama file. What loads plays some steps without a world, and is skipped.
extern "C" int LLVMFuzzerTestOneInput(const char* bytes, size_t size) {
  eng::echoConsole(false);
  [[maybe_unused]] static const auto engine = new eng::Engine({.clock = "manual", .prefs = "memory"});
  static const std::string folder = makeDramaFolder();
  SystemConfig::ReleaseMode = false;
  SystemConfig::RuntimeResourcePath = folder;
  eng::replaceFile(folder + "data/dramas/fuzz.xml", {bytes, size});
  DramaDataPool::ClearPool();
  DramaManager* dramas = DramaManager::GetInstance();
  dramas->isBlockingUpdate = false;
  try {
    dramas->RunDrama(1, "fuzz", "");
    for (int step = 0; step < 20; step++) {
      if (step == 10) dramas->SkipDrama("fuzz");
      if (const Ref<Drama> drama = dramas->GetDramas()->entries.get("fuzz")) drama->OnUpdate();
    }
  } catch (const Error&) {}
  dramas->StopAll();
  return 0;
}

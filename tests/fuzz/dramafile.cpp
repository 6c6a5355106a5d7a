/*
 * Plays the input as a drama file for up to twenty updates, then stops all dramas. The manager
 * lasts from input to input, so the pool is cleared and the blocking flag reset before each run,
 * and StopAll comes after the try so that it follows an error too.
 */
#include "quietEngine.h"
#include "seeds.h"
#include "world/drama/DramaManager.h"

SEEDS(
    "<root><r><act>__a</act></r><r><act>Sleep</act><a1>5</a1></r><r><act>Goto</act><a1>__a</a1></r></root>",
    "<root><r><act>__a</act></r><r><act>Judge</act><a1>!x:1</a1><a2>Goto:__a</a2><a3>End;null</a3></r>"
    "<r><act>WaitingEvent</act><a1>A</a1><a2>0</a2><a3>9</a3></r><r><act>End</act></r><r><act>_ON_END</act></r></root>")

// A drama file. What loads plays some steps without a world, and is skipped.
extern "C" int LLVMFuzzerTestOneInput(const char* bytes, size_t size) {
  quietEngine();
  eng::replaceFile(SystemConfig::RuntimeResourcePath + "data/dramas/fuzz.xml", {bytes, size});
  DramaDataPool::ClearPool();
  DramaManager* dramas = DramaManager::GetInstance();
  dramas->isBlockingUpdate = false;
  try {
    dramas->RunDrama(1, "fuzz", "");
    for (int step = 0; step < 20; step++) {
      // Steps 0 to 9 play normally, and the skip comes before the eleventh update.
      if (step == 10) dramas->SkipDrama("fuzz");
      if (const Ref<Drama> drama = dramas->GetDramas()->entries.get("fuzz")) drama->OnUpdate();
    }
  } catch (const Error&) {}
  dramas->StopAll();
  return 0;
}

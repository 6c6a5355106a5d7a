/*
 * Travels nine times from map 2 to map 1, each time with the meadow unloaded first, and reports
 * the median time against 50 ms.
 */
#include "Traveller.h"
#include "world/scenes/loading/SceneEngineLoader.h"
#include "world/scenes/loading/SceneLoadManager.h"

BENCH("maps: from the server's word to standing on the meadow, read anew") {
  Traveller player;
  std::vector<double> times;
  for (int i = 0; i < 9; i++) {
    player.travel(2);
    SceneLoadManager::Instance()->sceneLoader->loadData->unload("meadow");  // it would only be hidden
    player.frame();
    times.push_back(player.travel(1));
  }
  std::ranges::sort(times);
  bench::reportTime(times[4], 0.050);
}

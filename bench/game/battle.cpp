// The whole frame, without drawing: 200 avatars and 300 monsters run and fight around the player, under his HUD.
#include <numeric>

#include "actor/ACTActor.h"
#include "bench.h"
#include "engine/system/Console.h"
#include "net/TessikWorld.h"
#include "Traveller.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"
#include "world/entities/EntityCreature.h"

// Entities that aren't creatures or have no actor yet are left out, so the size of the result
// tells how many models are there.
static std::vector<Vec3> placesOfModels() {
  std::vector<Vec3> places;
  for (const auto& [id, entity] : *TessikWorld::Entities())
    if (const auto creature = cast<EntityCreature>(entity); creature && creature->actor())
      places.push_back(creature->actor()->position());
  return places;
}

// The seconds of each frame of half a minute, from when all have arrived.
static std::vector<double> framesOfBattle() {
  Traveller player;
  player.server.run("command.battle(player, 200, 300)");
  // At least 300 frames run, even if all 500 models are there sooner. After that the loop waits
  // for them and gives up at 10,000 frames.
  for (int i = 0; i < 300 || placesOfModels().size() < 500; i++) {
    if (i == 10'000) throw Error("the models don't load");
    player.frame();
  }
  const std::vector<Vec3> before = placesOfModels();
  if (!PanelManager::Instance()->IsPanelShowing(PanelName::MainUIField)) throw Error("the HUD is missing");
  std::vector<double> frames;
  for (int i = 0; i < 900; i++) frames.push_back(player.frame());
  // The places carry no ids, so a model counts as moved if its place equals none of the earlier
  // ones. Up to 50 of the 500 may stand still.
  const auto hasMoved = [&](Vec3 place) { return std::ranges::count(before, place) == 0; };
  if (const auto moved = std::ranges::count_if(placesOfModels(), hasMoved); moved < 450)
    throw Error(fmt("only {0} of {1} models have moved", moved, before.size()));
  return frames;
}

BENCH("game: a battle of 500, the mean frame") {
  const std::vector<double> frames = framesOfBattle();
  bench::reportTime(std::reduce(frames.begin(), frames.end()) / double(frames.size()), 0.004);
}

// One frame above 16 ms is enough to miss this goal, while the mean above would hardly show it.
BENCH("game: a battle of 500, the slowest frame") { bench::reportTime(std::ranges::max(framesOfBattle()), 0.016); }

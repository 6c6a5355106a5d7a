// The whole frame, without drawing: 200 avatars and 300 monsters run and fight around the player, under his HUD.
#include <numeric>

#include "bench.h"
#include "engine/Console.h"
#include "net/TessikWorld.h"
#include "Traveller.h"
#include "ui/panels/PanelManager.h"

// The seconds of each frame of half a minute, from when all have arrived.
static std::vector<double> framesOfBattle() {
  eng::echoConsole(false);
  Traveller player;
  player.server.run("command.battle(player, 200, 300)");
  for (int i = 0; i < 300; i++) player.frame();
  if (TessikWorld::Entities()->size() < 500) throw Error("the fighters are missing");
  if (!PanelManager::Instance()->IsPanelShowing(PanelName::MainUIField)) throw Error("the HUD is missing");
  std::vector<double> frames;
  for (int i = 0; i < 900; i++) frames.push_back(player.frame());
  return frames;
}

BENCH("game: a battle of 500, the mean frame") {
  const std::vector<double> frames = framesOfBattle();
  bench::reportTime(std::reduce(frames.begin(), frames.end()) / double(frames.size()), 0.004);
}

BENCH("game: a battle of 500, the slowest frame") { bench::reportTime(std::ranges::max(framesOfBattle()), 0.016); }

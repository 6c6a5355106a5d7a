/*
 * Times what the head-up display costs per frame while a traveller stands in the world. The first
 * benchmark also requires that a resting display builds no mesh. The second sets 200 wolves and
 * moves the camera, so that their bars must be placed again. Frames are run before each
 * measurement so that the scene can settle.
 */
#include "tests/shared/HudFrame.h"
#include "Traveller.h"
#include "ui/panels/TessikUILayer.h"
#include "world/cameras/CameraManager.h"
#include "world/entities/CreatureDataManager.h"
#include "world/player/PlayerAvatar.h"

// In a field he would fight by himself.
static void standStill(Traveller& player, int frames) {
  for (int i = 0; i < frames; i++) {
    PlayerAvatar::Player()->fight_ai_mode(PlayerAvatar::kFree);
    player.frame();
  }
}

BENCH("hud: a frame at rest, without a new mesh") {
  Traveller player;
  standStill(player, 240);
  const HudFrame frame;
  frame.run();
  const uint64_t built = eng::Graphic::meshesBuilt;
  within(0.1e-3, [&] { frame.run(); });
  if (eng::Graphic::meshesBuilt != built) throw Error("meshes were built anew");
}

BENCH("hud: 200 bars follow their monsters") {
  constexpr int kBars = 200;
  Traveller player;
  player.server.run("player:enter(1, 20.5, 31.25)");
  standStill(player, 60);
  std::vector<uint32_t> ids;
  for (int i = 0; i < kBars; i++) {
    // Ten columns and twenty rows: wolf 37 gets 7 * 0.4 - 2 = 0.8 and 3 * 0.3 - 3 = -2.1. The
    // division i / 10 is one of whole numbers and gives the row.
    const std::string place = fmt("{0}, {1}", i % 10 * 0.4 - 2, i / 10 * 0.3 - 3);
    ids.push_back(parse<uint32_t>(player.server.run("return command.wolf(player, " + place + ", 50)")));
  }
  standStill(player, 300);
  for (const uint32_t id : ids) CreatureDataManager::Instance()->AddEntityID(id);
  standStill(player, 10);

  const auto bars = UILayerManager::GetUILayerTransform(TessikUILayer::LayerUIMain)->below<ModuleBattle::MonsterHp>();
  const auto inView = std::ranges::count_if(bars, [](auto* bar) { return bar->node().localPos().y > -2000; });
  if (inView < kBars) throw Error(fmt("only {0} of {1} bars are in view", inView, bars.size()));

  // With the camera every bar moves.
  const Handle<eng::Node> camera = CameraManager::Instance()->CameraTransform();
  float step = 0.05f;
  within(0.5e-3, [&] {
    // The step changes sign each round, -0.05 and then 0.05, so the camera does not drift away
    // from the wolves.
    camera->pos(camera->pos() + Vec3(step = -step, 0, 0));
    CreatureInfoManager::Instance()->Update();
  });
}

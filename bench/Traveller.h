/*
 * Puts a practice server and a whole client into one process, so that a benchmark can time the
 * client in a loaded map. The constructor installs the content, plays the journey "lib/enter"
 * until it is no longer playing and travels to map 1. After that, frame() moves server and client
 * on by hand, and travel() calls it until the client has reached another map.
 */
#pragma once
#include <filesystem>

#include "bench.h"
#include "boot/startScene.h"
#include "engine/Engine.h"
#include "engine/system/Console.h"
#include "journeys/Journey.h"
#include "practiceContent.h"
#include "server/packing.h"
#include "server/Server.h"
#include "tools/pack/packMap.h"
#include "world/scenes/GameSceneManager.h"

// The whole client in the world of the practice server.
struct Traveller {
  const std::string content = bench::practiceFolder();
  practice::Server server{{.content = content}};
  // Must stay the last member: options() runs while this one is built, and it reads content and
  // the server's port and address.
  eng::Engine engine{options()};

  eng::Options options() {
    eng::Options options = bench::options();
    options.writableDir += "-world";
    options.packagedDir = content;
    options.device["config"] = server.site().host.url("/cfg.xml");
    options.device["server"] = "127.0.0.1:" + toText(server.port());
    // The folder is emptied before the engine starts in it, so that nothing of an earlier run is
    // found there.
    std::filesystem::remove_all(options.writableDir);
    return options;
  }
  Traveller() {
    const std::string installed = eng::writableDir() + "/RuntimeResource";
    practice::install(content, installed);
    for (const auto& [name, bytes] : mapBundles(content)) eng::replaceFile(installed + "/" + name, bytes);
    const auto journey = make<Journey>("lib/enter");
    makeStartScene();
    while (journey->state() == Journey::State::Playing) frame();
    if (journey->state() == Journey::State::Failed) throw Error(journey->failure());
    travel(1);
  }
  // Gives the seconds that the client's frame took.
  double frame() {
    server.advance(1.0 / 30);
    std::this_thread::sleep_for(std::chrono::milliseconds(3));
    // The clock starts after the server's turn and the pause, so the result covers engine.step
    // alone.
    const auto start = std::chrono::steady_clock::now();
    engine.step(1.0 / 30);
    return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
  }
  // The processor time of all threads, the server's included.
  double travel(int32_t map) {
    const GameSceneManager* scenes = GameSceneManager::GetInstance();
    const std::clock_t start = std::clock();
    server.run("player:enter(" + toText(map) + ", 0, 0)");
    // The new map's number alone is not enough, since loading may still go on. A thousand frames
    // of a thirtieth of a second are about 33 seconds of game time.
    for (int frames = 0; scenes->curMapID() != map || scenes->inLoading(); frames++) {
      if (frames == 1000) throw Error("the map doesn't load");
      frame();
    }
    const double seconds = double(std::clock() - start) / CLOCKS_PER_SEC;
    // The time is already taken here, so these ten frames let the map settle without being
    // counted.
    for (int i = 0; i < 10; i++) frame();
    return seconds;
  }
};

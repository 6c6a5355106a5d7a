/*
 * Times the lending of pooled models against plain spawning, checks that memory stays level over
 * many lendings, and times the reading of a large manifest. Models sets up an engine and a pool
 * with a small manifest, and its lend() asks for models, gives them back and steps the engine
 * until the last has come. The files lie under one temporary folder, which Models removes at its
 * end.
 */
#include "assets/ObjectPool.h"

#include <filesystem>
#include <fstream>

#include "bench.h"
#include "engine/Engine.h"
#include "engine/Stage.h"
#include "engine/templates/Template.h"
#include "kernel/format.h"
#include "kernel/formats/json.h"

namespace {
const std::string kFolder = std::filesystem::temp_directory_path().string() + "/client-bench-assets";

eng::Options quiet() {
  eng::Options options;
  options.clock = "manual";
  options.prefs = "memory";
  options.writableDir = kFolder + "/run";
  options.packagedDir = kFolder + "/content";
  return options;
}

// A model as the engine makes it in place of a missing one, which needs three other bundles.
struct Models {
  eng::Engine engine{quiet()};
  ObjectPool* pool = ObjectPool::Instance();
  Models() {
    // The shared material is needed twice, through the controller and through the skin, so the
    // lending also meets a bundle with two dependents.
    pool->Initialize("", kFolder + "/run/", fromJson<BundleMap>(R"({
        "characters/hero.prefab": ["characters/hero.controller", "characters/skin.png"],
        "characters/hero.controller": ["shared/shared.mat"], "characters/skin.png": ["shared/shared.mat"],
        "shared/shared.mat": []})"),
                     60, true);
  }
  ~Models() { std::filesystem::remove_all(kFolder); }

  // The callback counts into a local variable, so lend() must not return before the last one has
  // run. A model may come at once or during a later step.
  int lend(int count) {
    int lent = 0;
    for (int i = 0; i < count; i++)
      pool->GetGameObject("characters/hero.prefab", [&](eng::Node* hero) { eng::destroy(hero), lent++; });
    while (lent < count) engine.step();
    return lent;
  }
};

// The system gives both numbers in pages, the resident ones second, and a page is taken as 4096
// bytes.
size_t residentBytes() {
  size_t all = 0, resident = 0;
  std::ifstream("/proc/self/statm") >> all >> resident;
  return resident * 4096;
}
}  // namespace

BENCH("pool: lend and return 100 models, against spawning them") {
  Models models;
  // The first lending loads the bundles, so that neither side of the comparison pays for it.
  models.lend(1);
  auto hero = cast<eng::Template>(models.pool->GetAssemblyObject("characters/hero.prefab"));
  compare(
      2.0, [&] { models.lend(100); },
      [&] {
        for (int i = 0; i < 100; i++) eng::destroy(eng::spawn(hero));
        models.engine.step();
      });
}

BENCH("pool: memory after 100,000 lendings, 1 ms = 1 MB") {
  Models models;
  size_t before = 0;
  for (int i = 0; i < 10; i++) {
    models.lend(1000);
    before = residentBytes();  // which takes memory of its own at first
  }
  for (int i = 0; i < 100; i++) models.lend(1000);
  // Bytes are passed as if they were nanoseconds, so a million bytes print as 1 ms. The goal
  // allows a thousandth of growth: 0.2 MB for a process of 200 MB.
  bench::reportRatio(double(residentBytes()) * 1e-9, double(before) * 1e-9, 1.001);
}

BENCH("pool: a manifest of 50,000 bundles") {
  std::string manifest = "{";
  for (int i = 0; i < 50000; i++) {
    manifest += fmt("{0}\"characters/monster/monster_{1}/model_{1}.prefab\": [", i ? "," : "", i);
    // Bundle i needs i % 6 others, all with lower numbers, so there is no circle. Bundle 11 names
    // 5, 3, 2, 2 and 1, a repeated one included.
    for (int k = 1; k <= i % 6; k++)
      manifest += fmt("{0}\"characters/monster/monster_{1}/model_{1}.prefab\"", k > 1 ? "," : "", i / (k + 1));
    manifest += "]";
  }
  manifest += "}";
  // A round slower than a second still reports 1, which misses the goal anyway.
  double best = 1;
  for (int round = 0; round < 12; round++) {
    // A new engine for each round, made before the clock starts. The parsing of the manifest is
    // part of the measured time.
    eng::Engine engine(quiet());
    const auto start = std::chrono::steady_clock::now();
    ObjectPool::Instance()->Initialize("", kFolder + "/run/", fromJson<BundleMap>(manifest), 60, true);
    best = std::min(best, std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count());
  }
  bench::reportTime(best, 0.1);
}

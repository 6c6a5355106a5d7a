/*
 * Times rays to the ground and characters that follow it, on hills made by a formula. makeHills()
 * must run after the engine is there and before the first ray. groundBelow() throws when a ray
 * misses, so a hole in the ground can't pass as a quick answer.
 */
#include "bench.h"
#include "engine/Engine.h"
#include "engine/layers.h"
#include "engine/random.h"
#include "engine/world/CharacterController.h"
#include "engine/world/physics.h"

// Hills of 224 by 224 metres: 100,352 triangles.
static void makeHills() {
  // The waves keep the height between 7 and 13, well below the 200 from which the rays start.
  auto at = [](int x, int z) { return Vec3(float(x), 10 + 3 * std::sin(x / 9.f) * std::cos(z / 7.f), float(z)); };
  auto mesh = make<eng::Mesh>();
  // 224 x 224 squares, each cut into two triangles, make the 100,352.
  for (int z = 0; z < 224; z++)
    for (int x = 0; x < 224; x++) mesh->addFace({at(x, z), at(x, z + 1), at(x + 1, z + 1), at(x + 1, z)});
  mesh->changed();
  eng::Node* hills = eng::create("hills");
  hills->layer = eng::layerOf("Terrain");
  hills->add<eng::MeshCollider>()->mesh(mesh);
  eng::ray({}, Vec3::up);  // the first question builds the shape
}

// One metre away from the edges, so that a walker's short stride doesn't take it off the mesh.
static Vec3 aboveTheHills() { return {eng::range(1.f, 223.f), 200, eng::range(1.f, 223.f)}; }

static Vec3 groundBelow(Vec3 point) {
  static const uint32_t terrain = eng::maskOf({"Terrain"});
  // The ray starts at height 200 whatever the point's own height is, and its length of 200 takes
  // it down to zero, below the lowest valley.
  const eng::RayHit hit = eng::ray({point.x, 200, point.z}, -Vec3::up, 200, terrain);
  if (!hit) throw Error("a ray has missed the ground");
  return hit.point;
}

BENCH("world: 10,000 ground rays on 100,000 triangles") {
  eng::Engine engine(bench::options());
  makeHills();
  std::vector<Vec3> origins(10'000);
  std::ranges::generate(origins, aboveTheHills);
  within(0.005, [&] {
    for (Vec3 origin : origins) keep(groundBelow(origin).y);
  });
}

// A ray that leans a little goes through the library's tree, as all would without the columns.
BENCH("world: ground rays by columns, beside the library's tree") {
  eng::Engine engine(bench::options());
  makeHills();
  compare(
      0.5,
      [] {
        keep(eng::ray(aboveTheHills(), {0, -1, 0}).distance);
      },
      [] {
        // Over the 190 metres or so down to the hills this lean shifts the ray by about 2 mm, so
        // both sides ask for nearly the same ground.
        keep(eng::ray(aboveTheHills(), {1e-5f, -1, 0}).distance);
      });
}

BENCH("world: a frame of 2,000 characters that move and look for the ground") {
  eng::Engine engine(bench::options());
  makeHills();
  std::vector<eng::Node*> walkers;
  for (int i = 0; i < 2000; i++) {
    walkers.push_back(eng::create("walker"));
    walkers.back()->pos(aboveTheHills());
    walkers.back()->add<eng::CharacterController>();
  }
  engine.step();
  Vec3 stride(0.2f, 0, 0.1f);
  within(0.002, [&] {
    // The sign changes with each call, so the walkers step to and fro and never wander off: from x
    // = 50 to 49.8 and back.
    stride = -stride;
    for (eng::Node* walker : walkers) walker->pos(groundBelow(walker->pos() + stride));
    engine.step();
  });
}

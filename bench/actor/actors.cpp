/*
 * Times a frame of many actors and a pass over many effects, and watches the heap while casts and
 * deaths repeat. Each benchmark builds its own Battlefield, fills it from TestActors and lets some
 * rounds pass before it measures. The checks beside the times make sure that the measured work
 * really took place.
 */
#include <malloc.h>

#include "actor/ACTActorController.h"
#include "actor/death/ActorDeathController.h"
#include "actor/effects/ACTVisualFXManager.h"
#include "actor/events/ACTHandler.h"
#include "bench.h"
#include "kernel/format.h"
#include "tests/shared/TestActors.h"

namespace {

// The engine comes first, so it is there before the actors and the ground are made, and it is
// destroyed after the actors.
struct Battlefield {
  eng::Engine engine{bench::options()};
  TestActors actors;
  eng::Node* ground = TestActors::scenery("ground layer=Terrain +eng.Ground");
};

// Glibc counts blocks from its arenas and large blocks mapped on their own separately, so growth
// shows fully only in the sum.
int64_t bytesInUse() { return int64_t(mallinfo2().uordblks + mallinfo2().hblkhd); }

}  // namespace

BENCH("actors: a frame of 2,000 that run, with their ground rays and animation") {
  Battlefield field;
  TestActors::scenery("camera @0,10,-10 rot=45,0,0 tag=MainCamera +eng.Camera far=40");
  for (int i = 0; i < 2000; i++) {
    // Rows of 50, 4 apart: number 0 stands at (-100, -80), number 1999 at (96, 76).
    const auto actor = field.actors.get(TestActors::kWolf, {float(i % 50 * 4 - 100), 0, float(i / 50 * 4 - 80)});
    actor->TurnTo({0, float(i), 0});
    actor->actorController->Move(actor->forward() * 0.5f, false);
  }
  TestActors::run(1);
  within(2e-3, [] { TestActors::run(0); });
}

BENCH("actors: a pass over 1,000 live effects") {
  Battlefield field;
  const auto caster = field.actors.get(TestActors::kWarrior);
  const auto target = field.actors.get(TestActors::kWolf, {0, 0, 50});
  // Set before the first effect is played, so that the effects below start with this duration.
  for (const auto& [id, record] : *field.actors.data->VisualFXsDict) record->Duration = -1;
  ACTVisualFXManager* effects = ACTVisualFXManager::GetInstance();
  for (int i = 0; i < 800; i++) effects->PlayACTVisualFX(1, caster.get(), 0, 1, VisualFXPriority::H, FxType::BUFF_FX);
  for (int i = 0; i < 200; i++)
    effects->PlayACTTracer(2, 1e-4f, make<ACTVector3>(), caster.get(), nullptr, target, nullptr, 1,
                           VisualFXPriority::H);
  TestActors::run(1);
  within(0.2e-3, [&] { effects->OnUpdate(); });
  // An effect without an instance would make the pass look cheaper than it is.
  for (const auto& effect : effects->visualFXList())
    if (!effect->instance()) throw Error("an effect has no instance");
}

BENCH("actors: a cast and a death, 100,000 times without growth") {
  Battlefield field;
  const auto caster = field.actors.get(TestActors::kWarrior);
  const auto handler = make<ACTHandler>();
  const auto event = make<SkillEventData>();
  int casts = 0;
  const auto castAndKill = [&] {
    handler->Clear();
    event->mainID = 1001 + casts++ % 6;
    event->extend = ACTHandler::EXTEND_TYPE_ACTION_ACTIVE_VISUAL_FX;
    // casts has already been counted up here. On every seventh call, when it is divisible by 7,
    // the events 1, 2 and 3 are sent, otherwise just 2 and 3.
    for (event->eventIdx = casts % 7 ? 2 : 1; event->eventIdx <= 3; event->eventIdx++) handler->OnEvent(caster, event);
    // getOrAdd suits an actor that already carries the controller as well as a new one, and Reuse
    // comes before the next death.
    auto* death = field.actors.get(TestActors::kWolf, {0, 0, 3})->node().getOrAdd<ActorDeathController>();
    death->enabled(true);
    death->Reuse();
    death->OnDeath();
    TestActors::run(0);
  };
  // These rounds let pools and containers reach their lasting size before the heap is read.
  for (int i = 0; i < 10'000; i++) castAndKill();
  const int64_t before = bytesInUse();
  for (int i = 0; i < 100'000; i++) castAndKill();
  const int64_t grown = bytesInUse() - before;
  // That is one byte a round on average: a leak of 16 bytes in each round would come to 1.6 MB and
  // fail.
  if (grown > 100'000) throw Error(fmt("the memory has grown by {0} bytes", grown));
  std::printf("  grown by %lld bytes\n", static_cast<long long>(grown));
  within(0.1e-3, castAndKill);
}

#pragma once
#include "actor/ACTActor.h"
#include "actor/ACTSystemDriver.h"
#include "actor/pools/GameObjectPoolManager.h"
#include "assets/ObjectPool.h"
#include "engine/Engine.h"
#include "engine/system/files.h"
#include "engine/templates/Template.h"
#include "server/actorFiles.h"

extern const char* const kProjectDir;

// For tests and benchmarks, after their engine: the actor system with the records of practice/actors, and stand-ins for
// the models and effects.
//   TestActors actors;
//   Handle<ACTActor> wolf = actors.get(TestActors::kWolf, {3, 0, 5});
class TestActors {
 public:
  static constexpr int32_t kWarrior = 101, kHorse = 501, kWolf = 1001;
  const Ref<ACTSerializableData> data = make<ACTSerializableData>();  // may be changed

  TestActors() {
    for (const ActorDataFile& file : actorDataFiles())
      file.readInto(*data, practice::actorFile(file, std::string(kProjectDir) + "/practice"));
    ObjectPool::Instance()->Initialize("", eng::writableDir() + "/RuntimeResource/", make<BundleMap>(), 60, true);
    ACTSystemDriver::launch(data);
    ACTSystemDriver::CurVisualQuality = 3;
    run(0);
  }

  // Through the pool; frames pass until it is there. None when it can't be had.
  Handle<ACTActor> get(int32_t actorDataId, Vec3 position = {}) {
    std::optional<Handle<ACTActor>> answer;
    const auto take = [&](ACTActor* actor) { answer = actor; };
    GameObjectPoolManager::GetInstance()->CreateActorGameObject(actorDataId, take, true, true);
    for (int frames = 0; !answer; frames++) {
      if (frames == 1000) throw Error("the pool doesn't answer");
      run(0);
    }
    if (*answer) (*answer)->position(position);
    return *answer;
  }

  // Frames of 1/30 s; at least one.
  static void run(double seconds) { eng::engine().step(1 / 30.0, std::max(1, int(std::lround(seconds * 30)))); }

  // From the lines of a template: scenery("wall @0,1,5 layer=Wall +eng.BoxCollider size=20,2,1").
  static eng::Node* scenery(const std::string& lines) {
    return eng::spawn(eng::Template::read("scenery", "node 1\n" + lines));
  }
};

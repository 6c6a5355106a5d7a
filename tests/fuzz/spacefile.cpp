/*
 * Loads the input as a space file and then uses what it holds: saves it, clones each entity
 * record, asks for assets, lightmaps, fog and camp points, and walks through the spawn points of
 * each wave. An Error at any step ends the run quietly; apart from crashes, only a clone with
 * another object name counts as a failure.
 */
#include <cstdlib>

#include "quietEngine.h"
#include "seeds.h"
#include "world/space/actionRecords.h"
#include "world/space/actions/SpawnPoints.h"
#include "world/space/SpaceData.h"

SEEDS(
    "<r><global_params><mapname>1</mapname><assets>a,b</assets></global_params><base_settings>"
    "<day_farfog_l>1,2,3,4,5,6,7,8</day_farfog_l><fog_end_distance_f>1.5</fog_end_distance_f></base_settings></r>",
    "<r><entities><entity><id_i>1</id_i><type>SpawnMonsterAction</type><monster_ids_l>1,2</monster_ids_l>"
    "<monster_nums_l>2,1</monster_nums_l><monster_ponits_l>1,0,2</monster_ponits_l></entity><entity><id_i>2</id_i>"
    "<type>CampAction</type><camp_points_l>1,2,3</camp_points_l></entity></entities></r>")

// A space file. What loads can be asked, cloned and saved.
extern "C" int LLVMFuzzerTestOneInput(const char* bytes, size_t size) {
  quietEngine();
  try {
    const auto space = make<SpaceData>();
    space->Load(XmlElement::parse({bytes, size}));
    // Saved only to see that it can be; the writer is thrown away.
    space->Save(make<SpaceWriter>().get());
    for (const auto& record : space->entities->entityList)
      if (record->Clone()->objectName() != record->objectName()) std::abort();
    space->AssetsInfo();
    space->LightmapPaths();
    space->baseSettings->FarFogColorSetting();
    for (const auto& camp : space->entities->all<EntityCampData>()) camp->GetCampPoints();
    for (const auto& wave : space->entities->all<EntitySpawnMonsterActionData>()) {
      SpawnPoints points(wave->monster_ponits_l, wave->monster_forward_l, wave->position());
      points.followTrigger(*wave);
      // Odd ids take the next point and even ones a random point, so both ways are mixed on the
      // same SpawnPoints.
      for (const int32_t id : SpawnPoints::eachOf(wave->monster_ids_l, wave->monster_nums_l))
        id % 2 ? points.next() : points.random();
    }
  } catch (const Error&) {}
  return 0;
}

/*
 * Gathers the paths of the assets that a skill or a single effect needs. For a skill, each
 * scheduled event is looked up, projectPathsOf reads the paths from its record, and
 * AddACTPathToPathList converts them for the runtime loader. Empty paths are dropped, while
 * duplicates stay, so a caller that wants each path once has to filter.
 */
#include "actor/events/ACTResource.h"

#include "actor/data/ACTRunTimeData.h"
#include "actor/effects/ACTVisualFXManager.h"
#include "actor/events/playing.h"
#include "actor/loading/ACTSystemAdapter.h"
#include "combat/skills/CombatLogicObjectPool.h"
#include "kernel/Method.h"

DESCRIBE(ACTResource)

static std::string lowestTemplateOf(int32_t visualFXID) {
  // The 0 asks for the same template level as the calls for plain effects below.
  return ACTVisualFXManager::TakePerfabName(ACTRunTimeData::GetVisualFXData(visualFXID), 0);
}

// Returns the paths as the records hold them, not yet converted and possibly empty. Sounds carry
// their path themselves; tracers, bullets and lasers hold only effect ids, which are resolved
// first.
static std::vector<std::string> projectPathsOf(const Ref<ACTEventBase>& event) {
  using enum EventType;
  std::vector<std::string> paths;
  for (const EventType kind : {VisualFX, BeHitVisualFX})
    if (auto effect = eventOfKind<ACTEventVisualFX>(event, kind))
      paths.push_back(ACTVisualFXManager::TakePerfabName2(effect, 0));
  if (auto sounds = eventOfKind<ACTEventSoundFX>(event, SoundFX))
    for (const auto& sound : sounds->HitSoundList) paths.push_back(sound->ClipPath);
  if (auto sounds = eventOfKind<ACTEventBeHitSoundFX>(event, BeHitSoundFX))
    for (const auto& sound : sounds->BeHitSoundList) paths.push_back(sound->ClipPath);
  if (auto tracers = eventOfKind<ACTEventTracerVisualFX>(event, TracerVisualFX))
    for (const auto& tracer : tracers->TracerList) paths.push_back(lowestTemplateOf(tracer->VisualFXID));
  if (auto bullets = eventOfKind<ACTEventBulletVisualFX>(event, BulletVisualFX))
    for (const auto& bullet : bullets->BulletList) paths.push_back(lowestTemplateOf(bullet->VisualFXID));
  // Each laser gives three paths, for the beam, its start and its end, so two lasers give six.
  // Those that come out empty are dropped later.
  if (auto lasers = eventOfKind<ACTEventLaserVisualFX>(event, LaserVisualFX))
    for (const auto& laser : lasers->LaserList)
      for (const int32_t id : {laser->VisualFXID, laser->startFXID, laser->endFXID})
        paths.push_back(lowestTemplateOf(id));
  return paths;
}

// The skill must exist, as its data is read unchecked; a skill without an event list gives an
// empty result.
ACTResource::Paths ACTResource::GetSkillResourcePaths(int32_t skillID) {
  SCRIPTED_STATIC(ACTResource, GetSkillResourcePaths, skillID);
  const auto paths = make<List<std::string>>();
  if (const auto events = CombatLogicObjectPool::GetSkillData(skillID)->skillEvents)
    for (const auto& event : std::vector(events->items)) GetEventResources(event, paths);
  return paths;
}

ACTResource::Paths ACTResource::GetVisualFXResourcePaths(int32_t visualFXID) {
  SCRIPTED_STATIC(ACTResource, GetVisualFXResourcePaths, visualFXID);
  const auto paths = make<List<std::string>>();
  AddACTPathToPathList(lowestTemplateOf(visualFXID), paths);
  return paths;
}

// Appends to pathList and leaves what is in it, so that one list can gather several events.
void ACTResource::GetEventResources(const Ref<SkillEventData>& eventData, const Paths& pathList) {
  SCRIPTED_STATIC(ACTResource, GetEventResources, eventData, pathList);
  const auto event = ACTRunTimeData::GetEventBySkillIDAndEventIdx(eventData->mainID, eventData->eventIdx);
  for (const std::string& path : projectPathsOf(event)) AddACTPathToPathList(path, pathList);
}

void ACTResource::AddACTPathToPathList(const std::string& path, const Paths& pathList) {
  SCRIPTED_STATIC(ACTResource, AddACTPathToPathList, path, pathList);
  // The check comes before the conversion, so the loader isn't asked to convert an empty path.
  if (!path.empty()) pathList->items.push_back(ACTSystemAdapter::GetRuntimeLoader()->transformPath(path));
}

/*
 * Gathers the paths of what a drama's actions will show, so that it can be loaded beforehand.
 * resourceOf turns one action into a path, or into empty text when it needs none. The public
 * methods walk a whole drama, one section, or the dramas listed for an event, and pass each result
 * to AddToPaths, which keeps the order of first appearance.
 */
#include "world/drama/DramaResource.h"

#include "actor/loading/ACTSystemAdapter.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "tables/combat/monster_helper.h"
#include "tables/instance/taskHelpers.h"
#include "world/drama/DramaData.h"

DESCRIBE(DramaResource)

namespace {
std::string performersModelPath(bool isMonster, uint32_t monsterId) {
  // Whoever isn't a monster gets the path for model 0, and monsterId is then ignored.
  return ACTSystemAdapter::GetActorModelPath(
      isMonster ? GameData::monster_helper::GetMonsterModel(int32_t(monsterId), true, true) : 0);
}

// Empty for a record that needs nothing.
std::string resourceOf(const DramaAction& action) {
  const std::string keyword = keywordOf(action);
  if (keyword == "PlayCameraAnimation" || keyword == "PlayVisualFX") return argumentOf(action, 1);
  if (keyword == "CreateEntity") {
    const std::string type = argumentOf(action, 1);
    return performersModelPath(type == "Dummy" || type == "Monster", numberOf<uint32_t>(action, 3));
  }
  if (keyword != "ShowDialog") return "";
  const std::string speaker = argumentOf(action, 1), monsters = argumentOf(action, 2);
  if (speaker.empty() || monsters.empty()) return "";
  const bool isMonster = speaker == "Dummy";
  // Only the first of several monsters counts: "1001,1002" gives 1001. For another speaker the
  // text isn't parsed, so it needn't be a number.
  return performersModelPath(isMonster, isMonster ? parse<uint32_t>(split(monsters, ",")[0]) : 0);
}
}  // namespace

void DramaResource::GetDramaPreloadResource(const Paths& paths, const std::string& dramaName) {
  SCRIPTED_STATIC(DramaResource, GetDramaPreloadResource, paths, dramaName);
  const auto actions = DramaDataPool::GetDramaData(dramaName)->actions;
  for (size_t i = 0; i < actions->size(); i++) AddToPaths(paths, resourceOf((*actions)[i]));
}

void DramaResource::GetDramaMarkPreloadResource(const Paths& paths, const std::string& dramaName,
                                                const std::string& dramaMark) {
  SCRIPTED_STATIC(DramaResource, GetDramaMarkPreloadResource, paths, dramaName, dramaMark);
  const auto data = DramaDataPool::GetDramaData(dramaName);
  bool hasEnded = false;
  // A negative answer from GetMark becomes 0, the first action; unchanged it would turn into a
  // huge size_t and skip the loop.
  for (size_t i = std::max(0, data->GetMark(dramaMark)); i < data->actions->size(); i++) {
    const DramaAction action = (*data->actions)[i];
    // Marks before "End" don't stop the walk. With mark a, mark b, End, a sound, mark c, a walk
    // from a goes through the sound and stops at c.
    if (hasEnded && DramaConfig::IsMark(keywordOf(action))) return;
    if (keywordOf(action) == "End") hasEnded = true;
    AddToPaths(paths, resourceOf(action));
  }
}

void DramaResource::GetDramaPreloadResourceByEvent(const Paths& paths, const std::string& eventName,
                                                   const std::string& eventValue) {
  SCRIPTED_STATIC(DramaResource, GetDramaPreloadResourceByEvent, paths, eventName, eventValue);
  const auto rows = GameData::drama_trigger_helper::GetDramaTriggers(eventName, eventValue);
  // Takes each listed drama whole, whatever mark its row names. Without rows the loop doesn't run.
  for (size_t i = 0; rows && i < rows->size(); i++) GetDramaPreloadResource(paths, (*rows)[i]->drama);
}

void DramaResource::AddToPaths(const Paths& paths, const std::string& path) {
  SCRIPTED_STATIC(DramaResource, AddToPaths, paths, path);
  if (!path.empty() && std::ranges::count(paths->items, path) == 0) paths->items.push_back(path);
}

/*
 * Turns the comma, semicolon and colon texts of action records into numbers, vectors and keyed
 * entries, and looks up the creatures those records name. The searches by id share firstEntities,
 * which filters a snapshot of the world's entities, and the camera lookup builds on the search for
 * a single monster. Nothing here keeps state, so the order of calls doesn't matter.
 */
#include "world/space/actions/ActionEntitiesUtils.h"

#include "actor/ACTActor.h"
#include "actor/ACTBoneController.h"
#include "kernel/Method.h"
#include "world/entities/EntityMonsterBase.h"
#include "world/entities/EntityNPC.h"
#include "world/player/PlayerAvatar.h"

DESCRIBE(ActionEntitiesUtils)

Vec3 ActionEntitiesUtils::StringToVector3(const Text& value) {
  SCRIPTED_STATIC(ActionEntitiesUtils, StringToVector3, value);
  // Items past the third are ignored, so "1,2,3,4" gives (1, 2, 3).
  const auto parts = split(value.view(), ",");
  if (parts.size() < 3) throw FormatError("a vector has three numbers: " + value.str());
  return {parse<float>(parts[0]), parse<float>(parts[1]), parse<float>(parts[2])};
}

Ref<List<int32_t>> ActionEntitiesUtils::ParseListInt(const Text& source) {
  SCRIPTED_STATIC(ActionEntitiesUtils, ParseListInt, source);
  // Callers must expect null for "", whereas "," holds only empty items and gives an empty list.
  return source.isEmpty() ? nullptr : make<List<int32_t>>(numbers(source));
}

bool ActionEntitiesUtils::lists(const Text& list, int64_t number) {
  // It compares whole numbers, not text: 12 isn't found in "112,120".
  return std::ranges::count(numbers<int64_t>(list), number) > 0;
}

std::vector<std::pair<int32_t, std::string>> ActionEntitiesUtils::keyedEntries(const Text& entries) {
  std::vector<std::pair<int32_t, std::string>> all;
  for (const std::string& entry : splitNonEmpty(entries.view(), ";")) {
    const auto parts = split(entry, ":");
    if (parts.size() < 2) throw FormatError("an entry has a key and a colon: " + entry);
    // "1:3,4;2:5" gives {1, "3,4"} and {2, "5"}. A key that occurs twice stays as two entries, and
    // anything after a second colon is dropped.
    all.emplace_back(parse<int32_t>(parts[0]), parts[1]);
  }
  return all;
}

int32_t ActionEntitiesUtils::repeats(int32_t count) {
  constexpr int32_t kMost = 1000;
  // 1000 still passes and 1001 throws, while -3 gives 0.
  if (count > kMost) throw Overflow("too many at once: " + toText(count));
  return std::max(count, 0);
}

Ref<EntityMonsterBase> ActionEntitiesUtils::GetFirstMonsterFromMonsterID(uint32_t monsterId) {
  SCRIPTED_STATIC(ActionEntitiesUtils, GetFirstMonsterFromMonsterID, monsterId);
  const auto monsters = GetMonsterListFromMonsterID(monsterId, 1);
  return monsters.empty() ? nullptr : monsters[0];
}

template<class T, class Test> static std::vector<Ref<T>> firstEntities(uint32_t count, Test fits) {
  std::vector<Ref<T>> found;
  // all() has built its own list before the first test runs, so count limits the result but not
  // the work.
  for (const Ref<T>& one : ActionEntitiesUtils::all<T>())
    if (found.size() < count && fits(*one)) found.push_back(one);
  return found;
}

std::vector<Ref<EntityMonsterBase>> ActionEntitiesUtils::GetMonsterListFromMonsterID(uint32_t monsterId,
                                                                                     uint32_t count) {
  SCRIPTED_STATIC(ActionEntitiesUtils, GetMonsterListFromMonsterID, monsterId, count);
  return firstEntities<EntityMonsterBase>(count,
                                          [&](const auto& monster) { return monster.monster_id() == monsterId; });
}

std::vector<Ref<EntityNPC>> ActionEntitiesUtils::GetNPCListFromNPCID(uint32_t npcId, uint32_t count) {
  SCRIPTED_STATIC(ActionEntitiesUtils, GetNPCListFromNPCID, npcId, count);
  return firstEntities<EntityNPC>(count, [&](const auto& npc) { return uint32_t(npc.npc_id) == npcId; });
}

Handle<eng::Node> ActionEntitiesUtils::GetCameraTargetTransform(int32_t targetId, const Text& slotName) {
  SCRIPTED_STATIC(ActionEntitiesUtils, GetCameraTargetTransform, targetId, slotName);
  Ref<EntityCreature> creature;
  if (targetId == 0) creature = PlayerAvatar::Player();
  if (targetId > 0) creature = GetFirstMonsterFromMonsterID(uint32_t(targetId));
  // A negative id has matched neither case above, so it ends here as well.
  if (!creature || !creature->actor()) return nullptr;
  return creature->actor()->boneController->GetBoneByName(slotName.isEmpty() ? "slot_camera" : *slotName);
}

#pragma once
#include "kernel/List.h"
#include "kernel/maths.h"
#include "kernel/text.h"
#include "net/TessikWorld.h"

class EntityMonsterBase;
class EntityNPC;

// How the actions of a space read their records and find their targets. A text of the wrong form throws.
class ActionEntitiesUtils : public Object {
  CLASS(ActionEntitiesUtils, Object);
  static Vec3 StringToVector3(const Text& value);
  static Ref<List<int32_t>> ParseListInt(const Text& source);  // none for an empty text

  // Of "3,4". Empty items are skipped.
  template<class T = int32_t> static std::vector<T> numbers(const Text& list) {
    std::vector<T> all;
    for (const std::string& item : splitNonEmpty(list.view(), ",")) all.push_back(parse<T>(item));
    return all;
  }
  static bool lists(const Text& list, int64_t number);
  // Of "1:3,4;2:5": a key and what follows it.
  static std::vector<std::pair<int32_t, std::string>> keyedEntries(const Text& entries);
  // How often to do something; none for a negative number. One that would freeze the game is damage, and throws.
  static int32_t repeats(int32_t count);

  // In the order of the world's table.
  static Ref<EntityMonsterBase> GetFirstMonsterFromMonsterID(uint32_t monsterId);
  static std::vector<Ref<EntityMonsterBase>> GetMonsterListFromMonsterID(uint32_t monsterId, uint32_t count);
  static std::vector<Ref<EntityNPC>> GetNPCListFromNPCID(uint32_t npcId, uint32_t count);
  template<class T> static std::vector<Ref<T>> all() {
    std::vector<Ref<T>> found;
    for (const auto& [id, entity] : *TessikWorld::Entities())
      if (const Ref<T> one = cast<T>(entity)) found.push_back(one);
    return found;
  }
  // A bone of the player (0) or of the first monster of that id; none when there is no such creature, model or bone.
  static Handle<eng::Node> GetCameraTargetTransform(int32_t targetId, const Text& slotName);
};

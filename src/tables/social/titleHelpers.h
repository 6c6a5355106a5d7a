#pragma once
#include "tables/social/honourTables.h"

namespace GameData {

// What a character wears above his head. GetConfig of an unknown title is none; what needs its row throws.
class title_helper : public Object {
  CLASS(title_helper, Object);
  STATIC_FIELD(Ref<List<int32_t>>, _groupSet);
  STATIC_FIELD(RowGroups<title>, _groupDict);
  STATIC_FIELD(Ref<ById<int64_t>>, _fightForceDict);
  static void Initial();
  static Ref<title> GetConfig(int32_t id);
  static std::string GetTitleName(int32_t id);
  static int32_t GetEffectId(int32_t id);
  static int32_t GetTitleTimeLimit(int32_t id);  // seconds; 0: for good
  static bool IsAutoPutOn(int32_t id);
  static int64_t GetTitleFightForce(int32_t id);  // 0, after a complaint, when it is not known
  static int64_t CalculateFightByAttrFunction(int32_t effectId);

  // each once; the second is the caller's own
  static Ref<List<int32_t>> GetGroupIdSet();
  static Ref<List<int32_t>> GetGroupIdList();
  static RowList<title> GetTitleListByGroupId(
      int32_t groupId);                    // those that the player may see; none for an unknown group
  static bool IsGetShowTitle(int32_t id);  // some are listed only while he holds them
};

// The steps of a character's rank. Ids below the first step stand for it.
class realm_helper : public Object {
  CLASS(realm_helper, Object);
  static Ref<realm> GetConfig(int32_t id);  // may be none
  static std::string GetRealmName(int32_t id);
  static int32_t GetIconSmall(int32_t id);
  static int32_t GetShowLevel(int32_t id);
  // What the next step takes: items, and a floor of the tower or, in a season, a fight force. An unknown step throws.
  static Ref<IntIntDictionary> GetMaterial(int32_t id);
  static int32_t GetBaseCondition(int32_t id);
};

}  // namespace GameData

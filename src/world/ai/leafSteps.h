/*
 * Declares the functions that leaves.h binds to leaf names, and the parameter types that read
 * their texts. Each function takes the AI first and then the leaf's parameters in order; one
 * without a name is accepted but has no effect. A type such as Numbers is built from its Given, so
 * a step receives numbers already parsed and does no reading of its own.
 */
#pragma once
#include "world/ai/EntityAI.h"

// The operations of those leaves that do more than hand their parameters on to the AI.
namespace Tessik::AI::steps {
// A parameter that is given as a text and read when the tree is built.
struct Numbers {  // "1,2,3"; empty pieces do no harm
  using Given = std::string;
  explicit Numbers(const std::string& given);
  // The text as it was given, not rebuilt from the list: "1,,3" stays so, while the list holds 1
  // and 3.
  std::string text;
  EntityAI::Ints list;
};
struct Radius : Numbers {  // just the first; 0 without one
  explicit Radius(const std::string& given);
};
struct SearchRegion : Numbers {  // no piece may be empty; a first 0 means 300 m
  explicit SearchRegion(const std::string& given);
};
struct SearchType {  // 0 unless it is a single number
  using Given = std::string;
  explicit SearchType(const std::string& given);
  int32_t value = 0;
};
struct FilterArguments {  // "3:12000,60;8:1,3"
  using Given = std::string;
  explicit FilterArguments(const std::string& given);
  std::string text;
  // Two lists in step: item i of values belongs to item i of keys. The example above gives the
  // keys 3 and 8 with the values 12000, 60 and 1, 3.
  EntityAI::Ints keys = make<List<int32_t>>();
  Ref<List<EntityAI::Ints>> values = make<List<EntityAI::Ints>>();
};

bool cmpRate(EntityAI& ai, CmpType cmp, int32_t rate);
// In the comparisons the measured figure stands on the left: lt with 30 asks whether the HP are
// below 30 per cent.
bool cmpSelfHP(EntityAI& ai, CmpType cmp, int32_t percent);
bool cmpEp(EntityAI& ai, CmpType cmp, int32_t percent);
bool cmpAttribute(EntityAI& ai, CmpType cmp, int32_t attriID, int32_t value);
bool cmpEnemyNum(EntityAI& ai, CmpType cmp, int32_t num);
// The time is in milliseconds, counted from the flag's stamp.
bool cmpFlagTime(EntityAI& ai, CmpType cmp, int32_t id, int32_t time);
void cmpFightDuration(EntityAI&, CmpType, int32_t);
// This and the four distances below are given in centimetres.
bool cmpTargetDistance(EntityAI& ai, CmpType cmp, int32_t distance);
bool cmpSelfDistance(EntityAI& ai, CmpType cmp, int32_t distance);
bool cmpTargetPointDistance(EntityAI& ai, CmpType cmp, int32_t distance);
bool cmpBornPointDistance(EntityAI& ai, CmpType cmp, int32_t distance);
bool cmpMasterDistance(EntityAI& ai, CmpType cmp, int32_t distance);
bool isCD(EntityAI& ai);
bool aoiNew(EntityAI& ai, int32_t searchChance, int32_t targetType, int32_t rangeType, const SearchRegion& region,
            int32_t priority, int32_t grassType, int32_t levelPriority, int32_t targetCondition, SearchType searchType);
bool aoiFind(EntityAI& ai, int32_t searchChance, int32_t targetType, int32_t rangeType, const Radius& radius,
             const FilterArguments& arguments, const Numbers& filters);
bool petAOI(EntityAI& ai, int32_t searchChance, int32_t targetType, int32_t radius, int32_t centreX, int32_t centreZ,
            int32_t);
void setAITargetToLockTarget(EntityAI& ai);
bool patrol(EntityAI& ai, int32_t minPause, int32_t maxPause, int32_t radius, int32_t);
void setCurrentHookPointToMovePoint(EntityAI& ai);
void transportToEnter(EntityAI&);
bool duckSkill(EntityAI& ai, int32_t msec);
void setAI(EntityAI& ai, int32_t aiId);
bool testBuff(EntityAI& ai, int32_t, int32_t buffId);
// The range is in centimetres.
bool searchDropItem(EntityAI& ai, int32_t range, const Numbers& types);
// Distances are in centimetres, times in milliseconds.
bool lookOnNew(EntityAI& ai, int32_t minDistance, int32_t maxDistance, int32_t approach, int32_t retreat, int32_t left,
               int32_t right, int32_t rest, int32_t approachMs, int32_t retreatMs, int32_t leftMs, int32_t rightMs,
               int32_t minRestMs, int32_t maxRestMs);
// The region is unused but still built from its text, so an empty piece in it throws here as it
// does for aoiNew.
bool retiredAOI(EntityAI& ai, int32_t, int32_t, int32_t, const SearchRegion&, int32_t, int32_t);
bool retiredChooseCastPoint(EntityAI& ai, int32_t);
bool retiredLookOn(EntityAI& ai, int32_t, int32_t, int32_t, int32_t, int32_t, int32_t, int32_t, int32_t, int32_t,
                   int32_t, int32_t, int32_t, int32_t, int32_t);
bool retiredMoveToTargetPoint(EntityAI& ai);
}  // namespace Tessik::AI::steps

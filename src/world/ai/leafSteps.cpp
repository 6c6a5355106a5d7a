/*
 * Turns the numbers and texts that a tree gives its leaves into calls on EntityAI. The small types
 * at the top read a text in their constructors; the step functions then take the AI they run for
 * and pass it the parsed values, in places with the raw text beside them. Comparisons fetch one
 * figure from the AI, bring it to the whole-number unit of the tree where needed and leave the
 * answer to CmpTypeMethod::Cmp. The steps keep no state of their own: what lookOnNew stores goes
 * to the AI's blackboard.
 */
#include "world/ai/leafSteps.h"

#include "engine/Node.h"
#include "engine/time.h"

namespace Tessik::AI::steps {
Numbers::Numbers(const std::string& given) : text(given), list(Tools::ParseListInt(splitNonEmpty(given, ","))) {}
// Cuts a longer list and fills an empty one with 0, so aoiFind can read item 0 without a check.
// "500,20" leaves 500 in the list, while text keeps both numbers.
Radius::Radius(const std::string& given) : Numbers(given) { list->items.resize(1); }
SearchRegion::SearchRegion(const std::string& given) : Numbers(given) {
  // Replaces the lenient list of Numbers by a strict one: an empty piece throws here instead of
  // letting the later numbers move up a place.
  list = Tools::Convert2Array(given);
  // Only the list gets the default. The text still says 0, and aoiNew passes both on.
  if ((*list)[0] == 0) (*list)[0] = EntityAI::DEFAULT_SEARCH;
}
SearchType::SearchType(const std::string& given) {
  // "7" gives 7; "1,2" has two pieces and leaves the 0 from the header.
  if (const auto pieces = splitNonEmpty(given, ","); pieces.size() == 1) value = parse<int32_t>(pieces[0]);
}
FilterArguments::FilterArguments(const std::string& given) : text(given) {
  // For an empty text the empty lists made in the header stay; otherwise the conversion puts new
  // ones in their place.
  if (!given.empty()) Tools::Convert2OneToMany2(given, keys, values);
}

// Metres against centimetres, or a share against per cent.
static bool compareHundredths(CmpType cmp, float measured, int32_t given) {
  // The fraction is cut, not rounded: 1.507 m becomes 150 and so counts as equal to a given 150.
  return CmpTypeMethod::Cmp(cmp, trunc32(measured * 100), given);
}
static bool compareDistanceTo(EntityAI& ai, Handle<eng::Node> other, CmpType cmp, int32_t distance) {
  // Without the other node the answer is false for each operator, gt included.
  return other && compareHundredths(cmp, other->pos().distance(ai.GetTransform()->pos()), distance);
}

// Draws anew at each call, so two leaves with the same rate can answer differently in one pass.
bool cmpRate(EntityAI& ai, CmpType cmp, int32_t rate) { return CmpTypeMethod::Cmp(cmp, ai.Random(0, 100), rate); }
bool cmpSelfHP(EntityAI& ai, CmpType cmp, int32_t percent) {
  return compareHundredths(cmp, ai.GetHpPercent(), percent);
}
// Unlike the HP share, this figure is compared without a factor of 100.
bool cmpEp(EntityAI& ai, CmpType cmp, int32_t percent) { return CmpTypeMethod::Cmp(cmp, ai.GetEpPercent(), percent); }
bool cmpAttribute(EntityAI& ai, CmpType cmp, int32_t attriID, int32_t value) {
  // The clamp comes before the cut, since a value beyond 32 bits has no int32_t to become: 5e9 is
  // compared as 2147483647.
  return CmpTypeMethod::Cmp(cmp, trunc32(std::clamp<double>(ai.GetAttriValue(attriID), INT32_MIN, INT32_MAX)), value);
}
bool cmpEnemyNum(EntityAI& ai, CmpType cmp, int32_t num) { return CmpTypeMethod::Cmp(cmp, ai.GetEnemyNum(), num); }
bool cmpFlagTime(EntityAI& ai, CmpType cmp, int32_t id, int32_t time) {
  const int32_t stamp = ai.ProcGetFlagTimeStamp(id);
  // A stamp of -1 means that there is no time to compare, so it fails whatever the operator. The
  // unsigned subtraction survives a wrap of the tick counter: stamp 0xFFFFFF00 and tick 0x100 give
  // 512 ms. The result stays positive up to about 24.8 days.
  return stamp != -1 && CmpTypeMethod::Cmp(cmp, int32_t(uint32_t(eng::tickMs()) - uint32_t(stamp)), time);
}
void cmpFightDuration(EntityAI&, CmpType, int32_t) {}
bool cmpTargetDistance(EntityAI& ai, CmpType cmp, int32_t distance) {
  return compareDistanceTo(ai, ai.GetEnemyTransform(), cmp, distance);
}
bool cmpSelfDistance(EntityAI& ai, CmpType cmp, int32_t distance) {
  return compareDistanceTo(ai, ai.GetPlayerTransform(), cmp, distance);
}
bool cmpTargetPointDistance(EntityAI& ai, CmpType cmp, int32_t distance) {
  // Measures to the movePoint that the blackboard holds at this moment.
  return compareHundredths(cmp, ai.GetBlackBoard()->movePoint.distance(ai.GetTransform()->pos()), distance);
}
bool cmpBornPointDistance(EntityAI& ai, CmpType cmp, int32_t distance) {
  return compareHundredths(cmp, ai.ProcDistanceToBornPosition(), distance);
}
bool cmpMasterDistance(EntityAI& ai, CmpType cmp, int32_t distance) {
  return compareHundredths(cmp, ai.GetMasterDistance(), distance);
}
bool isCD(EntityAI& ai) { return ai.GetBlackBoard()->aiState == AIState::CD_STATE; }

bool aoiNew(EntityAI& ai, int32_t searchChance, int32_t targetType, int32_t rangeType, const SearchRegion& region,
            int32_t priority, int32_t grassType, int32_t levelPriority, int32_t targetCondition,
            SearchType searchType) {
  return ai.ProcAOINew(searchChance, targetType, rangeType, region.text, priority, grassType, levelPriority,
                       region.list, targetCondition, searchType.value);
}
bool aoiFind(EntityAI& ai, int32_t searchChance, int32_t targetType, int32_t rangeType, const Radius& radius,
             const FilterArguments& arguments, const Numbers& filters) {
  // The radius goes over in three forms: the full text, the list of one, and its number.
  return ai.ProcFindTargetUseSpecialRule(searchChance, targetType, rangeType, radius.text, arguments.text, filters.text,
                                         radius.list, filters.list, arguments.keys, arguments.values,
                                         (*radius.list)[0]);
}
bool petAOI(EntityAI& ai, int32_t searchChance, int32_t targetType, int32_t radius, int32_t centreX, int32_t centreZ,
            int32_t) {
  // The last argument is a fixed 0, whatever the tree gave.
  return ai.ProcPetAOI(searchChance, targetType, radius, centreX, centreZ, 0);
}
void setAITargetToLockTarget(EntityAI& ai) { ai.ProcSetAITargetToLockTarget(); }
bool patrol(EntityAI& ai, int32_t minPause, int32_t maxPause, int32_t radius, int32_t) {
  return ai.ProcPatrol(minPause, maxPause, radius);
}
void setCurrentHookPointToMovePoint(EntityAI& ai) { ai.ProcCurrentHookPointToMovePoint(); }
void transportToEnter(EntityAI&) {}
// Milliseconds to seconds: 1500 becomes 1.5.
bool duckSkill(EntityAI& ai, int32_t msec) { return ai.ProcDuckSkill(float(msec) * 0.001f); }
void setAI(EntityAI& ai, int32_t aiId) { ai.ProcSetAI(aiId); }
bool testBuff(EntityAI& ai, int32_t, int32_t buffId) { return ai.ProTestBuff(buffId); }
bool searchDropItem(EntityAI& ai, int32_t range, const Numbers& types) {
  return ai.ProcSearchDropItem(float(range) * 0.01f, types.list);
}
bool lookOnNew(EntityAI& ai, int32_t minDistance, int32_t maxDistance, int32_t approach, int32_t retreat, int32_t left,
               int32_t right, int32_t rest, int32_t approachMs, int32_t retreatMs, int32_t leftMs, int32_t rightMs,
               int32_t minRestMs, int32_t maxRestMs) {
  const auto seconds = [](int32_t ms) { return float(ms) * 0.001f; };
  const Ref<BTBlackBoard> board = ai.GetBlackBoard();
  // ProcLookOnNew takes no arguments, so the parameters must be on the blackboard before the call.
  // They are written at each run, in metres.
  board->LookOn_DistanceMax_New = float(maxDistance) * 0.01f;
  board->LookOn_DistanceMin_New = float(minDistance) * 0.01f;
  // Same order as the times below, except that rest has one share here and two times there, its
  // least and its greatest.
  board->LookOn_ModePercent_New = {approach, retreat, left, right, rest};
  board->LookOn_ModeInterval_New = {seconds(approachMs), seconds(retreatMs), seconds(leftMs),
                                    seconds(rightMs),    seconds(minRestMs), seconds(maxRestMs)};
  return ai.ProcLookOnNew();
}

bool retiredAOI(EntityAI& ai, int32_t, int32_t, int32_t, const SearchRegion&, int32_t, int32_t) {
  // The message says that a retired node is in use and asks for the AI to be changed. No search
  // takes place; the answer is that of PrintAiId.
  return ai.PrintAiId("使用了废弃节点---03.查找对手---请及时修改AI---");
}
bool retiredChooseCastPoint(EntityAI& ai, int32_t) {
  return ai.PrintAiId("使用了废弃节点---14.选择施法目标点---请及时修改AI---");
}
bool retiredLookOn(EntityAI& ai, int32_t, int32_t, int32_t, int32_t, int32_t, int32_t, int32_t, int32_t, int32_t,
                   int32_t, int32_t, int32_t, int32_t, int32_t) {
  return ai.PrintAiId("使用了废弃节点---09.观望---请及时修改AI---");
}
bool retiredMoveToTargetPoint(EntityAI& ai) {
  return ai.PrintAiId("使用了废弃节点---18.目标节点移动---请及时修改AI---");
}
}  // namespace Tessik::AI::steps

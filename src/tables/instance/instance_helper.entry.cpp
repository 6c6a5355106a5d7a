// Who may enter an instance.
#include <functional>

#include "core/log/LoggerHelper.h"
#include "tables/instance/instance_helper.h"
#include "tables/instance/instanceTables.h"
#include "tables/rules.h"
#include "world/player/PlayerAvatar.h"

namespace GameData {

// ---- level and fight force

static Ref<List<int32_t>> withBothEnds(const Ref<List<int32_t>>& limit) {
  // Fills in the missing ends: an empty cell becomes 1 to INT32_MAX, and [30] becomes 30 to
  // INT32_MAX. A cell with two entries is returned itself, not as a copy.
  if (limit->size() >= 2) return limit;
  return make<List<int32_t>>(std::vector{limit->size() == 1 ? (*limit)[0] : 1, INT32_MAX});
}

// A limit must be null or hold two entries, as withBothEnds ensures. Null comes from an unknown
// instance: both flags are then false, and min and max are 1.
template<class T, class V>
static bool keepsLimit(const Ref<List<T>>& limit, V value, bool& keepsMin, bool& keepsMax, T& min, T& max) {
  min = limit ? (*limit)[0] : 1;
  max = limit ? (*limit)[1] : 1;
  // The force is unsigned and the limits are signed; these functions compare by value, where a
  // plain comparison could turn a negative limit into a huge number. A force of 3000000000 is thus
  // above a max of INT32_MAX.
  keepsMin = limit && std::cmp_greater_equal(value, min);
  keepsMax = limit && std::cmp_less_equal(value, max);
  return keepsMin && keepsMax;
}

// GetFightValueLimitNew doesn't read fa_limit: the row only decides between null and the fixed
// range from 1 to INT64_MAX.
BY_ROW(instance_helper, GetLevelLimit, GetInstanceCfg, withBothEnds(row->level_limit()), nullptr)
BY_ROW(instance_helper, GetFightValueLimit, GetInstanceCfg, withBothEnds(row->fa_limit()), nullptr)
BY_ROW(instance_helper, GetFightValueLimitNew, GetInstanceCfg, make<List<int64_t>>(std::vector<int64_t>{1, INT64_MAX}),
       nullptr)

bool instance_helper::IsOpen(int32_t id) {
  SCRIPTED_STATIC(instance_helper, IsOpen, id);
  const int32_t level = PlayerAvatar::Player()->level();
  const auto limit = GetInstanceCfg(id)->level_limit();
  // An empty cell admits the player before any ends are filled in.
  return limit->size() == 0 || isWithin(*withBothEnds(limit), level);
}

bool instance_helper::IsInLevelLimit(int32_t id, int32_t level, bool& keepsMin, bool& keepsMax, int32_t& min,
                                     int32_t& max) {
  SCRIPTED_STATIC(instance_helper, IsInLevelLimit, id, level, keepsMin, keepsMax, min, max);
  return keepsLimit(GetLevelLimit(id), level, keepsMin, keepsMax, min, max);
}

bool instance_helper::admitsLevel(int32_t id, int32_t level) {
  bool keepsMin = false, keepsMax = false;
  int32_t min = 0, max = 0;
  // The details are dropped; an unknown instance is refused, because its limit is null.
  return IsInLevelLimit(id, level, keepsMin, keepsMax, min, max);
}

bool instance_helper::IsInFightValueLimit(int32_t id, uint32_t force, bool& keepsMin, bool& keepsMax, int32_t& min,
                                          int32_t& max) {
  SCRIPTED_STATIC(instance_helper, IsInFightValueLimit, id, force, keepsMin, keepsMax, min, max);
  return keepsLimit(GetFightValueLimit(id), force, keepsMin, keepsMax, min, max);
}

bool instance_helper::IsInFightValueLimitNew(int32_t id, uint32_t force, bool& keepsMin, bool& keepsMax, int64_t& min,
                                             int64_t& max) {
  SCRIPTED_STATIC(instance_helper, IsInFightValueLimitNew, id, force, keepsMin, keepsMax, min, max);
  return keepsLimit(GetFightValueLimitNew(id), force, keepsMin, keepsMax, min, max);
}

bool instance_helper::IsInFightValueLimitNewUInt64(int32_t id, uint64_t force, bool& keepsMin, bool& keepsMax,
                                                   int64_t& min, int64_t& max) {
  SCRIPTED_STATIC(instance_helper, IsInFightValueLimitNewUInt64, id, force, keepsMin, keepsMax, min, max);
  return keepsLimit(GetFightValueLimitNew(id), force, keepsMin, keepsMax, min, max);
}

bool instance_helper::IsInCostLimit(int32_t id, int32_t& costType, int32_t& costCount) {
  SCRIPTED_STATIC(instance_helper, IsInCostLimit, id, costType, costCount);
  // Called for its throw on an unknown id; the row isn't used. The cost is the same for each known
  // instance, whatever its cost cell holds.
  instance::table.orThrow(id, "there is no instance {0}");
  costType = 1;
  costCount = 0;
  return true;
}

// ---- VIP levels

// The first level whose price, an item and its count, passes the test.
template<class Test> static int32_t firstVipLevel(const IntArrayDictionary& prices, Test test) {
  // Levels without a price are skipped, which lets the tests read the first entry without asking
  // for the size. The result is the lowest matching level only if the levels come in ascending
  // order.
  for (const auto& [level, price] : prices)
    if (price->size() > 0 && test(*price)) return level;
  return -1;
}
// [5, 0] is free, as it names an item but takes none of it; [5, 2] costs two, and a price that
// begins with 0 bars the level.
static bool isFreeEntry(const List<int32_t>& price) { return price.size() == 2 && price[0] != 0 && price[1] == 0; }
static bool isBarredEntry(const List<int32_t>& price) { return price[0] == 0; }

BY_ROW(instance_helper, FindFreeVipLv, GetInstanceCfg, firstVipLevel(*row->vip_limit(), isFreeEntry), -1)
BY_ID(instance_helper, GetMinGoVipLevel, firstVipLevel(*GetVipLimit(id), std::not_fn(isBarredEntry)))

int32_t instance_helper::GetMinVipLimit(int32_t id) {
  SCRIPTED_STATIC(instance_helper, GetMinVipLimit, id);
  const int32_t free = FindFreeVipLv(id);
  // Gives the level still to be reached: with free entry from 5, VIP 3 gets 5 and VIP 5 gets -1.
  // Without a free level the comparison is with -1, and the answer is -1 too.
  return PlayerAvatar::Player()->vip_right_level() < free ? free : -1;
}

int32_t instance_helper::FindVipLimitLv(const Ints& limit, int32_t vipLevel) {
  SCRIPTED_STATIC(instance_helper, FindVipLimitLv, limit, vipLevel);
  // Looks upward, not for the level last reached: with 0, 3 and 6, VIP 4 gets 6, and VIP 7 gets
  // -1.
  for (int32_t level : *limit)
    if (level >= vipLevel) return level;
  return -1;
}

// The return value tells whether the prices could be read, and mayEnter whether the player may go
// in. A barred player thus gets true with mayEnter false, so callers must look at both.
bool instance_helper::CheckVipLimit(int32_t id, int32_t vipLevel, bool& mayEnter, int32_t& barredLevel, int32_t& itemId,
                                    int64_t& itemNum) {
  SCRIPTED_STATIC(instance_helper, CheckVipLimit, id, vipLevel, mayEnter, barredLevel, itemId, itemNum);
  // The results are set before the first return, so they are defined on each way out.
  mayEnter = false;
  barredLevel = -1;
  itemNum = itemId = 0;
  const auto prices = GetVipLimit(id);
  if (!prices || prices->Count() == 0) return false;
  barredLevel = firstVipLevel(*prices, isBarredEntry);
  // Without a barred level this compares with -1, so a VIP level of 0 already passes.
  mayEnter = barredLevel < vipLevel;
  if (!mayEnter) return true;

  const int32_t level = FindVipLimitLv(make<List<int32_t>>(prices->keys), vipLevel);
  // Above the last listed level the player may enter, and item and count stay 0.
  if (level == -1) return true;
  const auto price = prices->TryGetValue(level);
  if (!price) {
    LoggerHelper::Error(fmt("vip限制为空,关卡：{0}", id));
    return false;
  }
  itemId = (*price)[0];
  // A price that names only an item leaves the count at 0.
  if (price->size() > 1) itemNum = (*price)[1];
  return true;
}

}  // namespace GameData

/*
 * Stores a creature's level and, for the player's own avatar, carries out what a new level brings.
 * The setter hands the old and the new level to onLevelUp, which goes through the levels gained,
 * refreshes the notices of functions and passes milestones on to the platform's SDK. Which
 * milestones count depends on the configured language and on numbers from the tables.
 */
#include "core/Global.h"
#include "core/time/TessikTimeUtil.h"
#include "engine/time.h"
#include "features/functions/Function.h"
#include "features/functions/function_helper.h"
#include "features/functions/FunctionIdEnum.h"
#include "platform/PlatformSdkMgr.h"
#include "storage/remembered/LocalCacheHelper.h"
#include "storage/remembered/LocalName.h"
#include "storage/SystemConfig.h"
#include "tables/item/combine_helper.h"
#include "tables/system/global_params_helper.h"
#include "tables/system/ParamCells.h"
#include "world/entities/EntityCreature.h"

namespace {
using GameData::global_params_helper;

bool isRegion(std::initializer_list<std::string_view> regions) {
  return std::ranges::count(regions, SystemConfig::Language) > 0;
}

// Is it start, start + step, start + 2 x step ...?
bool isOnLadder(int32_t level, int32_t start, int32_t step) {
  // Testing step first also keeps % from dividing by zero; without a positive step only start
  // itself counts. With start 30 and step 10, 50 passes and 45 doesn't.
  return level == start || (step > 0 && level > start && (level - start) % step == 0);
}

bool wasReviewedLately() {
  const auto reviews = LocalCacheHelper::Read<List<std::string>>(LocalName::StorePraiseGuide);
  if (!reviews || reviews->size() == 0) return false;
  const uint32_t serverTime = Global::serverTimeStampSecond();
  // A server time of 0 counts as not known yet, and the device's clock stands in.
  const uint32_t now = serverTime != 0 ? serverTime : uint32_t(eng::utcNow().unixSeconds());
  return TessikTimeUtil::GetDayCount(now, parseOrZero<uint32_t>((*reviews)[0])) <= 30;
}

bool isLevelForReview(int32_t level) {
  if (isRegion({"en", "sa"})) return level == GameData::ParamCells::number(1514);
  if (isRegion({"tw", "ru", "de"})) {
    const List<int32_t>& ladder = *global_params_helper::GetTWStoreCommentLevel();
    return isOnLadder(level, ladder[0], ladder[1]);
  }
  if (!isRegion({"kr", "jp"}) || wasReviewedLately()) return false;
  const List<int32_t>& levels = *global_params_helper::GetKRStorePraiseLevel();
  // Levels {20, 30, 15} stand for 20 alone and then for 30, 45, 60 and so on, so the list needs
  // three entries.
  return level == levels[0] || isOnLadder(level, levels[1], levels[2]);
}

void tellPlatformOfLevel(int32_t level) {
  const Handle<PlatformSdkMgr> sdk = PlatformSdkMgr::Instance;
  if (isRegion({"tw", "ru", "de"}) && level == global_params_helper::GetTWGuideFinishLevel()) sdk->LogFinishGuide();
  if (SystemConfig::GetValueInCfg("IsShowStorePraiseGuide") == "1" && isLevelForReview(level)) sdk->StorePraiseGuide();
  if (isRegion({"en", "kr", "jp", "sa"}) && level == global_params_helper::GetFirstBeatWorldBossLogLevel())
    sdk->LogForAFAndFB("beat_world_Boss");
  if (isRegion({"jp"}) && level == 50) {
    sdk->LogForYuanDian("guide", "1");
    sdk->LogForAFAndFB("FinishGuide");
  }
}
}  // namespace

void EntityCreature::level(uint16_t value) {
  const int32_t before = std::exchange(level_, value);
  // A former level of 0 counts as none: the first level that is told sets the value and triggers
  // nothing.
  if (before != 0 && IsPlayerAvatar()) onLevelUp(before, value);
}

void EntityCreature::onLevelUp(int32_t oldLevel, int32_t newLevel) {
  using GameData::Function;
  using Id = FunctionIdEnum;
  // A jump from 10 to 13 handles 11 and 12 here and 13 below, so what opens in between isn't
  // missed.
  for (int32_t skipped = oldLevel + 1; skipped < newLevel; skipped++)
    GameData::function_helper::OnLevelChange(skipped, true);
  // The server tells the level again after each reconnect: what it has opened isn't presented anew.
  const bool isTheSame = newLevel == oldLevel;
  GameData::function_helper::OnLevelChange(newLevel, isTheSame);
  for (const int32_t function : {Id::MagicTreasure, Id::Wing, Id::SuperWeapon, Id::Pet, Id::Ride})
    Function::CheckNotice(function);
  Function::DelayCheckNotice(Id::Strengthen);
  Function::CheckNotice(Id::WorldBoss);
  Function::CheckNotice(Id::Handbook);
  GameData::combine_helper::LevelUpCheckNotice(newLevel);
  // The milestones are tested for equality, so a repeated level would log them and ask for a
  // review again.
  if (!isTheSame) tellPlatformOfLevel(newLevel);
}

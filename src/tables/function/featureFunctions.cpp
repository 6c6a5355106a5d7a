/*
 * Decides for each game feature whether it shows a notice, and for some whether it is open or
 * plays its particle effect. The NOTICE lines pair a class with one condition that queries player
 * data by name; features with more rules have classes of their own below. Some of those build
 * child functions for their tabs when they are made. At the end, AddFeatureFunctions registers
 * classes by function id and AddActivityFunction by the rows of the function table, and both skip
 * whatever yields no function.
 */
#include "core/constants.h"
#include "core/GameOfTheSeasonManager.h"
#include "core/Global.h"
#include "core/services.h"
#include "core/TessikTimeUtil.h"
#include "engine/Engine.h"
#include "kernel/Method.h"
#include "net/Entity.h"
#include "script/Lua.h"
#include "storage/LocalCacheHelper.h"
#include "storage/SystemConfig.h"
#include "tables/combat/vocationHelpers.h"
#include "tables/function/features.h"
#include "tables/function/function_helper.h"
#include "tables/function/FunctionIdEnum.h"
#include "tables/function/kinds.h"
#include "tables/item/combine_helper.h"
#include "tables/system/global_params_helper.h"

// The functions of features that look at their own data. Every rule sees the live state and keeps nothing.
namespace GameData {

// Asks one after the other, until the first that is true.
static bool any(const char* data, std::initializer_list<const char*> members) {
  // The data object is looked up once and shared by the whole list. An empty list of members gives
  // false.
  const auto object = playerData(data);
  return std::any_of(members.begin(), members.end(), [&](const char* member) { return ask(object, member); });
}
// Shared by GuildFunction and GuildInfoFunction, so that both react to red envelopes by the same
// rule.
static bool hasRedEnvelope() { return ask("RedEnvelopeData", "hasSendOrGainRedEnvelope"); }

template<class Fits> static bool hasEntry(const Ref<AnyList>& list, Fits fits) {
  // The list is tested in the loop condition, so a null list ends the loop before size() is called
  // and the answer is false, as for an empty one.
  for (size_t i = 0; list && i < list->size(); i++)
    if (fits(list->at(i).to<Ref<Object>>())) return true;
  return false;
}
static bool isPaidPackage(const Ref<Object>& entry) {
  // PackageData is read only for entries that answer IsPackage. The status must be exactly 2: 1
  // and 3 both give false.
  return ask(entry, "IsPackage") && ask<uint32_t>(ask<Ref<Object>>(entry, "PackageData"), "status") == 2;
}

// clang-format off
NOTICE(AchievementFunction, ask("AchievementData", "CheckNotice"))
NOTICE(ArtifactFunction, ask("ArtifactDataManager", "CheckNotice"))
NOTICE(BabyRaisingFunction, ask("MarryData", "CheckBabyRaisingNotice"))
NOTICE(BindPhoneFunction, features().wantsPhone())
NOTICE(BubbleFunction, ask("RoleInfoDataManager", "CheckDressUpNoticeWithDressUpType", 4))
NOTICE(ChargeFunction, hasEntry(ask<Ref<AnyList>>("ChargeData", "ChargeDataSortAndValidList"), isPaidPackage))
NOTICE(CombineFunction, combine_helper::canCombine() || combine_helper::equipCanCombinePrefect())
NOTICE(DailyActivityFunction, ask("DailyActivityData", "isShowDailyActivityTips"))
NOTICE(DailyFunction, any("DailyActivityData", {"isDailyHintFirstOpen", "isDailyHintLogin", "isDailyHintAnotherDay",
       "isDailyHintLimitOpen", "isDailyHintAppearanceUp", "isShowDailyActivityTips"}))
NOTICE(DailyLimitFunction, ask("DailyActivityData", "isDailyHintLimitOpen"))
NOTICE(FashionFunction, ask("RoleInfoDataManager", "CheckDressUpNoticeWithDressUpType", 1))
NOTICE(GemFunction, ask("GemDataManager", "CheckNotice"))
NOTICE(GhostdomBossFunction, ask("BossDataManager", "CheckGhostdomNotice"))
NOTICE(GuildActivityFunction, any("GuildData", {"isAllianceBossOpen", "isAllianceDinnerOpen", "isAllianceDefendOpen",
       "isAllianceHegemonyOpen", "isExistGuildBossItem", "isShowHegemonyRewardNotDisTips"}))
NOTICE(GuildBossFunction, any("GuildData", {"isAllianceBossOpen", "isExistGuildBossItem"}))
NOTICE(GuildDefenseFunction, ask("GuildData", "isAllianceDefendOpen"))
NOTICE(GuildEveningDinnerFunction, ask("GuildData", "isAllianceDinnerOpen"))
NOTICE(GuildFunction, any("GuildData", {"isShowOnekeyApllyTips", "isAllianceBossOpen", "isCanGetSalary",
       "isNewApplyMsg", "isCanUpgradeSpell", "isAllianceDinnerOpen", "isAllianceDefendOpen", "isAllianceHegemonyOpen",
       "isExistGuildBossItem", "isShowHegemonyRewardNotDisTips", "showRankMsg"}) || hasRedEnvelope())
NOTICE(GuildHegemonyFunction, any("GuildData", {"isAllianceHegemonyOpen", "isShowHegemonyRewardNotDisTips"}))
NOTICE(GuildInfoFunction, any("GuildData", {"isCanGetSalary", "isNewApplyMsg", "showRankMsg"}) || hasRedEnvelope())
NOTICE(GuildSoulFunction, ask("GuildData", "isCanUpgradeSpell"))
NOTICE(HandbookFunction, ask("HandbookDataManager", "CheckNotice"))
NOTICE(HeartLockFunction, ask("MarryData", "CheckHeartLockNotice"))
NOTICE(InlayFunction, ask("RuneDataManager", "CheckInlayNotice"))
NOTICE(LevelRewardFunction, ask("LevelRewardData", "CheckNotice"))
NOTICE(MagicArraryFunction, ask("RoleInfoDataManager", "CheckEquipmentNotice", 4))
NOTICE(MagicTreasureFunction, ask("RoleInfoDataManager", "CheckEquipmentNotice", 2))
NOTICE(MallHonorFunction, ask("MallDataManager", "CheckMallNotice", 4))
NOTICE(MallLimitedBuyWeeklyFunction, ask("MallDataManager", "CheckMallNotice", 1))
NOTICE(ManorHegemonyFunction, ask("ManorData", "isShowTipsManorHegemony"))
NOTICE(ManorTreasureFunction, ask("ManorData", "isShowTipsManorTreasure"))
NOTICE(MarryFunction, Function::OnCheckNotice() || ask("MarryData", "IsHavePandoraReward"))
NOTICE(MarryPandoraFunction, ask("MarryData", "IsHavePandoraReward"))
NOTICE(MonthInvestmentFunction, hasEntry(ask<Ref<AnyList>>("InvestmentData", "MonthInvestmentDataList"), [](const
       auto& entry) { return ask<int32_t>(entry, "Status") == 3; }))
NOTICE(MythFunction, ask("MythDataManager", "CheckNotice"))
NOTICE(NoticeReadFunction, features().hasNoticeReward())
NOTICE(PersonalBossFunction, ask("BossDataManager", "CheckPersonBossNotice"))
NOTICE(PetFunction, ask("PetDataManager", "CheckPetEquipDevourNotice") || ask("PetDataManager", "CheckPetNotice", 1))
NOTICE(PrayFunction, ask("PrayData", "CheckFreePrayNotice"))
NOTICE(RahmenFunction, ask("RoleInfoDataManager", "CheckDressUpNoticeWithDressUpType", 5))
NOTICE(RewardFindbackFunction, ask("DailyActivityData", "CheckRewardFindback"))
NOTICE(RideFunction, ask("PetDataManager", "CheckPetNotice", 2))
NOTICE(RoleInfoFunction, any("RoleInfoDataManager", {"CheckSwitchEquipmentNotice", "CheckRealmNotice",
       "CheckDressUpNotice", "CheckTitleNotice"}))
NOTICE(RuneDecomposeFunction, ask("RuneDataManager", "CheckDecomposeNotice"))
NOTICE(SealFunction, ask("SealDataManager", "CheckSealNotice"))
NOTICE(SignInFunction, ask("SignInData", "CheckNotice"))
NOTICE(StrengthenFunction, ask("StrengthenData", "CheckNotice"))
NOTICE(SuitFunction, ask("SuitData", "CheckNotice"))
NOTICE(SuperWeaponFunction, ask("RoleInfoDataManager", "CheckEquipmentNotice", 3))
NOTICE(SwitchMagicArraryFunction, ask("RoleInfoDataManager", "CheckSwitchEquipmentNoticeWithEquipType", 4))
NOTICE(SwitchMagicTreasureFunction, ask("RoleInfoDataManager", "CheckSwitchEquipmentNoticeWithEquipType", 2))
NOTICE(SwitchSuperWeaponFunction, ask("RoleInfoDataManager", "CheckSwitchEquipmentNoticeWithEquipType", 3))
NOTICE(SwitchWingFunction, ask("RoleInfoDataManager", "CheckSwitchEquipmentNoticeWithEquipType", 1))
NOTICE(SwordFunction, ask("RoleInfoDataManager", "CheckDressUpNoticeWithDressUpType", 3))
NOTICE(TitleFunction, ask("TitleData", "CheckNotice"))
NOTICE(WeaponFunction, ask("RoleInfoDataManager", "CheckDressUpNoticeWithDressUpType", 2))
NOTICE(WingFunction, ask("RoleInfoDataManager", "CheckEquipmentNotice", 1))
NOTICE(WorldBossFunction, ask("BossDataManager", "CheckShowWorldBossNotice"))
// clang-format on

// ---- features that know more

static Ref<AnyList> vocationTasks(const Ref<Object>& tasks) {
  constexpr int32_t kOfVocations = 4;
  return ask<Ref<AnyList>>(tasks, "GetTaskInfoByTaskType", kOfVocations);
}
// The caller must pass a non-null list and an index below its size; the callers in this file test
// the size first.
static Ref<Object> entryOf(const Ref<AnyList>& list, size_t i) { return list->at(i).to<Ref<Object>>(); }

// A tab of the class change: it needs a level of the vocation.
class ChangeVocationCheckOpen : public ICheckOpen {
  CLASS(ChangeVocationCheckOpen, ICheckOpen);
  explicit ChangeVocationCheckOpen(const Ref<GameData::function>& tab) : tab_(tab) {}
  // isTip has no part in the rule below; only the player's level and the number of the tab count.
  bool OnCheckOpen(bool isTip) override {
    SCRIPTED(OnCheckOpen, isTip);
    const auto player = core::services().player();
    // Without a player the tab stays closed. The number of the tab is itself the level needed: tab
    // 3 is closed at level 2 and open from level 3 on.
    return player && ask<int32_t>(player, "vocation_level") >= tab_->tab();
  }

 private:
  Ref<GameData::function> tab_;
};

// Gives each tab a child function with its own open rule, and takes its notice from two sources:
// the script's vocation manager and the task rule in OnCheckParticleVisible.
class ChangeVocationFunction : public Function {
  KIND(ChangeVocationFunction)
  void made() override {
    Function::made();
    // A null list means no tabs, and then no child functions are made.
    if (const auto tabs = function_helper::GetTabList(function->id(), false))
      for (const auto& tab : *tabs) {
        const auto one = make<Function>(tab);
        one->SetCheckOpen(make<ChangeVocationCheckOpen>(tab));
        // Registered under the id of the tab, not under the id of this function.
        AddSpecialFunction(tab->id(), one);
      }
    // Sets the first value of the flag by the same rule that startsWithNotice() reports, so the
    // two agree from the start.
    _isNotice = startsWithNotice();
  }
  // Tests the reference and not the number of tabs: a list that exists but is empty still gives
  // true.
  bool startsWithNotice() const override { return bool(function_helper::GetTabList(function->id(), false)); }

  bool OnCheckNotice() override {
    SCRIPTED(OnCheckNotice);
    // The script is asked first. A true from it settles the answer and the task rule is not run.
    return scriptsNotice() || OnCheckParticleVisible();
  }
  // Has two rules. During a season, players up to vocation level 2 are judged by the last task
  // alone; everyone else by whether the panel has been opened and by the first task. Without a
  // player or TaskData the answer is false.
  bool OnCheckParticleVisible() override {
    SCRIPTED(OnCheckParticleVisible);
    const auto player = core::services().player();
    const auto data = playerData("TaskData");
    if (!player || !data) return false;
    const auto tasks = vocationTasks(data);
    // Guards the two entryOf calls below, which need at least one entry.
    const bool hasTasks = tasks && tasks->size() > 0;
    const int32_t level = ask<int32_t>(player, "vocation_level");
    // Looks at the steps of the next level: a player at level 1 is compared with the steps of
    // level 2. At level 3 or outside a season the rule further down applies.
    if (GameOfTheSeasonManager::IsInSeason() && level <= 2)
      return hasTasks && isLastStep(entryOf(tasks, tasks->size() - 1), level + 1);
    constexpr uint32_t kDone = 2;
    // Until the panel has been opened the answer is true even without tasks. After that there must
    // be a task, and the first one must have status 2.
    return !ask(data, "HasOpenChangeVocationPanel") ||
           (hasTasks && ask<uint32_t>(ask<Ref<Object>>(entryOf(tasks, 0), "taskItem"), "status") == kDone);
  }

 private:
  // The level passed in is the one being worked towards, one above the player's present level.
  static bool isLastStep(const Ref<Object>& task, int32_t level) {
    const auto steps = vocation_change_helper::GetVocationChangeTask(level);
    const auto row = ask<Ref<Object>>(task, "taskData");
    // The size is tested before back(), which needs at least one item. With steps 11, 12 and 13,
    // only a task whose row has id 13 gives true. A missing row or step list gives false.
    return row && steps && steps->size() > 0 && ask<int32_t>(row, "id") == steps->items.back();
  }
  // Walks from the global table to the player data manager, then to the vocation manager, then to
  // its check. If a link is absent, the ones after it stay null and the answer is false. Nothing
  // is cached, so the whole walk is repeated at each check.
  static bool scriptsNotice() {
    using Table = Ref<script::LuaTable>;
    const auto find = script::lua().globals().function("LuaPlayerDataManager.GetInstance");
    const Table data = find ? Callback<Table()>(find)() : nullptr;
    const auto findVocations = data ? data->function("S_GetVocationDataManager") : nullptr;
    const Table vocations = findVocations ? Callback<Table()>(findVocations)() : nullptr;
    const auto check = vocations ? vocations->function("S_CheckNotice") : nullptr;
    return check && Callback<bool()>(check)();
  }
};

// A tab of the lottery. The lotteries are made anew whenever the player enters the world.
class LotteryCheckNotice : public ICheckNotice {
  // Keeps the function id instead of the lottery object. Each rule fetches the lottery again
  // through lottery(), so it does not go on reading one that has since been replaced.
  CLASS(LotteryCheckNotice, ICheckNotice);
  explicit LotteryCheckNotice(int32_t functionId) : functionId_(functionId) {}
  bool OnCheckNotice() override {
    SCRIPTED(OnCheckNotice);
    // A missing lottery or a reached limit ends the check before the three reasons for a notice
    // are tried. CheckTenFree comes last, so the script is reached only if the two cheaper reasons
    // fail.
    return lottery() && !CheckUpLimit() && (CheckFree() || CheckHaveItem() || CheckTenFree());
  }
  bool CheckUpLimit() {
    SCRIPTED(CheckUpLimit);
    // Reaching the limit is enough: 10 of 10 gives true, 9 of 10 false. With both counts at 0 the
    // limit also counts as reached.
    return ask<int64_t>(lottery(), "runCount") >= ask<int64_t>(lottery(), "maxCount");
  }
  bool CheckFree() {
    SCRIPTED(CheckFree);
    const auto freeTime = ask<int64_t>(lottery(), "freeTime");
    // Zero means no free draw here, however late it is. The comparison is strict: a freeTime of
    // 100 gives false at second 100 and true at second 101.
    return freeTime != 0 && freeTime < Global::serverTimeStampSecond();
  }
  bool CheckHaveItem() {  // for the smallest number of draws
    SCRIPTED(CheckHaveItem);
    const auto costs = ask<Ref<IntIntDictionary>>(lottery(), "timeToCostDic");
    const auto bag = ask<Ref<Object>>("BagData", "GetItemBagData");
    // Count() is tested first because values[0] needs an entry. If that first cost is 5, then 5
    // items in the bag are enough and 4 are not.
    return bag && costs && costs->Count() > 0 &&
           ask<int64_t>(bag, "GetItemNum", ask<int32_t>(lottery(), "costItemId")) >= costs->values[0];
  }
  bool CheckTenFree() {
    SCRIPTED(CheckTenFree);
    // This switch is read first, so that no script lookup happens while the check is turned off.
    if (!global_params_helper::IsOpenTenLotteryCheck()) return false;
    // Taken by reference so that the function found is stored in the FreeTimes holder and not in a
    // local copy. If the search fails, the holder stays empty and the next check searches again.
    auto& freeTimes = eng::single<FreeTimes>().ask;
    if (!freeTimes) freeTimes = findFreeTimes();
    // An empty callback is tested before the call. Zero times left gives false, one or more gives
    // true.
    return freeTimes && freeTimes(ask<int32_t>(lottery(), "lotteryId")) > 0;
  }

 private:
  struct FreeTimes {
    Callback<int32_t(int32_t)> ask;
  };
  // Makes the script's data manager only while playerData_ is null, so one notice object does not
  // build a second after a success. Without a manager it returns null, which CheckTenFree takes as
  // no free draws.
  Ref<Callable> findFreeTimes() {
    const auto create = playerData_ ? nullptr : script::lua().globals().function("LuaPlayerDataManager.New");
    if (create) playerData_ = Callback<Ref<script::LuaTable>()>(create)();
    return playerData_ ? playerData_->function("LotteryData.S_GetFreeTenPayTimes") : nullptr;
  }
  // Looked up by the id of the tab's function, the value that LotteryFunction passes when it makes
  // this object.
  Ref<Object> lottery() const { return ask<Ref<Object>>("LotteryData", "GetLotteryDataByFunctionId", functionId_); }
  int32_t functionId_;
  Ref<script::LuaTable> playerData_;  // made once
};

// Splits the notice between the tabs and the lottery as a whole: each tab gets a
// LotteryCheckNotice, while this function adds the check of the depot.
class LotteryFunction : public Function {
  KIND(LotteryFunction)
  void made() override {
    Function::made();
    if (const auto tabs = function_helper::GetTabList(function->id(), false))
      for (const auto& tab : *tabs) {
        const auto one = make<Function>(tab);
        // The id must be the tab's own, since the notice uses it to find the lottery of that tab.
        one->SetCheckNotice(make<LotteryCheckNotice>(tab->id()));
        AddSpecialFunction(tab->id(), one);
      }
  }
  bool OnCheckNotice() override {
    SCRIPTED(OnCheckNotice);
    // The depot is looked at only if the base check finds nothing.
    return Function::OnCheckNotice() || CheckLotteryDepot();
  }
  bool CheckLotteryDepot() {
    SCRIPTED(CheckLotteryDepot);
    constexpr int32_t kLotteryDepot = 7;
    // One item left in bag 7 is enough for a notice, whatever the state of the draws.
    return ask<int32_t>(ask<Ref<Object>>("BagData", "GetBagData", kLotteryDepot), "GetAllItemCount") != 0;
  }
};

// Has no open rule of its own: it is open as soon as one of its tabs is. The base rule is not
// asked, and a null or empty tab list gives false.
class ActivityFunction : public Function {
  KIND(ActivityFunction)
  bool IsOpen(bool isTip) override {
    SCRIPTED(IsOpen, isTip);
    const auto tabs = function_helper::GetTabList(function->id(), false);
    return tabs && std::any_of(tabs->begin(), tabs->end(),
                               [&](auto& tab) { return function_helper::IsOpen(tab, isTip, false); });
  }
};

// ---- the first top-up, and the entry that takes its place

static int32_t firstChargeStatus() { return ask<int32_t>("ChargeActivityData", "FirstChargeStatus"); }
// With status 2 the first top-up may be open and shows a notice. With status 3 it closes and
// ChargeEntryFunction opens, so this one value is the hand-over point.
constexpr int32_t kRewardWaits = 2, kRewardTaken = 3;

class FirstChargeFunction : public Function {
  KIND(FirstChargeFunction)
  bool IsOpen(bool isTip) override {
    SCRIPTED(IsOpen, isTip);
    // The base rule must hold too. The data is tested before the status, so missing data means
    // closed and not merely a status other than 3.
    return Function::IsOpen(isTip) && playerData("ChargeActivityData") && firstChargeStatus() != kRewardTaken;
  }
  bool OnCheckNotice() override {
    SCRIPTED(OnCheckNotice);
    // True for status 2 alone; neither an earlier status nor 3 raises the notice.
    return firstChargeStatus() == kRewardWaits;
  }
  bool OnCheckParticleVisible() override {
    SCRIPTED(OnCheckParticleVisible);
    return features().canShowFirstChargeParticle();
  }
};
// Opens where FirstChargeFunction closes. The base rule is not asked, so it cannot hold this entry
// back.
class ChargeEntryFunction : public Function {
  KIND(ChargeEntryFunction)
  bool IsOpen(bool isTip) override {
    SCRIPTED(IsOpen, isTip);
    // isDevado opens the entry whatever the status, so both entries can then be open at once.
    return Global::isDevado || firstChargeStatus() == kRewardTaken;
  }
};

class GuideFansFunction : public Function {
  KIND(GuideFansFunction)
  bool IsOpen(bool isTip) override {
    SCRIPTED(IsOpen, isTip);
    // The text must match exactly: a value such as true or 01 leaves the feature closed. The base
    // rule is not asked.
    return SystemConfig::GetValueInCfg("isShowGuideFansPanel") == "1";
  }
};

// ---- features that are open while one of their activities is

static Ref<Object> activities() { return playerData("ActivityData"); }
static bool hasOpenActivity(int32_t id, bool isTip) {
  const auto data = activities();
  // The query tells whether all activities of this id are closed, so its answer is negated. The
  // data is tested on its own first, because no data has to mean not open.
  return data && !ask(data, "CheckActivityFunctionAllClose", id, isTip);
}
static bool hasActivityNotice(int32_t id) { return ask(activities(), "CheckActivityFunctionNotice", id); }
static bool isA(const Ref<Object>& object, std::string_view name) {
  // Compares the short name of the object's type exactly, so a type with another name does not
  // match, not even a derived one. Null gives false.
  return object && object->type().shortName() == name;
}
// The panels of some activities remember when they were last shown.
static bool wasShownToday(int32_t slot) {
  const auto stamps = LocalCacheHelper::Read<List<int32_t>>(slot);
  // No list or an empty one counts as second 0. The cast brings back stamps too large for int32_t:
  // a stored -1 is read as 4294967295.
  const auto stamp = stamps && stamps->size() > 0 ? uint32_t((*stamps)[0]) : 0;
  const auto dayOf = [](uint32_t second) { return TessikTimeUtil::ServerTimeStamp2UtcTime(second).date(); };
  // Compares calendar dates, not a span of 24 hours: 23:59 and 00:01 lie two minutes apart but on
  // different days, while 00:01 and 23:59 of one date count as the same day.
  return dayOf(stamp) == dayOf(Global::serverTimeStampSecond());
}
class SprintRankActivityFunction : public Function {
  WHILE_ACTIVE(SprintRankActivityFunction)
  bool OnCheckNotice() override {
    SCRIPTED(OnCheckNotice);
    // Either reason is enough: the activity's own notice, or a panel not yet shown today. So the
    // notice can stay on after the panel was shown.
    return hasActivityNotice(function->id()) || (activities() && !wasShownToday(LocalName::SprintRankActivity));
  }
};
class LuckyTreasureActivityFunction : public Function {
  WHILE_ACTIVE(LuckyTreasureActivityFunction)
  bool OnCheckNotice() override {
    SCRIPTED(OnCheckNotice);
    // Both conditions are needed here, unlike in SprintRankActivityFunction: once the panel has
    // been shown today, the notice is off until the date changes.
    return !wasShownToday(LocalName::LuckyTreasureActivity) && hasActivityNotice(function->id());
  }
};
class LimitFestivalActivityFunction : public Function {
  WHILE_ACTIVE(LimitFestivalActivityFunction)
  bool OnCheckNotice() override {
    SCRIPTED(OnCheckNotice);
    const auto data = activities();
    // New means that the panel has not been opened and that this is the first login of the day.
    // Otherwise only the activity's own notice counts.
    const bool isNew =
        data && !ask(data, "IsOpenedLimitFestivalActivityPanel") && ask(playerData(), "IsTodayFirstLogin");
    return isNew || hasActivityNotice(function->id());
  }
};

// Treats notice and particle effect apart: the notice comes from the activity data, the effect
// from the first matching activity and its first reward.
class ChargeEverydayActivityFunction : public Function {
  WHILE_ACTIVE(ChargeEverydayActivityFunction)
  bool OnCheckNotice() override {
    SCRIPTED(OnCheckNotice);
    return hasActivityNotice(function->id());
  }
  bool OnCheckParticleVisible() override {  // until the player has paid something today
    SCRIPTED(OnCheckParticleVisible);
    const auto data = activities();
    const auto all = ask<Ref<AnyMap>>(data, "GetActivityDicByFunctionId", function->id());
    // Opening the panel turns the effect off, whatever has been paid.
    if (!all || ask(data, "IsOpenedChargeEverydayActivityPanel")) return false;
    for (const Value& key : all->keys()) {
      const auto activity = all->at(key).to<Ref<Object>>();
      // Passes over key 0, closed activities and those of another type, so the lines below see
      // only an open ChargeEverydayActivity.
      if (key.to<int32_t>() == 0 || !ask(activity, "IsOpen", false) || !isA(activity, "ChargeEverydayActivity"))
        continue;
      const auto rewards = ask<Ref<AnyList>>(activity, "ActivityRewardList");
      const auto first = rewards && rewards->size() > 0 ? entryOf(rewards, 0) : nullptr;
      // Returns inside the loop, so the first activity that fits decides and later ones are not
      // looked at. A process of 0 gives true, 10 gives false. An empty reward list or another
      // reward type also gives false.
      return isA(first, "ChargeEverydayReward") && ask<int64_t>(first, "process") == 0;
    }
    return false;
  }
};

// Adds a particle rule to the activity: there must be a round above the last one opened, with
// something in it that this player can still buy.
class FlashSaleActivityFunction : public Function {
  WHILE_ACTIVE(FlashSaleActivityFunction)
  bool OnCheckParticleVisible() override {  // a round that the player has not seen yet
    SCRIPTED(OnCheckParticleVisible);
    const auto data = activities();
    const auto all = ask<Ref<AnyMap>>(data, "GetActivityDicByFunctionId", function->id());
    if (!all) return false;
    for (const Value& key : all->keys()) {
      const auto activity = all->at(key).to<Ref<Object>>();
      if (!ask(activity, "IsOpen", false)) continue;
      const auto round = ask<int32_t>(activity, "GetCurrentRound");
      // The first open activity decides alone. If round 3 was opened last, round 4 goes on to the
      // check of its goods, while round 3 gives false.
      return key.to<int32_t>() != 0 && ask<int32_t>(data, "OpenedFlashSaleRound") < round &&
             HasGoodSelling(activity, round);
    }
    return false;
  }
  // One good that passes is enough, and the search stops there. A null or empty list of goods
  // gives false.
  bool HasGoodSelling(const Ref<Object>& activity, int32_t round) {
    SCRIPTED(HasGoodSelling, activity, round);
    constexpr int32_t kLimitedForAll = 1;
    return hasEntry(ask<Ref<AnyList>>(activity, "GetFlashSaleGoodsByRound", round), [](const Ref<Object>& good) {
      const auto bought = ask<int32_t>(good, "personalBuyCount");
      // For limitType 1 the stock is leftCount; for other types the player's own purchases are
      // held against totalCount.
      const bool isInStock = ask<int32_t>(good, "limitType") == kLimitedForAll
                                 ? ask<int32_t>(good, "leftCount") != 0
                                 : bought < ask<int32_t>(good, "totalCount");
      // The personal limit applies to both types. With 2 bought and a personal limit of 2 the good
      // is out, even if totalCount is 5. With 2 of 3 bought and limitType 1, it depends on
      // leftCount not being 0.
      return isInStock && bought < ask<int32_t>(good, "personalBuyUplimit");
    });
  }
};

// Names the 13 classes written out by hand above; those made by NOTICE are not in this list.
DESCRIBE(ChangeVocationCheckOpen, ChangeVocationFunction, LotteryCheckNotice, LotteryFunction, ActivityFunction,
         FirstChargeFunction, ChargeEntryFunction, GuideFansFunction, SprintRankActivityFunction,
         LuckyTreasureActivityFunction, LimitFestivalActivityFunction, ChargeEverydayActivityFunction,
         FlashSaleActivityFunction)

// ---- who answers for which function

template<class T> static Ref<Function> one(const Ref<function>& row) { return make<T>(row); }
// Has the same signature as one<T>, so that it fits the make pointer in the table below. The class
// is chosen by features() and not here.
static Ref<Function> festival(const Ref<function>& row) { return features().festivalActivity(row); }
static Ref<Function> eggs(const Ref<function>& row) { return features().eggHittingActivity(row); }

// Runs through a fixed table of ids and factories. To add a feature, write its class and add one
// line to the table.
void Function::AddFeatureFunctions() {
  using Id = FunctionIdEnum;
  // Plain function pointers keep the table constexpr, so it is built once at compile time and not
  // at each call.
  static constexpr struct {
    // An id and its class do not always share a name: HeartLockPromote goes with
    // HeartLockFunction, MythAnimal with MythFunction, Seals with SealFunction and BindMobile with
    // BindPhoneFunction. Search for both names before changing one.
    int32_t id;
    Ref<Function> (*make)(const Ref<GameData::function>& row);
  } kFunctions[] = {{Id::FirstCharge, one<FirstChargeFunction>},
                    {Id::LevelReward, one<LevelRewardFunction>},
                    {Id::SignIn, one<SignInFunction>},
                    {Id::ChargeEverydayActivity, one<ChargeEverydayActivityFunction>},
                    {Id::OpenServerAccumulateChargeActivity, festival},
                    {Id::MagicrollActivity, festival},
                    {Id::SprintRankActivity, one<SprintRankActivityFunction>},
                    {Id::LoginRewardActivity, festival},
                    {Id::Daily, one<DailyFunction>},
                    {Id::DailyActivity, one<DailyActivityFunction>},
                    {Id::DailyLimit, one<DailyLimitFunction>},
                    {Id::Strengthen, one<StrengthenFunction>},
                    {Id::Gem, one<GemFunction>},
                    {Id::Guild, one<GuildFunction>},
                    {Id::GuildInfo, one<GuildInfoFunction>},
                    {Id::GuildSoul, one<GuildSoulFunction>},
                    {Id::GuildActivity, one<GuildActivityFunction>},
                    {Id::GuildBoss, one<GuildBossFunction>},
                    {Id::GuildEveningDinner, one<GuildEveningDinnerFunction>},
                    {Id::GuildDefense, one<GuildDefenseFunction>},
                    {Id::GuildHegemony, one<GuildHegemonyFunction>},
                    {Id::MonthInvestment, one<MonthInvestmentFunction>},
                    {Id::Charge, one<ChargeFunction>},
                    {Id::ChargeEntry, one<ChargeEntryFunction>},
                    {Id::Suit, one<SuitFunction>},
                    {Id::Inlay, one<InlayFunction>},
                    {Id::RuneDecompose, one<RuneDecomposeFunction>},
                    {Id::Pet, one<PetFunction>},
                    {Id::Ride, one<RideFunction>},
                    {Id::Title, one<TitleFunction>},
                    {Id::RoleInfo, one<RoleInfoFunction>},
                    {Id::Wing, one<WingFunction>},
                    {Id::MagicTreasure, one<MagicTreasureFunction>},
                    {Id::SuperWeapon, one<SuperWeaponFunction>},
                    {Id::MagicArrary, one<MagicArraryFunction>},
                    {Id::SwitchWing, one<SwitchWingFunction>},
                    {Id::SwitchMagicTreasure, one<SwitchMagicTreasureFunction>},
                    {Id::SwitchSuperWeapon, one<SwitchSuperWeaponFunction>},
                    {Id::SwitchMagicArrary, one<SwitchMagicArraryFunction>},
                    {Id::Fashion, one<FashionFunction>},
                    {Id::Weapon, one<WeaponFunction>},
                    {Id::Sword, one<SwordFunction>},
                    {Id::Bubble, one<BubbleFunction>},
                    {Id::Rahmen, one<RahmenFunction>},
                    {Id::NoticeRead, one<NoticeReadFunction>},
                    {Id::Lottery, one<LotteryFunction>},
                    {Id::Activity, one<ActivityFunction>},
                    {Id::Achievement, one<AchievementFunction>},
                    {Id::ChangeVocation, one<ChangeVocationFunction>},
                    {Id::Pray, one<PrayFunction>},
                    {Id::RewardFindback, one<RewardFindbackFunction>},
                    {Id::Combine, one<CombineFunction>},
                    {Id::MallLimitedBuyWeekly, one<MallLimitedBuyWeeklyFunction>},
                    {Id::MallHonor, one<MallHonorFunction>},
                    {Id::Marry, one<MarryFunction>},
                    {Id::MarryPandora, one<MarryPandoraFunction>},
                    {Id::BabyRaising, one<BabyRaisingFunction>},
                    {Id::HeartLockPromote, one<HeartLockFunction>},
                    {Id::MythAnimal, one<MythFunction>},
                    {Id::Handbook, one<HandbookFunction>},
                    {Id::OpenServerActivity, festival},
                    {Id::GhostBoss, one<GhostdomBossFunction>},
                    {Id::PersonBoss, one<PersonalBossFunction>},
                    {Id::CloudBuy, festival},
                    {Id::LuckyLottery, festival},
                    {Id::Fireworks, festival},
                    {Id::ManorTreasure, one<ManorTreasureFunction>},
                    {Id::ManorHegemony, one<ManorHegemonyFunction>},
                    {Id::Seals, one<SealFunction>},
                    {Id::WorldBoss, one<WorldBossFunction>},
                    {Id::GuideFans, one<GuideFansFunction>},
                    {Id::Artifact, one<ArtifactFunction>},
                    {Id::BindMobile, one<BindPhoneFunction>},
                    {Id::EggHittingActivity, eggs},
                    {Id::LuckyTreasureActivity, one<LuckyTreasureActivityFunction>}};
  // An id without a row in the function table is skipped, and so is a factory that returns null,
  // so nothing empty is registered.
  for (const auto& [id, make] : kFunctions)
    if (const auto row = function_helper::GetFunction(id))
      if (const auto function = make(row)) AddSpecialFunction(id, function);
}

// Covers functions that are found by their data and not by a fixed id.
// LimitFestivalActivityFunction and FlashSaleActivityFunction are made only here, chosen by the
// panel of the row.
void Function::AddActivityFunction() {
  SCRIPTED_STATIC(Function, AddActivityFunction);
  constexpr int32_t kLimitFestivalPanel = 730, kFlashSalePanel = 728, kFestivalPanel = 817;
  const auto makeFor = [](const Ref<GameData::function>& row) -> Ref<Function> {
    // A non-zero activities_id wins over the panel: a row with activities_id 5 and panel 730
    // becomes a festival entry and not a LimitFestivalActivityFunction.
    if (row->activities_id() != 0) return features().festivalActivityEntry(row);
    switch (row->panel()) {
      case kLimitFestivalPanel: return one<LimitFestivalActivityFunction>(row);
      case kFlashSalePanel: return one<FlashSaleActivityFunction>(row);
      case kFestivalPanel: return festival(row);
      // Rows of other panels give null, and the loop below then registers nothing for them.
      default: return nullptr;
    }
  };
  const auto ids = GameData::function::table->GetIndexList();
  // Goes over every index of the table, so a new row with one of the three panels is picked up
  // without a change to this code.
  for (int32_t id : *ids)
    if (const auto function = makeFor(GameData::function::table[id])) AddSpecialFunction(id, function);
}

}  // namespace GameData

/*
 * Decides for features of the game whether they are open, carry a notice or show their particles,
 * by asking the player's data managers at the moment of the question. Features with a simple rule
 * are one macro line each; those that know more are classes that override parts of Function, and
 * some give each of their tabs a Function with a check object of its own. AddFeatureFunctions
 * pairs fixed ids with these classes, AddActivityFunction picks a class from the columns of a row,
 * and both hand the results to AddSpecialFunction. The rules read shared manager state but don't
 * change it; only the lottery check keeps script handles between calls.
 */
#include "core/constants.h"
#include "core/GameOfTheSeasonManager.h"
#include "core/Global.h"
#include "core/public_config.h"
#include "core/time/TessikTimeUtil.h"
#include "engine/Engine.h"
#include "features/achievements/AchievementData.h"
#include "features/activity/ActivityDataManager.h"
#include "features/activity/kinds/chargeActivities.h"
#include "features/activity/kinds/festival/FestivalActivityEntryFunction.h"
#include "features/activity/kinds/FlashSaleActivity.h"
#include "features/artifacts/ArtifactDataManager.h"
#include "features/boss/BossDataManager.h"
#include "features/character/RoleInfoDataManager.h"
#include "features/character/titles/TitleData.h"
#include "features/daily/DailyActivityData.h"
#include "features/forge/gems/GemDataManager.h"
#include "features/forge/StrengthenData.h"
#include "features/forge/SuitData.h"
#include "features/functions/function_helper.h"
#include "features/functions/FunctionIdEnum.h"
#include "features/functions/kinds.h"
#include "features/guild/GuildDataManager.h"
#include "features/guild/RedEnvelopeData.h"
#include "features/handbook/HandbookDataManager.h"
#include "features/investment/InvestmentDataManager.h"
#include "features/mall/MallDataManager.h"
#include "features/marriage/MarryData.h"
#include "features/pet/MythDataManager.h"
#include "features/pet/PetDataManager.h"
#include "features/quest/TaskData.h"
#include "features/runes/RuneDataManager.h"
#include "features/seals/SealDataManager.h"
#include "features/territory/ManorData.h"
#include "features/topUp/ChargeActivityData.h"
#include "features/topUp/ChargeActivityManager.h"
#include "features/topUp/ChargeDataManager.h"
#include "features/welfare/LevelRewardData.h"
#include "features/welfare/LotteryDataManager.h"
#include "features/welfare/PrayData.h"
#include "features/welfare/SignInData.h"
#include "features/welfare/WelfareManager.h"
#include "items/BagData.h"
#include "kernel/Method.h"
#include "login/servers/LoginNoticeMgr.h"
#include "script/callOn.h"
#include "script/lua/Lua.h"
#include "storage/remembered/LocalCacheHelper.h"
#include "storage/remembered/TodayMark.h"
#include "storage/SystemConfig.h"
#include "tables/combat/vocationHelpers.h"
#include "tables/instance/taskTables.h"
#include "tables/item/combine_helper.h"
#include "tables/system/global_params_helper.h"
#include "world/player/PlayerAvatar.h"
#include "world/player/PlayerDataManager.h"

// The functions of features that look at their own data. Every rule sees the live state and keeps nothing.
namespace GameData {

// One raised flag is enough. Two of the six also stand alone: isShowDailyActivityTips drives
// DailyActivityFunction and isDailyHintLimitOpen drives DailyLimitFunction, so either of those
// notices brings this one with it.
static bool hasDailyNotice() {
  // The result is dereferenced at once, so player data must exist before this is called.
  const DailyActivityData& daily = *ofPlayer<DailyActivityData>();
  return daily.isDailyHintFirstOpen || daily.isDailyHintLogin || daily.isDailyHintAnotherDay ||
         daily.isDailyHintLimitOpen || daily.isDailyHintAppearanceUp || daily.isShowDailyActivityTips;
}
// Joins four checks of the role's sheet. They run in this order and stop at the first that is
// true, so a later check must not be relied on to run each time.
static bool hasSheetNotice() {
  RoleInfoDataManager& sheet = *ofPlayer<RoleInfoDataManager>();
  return sheet.CheckSwitchEquipmentNotice() || sheet.CheckRealmNotice() || sheet.CheckDressUpNotice() ||
         sheet.CheckTitleNotice();
}

// Gives a plain reference that owns nothing. Use it within one expression, as the helpers below
// do, instead of keeping it while the player data may be replaced. Player data must exist.
static const GuildDataManager& guildData() { return *ofPlayer<GuildDataManager>(); }
// The notice of GuildBossFunction, and through hasGuildActivity also a part of the notices of
// GuildActivityFunction and GuildFunction. A boss item alone is enough, even while the boss is
// closed.
static bool hasGuildBoss() { return guildData().isAllianceBossOpen || guildData().isExistGuildBossItem; }
static bool hasHegemony() { return guildData().isAllianceHegemonyOpen || guildData().isShowHegemonyRewardNotDisTips; }
// Built from the helpers of the single guild activities, so a condition added to hasGuildBoss or
// hasHegemony reaches the notices above them without a change here.
static bool hasGuildActivity() {
  return hasGuildBoss() || guildData().isAllianceDinnerOpen || guildData().isAllianceDefendOpen || hasHegemony();
}
// Shared by GuildInfoFunction and GuildFunction, which keeps the two in step. The red envelopes
// come from their own data, the other three flags from the guild's.
static bool hasGuildNews() {
  return guildData().isCanGetSalary || guildData().isNewApplyMsg || guildData().showRankMsg ||
         ofPlayer<RedEnvelopeData>()->hasSendOrGainRedEnvelope;
}

// The predicate behind ChargeFunction's notice: one offer that passes is enough, and an empty list
// gives none.
static bool isPaidPackage(const Ref<ChargeData>& offer) {
  // IsPackage is asked first because PackageData is read only for packages. A package with status
  // 1 doesn't count; with status 2 it does.
  return offer->IsPackage() && offer->PackageData->status == 2;
}
// The predicate behind MonthInvestmentFunction's notice. Only the accomplished status counts, so a
// day in another status raises nothing.
static bool awaitsItsTaking(const Ref<MonthInvestmentData>& day) { return day->Status() == public_config::MONTH_INVESTMENT_STATUS_ACCOMPLISH; }

// clang-format off
DATA_NOTICE(AchievementFunction, ofPlayer<AchievementData>()->CheckNotice())
DATA_NOTICE(ArtifactFunction, ofPlayer<ArtifactDataManager>()->CheckNotice())
DATA_NOTICE(BabyRaisingFunction, ofPlayer<MarryData>()->CheckBabyRaisingNotice())
NOTICE(BindPhoneFunction, WelfareManager::Instance()->OnCheckBindPhoneTip())
DATA_NOTICE(BubbleFunction, ofPlayer<RoleInfoDataManager>()->CheckDressUpNoticeWithDressUpType(4))
DATA_NOTICE(ChargeFunction, std::ranges::any_of(*ofPlayer<ChargeDataManager>()->ChargeDataSortAndValidList(), isPaidPackage))
NOTICE(CombineFunction, combine_helper::canCombine() || combine_helper::equipCanCombinePrefect())
DATA_NOTICE(DailyActivityFunction, ofPlayer<DailyActivityData>()->isShowDailyActivityTips)
DATA_NOTICE(DailyFunction, hasDailyNotice())
DATA_NOTICE(DailyLimitFunction, ofPlayer<DailyActivityData>()->isDailyHintLimitOpen)
DATA_NOTICE(FashionFunction, ofPlayer<RoleInfoDataManager>()->CheckDressUpNoticeWithDressUpType(1))
DATA_NOTICE(GemFunction, ofPlayer<GemDataManager>()->CheckNotice())
DATA_NOTICE(GhostdomBossFunction, ofPlayer<BossDataManager>()->CheckGhostdomNotice())
DATA_NOTICE(GuildActivityFunction, hasGuildActivity())
DATA_NOTICE(GuildBossFunction, hasGuildBoss())
DATA_NOTICE(GuildDefenseFunction, ofPlayer<GuildDataManager>()->isAllianceDefendOpen)
DATA_NOTICE(GuildEveningDinnerFunction, ofPlayer<GuildDataManager>()->isAllianceDinnerOpen)
DATA_NOTICE(GuildFunction, guildData().isShowOnekeyApllyTips || guildData().isCanUpgradeSpell || hasGuildActivity() ||
       hasGuildNews())
DATA_NOTICE(GuildHegemonyFunction, hasHegemony())
DATA_NOTICE(GuildInfoFunction, hasGuildNews())
DATA_NOTICE(GuildSoulFunction, ofPlayer<GuildDataManager>()->isCanUpgradeSpell)
DATA_NOTICE(HandbookFunction, ofPlayer<HandbookDataManager>()->CheckNotice())
DATA_NOTICE(HeartLockFunction, ofPlayer<MarryData>()->CheckHeartLockNotice())
DATA_NOTICE(InlayFunction, ofPlayer<RuneDataManager>()->CheckInlayNotice())
DATA_NOTICE(LevelRewardFunction, ofPlayer<LevelRewardData>()->CheckNotice())
DATA_NOTICE(MagicArraryFunction, ofPlayer<RoleInfoDataManager>()->CheckEquipmentNotice(4))
DATA_NOTICE(MagicTreasureFunction, ofPlayer<RoleInfoDataManager>()->CheckEquipmentNotice(2))
DATA_NOTICE(MallHonorFunction, ofPlayer<MallDataManager>()->CheckMallNotice(4))
DATA_NOTICE(MallLimitedBuyWeeklyFunction, ofPlayer<MallDataManager>()->CheckMallNotice(1))
DATA_NOTICE(ManorHegemonyFunction, ofPlayer<ManorData>()->isShowTipsManorHegemony)
DATA_NOTICE(ManorTreasureFunction, ofPlayer<ManorData>()->isShowTipsManorTreasure)
NOTICE(MarryFunction, Function::OnCheckNotice() || (hasPlayerData() && ofPlayer<MarryData>()->IsHavePandoraReward))
DATA_NOTICE(MarryPandoraFunction, ofPlayer<MarryData>()->IsHavePandoraReward)
DATA_NOTICE(MonthInvestmentFunction, std::ranges::any_of(*ofPlayer<InvestmentDataManager>()->MonthInvestmentDataList, awaitsItsTaking))
DATA_NOTICE(MythFunction, ofPlayer<MythDataManager>()->CheckNotice())
NOTICE(NoticeReadFunction, LoginNoticeMgr::Instance()->data->size() > 0 && LoginNoticeMgr::Instance()->rewardStatus == 1)
DATA_NOTICE(PersonalBossFunction, ofPlayer<BossDataManager>()->CheckPersonBossNotice())
DATA_NOTICE(PetFunction, ofPlayer<PetDataManager>()->CheckPetEquipDevourNotice() ||
            ofPlayer<PetDataManager>()->CheckPetNotice(1))
DATA_NOTICE(PrayFunction, ofPlayer<PrayData>()->CheckFreePrayNotice())
DATA_NOTICE(RahmenFunction, ofPlayer<RoleInfoDataManager>()->CheckDressUpNoticeWithDressUpType(5))
DATA_NOTICE(RewardFindbackFunction, ofPlayer<DailyActivityData>()->CheckRewardFindback())
DATA_NOTICE(RideFunction, ofPlayer<PetDataManager>()->CheckPetNotice(2))
DATA_NOTICE(RoleInfoFunction, hasSheetNotice())
DATA_NOTICE(RuneDecomposeFunction, ofPlayer<RuneDataManager>()->CheckDecomposeNotice())
DATA_NOTICE(SealFunction, ofPlayer<SealDataManager>()->CheckSealNotice())
DATA_NOTICE(SignInFunction, ofPlayer<SignInData>()->CheckNotice())
DATA_NOTICE(StrengthenFunction, ofPlayer<StrengthenData>()->CheckNotice())
DATA_NOTICE(SuitFunction, ofPlayer<SuitData>()->CheckNotice())
DATA_NOTICE(SuperWeaponFunction, ofPlayer<RoleInfoDataManager>()->CheckEquipmentNotice(3))
DATA_NOTICE(SwitchMagicArraryFunction, ofPlayer<RoleInfoDataManager>()->CheckSwitchEquipmentNoticeWithEquipType(4))
DATA_NOTICE(SwitchMagicTreasureFunction, ofPlayer<RoleInfoDataManager>()->CheckSwitchEquipmentNoticeWithEquipType(2))
DATA_NOTICE(SwitchSuperWeaponFunction, ofPlayer<RoleInfoDataManager>()->CheckSwitchEquipmentNoticeWithEquipType(3))
DATA_NOTICE(SwitchWingFunction, ofPlayer<RoleInfoDataManager>()->CheckSwitchEquipmentNoticeWithEquipType(1))
DATA_NOTICE(SwordFunction, ofPlayer<RoleInfoDataManager>()->CheckDressUpNoticeWithDressUpType(3))
DATA_NOTICE(TitleFunction, ofPlayer<TitleData>()->CheckNotice())
DATA_NOTICE(WeaponFunction, ofPlayer<RoleInfoDataManager>()->CheckDressUpNoticeWithDressUpType(2))
DATA_NOTICE(WingFunction, ofPlayer<RoleInfoDataManager>()->CheckEquipmentNotice(1))
DATA_NOTICE(WorldBossFunction, ofPlayer<BossDataManager>()->CheckShowWorldBossNotice())
// clang-format on

// ---- features that know more

// A tab of the class change: it needs a level of the vocation.
class ChangeVocationCheckOpen : public ICheckOpen {
  CLASS(ChangeVocationCheckOpen, ICheckOpen);
  // Keeps the row of the tab, since its tab column is the level to compare with.
  explicit ChangeVocationCheckOpen(const Ref<GameData::function>& tab) : tab_(tab) {}
  bool OnCheckOpen(bool isTip) override {
    SCRIPTED(OnCheckOpen, isTip);
    const auto player = PlayerAvatar::Player();
    // Without an avatar the tab stays closed. For a row whose tab is 2, a vocation level of 1
    // keeps it closed, while 2 and above open it. No reason is told to the player here, whatever
    // isTip says.
    return player && player->vocation_level() >= tab_->tab();
  }

 private:
  Ref<GameData::function> tab_;
};

// Gives each tab a plain Function gated by vocation level, and draws its own notice from two
// sources: the scripts' vocation manager and the particle rule below.
class ChangeVocationFunction : public Function {
  KIND(ChangeVocationFunction)
  void made() override {
    Function::made();
    // GetTabList gives none instead of an empty list, so this test also covers a row without tabs.
    // The list belongs to the index and must not be altered while walking it.
    if (const auto tabs = function_helper::GetTabList(function->id(), false))
      for (const auto& tab : *tabs) {
        // The tabs differ only in the level they ask for. That lives in the check object, so they
        // need no class of their own.
        const auto one = make<Function>(tab);
        one->SetCheckOpen(make<ChangeVocationCheckOpen>(tab));
        // Registered under the tab's id, not the id of this function, so that the tab can be asked
        // on its own.
        AddSpecialFunction(tab->id(), one);
      }
    // Sets the first value of the notice from the presence of tabs alone; neither tasks nor
    // scripts are asked at this point.
    _isNotice = startsWithNotice();
  }
  bool startsWithNotice() const override { return bool(function_helper::GetTabList(function->id(), false)); }

  bool OnCheckNotice() override {
    SCRIPTED(OnCheckNotice);
    // Visible particles always imply a notice, but not the other way round: the scripts alone can
    // raise a notice without particles.
    return scriptsNotice() || OnCheckParticleVisible();
  }
  // Chooses between two rules. In a season and up to vocation level 2, the particles wait for the
  // last step of the next change. Otherwise they show until the panel has been opened, and again
  // when the first task is done.
  bool OnCheckParticleVisible() override {
    SCRIPTED(OnCheckParticleVisible);
    const auto player = PlayerAvatar::Player();
    const auto data = ofPlayer<TaskData>();
    if (!player || !data) return false;
    constexpr int32_t kOfVocations = 4;
    const auto tasks = data->GetTaskInfoByTaskType(kOfVocations);
    // Guards front() and back() below, which are undefined on an empty list.
    const bool hasTasks = tasks && tasks->size() > 0;
    const int32_t level = player->vocation_level();
    // The next level's steps are looked up, so level 0 asks for those of level 1 and level 2 for
    // those of level 3. Level 3 falls through to the general rule. Within this branch it makes no
    // difference whether the panel was opened.
    if (GameOfTheSeasonManager::IsInSeason() && level <= 2)
      return hasTasks && isLastStep(tasks->items.back(), level + 1);
    constexpr uint32_t kDone = 2;
    // An unopened panel is enough even without a task. Once it has been opened, only the first
    // task's status decides.
    return !data->HasOpenChangeVocationPanel || (hasTasks && tasks->items.front()->taskItem->status == kDone);
  }

 private:
  // Compares the task with the final entry of the steps for that level. A task without table data,
  // or a level without steps, counts as not being at the last step. The task itself must not be
  // null.
  static bool isLastStep(const Ref<TaskInfoData>& task, int32_t level) {
    const auto steps = vocation_change_helper::GetVocationChangeTask(level);
    return task->taskData && steps && steps->size() > 0 && task->taskData->id() == steps->items.back();
  }
  static bool scriptsNotice() { return callOn<bool>(scriptData("S_GetVocationDataManager"), "S_CheckNotice"); }
};

// A tab of the lottery. The lotteries are made anew whenever the player enters the world.
class LotteryCheckNotice : public ICheckNotice {
  CLASS(LotteryCheckNotice, ICheckNotice);
  // Keeps the function id and not the lottery: the lotteries are replaced when the player enters
  // the world, so a stored one would go stale.
  explicit LotteryCheckNotice(int32_t functionId) : functionId_(functionId) {}
  bool OnCheckNotice() override {
    SCRIPTED(OnCheckNotice);
    // The order matters. The checks after lottery() use it without a test of their own, so it must
    // be known to exist first. The limit then outweighs the rest: with 50 of 50 draws made, a free
    // draw raises no notice.
    return lottery() && !CheckUpLimit() && (CheckFree() || CheckHaveItem() || CheckTenFree());
  }
  bool CheckUpLimit() {
    SCRIPTED(CheckUpLimit);
    return lottery()->runCount >= lottery()->maxCount;
  }
  bool CheckFree() {
    SCRIPTED(CheckFree);
    const int64_t freeTime = lottery()->freeTime;
    // Zero means that no free draw is scheduled. Otherwise the time, in seconds, must have passed:
    // a freeTime of 1000 counts from second 1001 on, not at 1000 itself.
    return freeTime != 0 && freeTime < Global::serverTimeStampSecond();
  }
  bool CheckHaveItem() {  // for the smallest number of draws
    SCRIPTED(CheckHaveItem);
    // Maps numbers of draws to their costs. The first stored value is the one used, so the entry
    // for the fewest draws has to come first.
    const auto costs = lottery()->timeToCostDic;
    const auto bag = BagDataManager::ofPlayer(BagType::ItemBag);
    // Count is tested before values[0], as an empty dictionary has no first value. Holding exactly
    // the cost is enough: 10 items for a cost of 10 give a notice.
    return bag && costs && costs->Count() > 0 && bag->GetItemNum(lottery()->costItemId) >= costs->values[0];
  }
  bool CheckTenFree() {
    SCRIPTED(CheckTenFree);
    // Asked before anything from the scripts is looked up, so with this switch off no script table
    // is created for it.
    if (!global_params_helper::IsOpenTenLotteryCheck()) return false;
    // Taken by reference so that the callable found by one tab is stored for all of them. If
    // nothing was found, the slot stays empty and the next call tries again.
    auto& freeTimes = eng::single<FreeTimes>().ask;
    if (!freeTimes) freeTimes = findFreeTimes();
    // Counts as no free draws when the scripts have no such function.
    return freeTimes && freeTimes(lottery()->lotteryId) > 0;
  }

 private:
  // A type of its own keeps this callback apart from other single objects with the same signature.
  struct FreeTimes {
    Callback<int32_t(int32_t)> ask;
  };
  // Asks the scripts to create a player data manager, unless this check already holds one, and
  // takes the function from it. It gives null if the scripts have no constructor or the
  // constructor returns nothing.
  Ref<Callable> findFreeTimes() {
    const auto create = playerData_ ? nullptr : script::lua().globals().function("LuaPlayerDataManager.New");
    if (create) playerData_ = Callback<Ref<script::LuaTable>()>(create)();
    return playerData_ ? playerData_->function("LotteryData.S_GetFreeTenPayTimes") : nullptr;
  }
  // Looked up afresh on each call, so it follows a change of lotteries. It gives null without
  // player data, and callers other than OnCheckNotice must allow for that.
  Ref<Lottery> lottery() const {
    return hasPlayerData() ? ofPlayer<LotteryDataManager>()->GetLotteryDataByFunctionId(functionId_) : nullptr;
  }
  int32_t functionId_;
  Ref<script::LuaTable> playerData_;  // made once
};

class LotteryFunction : public Function {
  KIND(LotteryFunction)
  void made() override {
    Function::made();
    if (const auto tabs = function_helper::GetTabList(function->id(), false))
      for (const auto& tab : *tabs) {
        const auto one = make<Function>(tab);
        // Bound to the tab's id, because each lottery is found by the function id of its own tab.
        one->SetCheckNotice(make<LotteryCheckNotice>(tab->id()));
        AddSpecialFunction(tab->id(), one);
      }
  }
  bool OnCheckNotice() override {
    SCRIPTED(OnCheckNotice);
    // The depot counts in addition to the inherited rule, so items left in it raise a notice even
    // if no tab has a draw to offer.
    return Function::OnCheckNotice() || CheckLotteryDepot();
  }
  bool CheckLotteryDepot() {
    SCRIPTED(CheckLotteryDepot);
    // The bag type under which the player's lottery depot is kept.
    constexpr int32_t kLotteryDepot = 7;
    const auto depot = BagDataManager::ofPlayer(kLotteryDepot);
    return depot && depot->GetAllItemCount() != 0;
  }
};

// Stands for its tabs and has no opening rule of its own: the inherited IsOpen isn't asked.
class ActivityFunction : public Function {
  KIND(ActivityFunction)
  bool IsOpen(bool isTip) override {
    SCRIPTED(IsOpen, isTip);
    const auto tabs = function_helper::GetTabList(function->id(), false);
    // Without tabs it is closed. The search stops at the first open tab, so of closed, open,
    // closed the third is never asked. As isTip is passed on, closed tabs met on the way may tell
    // the player why.
    return tabs && std::any_of(tabs->begin(), tabs->end(),
                               [&](auto& tab) { return function_helper::IsOpen(tab, isTip, false); });
  }
};

// ---- the first top-up, and the entry that takes its place

static int32_t firstChargeStatus() { return hasPlayerData() ? ofPlayer<ChargeActivityData>()->FirstChargeStatus() : 0; }

// Open until the reward of the first top-up is taken, which is the state in which
// ChargeEntryFunction opens.
class FirstChargeFunction : public Function {
  KIND(FirstChargeFunction)
  bool IsOpen(bool isTip) override {
    SCRIPTED(IsOpen, isTip);
    // The separate test for player data is needed because firstChargeStatus answers 0 without it,
    // and 0 could otherwise pass as a reward not yet taken.
    return Function::IsOpen(isTip) && hasPlayerData() && firstChargeStatus() != Modules::Data::kFirstChargeTaken;
  }
  bool OnCheckNotice() override {
    SCRIPTED(OnCheckNotice);
    // Only the waiting state counts. Before it and after the taking there is no notice, even if
    // the inherited rule would give one.
    return firstChargeStatus() == Modules::Data::kFirstChargeWaits;
  }
  bool OnCheckParticleVisible() override {
    SCRIPTED(OnCheckParticleVisible);
    return ChargeActivityManager::Instance()->CheckCanShowFirstChargeParticle();
  }
};
class ChargeEntryFunction : public Function {
  KIND(ChargeEntryFunction)
  bool IsOpen(bool isTip) override {
    SCRIPTED(IsOpen, isTip);
    // The row's own conditions aren't consulted. With isDevado set it opens whatever the status,
    // so it can then stand beside FirstChargeFunction.
    return Global::isDevado || firstChargeStatus() == Modules::Data::kFirstChargeTaken;
  }
};

class GuideFansFunction : public Function {
  KIND(GuideFansFunction)
  bool IsOpen(bool isTip) override {
    SCRIPTED(IsOpen, isTip);
    // The setting is compared as text, so only exactly "1" opens the panel; "true" keeps it
    // closed. The row's own conditions play no part.
    return SystemConfig::GetValueInCfg("isShowGuideFansPanel") == "1";
  }
};

// ---- features that are open while one of their activities is

static Ref<ActivityDataManager> activities() { return ofPlayer<ActivityDataManager>(); }
// Turns the manager's question round: one open activity is enough. Without player data nothing
// counts as open.
static bool hasOpenActivity(int32_t id, bool isTip) {
  const auto data = activities();
  return data && !data->CheckActivityFunctionAllClose(id, isTip);
}
static bool hasActivityNotice(int32_t id) { return activities() && activities()->CheckActivityFunctionNotice(id); }
// The panels of some activities remember when they were last shown.
static bool wasShownToday(int32_t slot) { return TodayMark{slot, TodayMark::Form::Second}.isSet(); }
// Serves many different ids. The notice is looked up by the id of the row, so a further activity
// of this sort needs only another entry in the tables below.
class FestivalActivityFunction : public Function {
  WHILE_ACTIVE(FestivalActivityFunction)
  bool OnCheckNotice() override {
    SCRIPTED(OnCheckNotice);
    return hasActivityNotice(function->id());
  }
};
class EggHittingActivityFunction : public Function {
  WHILE_ACTIVE(EggHittingActivityFunction)
  bool OnCheckNotice() override {
    SCRIPTED(OnCheckNotice);
    return hasActivityNotice(function->id());
  }
};
class SprintRankActivityFunction : public Function {
  WHILE_ACTIVE(SprintRankActivityFunction)
  bool OnCheckNotice() override {
    SCRIPTED(OnCheckNotice);
    // Either reason is enough: the first showing of the day is worth a notice even if the activity
    // has nothing to offer. The test for activities() keeps that reminder away while there is no
    // data.
    return hasActivityNotice(function->id()) || (activities() && !wasShownToday(LocalName::SprintRankActivity));
  }
};
class LuckyTreasureActivityFunction : public Function {
  WHILE_ACTIVE(LuckyTreasureActivityFunction)
  bool OnCheckNotice() override {
    SCRIPTED(OnCheckNotice);
    // Here both conditions must hold, unlike in SprintRankActivityFunction: once shown today, the
    // notice stays off until the mark lapses, even if the activity still has something to offer.
    return !wasShownToday(LocalName::LuckyTreasureActivity) && hasActivityNotice(function->id());
  }
};
class LimitFestivalActivityFunction : public Function {
  WHILE_ACTIVE(LimitFestivalActivityFunction)
  bool OnCheckNotice() override {
    SCRIPTED(OnCheckNotice);
    const auto data = activities();
    // A reminder for the first login of the day that ends when the panel is opened. Notices from
    // the activities themselves are joined below and don't depend on it.
    const bool isNew =
        data && !data->IsOpenedLimitFestivalActivityPanel && PlayerDataManager::Instance()->IsTodayFirstLogin();
    return isNew || hasActivityNotice(function->id());
  }
};

class ChargeEverydayActivityFunction : public Function {
  WHILE_ACTIVE(ChargeEverydayActivityFunction)
  bool OnCheckNotice() override {
    SCRIPTED(OnCheckNotice);
    return hasActivityNotice(function->id());
  }
  bool OnCheckParticleVisible() override {  // until the player has paid something today
    SCRIPTED(OnCheckParticleVisible);
    const auto data = activities();
    const auto own = data ? data->GetActivityDicByFunctionId(function->id()) : nullptr;
    // Opening the panel ends the particles, whether or not the player has paid.
    if (!own || data->IsOpenedChargeEverydayActivityPanel) return false;
    for (const Value& key : own->keys()) {
      // The dictionary holds general activities, so the cast gives null for one of another kind,
      // and the next line skips it.
      const auto activity = cast<ChargeEverydayActivity>(own->at(key).to<Ref<Activity>>());
      if (key.to<int32_t>() == 0 || !activity || !activity->IsOpen(false)) continue;
      const auto rewards = activity->ActivityRewardList();
      const auto first = rewards && rewards->size() > 0 ? cast<ChargeEverydayReward>(rewards->items.front()) : nullptr;
      // The first open activity decides and later ones aren't looked at. Its first reward stands
      // for the day: a process of 0 shows the particles, 6 hides them, and an activity without
      // rewards gives false.
      return first && first->process() == 0;
    }
    return false;
  }
};

// Adds only a particle rule. The notice is left to what the class inherits.
class FlashSaleActivityFunction : public Function {
  WHILE_ACTIVE(FlashSaleActivityFunction)
  bool OnCheckParticleVisible() override {  // a round that the player has not seen yet
    SCRIPTED(OnCheckParticleVisible);
    const auto data = activities();
    const auto own = data ? data->GetActivityDicByFunctionId(function->id()) : nullptr;
    if (!own) return false;
    for (const Value& key : own->keys()) {
      const auto activity = cast<FlashSaleActivity>(own->at(key).to<Ref<Activity>>());
      if (!activity || !activity->IsOpen(false)) continue;
      const auto round = activity->GetCurrentRound();
      // Decides on the first open sale. If the last opened round is 2, round 3 goes on to the
      // goods while round 2 gives false. A key of 0 ends the search with false.
      return key.to<int32_t>() != 0 && data->OpenedFlashSaleRound < round && HasGoodSelling(activity, round);
    }
    return false;
  }
  // Tells whether the player could still buy something in the round, so that a sold-out round
  // draws no attention. The round must have a list of goods; an empty one gives false.
  bool HasGoodSelling(const Ref<FlashSaleActivity>& activity, int32_t round) {
    SCRIPTED(HasGoodSelling, activity, round);
    constexpr int32_t kLimitedForAll = 1;
    const auto goods = activity->GetFlashSaleGoodsByRound(round);
    return std::ranges::any_of(goods->items, [](const Ref<FlashSaleGood>& good) {
      const auto bought = good->personalBuyCount();
      // Goods limited for all are judged by the stock left, the others by the player's purchases
      // against the total. With a total of 3 and 1 bought, the second sort is in stock.
      const bool isInStock = good->limitType() == kLimitedForAll ? good->leftCount() != 0 : bought < good->totalCount();
      // The personal limit applies to both sorts: with 5 left for all but 2 of 2 bought by the
      // player, the good doesn't count.
      return isInStock && bought < good->personalBuyUplimit();
    });
  }
};

// Names the classes written out above, check objects included. Those made by NOTICE and
// DATA_NOTICE aren't listed here, but a new class with a body of its own belongs in it.
DESCRIBE(ChangeVocationCheckOpen, ChangeVocationFunction, LotteryCheckNotice, LotteryFunction, ActivityFunction,
         FirstChargeFunction, ChargeEntryFunction, GuideFansFunction, SprintRankActivityFunction,
         LuckyTreasureActivityFunction, LimitFestivalActivityFunction, ChargeEverydayActivityFunction,
         FlashSaleActivityFunction, FestivalActivityFunction, EggHittingActivityFunction)

// ---- who answers for which function

template<class T> static Ref<Function> one(const Ref<function>& row) { return make<T>(row); }

// Walks a fixed table of ids and creates the matching class for each row that exists. A feature
// without an entry here gets no class from this method, even if its class is defined above.
void Function::AddFeatureFunctions() {
  using Id = FunctionIdEnum;
  // The template one gives each class a creator of the same signature, so plain function pointers
  // fit and the table can be a compile-time constant.
  static constexpr struct {
    int32_t id;
    Ref<Function> (*make)(const Ref<GameData::function>& row);
  } kFunctions[] = {{Id::FirstCharge, one<FirstChargeFunction>},
                    {Id::LevelReward, one<LevelRewardFunction>},
                    {Id::SignIn, one<SignInFunction>},
                    {Id::ChargeEverydayActivity, one<ChargeEverydayActivityFunction>},
                    {Id::OpenServerAccumulateChargeActivity, one<FestivalActivityFunction>},
                    {Id::MagicrollActivity, one<FestivalActivityFunction>},
                    {Id::SprintRankActivity, one<SprintRankActivityFunction>},
                    {Id::LoginRewardActivity, one<FestivalActivityFunction>},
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
                    {Id::OpenServerActivity, one<FestivalActivityFunction>},
                    {Id::GhostBoss, one<GhostdomBossFunction>},
                    {Id::PersonBoss, one<PersonalBossFunction>},
                    {Id::CloudBuy, one<FestivalActivityFunction>},
                    {Id::LuckyLottery, one<FestivalActivityFunction>},
                    {Id::Fireworks, one<FestivalActivityFunction>},
                    {Id::ManorTreasure, one<ManorTreasureFunction>},
                    {Id::ManorHegemony, one<ManorHegemonyFunction>},
                    {Id::Seals, one<SealFunction>},
                    {Id::WorldBoss, one<WorldBossFunction>},
                    {Id::GuideFans, one<GuideFansFunction>},
                    {Id::Artifact, one<ArtifactFunction>},
                    {Id::BindMobile, one<BindPhoneFunction>},
                    {Id::EggHittingActivity, one<EggHittingActivityFunction>},
                    {Id::LuckyTreasureActivity, one<LuckyTreasureActivityFunction>}};
  // An id without a row is skipped, so a table lacking some features does no harm beyond a log
  // entry. The name make is the entry's creator here and hides the general template within the
  // loop.
  for (const auto& [id, make] : kFunctions)
    if (const auto row = function_helper::GetFunction(id)) AddSpecialFunction(id, make(row));
}

// Complements the fixed table: activities are recognised by the columns of their rows, so new ones
// can be added in the data without a new id in the code.
void Function::AddActivityFunction() {
  SCRIPTED_STATIC(Function, AddActivityFunction);
  constexpr int32_t kLimitFestivalPanel = 730, kFlashSalePanel = 728, kFestivalPanel = 817;
  // Inside Function the bare name function means the row it holds, so the table type has to be
  // written with its namespace.
  const auto makeFor = [](const Ref<GameData::function>& row) -> Ref<Function> {
    // Tested before the panel and therefore stronger: a row with a nonzero activities_id and panel
    // 728 becomes an entry function, not a flash sale.
    if (row->activities_id() != 0) return one<FestivalActivityEntryFunction>(row);
    switch (row->panel()) {
      case kLimitFestivalPanel: return one<LimitFestivalActivityFunction>(row);
      case kFlashSalePanel: return one<FlashSaleActivityFunction>(row);
      case kFestivalPanel: return one<FestivalActivityFunction>(row);
      // Null marks a row that is no activity. The loop below then registers nothing for it.
      default: return nullptr;
    }
  };
  const auto ids = GameData::function::table->GetIndexList();
  // Visits each id of the index. The new variable shares its name with the table type, which is
  // why the type is qualified in its own initialiser.
  for (int32_t id : *ids)
    if (const auto function = makeFor(GameData::function::table[id])) AddSpecialFunction(id, function);
}

}  // namespace GameData

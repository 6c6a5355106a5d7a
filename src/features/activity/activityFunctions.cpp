/*
 * Decides for the entries of activities whether they are open, show a notice or play a particle
 * effect. The answers come from the player's ActivityDataManager, which is fetched anew for each
 * question; without one, an entry has no notice and no effect. Classes reach their functions in
 * two ways: by name in the FUNCTION lines at the end, or row by row in AddActivityFunction. Each
 * override puts its question to SCRIPTED before its own code runs.
 */
#include "core/time/TessikTimeUtil.h"
#include "features/activity/ActivityDataManager.h"
#include "features/activity/kinds/chargeActivities.h"
#include "features/activity/kinds/festival/FestivalActivityEntryFunction.h"
#include "features/activity/kinds/FlashSaleActivity.h"
#include "features/functions/function_helper.h"
#include "features/functions/kinds.h"
#include "kernel/Method.h"
#include "storage/remembered/LocalCacheHelper.h"
#include "storage/remembered/TodayMark.h"
#include "ui/panels/PanelName.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerDataManager.h"

namespace GameData {

class ActivityFunction : public Function {
  KIND(ActivityFunction)
  bool IsOpen(bool isTip) override {
    SCRIPTED(IsOpen, isTip);
    const auto tabs = function_helper::GetTabList(function->id(), false);
    // One open tab is enough, and the search stops there. No list or an empty one means closed.
    // isTip goes on to each tab asked before that.
    return tabs && std::any_of(tabs->begin(), tabs->end(),
                               [&](auto& tab) { return function_helper::IsOpen(tab, isTip, false); });
  }
};

// ---- features that are open while one of their activities is

static Ref<ActivityDataManager> activities() { return ofPlayer<ActivityDataManager>(); }
bool hasOpenActivity(int32_t id, bool isTip) {
  const auto data = activities();
  // The manager answers whether all of them are closed, hence the negation. Without a manager the
  // answer is closed.
  return data && !data->CheckActivityFunctionAllClose(id, isTip);
}
static bool hasActivityNotice(int32_t id) { return activities() && activities()->CheckActivityFunctionNotice(id); }
// The panels of some activities remember when they were last shown.
static bool wasShownToday(int32_t slot) { return TodayMark{slot, TodayMark::Form::Second}.isSet(); }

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
    // A reminder once a day: the notice shows until the panel has been seen today, even when the
    // activities have nothing to report. After that their own notices decide.
    return hasActivityNotice(function->id()) || (activities() && !wasShownToday(LocalName::SprintRankActivity));
  }
};

class LuckyTreasureActivityFunction : public Function {
  WHILE_ACTIVE(LuckyTreasureActivityFunction)
  bool OnCheckNotice() override {
    SCRIPTED(OnCheckNotice);
    // Here the daily mark mutes: once the panel was shown today there is no notice, whatever the
    // activities report.
    return !wasShownToday(LocalName::LuckyTreasureActivity) && hasActivityNotice(function->id());
  }
};

class LimitFestivalActivityFunction : public Function {
  WHILE_ACTIVE(LimitFestivalActivityFunction)
  bool OnCheckNotice() override {
    SCRIPTED(OnCheckNotice);
    const auto data = activities();
    // On the first login of a day the notice shows until the panel has been opened. Later logins
    // depend on what the activities report.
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
    // Opening the panel ends the effect, whether or not anything was paid.
    if (!own || data->IsOpenedChargeEverydayActivityPanel) return false;
    for (const Value& key : own->keys()) {
      const auto activity = cast<ChargeEverydayActivity>(own->at(key).to<Ref<Activity>>());
      if (key.to<int32_t>() == 0 || !activity || !activity->IsOpen(false)) continue;
      const auto rewards = activity->ActivityRewardList();
      const auto first = rewards && rewards->size() > 0 ? cast<ChargeEverydayReward>(rewards->items.front()) : nullptr;
      // The first open activity under a key other than 0 settles the answer, and later ones are
      // not asked. Its first reward stands for the day: progress 0 keeps the effect on, and an
      // activity without rewards gives false.
      return first && first->process() == 0;
    }
    return false;
  }
};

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
      // The first open sale decides. With round 2 running and round 1 the last one opened, the
      // effect plays if something can still be bought; once OpenedFlashSaleRound is 2, it ends.
      return key.to<int32_t>() != 0 && data->OpenedFlashSaleRound < round && HasGoodSelling(activity, round);
    }
    return false;
  }
  bool HasGoodSelling(const Ref<FlashSaleActivity>& activity, int32_t round) {
    SCRIPTED(HasGoodSelling, activity, round);
    constexpr int32_t kLimitedForAll = 1;
    const auto goods = activity->GetFlashSaleGoodsByRound(round);
    return std::ranges::any_of(goods->items, [](const Ref<FlashSaleGood>& good) {
      const auto bought = good->personalBuyCount();
      // Goods limited for all count down one shared stock, the others are measured by the player's
      // own purchases. His personal limit holds for both: with 2 bought, a total of 5 and a limit
      // of 2, the good is in stock but he can't buy it.
      const bool isInStock = good->limitType() == kLimitedForAll ? good->leftCount() != 0 : bought < good->totalCount();
      return isInStock && bought < good->personalBuyUplimit();
    });
  }
};

void Function::AddActivityFunction() {
  SCRIPTED_STATIC(Function, AddActivityFunction);
  const auto makeFor = [](const Ref<GameData::function>& row) -> Ref<Function> {
    // A row that names an activity becomes that activity's entry, whatever its panel is; the panel
    // is looked at for activities_id 0.
    if (row->activities_id() != 0) return makeFunction<FestivalActivityEntryFunction>(row);
    switch (row->panel()) {
      case PanelName::TimeLimitFestivalActivityTab: return makeFunction<LimitFestivalActivityFunction>(row);
      case PanelName::FlashSaleActivity: return makeFunction<FlashSaleActivityFunction>(row);
      case PanelName::FreeBuy: return makeFunction<FestivalActivityFunction>(row);
      // Null means that the row is none of these, and the loop below passes it over.
      default: return nullptr;
    }
  };
  const auto ids = GameData::function::table->GetIndexList();
  for (int32_t id : *ids)
    if (const auto function = makeFor(GameData::function::table[id])) AddSpecialFunction(id, function);
}

// Both are made from a row's panel above and have no FUNCTION line below.
DESCRIBE(LimitFestivalActivityFunction, FlashSaleActivityFunction)

}  // namespace GameData
// Several names can share a class, because its methods tell them apart by function->id().
FUNCTION(ActivityFunction, Activity)
FUNCTION(FestivalActivityFunction, OpenServerAccumulateChargeActivity, MagicrollActivity, LoginRewardActivity,
         OpenServerActivity, CloudBuy, LuckyLottery, Fireworks)
FUNCTION(ChargeEverydayActivityFunction, ChargeEverydayActivity)
FUNCTION(SprintRankActivityFunction, SprintRankActivity)
FUNCTION(EggHittingActivityFunction, EggHittingActivity)
FUNCTION(LuckyTreasureActivityFunction, LuckyTreasureActivity)

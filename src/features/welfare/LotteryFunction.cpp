/*
 * Decides when the lottery function and its tabs show a red dot. On creation the function gives
 * each tab a check bound to that tab's function id; the check looks up the player's lottery at
 * every call and asks whether a draw is within reach. The function adds a reason of its own: items
 * still lying in the lottery depot.
 */
#include "core/Global.h"
#include "features/functions/kinds.h"
#include "features/welfare/LotteryDataManager.h"
#include "items/BagData.h"
#include "kernel/Method.h"
#include "script/callOn.h"
#include "tables/system/global_params_helper.h"
#include "world/player/ofPlayer.h"

namespace GameData {

// A tab of the lottery. The lotteries are made anew whenever the player enters the world.
class LotteryCheckNotice : public ICheckNotice {
  CLASS(LotteryCheckNotice, ICheckNotice);
  explicit LotteryCheckNotice(int32_t functionId) : functionId_(functionId) {}
  bool OnCheckNotice() override {
    SCRIPTED(OnCheckNotice);
    // The lottery() test must come first, because the checks after it use the lottery without
    // testing for null. The limit outranks the rest: with 50 of 50 draws made, even a due free
    // draw shows no dot.
    return lottery() && !CheckUpLimit() && (CheckFree() || CheckHaveItem() || CheckTenFree());
  }
  bool CheckUpLimit() {
    SCRIPTED(CheckUpLimit);
    return lottery()->runCount >= lottery()->maxCount;
  }
  bool CheckFree() {
    SCRIPTED(CheckFree);
    const int64_t freeTime = lottery()->freeTime;
    // The comparison is strict: a freeTime of 100 counts as due from second 101.
    return freeTime != 0 && freeTime < Global::serverTimeStampSecond();
  }
  bool CheckHaveItem() {  // for the smallest number of draws
    SCRIPTED(CheckHaveItem);
    const auto costs = lottery()->timeToCostDic;
    const auto bag = BagDataManager::ofPlayer(BagType::ItemBag);
    return bag && costs && costs->Count() > 0 && bag->GetItemNum(lottery()->costItemId) >= costs->values[0];
  }
  bool CheckTenFree() {
    SCRIPTED(CheckTenFree);
    if (!global_params_helper::IsOpenTenLotteryCheck()) return false;
    if (!ofScripts_) ofScripts_ = newScriptData("LotteryData");
    return callOn<int32_t>(ofScripts_, "S_GetFreeTenPayTimes", lottery()->lotteryId) > 0;
  }

 private:
  Ref<Lottery> lottery() const {
    // Without player data there is no manager to ask, so the answer is null.
    return hasPlayerData() ? ofPlayer<LotteryDataManager>()->GetLotteryDataByFunctionId(functionId_) : nullptr;
  }
  int32_t functionId_;
  Ref<script::ScriptTable> ofScripts_;  // made once
};

class LotteryFunction : public Function {
  KIND(LotteryFunction)
  void made() override {
    Function::made();
    addTabs([](Function& tab) { tab.SetCheckNotice(make<LotteryCheckNotice>(tab.function->id())); });
  }
  bool OnCheckNotice() override {
    SCRIPTED(OnCheckNotice);
    return Function::OnCheckNotice() || CheckLotteryDepot();
  }
  bool CheckLotteryDepot() {
    SCRIPTED(CheckLotteryDepot);
    const auto depot = BagDataManager::ofPlayer(BagType::LotteryDepot);
    return depot && depot->GetAllItemCount() != 0;
  }
};
DESCRIBE(LotteryCheckNotice)

}  // namespace GameData
FUNCTION(LotteryFunction, Lottery)

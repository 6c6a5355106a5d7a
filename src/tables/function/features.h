#pragma once
#include <functional>

#include "tables/function/Function.h"

// What the rules of functions ask of the rest of the game.
namespace GameData {

bool hasAttribute(int32_t attrId);                    // is this flag of the player 1?
bool hasPlayerData();                                 // has a character entered the world yet?
void storeNotice(int32_t functionId, bool isNotice);  // in the player's data, where the tabs look for their red dots

// Parts that will stand on top of this one. Each fills in its own when it starts.
struct FeatureServices {
  // ChargeActivityManager::CheckCanShowFirstChargeParticle, WelfareManager::OnCheckBindPhoneTip, LoginNoticeMgr
  std::function<bool()> canShowFirstChargeParticle = [] { return false; };
  std::function<bool()> wantsPhone = [] { return false; };
  std::function<bool()> hasNoticeReward = [] { return false; };  // there are notices, and rewardStatus is 1

  // The functions of activities; none leaves the usual ones.
  using Make = std::function<Ref<Function>(const Ref<function>& row)>;
  Make festivalActivity = [](auto&) { return nullptr; };       // FestivalActivityFunction
  Make festivalActivityEntry = [](auto&) { return nullptr; };  // FestivalActivityEntryFunction
  Make eggHittingActivity = [](auto&) { return nullptr; };     // EggHittingActivityFunction

  // InvestmentCheckNotice and InvestmentCheckOpen
  std::function<Ref<ICheckNotice>(const Ref<Object>& investment)> investmentNotice = [](auto&) { return nullptr; };
  std::function<Ref<ICheckOpen>(const Ref<Object>& investment)> investmentOpen = [](auto&) { return nullptr; };
};
FeatureServices& features();

}  // namespace GameData

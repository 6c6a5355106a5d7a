#pragma once
#include <functional>

#include "tables/function/Function.h"

// What the rules of functions ask of the rest of the game.
namespace GameData {

// The local player: PlayerAvatar.
class ICheckLimit {
 public:
  virtual ~ICheckLimit() = default;
  virtual double GetAttribute(int32_t attrId) = 0;
  // 0 when the conditions hold, else the kind of the first one that fails; with `tip` the player is told.
  virtual int32_t CheckLimitWithIntIntDictionary(const Ref<IntIntDictionary>& conditions, bool tip) = 0;
  virtual int32_t CheckOrLimit(const Ref<IntIntDictionary>& conditions, bool tip) = 0;  // one of them is enough
};
ICheckLimit* limitsOfPlayer();                    // none before he is there
bool hasAttribute(int32_t attrId);                // is this flag of the player 1?
Ref<Object> playerData();                         // PlayerDataManager; none before the player entered the world
Ref<Object> playerData(std::string_view member);  // one of its data objects

// A member of an object or the answer of its method, by the original name. An object that is not there answers 0, false
// or nothing, so its feature is closed and has no red dot.
Value askMember(const Ref<Object>& of, std::string_view member, std::initializer_list<Value> arguments);
template<class R = bool, class... A> R ask(const Ref<Object>& of, std::string_view member, const A&... arguments) {
  return of ? askMember(of, member, {Value(arguments)...}).template to<R>() : R();
}
template<class R = bool, class... A> R ask(const char* data, std::string_view member, const A&... arguments) {
  return ask<R>(playerData(data), member, arguments...);
}
void storeNotice(int32_t functionId, bool isNotice);  // in the player's data, where the tabs look for their red dots

// Parts that will stand on top of this one. Each fills in its own when it starts.
struct FeatureServices {
  std::function<Ref<Object>()> playerData = [] { return nullptr; };  // PlayerDataManager::Instance

  // MissionManager: RequsetEnterMission, and GotoPosition with the recommended point of instance_helper
  std::function<void(int32_t instance)> enterMission = [](auto) {};
  std::function<void()> gotoHangUpPoint = [] {};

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

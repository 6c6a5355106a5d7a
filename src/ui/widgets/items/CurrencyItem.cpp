/*
 * Shows a currency's icon with an amount, and in the self-updating variant keeps that amount equal
 * to what the player has. A table ties each known currency id to the key under which its changes
 * are announced and to a function that reads the amount; listening and reading both go through it.
 * Setting the id or enabling the component registers a listener and reads the amount again, and
 * disabling it removes the listener. The button picks its destination by the same id and goes
 * there only if the function is open.
 */
#include "ui/widgets/items/CurrencyItem.h"

#include "core/EntityPropertyDefine.h"
#include "core/ExtensionUtil.h"
#include "core/GameOfTheSeasonManager.h"
#include "core/Global.h"
#include "features/functions/function_helper.h"
#include "features/functions/FunctionIdEnum.h"
#include "features/topUp/ChargeActivityData.h"
#include "kernel/Method.h"
#include "net/entities/EntityPropertyManager.h"
#include "platform/PlatformSdkMgr.h"
#include "script/ScriptTable.h"
#include "storage/remembered/LocalCacheHelper.h"
#include "storage/remembered/LocalName.h"
#include "storage/SystemConfig.h"
#include "tables/item/item_helper.h"
#include "tables/system/global_params_helper.h"
#include "ui/dialogs/questions.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

DESCRIBE(CurrencyItem, AutoUpdateCurrencyItem)

void CurrencyItem::SetInfo(int32_t id) {
  SCRIPTED(SetInfo, id);
  id_ = id;
  icon_->SetIcon(GameData::item_helper::GetIcon(id));
}

void CurrencyItem::SetNum(int64_t num) {
  SCRIPTED(SetNum, num);
  count_->text(ExtensionUtil::ToShort(num));
}

// ---- What the player has

namespace {

namespace Currency {
constexpr int32_t kGold = 1, kDiamond = 2, kBoundDiamond = 3, kHonour = 7, kDomain = 8, kBlackMarket = 11;
}

// The scripts keep the money of the black market, and tell of a change by an event of the same name.
int64_t blackMarketMoney(const PlayerAvatar& player) {
  // Without a script object the amount reads as 0.
  return player.luaScritp ? player.luaScritp->member(EntityPropertyDefine::black_market_money).to<int64_t>() : 0;
}

// `property` is the key for listeners, `amount` reads the present value. The lambdas in the table
// capture nothing, so they convert to plain function pointers and the table can be constexpr.
struct Purse {
  int32_t id;
  const char* property;
  int64_t (*amount)(const PlayerAvatar&);
};
constexpr Purse kPurses[] = {
    {Currency::kGold, "money_gold", [](const PlayerAvatar& p) -> int64_t { return p.money_gold; }},
    {Currency::kDiamond, "money_diamond", [](const PlayerAvatar& p) -> int64_t { return p.money_diamond(); }},
    {Currency::kBoundDiamond, "money_bind_diamond",
     [](const PlayerAvatar& p) -> int64_t { return p.money_bind_diamond; }},
    {Currency::kHonour, "honor_money", [](const PlayerAvatar& p) -> int64_t { return p.honor_money(); }},
    {Currency::kDomain, "domain_money", [](const PlayerAvatar& p) -> int64_t { return p.domain_money; }},
    {Currency::kBlackMarket, "black_market_money", &blackMarketMoney}};

// An id without a row, such as 5, gives nullptr; watching and refreshing then do nothing.
const Purse* purseOf(int32_t id) {
  const Purse* found = std::ranges::find(kPurses, id, &Purse::id);
  return found == std::end(kPurses) ? nullptr : found;
}

}  // namespace

void AutoUpdateCurrencyItem::OnCreate() {
  if (Global::isDevado) add_.show(false);
}

// Changes made while it was disabled were not heard, so the amount is read afresh.
void AutoUpdateCurrencyItem::OnEnable() {
  watch();
  RefreshMoneyNum();
}

void AutoUpdateCurrencyItem::SetInfo(int32_t id) {
  SCRIPTED(SetInfo, id);
  // The two diamond currencies are hidden here, before the id is stored or a listener is
  // registered.
  if (Global::isDelPurchase && (id == Currency::kDiamond || id == Currency::kBoundDiamond)) return Visible(false);
  CurrencyItem::SetInfo(id);
  // A hidden item only keeps the id; OnEnable registers the listener later, so that OnDisable has
  // one to remove.
  if (active()) watch();
  RefreshMoneyNum();
}

void AutoUpdateCurrencyItem::watch() {
  // SetInfo and OnEnable may both come here. Dropping the former listener first keeps it to one,
  // so a change of currency leaves none behind for the old one.
  stopWatching();
  const Purse* purse = purseOf(id_);
  const auto player = PlayerAvatar::Player();
  if (!purse || !player) return;
  const Callback<void()> refresh = bind(this, &AutoUpdateCurrencyItem::RefreshMoneyNum);
  if (id_ == Currency::kBlackMarket) {
    EventDispatcher::AddEventListener(purse->property, refresh);
    // The closure keeps its own copies of the row's address and of the callback. It can't look
    // them up again, because SetInfo has already changed `id_` by the time the old listener is
    // removed.
    unwatch_ = [=] { EventDispatcher::RemoveEventListener(purse->property, refresh); };
  } else {
    EntityPropertyManager::Instance()->AddEventListener(player.get(), purse->property, refresh);
    // Only the player's id is kept, so the closure doesn't hold on to the player object.
    unwatch_ = [=, id = player->id] {
      EntityPropertyManager::Instance()->RemoveEventListener(id, purse->property, refresh);
    };
  }
}

void AutoUpdateCurrencyItem::stopWatching() {
  // The member is emptied before the closure runs, so a second call finds nothing to do.
  if (unwatch_) std::exchange(unwatch_, nullptr)();
}

void AutoUpdateCurrencyItem::RefreshMoneyNum() {
  SCRIPTED(RefreshMoneyNum);
  const auto player = PlayerAvatar::Player();
  // Without a row or a player the number on show stays as it was.
  if (const Purse* purse = purseOf(id_); purse && player) SetNum(purse->amount(*player));
}

// ---- Where more is to be had

static bool goToIfOpen(int32_t functionId) {
  // The result says whether it went there, so a caller can try the next function. An id without a
  // function counts as closed.
  const auto function = GameData::function_helper::GetFunction(functionId);
  if (!function || !GameData::function_helper::IsOpen(function, false, false)) return false;
  GameData::function_helper::Navigate(function, nullptr);
  return true;
}

static void reportFirstLookAtDiamonds() {
  // The stored list is only a mark: its presence is tested, not its content. While it is in the
  // cache the event is not logged again.
  if (SystemConfig::Language != "kr" || LocalCache::Read<List<int32_t>>(LocalName::ClickMainUIPlusSignMark)) return;
  LocalCache::Write(LocalName::ClickMainUIPlusSignMark, make<List<int32_t>>(std::vector{1}), 0);
  PlatformSdkMgr::Instance->LogForAFAndFB("Click_More");
}

static void goToBoundDiamondsOfSeason() {
  constexpr int32_t kInvestText = 5085;
  // Until the first charge has been taken, the question comes instead of the list below, and only
  // a yes leads on.
  if (ofPlayer<ChargeActivityData>()->FirstChargeStatus() != Modules::Data::kFirstChargeTaken)
    return tell({.text = ExtensionUtil::ToLanguageNew(kInvestText),
                 .onSure = [] { GameData::navigate(FunctionIdEnum::FirstCharge); }});
  const auto functionIds = GameData::global_params_helper::GetAddBindDiamondSeason();
  // The order of the table is the order of preference: if the first function is closed and the
  // second is open, it goes to the second and stops. If none is open, nothing happens.
  for (size_t i = 0; i < functionIds->size(); i++)
    if (goToIfOpen((*functionIds)[i])) return;
}

void AutoUpdateCurrencyItem::OnClickAdd() {
  SCRIPTED(OnClickAdd);
  constexpr int32_t kHonourFunction = 93;
  const bool isInSeason = GameOfTheSeasonManager::IsInSeason();
  // The ids 8 and 11 have an amount but no destination, so a tap does nothing for them.
  switch (id_) {
    case Currency::kGold: goToIfOpen(isInSeason ? FunctionIdEnum::BattleSpiritLottery : FunctionIdEnum::Pray); break;
    case Currency::kDiamond:
      reportFirstLookAtDiamonds();
      goToIfOpen(FunctionIdEnum::Charge);
      break;
    case Currency::kBoundDiamond:
      if (isInSeason) return goToBoundDiamondsOfSeason();
      goToIfOpen(FunctionIdEnum::MonthInvestment);
      break;
    case Currency::kHonour: goToIfOpen(kHonourFunction); break;
  }
}

/*
 * Turns the server's offer into what the player can buy. Fill stores the products by id and joins
 * their states to them; ChargeDataSortAndValidList filters and sorts them when first asked, keeps
 * the result and builds the index by whole price along with it. GetChargeDataByMoney and the red
 * dot at the end both rest on that list, so a product left out of it is neither found by price nor
 * raises a dot.
 */
#include "features/topUp/ChargeDataManager.h"

#include "engine/Engine.h"
#include "features/functions/function_helper.h"
#include "features/functions/FunctionIdEnum.h"
#include "features/functions/kinds.h"
#include "kernel/Method.h"
#include "kernel/numbers.h"
#include "kernel/sort.h"
#include "kernel/text.h"
#include "platform/PlatformSdkMgr.h"
#include "script/callOn.h"
#include "tables/rules.h"
#include "tables/shop/chargeTables.h"
#include "tables/system/platformTables.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace Modules::Data {

using GameData::function_helper;

DESCRIBE(ChargeDataManager)

// ---- What the server says

void ChargeDataManager::Fill(const Ref<PbChargeInfo>& chargeInfo) {
  SCRIPTED(Fill, chargeInfo);
  _chargeDataDic.clear();
  _chargeDataSortAndValidList = nullptr;
  // Products go in first, since the states below are matched to them by id; a state whose id isn't
  // offered is dropped.
  for (const auto& config : chargeInfo->chargeCfg) _chargeDataDic.set(config->id, make<ChargeData>(config));
  for (const auto& state : chargeInfo->packageData) UpdatePackage(state);
  for (const auto& state : chargeInfo->normalData)
    if (const Product product = _chargeDataDic.get(state->id)) product->Update(state);
}

// The finished list needn't be made again: it shares these product objects, and neither the filter
// nor the order looks at a package's state.
void ChargeDataManager::UpdatePackage(const Ref<PbChargePackageData>& packageData) {
  SCRIPTED(UpdatePackage, packageData);
  if (const Product product = _chargeDataDic.get(packageData->id)) product->UpdateChargePackageData(packageData);
}

// ---- What he sees

Ref<List<ChargeDataManager::Product>> ChargeDataManager::ChargeDataSortAndValidList() {
  GETTER(ChargeDataSortAndValidList);
  if (_chargeDataSortAndValidList) return _chargeDataSortAndValidList;
  const auto valid = make<List<Product>>();
  for (const auto& [id, product] : _chargeDataDic)
    if (FindValid(product)) valid->items.push_back(product);
  sortStable(valid->items, [this](const Product& a, const Product& b) { return SortFunc(a, b); });
  _moneyChargeDataDict.clear();
  // Rounding down makes a product of 4.99 answer to 4. When two share a whole price, the one shown
  // first keeps it, so this loop must follow the sort.
  for (const Product& product : *valid) {
    const int32_t price = trunc32(std::floor(product->Config->money));
    if (!_moneyChargeDataDict.has(price)) _moneyChargeDataDict.set(price, product);
  }
  return _chargeDataSortAndValidList = valid;
}

int32_t ChargeDataManager::SortFunc(const Product& first, const Product& second) const {
  SCRIPTED(SortFunc, first, second);
  return first->Config->sort < second->Config->sort ? -1 : int32_t(first->Config->sort > second->Config->sort);
}

// An empty cell of the row sets no limit. The platform cell may list several names, so android|ios
// fits either of them.
static bool isThisDevice(const GameData::special_platform& row) {
  const PlatformSdkMgr& sdk = *PlatformSdkMgr::Instance;
  const auto fits = [](const std::string& wanted, const std::string& own) { return wanted.empty() || wanted == own; };
  return fits(row.game_id(), sdk.OrvelGameId()) && fits(row.channal(), sdk.PfChannel()) &&
         (row.platform().empty() || GameData::holds(split(row.platform(), "|"), sdk.PlatformName()));
}

bool ChargeDataManager::FindValid(const Product& data) const {
  SCRIPTED(FindValid, data);
  constexpr uint32_t kOnSale = 1, kLastKind = 2;
  const PbChargeCfg& config = *data->Config;
  if (config.valid_enable != kOnSale || config.charge_type > kLastKind) return false;
  const auto row = GameData::charge::table.orLog(int32_t(config.id), "charge.xml未找到对应id: {0}");
  // A product missing from the table stays hidden, while one without conditions is shown to
  // whoever passed the tests above.
  if (!row || row->show_condition()->size() == 0) return bool(row);
  // Products with conditions are left out on iOS, whatever the conditions say.
  if (eng::engine().options.platform == "ios") return false;
  // One fulfilled condition is enough. It needs both the device and the sum paid so far, limit
  // included: money 100 admits a total of exactly 100. A condition whose rows are missing counts
  // as unfulfilled.
  return std::ranges::any_of(*row->show_condition(), [](int32_t id) {
    const auto condition = GameData::special_charge::table.orLog(id, "special_charge.xml未找到对应id: {0}");
    const auto device = condition ? GameData::special_platform::table.orLog(condition->platform(),
                                                                            "special_platform.xml未找到对应id: {0}")
                                  : nullptr;
    return device && isThisDevice(*device) &&
           int64_t(PlayerAvatar::Player()->total_charge()) >= int64_t(condition->money());
  });
}

ChargeDataManager::Product ChargeDataManager::GetChargeDataByMoney(int32_t money) {
  SCRIPTED(GetChargeDataByMoney, money);
  return _moneyChargeDataDict.get(money);
}

bool ChargeDataManager::CheckChargeOpen(bool isTip) const {
  SCRIPTED(CheckChargeOpen, isTip);
  return function_helper::CheckFunctionLimit(function_helper::GetFunction(FunctionIdEnum::Charge), isTip) == 0;
}

// ---- The scripts' texts

static Ref<script::ScriptTable> chargeTexts() {
  struct Texts {
    Ref<script::ScriptTable> ofScripts;
  };
  auto& texts = eng::single<Texts>().ofScripts;
  // Made at the first question and then kept; as long as there is none, the next call tries again.
  if (!texts) texts = newScriptObject("LuaChargeDataManager");
  return texts;
}

int32_t ChargeDataManager::GetChargeLanguageNameId(int32_t id) const {
  SCRIPTED(GetChargeLanguageNameId, id);
  return chargeTexts() ? callOn<int32_t>(chargeTexts(), "S_GetChargeLanguageNameId", id) : -1;
}

std::string ChargeDataManager::GetChargeLanguageMoney(int32_t id) const {
  SCRIPTED(GetChargeLanguageMoney, id);
  return chargeTexts() ? callOn<std::string>(chargeTexts(), "S_GetChargeLanguageMoney", id) : "-1";
}

}  // namespace Modules::Data

// ---- red dots

static bool hasWaitingShare(const Ref<ChargeData>& offer) {
  // The package test comes first because PackageData is none for other products.
  return offer->IsPackage() && offer->PackageData->status == ChargeData::kShareWaits;
}

DATA_NOTICE(Charge, ChargeFunction,
            std::ranges::any_of(*ofPlayer<ChargeDataManager>()->ChargeDataSortAndValidList(), hasWaitingShare))

/*
 * Exchanges top-up messages with the server and passes payments to the platform's SDK. Requests
 * leave through RpcCall; OnChargeResp hands the answers to a handler by action id, and those for
 * products and packages update ChargeDataManager before they announce the change. JumpToCharge
 * merely opens a payment: what follows a successful one hangs on onPaid, which runs when the
 * server reports the money. There the payment is reported to the SDK and the product list is
 * requested afresh.
 */
#include "features/topUp/ChargeManager.h"

#include "core/action_config.h"
#include "core/ExtensionUtil.h"
#include "core/Global.h"
#include "core/log/LoggerHelper.h"
#include "engine/Engine.h"
#include "events/ChargeEvents.h"
#include "events/EventDispatcher.h"
#include "features/functions/Function.h"
#include "features/functions/FunctionIdEnum.h"
#include "features/topUp/ChargeDataManager.h"
#include "kernel/Method.h"
#include "kernel/numbers.h"
#include "net/paid.h"
#include "platform/PlatformSdkMgr.h"
#include "script/callOn.h"
#include "storage/remembered/LocalSetting.h"
#include "storage/SystemConfig.h"
#include "tables/rules.h"
#include "ui/dialogs/questions.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace Modules::Mgr {

DESCRIBE(KoreaChargeProduct, ChargeManager)

// ---- Requests

void ChargeManager::RpcCall(int32_t actionId, const std::vector<Value>& args) {
  SCRIPTED(RpcCall, actionId, args);
  request.send(action_config(actionId), args);
}

void ChargeManager::RequestChargeInfoList() {
  SCRIPTED(RequestChargeInfoList);
  RpcCall(int32_t(ACTION_CHARGE_INFO_REQ), {});
}

void ChargeManager::CheckChargeInfo() {
  SCRIPTED(CheckChargeInfo);
  LoggerHelper::Info("CheckChargeInfo");
  RpcCall(int32_t(ACTION_CHARGE_CHECK_REQ), {});
}

void ChargeManager::RequestDrawPackage(int32_t chargeId) {
  SCRIPTED(RequestDrawPackage, chargeId);
  RpcCall(int32_t(once(ACTION_CHARGE_PACKAGE_REWARD)), {chargeId});
}

void ChargeManager::RequestChargeHotSwitchSign(const std::string& username, const std::string& suid,
                                               const std::string& timestamp) {
  SCRIPTED(RequestChargeHotSwitchSign, username, suid, timestamp);
  RpcCall(int32_t(ACTION_CHARGE_HOT_SWITCH_SIGN_REQ), {username, suid, timestamp});
}

// ---- Answers

ANSWER(OnChargeResp, ChargeManager, OnChargeResp)
void ChargeManager::OnChargeResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnChargeResp, actionId, errorId, bytes);
  // Both package actions bring the state of one package and so share a handler. The signature is
  // passed on as an event, because this manager doesn't know the item that waits for it.
  answer(actionId, errorId, bytes,
         {{ACTION_CHARGE_INFO_REQ, &ChargeManager::onProducts},
          {ACTION_CHARGE_PACKAGE_REWARD, &ChargeManager::onPackage},
          {ACTION_CHARGE_PACKAGE_RESP, &ChargeManager::onPackage},
          {ACTION_CHARGE_HOT_SWITCH_SIGN_REQ,
           [](const Ref<PbChargeHotSwitch>& answer) {
             EventDispatcher::TriggerEvent(ChargeEvents::ACTION_CHARGE_HOT_SWITCH_SIGN_REQ, answer->sign.str());
           }},
          {ACTION_CHARGE_CHARGE_MONEY_RESP, &ChargeManager::onPaid}});
}

// Call it after ChargeDataManager has been updated: whoever reacts to the notice or the event
// should find the new state there.
static void announceProducts() {
  GameData::Function::CheckNotice(FunctionIdEnum::Charge);
  EventDispatcher::TriggerEvent(ChargeEvents::RefreshChargeInfoList);
}

void ChargeManager::onProducts(const Ref<PbChargeInfo>& info) {
  ofPlayer<ChargeDataManager>()->Fill(info);
  announceProducts();
}

void ChargeManager::onPackage(const Ref<PbChargePackageData>& package) {
  ofPlayer<ChargeDataManager>()->UpdatePackage(package);
  announceProducts();
}

// ---- Paying

int32_t ChargeManager::getServerId(uint64_t dbid) const {
  SCRIPTED(getServerId, dbid);
  // The upper 32 bits are the server, the lower ones the number on it: 12884901933 is 3 *
  // 4294967296 + 45, hence server 3 and sort id 45. A half of 2147483648 or more comes out
  // negative.
  return int32_t(uint32_t(dbid >> 32));
}
int32_t ChargeManager::getSortId(uint64_t dbid) const {
  SCRIPTED(getSortId, dbid);
  return int32_t(uint32_t(dbid));
}
std::string ChargeManager::ConcatServerPlatform(const std::string& param) const {
  SCRIPTED(ConcatServerPlatform, param);
  const std::string platform = Global::GetServerPlatform();
  // With no platform name the text stays unchanged, without a trailing mark.
  return platform.empty() ? param : param + "YXZQXX" + platform;
}

std::string ChargeManager::receiptOf(const Product& product, uint64_t dbid) const {
  // Product 12 for the character of server 3 with sort id 45 gives 12_3_45.
  return fmt("{0}_{1}_{2}", product->Config->id, getServerId(dbid), getSortId(dbid));
}

// Pay and logPayFinish take the same facts.
static void tellPlatform(decltype(&PlatformSdkMgr::Pay) method, const PbChargeCfg& product,
                         const std::string& receipt) {
  // Taking the method as a parameter keeps the long list of arguments in one place, so the start
  // and the end of a payment can't come to describe a product differently. The price goes in with
  // its fraction, unlike the whole amounts sent to the web page.
  constexpr int32_t kCurrencyText = 15, kRate = 10;
  const Ref<PlayerAvatar> player = PlayerAvatar::Player();
  // The product's name is the id of a text, into which the number of diamonds is filled.
  const std::string title = ExtensionUtil::ToLanguage(int32_t(product.name), product.diamond);
  (*PlatformSdkMgr::Instance.*method)(toText(player->dbid()), player->name(), toText(player->level()),
                                      toText(LocalSetting::settingData->SelectedServerID), toText(product.money),
                                      ExtensionUtil::ToLanguage(kCurrencyText), toText(product.id), title, title,
                                      toText(product.diamond), receipt, kRate);
}

void ChargeManager::JumpToCharge(const Product& baseData, uint64_t friendDbid, bool forceCharge) {
  SCRIPTED(JumpToCharge, baseData, friendDbid, forceCharge);
  using enum PlatformSdkType;
  const std::string& platform = eng::engine().options.platform;
  const PlatformSdkType sdk = PlatformSdkMgr::Instance->PlatformSdkMgrType();
  // On Android, payment through the SDK is limited to these types; another type falls through to
  // the message at the end.
  static constexpr PlatformSdkType kPaying[]{AndroidOrvel, AndroidKorea, AndroidTw, AndroidEn,
                                             AndroidRu,    AndroidJp,    AndroidDe, AndroidSa};
  if (platform == "android" && std::ranges::find(kPaying, sdk) != std::end(kPaying)) {
    // Zero means that the player buys for himself. A friend appears in the receipt alone:
    // tellPlatform still gives the SDK the id, name and level of the player who pays.
    const uint64_t receiver = friendDbid != 0 ? friendDbid : PlayerAvatar::Player()->dbid();
    tellPlatform(&PlatformSdkMgr::Pay, *baseData->Config, ConcatServerPlatform(receiptOf(baseData, receiver)));
  } else if (platform == "windows" && sdk == PCCnQQ) {
    LoggerHelper::Info(
        fmt("call LuaChargeManager.GetInstance():RequestQQCharge(baseData) id = {0}", baseData->Config->id));
    try {
      const auto scripts = scriptManager("LuaChargeManager");
      // The script's method expects its own object as the first argument, so the manager is passed
      // explicitly. If the call fails, the error is logged and the player gets no message.
      callOn(scripts, "RequestQQCharge", scripts, baseData);
    } catch (const Error& e) {
      LoggerHelper::Error(e.message());
    }
  } else {
    // Also reached on iOS, and on Windows with an SDK other than PCCnQQ.
    constexpr int32_t kNotAvailableText = 122114;
    tell({.text = kNotAvailableText});  // there is no store here
  }
}

Ref<GameData::charge_product_id> ChargeManager::getChareProductId(float money, const std::string& packageName) const {
  SCRIPTED(getChareProductId, money, packageName);
  // Prices are compared as floats without tolerance, so pass the configured price itself, not one
  // that was rounded or calculated. The package name must match too, as apps may sell the same
  // price under different ids.
  return GameData::charge_product_id::table.first(
      [&](const auto& row) { return row->money() == money && row->app_package_name() == packageName; });
}

Ref<KoreaChargeProduct> ChargeManager::GetKoreaProduct(float price) const {
  SCRIPTED(GetKoreaProduct, price);
  // The same exact comparison applies here: a price that differs in its last digit finds nothing.
  return GameData::firstOf(_koreaProductList, [&](const auto& product) { return product->price == price; });
}
void ChargeManager::InitKrProducts() { SCRIPTED(InitKrProducts); }
void ChargeManager::OnTest(const std::string& result) { SCRIPTED(OnTest, result); }
void ChargeManager::OnCharge(int32_t errorCode) { SCRIPTED(OnCharge, errorCode); }

// ---- The server has received a payment

void ChargeManager::LogPayFinish(const Ref<PbChargeMoney>& chargeMoney) {
  SCRIPTED(LogPayFinish, chargeMoney);
  const std::string& platform = eng::engine().options.platform;
  if (!PlatformSdkMgr::Instance->IsSurportFunc("func_logPayFinish")) return;
  LoggerHelper::Info("func_logPayFinish");  // the payment itself stays out of the log
  if (platform != "android" && platform != "windows") return;
  // The server tells the amount, not the product, so the product is found by price, rounded down
  // just as the index was: 4.99 looks for 4. Among products with the same whole price this reports
  // the one shown first. If the list hasn't been asked for yet, nothing is found and nothing
  // reported.
  const Product product =
      ofPlayer<ChargeDataManager>()->GetChargeDataByMoney(trunc32(std::floor(chargeMoney->charge_money)));
  if (!product) return;
  const uint64_t dbid = PlayerAvatar::Player()->dbid();
  // For kr the SDK gets the bare character id in place of the receipt. Elsewhere it gets the
  // receipt without the platform that JumpToCharge appends.
  tellPlatform(&PlatformSdkMgr::logPayFinish, *product->Config,
               SystemConfig::Language == "kr" ? toText(dbid) : receiptOf(product, dbid));
}

void ChargeManager::onPaid(const Ref<PbChargeMoney>& payment) {
  // Goes first, so that the product is looked up in the offer it was bought from, before the
  // answer to the next request replaces that offer.
  LogPayFinish(payment);
  RequestChargeInfoList();  // what a product brings only once isn't promised again
  PlatformSdkMgr& sdk = *PlatformSdkMgr::Instance;
  const std::string& region = SystemConfig::Language;
  const std::string dollars = toText(payment->usd_amount);
  const Text order = payment->order_id;
  // A first top-up is reported in addition to the payment itself, and just for tw, kr and jp.
  const auto reportFirst = [&] {
    if (payment->is_first_charge == 1) sdk.LogForAFAndFB("FirstRecharge");
  };
  // The regions differ in the SDK method and in what it takes: tw, ru and de pass the dollars
  // alone, the others also the order's id. A language not named here reports nothing in this step.
  if (region == "en" || region == "sa") {
    sdk.LogForPaySuccessEN(dollars, order);
  } else if (region == "tw" || region == "ru" || region == "de") {
    sdk.LogForPaySuccess(dollars);
    if (region == "tw") reportFirst();
  } else if (region == "kr") {
    reportFirst();
    sdk.LogForPaySuccessKR(dollars, order);
  } else if (region == "jp") {
    reportFirst();
    sdk.LogForPaySuccessJP(dollars, order);
  }
}

}  // namespace Modules::Mgr

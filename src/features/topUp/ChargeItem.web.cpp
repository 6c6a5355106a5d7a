/*
 * Chooses how a product is paid for and, for payment on the web, asks a service for permission
 * before it opens the page. RealOnTryCharge splits by platform: iOS may go through
 * CheckcxxCjyZshReq2 and then needs a proof for the page, other devices use
 * CheckcxxCjyZshReqOuter, and Windows merely looks the product up. A refusal ends in JumpToCharge,
 * whereas a failed request is logged and opens nothing. Answers come later, so what they need is
 * kept meanwhile: the product's id in ChargeManager's curChargeId, the service's wish for device
 * facts in checkChargeBody.
 */
#include "core/ExtensionUtil.h"
#include "core/Global.h"
#include "core/log/LoggerHelper.h"
#include "engine/system/application.h"
#include "features/topUp/ChargeManager.h"
#include "features/topUp/ChargePanel.h"
#include "kernel/formats/digests.h"
#include "kernel/formats/json.h"
#include "kernel/Method.h"
#include "login/servers/ServerListManager.h"
#include "net/HttpUtils.h"
#include "net/LoginInfo.h"
#include "platform/desktop/PcSdkMgr.h"
#include "platform/PlatformSdkMgr.h"
#include "storage/remembered/LocalSetting.h"
#include "storage/SystemConfig.h"
#include "tables/shop/chargeTables.h"
#include "update/VersionManager.h"
#include "world/player/PlayerAvatar.h"

// The publisher's payment on the web, which the configuration calls cxxCjyZsh.
namespace ModuleCharge {

static std::string setting(const char* key) { return SystemConfig::GetValueInCfg(key); }
static std::string platform() { return eng::engine().options.platform; }
// The same id goes to the checking service and to the page, so both must take it from here.
static std::string clientId() {
  return isSwitchedOn("IsUseCoInvestUrl") ? PlatformSdkMgr::Instance->OrvelGameId() : setting("clientId");
}
static std::string selectedServer() { return toText(LocalSetting::settingData->SelectedServerID); }

// Addresses hold who pays how much, and the proof of his login: only the service's name is logged.
static void logCall(const std::string& what, const std::string& service) {
  LoggerHelper::Info(fmt("{0} url={1}", what, service));
}

using Query = std::vector<std::pair<std::string, std::string>>;
// Joins the pairs as they are: service s with a=1 and b=2 gives s?a=1&b=2. Nothing is escaped
// here, so a caller must escape each value that may hold reserved characters.
static std::string address(const std::string& service, const Query& query) {
  std::string url = service;
  char joint = '?';
  for (const auto& [key, value] : query) {
    url += joint + key + "=" + value;
    joint = '&';
  }
  return url;
}

// What a payment service has answered. A damaged answer allows nothing.
struct Verdict {
  explicit Verdict(const std::string& text) {
    try {
      const auto answer = parseJson(text).to<Ref<JsonMap>>();
      // Without code 1 data stays none, and so does it after a parsing error. Every lookup then
      // yields an empty text, which fails the comparisons with "1" below.
      if (!answer || flag(answer, "code") != "1") return;
      data = answer->at(Value("data")).to<Ref<JsonMap>>();
    } catch (const Error& e) {
      LoggerHelper::Error(e.message());
    }
  }
  std::string operator[](const char* key) const { return flag(data, key); }

 private:
  static std::string flag(const Ref<JsonMap>& map, const char* key) {
    const Value value = map ? map->at(Value(key)) : Value();
    return value.isNone() ? "" : value.to<std::string>();
  }
  Ref<JsonMap> data;
};

void ChargeItem::RealOnTryCharge() {
  SCRIPTED(RealOnTryCharge);
  const bool isOnWeb = isSwitchedOn("IsSupportcxxCjyZsh");
  const bool hasServices = !setting("CheckChargeDomain").empty() && !setting("cxxCjyZshDomain").empty();
  // Windows is dealt with before the services are tested, because its check needs just one of the
  // two addresses and tests that itself. With the switch off, Windows too goes on to JumpToCharge.
  if (isOnWeb && platform() == "windows") return CheckcxxCjyZshReqPC();
  if (!isOnWeb || !hasServices) return JumpToCharge();
  const bool isQuenvar = SystemConfig::IosPlatformName.find("Quenvar") != std::string::npos;
  // An iOS build with neither mark takes the same way as Android.
  if (platform() == "ios" && (isQuenvar || isSwitchedOn("IsOrvelPay")))
    CheckcxxCjyZshReq2();
  else
    CheckcxxCjyZshReqOuter();
}

// ---- On iOS

void ChargeItem::CheckcxxCjyZshReq2() {
  SCRIPTED(CheckcxxCjyZshReq2);
  const std::string service = setting("CheckChargeDomain");
  const std::string url = address(service, {{"os", "iOS"},
                                            {"client_id", clientId()},
                                            {"appVersion", "1.2.5"},
                                            {"suid", escapeUri(LoginInfo::platformUid)},
                                            {"channel_id", "0"}});
  logCall("CheckcxxCjyZshReq2", service);
  HttpUtils::Get2(
      url,
      [self = Handle(this)](const std::string& text) {
        // The item may be gone when the answer arrives, hence the test of the handle. Anything but
        // open = 1, a damaged answer included, leads to JumpToCharge.
        if (self) Verdict(text)["open"] == "1" ? self->cxxCjyZshReq() : self->JumpToCharge();
      },
      [](int32_t code, const std::string& text) {
        const std::string message = fmt("CheckcxxCjyZshReq2 [Fail],errorCode:{0}, msg:{1}", code, text);
        LoggerHelper::Info(message);
        HttpUtils::send(1405, message);
      });
}

// The page wants a proof: that of the login, or a signature of the game's server.
void ChargeItem::cxxCjyZshReq() {
  SCRIPTED(cxxCjyZshReq);
  ChargeManager& charges = *ChargeManager::Instance();
  // Must be set before either way to the page: ShowcxxCjyZshPage opens nothing for a product with
  // another id.
  charges.curChargeId = record()->Config->id;
  // An existing timestamp is kept. The server signs this very value and the page's address repeats
  // it, so it must not change between the request and the page.
  if (LoginInfo::timestamp.isEmpty()) LoginInfo::timestamp = toText(Global::serverTimeStampSecond());
  // The empty signature tells ShowcxxCjyZshPage to send the login's token instead, which is why
  // the token has to be there.
  if (!LoginInfo::token.isEmpty() && isSwitchedOn("IsOauthToken")) return ShowcxxCjyZshPage("");
  charges.RequestChargeHotSwitchSign(LoginInfo::userName, LoginInfo::platformUid, LoginInfo::timestamp.str());
}

void ChargeItem::OnChargeHotSwitchSignReq(const std::string& sign) {
  SCRIPTED(OnChargeHotSwitchSignReq, sign);
  ShowcxxCjyZshPage(sign);
}

static std::string receiptOf(const Ref<ChargeData>& product) {
  const ChargeManager& charges = *ChargeManager::Instance();
  return charges.ConcatServerPlatform(charges.receiptOf(product, PlayerAvatar::Player()->dbid()));
}

void ChargeItem::ShowcxxCjyZshPage(const std::string& sign) {
  SCRIPTED(ShowcxxCjyZshPage, sign);
  // A signature arrives some time after it was asked for. If another payment has been begun since,
  // or the item now holds a different product or none, this one is out of date and is dropped.
  if (!record() || record()->Config->id != ChargeManager::Instance()->curChargeId) return;
  const std::string service = setting("cxxCjyZshDomain");
  // The page gets whole money: the conversion cuts off the fraction, so 9.99 would be sent as 9.
  Query query{{"pay_money", toText(int64_t(record()->Config->money))},
              {"client_id", clientId()},
              {"serverId", selectedServer()},
              {"callback_info", receiptOf(record())},
              {"username", escapeUri(LoginInfo::userName)},
              {"url_scheme", escapeUri(setting("urlScheme"))},
              {"appVersion", VersionManager::Instance->localVersion->ProgramVersion->ToString()},
              {"did", escapeUri(HttpUtils::did)},
              {"os", escapeUri(HttpUtils::os)},
              {"osVersion", escapeUri(HttpUtils::os_version)},
              {"mno", ""},
              {"nm", escapeUri(HttpUtils::Nm)},
              {"deviceType", escapeUri(HttpUtils::os_version)},
              {"device", escapeUri(HttpUtils::device)},
              {"suid", escapeUri(LoginInfo::platformUid)},
              {"timestamp", LoginInfo::timestamp.str()}};
  // Exactly one proof goes along, the token or the signature, and the name of the parameter tells
  // the page which it is.
  if (sign.empty())
    query.emplace_back("oauth_token", escapeUri(LoginInfo::token.str()));
  else
    query.emplace_back("sign", escapeUri(sign));
  logCall("ShowcxxCjyZshPage", service);
  eng::openUrl(address(service, query));
}

// ---- On other devices

struct MobilePayment {
  // Filled by position in the calls below, so the order of these fields matters; all are texts,
  // and the compiler wouldn't notice two that were swapped.
  std::string receipt, role, goods, server, extra;
};

// Serves both the question and the page, so that they describe the purchase with the same
// parameters. The texts of the payment are escaped here, except the receipt, which goes in as it
// is.
static std::string mobileAddress(const std::string& service, const PbChargeCfg& product, const MobilePayment& payment) {
  const std::string system = platform();
  return address(service, {{"orvelpid", setting("orvelpid")},
                           {"orvelgid", clientId()},
                           {"uid", escapeUri(LoginInfo::platformUid)},
                           {"serverid", selectedServer()},
                           {"ext", payment.receipt},
                           {"roleid", toText(PlayerAvatar::Player()->dbid())},
                           {"rolename", escapeUri(payment.role)},
                           {"device_type", system == "android" || system == "windows" ? system : "ios"},
                           {"amount", toText(int64_t(product.money))},
                           {"goods_name", escapeUri(payment.goods)},
                           {"deviceid", escapeUri(HttpUtils::did)},
                           {"idfv", ""},
                           {"server_name", escapeUri(payment.server)},
                           {"extra", escapeUri(payment.extra)}});
}

static std::string serverName() {
  return ServerListManager::GetServerName(LocalSetting::settingData->SelectedServerID);
}

void ChargeItem::CheckcxxCjyZshReqOuter() {
  SCRIPTED(CheckcxxCjyZshReqOuter);
  const std::string service = setting("CheckChargeDomain");
  logCall("CheckcxxCjyZshReqOuter", service);
  // The question carries no receipt, as nothing is being paid yet, and the names go in plain
  // rather than in Base64 as they do for the page.
  HttpUtils::Get(
      mobileAddress(
          service, *record()->Config,
          {"", PlayerAvatar::Player()->name(), title(), serverName(), "{\"appid\":" + setting("appid") + "}"}),
      [self = Handle(this)](const std::string& text) {
        if (!self) return;
        const Verdict verdict(text);
        // Has to be stored before the page is opened, since ShowcxxCjyZshPageOuter reads it to
        // decide whether to add the device facts.
        self->checkChargeBody = verdict["body"];
        // The page needs hp = 1 and no ap = 1. With both at 1 the answer is JumpToCharge, as it is
        // when hp is missing.
        verdict["ap"] != "1" && verdict["hp"] == "1" ? self->ShowcxxCjyZshPageOuter() : self->JumpToCharge();
      },
      [](int32_t code, const std::string& text) {
        LoggerHelper::Info(fmt("CheckcxxCjyZshReqOuter [Fail],errorCode:{0}, msg:{1}", code, text));
      });
}

// The facts travel as JSON in one parameter. Those with no value here are still sent, as empty
// texts, so the set of keys stays the same.
static std::string aboutDevice() {
  const auto facts = make<JsonMap>();
  const auto add = [&](const char* key, const std::string& value) { facts->entries.add(key, Value(value)); };
  add("username", LocalSetting::settingData->UserAccount);
  add("url_scheme", setting("urlScheme"));
  add("timestamp", toText(Global::serverTimeStampSecond()));
  add("sign", "");
  add("nm", HttpUtils::Nm);
  add("osVersion", HttpUtils::os_version);
  add("appVersion", HttpUtils::game_version);
  add("os", HttpUtils::os);
  add("screen", "");
  return toJson(Value(facts));
}

void ChargeItem::ShowcxxCjyZshPageOuter() {
  SCRIPTED(ShowcxxCjyZshPageOuter);
  const std::string service = setting("cxxCjyZshDomain");
  logCall("ShowcxxCjyZshPageOuter", service);
  // Base64 can contain plus signs, slashes and equals signs, which would be misread in a query;
  // mobileAddress escapes the encoded names once more for that reason.
  eng::openUrl(mobileAddress(service, *record()->Config,
                             {receiptOf(record()), toBase64(PlayerAvatar::Player()->name()), toBase64(title()),
                              toBase64(serverName()), checkChargeBody == "1" ? aboutDevice() : "{}"}));
}

// On Windows it only finds out whether the product is known to the launcher: the payment itself is the launcher's.
void ChargeItem::CheckcxxCjyZshReqPC() {
  SCRIPTED(CheckcxxCjyZshReqPC);
  // A package in any state but kNotOwned ends here, without a message.
  if (record()->IsPackage() && record()->PackageData->status != ChargeData::kNotOwned) return;
  LoggerHelper::Info("[ChargeItem][CheckcxxCjyZshReqPC] OnPCcxxCjyZsh Start");
  const auto launcher = cast<PcSdkMgr>(PlatformSdkMgr::Instance.get());
  if (setting("CheckChargeDomain").empty() || !launcher) return;
  // The price is handed over unrounded because getChareProductId compares it exactly.
  const float money = record()->Config->money;
  if (!ChargeManager::Instance()->getChareProductId(money, launcher->PackageName()))
    LoggerHelper::Error(fmt("[ChargeItem][CheckcxxCjyZshReqPC] 找不到充值产品id, packageName = {0}, money = {1}",
                            launcher->PackageName(), money));
}

}  // namespace ModuleCharge

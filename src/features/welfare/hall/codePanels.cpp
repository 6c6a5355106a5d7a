/*
 * Holds three pages of the welfare hall: one to enter gift or fan codes, one with a picture for
 * fans, and one to bind a phone. The code and phone pages send what was typed to the server and
 * learn the result through events they listen to while enabled. The phone page also keeps a wait
 * of 30 seconds between code requests, which is shared state outside the panel and so outlives it.
 * HintedField serves both as an input with a hint that shows while it is empty.
 */
#include "features/welfare/hall/codePanels.h"

#include "common/TessikUtils.h"
#include "core/action_config.h"
#include "core/ExtensionUtil.h"
#include "core/log/LoggerHelper.h"
#include "engine/Engine.h"
#include "engine/time.h"
#include "events/MainUIEvents.h"
#include "events/WelfareEvent.h"
#include "features/functions/Function.h"
#include "features/functions/FunctionIdEnum.h"
#include "features/welfare/WelfareManager.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "platform/PlatformSdkMgr.h"
#include "storage/SystemConfig.h"
#include "tables/item/item_reward_helper.h"
#include "tables/system/global_params_helper.h"
#include "tables/system/GlobalParamId.h"
#include "tables/system/platform_helper.h"
#include "tables/system/special_platform_helper.h"
#include "ui/kit/lists/scrollSideways.h"
#include "ui/tips/SystemInfoManager.h"
#include "ui/widgets/restingButtons.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleWelfare {
using GameData::global_params_helper;

DESCRIBE(ActivateCodePanel, GuideFansPanel, PhoneItemWrapper, PhoneRewardItem, BindMobilePanel)

HintedField::HintedField(ChildOrigin from, std::string_view field, std::string_view hint)
    : Child(from, field), hint_(from, hint) {
  // The listeners hold this field's address, so it has to stay where it is for as long as the
  // widget may call them. Selecting hides the hint even while the text is empty; leaving brings it
  // back if nothing was typed.
  whenFound_ = [this](Object& widget) {
    auto& input = static_cast<KInputField&>(widget);
    input.onSelect.AddListener([this](KInputField*) { hint_.show(false); });
    input.onDeSelect.AddListener([this](KInputField* left) { hint_.show(left->text().empty()); });
  };
}

void HintedField::set(const std::string& text) const {
  (*this)->text(text);
  // The listeners react to selecting and leaving, not to text set from code, so the hint is
  // brought in line here.
  hint_.show(text.empty());
}

// ---- Codes

enum CodeKind : int32_t { kGift, kFan };

void ActivateCodePanel::OnCreate() {
  constexpr int32_t kPicture = 3000, kGiftTab = 33501, kFanTab = 33551;
  picture_->SetIcon(kPicture);
  _inputField.set("");
  kinds_->SetLabels({ExtensionUtil::ToLanguage(kGiftTab), ExtensionUtil::ToLanguage(kFanTab)});
  // The original places are kept because RefreshIndex moves the fans' tab and must be able to put
  // it back. The enum's values index both arrays and have to match the order of the labels.
  for (int32_t i : {kGift, kFan}) places_[i] = (*kinds_)[i].node().localPos();
}

void ActivateCodePanel::OnEnable() {
  listen(MainUIEvents::ACTIVE_CODE_RESP, &ActivateCodePanel::onGiftAnswer);
  listen(MainUIEvents::F_CODE_RESP, &ActivateCodePanel::onFanAnswer);
  // The button may still be resting from a click before the page was closed.
  _confimBtn->SetButtonActive();
}

void ActivateCodePanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  WelfareBasePanel::OnShow(data);
  RefreshIndex();
}

void ActivateCodePanel::RefreshIndex() {
  SCRIPTED(RefreshIndex);
  const auto isOffered = [](const char* key) {
    // In the editor both kinds are offered whatever the settings say.
    return GameData::platform_helper::InEditorPlatform() || SystemConfig::GetValueInCfg(key) == "1";
  };
  // At least one tab remains: with neither setting at 1, the fans' tab is shown alone and takes
  // the place of the gift tab.
  const bool hasGifts = isOffered("isshowActivateIndex"), hasFans = !hasGifts || isOffered("isshowFcodeIndex");
  (*kinds_)[kGift].node().active(hasGifts);
  (*kinds_)[kFan].node().active(hasFans);
  (*kinds_)[kFan].node().localPos(places_[hasGifts ? kFan : kGift]);
  kinds_->SelectIndex(hasGifts ? kGift : kFan);
  // Called directly, so that kind_ and the texts are right whether or not the selection reports a
  // change.
  OnIndexChanged(kinds_.get(), hasGifts ? kGift : kFan);
}

void ActivateCodePanel::OnIndexChanged(KToggleGroup* group, int32_t index) {
  SCRIPTED(OnIndexChanged, group, index);
  constexpr int32_t kTitle = 33502, kHint = 33503, kConfirm = 33504, kDescription = 33505, kForFans = 50;
  kind_ = index;
  // Each text for fans lies 50 above that for gifts: the title is 33502 for gifts and 33552 for
  // fans.
  const auto text = [&](int32_t id) { return ExtensionUtil::ToLanguage(index == kGift ? id : id + kForFans); };
  _title->text(text(kTitle));
  _inputHint->text(text(kHint));
  _confirmBtnLabel->text(text(kConfirm));
  _desc->text(text(kDescription));
}

void ActivateCodePanel::OnClickConfirmBtn() {
  SCRIPTED(OnClickConfirmBtn);
  _confimBtn->SetButtonDisable(false);
  // The table gives the wait in seconds and the timer takes milliseconds, so 3 becomes 3000. The
  // wait begins before the code is looked at, so an empty one starts it too.
  startTimer(1000 * GameData::ParamCells::number(GlobalParamId::active_code_cd_time_i), 0,
             &ActivateCodePanel::allowNext);
  const std::string& code = _inputField->text();
  // A fans' code is sent even when empty; a gift code of nothing but blanks is not.
  if (kind_ == kFan)
    PlayerAvatar::Player()->RpcCall("f_code_req", {code});
  else if (!trim(code).empty())
    PlayerAvatar::Player()->ActionRpcCall("new_active_code_req", int32_t(action_config::ACTION_ACTIVE_CODE_REQ), code);
}

void ActivateCodePanel::onGiftAnswer(uint32_t result, const std::string&) {
  LoggerHelper::Info(fmt("gift code: {0}", result));
  ShowFloatTips(result);
}

void ActivateCodePanel::onFanAnswer(uint32_t result, const Bytes& payload) {
  LoggerHelper::Info(fmt("fans' code: {0}", result));
  // Success is silent here; any other result is used as the id of the message to show.
  if (result != 0) SystemInfoManager::Instance()->Show(int32_t(result), {payload});
}

void ActivateCodePanel::ShowFloatTips(uint32_t respCode) const {
  SCRIPTED(ShowFloatTips, respCode);
  constexpr int32_t kSuccess = 33508;
  constexpr uint32_t kServerIsNotReady = 11;
  // The texts lie in a row from 33508: result 0 shows 33508 and result 11 shows 33519. Higher
  // results have no text here and show nothing.
  if (respCode > kServerIsNotReady) return;
  TessikUtils::FloatTips(kSuccess + int32_t(respCode));
  if (respCode == kServerIsNotReady) LoggerHelper::Error("Request Activate Code result = " + toText(respCode));
}

// ---- Fans

static bool isOnIos() { return eng::engine().options.platform == "ios"; }

void GuideFansPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  int32_t picture =
      isOnIos() ? global_params_helper::GetIosGuideFansBgId() : global_params_helper::GetAndroidsGuideFansBgId();
  // A special platform overrides the picture chosen by system. The first match wins, so the order
  // of the table matters if several fit.
  const auto special = global_params_helper::GetSpecialGuideFansBgIdDict();
  for (const auto& [platform, icon] : *special) {
    if (!GameData::special_platform_helper::IsInDeviceReq(make<List<int32_t>>(std::vector{platform}))) continue;
    picture = icon;
    break;
  }
  _bg->SetIcon(picture);
  WelfareBasePanel::OnShow(data);
}

// ---- Phones

namespace {
// The start value lies so far back that no wait is left at first: with the clock at 0, -1000 + 30
// gives -970.
struct CodeRequest {
  double at = -1000;  // the last one, by the real clock; closing the panel ends no wait
};
}  // namespace

static double waitLeft() {
  constexpr double CODE_CD = 30;
  // A request at 100 leaves 17.6 seconds at 112.4. After 130 the result is negative, which callers
  // treat as no wait.
  return eng::single<CodeRequest>().at + CODE_CD - eng::realTimeD();
}

void PhoneRewardItem::Refresh() {
  constexpr int32_t kMiddleRight = 5;
  received_.show(record() && record()->hadGotReward);
  // A cell without a record is emptied, so a reused one does not keep its former item.
  cell_->SetItemDataWithBaseItemInfo(record() ? record()->item : nullptr);
  cell_->SetNumTextAnchor(kMiddleRight);
}

void BindMobilePanel::OnCreate() {
  constexpr int32_t kMostDigits = 11;
  for (const HintedField* field : {&_numInput, &_codeInput}) {
    (*field)->content(eng::InputField::Content::Integer);
    (*field)->limit = kMostDigits;
    field->set("");
  }
}

void BindMobilePanel::OnEnable() {
  constexpr int32_t kTickMs = 100;
  listen(WelfareEvent::BIND_MOBILE_INFO_UPDATE, &BindMobilePanel::RefreshContentByBindState);
  // The countdown is redrawn ten times a second from the clock itself, so a late tick does not
  // make it drift.
  startTimer(0, kTickMs, &BindMobilePanel::showWait);
}

void BindMobilePanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  WelfareManager::Instance()->RequestBindInfo();
  WelfareBasePanel::OnShow(data);
}

void BindMobilePanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  WelfareBasePanel::SetData(data);
  showWait();
  // The tip counts as seen from here on. It is cleared before the notice is checked, so that the
  // check can already take this into account.
  WelfareManager::Instance()->ShowBindPhoneTip(false);
  GameData::Function::CheckNotice(FunctionIdEnum::BindMobile);
}

void BindMobilePanel::showWait() {
  constexpr int32_t kGetCode = 13286;
  const double left = waitLeft();
  // Rounded to the nearest second: 17.6 shows 18s, and 0.4 shows 0s with the button still resting
  // until the wait has run out.
  _countDownText->text(left > 0 ? fmt("{0}s", int32_t(std::nearbyint(left))) : ExtensionUtil::ToLanguage(kGetCode));
  // The button needs both: an account that can still bind, and no wait.
  setUsable(*_getBtn, _canBind && left <= 0);
}

bool BindMobilePanel::IsInternalPlatform() {
  // Any one of three signs is enough: the platform's name, the iOS name (which counts on iOS
  // alone), or the setting. On such a platform both buttons raise an event and send nothing from
  // here.
  SCRIPTED_STATIC(BindMobilePanel, IsInternalPlatform);
  const auto isPublishers = [](const std::string& name) { return name.find("Quenvar") != name.npos; };
  return isPublishers(PlatformSdkMgr::Instance->PlatformName()) ||
         (isOnIos() && isPublishers(SystemConfig::IosPlatformName)) ||
         SystemConfig::GetValueInCfg("IsInternalPackage") == "1";
}

bool BindMobilePanel::isValidPhoneNumber() const {
  SCRIPTED(isValidPhoneNumber);
  constexpr size_t kDigits = 11;
  const std::string& number = _numInput->text();
  // Eleven characters are not enough by themselves; each must be a digit from 0 to 9. An empty
  // number is told apart before this, with a message of its own.
  return number.size() == kDigits &&
         std::ranges::all_of(number, [](char digit) { return digit >= '0' && digit <= '9'; });
}

enum PhoneTip : int32_t { kNoNumber = 33795, kNoCode = 33796, kBadNumber = 33797 };
static void tell(PhoneTip tip) { SystemInfoManager::Instance()->Show(tip, {}); }

void BindMobilePanel::OnClickGetCode() {
  SCRIPTED(OnClickGetCode);
  if (IsInternalPlatform()) return EventDispatcher::TriggerEvent(WelfareEvent::BIND_MOBILE_GET_ACTIVATE_CODE);
  if (_numInput->text().empty()) return tell(kNoNumber);
  if (!isValidPhoneNumber()) return tell(kBadNumber);
  // The wait starts after the checks, so a refused number costs no time, but before any answer, so
  // it runs even if the server declines. showWait then shows it at once instead of at the next
  // tick.
  eng::single<CodeRequest>().at = eng::realTimeD();
  showWait();
  WelfareManager::Instance()->GetVerificationCode(_numInput->text());
}

// An empty code is sent, too: what is wrong with it, the server says.
void BindMobilePanel::OnClickCommit() {
  SCRIPTED(OnClickCommit);
  if (IsInternalPlatform()) return EventDispatcher::TriggerEvent(WelfareEvent::BIND_MOBILE_ON_CLICK_COMMIT);
  if (_numInput->text().empty()) tell(kNoNumber);
  if (_codeInput->text().empty()) tell(kNoCode);
  // Just the code is handed over here; the number went out with GetVerificationCode.
  WelfareManager::Instance()->CommitVerificationCode(_codeInput->text());
}

void BindMobilePanel::RefreshContentByBindState(const Ref<PbBindMobileInfo>& info) {
  SCRIPTED(RefreshContentByBindState, info);
  constexpr uint32_t kFirst = 2;
  // Set before the calls below, since RefreshReward and showWait both read it.
  _canBind = info->can_bind == 1;
  // An id of 0 leaves the field as it is. Others are filled up to 11 digits, so 1234567 becomes
  // 00001234567.
  if (info->mobile_id != 0) _numInput.set(fmt("{0:D11}", info->mobile_id));  // it may begin with zeros
  // A reward_num of 0 or 1 picks the first reward, 2 or more the second.
  RefreshReward(info->reward_num < kFirst);
  showWait();
  setUsable(*_commitBtn, _canBind);
}

void BindMobilePanel::RefreshReward(bool first_reward) {
  SCRIPTED(RefreshReward, first_reward);
  const int32_t reward = elementOr(global_params_helper::GetPhoneReward(), first_reward ? 0 : 1);
  const auto all = make<ById<int32_t>>();
  // The player's vocation goes into the lookup, so the items can differ between players.
  GameData::item_reward_helper::GetItemRewards4(reward, all, PlayerAvatar::Player()->vocation, nullptr);
  const auto stacks = GameData::item_reward_helper::stacksOf(*all);
  std::vector<Ref<PhoneItemWrapper>> cells;
  for (const auto& stack : *stacks) {
    cells.push_back(make<PhoneItemWrapper>());
    cells.back()->item = stack;
    // The received mark goes by the binding as a whole: once the account can no longer bind, each
    // cell carries it.
    cells.back()->hadGotReward = !_canBind;
  }
  scrollSideways(*_scrollView);
  _list->Fill<PhoneRewardItem>(cells);
}

}  // namespace ModuleWelfare

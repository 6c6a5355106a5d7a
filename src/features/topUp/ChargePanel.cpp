/*
 * Draws the list of products on sale and leads a tap on one of them to payment. Opening the panel
 * requests the list, and the event that announces it makes the panel fill its cards, which then
 * draw themselves from their records. A tap passes a short rest, the season test and the payer
 * checks before RealOnTryCharge runs, either at once or later from a polling timer. The checks
 * live in the scripts and hold a single answer, so the cards share one handle to the item that
 * waits for it.
 */
#include "features/topUp/ChargePanel.h"

#include "core/ExtensionUtil.h"
#include "core/GameOfTheSeasonManager.h"
#include "core/Global.h"
#include "engine/system/application.h"
#include "engine/time.h"
#include "events/ChargeEvents.h"
#include "features/functions/FunctionIdEnum.h"
#include "features/topUp/ChargeDataManager.h"
#include "features/topUp/ChargeManager.h"
#include "kernel/Method.h"
#include "kernel/numbers.h"
#include "platform/PlatformSdkMgr.h"
#include "script/callOn.h"
#include "storage/remembered/LocalCacheHelper.h"
#include "storage/SystemConfig.h"
#include "tables/item/item_helper.h"
#include "tables/shop/chargeTables.h"
#include "ui/panels/PanelName.h"
#include "ui/widgets/restingButtons.h"
#include "world/player/ofPlayer.h"

namespace ModuleCharge {

DESCRIBE(ChargeItem, ChargePanel, ChargeHelperPanel)

constexpr int32_t kDiamonds = 2, kDrawText = 50006, kDrawnText = 53227;
constexpr uint32_t kNotOwned = ChargeData::kNotOwned, kShareWaits = ChargeData::kShareWaits;

// Only the exact value "1" counts as on. Any other text, "true" included, is off.
bool isSwitchedOn(const char* setting) { return SystemConfig::GetValueInCfg(setting) == "1"; }
// The table may have no row for a product that the server sells, so callers test the result before
// they read it.
static Ref<GameData::charge> rowOf(const ChargeData& product) {
  return GameData::charge::table[int32_t(product.Config->id)];
}

// What a product brings besides on a day of the season. Servers tell it in fields that only the scripts know.
struct SeasonOffer {
  // Both values stay 0 outside the season. The icon is read only when there are diamonds, so an
  // icon without an amount changes nothing on the card.
  explicit SeasonOffer(const PbChargeCfg& product) {
    if (!Global::IsSeasonOpenAtDay()) return;
    diamonds = product.extra("season_diamond", int32_t(product.season_diamond));
    if (diamonds >= 1) icon = product.extra("season_icon", int32_t(product.season_icon));
  }
  int32_t diamonds = 0, icon = 0;  // below 1: none
};

// ---- What a product shows

// The payment takes a moment to open, and a second tap would open it once more.
void ChargeItem::OnPointerClick(eng::PointerEvent* event) {
  SCRIPTED(OnPointerClick, event);
  constexpr double kRest = 2;  // seconds
  KListItemBase::OnPointerClick(event);
  // Example: a tap at 10.0 pays and sets the end of the rest to 12.0; a tap at 11.5 is dropped and
  // doesn't prolong it. The base class has handled the tap by then in either case.
  if (!record() || eng::realTimeD() < restsUntil_) return;
  restsUntil_ = eng::realTimeD() + kRest;
  OnTryCharge(this, Index);
}

void ChargeItem::OnEnable() {
  listen(ChargeEvents::ACTION_CHARGE_HOT_SWITCH_SIGN_REQ, &ChargeItem::OnChargeHotSwitchSignReq);
}

std::string ChargeItem::title() const {
  return ExtensionUtil::ToLanguage(int32_t(record()->Config->name), record()->Config->diamond);
}

// A card without a record is hidden and left as it was. For all others the order matters at the
// title: it is written here first, and showPlain may replace it with the season's.
void ChargeItem::Refresh() {
  Visible(bool(record()));
  if (!record()) return;
  const PbChargeCfg& product = *record()->Config;
  const bool isPackage = record()->IsPackage();
  const int32_t seasonIcon = SeasonOffer(product).icon;
  _yellowBgObj.show(!isPackage);
  _blueBgObj.show(isPackage);
  _iconContainer->SetIcon(seasonIcon >= 1 ? seasonIcon : int32_t(product.icon));
  _titleText->text(title());
  showPrice();
  isPackage ? showPackage() : showPlain();
  RefreshExtraShow();
}

// The amount comes from up to three sources, and the later one wins: the product's money, then the
// price for English, then show_money of the table row. The last replaces the amount alone and
// keeps the prefix chosen before it.
void ChargeItem::showPrice() {
  const PbChargeCfg& product = *record()->Config;
  int32_t prefix = int32_t(product.money_char);
  float amount = product.money;
  if (SystemConfig::Language == "en" && isSwitchedOn("IsNeedChargeLanguage")) {
    const int32_t text = ofPlayer<ChargeDataManager>()->GetChargeLanguageNameId(int32_t(product.id));
    const float price =
        tryParse<float>(ofPlayer<ChargeDataManager>()->GetChargeLanguageMoney(int32_t(product.id))).value_or(-1);
    // Prefix and amount change together or not at all, so the sign of one currency never stands
    // before the amount of another. A price that can't be parsed becomes -1 and keeps both
    // defaults.
    if (text != -1 && price != -1) {
      prefix = text;
      amount = price;
    }
  }
  if (isSwitchedOn("IsShowChargeSpecialPrice"))
    if (const auto row = rowOf(*record())) amount = row->show_money();
  _priceText->text(ExtensionUtil::ToLanguage(prefix) + toText(amount));
}

// Needs a record with PackageData, which is read without a test. Refresh calls it for packages
// alone.
void ChargeItem::showPackage() {
  constexpr int32_t kDayByDayText = 22010;
  const PbChargeCfg& product = *record()->Config;
  const uint32_t status = record()->PackageData->status;
  const bool isOwned = status != kNotOwned, isSeason = Global::IsSeasonOpenAtDay();
  // With a product of 30 days and a day counter of 5, a waiting share gives 30 - 5 = 25 days left.
  // Once it is drawn, today is used up too: 30 - (5 + 1) = 24. A package that isn't owned shows
  // the full 30.
  const int32_t daysLeft =
      int32_t(product.day) - (isOwned ? int32_t(record()->PackageData->day) + (status == kShareWaits ? 0 : 1) : 0);
  _tipImage->alpha(1);
  _tipText->text(ExtensionUtil::ToLanguage(kDayByDayText));
  _timeText->text(isSeason ? ExtensionUtil::ToLanguage(isOwned ? 22105 : 22104, product.bind_diamond,
                                                       product.bind_diamond, daysLeft)
                           : ExtensionUtil::ToLanguage(isOwned ? 22009 : 22008, product.bind_diamond, daysLeft));
  // An owned package keeps its button after the share is drawn, but with the other label and
  // unusable.
  _drawButton.show(isOwned);
  _drawButton->Label()->text(ExtensionUtil::ToLanguage(status == kShareWaits ? kDrawText : kDrawnText));
  setUsable(*_drawButton, status == kShareWaits);
}

// Writes the same button, image and texts as showPackage, so a card that changes from one kind to
// the other keeps nothing of the old one.
void ChargeItem::showPlain() {
  constexpr int32_t kBothDiamondsText = 22103, kOnceText = 22007;
  const PbChargeCfg& product = *record()->Config;
  if (const SeasonOffer season(product); season.diamonds >= 1)
    _titleText->text(ExtensionUtil::ToLanguage(kBothDiamondsText, product.diamond, season.diamonds));
  _drawButton.show(false);
  _tipImage->alpha(0);
  _tipText->text("");
  // The gift line needs status 1 and a configured gift. Just the first gift is named, and an item
  // without a name leaves that place in the text empty.
  const bool isFirst = record()->NormalData && record()->NormalData->status == 1;
  const auto& gift = product.first_charge_reback;
  _timeText->text(isFirst && !gift.empty()
                      ? ExtensionUtil::ToLanguage(
                            kOnceText, GameData::item_helper::GetItemName(int32_t(gift[0]->item_id)).value_or(""),
                            gift[0]->item_count)
                      : "");
}

// The extra diamonds come from the table row, not from the server's product. The season is judged
// here by IsInSeason, while SeasonOffer goes by IsSeasonOpenAtDay; the two tests are separate.
void ChargeItem::RefreshExtraShow() {
  const auto row = rowOf(*record());
  const int32_t extra = !row                                   ? 0
                        : GameOfTheSeasonManager::IsInSeason() ? row->season_extra_diamond()
                                                               : row->extra_diamond();
  _extraGo.show(extra >= 1);
  if (extra < 1) return;
  _extraIcon->SetIcon(GameData::item_helper::GetIcon(kDiamonds));
  _extraLabel->text(toText(extra));
  eng::Rectangle &icon = *_extraIcon.node().rect(), &label = *_extraLabel.node().rect();
  // Has to follow the label's new text, whose width it uses. With the label at x = 100 and a text
  // 40 wide, the icon goes to 80. It starts from the label's place and not from its own, so
  // repeated calls don't make it drift.
  icon.at({label.at().x - _extraLabel->naturalWidth() / 2, icon.at().y});
}

// ---- Buying

void ChargeItem::OnDrawButtonClick() {
  SCRIPTED(OnDrawButtonClick);
  if (record()->IsPackage()) ChargeManager::Instance()->RequestDrawPackage(int32_t(record()->Config->id));
}

static Ref<script::ScriptTable> payerChecks() { return scriptManager("LuaAntiAddictionManager"); }
static Handle<ChargeItem>& inCheck() {  // all products share the scripts' one answer
  static Handle<ChargeItem> item;
  return item;
}

void ChargeItem::OnTryCharge(KListItemBase* item, int32_t index) {
  SCRIPTED(OnTryCharge, item, index);
  // Another card may still be polling. Without this stop both would read the one answer in the
  // scripts, and the earlier product would be paid for as well.
  if (inCheck() && inCheck() != this) inCheck()->stopTimer(&ChargeItem::checkPayer);
  // In season the tap only raises the event to switch the avatar; neither check nor payment
  // follows.
  if (GameOfTheSeasonManager::IsInSeason())
    return EventDispatcher::TriggerEvent(ChargeEvents::CHARGE_SWITCH_TOCOMMON_AVATAR);
  if (!mustBeChecked()) RealOnTryCharge();
}

// False means that payment may go on at once. True means that the caller must stop: either the
// refusal has been shown already, or the question is on its way and checkPayer will go on from
// there.
bool ChargeItem::mustBeChecked() {
  const auto checks = payerChecks();
  if (!callOn<bool>(checks, "S_IsCfgOpen")) return false;
  if (callOn<bool>(checks, "S_IsNeedShowChargeRealName")) {
    callOn(checks, "S_ShowAntiAddictionChargeFail");
    return true;
  }
  if (!callOn<bool>(checks, "S_IsNeedAntiAddiction")) return false;
  callOn(checks, "S_CheckChargeReq", int32_t(record()->Config->money));
  inCheck() = this;
  // The scripts don't call back, so their answer is polled for.
  startTimer(100, 200, &ChargeItem::checkPayer);
  return true;
}

// Does nothing until the answer is there, and the timer goes on. Then the timer stops before the
// answer is used, so one answer leads to one payment or one message.
void ChargeItem::checkPayer() {
  const auto checks = payerChecks();
  if (!callOn<bool>(checks, "S_HasGetCheckChargeResp")) return;
  stopTimer(&ChargeItem::checkPayer);
  if (callOn<bool>(checks, "S_IsCanChargeWithAntiAddiction"))
    RealOnTryCharge();
  else
    callOn(checks, "S_ShowAntiAddictionChargeLimit");
}

// Tells the advertisers which price was tapped. In Japan each tier counts once for a character.
static void reportTap(uint32_t product) {
  // Ordered by product id, not by price: id 1 is "2usd" and id 2 is "1usd". Ids outside 1 to 8 are
  // not reported in any language.
  static constexpr const char* kTaps[]{"2usd", "1usd", "5usd", "10usd", "20usd", "30usd", "50usd", "100usd"};
  if (product < 1 || product > std::size(kTaps)) return;
  PlatformSdkMgr& sdk = *PlatformSdkMgr::Instance;
  if (SystemConfig::Language == "en" || SystemConfig::Language == "sa")
    sdk.LogForAFAndFB(std::string("click_") + kTaps[product - 1]);
  if (SystemConfig::Language != "jp") return;
  sdk.LogForYuanDian("store_click", "1");
  // The tiers follow the ids, for instance id 5 ("20usd") falls into 4 to 6 and reports
  // "click_10-30usd".
  const auto [slot, tier] = product <= 3   ? std::pair(LocalName::ClickChargeLevel_1_3, "click_1-5usd")
                            : product <= 6 ? std::pair(LocalName::ClickChargeLevel_4_6, "click_10-30usd")
                                           : std::pair(LocalName::ClickChargeLevel_7_8, "click_50-100usd");
  // The presence of the list is the mark; its content isn't looked at.
  if (LocalCacheHelper::Read<List<int32_t>>(slot)) return;
  LocalCacheHelper::Write(slot, make<List<int32_t>>(std::vector{1}), 0, 0);
  sdk.LogForAFAndFB(tier);
}

void ChargeItem::JumpToCharge() {
  SCRIPTED(JumpToCharge);
  // A package that is still owned can't be bought again. Such a tap isn't reported either, because
  // it returns before reportTap.
  if (record()->IsPackage() && record()->PackageData->status != kNotOwned) return;
  ChargeManager::Instance()->JumpToCharge(record(), 0, false);
  reportTap(record()->Config->id);
}

// ---- The panels

void ChargePanel::OnCreate() {
  _panelCloseButton->setFeature(FunctionIdEnum::ChargeEntry);
  scroll_->ScrollRect()->movement = eng::ScrollArea::Movement::Clamped;
  const bool isUnderReview = isSwitchedOn("tishen");
  // The order decides: iOS shows both buttons, then the switch hides them again on every platform.
  // Where neither applies they stay as the template has them.
  for (const auto* button : {&_chargeHelperButton, &_contactCustomerButton}) {
    if (eng::engine().options.platform == "ios") button->show(true);
    if (isUnderReview) button->show(false);
  }
}

void ChargePanel::OnEnable() { listen(ChargeEvents::RefreshChargeInfoList, &ChargePanel::Refresh); }

void ChargePanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  ChargeManager::Instance()->RequestChargeInfoList();
  BasePanel::OnShow(data);
  if (SystemConfig::Language == "en" || SystemConfig::Language == "sa")
    PlatformSdkMgr::Instance->LogForAFAndFB("Click_Recharge");
}

void ChargePanel::Refresh() {
  SCRIPTED(Refresh);
  const auto products = ofPlayer<ChargeDataManager>()->ChargeDataSortAndValidList();
  // Compares ids in order, since the records themselves may be new objects. Cards 1, 2, 3 against
  // products 1, 2, 3 are refilled in place; against 1, 3, 2 or a shorter list they are filled
  // anew.
  const auto isFor = [](const ChargeItem* card, const Ref<ChargeData>& product) {
    return card->record()->Config->id == product->Config->id;
  };
  // A finger rests on a card, or a payment for it is being checked: it stays, but it becomes no other product.
  if (std::ranges::equal(_chargeKList->Items<ChargeItem>(), *products, isFor))
    _chargeKList->Refill<ChargeItem>(products);
  else
    _chargeKList->Fill<ChargeItem>(products);
}

void ChargePanel::OnShowChargeHelperPanel() {
  SCRIPTED(OnShowChargeHelperPanel);
  ExtensionUtil::Show(PanelName::ChargeHelper);
}

void ChargePanel::OnContactCustomer() { SCRIPTED(OnContactCustomer); }

}  // namespace ModuleCharge

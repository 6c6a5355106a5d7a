/*
 * Runs the dialog in which a player hands out a red envelope, either a gift whose amount is fixed
 * or one paid from his own diamonds. SetData decides between the two, and isGift() then steers the
 * limits, the coin, the visible buttons and the request that is sent. Changes from the buttons and
 * the keypad go through setMoney and setCount, which limit the number before it is stored and
 * shown. SetData has to run before the form is used, since the type starts as System while no gift
 * is set.
 */
#include "features/guild/envelopes/RedEnvelopeEditView.h"

#include "engine/Rectangle.h"
#include "events/RedEnvelopeEvents.h"
#include "features/guild/RedEnvelopeManager.h"
#include "kernel/Method.h"
#include "tables/item/item_helper.h"
#include "tables/system/global_params_helper.h"
#include "ui/dialogs/numberPanels.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleGuild {
using GameData::global_params_helper;
using GameData::item_helper;

DESCRIBE(RedEnvelopeThemeInputView, RedEnvelopeEditView)

static constexpr int32_t kThemeHint = 20873;

void RedEnvelopeThemeInputView::OnCreate() {
  FilteredInput::OnCreate();
  // The hint is also the text that OnClickSendBtn sends when nothing has been typed.
  SetUp(ExtensionUtil::ToLanguage(kThemeHint), elementOr(global_params_helper::GetEnvelopeDesLimitList(), 1, 0));
}

void centreAmount(eng::Node& row, const eng::Text& amount, std::optional<Vec2>& place) {
  eng::Rectangle& rect = row.makeRect();
  // The place is remembered at the first call and each later shift starts from it; starting from
  // the moved row would add one shift to the next.
  if (!place) place = rect.at();
  // With a label 100 wide and a text of 40, 60 are spare and the row moves 30 to the left. A text
  // wider than its label gives a negative number and moves the row to the right.
  const float spare = ExtensionUtil::GetSize(&amount.node()).x - amount.naturalWidth();
  rect.at({place->x - spare / 2, place->y});
}

// ---- The numbers

RedEnvelopeEditView::Number::Number(RedEnvelopeEditView* view, std::string_view path, int32_t captionId,
                                    void (RedEnvelopeEditView::*set)(double))
    : row(view, path),
      caption(row, "Label_txtbiaoti", captionId),
      label(row, "Label_txtshuzi"),
      keypad(row, "Label_txtshuzi", [=, this] { openNumberPad(label.node(), bind(view, set), bind(view, set)); }),
      minus(row, "Button_jian",
            [=, this] {
              // At 1 the tap does nothing. Plus has no check of its own, because the setter
              // applies the upper limit.
              if (value > 1) (view->*set)(value - 1);
            }),
      plus(row, "Button_jia", [=, this] { (view->*set)(value + 1); }) {}

void RedEnvelopeEditView::Number::show(double newValue, const std::string& text) {
  // The number is kept apart from its text, which may be shortened; the checks and the request
  // read the number.
  value = newValue;
  label->text(text);
}

static double within(const Ref<List<int32_t>>& limits, double value) {
  // The upper bound is raised to the lower one if need be, as std::clamp requires. Limits of 10
  // and 5000 turn 7 into 10 and 9000 into 5000; an empty list gives 0.
  return std::clamp<double>(value, elementOr(limits, 0, 0), std::max(elementOr(limits, 0, 0), elementOr(limits, 1, 0)));
}

double RedEnvelopeEditView::CheckInputMoney(double value) const {
  SCRIPTED(CheckInputMoney, value);
  // The amount of a gift is not the player's to choose, so no limit applies.
  return isGift() ? value : within(global_params_helper::GetManualEnvelopeDiamondLimitList(), value);
}

// As many shares as there are coins, but at least the least number.
double RedEnvelopeEditView::CheckInputCount(double value) const {
  SCRIPTED(CheckInputCount, value);
  // The amount caps the number before the limits do. With 3 coins, limits of 5 and 50 and a wish
  // for 20, the minimum is 3 and the limits raise it to 5.
  return within(isGift() ? global_params_helper::GetEnvelopeNumLimitList()
                         : global_params_helper::GetManualEnvelopeCountLimitList(),
                std::min(value, money_.value));
}

void RedEnvelopeEditView::setMoney(double value) {
  // Raised to 1 before the limits are applied, which then have the last word.
  const double money = CheckInputMoney(std::max(value, 1.0));
  money_.show(money, toText(int64_t(money)));
  showCost(toText(int64_t(money)));
}

void RedEnvelopeEditView::setCount(double value) {
  const double count = CheckInputCount(std::max(value, 1.0));
  count_.show(count, toText(int64_t(count)));
}

// ---- The form

void RedEnvelopeEditView::OnCreate() { costPlace_ = cost_.node().makeRect().at(); }

void RedEnvelopeEditView::OnEnable() {
  // Sending does not close the dialog; it closes when the event for either kind of envelope
  // arrives.
  listen(RedEnvelopeEvents::ACTION_RED_ENVELOPE_EDIT_REQ, &RedEnvelopeEditView::OnClickCloseBtn);
  listen(RedEnvelopeEvents::ACTION_RED_ENVELOPE_MANL_REQ, &RedEnvelopeEditView::OnClickCloseBtn);
  watchPlayer(*this, "send_daily_count", bind(this, &RedEnvelopeEditView::showSentToday));
}

int32_t RedEnvelopeEditView::coin() const {
  constexpr int32_t kDiamonds = 2;
  return isGift() ? int32_t(gift_->coin_id) : kDiamonds;
}

void RedEnvelopeEditView::SetData(int32_t reType, const Ref<PbRedEnvelope>& reData) {
  SCRIPTED(SetData, reType, reData);
  constexpr int32_t kInCoinText = 20874;
  // Without data the envelope is the player's own, whatever type was passed. So after this a type
  // of System comes with a gift, which coin() and the lines below rely on.
  type_ = reData ? reType : int32_t(RedEnvelopeType::Manual);
  gift_ = reData;
  sentToday_.show(!isGift());
  showSentToday();
  const uint32_t money = isGift() ? gift_->total_money : 0, count = isGift() ? gift_->total_count : 0;
  const std::string amount = ExtensionUtil::ToShort(money);
  // An envelope of his own starts at 0 and 0, past the limits; these take effect with the first
  // change through a setter.
  money_.show(money, amount);
  count_.show(count, toText(count));
  money_.keypad->interactable(!isGift());
  money_.minus.show(!isGift());
  money_.plus.show(!isGift());
  const std::string theme = isGift() ? wordsOf(gift_->post_script) : "";
  // Clearing matters when the dialog is used again, or the words of the former envelope would
  // remain.
  theme.empty() ? theme_->ClearInputContent() : theme_->SetInputText(theme);
  showCost(amount);
  coinName_->text(ExtensionUtil::ToLanguage(kInCoinText, item_helper::GetItemName(coin())));
}

void RedEnvelopeEditView::showSentToday() {
  constexpr int32_t kSentToday = 20880;
  sentToday_->text(ExtensionUtil::ToLanguage(kSentToday, PlayerAvatar::Player()->send_daily_count,
                                             global_params_helper::GetManualRedEnvelopeDayLimit()));
}

void RedEnvelopeEditView::showCost(const std::string& amount) {
  costText_->text(amount);
  costIcon_->SetIcon(item_helper::GetIcon(coin()));
  // Has to follow the new text, whose width it measures.
  centreAmount(cost_.node(), *costText_, costPlace_);
}

void RedEnvelopeEditView::OnClickSendBtn() {
  SCRIPTED(OnClickSendBtn);
  std::string theme = theme_->GetInputText();
  if (theme.empty()) theme = ExtensionUtil::ToLanguage(kThemeHint);
  // For a gift the request names the envelope and leaves out the amount; for one of his own the
  // amount is sent and there is no envelope to name yet.
  if (isGift())
    RedEnvelopeManager::Instance()->RedEnvelopeEditReq(gift_->envelope_dbid, theme, int32_t(count_.value));
  else
    RedEnvelopeManager::Instance()->RedEnvelopeManualReq(int32_t(money_.value), int32_t(count_.value), theme);
}

}  // namespace ModuleGuild

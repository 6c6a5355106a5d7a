/*
 * Runs the page on which a couple buy gift boxes for each other and draw the gifts. The panel asks
 * the server for the boxes and the partner's looks when it is shown and when the marriage changes;
 * the answers land in MarryData, and an event makes the panel pass them to the view, which
 * redraws. Clicks only send requests: after a purchase or a draw the view asks for the boxes
 * again, so the buttons follow the server's answer and not the click. Opening the view also renews
 * a weekly stamp in the local cache.
 */
#include "features/marriage/couple/MarryPandoraPanel.h"

#include "common/TessikUtils.h"
#include "core/time/TessikTimeUtil.h"
#include "engine/Rectangle.h"
#include "features/functions/Function.h"
#include "features/functions/FunctionIdEnum.h"
#include "kernel/Method.h"
#include "storage/remembered/LocalCacheHelper.h"
#include "tables/item/item_reward_helper.h"
#include "ui/dialogs/questions.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/SystemInfoManager.h"
#include "ui/widgets/lists/ItemListGrid.h"
#include "ui/widgets/restingButtons.h"
#include "world/player/ofPlayer.h"

namespace ModuleMarry {
using GameData::item_reward_helper;

DESCRIBE(MarryPandoraView, MarryPandoraPanel)

constexpr int32_t kNoBoxText = 40098;

// ---- The stamp of the week in which he has looked at his boxes

static void stampWeek() {
  constexpr int32_t kDays = 7;
  const auto stored = LocalCacheHelper::Read<List<std::string>>(LocalName::MarryPandora);
  const std::string lastStamp = stored && stored->size() > 0 ? (*stored)[0] : "";
  // A stamp that can't be parsed counts as the smallest date, which is far more than a week ago,
  // so a new one gets written.
  const Date last = Date::tryParse(lastStamp, "yyyyMMdd").value_or(Date::smallest());
  const Date today = TessikTimeUtil::GetServerDateTime().date();
  // The stamp moves on only after seven full days, and only for a married player. With 20240101
  // stored, a visit on 7 January is 6 days later and changes nothing; one on 8 January is 7 days
  // later and stores 20240108.
  if ((today - last).totalDays() < kDays || !ofPlayer<MarryData>()->IsMarried()) return;
  const std::string stamp = today.format("yyyyMMdd");
  LocalCacheHelper::Write(LocalName::MarryPandora, make<List<std::string>>(std::vector{stamp}), 0, 0);
}

// ---- The boxes

void MarryPandoraView::OnCreate() {
  constexpr float kToTheRight = 35;
  constexpr int32_t kDailyText = 40096;
  for (const Gift* gift : {&dailyGift_, &onceGift_}) whileResting(*gift->button.button, [this] { sayWhyResting(); });
  whileResting(*buy_, [this] { sayWhyResting(); });
  eng::Rectangle& place = dailyScroll_.node().makeRect();
  // The shift is added to the present position, so it must run once for each view. In OnEnable the
  // list would wander 35 further to the right at every opening.
  place.at(place.at() + Vec2(kToTheRight, 0));
  dailyScroll_->ScrollRect()->enabled(false);
  if (const auto row = ofPlayer<MarryData>()->GetPandoraBoxData())
    dailyTitle_->text(ExtensionUtil::ToLanguage(kDailyText, row->days()));
}

void MarryPandoraView::OnEnable() {
  stampWeek();
  // Checked after stampWeek, so that a notice that depends on the stamp already finds this visit
  // in it.
  GameData::Function::CheckNotice(FunctionIdEnum::MarryPandora);
  listen(MarrySystemEvents::ACTION_MARRIAGE_BUY_BOX, &MarryPandoraView::askForBoxes);
  listen(MarrySystemEvents::ACTION_MARRIAGE_GET_BOX, &MarryPandoraView::askForBoxes);
  listen(MarrySystemEvents::MYSELF_MARRIAGE_STATUS_CHANGED, &MarryPandoraView::showAll);
  showAll();
}

// The answer to a purchase or a draw isn't used to patch the shown state. The whole box is asked
// for again, and its answer comes back through MarryPandoraPanel::onBoxes.
void MarryPandoraView::askForBoxes() { MarryManager::Instance()->MarriageGetBoxInfo(); }

void MarryPandoraView::showAll() {
  SetModelData(ofPlayer<MarryData>()->modelInfo);
  SetBoxData(ofPlayer<MarryData>()->boxInfo);
}

void MarryPandoraView::SetModelData(const Ref<PbModelInfo>& partner) {
  SCRIPTED(SetModelData, partner);
  _modelInfo = partner;
  partner_.showPartner(partner);
}

void MarryPandoraView::SetBoxData(const Ref<PbBoxInfo>& boxes) {
  SCRIPTED(SetBoxData, boxes);
  _boxInfo = boxes;
  showGifts();
  showDays();
  // Buying depends on the marriage alone, not on a box: the player buys for the partner, whatever
  // he holds himself.
  setUsable(*buy_, ofPlayer<MarryData>()->IsMarried());
}

void MarryPandoraView::Gift::show(bool hasBox, uint32_t drawn) const {
  constexpr int32_t kDraw = 50006, kDrawn = 53227;
  // A gift waits only if there is a box, nothing has been drawn and the player is married. With a
  // box and drawn at 1, the label says drawn, the button rests and the dot is gone. Without a box
  // the button rests too, but the label still says draw.
  const bool waits = hasBox && drawn == 0 && ofPlayer<MarryData>()->IsMarried();
  label->text(ExtensionUtil::ToLanguage(hasBox && !waits ? kDrawn : kDraw));
  setUsable(*button.button, waits);
  button.dot.show(waits);
}

// With a box, the label says that the gift is drawn.
void MarryPandoraView::sayWhyResting() const {
  constexpr int32_t kNotMarriedTip = 33223;
  if (!ofPlayer<MarryData>()->IsMarried())
    SystemInfoManager::Instance()->Show(kNotMarriedTip);
  else if (!hasBox())
    TessikUtils::FloatTips(kNoBoxText);
}

void MarryPandoraView::showGifts() const {
  // hasBox() also guards the pointer: _boxInfo may be null, and then 0 is passed without reading
  // it.
  onceGift_.show(hasBox(), hasBox() ? _boxInfo->once_get : 0);
  dailyGift_.show(hasBox(), hasBox() ? _boxInfo->daily_get : 0);
  const auto row = ofPlayer<MarryData>()->GetPandoraBoxData();
  if (!row) return;
  // Only the first stack of the reward is named, as its count followed by its name. An empty
  // reward leaves the label as it was.
  if (const auto once = item_reward_helper::ofPlayer(row->total_reward()); once->size() > 0)
    onceItem_->text(toText((*once)[0]->StackCount()) + (*once)[0]->Name());
  const auto daily = item_reward_helper::ofPlayer(row->everyday_reward());
  std::vector<Ref<ItemListData>> cells;
  for (const auto& stack : *daily) cells.push_back(ItemListData::GetItemListData(stack, PanelName::MarryPandora));
  dailyScroll_.show(!cells.empty());
  // Filled even when there are no cells, so that no items of an earlier filling remain in the
  // hidden list.
  dailyItems_->Fill<ItemListGrid>(cells);
}

void MarryPandoraView::showDays() const {
  constexpr int32_t kHasBoxText = 40100, kOwnText = 40097, kPartnersText = 40104, kDaysText = 40086;
  const auto marriage = ofPlayer<MarryData>();
  const auto own = marriage->daysOfBox(_boxInfo ? _boxInfo->gain_time : 0);
  const auto partners = marriage->daysOfBox(_boxInfo ? _boxInfo->fere_gain_time : 0);
  // The hint follows the player's own box only; the partner's box changes just its own line.
  // Without a box, the lines below show 0 days.
  hint_->text(ExtensionUtil::ToLanguage(own ? kHasBoxText : kNoBoxText));
  ownDays_->text(ExtensionUtil::ToLanguage(kOwnText) + ExtensionUtil::ToLanguage(kDaysText, own.value_or(0)));
  partnersDays_->text(ExtensionUtil::ToLanguage(kPartnersText) +
                      ExtensionUtil::ToLanguage(kDaysText, partners.value_or(0)));
}

void MarryPandoraView::buy() {
  constexpr int32_t kTitle = 61, kQuestion = 40135, kDiamonds = 15;
  const auto marriage = ofPlayer<MarryData>();
  const auto row = marriage->GetPandoraBoxData();
  if (!row) return;
  // The name comes from the partner's looks if they have arrived, else from the marriage data, so
  // the question can be asked before the looks are there.
  const std::string name = _modelInfo               ? _modelInfo->name.str()
                           : marriage->marriageInfo ? marriage->marriageInfo->fere_name.str()
                                                    : "";
  askIfSure({.title = kTitle,
             .text = ExtensionUtil::ToLanguage(kQuestion, row->price(), ExtensionUtil::ToLanguage(kDiamonds), name),
             .onSure = [] { MarryManager::Instance()->MarriageBuyBox(); }});
}

// ---- The panel

void MarryPandoraPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  // Listening starts before SetData sends the queries, so no answer can come before there is
  // someone to hear it.
  listen(MarrySystemEvents::ACTION_MARRIAGE_GET_BOX_INFO, &MarryPandoraPanel::onBoxes);
  listen(MarrySystemEvents::ACTION_MARRIAGE_QUERY_MODEL_INFO, &MarryPandoraPanel::onModel);
  listen(MarrySystemEvents::MYSELF_MARRIAGE_STATUS_CHANGED, &MarryPandoraPanel::askAboutCouple);
  SetData(data);
  BasePanel::OnShow(data);
}

void MarryPandoraPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  askAboutCouple();
  BasePanel::SetData(data);
}

// Also when he marries while the page is open.
void MarryPandoraPanel::askAboutCouple() {
  MarryManager::Instance()->MarriageGetBoxInfo();
  // A partner id of 0 means that there is none, and then no looks are asked for. The boxes are
  // asked for either way.
  if (const uint64_t partner = ofPlayer<MarryData>()->partner())
    MarryManager::Instance()->MarriageQueryModelInfo(partner);
}

}  // namespace ModuleMarry

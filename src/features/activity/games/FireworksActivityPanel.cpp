/*
 * Sells a firework in a chosen number, shows in bubbles what it may bring, and lists what others
 * have won. SetData picks the open activity, Reset clears the wins and the count, and showGoods
 * draws the goods. _price is the price as last shown and priceNow() the one that holds at present;
 * the purchase and takeOtherGoods rely on that difference to notice a change. The purchase goes
 * through the mall, and the wins are asked for by a timer and come back as an event.
 */
#include "features/activity/games/FireworksActivityPanel.h"

#include "core/ExtensionUtil.h"
#include "events/ActivityEvents.h"
#include "events/MallEvents.h"
#include "features/activity/ActivityDataManager.h"
#include "features/activity/ActivityManager.h"
#include "features/character/playerNames.h"
#include "features/functions/FunctionIdEnum.h"
#include "features/mall/MallManager.h"
#include "kernel/Method.h"
#include "kernel/numbers.h"
#include "tables/activity/festivalHelpers.h"
#include "tables/item/item_helper.h"
#include "ui/dialogs/numberPanels.h"
#include "ui/dialogs/questions.h"
#include "ui/kit/placing.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/SystemInfoManager.h"
#include "ui/tips/SystemInfoUtil.h"
#include "ui/tips/ToolTipsManager.h"
#include "ui/widgets/restingButtons.h"
#include "world/player/ofPlayer.h"

namespace ModuleActivity {

DESCRIBE(FireworksRewardItem, FireworksActivityPanel)

void FireworksActivityPanel::OnEnable() {
  constexpr int32_t kRecordsMs = 3000;
  listen(ActivityEvents::FIREWORKS_RECORD_UPDATE, &FireworksActivityPanel::OnFireworksBoardResp);
  listen(MallEvents::MALL_INFO_UPDATE, &FireworksActivityPanel::takeOtherGoods);
  startTimer(0, kRecordsMs, &FireworksActivityPanel::QueryBoardRecord);
}

void FireworksActivityPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  SetData(data);
  BasePanel::OnShow(data);
}

void FireworksActivityPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  const int32_t function = FunctionIdEnum::Fireworks;
  // The activity is found by its fixed function id; the data passed in plays no part in that.
  const auto open = firstOpenOf(ofPlayer<ActivityDataManager>()->GetActivityDicByFunctionId(function));
  // If none is open, the one from before is kept and drawn. Buying and asking for records check
  // IsOpen themselves.
  if (open) _activity = cast<FireworksActivity>(open);
  if (_activity) Reset();
  BasePanel::SetData(data);
}

void FireworksActivityPanel::Reset() {
  SCRIPTED(Reset);
  wins_.reset();
  // Set before showGoods, because the total drawn there is the price times this count.
  count_.reset(1, MAX_NUM);
  showGoods();
}

void FireworksActivityPanel::showGoods() {
  const auto firework = _activity->FireworkItem();
  firework_->SetItemData(firework ? firework->ItemID() : 0);
  _price = priceNow();
  // priceNow gives 0 for an empty price list, so a price above 0 also proves that begin() points
  // to an entry. The entry's key is the currency and its value the amount.
  if (_price > 0) currency_->SetIcon(GameData::item_helper::GetIcon(_activity->FireworkPrice()->begin()->key));
  showPrice();
  const auto rewards = _activity->ActivityRewardList();
  // Goes through all the places and not just the rewards, so that places left from a longer list
  // are hidden. With 5 rewards, bubbles 0 to 4 are shown and the others are not; rewards beyond
  // kBubbles have no place.
  for (int32_t i = 0; i < kBubbles; i++) {
    eng::Node* bubble = eng::findOrGrow(*bubbles_, "Container_paopao" + toText(i));
    if (!bubble) continue;
    bubble->active(i < int32_t(rewards->size()));
    if (i < int32_t(rewards->size()))
      bubble->getOrAdd<FireworksRewardItem>()->SetData(cast<FireworksReward>((*rewards)[i]));
  }
}

// ---- The purchase

int64_t FireworksActivityPanel::priceNow() const {
  const auto price = _activity->FireworkPrice();
  return price->size() > 0 ? price->begin()->value : 0;
}

// The mall has new prices, or the world's level chooses another firework.
void FireworksActivityPanel::takeOtherGoods() {
  if (!_activity) return;
  // Kept first, since showGoods overwrites _price.
  const int64_t before = _price;
  showGoods();
  // He may be about to press the button with the old price in mind, so it rests after a change. At
  // an unchanged price it stays as it was.
  if (_price != before) restUntilNoticed(*buy_);
}

void FireworksActivityPanel::showPrice() { total_->text(ExtensionUtil::ToShort(_price * count_.value())); }

// The number pad hands over a double, of which the whole part is taken: 7.9 becomes 7. The bounds
// were given to count_ in Reset.
void FireworksActivityPanel::chooseCount(double count) { count_.choose(trunc64(count)); }

void FireworksActivityPanel::OnInputBuyNum() {
  SCRIPTED(OnInputBuyNum);
  openNumberPad(typeCount_.node(), bind(this, &FireworksActivityPanel::chooseCount), nullptr);
}

void FireworksActivityPanel::OnBuyButton() {
  SCRIPTED(OnBuyButton);
  constexpr int32_t kClosed = 33775;
  const auto firework = _activity ? _activity->FireworkItem() : nullptr;
  if (!firework || !_activity->IsOpen(false)) return SystemInfoManager::Instance()->Show(kClosed);
  // Keeps the firework that was on offer at the click, but reads the count when it runs.
  const auto buy = [=, this] {
    MallManager::Instance()->RequireBuyMallItem(firework->Version(), firework->Id(), firework->ItemID(),
                                                double(count_.value()));
  };
  // atThisPrice returns a function, and the last pair of brackets calls it at once. It gets the
  // price on display, a way to read the present one, the purchase, and a redraw of the goods for
  // the case that the two differ.
  atThisPrice(_price, [this] { return priceNow(); }, buy, [this] { takeOtherGoods(); })();
}

// ---- Others' wins

void FireworksActivityPanel::QueryBoardRecord() {
  SCRIPTED(QueryBoardRecord);
  // After the end no new wins are asked for, although the timer goes on.
  const bool hasEnded = !_activity || !_activity->IsOpen(false);
  if (!hasEnded && !server_.isSilent()) ActivityManager::Instance()->RequestFireworksRecord();
}

void FireworksActivityPanel::OnFireworksBoardResp(const Ref<PbFireworkBoardList>& list) {
  SCRIPTED(OnFireworksBoardResp, list);
  constexpr int32_t kWin = 33766, kLuckyWin = 33767;
  std::vector<std::string> lines;
  for (const auto& win : list->boards) {
    const bool isLucky = GameData::fireworks_helper::IsLuckyItem(int32_t(win->item_id));
    // In the order in which the text uses them: name, item, number. Both sentences, for lucky and
    // other wins, take the same three.
    const std::vector<Value> values{plainName(win->avatar_name_bytes), win->item_id, win->item_count};
    lines.push_back(SystemInfoUtil::GenerateContentBySystemInfoId(isLucky ? kLuckyWin : kWin, values).str());
  }
  wins_.show(lines);
}

// ---- A bubble

void FireworksRewardItem::SetData(const Ref<FireworksReward>& reward) {
  SCRIPTED(SetData, reward);
  _data = reward;
  GetFireworkRewardParticle();
}

void FireworksRewardItem::GetFireworkRewardParticle() {
  SCRIPTED(GetFireworkRewardParticle);
  // showGoods runs at every change in the mall. Without this check each of these would load the
  // effect again and start it from the beginning.
  if (resource_ == _data->resource()) return;
  resource_ = _data->resource();
  // A reward without an effect must also remove the one from the reward before.
  if (resource_.empty()) return effect_.clear();
  effect_.load(resource_ + ".prefab", [this](eng::Node* effect) {
    // The loader may hand over null, and then the bubble stays without an effect.
    if (effect) place(*effect);
  });
}

void FireworksRewardItem::place(eng::Node& effect) {
  // The parent comes first, because scale, position and filling are all relative to it.
  effect.parent(&node(), false);
  effect.localScale(Vec3::one);
  effect.localPos({});
  fillParent(effect);
  effect.getOrAdd<KParticle>()->Play(true, true);
}

void FireworksRewardItem::OnShowTip() {
  SCRIPTED(OnShowTip);
  if (_data) ToolTipsManager::Instance()->ShowTip(PanelName::ItemToolTips, _data->ItemId());
}

}  // namespace ModuleActivity

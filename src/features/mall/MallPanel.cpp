/*
 * Shows the mall as tabs, sub types and a list of offers. Opening it, changing the tab, a new
 * level and news of the table all end in refresh, which settles the sub type and lets fillGoods
 * fill the list. Of the place to show, the panel keeps three indexes; the goods belong to
 * MallDataManager, which has to list them before they can appear. When a count changes, the entry
 * concerned redraws just the number left.
 */
#include "features/mall/MallPanel.h"

#include "core/ExtensionUtil.h"
#include "core/Global.h"
#include "events/MallEvents.h"
#include "features/functions/Function.h"
#include "features/functions/function_helper.h"
#include "features/mall/MallDataManager.h"
#include "features/mall/MallManager.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "tables/combat/levelHelpers.h"
#include "tables/item/item_helper.h"
#include "tables/shop/mall_helper.h"
#include "tables/system/GlobalParams.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/ToolTipsManager.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleMall {

using GameData::function_helper;

DESCRIBE(MallGoodsCell, MallListItem, MallSubTypeListItem, MallPanel)

MallDataManager& mall() { return *ofPlayer<MallDataManager>(); }

void openOffer(const MallItemData& goods) {
  ToolTipsManager::Instance()->ShowItemTip(make<MallDataInfo>(goods.Id()), PanelName::Mall, EquipTipShowType::Compare);
}

// ---- An offer

void MallGoodsCell::showGoods(const Ref<MallItemData>& goods) {
  prepare();
  // Kept for OnClickHandler, which finds the offer again by the MallId in it.
  stack_ = make<MallDataInfo>(goods->Id());
  icon_->SetIcon(goods->Icon());
  showQuality(goods->Quality());
  boundMark_.show(goods->IsBind());
  stars_.show(false);
  showLeft(*goods);
}

void MallGoodsCell::showLeft(const MallItemData& goods) {
  constexpr int32_t kLeft = 17207, kSoldOut = 17219;
  // A stock of 0 means no limit, and the text stays empty.
  const bool isLimited = goods.StockNum() > 0;
  // With a stock of 5 and 3 bought, it tells 2 of 5; from 5 bought on, it says sold out. "< 1"
  // also covers a count above the stock.
  showCount(isLimited ? ExtensionUtil::ToLanguage(goods.left() < 1 ? kSoldOut : kLeft, goods.left(), goods.StockNum())
                      : "");
}

void MallGoodsCell::OnClickHandler() {
  SCRIPTED(OnClickHandler);
  // Does nothing when the stack isn't an offer, or when the offer is no longer listed.
  if (const auto offer = cast<MallDataInfo>(stack_))
    if (const auto goods = mall().MallDataDict->entries.get(offer->MallId)) openOffer(*goods);
}

void MallListItem::OnEnable() {
  listen(MallEvents::MALL_BOUGHT_NUM_UPDATE, &MallListItem::OnBoughtNumUpdate);
  // Redraws the whole entry, and so tests the offer's condition again.
  watchPlayer(*this, "vip_right_level", bind(this, &MallListItem::Refresh));
}

void MallListItem::OnBoughtNumUpdate(int32_t mallId) {
  // The event reaches the other entries, too, so each one picks out its own offer; an entry may
  // also be empty.
  if (!record() || record()->Id() != mallId) return;
  if (const auto goods = mall().MallDataDict->entries.get(mallId)) cell_->showLeft(*goods);
}

void MallListItem::OnPointerClick(eng::PointerEvent* event) {
  SCRIPTED(OnPointerClick, event);
  KListItemBase::OnPointerClick(event);
  if (record()) openOffer(*record());
}

void MallListItem::Refresh() {
  constexpr int32_t kDiscountText = 17218;
  Visible(bool(record()));
  if (!record()) return;
  const MallItemData& goods = *record();
  // An offer without a condition is open to him; otherwise 0 is the result that lets him buy.
  const bool isAllowed =
      !goods.Condition() || PlayerAvatar::Player()->CheckLimitWithIntIntDictionary(goods.Condition(), false) == 0;
  cell_->showGoods(record());
  _itemName->text(isAllowed ? goods.ColorName() : goods.Name());
  _discountContainer.show(goods.Discount > 0);
  // The text takes tenths: a Discount of 0.8 is passed as 8.
  _discountLabel->text(ExtensionUtil::ToLanguage(kDiscountText, goods.Discount * 10));
  // Reset first, since Refresh runs again on the same entry; showPrice turns the price on when
  // there is one.
  _priceContainer.show(false);
  _conditionLabel.show(!isAllowed);
  if (isAllowed)
    showPrice();
  else
    _conditionLabel->text(GameData::player_condition_helper::GetLimitTipsByIntDictionary(goods.Condition()));
}

// There is one icon and one label, so of several currencies the last one stays. A price of 0, or
// none, shows the text of the offer's row instead.
void MallListItem::showPrice() {
  int64_t price = 0;
  for (const auto prices = record()->BuyPrice(); const auto& [currency, amount] : *prices) {
    price = amount;
    _priceIcon->SetIcon(GameData::item_helper::GetIcon(currency));
    _priceLabel->text(toText(amount));
  }
  _priceContainer.show(price > 0);
  _conditionLabel.show(price == 0);
  if (price == 0)
    _conditionLabel->text(ExtensionUtil::ToLanguage(GameData::mall_helper::GetConfig(record()->Id())->disc()));
}

// ---- A sub type

void MallSubTypeListItem::ShowSelected(bool selected) {
  const auto icons = GlobalParams::GetMallsSubTypeImage(record());
  // The first icon is for the plain state, the second for the selected one. With fewer than two,
  // the icon stays as it was.
  if (icons && icons->size() >= 2) _subTypeIcon->SetIcon(parse<int32_t>((*icons)[selected ? 1 : 0]));
}

// ---- The mall

int32_t MallPanel::GetMarketType(int32_t tabIndex) {
  SCRIPTED_STATIC(MallPanel, GetMarketType, tabIndex);
  using T = MarketType;
  // The place in this array is the tab's index, so its order must match that of the tabs: tab 4 is
  // CrossManorMall. An index outside, such as -1 or 8, falls back to the first type.
  static constexpr int32_t kTypes[]{
      T::LimitedBuyWeeklyMall, T::DiamondMall,     T::BindDiamondMall,        T::HonorMall,
      T::CrossManorMall,       T::BlackMarketMall, T::SeasonCrossBuyBackMall, T::SeasonMunitionsMall};
  return tabIndex >= 0 && size_t(tabIndex) < std::size(kTypes) ? kTypes[tabIndex] : kTypes[0];
}

void MallPanel::OnCreate() {
  // Hidden until OnMallTabChange shows the one that belongs to the tab.
  for (int32_t i = 0; i < titles_->childCount(); i++) titles_->child(i)->active(false);
  _mallSubTypeScrollView->ScrollRect()->vertical = false;
}

void MallPanel::OnEnable() {
  listen(MallEvents::MALL_INFO_UPDATE, &MallPanel::refresh);
  watchPlayer(*this, "level", bind(this, &MallPanel::onLevelChange));
}

void MallPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  SetData(data);
  mall().UpdateMallData(false);
  // The answer leads to the query for the counts and, if the versions differ, to MALL_INFO_UPDATE,
  // on which this panel refreshes.
  MallManager::Instance()->RequireMallVersion(GameData::mall_helper::GetClientVersion());
  BasePanel::OnShow(data);
}

// Takes a function, a plain tab index, or something else, which opens the first tab.
void MallPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  constexpr int32_t kMallFunctions[]{69, 70};
  int32_t place[3]{};  // tab, sub type, offer
  if (const auto function = cast<GameData::function>(data.object())) {
    const auto arguments = function_helper::GetFunctionArgs(function);
    place[0] = function->tab();
    // Exactly three arguments replace the function's own tab: 2, 1 and 5 open tab 2, the sub type
    // at place 1 and the offer at place 5. Another number of them is ignored.
    if (arguments && arguments->size() == std::size(place)) {
      for (size_t i = 0; i < std::size(place); i++) place[i] = parse<int32_t>((*arguments)[i]);
      // Used up, so that the next opening by this function doesn't jump to the same offer again.
      function_helper::ClearFunctionArgs(function);
    }
  } else if (data.kind() == Kind::Int32) {
    place[0] = data.to<int32_t>();
  }

  OnMallTabChange(place[0], place[1], place[2]);
  mall().SetMallPanelOpened(GetMarketType(_curMallIndex));
  // Follows SetMallPanelOpened, because a red dot depends on whether he has looked.
  for (const int32_t function : kMallFunctions) GameData::Function::CheckNotice(function);
  BasePanel::SetData(data);
}

void MallPanel::OnMallTabChange(int32_t tabIndex, int32_t subIndex, int32_t selectIndex) {
  SCRIPTED(OnMallTabChange, tabIndex, subIndex, selectIndex);
  // Set before refresh, which reads all three.
  _curMallIndex = tabIndex;
  _curSubIndex = subIndex;
  _curSelectIndex = selectIndex;
  for (int32_t i = 0; i < titles_->childCount(); i++) titles_->child(i)->active(i == tabIndex);
  _mallBaseInfo->SetData(GetMarketType(tabIndex));
  refresh();
}

void MallPanel::onLevelChange() {
  // What is listed depends on the level, so the listing comes before the redraw.
  mall().UpdateMallData(false);
  refresh();
}

// The goods of sub type 0 need no choice.
void MallPanel::refresh() {
  const auto listed = mall().MallSubTypeDict->entries.get(GetMarketType(_curMallIndex));
  const std::vector<int32_t> subTypes = listed ? listed->items : std::vector<int32_t>();
  // Sub types 1 and 2 give a choice; 0 and 1 give none, and the goods of 0 are shown. A type with
  // nothing listed has no choice either and ends with an empty list.
  const bool hasChoice = !subTypes.empty() && std::ranges::find(subTypes, 0) == subTypes.end();
  _mallSubTypeList->Fill<MallSubTypeListItem>(hasChoice ? subTypes : std::vector<int32_t>());
  if (!hasChoice) return fillGoods(0);
  // This is a place in the list, not a sub type: with sub types 3 and 7, place 1 means 7. A place
  // outside becomes 0.
  const int32_t chosen = _curSubIndex >= 0 && size_t(_curSubIndex) < subTypes.size() ? _curSubIndex : 0;
  _mallSubTypeList->SelectedIndex(chosen);
  fillGoods(subTypes[size_t(chosen)]);
}

void MallPanel::onSubTypeChosen(int32_t index) {
  fillGoods(static_cast<MallSubTypeListItem*>(_mallSubTypeList->Item(index))->record());
}

void MallPanel::fillGoods(int32_t subType) {
  std::vector<Ref<MallItemData>> shown;
  if (const auto offers = mall().goodsOf(GetMarketType(_curMallIndex), subType))
    for (const auto& goods : *offers) {
      const int32_t season = GameData::mall_helper::GetConfig(goods->Id())->season_show();
      // 0 is shown at any time, 1 only while the season is open, and other values not at all.
      if (season == 0 || (season == 1 && Global::IsSeasonOpenAtDay())) shown.push_back(goods);
    }
  _mallList->Fill<MallListItem>(shown);
  // 0 means that no particular offer was asked for. The jump needs the filled list, so it comes
  // last.
  if (_curSelectIndex <= 0) return;
  _mallList->SelectedIndex(_curSelectIndex);
  _mallScrollView->JumpToSelectedIndex(_curSelectIndex);
}

}  // namespace ModuleMall

/*
 * Runs the hunt's main panel with its draws and its shop, the view of great prizes, and the depot.
 * The main panel gets a function as its data, finds the lottery that belongs to it, and hands this
 * to whichever tab is chosen. The depot is a panel of its own, which rebuilds its cells from the
 * bag when it opens and when the bag's events call for it. Its buttons send requests and leave the
 * cells alone.
 */
#include "features/welfare/hunt/LotteryPanel.h"

#include "events/BagEvents.h"
#include "features/functions/Function.h"
#include "features/functions/function_helper.h"
#include "features/functions/FunctionIdEnum.h"
#include "features/welfare/hunt/LotteryBuyKeyPanel.h"
#include "items/BagManager.h"
#include "kernel/Method.h"
#include "tables/system/global_params_helper.h"
#include "ui/kit/lists/centredLists.h"
#include "ui/panels/PanelName.h"
#include "world/player/ofPlayer.h"

namespace ModuleLottery {
using GameData::Function;

DESCRIBE(LotteryGreateItem, LotteryGreateView, LotteryPanel, LotteryDepotGrid, LotteryDepotPanel)

// ---- The great prizes

void LotteryGreateItem::Refresh() {
  cell_->SetItemDataWithBaseItemInfo(record());
  name_->text(record() ? record()->ColorName() : "");
}

constexpr int32_t kGreatColumns = 4, kGreatRows = 4;

void LotteryGreateView::OnCreate() {
  // Both sizes are measured once, before Show changes any height. Measured there, the back would
  // grow at each showing.
  width_ = list_.node().makeRect().width();
  backHeight_ = back_->makeRect().height();
  scroll_->ScrollRect()->movement = KScrollRect::Movement::Clamped;
  layOutCentredGrid(*list_, *scroll_, kGreatColumns, 0);
}

void LotteryGreateView::Show(const Ref<Lottery>& lottery) {
  SCRIPTED(Show, lottery);
  const auto prizes = lottery->greateRewardList();
  // Rounds up to whole rows: 4 prizes take one, 9 take three. None gives -1 / 4 = 0 and so still
  // one row; 20 would need five, but the window stops at four and the rest is scrolled to.
  const int32_t rows = std::clamp((int32_t(prizes->size()) - 1) / kGreatColumns + 1, 1, kGreatRows);
  const float rowHeight = list_->ItemSize().y, height = rowHeight * float(rows);
  window_->makeRect().setHeight(height);
  // The back was laid out around a single row, so it grows by the rows after the first: with three
  // rows, by two row heights.
  back_->makeRect().setHeight(backHeight_ + height - rowHeight);
  // The view is used again for other lotteries and would otherwise open where the last one was
  // left.
  scroll_->ResetContentPosition();
  list_->SetContentMinSize({width_, height});
  list_->Fill<LotteryGreateItem>(prizes);
}

void LotteryGreateView::OnClose() {
  SCRIPTED(OnClose);
  Visible(false);
}

// ---- The hunt

enum LotteryTab : int32_t { kDraws, kShop };

void LotteryPanel::OnCreate() {
  constexpr int32_t kDrawTab = 13244, kShopTab = 57339;
  tabs_->SetLabels({ExtensionUtil::ToLanguage(kDrawTab), ExtensionUtil::ToLanguage(kShopTab)});
  _runView->onShowGreateButtonClick.AddListener(bind(this, &LotteryPanel::OnShowGreateButtonClick));
}

// Does nothing when there is no list of hunts. Opening and closing both go through it, so they
// cover the same set.
template<class Do> static void forEachHunt(Do act) {
  if (const auto hunts = GameData::function_helper::GetTabList(FunctionIdEnum::Lottery, false))
    for (const auto& hunt : *hunts) act(hunt->id());
}

void LotteryPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  forEachHunt([](int32_t hunt) { Function::CheckNotice(hunt); });
  SetData(data);
  BasePanel::OnShow(data);
}

void LotteryPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  const auto all = ofPlayer<LotteryDataManager>();
  const auto feature = cast<GameData::function>(data.object());
  // Null when the data is no function; the tabs still switch then, but neither view is filled.
  _lotteryData = feature ? all->GetLotteryDataByFunctionId(feature->id()) : nullptr;
  // The prizes of the lottery shown before mustn't stay open over the new one.
  _greateView.show(false);
  if (_lotteryData) all->LookedLotteryFunctionId = _lotteryData->functionId;
  tabs_->SelectIndex(kDraws);
  // Called by hand as well, so that the new lottery is shown even if the draws were already the
  // chosen tab.
  OnSelectedIndexChanged(tabs_.get(), kDraws);
  BasePanel::SetData(data);
}

void LotteryPanel::OnSelectedIndexChanged(KToggleGroup* group, int32_t index) {
  SCRIPTED(OnSelectedIndexChanged, group, index);
  _runView.show(index == kDraws);
  _mallView.show(index == kShop);
  if (index == kDraws && _lotteryData) _runView->Show(_lotteryData);
  if (index == kShop && _lotteryData) _mallView->SetData(_lotteryData->marketType);
}

void LotteryPanel::OnShowGreateButtonClick() {
  SCRIPTED(OnShowGreateButtonClick);
  _greateView.show(true);
  _greateView->Show(_lotteryData);
}

void LotteryPanel::OnClose() {
  SCRIPTED(OnClose);
  forEachHunt([](int32_t hunt) { Function::CloseNotice(hunt); });
  // Comes after the loop, so that the notice of the whole is judged once those of the single hunts
  // are closed.
  Function::CheckNotice(FunctionIdEnum::Lottery);
  BasePanel::OnClose();
}

void LotteryPanel::DisableCanvas() {
  SCRIPTED(DisableCanvas);
  BasePanel::DisableCanvas();
  // The depot is a separate panel on another layer and wouldn't go away along with this one.
  ExtensionUtil::Close(PanelName::LotteryDepot);
}

// ---- The depot

LotteryDepotGrid::LotteryDepotGrid() : Base({BagType::LotteryDepot, PanelName::LotteryDepot, EquipTipShowType::Have}) {}

void LotteryDepotGrid::Refresh() {
  SCRIPTED(Refresh);
  itemGrid_->SetItemDataWithBaseItemInfo(record());
}

void LotteryDepotPanel::OnEnable() {
  listen(BagEvents::Init, &LotteryDepotPanel::OnBagInit);
  listen(BagEvents::Update, &LotteryDepotPanel::OnBagUpdate);
}

void LotteryDepotPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  RefreshGrid(true);
  BasePanel::OnShow(data);
}

// The event tells of other bags too. A refill passes false, so the list isn't reset as it is when
// the panel opens.
void LotteryDepotPanel::OnBagInit(int32_t bagType) {
  if (bagType == BagType::LotteryDepot) RefreshGrid(false);
}

void LotteryDepotPanel::RefreshGrid(bool isReset) {
  SCRIPTED(RefreshGrid, isReset);
  constexpr int32_t kCellsInFrame = 6;
  std::vector<Ref<BaseItemInfo>> cells;
  // Makes a cell for each place, null where nothing lies. The max keeps a negative count from
  // turning into an enormous size_t.
  cells.resize(size_t(std::max(0, GameData::global_params_helper::GetLotteryDepotMaxCellCount())));
  const auto stacks = BagDataManager::ofPlayer(BagType::LotteryDepot)->GetAllItemList();
  for (const auto& stack : *stacks)
    if (const size_t place = size_t(stack->GridPosition()) - 1; place < cells.size()) cells[place] = stack;
  cells_->SetDataList<LotteryDepotGrid>(cells, isReset, kCellsInFrame);
}

void LotteryDepotPanel::OnOneKeyMoveButton() {
  SCRIPTED_STATIC(LotteryDepotPanel, OnOneKeyMoveButton);
  BagManager::Instance()->RequestOneKeyMove();
}
void LotteryDepotPanel::OnArrangeButton() {
  SCRIPTED_STATIC(LotteryDepotPanel, OnArrangeButton);
  // Sorting is only asked for here; the cells move when the bag reports its new contents.
  BagManager::Instance()->RequestArrangeBag(BagType::LotteryDepot);
}

}  // namespace ModuleLottery

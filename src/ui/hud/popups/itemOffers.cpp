/*
 * Runs the pop-ups that offer an item to use or a piece to wear, one after another. SetData stores
 * the current offer and passes it to the shared offer, which fills the widgets and starts the time
 * limit. Taking it, closing, the back key and the end of the time all lead to CheckNext, which
 * removes the current entry from its manager and either feeds the next one to SetData or closes
 * the panel. The stored offer therefore has to stay in place until CheckNext has removed it.
 */
#include "ui/hud/popups/itemOffers.h"

#include "core/ExtensionUtil.h"
#include "core/Global.h"
#include "engine/Rectangle.h"
#include "events/MainUIEvents.h"
#include "items/BagData.h"
#include "items/BagManager.h"
#include "kernel/Method.h"
#include "ui/hud/hudBasics.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/bubbles.h"
#include "ui/tips/ItemGainNoticeManager.h"

namespace ModuleMainUI {

DESCRIBE(ItemUseWrapper, ItemOfferPanel, ItemUsePanel, EquipWearPanel)

using ModuleCommonUI::ToolTipsFunctionManager;
using ModuleCommonUI::ToolTipsFunctionType;

void ItemOfferPanel::offer(const Ref<BaseItemInfo>& item, uint32_t forMs) {
  // One offer takes the place of another. Shown anew, its buttons ignore the second of a double tap.
  content_.show(false);
  content_.show(true);
  cell_->SetItemDataWithBaseItemInfo(item);
  name_->text(item->ColorName());
  // Time running out goes the same way as the close button: the offer is passed over without its
  // action. The limit is 5000 ms for using and 1000000 ms, nearly 17 minutes, by default for
  // wearing.
  startTimer(forMs, 0, &ItemOfferPanel::CheckNext);
}

// ---- Using

void ItemUsePanel::OnCreate() {
  constexpr int32_t kUseText = 3020;
  takeLabel_->text(ExtensionUtil::ToLanguage(kUseText));
  // Recorded before any offer has moved the content, since SetData returns to these values each
  // time.
  firstPivot_ = content_->makeRect().pivot();
  firstPlace_ = content_->localPos();
}

void ItemUsePanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  // A wrapper brings an item with a place to stand; otherwise the data itself has to be the item.
  // Anything else leaves item_ empty and closes the panel.
  const auto placed = cast<ItemUseWrapper>(data.object());
  item_ = placed ? placed->itemInfo.get() : cast<BaseItemInfo>(data.object());
  if (!item_) return ClosePanel();
  // The previous offer may have stood beside a button. Without the reset, one that brings no Rect
  // would appear at that old spot.
  content_->makeRect().pivot(firstPivot_);
  content_->localPos(firstPlace_);
  if (placed && placed->Rect) ModuleCommonUI::placeBeside(*content_, *placed->Rect, placed->Direction);
  offer(item_, MAX_SHOW_TIME);
  BasePanel::SetData(data);
}

void ItemUsePanel::OnUseButtonClick() {
  SCRIPTED(OnUseButtonClick);
  // The use comes first, because CheckNext can replace item_ with the next offer.
  ClickHandler();
  CheckNext();
}

void ItemUsePanel::CheckNext() {
  SCRIPTED(CheckNext);
  // Removed before the manager is asked again; otherwise the same item could come back as the
  // first and the panel would not move on.
  ItemGainNoticeManager::Instance()->RemoveNoticeItem(item_);
  if (const auto next = ItemGainNoticeManager::Instance()->GetFirstNoticeItem()) return SetData(next);
  ClosePanel();
}

void ItemUsePanel::ClickHandler() {
  SCRIPTED(ClickHandler);
  ToolTipsFunctionManager::GetFunction(ToolTipsFunctionType::Use)
      ->ClickHandler(make<ItemToolTipsDataWrapper>(item_, PanelName::ItemUse));
}

void ItemUsePanel::UseItem(const Ref<BaseItemInfo>& itemInfo) {
  SCRIPTED(UseItem, itemInfo);
  BagManager::Instance()->RequestUseItem(itemInfo->GridPosition(), itemInfo->Id(), itemInfo->StackCount(),
                                         item_->IsBind());
}

// ---- Wearing

void EquipWearPanel::OnEnable() { listen(MainUIEvents::SHOW_EQUIP_WEAR_GUIDE, &EquipWearPanel::OnShowEquipWearGuide); }

// Compares the last state with the present one, so that the panel is enabled just once, when the
// window closes. Hiding is checked on every update instead: should the canvas be enabled during
// the wait, the next update disables it again.
void EquipWearPanel::update() {
  PanelManager& panels = *PanelManager::Instance();
  const bool hasWaited = waits_;
  waits_ = hud::isUsingWindow();
  if (waits_ && panels.IsPanelCanvasEnable(Id())) panels.DisablePanelCanvas(Id());
  if (hasWaited && !waits_) panels.SetPanelEnable(Id());  // unless its layer is hidden
}

void EquipWearPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  notice_ = cast<EquipNoticeTipWrapper>(data.object());
  if (!notice_) return ClosePanel();
  offer(notice_->EquipToolTipsWrapper->BaseItemInfo, MAX_SHOW_TIME);
  takeLabel_->text(notice_->ToolTipsFunction->buttonName);
  BasePanel::SetData(data);
}

void EquipWearPanel::OnUseButtonClick() {
  SCRIPTED(OnUseButtonClick);
  // An offer that has gone stale skips its action but still makes room for the next one.
  if (isStillThere()) notice_->ToolTipsFunction->ClickHandler(notice_->EquipToolTipsWrapper);
  CheckNext();
}

// The bag may change while an offer stands. Only the scripts make offers about a piece that is worn already.
bool EquipWearPanel::isStillThere() const {
  if (EquipWearNoticeManager::follow(notice_)) return true;
  if (notice_->ToolTipsFunction->FunctionType == ToolTipsFunctionType::Wear) return false;
  const Ref<BaseItemInfo> piece = notice_->EquipToolTipsWrapper->BaseItemInfo;
  // The piece is looked up by its position among the worn equipment, and the ids are compared
  // because another piece may have taken that position since.
  const auto worn = BagDataManager::ofPlayer(BagType::EquipBag)->GetItemInfo(piece->GridPosition());
  return worn && worn->Id() == piece->Id();
}

void EquipWearPanel::CheckNext() {
  SCRIPTED(CheckNext);
  // The finger belongs to the offer that ends here and must not stay on for the next one.
  HideGuideFx();
  EquipWearNoticeManager::Instance()->RemoveNotice(notice_);
  if (const auto next = EquipWearNoticeManager::Instance()->GetNextNotice()) return SetData(next);
  ClosePanel();
}

void EquipWearPanel::OnShowEquipWearGuide(bool isShown) {
  SCRIPTED(OnShowEquipWearGuide, isShown);
  // With isDevado set, a request to show the guide hides it instead.
  if (isShown && !Global::isDevado) return ShowGuideFx();
  HideGuideFx();
}

void EquipWearPanel::ShowGuideFx() {
  SCRIPTED(ShowGuideFx);
  finger_.show(take_.node(), {-100, 0});
}

void EquipWearPanel::HideGuideFx() {
  SCRIPTED(HideGuideFx);
  finger_.hide();
}

}  // namespace ModuleMainUI

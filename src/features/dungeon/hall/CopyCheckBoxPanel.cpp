/*
 * Asks the player to confirm the use of one item, and shows how many he owns. Show packs its
 * arguments into a CopyCheckBoxData, which travels through ExtensionUtil::Show to SetData and is
 * kept there as question_. The buttons then run the actions of that question, and the owned count
 * is redrawn whenever his things or the mall's numbers change.
 */
#include "features/dungeon/hall/CopyCheckBoxPanel.h"

#include "core/ExtensionUtil.h"
#include "events/MallEvents.h"
#include "items/itemCreators.h"
#include "kernel/Method.h"
#include "tables/item/item_helper.h"
#include "ui/dialogs/MessageBoxData.h"
#include "ui/panels/PanelName.h"
#include "ui/widgets/watchPlayer.h"

namespace ModuleCopy {

DESCRIBE(CopyCheckBoxPanel)

void CopyCheckBoxPanel::Show(const std::string& title, const std::string& contentUp, const std::string& contentDown,
                             int32_t itemId, const Action& confirmAction, const Action& cancelAction) {
  SCRIPTED_STATIC(CopyCheckBoxPanel, Show, title, contentUp, contentDown, itemId, confirmAction, cancelAction);
  const auto question = make<CopyCheckBoxData>();
  question->title = title;
  question->contentUp = contentUp;
  question->contentDown = contentDown;
  question->itemId = itemId;
  question->confirmAction = confirmAction;
  question->cancelAction = cancelAction;
  ShowWithCopyCheckBoxData(question);
}

void CopyCheckBoxPanel::ShowWithCopyCheckBoxData(const Ref<CopyCheckBoxData>& boxData) {
  SCRIPTED_STATIC(CopyCheckBoxPanel, ShowWithCopyCheckBoxData, boxData);
  ExtensionUtil::Show(PanelName::CopyCheckBox, boxData);
}

void CopyCheckBoxPanel::CloseBox() {
  SCRIPTED_STATIC(CopyCheckBoxPanel, CloseBox);
  ExtensionUtil::Close(PanelName::CopyCheckBox);
}

void CopyCheckBoxPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  listen(MallEvents::MALL_BOUGHT_NUM_UPDATE, &CopyCheckBoxPanel::showOwnedCount);
  keepCurrent(this, {kHisThings}, &CopyCheckBoxPanel::showOwnedCount);
  SetData(data);
  BasePanel::OnShow(data);
}

void CopyCheckBoxPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  // The data must hold a CopyCheckBoxData, as it is used without a check. It has to be stored
  // before showOwnedCount, which reads the item from it.
  question_ = data.to<Ref<CopyCheckBoxData>>();
  title_->text(question_->title);
  upperText_->text(question_->contentUp);
  lowerText_->text(question_->contentDown);
  // The item is created with a count of 0, since the number beside it is written by
  // showOwnedCount.
  item_->SetItemDataWithBaseItemInfo(&*ItemInfoCreator::CreateItemInfo(question_->itemId, 0));
  showOwnedCount();
  BasePanel::SetData(data);
}

void CopyCheckBoxPanel::showOwnedCount() {
  const int64_t owned = GameData::item_helper::GetMyMoneyCountByItemId(question_->itemId);
  const std::string text = ExtensionUtil::ToShort(owned) + "/1";
  owned_.show(true);
  owned_->align(int32_t(TextAlignment::LowerRight));
  // The price is fixed at one item. With 3 owned the text is "3/1"; with none it is "0/1" in the
  // style for what is forbidden.
  owned_->text(owned < 1 ? ExtensionUtil::ToForbidString(text) : text);
}

// Both keep the question alive, since its action may ask another.
void CopyCheckBoxPanel::OnConfirm() {
  SCRIPTED(OnConfirm);
  // Does not close the panel: the action may call CloseBox, or leave the box open for another
  // question.
  if (const auto question = question_) question->confirmAction.callIfAlive();
}

void CopyCheckBoxPanel::OnCancel() {
  SCRIPTED(OnCancel);
  if (const auto question = question_) question->cancelAction.callIfAlive();
}

}  // namespace ModuleCopy

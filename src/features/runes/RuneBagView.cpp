/*
 * Lists the runes that fit one slot and sends the chosen one to be inlaid. The slot is kept in
 * RuneDataManager as SelectedBagPos, which SetData sets before it fills the list and closing
 * clears. Changes of the rune bag refill the list, and a successful inlay closes the view if the
 * slot is still the same.
 */
#include "features/runes/RuneBagView.h"

#include "common/TessikUtils.h"
#include "events/BagEvents.h"
#include "events/RuneEvent.h"
#include "features/runes/RuneDataManager.h"
#include "features/runes/RuneManager.h"
#include "kernel/Method.h"
#include "world/player/ofPlayer.h"

namespace ModuleRune {

DESCRIBE(RuneBagView)

void RuneBagView::OnEnable() {
  listen(BagEvents::Update, &RuneBagView::OnBagItemUpdate);
  listen(RuneEvent::INLAY_RUNE_SUCCESS, &RuneBagView::onInlaid);
}

void RuneBagView::OnDisable() { ofPlayer<RuneDataManager>()->SelectedBagPos = 0; }

void RuneBagView::SetData(int32_t posIndex) {
  SCRIPTED(SetData, posIndex);
  ofPlayer<RuneDataManager>()->SelectedBagPos = posIndex;
  UpdateBagList();
}

void RuneBagView::UpdateBagList() {
  SCRIPTED(UpdateBagList);
  const ItemStacks fitting = ofPlayer<RuneDataManager>()->GetInlayRuneList(ofPlayer<RuneDataManager>()->SelectedBagPos);
  _runeList->Fill<RuneListItem>(fitting);
  _noRuneTips.show(fitting->size() == 0);
}

Ref<BaseItemInfo> RuneBagView::chosen() const {
  const int32_t index = _runeList->SelectedIndex();
  // A negative index means that no rune is selected.
  return index < 0 ? nullptr : _runeList->Item(index)->Data().to<Ref<BaseItemInfo>>();
}

// The chosen rune stays chosen while others come and go.
void RuneBagView::OnBagItemUpdate(int32_t bagType) {
  SCRIPTED(OnBagItemUpdate, bagType);
  if (bagType != BagType::RuneBag) return;
  // Read before the refill, after which the same index may belong to another rune.
  const auto before = chosen();
  UpdateBagList();
  for (const auto item : _runeList->Items<RuneListItem>()) {
    const auto rune = item->Data().to<Ref<BaseItemInfo>>();
    // The id alone would not do, as two equal runes share it: with rune 7 chosen at position 3,
    // another 7 at position 2 is passed over. If the chosen rune has gone, nothing is selected
    // again here.
    const bool isSame = before && rune->Id() == before->Id() && rune->GridPosition() == before->GridPosition();
    if (isSame) _runeList->SelectedIndex(item->Index);
  }
}

// By now he may be choosing for another slot.
void RuneBagView::onInlaid() {
  // Sent for slot 2 while slot 4 is now open, the success leaves the view open.
  if (sentFor_ == 0 || sentFor_ == ofPlayer<RuneDataManager>()->SelectedBagPos) OnClickCloseBtn();
}

void RuneBagView::OnClickInlayBtn() {
  SCRIPTED(OnClickInlayBtn);
  constexpr int32_t kChooseFirst = 8528;
  const auto rune = chosen();
  if (!rune) return TessikUtils::FloatTips(kChooseFirst);
  // Noted before the request, so that onInlaid can compare it with the slot open by then.
  sentFor_ = ofPlayer<RuneDataManager>()->SelectedBagPos;
  RuneManager::Instance()->RequireRuneInlay(sentFor_, rune->Id(), rune->GridPosition());
}

}  // namespace ModuleRune

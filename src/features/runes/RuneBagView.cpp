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
  listen(RuneEvent::INLAY_RUNE_SUCCESS, &PopupView::OnClickCloseBtn);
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
  return index < 0 ? nullptr : _runeList->Item(index)->Data().to<Ref<BaseItemInfo>>();
}

// The chosen rune stays chosen while others come and go.
void RuneBagView::OnBagItemUpdate(int32_t bagType) {
  SCRIPTED(OnBagItemUpdate, bagType);
  if (bagType != BagType::RuneBag) return;
  const auto before = chosen();
  UpdateBagList();
  for (const auto item : _runeList->Items<RuneListItem>()) {
    const auto rune = item->Data().to<Ref<BaseItemInfo>>();
    const bool isSame = before && rune->Id() == before->Id() && rune->GridPosition() == before->GridPosition();
    if (isSame) _runeList->SelectedIndex(item->Index);
  }
}

void RuneBagView::OnClickInlayBtn() {
  SCRIPTED(OnClickInlayBtn);
  constexpr int32_t kChooseFirst = 8528;
  const auto rune = chosen();
  if (!rune) return TessikUtils::FloatTips(kChooseFirst);
  RuneManager::Instance()->RequireRuneInlay(ofPlayer<RuneDataManager>()->SelectedBagPos, rune->Id(),
                                            rune->GridPosition());
}

}  // namespace ModuleRune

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

void RuneBagView::OnBagItemUpdate(int32_t bagType) {
  SCRIPTED(OnBagItemUpdate, bagType);
  if (bagType == BagType::RuneBag) UpdateBagList();
}

void RuneBagView::OnClickInlayBtn() {
  SCRIPTED(OnClickInlayBtn);
  constexpr int32_t kChooseFirst = 8528;
  const int32_t chosen = _runeList->SelectedIndex();
  if (chosen < 0) return TessikUtils::FloatTips(kChooseFirst);
  const auto rune = _runeList->Item(chosen)->Data().to<Ref<BaseItemInfo>>();
  RuneManager::Instance()->RequireRuneInlay(ofPlayer<RuneDataManager>()->SelectedBagPos, rune->Id(),
                                            rune->GridPosition());
}

}  // namespace ModuleRune

/*
 * Shows all suits of seals, and for the chosen one its steps, its pieces and a score. OnCreate
 * sets up the two lists and collects the slots of the figure. SetData fills the suits and chooses
 * the first, and OnClickSuitItem then fills everything that depends on the choice. The suits and
 * steps come from SealDataManager, while the number of owned pieces is counted in the bags.
 */
#include "features/seals/SealSuitOverView.h"

#include "core/ExtensionUtil.h"
#include "items/BagData.h"
#include "kernel/Method.h"
#include "tables/growth/sealHelpers.h"
#include "tables/rules.h"
#include "ui/kit/lists/scrollSideways.h"
#include "world/player/ofPlayer.h"

namespace ModuleSeals {

DESCRIBE(SealSuitItem, SealSuitAttrItem, SealSuitOverView)

static int64_t piecesIn(int32_t bagType, int32_t suit) {
  const auto seals = BagDataManager::ofPlayer(bagType)->GetAllItemList();
  // Counts entries of the bag, whatever their StackCount.
  return std::ranges::count_if(seals->items,
                               [=](const auto& seal) { return cast<SealItemInfo>(seal)->SuitId() == suit; });
}

void SealSuitItem::Refresh() {
  SCRIPTED(Refresh);
  const int32_t suit = record()->id();
  _nameText->text(GameData::shengyin_suit_helper::GetColorSuitNameById(suit));
  // Worn seals and those in the bag count together: two worn and three in the bag, of a suit of
  // six, read "5/6". The first number isn't capped.
  _numText->text(toText(piecesIn(BagType::InlaySealBag, suit) + piecesIn(BagType::SealBag, suit)) + "/" +
                 toText(record()->max_num()));
}

void SealSuitAttrItem::Refresh() {
  SCRIPTED(Refresh);
  constexpr int32_t kPiecesAndScore = 63064;
  const auto& lines = *record()->attrDes;
  _scoreText->text(ExtensionUtil::ToLanguage(kPiecesAndScore, record()->suitNum, record()->Score));
  // Every label is written each time, so an item that is filled again keeps no old line. With two
  // lines, the last two labels become empty.
  for (size_t i = 0; i < std::size(_arrtText); i++) _arrtText[i]->text(i < lines.size() ? lines[i] : "");
}

void SealSuitOverView::OnCreate() {
  // Both lists get the same setup, one row that scrolls sideways, and differ only in the gap.
  for (const auto& [scroll, list, gap] : {std::tuple(_suitScrollView.get(), _suitList.get(), -5),
                                          std::tuple(_suitAttrScrollView.get(), _suitAttrList.get(), 0)}) {
    scrollSideways(*Handle(scroll));
    Handle(list)->SetRows(1);
    list->SetGap(0, gap);
  }
  // The order of the slots matters: OnClickSuitItem takes the first as part 1.
  sealInlayIconList = slotsBelow(*_sealIconContainer);
}

void SealSuitOverView::SetData() {
  SCRIPTED(SetData);
  _suitList->Fill<SealSuitItem>(ofPlayer<SealDataManager>()->suitCfgList);
  // Without suits there is no item 0 to choose, and OnClickSuitItem would read one that isn't
  // there.
  if (_suitList->Count() == 0) return;
  _suitList->SelectedIndex(0);
  // The handler is called directly, so that the steps and pieces are filled without a click.
  OnClickSuitItem(_suitList.get(), 0);
}

void SealSuitOverView::OnClickSuitItem(KList* list, int32_t index) {
  SCRIPTED(OnClickSuitItem, list, index);
  constexpr int32_t kDigitGap = -20;
  const auto suit = _suitList->Item(index)->Data().to<Ref<GameData::shengyin_suit>>();
  // Needs an entry for each suit of suitCfgList, since steps is used right away.
  const auto steps = ofPlayer<SealDataManager>()->suitAttrListDict->entries[suit->id()];
  _suitAttrList->Fill<SealSuitAttrItem>(steps);
  for (size_t i = 0; i < sealInlayIconList.size(); i++) {
    // Parts count from 1, slots from 0. A suit whose type holds parts 1 and 3 gives the first
    // three slots 1, 0 and 3; 0 stands for a part outside the suit.
    const int32_t part = int32_t(i) + 1;
    sealInlayIconList[i]->SetDataWithSuitId(GameData::holds(suit->type()->items, part) ? part : 0, suit->id());
  }
  // The score is that of the first step alone, or 0 if the suit has no steps.
  _scoreList->SetNumberWithGap(steps->size() > 0 ? (*steps)[0]->Score : 0, kDigitGap);
}

}  // namespace ModuleSeals

/*
 * Lists the runes by the tower floor that unlocks them, in three levels: floors, their sub types,
 * and the icons of each sub type. The heights are worked out from the inside out: each floor entry
 * measures its own list in Refresh, and RuneOverView then stacks the entries by those heights.
 */
#include "features/runes/RuneOverView.h"

#include "core/ExtensionUtil.h"
#include "items/itemCreators.h"
#include "kernel/Method.h"
#include "tables/growth/runeHelpers.h"

DESCRIBE(RuneSubTypeIdSet)
OPEN_NEW(RuneSubTypeIdSet, int32_t, const std::vector<int32_t>&, int32_t);

// The name comes in as a language id and is turned into text once, here.
RuneSubTypeIdSet::RuneSubTypeIdSet(int32_t subType, const std::vector<int32_t>& runIdList, int32_t name)
    : SubType(subType), Name(ExtensionUtil::ToLanguage(name)), RuneIdList(runIdList) {}

namespace ModuleRune {

using GameData::rune_unlock_helper;

DESCRIBE(RuneOverViewListItem, RuneOverViewItem, RuneOverView)

void RuneOverViewListItem::Refresh() {
  SCRIPTED(Refresh);
  _nameLabel->text(record()->Name);
  const std::vector<int32_t> ids = record()->RuneIdList;
  for (size_t i = 0; i < std::size(_itemGridList); i++) {
    const auto& icon = _itemGridList[i];
    // With three ids the first three icons are filled and the fourth is hidden; ids beyond the
    // number of icons are not shown.
    icon.show(i < ids.size());
    if (i < ids.size()) icon->SetItemDataWithBaseItemInfo(ItemInfoCreator::CreateItemInfoWithLevel(ids[i], 1));
  }
}

void RuneOverViewItem::Refresh() {
  SCRIPTED(Refresh);
  constexpr int32_t kFromTheStart = 8524, kFromFloor = 8525;
  constexpr float kTitleHeight = 70, kMargin = 10;
  const int32_t floor = record()->unlock_tower_level();
  _titleLabel->text(floor >= 1 ? ExtensionUtil::ToLanguage(kFromFloor, floor)
                               : ExtensionUtil::ToLanguage(kFromTheStart));
  placeOrnaments();

  // The inner list is made as tall as its content below, so it needs no scrolling of its own.
  _runeScrollView->ScrollRect()->vertical = false;
  _runeList->SetColumns(1);
  const auto subTypes = rune_unlock_helper::GetRuneSubTypeList(record()->id());
  _runeList->Fill<RuneOverViewListItem>(subTypes);
  // Three rows of height 100 give 310 for the list, 320 for the background and 380 for the whole
  // entry.
  const float height = _runeList->ItemSize().y * float(_runeList->Count()) + kMargin;
  ExtensionUtil::SetHeight(&_runeScrollView->Mask()->node(), height);
  ExtensionUtil::SetHeight(&_bgImage.node(), height + kMargin);
  _realHeight = height + kTitleHeight;
}

// They stand beside the title, however long it is.
void RuneOverViewItem::placeOrnaments() {
  constexpr float kGap = 20;
  const eng::Rectangle& title = _titleLabel.node().makeRect();
  // How far the centred text sticks out on each side: 30 for a text of 260 in a box of 200. A
  // shorter text gives a negative value and draws the ornaments inwards.
  const float overhang = (_titleLabel->naturalWidth() - title.width()) / 2;
  eng::Rectangle &left = _leftImage->makeRect(), &right = _rightImage->makeRect();
  left.at({title.at().x - overhang - left.width() - kGap, left.at().y});
  right.at({title.at().x + title.width() + overhang + kGap, right.at().y});
}

void RuneOverView::SetData() {
  SCRIPTED(SetData);
  _runeList->Fill<RuneOverViewItem>(rune_unlock_helper::GetRuneTypeList());
  // The entries must be filled first, since RealHeight is set in their Refresh. Heights of 380 and
  // 280 put them at 0 and -380 and make the content 660 tall.
  float y = 0;
  for (const RuneOverViewItem* floor : _runeList->Items<RuneOverViewItem>()) {
    floor->node().makeRect().at({0, -y});
    y += floor->RealHeight();
  }
  ExtensionUtil::SetHeight(&_runeList.node(), y);
}

}  // namespace ModuleRune

/*
 * Draws the cast soul tab for one piece and sends its two requests. The strip of pieces calls
 * SoulView::EquipmentChanged, which passes the piece to SoulMiddleView::SetData; from there either
 * the whole content is redrawn or just the cost and the state. The refresh methods read _data and
 * the table helpers and keep no results of their own. A press sends a request and changes nothing
 * on the screen, which follows when SetData is called again.
 */
#include "features/forge/SoulView.h"

#include "common/TessikUtils.h"
#include "core/ExtensionUtil.h"
#include "core/texts/ColorDefine.h"
#include "features/dungeon/CopyData.h"
#include "features/forge/CastSoulManager.h"
#include "kernel/Method.h"
#include "tables/combat/attri_effect_helper.h"
#include "tables/combat/battle_attrs_config_helper.h"
#include "tables/item/item_helper.h"
#include "tables/item/upgradeHelpers.h"
#include "ui/panels/PanelName.h"
#include "world/player/ofPlayer.h"

namespace ModuleForge {

using GameData::attri_effect_helper;
using GameData::cast_soul_level_helper;
using GameData::cast_soul_stair_helper;
using GameData::item_helper;

DESCRIBE(SoulStairAttrWrapper, SoulStairAttrListItem, SoulMiddleView, SoulView)

// ---- The bonus of a stair

void SoulStairAttrListItem::Refresh() {
  SCRIPTED(Refresh);
  constexpr int32_t kTitle = 67517, kNotReached = 67518;
  title_->text(ExtensionUtil::ToLanguage(kTitle, record()->Stair));
  // The hint is cleared as well as set, because Refresh writes both outcomes into the same widgets
  // and an old text would otherwise stay.
  hint_->text(record()->IsMeet ? "" : ExtensionUtil::ToLanguage(kNotReached));
  const std::string lines = join(attri_effect_helper::GetAttributeDescList(record()->AttrId, "{0} +{1}")->items, "\n");
  bonus_->text(record()->IsMeet ? lines : ColorDefine::GetColorHtmlStringByColorId(ColorDefine::COLOR_ID_RED, lines));
}

// ---- The work on a piece

void SoulMiddleView::OnCreate() {
  piece_->Context = PanelName::StrengthenPanel;
  ring_->Stop();
  progress_->kind(eng::Image::Kind::Filled);
}

void SoulMiddleView::SetData(const Ref<EquipItemInfo>& itemInfo) {
  SCRIPTED(SetData, itemInfo);
  // The former piece is kept for comparison while _data already holds the new one, since the
  // refresh methods read _data.
  const auto before = std::exchange(_data, itemInfo);
  if (before && before == itemInfo) {  // only what he owns has changed
    RefreshCost();
    return RefreshState();
  }
  const bool isSame = before && itemInfo && before->Id() == itemInfo->Id();
  // Plays for a step of exactly one stair on the same piece: from 2 to 3 it runs, while picking
  // another piece that stands at 3 does not start it. The ids are compared because the same piece
  // can arrive as a new object.
  if (isSame && itemInfo->SoulStair() == before->SoulStair() + 1) ring_->Play(true, true);
  RefreshContent();
}

void SoulMiddleView::RefreshContent() {
  SCRIPTED(RefreshContent);
  constexpr int32_t kStairNames = 67555;
  // Without a piece these parts are hidden, and the block below is skipped because its methods use
  // _data unchecked. RefreshState still runs, so that the buttons, the hint and the bar are reset
  // too.
  for (const auto part : {&piece_.node(), &*details_, &*bonuses_}) part->active(bool(_data));
  if (_data) {
    piece_->SetItemDataWithBaseItemInfo(_data);
    // The names of the stairs lie in a row by number: stair 3 reads text 67558.
    stair_->text(ExtensionUtil::ToLanguage(kStairNames + _data->SoulStair()));
    RefreshStairAttrList();
    RefreshLevelAttr();
    RefreshCost();
  }
  RefreshState();
}

// The last level of the present stair, or 0 without a piece. RefreshState relies on that 0 to keep
// clear of a null _data.
int32_t SoulMiddleView::levelLimit() const { return _data ? cast_soul_stair_helper::GetLevelLimitByStair(_data) : 0; }

void SoulMiddleView::RefreshState() {
  SCRIPTED(RefreshState);
  constexpr int32_t kNextStair = 67507;
  const bool canRise = _data && !cast_soul_stair_helper::IsMeetMaxStairAndLevel(_data);
  // At most one of the two buttons shows. With a limit of 10, level 9 offers the next level and
  // level 10 the next stair; at the top of everything canRise is false and both are hidden.
  const bool isStairFull = canRise && _data->SoulLevel() >= levelLimit();
  levelUp_.show(canRise && !isStairFull);
  stairUp_.show(isStairFull);
  hint_->text(canRise && !isStairFull ? ExtensionUtil::ToLanguage(kNextStair, levelLimit()) : "");
  levelUpDot_.show(ofPlayer<StrengthenData>()->CanSoulLevelUp(_data));
  stairUpDot_.show(ofPlayer<StrengthenData>()->CanSoulStairUp(_data));
  // Level 4 of 10 fills 0.4 of the bar. A limit of 0 gives a full bar, and the test comes first
  // because it prevents both a division by zero and the use of a null _data.
  progress_->amount(levelLimit() == 0 ? 1 : float(_data->SoulLevel()) / float(levelLimit()));
}

void SoulMiddleView::RefreshStairAttrList() {
  SCRIPTED(RefreshStairAttrList);
  std::vector<Ref<SoulStairAttrWrapper>> rows;
  if (const auto stairs = cast_soul_stair_helper::GetStairsByPart(_data->SubType()))
    for (const auto& stair : *stairs) {
      // Stair 0 is the start and gets no row.
      if (stair->cast_soul_stair_() == 0) continue;
      const auto row = rows.emplace_back(make<SoulStairAttrWrapper>());
      row->Stair = stair->cast_soul_stair_();
      // Stairs add up, so every row up to the present stair counts as reached: at stair 2, rows 1
      // and 2 are met and row 3 is shown in red.
      row->IsMeet = _data->SoulStair() >= row->Stair;
      row->AttrId = stair->cast_soul_stair_attr();
    }
  stairs_->Fill<SoulStairAttrListItem>(rows);
}

void SoulMiddleView::RefreshLevelAttr() {
  SCRIPTED(RefreshLevelAttr);
  constexpr int32_t kLevel = 67509;
  const int32_t level = _data->SoulLevel();
  // Looks no further than the present stair. At its limit the columns read MAX and the cost is
  // hidden, even where a higher stair can still follow.
  const bool hasNext = level < levelLimit();
  levelText_->text(ExtensionUtil::ToLanguage(kLevel, level));
  level_.now->text(toText(level));
  level_.next->text(hasNext ? toText(level + 1) : "MAX");
  cost_.show(hasNext);

  const auto linesOf = [](int32_t effect, const char* format) {
    return attri_effect_helper::GetAttributeDescList(effect, format)->items;
  };
  const int32_t effect = cast_soul_level_helper::GetAttrIdByEquipItemInfo(_data);
  // The next level is looked up on the same stair. Without one the effect is 0, and its lines go
  // unread because MAX is written in their place.
  const int32_t next = hasNext ? cast_soul_level_helper::GetAttrId(_data->SubType(), _data->SoulStair(), level + 1) : 0;
  const auto names = linesOf(effect, "{0}"), values = linesOf(effect, "{1}"), nextValues = linesOf(next, "{1}");
  // An effect may have fewer lines than there are rows; the rows left over are emptied, so nothing
  // remains from the piece shown before.
  const auto at = [](const std::vector<std::string>& lines, size_t i) { return i < lines.size() ? lines[i] : ""; };
  for (size_t i = 0; i < std::size(attributes_); i++) {
    if (attributes_[i].name) attributes_[i].name->text(at(names, i));
    attributes_[i].now->text(at(values, i));
    attributes_[i].next->text(hasNext ? at(nextValues, i) : "MAX");
  }
}

void SoulMiddleView::RefreshCost() {
  SCRIPTED(RefreshCost);
  constexpr int32_t kStone = 205, kCount = 67511;
  for (const Found icon : {costIcon_.get(), ownedIcon_.get()}) icon->SetIcon(item_helper::GetIcon(kStone));
  const auto cost = cast_soul_level_helper::GetLevelUpCost(_data);
  // The cost can be empty. The owned amount then falls back to kStone and the cost text is
  // cleared; otherwise the first entry of the cost decides both.
  const bool isKnown = cost->Count() > 0;
  const int64_t owned = item_helper::GetMyMoneyCountByItemId(isKnown ? cost->keys[0] : kStone);
  ownedCount_->text(ExtensionUtil::ToLanguage(kCount, ExtensionUtil::ToShort(owned)));
  costCount_->text(isKnown ? ExtensionUtil::ToLanguage(kCount, cost->values[0]) : "");
}

void SoulMiddleView::OnClickLevelUp() {
  SCRIPTED(OnClickLevelUp);
  // The request names the piece by its part, the SubType, and not by its item id.
  if (_data) CastSoulManager::Instance()->RequestLevelUp(_data->SubType());
}

void SoulMiddleView::OnClickStairUp() {
  SCRIPTED(OnClickStairUp);
  constexpr int32_t kTrialFirst = 67515;
  if (!_data) return;
  const int32_t needed = cast_soul_stair_helper::GetStairLevelUpLimit(_data);
  // The trial has to be won up to the needed level: with 20 needed, 20 sends the request, while 19
  // shows a tip that names the 20.
  if (ofPlayer<CopyData>()->artisanGodMaxLevel() >= needed)
    CastSoulManager::Instance()->RequestStairUp(_data->SubType());
  else
    TessikUtils::FloatTips(kTrialFirst, needed);
}

// ---- The tab

void SoulView::EquipmentChanged(const Ref<EquipItemInfo>& newItem) {
  SCRIPTED(EquipmentChanged, newItem);
  middle_->SetData(newItem);
}

}  // namespace ModuleForge

/*
 * Fills the page that sets the player beside another one. ChatRoleInfoCompareView::Refresh takes
 * both sides from ChatData, hands each to a ChatPlayerInfoView and fills one row for each system.
 * A click on a row goes through unfold, which fills a single shared view with the parts of that
 * system and places it below the row. The index in unfolded_ ties the clicks together; Refresh
 * resets it after the rows are filled anew.
 */
#include "features/chat/card/fightComparison.h"

#include "core/ExtensionUtil.h"
#include "core/GameOfTheSeasonManager.h"
#include "features/chat/ChatData.h"
#include "features/functions/function_helper.h"
#include "kernel/Method.h"
#include "ui/kit/lists/unfolded.h"
#include "ui/panels/PanelName.h"
#include "world/player/fightForce.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleChat {

DESCRIBE(PlayerFightCompareItem, PlayerChildFightCompareItem, PlayerChildFightCompareView, ChatPlayerInfoView,
         ChatRoleInfoCompareView)

// ---- Rows

ComparisonBars::ComparisonBars(ChildOrigin from, const std::string& high, const std::string& low)
    : high_(from, high), low_(from, low), highText_(from, high + "/txtshuzi"), lowText_(from, low + "/txtshuzi") {}

void ComparisonBars::show(const FightBars& comparison) const {
  high_->Value(comparison.highPercent);
  low_->Value(comparison.lowPercent);
  highText_->text(comparison.highFightTxt);
  lowText_->text(comparison.lowFightTxt);
}

void PlayerFightCompareItem::Refresh() {
  // The group serves as the language id of the title as well. Group 63024 is the exception: during
  // the season its row shows text 63424, otherwise text 63024 like any other group would show its
  // own.
  constexpr int32_t kOtherInSeason = 63024, kSeasonTitle = 63424;
  const bool hasOtherTitle = record()->group == kOtherInSeason && GameOfTheSeasonManager::IsInSeason();
  _title->text(ExtensionUtil::ToLanguage(hasOtherTitle ? kSeasonTitle : record()->group));
  bars_.show(*record());
}

void PlayerFightCompareItem::OnClickPromote() {
  SCRIPTED(OnClickPromote);
  // The card closes only if the function did open; otherwise the player stays where he was.
  if (GameData::function_helper::OpenFunction(record()->functionId)) ExtensionUtil::Close(PanelName::ChatRoleInfo);
}

void PlayerChildFightCompareItem::Refresh() {
  _name->text(ExtensionUtil::ToLanguage(record()->name));
  bars_.show(*record());
}

void PlayerChildFightCompareView::Refresh(const Ref<SystemFightData>& info) {
  SCRIPTED(Refresh, info);
  // The height is this margin plus the rows: three rows of 40 give 28 + 120 = 148. The list must
  // be filled before the loop, since it measures the rows themselves.
  constexpr float kEdges = 28;
  _list->Fill<PlayerChildFightCompareItem>(info->childFightList);
  float height = kEdges;
  for (const auto& row : _list->ItemList()) height += row->node().makeRect().height();
  _bgRect->makeRect().setHeight(height);
  _conRect->makeRect().setHeight(height);
  // Comes after both heights are set, so that the view's own size takes them in before unfold lays
  // it out.
  RecalculateSize();
}

// ---- The two players

void ChatPlayerInfoView::SetData(const std::string& name, const PlayerLook& look, uint64_t fight) {
  _txtName->text(name);
  head_->Show(look);
  _txtFight->text(toText(fight));
}

// Who goes on the high side is decided by IsHighMyFight, not by comparing the two numbers here.
// AttrsData must therefore have been worked out for this same other player, or the two would stand
// on the wrong sides.
void ChatRoleInfoCompareView::showPlayers(const PbChatAvatarInfo& other) {
  const auto player = PlayerAvatar::Player();
  const bool isStronger = ofPlayer<ChatData>()->AttrsData->IsHighMyFight;
  (isStronger ? _highFightPlayer : _lowFightPlayer)
      ->SetData(player->name(), {.vocation = uint32_t(player->vocation), .realm = int32_t(player->realm)},
                playersFightForce());
  (isStronger ? _lowFightPlayer : _highFightPlayer)
      ->SetData(other.name.str(), {.vocation = other.vocation, .realm = other.extra<int32_t>("realm")},
                other.extra<uint64_t>("fight_64"));
}

// ---- The page

void ChatRoleInfoCompareView::OnCreate() {
  // Done here because Refresh runs at each enabling and would add the listener again.
  _list->onItemClicked.AddListener(bind(this, &ChatRoleInfoCompareView::OnClickRow));
}

void ChatRoleInfoCompareView::Refresh() {
  SCRIPTED(Refresh);
  const auto chat = ofPlayer<ChatData>();
  // Without the other player's data the page keeps what it showed before.
  if (!chat->pbChatAvatarInfo) return;
  showPlayers(*chat->pbChatAvatarInfo);
  _list->Fill<PlayerFightCompareItem>(chat->AttrsData->SysFightList);
  // An index kept from the previous rows could point at another system, or past the end.
  unfold(-1);
  _scrollView->ResetContentPosition();
}

void ChatRoleInfoCompareView::OnClickRow(KList*, KListItemBase* row) {
  // A second click on the same row folds it: with unfolded_ at 2, row 2 gives -1 and row 4 gives
  // 4.
  unfold(row->Index == unfolded_ ? -1 : row->Index);
  // Below the last row the parts would open out of sight, so the list scrolls to it. With six rows
  // this concerns index 5, and only if the system has parts to show.
  if (unfolded_ >= 0 && unfolded_ == _list->Count() - 1 && _childFightCompareView.node().activeSelf())
    _scrollView->JumpToSelectedIndex(unfolded_);
}

void ChatRoleInfoCompareView::unfold(int32_t row) {
  // Kept even for a system without parts: nothing unfolds then, yet the next click on that row
  // counts as folding it.
  unfolded_ = row;
  const auto system = row < 0 ? nullptr : cast<PlayerFightCompareItem>(_list->Item(row))->record();
  const bool hasParts = system && system->childFightList->size() > 0;
  _childFightCompareView.show(hasParts);
  if (hasParts) _childFightCompareView->Refresh(system);
  // Comes after the Refresh of the parts, whose height is only known then. A row of -1 stands for
  // no gap between the rows.
  layOutUnfolded(*_list, hasParts ? row : -1, _childFightCompareView.node());
}

}  // namespace ModuleChat

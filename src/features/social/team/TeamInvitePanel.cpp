/*
 * Lists players to invite, one tab for each kind. Tabs count from 0 but kinds from 1, so index + 1
 * is the key for the stored lists, the query and the event alike. Choosing a tab drops the stored
 * list and asks the server; the event then fills the tab from TeamData.
 */
#include "features/social/team/TeamInvitePanel.h"

#include "core/ExtensionUtil.h"
#include "features/social/TeamManager.h"
#include "kernel/Method.h"
#include "kernel/sort.h"
#include "world/player/ofPlayer.h"

namespace ModuleTeam {

DESCRIBE(TeamInvitePanel)

void TeamInvitePanel::OnCreate() {
  constexpr int32_t kFirstKind = 23011;
  std::vector<std::string> kinds;
  // The labels have consecutive text ids: the first tab gets 23011, the second 23012.
  for (size_t i = 0; i < _toggleGroup->GetToggleList().size(); i++)
    kinds.push_back(ExtensionUtil::ToLanguage(kFirstKind + int32_t(i)));
  _toggleGroup->SetLabels(kinds);
  _toggleGroup->onSelectedIndexChanged.AddListener(bind(this, &TeamInvitePanel::OnSelectedIndexChanged));
  _list->onItemClicked.AddListener(bind(this, &TeamInvitePanel::OnItemClicked));
}

void TeamInvitePanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  listen(TeamEvents::PLAYER_LIST_CHANGE, &TeamInvitePanel::OnPlayerListChange);
  SetData(data);
  BasePanel::OnShow(data);
}

void TeamInvitePanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  _toggleGroup->SelectIndex(0);
  // Called directly, so that the query goes out even if the first tab was selected already.
  OnSelectedIndexChanged(_toggleGroup.get(), 0);
  BasePanel::SetData(data);
}

// The last answer for a kind is old by now: its tab is empty until the new one comes.
void TeamInvitePanel::OnSelectedIndexChanged(KToggleGroup* group, int32_t index) {
  SCRIPTED(OnSelectedIndexChanged, group, index);
  ofPlayer<TeamData>()->playerListDict->entries.remove(index + 1);
  showKind(index + 1);
  TeamManager::Instance()->QueryPlayerList(index + 1);
}

void TeamInvitePanel::OnPlayerListChange(int32_t type) {
  SCRIPTED(OnPlayerListChange, type);
  // An answer that comes after the player has moved to another tab must not fill that one.
  if (type == _toggleGroup->SelectIndex() + 1) showKind(type);
}

void TeamInvitePanel::showKind(int32_t type) {
  const auto listed = ofPlayer<TeamData>()->playerListDict->entries.get(type);
  auto candidates = listed ? listed->items : std::vector<Ref<PbTeamMember>>();
  // Sorts a copy, so the stored list keeps its order. Highest level first; equal levels stay as
  // they came: 30, 50, 30 becomes 50, 30, 30.
  sortStable(candidates, [](const auto& a, const auto& b) { return a->level > b->level; });
  _list->FillLong<TeamInviteItem>(candidates);
}

void TeamInvitePanel::OnItemClicked(KList* list, KListItemBase* item) {
  SCRIPTED(OnItemClicked, list, item);
  const auto card = cast<TeamInviteItem>(item);
  // A TeamInviteItem itself says which member was pressed; for another kind of item its data is
  // taken. If neither gives a member, nobody is invited.
  const auto member = card ? card->pressed.take() : cast<PbTeamMember>(item->Data().object());
  if (!member) return;
  // Taken off the list before the invitation is sent, under the kind of the selected tab.
  ofPlayer<TeamData>()->RemovePlayerFromList(member->dbid, _toggleGroup->SelectIndex() + 1);
  TeamManager::Instance()->InvitePlayer(member->dbid);
}

}  // namespace ModuleTeam

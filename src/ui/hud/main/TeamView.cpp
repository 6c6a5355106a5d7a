/*
 * Fills the team slots of the HUD whenever REFRESH_UI_SHOW arrives. TeamView hands each visible
 * slot a member or null, and TeamItem turns that into a head with a name or into the add button.
 */
#include "ui/hud/main/TeamView.h"

#include "core/ExtensionUtil.h"
#include "events/MainUIEvents.h"
#include "kernel/Method.h"
#include "tables/instance/ChapterType.h"
#include "ui/panels/PanelName.h"
#include "ui/widgets/people/PlayerHead.h"
#include "world/player/ofPlayer.h"

namespace ModuleMainUI {

DESCRIBE(TeamItem, TeamView)

void TeamView::OnEnable() { listen(MainUIEvents::REFRESH_UI_SHOW, &TeamView::SetTeamInfo); }

void TeamView::SetTeamInfo() {
  SCRIPTED(SetTeamInfo);
  // Outside field chapters the list counts as empty, which leaves just the first slot.
  const auto members =
      hud::chapterType() == GameData::ChapterType::Field ? ofPlayer<TeamData>()->GetTeamMemberList() : nullptr;
  const size_t count = members ? members->size() : 0;
  for (size_t i = 0; i < std::size(slots_); i++) {
    // One slot more than there are members is shown, for the button. With one member: a mate, the
    // button, a hidden slot. With three there is no room left for it.
    slots_[i].show(i <= count);
    if (i <= count) slots_[i]->SetTeammate(i < count ? (*members)[i] : nullptr);
  }
}

static bool isOffline(const PbTeamMember& member) {
  const auto team = ofPlayer<TeamData>()->teamState;
  if (!team || !member.extend) return false;
  // A member counts as online unless his state says otherwise; a missing flag reads as true.
  return std::ranges::any_of(
      team->members, [&](const auto& state) { return state->dbid == member.dbid && !state->extra("is_online", true); });
}

void TeamItem::SetTeammate(const Ref<PbTeamMember>& member) {
  SCRIPTED(SetTeammate, member);
  constexpr float kWidestName = 95;
  const int32_t chapter = hud::chapterType();
  mate_.show(bool(member));
  add_.show(!member && chapter != GameData::ChapterType::PeekedDuelReadyScene &&
            chapter != GameData::ChapterType::BattleTeamReadyScene);
  if (!member) return;
  head_->SetIcon(PlayerLook::of(*member, member->vocation).portrait(), isOffline(*member));
  name_->rich(false);
  name_->text(TeamData::nameOf(*member));
  // Remembered once, before the first shift, so repeated calls don't push the name further and
  // further. The width is measured after the new text is set.
  if (!namePlace_) namePlace_ = name_.node().localPos();
  name_.node().localPos(*namePlace_ + Vec3(name_->naturalWidth() > kWidestName ? 20 : 0, 0, 0));
}

void TeamItem::OnAddTeam() {
  SCRIPTED(OnAddTeam);
  ExtensionUtil::Show(PanelName::Team);
}

void TeamItem::OnClickIcon() {
  SCRIPTED(OnClickIcon);
  ExtensionUtil::Show(PanelName::Team);
}

}  // namespace ModuleMainUI

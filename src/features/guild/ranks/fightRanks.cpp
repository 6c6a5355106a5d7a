/*
 * Fills the two rankings by fight force. Each view subscribes in OnEnable and then starts its
 * paged list; when an answer comes, it takes the list from guildData and splits it into a head
 * with special places and a tail for the paged list. The guilds' head is levelled to one force and
 * shuffled, while the members' head keeps its order and fills four fixed places. Rows then draw
 * themselves from their records.
 */
#include "features/guild/ranks/fightRanks.h"

#include "kernel/Method.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleGuild {

DESCRIBE(GuildRankBaseItem, GuildRankTopItem, GuildRankNotTopItem, GuildAllianceRankView, GuildTopInMyGuild,
         GuildPersonRankNoTopItem, GuildNoTopInMyGuild, GuildPersonRankView)

static constexpr std::string_view kForce = "fight_force_64";

// The force is an extra field of the message, 0 if it's absent. GuildAllianceRankView::SetDataList
// overwrites the same field for the first guilds, so afterwards this returns their levelled force.
uint64_t forceOf(const PbAllianceRankData& guild) { return guild.extra(kForce, uint64_t(0)); }

static std::string territoryTitle(uint32_t rank) {
  return GuildManager::Instance()->GetTitleName(GuildManager::Instance()->GetTerritoryID(), int32_t(rank));
}

// False for a free place as well as for the player himself, so neither opens a menu.
static bool isOther(const Ref<PbFightRankItem>& person) {
  return person && person->member_dbid != PlayerAvatar::Player()->dbid();
}

// ---- The guilds

void GuildRankBaseItem::Refresh() {
  const auto& guild = record();
  if (!guild) return;
  name_->text(nameOf(guild->alliance_name));
  leader_->text(nameOf(guild->leader_name));
  members_->text(membersOf(*guild));
  // Shortened here, while the plain list writes the number in full.
  force_->text(ExtensionUtil::ULongToShort(forceOf(*guild)));
}

void GuildRankBaseItem::Show() { SCRIPTED(Show); }
void GuildRankBaseItem::Hide() { SCRIPTED(Hide); }
void GuildRankBaseItem::Dispose() { SCRIPTED(Dispose); }

void GuildRankTopItem::Refresh() {
  GuildRankBaseItem::Refresh();
  badge_.show(true);
  // Has to follow the base Refresh, which writes the text anew. The plus says "at least", since
  // the force shown is that of the weakest of the first guilds.
  force_->text(force_->text() + "+");
}

void GuildRankNotTopItem::Refresh() {
  GuildRankBaseItem::Refresh();
  // Taken from the record, because this list starts below the head and a row's position isn't its
  // place.
  if (record()) place_->text(toText(record()->member_rank));
}

void GuildAllianceRankView::OnEnable() {
  listen(GuildEvents::ACTION_ALLIANCE_RANK_REQ, &GuildAllianceRankView::OnAllianceRankResp);
  GuildManager::Instance()->SetPropagandaTitle({&titles_[0].node(), &titles_[1].node(), &titles_[2].node()});
  others_.begin();
}

void GuildAllianceRankView::OnAllianceRankResp() {
  SCRIPTED(OnAllianceRankResp);
  SetDataList(GuildManager::Instance()->guildData()->allianceData);
}

void GuildAllianceRankView::SetDataList(const Ref<GuildDataManager::Guilds>& list) {
  SCRIPTED(SetDataList, list);
  constexpr size_t kFirst = 3;
  using Guilds = GuildDataManager::Guilds;
  // Capped at the size of the list, which must not be null: with two guilds, third is the end.
  const auto begin = list->begin(), third = begin + int64_t(std::min(kFirst, list->size()));
  const auto isFirst = [](const auto& guild) { return guild->member_rank <= kFirst; };
  // With more than three guilds, only those ranked 1 to 3 form the head: ranks 1, 2, 4, 5 give a
  // count of 2, and the tail starts at the third entry. The count serves as an offset, so the list
  // has to come sorted by rank. Three guilds or fewer all go into the head, whatever their rank.
  const auto firstOthers = list->size() > kFirst ? begin + std::count_if(begin, third, isFirst) : third;

  // Starts at the maximum so that the first guild replaces it: forces 900, 700 and 800 leave 700.
  uint64_t weakest = UINT64_MAX;
  for (auto guild = begin; guild != firstOthers; ++guild) weakest = std::min(weakest, forceOf(**guild));
  // Changes the shared records, not copies, so the rows built below read 700 for all three. Doing
  // it again on the same records gives the same 700.
  for (auto guild = begin; guild != firstOthers; ++guild)
    if ((*guild)->extend) (*guild)->extend->set(std::string(kForce), weakest);
  // Shuffles a new list of the same records, so allianceData keeps its order by rank. This happens
  // on each answer, and the order shown can change with it.
  const auto first = GuildManager::RandomSortList(make<Guilds>(std::vector(begin, firstOthers)));
  first_.show(first->size() > 0);
  if (first->size() > 0) {
    first_->SetDataList<GuildRankTopItem>(first);
    first_->ClearSelected();
  }
  // The size passed along counts the head too: of 10 guilds with 3 in the head, 7 become rows and
  // the size is 10.
  others_.show<GuildRankNotTopItem>(make<Guilds>(std::vector(firstOthers, list->end())), list->size());
}

// ---- The members

void GuildTopInMyGuild::OnCreate() {
  free_.show(false);
  AddEventListener();
}

void GuildTopInMyGuild::Dispose() {
  SCRIPTED(Dispose);
  RemoveEventListener();
}

void GuildTopInMyGuild::AddEventListener() { SCRIPTED(AddEventListener); }
void GuildTopInMyGuild::RemoveEventListener() { SCRIPTED(RemoveEventListener); }
void GuildTopInMyGuild::OnClickCreateBtn() { SCRIPTED(OnClickCreateBtn); }

void GuildTopInMyGuild::SetPersonState(bool state) {
  SCRIPTED(SetPersonState, state);
  taken_.show(state);
  free_.show(!state);
}

void GuildTopInMyGuild::SetGridData(const Ref<PbFightRankItem>& personData, int32_t index) {
  SCRIPTED(SetGridData, personData, index);
  constexpr int32_t kFirstWithoutTerritory = 20844, kWithoutTerritory = 20845;
  // Stored before the test for null, so that a place that becomes free forgets its former member
  // and a tap on it does nothing.
  person_ = personData;
  SetPersonState(bool(person_));
  if (!person_) return;
  name_->text(nameOf(person_->member_name));
  force_->text(toText(person_->member_fight));
  head_->Show(PlayerLook::of(*person_, person_->member_head, person_->frame_dress_id));
  const int32_t territory = GuildManager::Instance()->GetTerritoryID();
  // Territory 0 means that the guild has none. There is no title to show then, and noTitle_ takes
  // its place with a text that differs for the first of the four.
  title_->ShowEffect(
      territory == 0 ? "" : GuildManager::Instance()->GetTitlePrefabName(territory, int32_t(person_->member_rank)));
  noTitle_.show(territory == 0);
  noTitle_->text(ExtensionUtil::ToLanguage(index == 1 ? kFirstWithoutTerritory : kWithoutTerritory));
}

void GuildTopInMyGuild::OnPointerClick(eng::PointerEvent* event) {
  SCRIPTED(OnPointerClick, event);
  if (isOther(person_)) openMenuAbout(person_, head_.node(), head_.node());
}

void GuildPersonRankNoTopItem::Refresh() {
  const auto& person = record();
  if (!person) return;
  place_->text(toText(person->member_rank));
  name_->text(nameOf(person->member_name));
  force_->text(toText(person->member_fight));
  title_->text(territoryTitle(person->member_rank));
}

void GuildNoTopInMyGuild::OnPointerClick(eng::PointerEvent* event) {
  SCRIPTED(OnPointerClick, event);
  // Runs on the player's own row too; only the menu is kept from him.
  Click();
  if (isOther(record())) openMenuAbout(record(), name_.node(), node());
}

void GuildPersonRankView::OnEnable() {
  listen(GuildEvents::ACTION_ALLIANCE_FIGHT_RANK_REQ, &GuildPersonRankView::OnFightRankResp);
  listen(GuildEvents::ACTION_ALLIANCE_TERRITORY_REQ, &GuildPersonRankView::OnFightRankResp);  // which brings the titles
  others_.begin();
}

void GuildPersonRankView::OnFightRankResp() {
  SCRIPTED(OnFightRankResp);
  SetDataList(GuildManager::Instance()->guildData()->fightRankData);
}

void GuildPersonRankView::SetDataList(const Ref<GuildDataManager::Fighters>& list) {
  SCRIPTED(SetDataList, list);
  // His own line is filled from the player and GuildManager, not from the list, so it doesn't
  // depend on his row being among those loaded.
  const int32_t rank = GuildManager::Instance()->GetMyFightRank();
  ownName_->text(PlayerAvatar::Player()->name());
  ownPlace_->text(toText(rank));
  ownForce_->text(toText(GuildManager::Instance()->guildData()->myFightPower64));
  ownTitle_->text(territoryTitle(uint32_t(rank)));

  // With two members, first is 2, the last two places are free and no rows follow. With six, all
  // four places are taken and two rows follow.
  const size_t first = std::min(std::size(first_), list->size());
  // Goes over all the places, not just the taken ones, so that those emptied since the last answer
  // are cleared.
  for (size_t i = 0; i < std::size(first_); i++)
    first_[i]->SetGridData(i < first ? (*list)[i] : nullptr, int32_t(i) + 1);
  const auto others = std::vector(list->begin() + int64_t(first), list->end());
  others_.show<GuildNoTopInMyGuild>(make<GuildDataManager::Fighters>(others), list->size());
}

}  // namespace ModuleGuild

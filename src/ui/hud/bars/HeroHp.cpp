/*
 * Fills and stacks the rows of text over a character's bar and keeps the boss owner mark. Binding
 * an entity clears the old look and watches the properties that the rows print. A change to one of
 * these, to the title or to the title setting leads back to InitCreatureInfo, which first decides
 * which rows are there, then writes their texts and finally restacks them. RefreshPostion looks
 * only at which rows are active, so code that shows or hides one has to call it afterwards.
 */
#include "ui/hud/bars/HeroHp.h"

#include "core/ExtensionUtil.h"
#include "core/GameOfTheSeasonManager.h"
#include "events/BossEvent.h"
#include "events/BuffEvents.h"
#include "events/EntityEvents.h"
#include "events/SettingEvents.h"
#include "events/TitleEvents.h"
#include "features/settings/SettingData.h"
#include "kernel/Method.h"
#include "login/servers/ServerListManager.h"
#include "tables/instance/inst_type_operate_helper.h"
#include "tables/season/seasonWarTables.h"
#include "tables/social/titleHelpers.h"
#include "tables/territory/territoryTables.h"
#include "world/entities/EntityAvatar.h"
#include "world/player/ofPlayer.h"

namespace ModuleBattle {

using Rows = GameData::inst_type_operate_helper;

DESCRIBE(AttrElementItem, HeroHp)

void HeroHp::OnCreate() {
  CreatureHpItem::OnCreate();
  // Read before showName first moves the row. Later places are counted from this one, so repeated
  // refreshes do not add up.
  namePlace_ = nameRow_->makeRect().at();
  // These three hold names that come from players, so markup in them is printed as it stands
  // instead of being interpreted.
  for (const auto* playersWords : {&name_, &guild_, &partner_}) (*playersWords)->rich(false);
  bossOwnerMark_.show(false);
  prepareHealth();
}

void HeroHp::OnEnable() {
  listen(BossEvent::BossEvent_UpdateBossOwner, &HeroHp::UpdateBossOwner);
  listen(BossEvent::BossEvent_HideAllBossOwner, &HeroHp::ResetData);
  listen(BuffEvents::BUFF_REFRESH_WITH_PARAMS, &HeroHp::RefreshBuffFx);
  listen(TitleEvents::TITLE_EQUIP_CHANGED2, &HeroHp::RefreshTitle);
  listen(SettingEvents::UPDATE_SYSTEM_SETTING, &HeroHp::RefreshSystemSettingImme);
  listen(EntityEvents::REFRESH_SPIRIT, &HeroHp::RefreshSpiritIconList);
  listen("qq_big_gamer_level", &HeroHp::RefreshQQIcon);
}

void HeroHp::OnDestroy() {
  CreatureHpItem::OnDestroy();
  // HideBuffParticleList only stops the effects and keeps them for reuse, so they are ended here
  // with the bar.
  for (auto& effect : buffEffects_) effect.value->OnDestroy();
}

void HeroHp::AddEntityPropertyEventsListener() {
  SCRIPTED(AddEntityPropertyEventsListener);
  bossOwnerMark_.show(false);
  // Comes before the health listener is set: the layers then already stand at the new character's
  // health, and no trail runs from the last one's.
  ResetAvatarInfo();
  CreatureHpItem::AddEntityPropertyEventsListener();
  if (!avatar()) return;
  watch_.add(*avatar(), {"name", "realm", "alliance_name", "show_fere_name", "master_legion_id"},
             bind(this, &HeroHp::InitCreatureInfo));
  SetHpChangeListener(true);
  ShowBuffParticleList();
}

void HeroHp::RemoveEntityPropertyEventsListener() {
  SCRIPTED(RemoveEntityPropertyEventsListener);
  CreatureHpItem::RemoveEntityPropertyEventsListener();
  SetHpChangeListener(false);
  HideBuffParticleList();
}

void HeroHp::UpdateContent(Vec3 cameraPosition) {
  SCRIPTED(UpdateContent, cameraPosition);
  // One active row out of these is enough. With none of them the base class gets no camera
  // position.
  for (const auto* row : {&nameRow_, &guildRow_, &partnerRow_, &titleRow_, &bossOwnerMark_})
    if ((*row)->activeSelf()) return CreatureHpItem::UpdateContent(cameraPosition);
}

// ---- The rows. A mysterious character shows nothing about himself.

void HeroHp::InitCreatureInfo() {
  SCRIPTED(InitCreatureInfo);
  constexpr int32_t kTitleAttribute = 11031, kMarriedToText = 55019;
  const Ref<EntityAvatar> hero = avatar();
  if (!hero) return;
  // The name row does not depend on this, since showName puts a stranger's text in place of the
  // name.
  const bool isKnown = !hero->mysterious_state_bool;
  nameRow_.show(hud::shows(&Rows::IsShowName));
  serverRow_.show(isKnown && hud::shows(&Rows::IsShowServerName));
  campRow_.show(isKnown && hud::shows(&Rows::IsShowCampName));
  guildRow_.show(isKnown && hud::shows(&Rows::IsShowGuildName) && hero->alliance_id != 0);
  partnerRow_.show(isKnown && hud::shows(&Rows::IsShowPartner) && !hero->show_fere_name.empty());
  // Visibility is settled above because the texts are only written for rows that are active.
  if (nameRow_->activeSelf()) showName(*hero);
  if (serverRow_->activeSelf()) server_->text(ServerListManager::GetServerName(hero->server_id));
  if (partnerRow_->activeSelf()) partner_->text(ExtensionUtil::ToLanguage(kMarriedToText, hero->show_fere_name));
  showCampAndGuild(*hero);
  const bool showsTitle = isKnown && hud::shows(&Rows::IsShowTitle) && !ofPlayer<SettingData>()->IsShieldTitle();
  // Zero stands for no title, whether the character has none, hides himself, or the map or the
  // player's setting forbids it.
  showTitle(showsTitle ? trunc32(hero->GetAttribute(kTitleAttribute)) : 0);
  RefreshSpiritIconList();
  RefreshQQIcon(hero->id);
  // Has to come after showTitle, which may still switch the title row on or off.
  RefreshPostion();
}

// Icon and name together stand in the middle.
void HeroHp::showName(const EntityAvatar& hero) {
  constexpr int32_t kLeft = 3, kCentre = 4, kStrangerText = 334001;
  const bool hasIcon = hero.realm != 0 && !hero.mysterious_state_bool;
  eng::Rectangle& row = nameRow_->makeRect();
  name_->text(hero.mysterious_state_bool ? ExtensionUtil::ToLanguage(kStrangerText) : hero.name());
  name_->align(hasIcon ? kLeft : kCentre);
  realm_.show(hasIcon);
  if (!hasIcon) return row.at(namePlace_ - Vec2(35, 0));
  realm_->SetIcon(GameData::realm_helper::GetIconSmall(int32_t(hero.realm)));
  const float needed = realm_.node().makeRect().width() + name_->naturalWidth() + 4;
  // With an icon the text is aligned left, and the row moves right by half of its unused width. A
  // row of 200 with an icon of 30 and a name of 100 needs 134, so it moves by 33. A name too long
  // for the row gives a negative shift, to the left.
  row.at(namePlace_ + Vec2((row.width() - needed) / 2, 0));
}

template<class Row> static std::string campName(int64_t campId) {
  // An id without a table row gives an empty name, which showCampAndGuild turns into an empty
  // label.
  const Ref<Row> row = Row::table[int32_t(campId)];
  return row ? ExtensionUtil::ToLanguage(row->camp_name()) : "";
}

// In a season a character may serve another camp than that of his legion. Then both are named.
void HeroHp::showCampAndGuild(const EntityAvatar& hero) {
  constexpr int32_t kBothCampsText = 58426, kGuildText = 55018, kCampText = 55646;
  using namespace GameData;
  const bool isSeason = GameOfTheSeasonManager::IsInSeason();
  // Out of season both stay 0, so the branch for two camps cannot be taken.
  const int64_t legion = isSeason ? hero.scriptNumber("master_legion_id") : 0;
  const int64_t camp = isSeason ? hero.scriptNumber("cross_camp") : 0;
  // Legion 2 with camp 3 names both. Legion 2 with camp 2, or with camp 0, goes on to the plain
  // texts below.
  if (legion > 0 && camp > 0 && legion != camp) {
    const std::string first = campName<cross_territory_season_camp>(legion),
                      second = campName<cross_territory_season_camp>(camp);
    camp_->text(ExtensionUtil::ToLanguage(kBothCampsText, first, second));
    // Here the guild row carries the names of the two camps instead of the alliance's name.
    guild_->text(ExtensionUtil::ToLanguage(kGuildText, first) + "-" + ExtensionUtil::ToLanguage(kGuildText, second));
    return;
  }
  if (guildRow_->activeSelf()) guild_->text(ExtensionUtil::ToLanguage(kGuildText, hero.alliance_name));
  if (!campRow_->activeSelf()) return;
  const std::string name =
      isSeason ? campName<cross_territory_season_camp>(camp) : campName<cross_territory_camp>(hero.map_camp_id);
  camp_->text(name.empty() ? "" : ExtensionUtil::ToLanguage(kCampText, name));
}

void HeroHp::RefreshPostion() {
  SCRIPTED(RefreshPostion);
  // Listed from the bottom up. Each active row adds its own height before it is placed, and a
  // hidden one leaves no gap: with only server and title active, they stand 30 and 150 above the
  // name.
  const std::pair<eng::Node*, float> rows[]{{&*campRow_, campRow_->makeRect().height()},
                                            {&*serverRow_, 30},
                                            {&*guildRow_, 30},
                                            {&*partnerRow_, 30},
                                            {&*titleRow_, 120},
                                            {&*bossOwnerMark_, 71}};
  float top = namePlace_.y;
  for (const auto& [row, height] : rows) {
    if (!row->activeSelf()) continue;
    top += height;
    row->makeRect().at({row->makeRect().at().x, top});
  }
}

void HeroHp::showTitle(int32_t title) {
  titleRow_.show(title > 0);
  // The exchange stores the new title and hands back the old one, so the effect is only touched on
  // a change. Title 7 after 7 does nothing, while 0 after 7 still reaches CreateTitle.
  if (std::exchange(title_, title) != title) CreateTitle(title);
}

void HeroHp::CreateTitle(int32_t title) {
  SCRIPTED(CreateTitle, title);
  titleEffect_->Show(title);
}

void HeroHp::RefreshTitle(uint32_t id) {
  SCRIPTED(RefreshTitle, id);
  if (id == _entityId) InitCreatureInfo();
}

void HeroHp::RefreshSystemSettingImme(int32_t type) {
  SCRIPTED(RefreshSystemSettingImme, type);
  constexpr int32_t kHidesTitles = 9;
  if (type == kHidesTitles) InitCreatureInfo();
}

void HeroHp::UpdateBossOwner(uint32_t entityId, bool visible) {
  SCRIPTED(UpdateBossOwner, entityId, visible);
  // On a map that has no such mark, the event clears a mark that may still be showing.
  if (!hud::shows(&Rows::IsShowBossOwner)) return ResetData();
  // An event about another entity leaves this bar's mark as it is.
  if (entityId == _entityId) bossOwnerMark_.show(visible);
  RefreshPostion();
}

void HeroHp::ResetData() {
  SCRIPTED(ResetData);
  bossOwnerMark_.show(false);
  RefreshPostion();
}

void HeroHp::RefreshQQIcon(uint32_t avatarId) { SCRIPTED(RefreshQQIcon, avatarId); }

void HeroHp::OnLevelChanged() { SCRIPTED(OnLevelChanged); }

}  // namespace ModuleBattle

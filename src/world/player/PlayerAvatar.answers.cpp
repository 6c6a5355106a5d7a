// The calls of the server that only go on to a manager. The widths of their parameters are those of the wire.
#include "world/player/PlayerAvatar.h"
#include "combat/drops/DropItemManager.h"
#include "combat/skills/SkillManager.h"
#include "combat/skills/SpellManager.h"
#include "core/GameOfTheSeasonManager.h"
#include "features/activity/ActivityManager.h"
#include "features/character/LevelAttriManager.h"
#include "features/character/RoleInfoManager.h"
#include "features/character/TitleManager.h"
#include "features/chat/ChatManager.h"
#include "features/daily/ArenaManager.h"
#include "features/daily/ConvoyManager.h"
#include "features/daily/DailyActivityManager.h"
#include "features/dungeon/MissionManager.h"
#include "features/dungeon/PriceManager.h"
#include "features/forge/CastSoulManager.h"
#include "features/forge/CombineManager.h"
#include "features/forge/EnchantManager.h"
#include "features/forge/EquipManager.h"
#include "features/growth/ArtifactManager.h"
#include "features/growth/RuneManager.h"
#include "features/growth/SealManager.h"
#include "features/guild/GuildManager.h"
#include "features/guild/RedEnvelopeManager.h"
#include "features/market/ChargeActivityManager.h"
#include "features/market/ChargeManager.h"
#include "features/market/InvestmentManager.h"
#include "features/market/MallManager.h"
#include "features/market/MarketManager.h"
#include "features/marriage/MarryManager.h"
#include "features/pet/MythManager.h"
#include "features/pet/PetManager.h"
#include "features/quest/AchievementManager.h"
#include "features/quest/ChangeVocationManager.h"
#include "features/quest/HandbookManager.h"
#include "features/quest/TaskManager.h"
#include "features/social/CustomerServiceManager.h"
#include "features/social/FriendManager.h"
#include "features/social/MailManager.h"
#include "features/social/RankManager.h"
#include "features/social/TeamManager.h"
#include "features/territory/CrossManorManager.h"
#include "features/territory/ManorManager.h"
#include "features/welfare/LotteryManager.h"
#include "features/welfare/WelfareManager.h"
#include "items/BagManager.h"
#include "update/ReloadXmlManager.h"
#include "world/drama/DramaManager.h"
#include "world/entities/ClientEntityManager.h"
#include "world/player/PlayerAttrManager.h"
#include "world/player/PlayerBuffManager.h"
#include "world/player/PlayerDataManager.h"
#include "world/player/PlayerSkillManager.h"
#include "world/player/PlayerTimerManager.h"
#include "world/space/SpaceNoticeActionManager.h"

void PlayerAvatar::OnMailResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnMailResp, actionId, errorId, bytes);
  MailManager::Instance()->onMailResp(actionId, errorId, bytes);
}
void PlayerAvatar::OnFriendResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnFriendResp, actionId, errorId, bytes);
  FriendManager::Instance()->OnFriendResp(actionId, errorId, bytes);
}
void PlayerAvatar::OnRankResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnRankResp, actionId, errorId, bytes);
  RankManager::Instance()->OnRankResp(actionId, errorId, bytes);
}
void PlayerAvatar::OnGskfActionResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnGskfActionResp, actionId, errorId, bytes);
  CustomerServiceManager::Instance()->OnGskfActionResp(actionId, errorId, bytes);
}
void PlayerAvatar::OnTeamResp(uint32_t actionId, uint32_t errorId, uint64_t code, const Bytes& bytes,
                              const Ref<LuaTable>& table) {
  SCRIPTED(OnTeamResp, actionId, errorId, code, bytes, table);
  TeamManager::Instance()->OnTeamResp(actionId, errorId, code, bytes, table);
}
void PlayerAvatar::OnChatResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnChatResp, actionId, errorId, bytes);
  ChatManager::Instance()->OnChatResp(actionId, errorId, bytes);
}
void PlayerAvatar::OnAllianceResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnAllianceResp, actionId, errorId, bytes);
  GuildManager::Instance()->OnAllianceResp(actionId, errorId, bytes);
}
void PlayerAvatar::OnRedEnvelopeResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnRedEnvelopeResp, actionId, errorId, bytes);
  RedEnvelopeManager::Instance()->OnRedEnvelopeResp(actionId, errorId, bytes);
}
void PlayerAvatar::OnTerritoryResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnTerritoryResp, actionId, errorId, bytes);
  ManorManager::Instance()->OnTerritoryResp(actionId, errorId, bytes);
}
void PlayerAvatar::OnCrossTerritoryResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnCrossTerritoryResp, actionId, errorId, bytes);
  CrossManorManager::Instance()->OnCrossTerritoryResp(actionId, errorId, bytes);
}
void PlayerAvatar::BabyResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(BabyResp, actionId, errorId, bytes);
  MarryManager::Instance()->BabyResp(actionId, errorId, bytes);
}
void PlayerAvatar::OnMarriageResp(uint32_t actionId, uint32_t errorId, uint64_t code, const Bytes& bytes,
                                  const Ref<LuaTable>& table) {
  SCRIPTED(OnMarriageResp, actionId, errorId, code, bytes, table);
  MarryManager::Instance()->OnMarriageResp(actionId, errorId, code, bytes, table);
}
void PlayerAvatar::OnChargeResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnChargeResp, actionId, errorId, bytes);
  ChargeManager::Instance()->OnChargeResp(actionId, errorId, bytes);
}
void PlayerAvatar::ChargeActivityResp(uint32_t actionId, uint32_t errorCode, uint32_t arg, const Bytes& bytes) {
  SCRIPTED(ChargeActivityResp, actionId, errorCode, arg, bytes);
  ChargeActivityManager::Instance()->ChargeActivityResp(actionId, errorCode, arg, bytes);
}
void PlayerAvatar::InvestmentResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(InvestmentResp, actionId, errorId, bytes);
  InvestmentManager::Instance()->InvestmentResp(actionId, errorId, bytes);
}
void PlayerAvatar::OnMarketResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnMarketResp, actionId, errorId, bytes);
  MallManager::Instance()->OnMarketResp(actionId, errorId, bytes);
}
void PlayerAvatar::OnTradeResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnTradeResp, actionId, errorId, bytes);
  MarketManager::Instance()->OnTradeResp(actionId, errorId, bytes);
}
void PlayerAvatar::OnMissionResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnMissionResp, actionId, errorId, bytes);
  MissionManager::Instance()->ResponseMission(actionId, errorId, bytes);
}
void PlayerAvatar::OnPriceResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnPriceResp, actionId, errorId, bytes);
  PriceManager::Instance()->OnPriceResp(actionId, errorId, bytes);
}
void PlayerAvatar::OnArenaResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnArenaResp, actionId, errorId, bytes);
  ArenaManager::Instance()->OnArenaResp(actionId, errorId, bytes);
}
void PlayerAvatar::EscortResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(EscortResp, actionId, errorId, bytes);
  ConvoyManager::Instance()->EscortResp(actionId, errorId, bytes);
}
void PlayerAvatar::ActivityResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(ActivityResp, actionId, errorId, bytes);
  ActivityManager::Instance()->ActivityResp(actionId, errorId, bytes);
}
void PlayerAvatar::OnFreeBuyResp(uint16_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnFreeBuyResp, actionId, errorId, bytes);
  ActivityManager::Instance()->OnFreeBuyResp(actionId, errorId, bytes);
}
void PlayerAvatar::OnFireworkResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnFireworkResp, actionId, errorId, bytes);
  ActivityManager::Instance()->OnFireworkResp(actionId, errorId, bytes);
}
void PlayerAvatar::DailyResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(DailyResp, actionId, errorId, bytes);
  DailyActivityManager::Instance()->DailyResp(actionId, errorId, bytes);
}
void PlayerAvatar::OnLotteryResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnLotteryResp, actionId, errorId, bytes);
  LotteryManager::Instance()->OnLotteryResp(actionId, errorId, bytes);
}
void PlayerAvatar::WelfareResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(WelfareResp, actionId, errorId, bytes);
  WelfareManager::Instance()->WelfareResp(actionId, errorId, bytes);
}
void PlayerAvatar::OnBlessResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnBlessResp, actionId, errorId, bytes);
  WelfareManager::Instance()->OnBlessResp(actionId, errorId, bytes);
}
void PlayerAvatar::OnAnnouncementResp(uint32_t actionId, uint32_t errorCode, uint16_t status) {
  SCRIPTED(OnAnnouncementResp, actionId, errorCode, status);
  WelfareManager::Instance()->OnAnnouncementResp(actionId, errorCode, status);
}
void PlayerAvatar::OnBindMobileResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnBindMobileResp, actionId, errorId, bytes);
  WelfareManager::Instance()->OnBindMobileResp(actionId, errorId, bytes);
}
void PlayerAvatar::OnEquipResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnEquipResp, actionId, errorId, bytes);
  EquipManager::Instance()->OnEquipResp(actionId, errorId, bytes);
}
void PlayerAvatar::OnEnchantResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnEnchantResp, actionId, errorId, bytes);
  EnchantManager::Instance()->OnEnchantResp(actionId, errorId, bytes);
}
void PlayerAvatar::OnCombineResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnCombineResp, actionId, errorId, bytes);
  CombineManager::Instance()->OnCombineResp(actionId, errorId, bytes);
}
void PlayerAvatar::OnCastSoulResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnCastSoulResp, actionId, errorId, bytes);
  CastSoulManager::Instance()->OnCastSoulResp(actionId, errorId, bytes);
}
void PlayerAvatar::AppearanceResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(AppearanceResp, actionId, errorId, bytes);
  RoleInfoManager::Instance()->EquipmentResp(actionId, errorId, bytes);
}
void PlayerAvatar::FashionResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(FashionResp, actionId, errorId, bytes);
  RoleInfoManager::Instance()->DressUpResp(actionId, errorId, bytes);
}
void PlayerAvatar::RealmResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(RealmResp, actionId, errorId, bytes);
  RoleInfoManager::Instance()->RealmResp(actionId, errorId, bytes);
}
void PlayerAvatar::OnLevelResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnLevelResp, actionId, errorId, bytes);
  LevelAttriManager::Instance()->OnLevelResp(actionId, errorId, bytes);
}
void PlayerAvatar::OnTitleResp(uint32_t actionID, uint32_t errorID, int32_t special_code, const Bytes& bytes) {
  SCRIPTED(OnTitleResp, actionID, errorID, special_code, bytes);
  TitleManager::Instance()->OnTitleResp(actionID, errorID, special_code, bytes);
}
void PlayerAvatar::OnPetResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnPetResp, actionId, errorId, bytes);
  PetManager::Instance()->OnPetResp(actionId, errorId, bytes);
}
void PlayerAvatar::OnMythResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnMythResp, actionId, errorId, bytes);
  MythManager::Instance()->OnMythResp(actionId, errorId, bytes);
}
void PlayerAvatar::OnRuneResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnRuneResp, actionId, errorId, bytes);
  RuneManager::Instance()->OnRuneResp(actionId, errorId, bytes);
}
void PlayerAvatar::OnSignetResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnSignetResp, actionId, errorId, bytes);
  SealManager::Instance()->OnSignetResp(actionId, errorId, bytes);
}
void PlayerAvatar::OnArtifactResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnArtifactResp, actionId, errorId, bytes);
  ArtifactManager::Instance()->OnArtifactResp(actionId, errorId, bytes);
}
void PlayerAvatar::AchievementResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(AchievementResp, actionId, errorId, bytes);
  AchievementManager::Instance()->AchievementResp(actionId, errorId, bytes);
}
void PlayerAvatar::OnHandbookResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnHandbookResp, actionId, errorId, bytes);
  HandbookManager::Instance()->OnHandbookResp(actionId, errorId, bytes);
}
void PlayerAvatar::VocationChangeResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(VocationChangeResp, actionId, errorId, bytes);
  ChangeVocationManager::Instance()->VocationChangeResp(actionId, errorId, bytes);
}
void PlayerAvatar::OnTaskResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnTaskResp, actionId, errorId, bytes);
  TaskManager::Instance()->OnTaskResp(actionId, errorId, bytes);
}
void PlayerAvatar::OnItemResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnItemResp, actionId, errorId, bytes);
  BagManager::Instance()->OnItemResp(actionId, errorId, bytes);
}
void PlayerAvatar::OnSpellResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnSpellResp, actionId, errorId, bytes);
  SpellManager::Instance()->OnSpellResp(actionId, errorId, bytes);
}
void PlayerAvatar::OnPassiveSpellResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnPassiveSpellResp, actionId, errorId, bytes);
  skillManager->OnPassiveSpellResp(actionId, errorId, bytes);
}
void PlayerAvatar::OnDramaResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnDramaResp, actionId, errorId, bytes);
  DramaManager::GetInstance()->OnDramaResp(actionId, errorId, bytes);
  PlayerDataManager::Instance()->OnLastReqResped();
}
void PlayerAvatar::EntitySpellSlotsResp(const Bytes& bytes) {
  SCRIPTED(EntitySpellSlotsResp, bytes);
  SpellManager::Instance()->EntitySpellSlotsResp(bytes);
}
void PlayerAvatar::EntityLearnedSpellResp(const Bytes& bytes) {
  SCRIPTED(EntityLearnedSpellResp, bytes);
  SpellManager::Instance()->EntityLearnedSpellResp(bytes);
}
void PlayerAvatar::SyncTimeResp(uint64_t time, uint32_t count) {
  SCRIPTED(SyncTimeResp, time, count);
  PlayerTimerManager::GetInstance()->SyncTimeResp(time, count);
}
void PlayerAvatar::OnSyncAttrs(uint32_t entityId, const Bytes& bytes) {
  SCRIPTED(OnSyncAttrs, entityId, bytes);
  PlayerAttrManager::GetInstance()->OnSyncAttrs(entityId, bytes);
}
void PlayerAvatar::OnSyncOriginAttrs(const Bytes& bytes) {
  SCRIPTED(OnSyncOriginAttrs, bytes);
  PlayerAttrManager::GetInstance()->OnSyncOriginAttrs(bytes);
}
void PlayerAvatar::BuffResp(uint32_t entityId, uint32_t buffId, uint8_t addOrRemove, uint32_t lastTime,
                            uint32_t castId) {
  SCRIPTED(BuffResp, entityId, buffId, addOrRemove, lastTime, castId);
  PlayerBuffManager::GetInstance()->BuffResp(entityId, buffId, addOrRemove, lastTime, castId);
}
void PlayerAvatar::BuffClientResp(uint32_t entityId, const Bytes& bytes) {
  SCRIPTED(BuffClientResp, entityId, bytes);
  PlayerBuffManager::GetInstance()->BuffClientResp(entityId, bytes);
}
void PlayerAvatar::BuffUpdateResp(uint32_t buffId, uint32_t duration) {
  SCRIPTED(BuffUpdateResp, buffId, duration);
  PlayerBuffManager::GetInstance()->BuffUpdateResp(buffId, duration);
}
void PlayerAvatar::OnBuffHpChangeResp(uint32_t buffId, int64_t hp) {
  SCRIPTED(OnBuffHpChangeResp, buffId, hp);
  PlayerBuffManager::GetInstance()->OnBuffHpChangeResp(buffId, hp);
}
void PlayerAvatar::CreateClientEntityResp(const Bytes& entityData, uint32_t eid) {
  SCRIPTED(CreateClientEntityResp, entityData, eid);
  ClientEntityManager::Instance()->CreateClientEntityResp(entityData, eid);
}
void PlayerAvatar::DestroyClientEntityResp(const Bytes& entityData) {
  SCRIPTED(DestroyClientEntityResp, entityData);
  ClientEntityManager::Instance()->DestroyClientEntityResp(entityData);
}
void PlayerAvatar::PickDropResp(uint16_t errorCode, uint32_t entityId, uint32_t itemID, uint32_t ItemCount) {
  SCRIPTED(PickDropResp, errorCode, entityId, itemID, ItemCount);
  ClientEntityManager::Instance()->PickDropResp(errorCode, entityId, itemID, ItemCount);
}
void PlayerAvatar::SetFaceResp(uint32_t entityId, uint8_t face) {
  SCRIPTED(SetFaceResp, entityId, face);
  ClientEntityManager::Instance()->SetFaceResp(entityId, face);
}
void PlayerAvatar::PickupItemResp(uint16_t ecode, uint32_t entityId) {
  SCRIPTED(PickupItemResp, ecode, entityId);
  DropItemManager::Instance()->PickupItemResp(ecode, entityId);
}
void PlayerAvatar::PickupItemNotify(uint32_t entityId, uint32_t pickerId) {
  SCRIPTED(PickupItemNotify, entityId, pickerId);
  DropItemManager::Instance()->PickupItemNotify(entityId, pickerId);
}
void PlayerAvatar::PickingServerItemResp(uint16_t ecode, uint32_t entityId) {
  SCRIPTED(PickingServerItemResp, ecode, entityId);
  DropItemManager::Instance()->PickingServerItemResp(ecode, entityId);
}
void PlayerAvatar::MoreSpaceActionEventResp(uint32_t mapId, const Bytes& clientActionData) {
  SCRIPTED(MoreSpaceActionEventResp, mapId, clientActionData);
  SpaceNoticeActionManager::Instance()->MoreSpaceActionEventResp(mapId, clientActionData);
}
void PlayerAvatar::SpaceActionEventResp(uint32_t mapId, const Bytes& clientActionData) {
  SCRIPTED(SpaceActionEventResp, mapId, clientActionData);
  SpaceNoticeActionManager::Instance()->SpaceActionEventResp(mapId, clientActionData);
}
void PlayerAvatar::SpaceActionEventDebugResp(const Bytes& clientActionData) {
  SCRIPTED(SpaceActionEventDebugResp, clientActionData);
  SpaceNoticeActionManager::Instance()->SpaceActionEventDebugResp(clientActionData);
}
void PlayerAvatar::SpaceNoticeActionResp(uint32_t mapId, uint16_t actionId, const Ref<LuaTable>& table) {
  SCRIPTED(SpaceNoticeActionResp, mapId, actionId, table);
  SpaceNoticeActionManager::Instance()->SpaceNoticeActionResp(mapId, actionId, table);
}
void PlayerAvatar::ShowCombatAttri(const Bytes& combatAttri) {
  SCRIPTED(ShowCombatAttri, combatAttri);
  SpaceNoticeActionManager::Instance()->ShowCombatAttri(combatAttri);
}
void PlayerAvatar::OnAvatarSwitch(uint8_t state, uint8_t type) {
  SCRIPTED(OnAvatarSwitch, state, type);
  GameOfTheSeasonManager::RefreshSwitchAvatar(state, type);
}
void PlayerAvatar::MonkeyUpdateCfgResp(const std::string& fileName) {
  SCRIPTED(MonkeyUpdateCfgResp, fileName);
  ReloadXmlManager::GetInstance()->CheckMonkeyUpdate();
}
void PlayerAvatar::FollowerCastSpellResp(uint16_t errorCode, uint32_t attackerID, uint16_t skillID, uint32_t targetID) {
  SCRIPTED(FollowerCastSpellResp, errorCode, attackerID, skillID, targetID);
  PlayerSkillManager::GetInstance()->FollowerCastSpellResp(errorCode, attackerID, skillID, targetID);
}
void PlayerAvatar::SpellActionResp(const Bytes& pbSpellActionByte) {
  SCRIPTED(SpellActionResp, pbSpellActionByte);
  PlayerSkillManager::GetInstance()->SpellActionResp(pbSpellActionByte);
}
void PlayerAvatar::OtherSpellActionResp(const Bytes& pbOtherSpellAction) {
  SCRIPTED(OtherSpellActionResp, pbOtherSpellAction);
  PlayerSkillManager::GetInstance()->OtherSpellActionResp(pbOtherSpellAction);
}
void PlayerAvatar::SpellActionOriginResp(const Bytes& pbSpellActionOrigin) {
  SCRIPTED(SpellActionOriginResp, pbSpellActionOrigin);
  PlayerSkillManager::GetInstance()->SpellActionOriginResp(pbSpellActionOrigin);
}
void PlayerAvatar::SpellCdChangeResp(const Bytes& pbCdChangeSpells) {
  SCRIPTED(SpellCdChangeResp, pbCdChangeSpells);
  PlayerSkillManager::GetInstance()->SpellCdChangeResp(pbCdChangeSpells);
}
void PlayerAvatar::UpdateSpellsPosCdRateResp(const Bytes& pbUpdateSpellsPosCdRate) {
  SCRIPTED(UpdateSpellsPosCdRateResp, pbUpdateSpellsPosCdRate);
  PlayerSkillManager::GetInstance()->UpdateSpellsPosCdRateResp(pbUpdateSpellsPosCdRate);
}
void PlayerAvatar::SpellSpecialEffectsResp(const Bytes& pbSpellSpecialEffect) {
  SCRIPTED(SpellSpecialEffectsResp, pbSpellSpecialEffect);
  PlayerSkillManager::GetInstance()->SpellSpecialEffectsResp(pbSpellSpecialEffect);
}
void PlayerAvatar::BreakSpellResp(uint32_t eid, uint16_t skillID) {
  SCRIPTED(BreakSpellResp, eid, skillID);
  PlayerSkillManager::GetInstance()->BreakSpellResp(eid, skillID);
}
void PlayerAvatar::BulletCollisionResp(uint16_t errorCode, uint32_t id, uint8_t collisionCount) {
  SCRIPTED(BulletCollisionResp, errorCode, id, collisionCount);
  PlayerSkillManager::GetInstance()->BulletCollisionResp(errorCode, id, collisionCount);
}

// ---- accepted, for the scripts to give them a body

void PlayerAvatar::PulicMailsNotification(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(PulicMailsNotification, actionId, errorId, bytes);
}
void PlayerAvatar::ChatGetItemResp(const std::string& itemLink, const Bytes& bytes) {
  SCRIPTED(ChatGetItemResp, itemLink, bytes);
}
void PlayerAvatar::ReviveSuccessResp() { SCRIPTED(ReviveSuccessResp); }
void PlayerAvatar::SpellGrassResp(uint8_t type, const Bytes& bytes) { SCRIPTED(SpellGrassResp, type, bytes); }
void PlayerAvatar::SpellTentResp(uint8_t type, const Bytes& bytes) { SCRIPTED(SpellTentResp, type, bytes); }
void PlayerAvatar::OnTrapTrigger(uint32_t entity_id, uint32_t trap_id, uint8_t state) {
  SCRIPTED(OnTrapTrigger, entity_id, trap_id, state);
}
void PlayerAvatar::OnChaosFightResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnChaosFightResp, actionId, errorId, bytes);
}

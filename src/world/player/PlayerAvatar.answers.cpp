// The calls of the server that only go on to a manager, and have parameters of their own; the usual ones stand with
// their managers, as ANSWER. The widths are those of the wire.
#include "world/player/PlayerAvatar.h"
#include "combat/drops/DropItemManager.h"
#include "combat/skills/SkillManager.h"
#include "combat/skills/SpellManager.h"
#include "core/GameOfTheSeasonManager.h"
#include "features/activity/ActivityManager.h"
#include "features/character/titles/TitleManager.h"
#include "features/marriage/MarryManager.h"
#include "features/social/TeamManager.h"
#include "features/topUp/ChargeActivityManager.h"
#include "features/welfare/WelfareManager.h"
#include "update/ReloadXmlManager.h"
#include "world/drama/DramaManager.h"
#include "world/entities/ClientEntityManager.h"
#include "world/player/PlayerAttrManager.h"
#include "world/player/PlayerBuffManager.h"
#include "world/player/PlayerDataManager.h"
#include "world/player/PlayerSkillManager.h"
#include "world/player/PlayerTimerManager.h"
#include "world/space/SpaceNoticeActionManager.h"

void PlayerAvatar::OnTeamResp(uint32_t actionId, uint32_t errorId, uint64_t code, const Bytes& bytes,
                              const Ref<LuaTable>& table) {
  // A body supplied by the scripts stands in for what follows, so this line has to come before the
  // call of the manager. The arguments are listed in the order of the signature, since the script
  // gets them from here.
  SCRIPTED(OnTeamResp, actionId, errorId, code, bytes, table);
  // The error id is passed on untested, so a refusal reaches the manager by the same way as a
  // success, and telling them apart is left to it.
  TeamManager::Instance()->OnTeamResp(actionId, errorId, code, bytes, table);
}
void PlayerAvatar::OnMarriageResp(uint32_t actionId, uint32_t errorId, uint64_t code, const Bytes& bytes,
                                  const Ref<LuaTable>& table) {
  SCRIPTED(OnMarriageResp, actionId, errorId, code, bytes, table);
  MarryManager::Instance()->OnMarriageResp(actionId, errorId, code, bytes, table);
}
// The third number is 32 bits wide here, where the answers for teams and marriage carry a 64-bit
// code. Widening it to match them would no longer fit the message.
void PlayerAvatar::ChargeActivityResp(uint32_t actionId, uint32_t errorCode, uint32_t arg, const Bytes& bytes) {
  SCRIPTED(ChargeActivityResp, actionId, errorCode, arg, bytes);
  ChargeActivityManager::Instance()->ChargeActivityResp(actionId, errorCode, arg, bytes);
}
// The action id takes 16 bits here and 32 in the answers around it, so a signature copied from one
// of those would not fit this call.
void PlayerAvatar::OnFreeBuyResp(uint16_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnFreeBuyResp, actionId, errorId, bytes);
  ActivityManager::Instance()->OnFreeBuyResp(actionId, errorId, bytes);
}
void PlayerAvatar::OnAnnouncementResp(uint32_t actionId, uint32_t errorCode, uint16_t status) {
  SCRIPTED(OnAnnouncementResp, actionId, errorCode, status);
  WelfareManager::Instance()->OnAnnouncementResp(actionId, errorCode, status);
}
void PlayerAvatar::OnTitleResp(uint32_t actionID, uint32_t errorID, int32_t special_code, const Bytes& bytes) {
  SCRIPTED(OnTitleResp, actionID, errorID, special_code, bytes);
  TitleManager::Instance()->OnTitleResp(actionID, errorID, special_code, bytes);
}
void PlayerAvatar::OnPassiveSpellResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnPassiveSpellResp, actionId, errorId, bytes);
  // This goes to the skillManager that the avatar holds himself, and not to a singleton as in the
  // neighbouring answers.
  skillManager->OnPassiveSpellResp(actionId, errorId, bytes);
}
void PlayerAvatar::OnDramaResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnDramaResp, actionId, errorId, bytes);
  DramaManager::GetInstance()->OnDramaResp(actionId, errorId, bytes);
  // The drama manager deals with the answer first; only then is the data manager told that the
  // last request has been answered, so whatever that sets off finds the answer already handled. A
  // script that replaces this method takes over both calls.
  PlayerDataManager::Instance()->OnLastReqResped();
}
// Both spell messages, for the slots and for what has been learned, go to the SpellManager
// singleton, whereas passive spells go to the avatar's skillManager.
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
// The bytes come with an entity id here, while OnSyncOriginAttrs below has none. Whose attributes
// are meant is therefore settled in the manager and not by this avatar.
void PlayerAvatar::OnSyncAttrs(uint32_t entityId, const Bytes& bytes) {
  SCRIPTED(OnSyncAttrs, entityId, bytes);
  PlayerAttrManager::GetInstance()->OnSyncAttrs(entityId, bytes);
}
void PlayerAvatar::OnSyncOriginAttrs(const Bytes& bytes) {
  SCRIPTED(OnSyncOriginAttrs, bytes);
  PlayerAttrManager::GetInstance()->OnSyncOriginAttrs(bytes);
}
// One message serves for both the start and the end of a buff. addOrRemove goes on as the raw
// byte, so telling the two apart is left to the manager.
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
// Health is a signed 64-bit number, as in PlayerAttrManager; an int32_t on the way would cut off
// anything above 2147483647.
void PlayerAvatar::OnBuffHpChangeResp(uint32_t buffId, int64_t hp) {
  SCRIPTED(OnBuffHpChangeResp, buffId, hp);
  PlayerBuffManager::GetInstance()->OnBuffHpChangeResp(buffId, hp);
}
// The data comes before the id here, the other way round from BuffClientResp. The order is that of
// the call, and both the script and the manager get it so.
void PlayerAvatar::CreateClientEntityResp(const Bytes& entityData, uint32_t eid) {
  SCRIPTED(CreateClientEntityResp, entityData, eid);
  ClientEntityManager::Instance()->CreateClientEntityResp(entityData, eid);
}
void PlayerAvatar::DestroyClientEntityResp(const Bytes& entityData) {
  SCRIPTED(DestroyClientEntityResp, entityData);
  ClientEntityManager::Instance()->DestroyClientEntityResp(entityData);
}
// This is answered by ClientEntityManager, though PickupItemResp below, which also has an error
// code and an entity id, goes to DropItemManager. The two kinds of picking up have separate paths
// and must not be joined.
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
// A notice and not an answer: it has no error code but names the picker, so the manager can tell
// whether it was the player.
void PlayerAvatar::PickupItemNotify(uint32_t entityId, uint32_t pickerId) {
  SCRIPTED(PickupItemNotify, entityId, pickerId);
  DropItemManager::Instance()->PickupItemNotify(entityId, pickerId);
}
void PlayerAvatar::PickingServerItemResp(uint16_t ecode, uint32_t entityId) {
  SCRIPTED(PickingServerItemResp, ecode, entityId);
  DropItemManager::Instance()->PickingServerItemResp(ecode, entityId);
}
// Takes the same parameters as SpaceActionEventResp but calls another method of the manager. The
// two must be kept apart, although their arguments could be exchanged without a complaint from the
// compiler.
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
// The combat attributes go to the manager of the space's notices, not to PlayerAttrManager.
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
  // The file name goes to the scripts only. The manager is just told to check, and gets no hint of
  // which file gave rise to it.
  ReloadXmlManager::GetInstance()->CheckMonkeyUpdate();
}
// The caster is named by attackerID, since it is a follower and not the player; the skill's id
// keeps its 16 bits all the way to the manager.
void PlayerAvatar::FollowerCastSpellResp(uint16_t errorCode, uint32_t attackerID, uint16_t skillID, uint32_t targetID) {
  SCRIPTED(FollowerCastSpellResp, errorCode, attackerID, skillID, targetID);
  PlayerSkillManager::GetInstance()->FollowerCastSpellResp(errorCode, attackerID, skillID, targetID);
}
// From here on several messages have a single Bytes parameter and differ only in name. The
// compiler can't tell one payload from another, so each has to reach the manager's method of the
// same name.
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
  // With no script body the call ends here: the message is accepted and dropped, its error id
  // included. The name has to keep its spelling, because the server's calls arrive by name.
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

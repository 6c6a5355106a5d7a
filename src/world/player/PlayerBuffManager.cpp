/*
 * Takes the server's messages about buffs and passes them to the bufferManager of the creature
 * concerned. BuffResp finds the creature by its id, changes its buffs and then raises the refresh
 * events; the tips are shown for the player alone. The other handlers touch just the player's
 * buffs.
 */
#include "world/player/PlayerBuffManager.h"

#include "combat/buffs/BufferManager.h"
#include "combat/skills/CombatSystemTools.h"
#include "core/attempt.h"
#include "core/ExtensionUtil.h"
#include "events/BuffEvents.h"
#include "events/EventDispatcher.h"
#include "protocol/buffs.h"
#include "protocol/TessikProtoUtils.h"
#include "tables/combat/buff_helper.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/UIManager.h"
#include "ui/tips/ToolTipsManager.h"
#include "world/player/PlayerAvatar.h"

DESCRIBE(PlayerBuffManager)

using GameData::buff_helper;

void PlayerBuffManager::BuffResp(uint32_t entityId, uint32_t buffId, uint8_t addOrRemove, uint32_t lastTime,
                                 uint32_t castId) {
  SCRIPTED(BuffResp, entityId, buffId, addOrRemove, lastTime, castId);
  const auto creature = CombatSystemTools::GetCreatureByID(entityId);
  // A message about an unknown creature ends here, without tip or event.
  if (!creature || !creature->bufferManager) return;
  const auto id = int32_t(buffId);
  const bool isAdded = addOrRemove == 1;
  // The tip runs inside attempt, apart from the change of the buff below.
  if (creature->IsPlayerAvatar()) attempt("BuffResp", [&] { isAdded ? ShowBuffTip(id) : ShowBuffRemoveTip(id); });
  if (isAdded)
    creature->bufferManager->AddBuffer(id, float(lastTime), false, false, true, castId);
  else
    creature->bufferManager->RemoveBuffer(id, 0);
  // Raised after the change, so listeners that read the bufferManager find the new state. Both
  // events go out for other creatures, too.
  EventDispatcher::TriggerEvent(BuffEvents::BUFF_REFRESH);
  EventDispatcher::TriggerEvent(BuffEvents::BUFF_REFRESH_WITH_PARAMS, entityId, buffId, addOrRemove);
}

void PlayerBuffManager::BuffClientResp(uint32_t entityId, const Bytes& bytes) {
  SCRIPTED(BuffClientResp, entityId, bytes);
  const auto creature = CombatSystemTools::GetCreatureByID(entityId);
  // The bytes are parsed after the checks, so a list for another creature costs nothing.
  if (creature && creature->bufferManager && creature->IsPlayerAvatar())
    creature->bufferManager->ResetServerBuffList(TessikProtoUtils::ParseProto<PbBuffList>(bytes));
}

void PlayerBuffManager::BuffUpdateResp(int32_t buffId, int32_t duration) {
  SCRIPTED(BuffUpdateResp, buffId, duration);
  // The message names no creature and means the player, who must exist with his bufferManager when
  // it arrives.
  PlayerAvatar::Player()->bufferManager->BuffUpdateResp(buffId, duration);
}

void PlayerBuffManager::OnBuffHpChangeResp(uint32_t buffId, int64_t hp) {
  SCRIPTED(OnBuffHpChangeResp, buffId, hp);
  PlayerAvatar::Player()->bufferManager->OnBuffHpChange(hp);
}

void PlayerBuffManager::ShowBuffTip(int32_t buffId) const {
  SCRIPTED(ShowBuffTip, buffId);
  constexpr int32_t kGained = 71485;
  const int32_t way = buff_helper::GetConfig(buffId)->need_show();
  // Any other need_show keeps the buff silent.
  if (way != SHOW_MESSAGE_BOX && way != SHOW_FLOAT_TIP) return;
  const std::string text = ExtensionUtil::ToLanguage(kGained, buff_helper::GetName(buffId));
  if (way == SHOW_MESSAGE_BOX)
    UIManager::Instance()->ShowPanel(PanelName::BuffTips, text);
  else
    ToolTipsManager::Instance()->ShowTip(PanelName::FloatTips, text, 0);
}

void PlayerBuffManager::ShowBuffRemoveTip(int32_t buffId) const {
  SCRIPTED(ShowBuffRemoveTip, buffId);
  // The end_notice is itself the id of the text, and 0 means that the buff ends without a word.
  if (const int32_t notice = buff_helper::GetConfig(buffId)->end_notice())
    UIManager::Instance()->ShowPanel(PanelName::BuffTips,
                                     ExtensionUtil::ToLanguage(notice, buff_helper::GetName(buffId)));
}

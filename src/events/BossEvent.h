#pragma once
#include "events/Event.h"

namespace Modules::Events {

class BossEvent : public Object {
  CLASS(BossEvent, Object);
  UNTYPED_EVENT(BossEvent_UpdateBossInfo, "BossEvent_UpdatedBossInfo");
  UNTYPED_EVENT(BossEvent_UpdatedPersonalBossInfo, "BossEvent_UpdatedPersonalBossInfo");
  UNTYPED_EVENT(BossEvent_UpdateBossListInBattle, "BossEvent_UpdateBossListInBattle");
  UNTYPED_EVENT(BossEvent_UpdateCrossManorBossListInBattle, "BossEvent_UpdateCrossManorBossListInBattle");
  UNTYPED_EVENT(BossEvent_UpdateCrossManorDamageListInBattle, "BossEvent_UpdateCrossManorDamageListInBattle");
  UNTYPED_EVENT(BossEvent_RefreshKickOut, "BossEvent_RefreshKickOut");
  UNTYPED_EVENT(BossEvent_SelectBoss, "BossEvent_SelectBoss");
  UNTYPED_EVENT(BossEvent_UpdateBossInfoByInstance, "BossEvent_UpdateBossInfoByInstance");
  UNTYPED_EVENT(BossEvent_UpdateWorldBossInfoByInstance, "BossEvent_UpdateWorldBossInfoByInstance");
  UNTYPED_EVENT(BossEvent_UpdateGhostdomBossInfoByInstance, "BossEvent_UpdateGhostdomBossInfoByInstance");
  UNTYPED_EVENT(BossEvent_UpdateMythAnimalIslandBossInfoByInstance,
                "BossEvent_UpdateMythAnimalIslandBossInfoByInstance");
  UNTYPED_EVENT(BossEvent_UpdateManorBossInfoByInstance, "BossEvent_UpdateManorBossInfoByInstance");
  UNTYPED_EVENT(BossEvent_UpdateCrossManorBossInfoByInstance, "BossEvent_UpdateCrossManorBossInfoByInstance");
  UNTYPED_EVENT(BossEvent_UpdateAncientBossInfoByInstance, "BossEvent_UpdateAncientBossInfoByInstance");
  EVENT(BossEvent_UpdateBossOwner, "BossEvent_UpdateBossOwner", uint32_t, bool);
  UNTYPED_EVENT(BossEvent_HideAllBossOwner, "BossEvent_HideAllBossOwner");
  UNTYPED_EVENT(BossEvent_UpdateDropRec, "BossEvent_UpdateDropRec");
  UNTYPED_EVENT(BossEvent_MythAnimalIslandUpdateDropRec, "BossEvent_MythAnimalIslandUpdateDropRec");
  UNTYPED_EVENT(BossEvent_UpdateKillRec, "BossEvent_UpdateKillRec");
  UNTYPED_EVENT(BossEvent_FullOfAnger, "BossEvent_FullOfAnger");
  UNTYPED_EVENT(BossEvent_FullOfAnger_With_Time, "BossEvent_FullOfAnger_With_Time");
  UNTYPED_EVENT(BossEvent_RefreshAngerValue, "BossEvent_RefreshAngerValue");
  UNTYPED_EVENT(BossEvent_DecideToCloseBossMainPanel, "BossEvent_DecideToCloseBossMainPanel");
  UNTYPED_EVENT(BossEvent_ClearUIModel, "BossEvent_ClearUIModel");
  UNTYPED_EVENT(BossEvent_REFRESHTIP, "BossEvent_REFRESHTIP");
  UNTYPED_EVENT(BossEvent_RefreshMainLineBoss, "BossEvent_RefreshMainLineBoss");
  UNTYPED_EVENT(BossEvent_RefresMonsterKillNum, "BossEvent_RefresMonsterKillNum");
  UNTYPED_EVENT(BossEvent_ChallenBossResult, "BossEvent_ChallenBossResult");
  UNTYPED_EVENT(BossEvent_UpdateSeasonWorldBossBonusInfo, "BossEvent_UpdateSeasonWorldBossBonusInfo");
  UNTYPED_EVENT(BossEvent_UpdateSpecialBossInfo, "BossEvent_UpdateSpecialBossInfo");
  UNTYPED_EVENT(BossEvent_UpdateSeasonBossInfoByInstance, "BossEvent_UpdateSeasonBossInfoByInstance");
  UNTYPED_EVENT(BossEvent_RefreshAutoBtnState, "BossEvent_RefreshAutoBtnState");
  UNTYPED_EVENT(BossEvent_SelectAncientBoss, "BossEvent_SelectAncientBoss");
  UNTYPED_EVENT(BossEvent_UpdateBossListItem, "BossEvent_UpdateBossListItem");
  UNTYPED_EVENT(BossEvent_InitBossListInBattle, "BossEvent_InitBossListInBattle");
  UNTYPED_EVENT(BossEvent_RefreshBossHpTips, "BossEvent_RefreshBossHpTips");
  UNTYPED_EVENT(BossEvent_SetSelectedCroplandId, "BossEvent_SetSelectedCroplandId");
};

}  // namespace Modules::Events

using Modules::Events::BossEvent;

/*
 * Names the events around bosses: their lists and states, records of drops and kills, anger, and
 * choices made in the panels. Many carry a message as it is declared by its struct, while others
 * declare no value and just say that something has changed. The constants repeat the name of the
 * class, so they read BossEvent::BossEvent_SelectBoss in use.
 */
#pragma once
#include "events/Event.h"

// These declarations suffice to name the messages in a Ref; a listener that looks inside one needs
// its definition.
struct PbAllBossInfosResp;
struct PbBossDropsResp;
struct PbBossInfo;
struct PbBossKillerResp;
struct PbMapTypeBossResp;

namespace Modules::Events {

class BossEvent : public Object {
  HEADER_CLASS(BossEvent, Object);
  // The text has Updated where the constant has Update, so a search for one misses the other.
  EVENT(BossEvent_UpdateBossInfo, "BossEvent_UpdatedBossInfo");
  EVENT(BossEvent_UpdatedPersonalBossInfo, "BossEvent_UpdatedPersonalBossInfo", Ref<PbMapTypeBossResp>);
  EVENT(BossEvent_UpdateBossListInBattle, "BossEvent_UpdateBossListInBattle");
  EVENT(BossEvent_UpdateCrossManorBossListInBattle, "BossEvent_UpdateCrossManorBossListInBattle");
  EVENT(BossEvent_UpdateCrossManorDamageListInBattle, "BossEvent_UpdateCrossManorDamageListInBattle");
  EVENT(BossEvent_RefreshKickOut, "BossEvent_RefreshKickOut", bool);
  EVENT(BossEvent_SelectBoss, "BossEvent_SelectBoss", bool);
  // The events ending in ByInstance share this message type, so a listener knows the kind of boss
  // by the event it hears and not by the type.
  EVENT(BossEvent_UpdateBossInfoByInstance, "BossEvent_UpdateBossInfoByInstance", Ref<PbAllBossInfosResp>);
  EVENT(BossEvent_UpdateWorldBossInfoByInstance, "BossEvent_UpdateWorldBossInfoByInstance", Ref<PbAllBossInfosResp>);
  EVENT(BossEvent_UpdateGhostdomBossInfoByInstance, "BossEvent_UpdateGhostdomBossInfoByInstance",
        Ref<PbAllBossInfosResp>);
  EVENT(BossEvent_UpdateMythAnimalIslandBossInfoByInstance, "BossEvent_UpdateMythAnimalIslandBossInfoByInstance",
        Ref<PbAllBossInfosResp>);
  EVENT(BossEvent_UpdateManorBossInfoByInstance, "BossEvent_UpdateManorBossInfoByInstance", Ref<PbAllBossInfosResp>);
  EVENT(BossEvent_UpdateCrossManorBossInfoByInstance, "BossEvent_UpdateCrossManorBossInfoByInstance",
        Ref<PbAllBossInfosResp>);
  EVENT(BossEvent_UpdateAncientBossInfoByInstance, "BossEvent_UpdateAncientBossInfoByInstance",
        Ref<PbAllBossInfosResp>);
  EVENT(BossEvent_UpdateBossOwner, "BossEvent_UpdateBossOwner", uint32_t, bool);
  // No types are declared with this macro, so the senders have to be read to learn whether a value
  // comes along.
  UNTYPED_EVENT(BossEvent_HideAllBossOwner, "BossEvent_HideAllBossOwner");
  EVENT(BossEvent_UpdateDropRec, "BossEvent_UpdateDropRec", Ref<PbBossDropsResp>);
  // Has the same message type as BossEvent_UpdateDropRec but is an event of its own, so listening
  // to one doesn't bring the other.
  EVENT(BossEvent_MythAnimalIslandUpdateDropRec, "BossEvent_MythAnimalIslandUpdateDropRec", Ref<PbBossDropsResp>);
  EVENT(BossEvent_UpdateKillRec, "BossEvent_UpdateKillRec", Ref<PbBossKillerResp>);
  EVENT(BossEvent_FullOfAnger, "BossEvent_FullOfAnger");
  // A separate event from BossEvent_FullOfAnger, which declares no number; code that must notice
  // both has to listen to both.
  EVENT(BossEvent_FullOfAnger_With_Time, "BossEvent_FullOfAnger_With_Time", int32_t);
  EVENT(BossEvent_RefreshAngerValue, "BossEvent_RefreshAngerValue");
  UNTYPED_EVENT(BossEvent_DecideToCloseBossMainPanel, "BossEvent_DecideToCloseBossMainPanel");
  EVENT(BossEvent_ClearUIModel, "BossEvent_ClearUIModel");
  EVENT(BossEvent_REFRESHTIP, "BossEvent_REFRESHTIP", int32_t);
  EVENT(BossEvent_RefreshMainLineBoss, "BossEvent_RefreshMainLineBoss");
  EVENT(BossEvent_RefresMonsterKillNum, "BossEvent_RefresMonsterKillNum");
  UNTYPED_EVENT(BossEvent_ChallenBossResult, "BossEvent_ChallenBossResult");
  EVENT(BossEvent_UpdateSeasonWorldBossBonusInfo, "BossEvent_UpdateSeasonWorldBossBonusInfo");
  EVENT(BossEvent_UpdateSpecialBossInfo, "BossEvent_UpdateSpecialBossInfo");
  EVENT(BossEvent_UpdateSeasonBossInfoByInstance, "BossEvent_UpdateSeasonBossInfoByInstance", Ref<PbAllBossInfosResp>);
  EVENT(BossEvent_RefreshAutoBtnState, "BossEvent_RefreshAutoBtnState");
  // Declared with the base class, so a listener has to cast to the type that the sender passed.
  EVENT(BossEvent_SelectAncientBoss, "BossEvent_SelectAncientBoss", Ref<Object>);
  // Brings the message of a single boss, whereas the events for the lists in battle declare no
  // value.
  EVENT(BossEvent_UpdateBossListItem, "BossEvent_UpdateBossListItem", Ref<PbBossInfo>);
  EVENT(BossEvent_InitBossListInBattle, "BossEvent_InitBossListInBattle");
  // Carries a function instead of data; it takes no arguments and returns nothing.
  EVENT(BossEvent_RefreshBossHpTips, "BossEvent_RefreshBossHpTips", Callback<void()>);  // what he is about to do
  UNTYPED_EVENT(BossEvent_SetSelectedCroplandId, "BossEvent_SetSelectedCroplandId");
};

}  // namespace Modules::Events

using Modules::Events::BossEvent;

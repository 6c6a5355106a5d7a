#include "features/character/RoleInfoManager.h"

#include "core/action_config.h"
#include "events/EventDispatcher.h"
#include "events/RoleInfoEvent.h"
#include "features/character/RoleInfoDataManager.h"
#include "kernel/Method.h"
#include "net/paid.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace Modules::Mgr {

DESCRIBE(RoleInfoManager)

void RoleInfoManager::RealmRpc(action_config actionId) {
  SCRIPTED(RealmRpc, actionId);
  requestRealm.plain(actionId);
}

// ---- requests

void RoleInfoManager::RequestInitPkgData() {
  SCRIPTED(RequestInitPkgData);
  constexpr int32_t kEquipTypes = 4, kDressUpTypes = 6;
  for (int32_t type = 1; type <= kEquipTypes; type++) RequireEquipmentData(type);
  for (int32_t type = 1; type <= kEquipTypes; type++) RequireSwitchEquipmentShapeData(type);
  for (int32_t type = 1; type <= kDressUpTypes; type++) RequireDressUpData(type);
  for (int32_t type = 1; type <= kDressUpTypes; type++) RequireBreakDownDressUpList(type);
  RequireRealmData();
}

void RoleInfoManager::RequireEquipmentData(int32_t equipType) {
  SCRIPTED(RequireEquipmentData, equipType);
  EquipmentRpc(ACTION_APPEARANCE_BASE_REQ, {equipType});
}
void RoleInfoManager::RequireNormalUpgradeEquipment(int32_t equipType, int32_t normalMaterialsId, int32_t num) {
  SCRIPTED(RequireNormalUpgradeEquipment, equipType, normalMaterialsId, num);
  promotedType_ = equipType;
  EquipmentRpc(ACTION_APPEARANCE_BASE_PROMOTE_REQ, {equipType, normalMaterialsId, num});
}
void RoleInfoManager::RequireSpecialUpgradeEquipement(int32_t equipType, int32_t specailMaterialsId, int32_t num) {
  SCRIPTED(RequireSpecialUpgradeEquipement, equipType, specailMaterialsId, num);
  promotedType_ = equipType;
  EquipmentRpc(ACTION_APPEARANCE_PLUME_REQ, {equipType, specailMaterialsId, num});
}
void RoleInfoManager::RequirePutOnEquipment(int32_t equipType, int32_t equipId) {
  SCRIPTED(RequirePutOnEquipment, equipType, equipId);
  EquipmentRpc(paid(ACTION_APPEARANCE_DRESS_REQ, Next::Differs), {equipType, equipId});
}
void RoleInfoManager::RequireSwitchEquipmentShapeData(int32_t equipType) {
  SCRIPTED(RequireSwitchEquipmentShapeData, equipType);
  EquipmentRpc(ACTION_APPEARANCE_CHANGELING_REQ, {equipType});
}
void RoleInfoManager::RequireUpgradeEquipmentShape(int32_t equipType, int32_t equipId) {
  SCRIPTED(RequireUpgradeEquipmentShape, equipType, equipId);
  if (ofPlayer<RoleInfoDataManager>()->levelOfEquipment(equipId) < 1 && !shapes_.mayAsk(equipId)) return;
  EquipmentRpc(ACTION_APPEARANCE_CHANGELING_PROMOTE_REQ, {equipType, equipId});
}

void RoleInfoManager::RequireDressUpData(int32_t dressUpType) {
  SCRIPTED(RequireDressUpData, dressUpType);
  DressUpRpc(ACTION_FASHION_REQ, {dressUpType});
}
void RoleInfoManager::RequireUpgradeDressUpLevel(int32_t dressUpType) {
  SCRIPTED(RequireUpgradeDressUpLevel, dressUpType);
  DressUpRpc(ACTION_FASHION_ALL_PROMOTE_REQ, {dressUpType});
}
void RoleInfoManager::RequireUpgreadDressUp(int32_t dressUpType, int32_t dressUpId) {
  SCRIPTED(RequireUpgreadDressUp, dressUpType, dressUpId);
  if (ofPlayer<RoleInfoDataManager>()->levelOfDressUp(dressUpType, dressUpId) < 1 && !dressUps_.mayAsk(dressUpId))
    return;
  DressUpRpc(ACTION_FASHION_PROMOTE_REQ, {dressUpType, dressUpId});
}
void RoleInfoManager::RequireBreakDownDressUpList(int32_t dressUpType) {
  SCRIPTED(RequireBreakDownDressUpList, dressUpType);
  DressUpRpc(ACTION_FASHION_DECOMPOSE_LIST_REQ, {dressUpType});
}
void RoleInfoManager::RequireBreakDownDressUp(int32_t dressUpType) {
  SCRIPTED(RequireBreakDownDressUp, dressUpType);
  DressUpRpc(ACTION_FASHION_DECOMPOSE_REQ, {dressUpType});
}
void RoleInfoManager::RequireDressUpDetailInfo(int32_t dressUpType, int32_t dressUpId) {
  SCRIPTED(RequireDressUpDetailInfo, dressUpType, dressUpId);
  DressUpRpc(ACTION_FASHION_DETAIL_REQ, {dressUpType, dressUpId});
}
void RoleInfoManager::RequirePutOnDressUp(int32_t dressUpType, int32_t dressUpId) {
  SCRIPTED(RequirePutOnDressUp, dressUpType, dressUpId);
  DressUpRpc(ACTION_FASHION_DRESS_REQ, {dressUpType, dressUpId});
}

void RoleInfoManager::RequireRealmData() {
  SCRIPTED(RequireRealmData);
  RealmRpc(ACTION_REALM_REQ);
}
void RoleInfoManager::RequireUpgradeRealm() {
  SCRIPTED(RequireUpgradeRealm);
  if (PlayerAvatar::Player()->WaitCheck(int32_t(paid(ACTION_REALM_PROMOTE_REQ, Next::Differs))))
    RealmRpc(ACTION_REALM_PROMOTE_REQ);
}

// ---- answers. The data changes first, then its event tells the panels.

ANSWER(AppearanceResp, RoleInfoManager, EquipmentResp)
void RoleInfoManager::EquipmentResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(EquipmentResp, actionId, errorId, bytes);
  if (errorId != 0 && actionId == uint32_t(ACTION_APPEARANCE_CHANGELING_PROMOTE_REQ)) shapes_.onRefused();
  const auto onReport = [](const Ref<PbAppearanceBaseInfo>& info) {
    ofPlayer<RoleInfoDataManager>()->UpdateEquipmentData(info);
    EventDispatcher::TriggerEvent(RoleInfoEvent::EQUIPMENT_INFO_UPDATE);
  };
  const auto onPromoted = [](const Ref<PbAppearanceBaseInfo>& info) {
    ofPlayer<RoleInfoDataManager>()->UpdateEquipmentData(info);
    EventDispatcher::TriggerEvent(RoleInfoEvent::EQUIPMENT_INFO_PROMOTE);
  };
  const auto onWorn = [](const Ref<PbAppearanceDress>& info) {
    ofPlayer<RoleInfoDataManager>()->UpdateEquipmentPutOnState(info);
    EventDispatcher::TriggerEvent(RoleInfoEvent::EQUIPMENT_PUT_ON);
  };
  const auto onShapes = [](const Ref<PbAppearanceChangelingList>& info) {
    ofPlayer<RoleInfoDataManager>()->UpdateSwitchShapeEquipmentData(info);
    EventDispatcher::TriggerEvent(RoleInfoEvent::SWITCH_SHAPE_EQUIPMENT_INFO_UPDATE);
  };
  answer(actionId, errorId, bytes,
         {{ACTION_APPEARANCE_BASE_REQ, onReport},
          {ACTION_APPEARANCE_PLUME_REQ, onReport},
          {ACTION_APPEARANCE_BASE_PROMOTE_REQ, onPromoted},
          {ACTION_APPEARANCE_DRESS_REQ, onWorn},
          {ACTION_APPEARANCE_CHANGELING_REQ, onShapes},
          {ACTION_APPEARANCE_CHANGELING_PROMOTE_REQ, onShapes}});
  const bool wasPromotion = actionId == uint32_t(ACTION_APPEARANCE_BASE_PROMOTE_REQ) ||
                            actionId == uint32_t(ACTION_APPEARANCE_PLUME_REQ);
  if (errorId == 0 || !wasPromotion) return;
  EventDispatcher::TriggerEvent(RoleInfoEvent::EQUIPMENT_PROMOTE_REFUSED);
  RequireEquipmentData(promotedType_);  // the panel has shown more than there is
}

ANSWER(FashionResp, RoleInfoManager, DressUpResp)
void RoleInfoManager::DressUpResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(DressUpResp, actionId, errorId, bytes);
  if (errorId != 0 && actionId == uint32_t(ACTION_FASHION_PROMOTE_REQ)) dressUps_.onRefused();
  answer(actionId, errorId, bytes,
         {{ACTION_FASHION_REQ,
           [](const Ref<PbFashionBaseInfo>& info) {
             ofPlayer<RoleInfoDataManager>()->UpdateDressUpBaseData(info);
             EventDispatcher::TriggerEvent(RoleInfoEvent::DRESS_UP_BASE_INFO_UPDATE, info->type);
           }},
          {ACTION_FASHION_ALL_PROMOTE_REQ,
           [](const Ref<PbFashionBaseInfo>& info) {
             ofPlayer<RoleInfoDataManager>()->UpdateDressUpBaseData(info);
             EventDispatcher::TriggerEvent(RoleInfoEvent::DRESS_UP_BASE_INFO_UPGRADE, info->type);
           }},
          {ACTION_FASHION_PROMOTE_REQ,
           [](const Ref<PbFashionDetailInfo>& info) {
             ofPlayer<RoleInfoDataManager>()->UpgraedDressUpDetailData(info);
             EventDispatcher::TriggerEvent(RoleInfoEvent::DRESS_UP_DETAIL_INFO_UPGRADE, info->type, info->fashion_id);
           }},
          {ACTION_FASHION_DECOMPOSE_LIST_REQ,
           [](const Ref<PbFashionDecompose>& info) {
             EventDispatcher::TriggerEvent(RoleInfoEvent::DRESS_UP_BREAK_DOWN_LIST_UPDATE, info);
           }},
          {ACTION_FASHION_DECOMPOSE_REQ,
           [](const Ref<PbFashionBaseInfo>& info) {
             ofPlayer<RoleInfoDataManager>()->UpdateDressUpBaseData(info);
             EventDispatcher::TriggerEvent(RoleInfoEvent::DRESS_UP_BREAK_DOWN_SUCCESS, info->type);
           }},
          {ACTION_FASHION_DETAIL_REQ,
           [](const Ref<PbFashionDetailInfo>& info) {
             ofPlayer<RoleInfoDataManager>()->UpdateDressUpDetailData(info);
             EventDispatcher::TriggerEvent(RoleInfoEvent::DRESS_UP_DETAIL_INFO_UPDATE, info->type, info->fashion_id);
           }},
          {ACTION_FASHION_DRESS_REQ, [](const Ref<PbFashionDress>& info) {
             ofPlayer<RoleInfoDataManager>()->UpdateDressUpPutOnState(info);
             EventDispatcher::TriggerEvent(RoleInfoEvent::DRESS_UP_PUT_ON);
           }}});
}

ANSWER(RealmResp, RoleInfoManager, RealmResp)
void RoleInfoManager::RealmResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(RealmResp, actionId, errorId, bytes);
  const auto onRealm = [](const Ref<PbRealmInfo>& info) {
    EventDispatcher::TriggerEvent(RoleInfoEvent::REALM_INFO_UPDATE, info);
  };
  answer(actionId, errorId, bytes, {{ACTION_REALM_REQ, onRealm}, {ACTION_REALM_PROMOTE_REQ, onRealm}});
}

}  // namespace Modules::Mgr

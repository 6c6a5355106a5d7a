#include "features/boss/BossDataManager.h"

#include "features/dungeon/PriceManager.h"
#include "kernel/Method.h"
#include "kernel/notYet.h"
#include "tables/instance/inst_type_operate_helper.h"

namespace Modules::Data {

DESCRIBE(BossDataManager)

bool BossDataManager::CheckGhostdomNotice() {
  SCRIPTED(CheckGhostdomNotice);
  NOT_YET();
  return false;
}

bool BossDataManager::CheckPersonBossNotice() {
  SCRIPTED(CheckPersonBossNotice);
  NOT_YET();
  return false;
}

bool BossDataManager::CheckShowWorldBossNotice() {
  SCRIPTED(CheckShowWorldBossNotice);
  NOT_YET();
  return false;
}

void BossDataManager::RemoveEventListener() {
  SCRIPTED(RemoveEventListener);
  NOT_YET();
}

void BossDataManager::CopyCountReq() {
  SCRIPTED_STATIC(BossDataManager, CopyCountReq);
  constexpr int32_t kGhostdom = 11, kPersonalBoss = 10;
  CopyCountReqByChapterType(kGhostdom);
  CopyCountReqByChapterType(kPersonalBoss);
}

void BossDataManager::CopyCountReqByChapterType(int32_t chapterType) {
  SCRIPTED_STATIC(BossDataManager, CopyCountReqByChapterType, chapterType);
  const int32_t priceId = GameData::inst_type_operate_helper::GetInstTypeTicketPrice(chapterType);
  if (priceId > 0) PriceManager::Instance()->GetPriceBuyCount(priceId);
}

void BossDataManager::pbAllBossInfosResp(const Ref<Object>&) { NOT_YET(); }

}  // namespace Modules::Data

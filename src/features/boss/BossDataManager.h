#pragma once
#include "events/announced.h"
#include "events/BossEvent.h"
#include "kernel/List.h"
#include "protocol/bosses.h"

namespace Modules::Data {

// Has the player dismissed the tip on the first floor of the world bosses? It is kept in his cache.
class FirstFloorTipCache : public Object {
  CLASS(FirstFloorTipCache, Object);
  FIELD(0, int32_t, haveShowed);
};

// What the tables don't say about bosses: whom the player follows, when they come back, how far he has come.
class BossDataManager : public Object {
  CLASS(BossDataManager, Object);
  using Ids = Ref<List<int32_t>>;
  using Bosses = List<Ref<PbBossInfo>>;
  using BossesByInstance = Map<uint32_t, Ref<PbAllBossInfosResp>>;
  void made() override;
  void RemoveEventListener();

  // ---- Those whom he follows. They are kept in his cache, apart for the season.
  FIELD(0, Ids, BossCareList, make<List<int32_t>>());
  FIELD(0, bool, haveShowCareWarning);
  void loadFollowed();  // at the entry into the world; a young character is given the usual ones
  bool follows(int32_t bossId) const;
  void AddCare(int32_t bossId, bool isSave);
  void RemoveCare(int32_t bossId, bool isSave);
  void SaveBossCare();
  void SetManorBossCareDefault();                              // once for each character
  void SetCrossManorBossCareDefault(const Ids& territoryIds);  // those that he may enter now

  // ---- Lists
  OWN_SETTER(Ref<PbAllBossInfosResp>, pbAllBossInfosResp);  // of the present map, sorted; none outside
  void RefreshBossInfo(const Ref<PbAllBossInfosResp>& pb);  // new times for some of them
  FIELD(0, Ref<BossesByInstance>, BossDict, make<BossesByInstance>());
  void UpdateBossInfo(const Ref<PbAllBossInfosResp>& newBossInfo);
  Ref<Bosses> GetBossDataList(int32_t instId) const;
  FIELD(0, Ref<Bosses>, WorldBossInfo, make<Bosses>());
  void UpdateWorldBossInfo(const Ref<PbMapTypeBossResp>& newBossInfo);
  FIELD(0, int32_t, lastFloor, -1);  // that the list of world bosses showed
  FIELD(0, int32_t, CurBossId);      // to whom he is going
  int32_t chosenBossHere() const;    // the same; 0 when that one stands in another instance
  ANNOUNCED(int32_t, curAnger, BossEvent::BossEvent_RefreshAngerValue);

  // ---- The main line
  OWN_SETTER(int32_t, MainlineBossLevel);  // the last boss closes the feature
  bool hasBeatenMainLine() const;
  OWN_SETTER(bool, LastChallenBossResult, true);  // a defeat ends the automatic challenges
  FIELD(0, bool, IsOpenAutoBtn);
  void CheckCanGoBoss();  // starts the next challenge, or leads him to what it still needs
  void GotoMirrorInstance();
  void GotoRecommendPoint();

  // ---- Red dots. The first two show once after each login.
  FIELD(0, bool, firstShow, true);
  FIELD(0, bool, personalFirstShow, true);
  bool CheckGhostdomNotice();
  bool CheckPersonBossNotice();
  bool CheckShowWorldBossNotice();
  bool CheckShowFirstFloorTip() const;
  bool CheckPersonalBossTimes() const;
  bool HaveEnoughMaterials(int32_t chapterType) const;  // false unless the last price answered is that of its ticket
  void CheckShowTip(int32_t priceId);
  static void CopyCountReq();
  static void CopyCountReqByChapterType(int32_t chapterType);

  // ---- Times
  TEXT_CONSTANT(LEFT_TIME_FORMAT, "{0}:{1}:{2}");
  TEXT_CONSTANT(TIME_VALUE_LESS_THAN_TEN_FORMAT, "0{0}");
  std::string GetOpenEggLeftTimeString(int32_t left_time) const;
  std::string GetTimeValueString(int32_t value) const;
};

}  // namespace Modules::Data

using Modules::Data::BossDataManager;
using Modules::Data::FirstFloorTipCache;

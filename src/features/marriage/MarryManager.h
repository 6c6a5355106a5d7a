#pragma once
#include "core/LuaTable.h"
#include "features/FeatureManager.h"
#include "features/marriage/MarryData.h"
#include "features/Unanswered.h"
#include "ui/dialogs/whenFree.h"

namespace Modules::Mgr {

// Asks the server for everything about marriages and babies, and keeps MarryData as it answers. An answer about a
// marriage carries a code beside its message: whom or what it is about, or whose side the player is on.
class MarryManager : public FeatureManager, public Singleton<MarryManager> {
  CLASS(MarryManager, FeatureManager);
  static constexpr Requests request{"marriage_action_req"}, requestBaby{"baby_req"};
  Ref<MarryData> marryData() const;
  void InitRequire();

  // ---- From the proposal to the divorce
  void MarriagePropose(uint64_t dbid, int32_t type);            // a row of propose_data
  void MarriageProposeResponse(uint64_t dbid, int32_t accept);  // a ProposeResult
  void MarriageQueryFereInfo();
  void MarriageQueryBaseInfo();
  void MarriageQueryModelInfo(uint64_t dbid);
  void MarriageSetShowFereName(int32_t isShow);
  void MarriageDivorce();
  bool isDivorcing() const;  // the server hasn't answered yet

  // ---- Weddings
  void MarriageBookWedding(int32_t time);  // the hour
  void MarriageQueryWedding(int32_t queryType);
  enum WeddingQuery { OthersWedding, OwnWedding };
  void MarriageWeddingNotify();
  void MarriageWeddingInvite(uint64_t dbid, int32_t invite);  // a WeddingInviteResult; also answers who applied
  void MarriageWeddingApply();
  void MarriageAddExtInvite();
  void MarriageQueryWeddingGuest();
  void MarriageQueryApply();
  void MarriageAskIsWeddingHolder();

  // ---- The gift boxes
  void MarriageBuyBox();
  void MarriageAskBox();
  void MarriageAskBoxResponseRefuse();
  void MarriageGetBox(int32_t dayReward);
  enum BoxGift { OnceGift, DailyGift };
  void MarriageGetBoxInfo();

  // ---- Babies and heart locks
  void BabyInfoRequire();
  void BabyActiveRequire(int32_t babyId);
  void BabyRaisingRequire(int32_t babyId, int32_t materialId, int32_t num);
  void HeartLockInfoRequire();
  void HeartLockPromoteRequire(int32_t materialId, int32_t num);
  void HeartLockUseRequire(int32_t gridPos, int32_t itemId);

  void OnMarriageResp(uint32_t actionId, uint32_t errorId, uint64_t code, const Bytes& bytes,
                      const Ref<LuaTable>& table);
  void BabyResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);

 private:
  void onProposal(uint64_t code, const Ref<PbProposerInfo>& proposal);
  void onProposalAnswered(uint64_t code, const Ref<PbMarriageInfo>& spouse);
  void onSpouse(const Ref<PbMarriageInfo>& spouse);
  void onBaseInfo(const Ref<PbBaseInfo>& info);
  void onModel(const Ref<PbModelInfo>& model);
  void onWeddingBooked(uint64_t hour);
  void onWedding(uint64_t code, const Ref<PbWeddingInfo>& wedding);
  void onWeddingAnnounced(uint64_t hour);
  void onInvited(uint64_t dbid);
  void onGuests(const Ref<PbGuestList>& guests);
  void onApplicants(const Ref<PbGuestList>& applicants);
  void onIsWeddingHolder(uint64_t code);
  void onBoxBought(uint64_t code);
  void onBoxAsked(uint64_t code);
  void onBoxRefused();
  void onGiftDrawn(uint64_t gift);
  void onBoxInfo(const Ref<PbBoxInfo>& box);
  void onBabies(const Ref<PbBabyInfo>& babies);
  void onBabyActivated(const Ref<PbBabyData>& baby);
  void onBabyFed(const Ref<PbBabyData>& baby);
  std::string aboutWhom_;  // the name that came with the answer at hand
  Unanswered asked_;       // by action
  WhenFree boxQuestion_;
};

}  // namespace Modules::Mgr

using Modules::Mgr::MarryManager;

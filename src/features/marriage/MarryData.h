#pragma once
#include "features/marriage/BabyInfo.h"
#include "features/marriage/weddingRecords.h"
#include "kernel/Set.h"
#include "protocol/appearance.h"
#include "protocol/forge.h"

namespace GameData {
struct title;
}

// The player's marriage: who proposes to him, his partner, their wedding with its guests, their gift boxes and babies.
// What the server has not told yet is none. He is married by his attribute; the partner's record may come later.
class MarryData : public Object {
  CLASS(MarryData, Object);
  using WeddingHours = Ref<ById<Ref<MarryAppointInfo>>>;
  void made() override;

  // ---- The partner
  bool IsMarried() const;
  uint64_t partner() const;  // 0: he isn't married
  FIELD(0, Ref<PbMarriageInfo>, marriageInfo);
  FIELD(0, Ref<PbBaseInfo>, baseInfo);    // of the couple
  FIELD(0, Ref<PbModelInfo>, modelInfo);  // how the partner looks
  Ref<PbMarriageInfo> spouse() const;     // none unless he is married and the record is there
  void UpdateWhenFereInfoChanged();
  FIELD(0, bool, is_default_reject);  // the partner's requests for entries to the couple's dungeon are refused unasked
  Ref<List<Ref<GameData::title>>> LoveTitleList() const;  // for scripts

  // ---- A proposal to him
  FIELD(0, Ref<PbProposerInfo>, proposerInfo);
  FIELD(0, uint32_t, proposeTime);         // when it came, in the server's seconds; 0: there is none
  FIELD(0, uint32_t, proposeRespCD, 600);  // seconds for the answer
  void receiveProposal(const Ref<PbProposerInfo>& proposal);
  int64_t secondsForAnswer() const;       // below 0: it is too late
  int32_t MarriedNeedClosevalue() const;  // the intimacy that a proposal takes

  // ---- Weddings: his own, and another couple's that he asked for last
  FIELD(0, Ref<PbWeddingInfo>, myWeddingInfo);
  FIELD(0, Ref<PbWeddingInfo>, otherWeddingInfo);
  FIELD(0, Ref<MarrierInfo>, proposerData);
  FIELD(0, Ref<MarrierInfo>, partnerData);
  FIELD(0, Ref<MarrierInfo>, otherProposerData);
  FIELD(0, Ref<MarrierInfo>, otherPartnerData);
  void UpdateMyWeddingInfo(const Ref<PbWeddingInfo>& info);
  void UpdateOtherWeddingInfo(const Ref<PbWeddingInfo>& info);
  WeddingHours AppointInfoDict();  // by hour
  Ref<GameData::party> GetWeddingPartyData() const;
  CONSTANT(int32_t, kWeddingParty, 1);

  // ---- Guests of his own one
  FIELD(0, Ref<PbGuestList>, guestList);
  FIELD(0, Ref<PbGuestList>, applyList);
  FIELD(0, Ref<Set<uint64_t>>, GuestSet, make<Set<uint64_t>>());  // the ids of the guests
  void UpdateWeddingGuestList(const Ref<PbGuestList>& list);
  FIELD(0, bool, buyPlacePTips);  // he buys places without being asked

  // ---- The gift boxes that partners buy for one another
  FIELD(0, Ref<PbBoxInfo>, boxInfo);
  FIELD(0, bool, IsHavePandoraReward);  // one of its gifts waits
  void UpdatePandoraRewardGetStatus(const Ref<PbBoxInfo>& box);
  Ref<GameData::pandora_box> GetPandoraBoxData() const;
  std::optional<int32_t> daysOfBox(uint32_t gainTime) const;  // left of one that was bought then; none: there is none
  // By the id of who asks for one: is he refused without a question?
  using Refusals = Map<uint64_t, bool>;
  FIELD(0, Ref<Refusals>, RejectFerePandora, make<Refusals>());

  // ---- Babies and heart locks
  FIELD(0, Ref<ById<Ref<BabyInfo>>>, BabyInfoDict, make<ById<Ref<BabyInfo>>>());
  FIELD(0, Ref<List<Ref<BabyInfo>>>, BabyInfoList, make<List<Ref<BabyInfo>>>());
  Ref<BabyInfo> firstBaby() const;  // may be none
  void UpdateBabyInfoList(const Ref<PbBabyInfo>& info);
  void UpdateBabyInfo(const Ref<PbBabyData>& data);
  bool CheckBabyRaisingNotice();
  bool CheckHeartLockNotice();
  std::optional<std::string> nameOfBaby(int32_t babyId) const;  // none: there is no such baby
  // A text with the stage and the step of a level: 10 is step 10 of stage 0, 11 step 1 of stage 1.
  std::string GetHeartLockLevelStr(int32_t langId, int32_t heartLockLevel) const;

 private:
  void markBookedHours(const PbWeddingInfo& info);
  WeddingHours weddingHours_;
  Date bookedDay_;  // that the marks of the hours are for
};

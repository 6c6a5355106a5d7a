/*
 * Keeps what is known of the player's marriage and derives from it what panels and red dots ask
 * for. MarryManager stores the server's messages in the fields and calls the Update methods, which
 * decode names, mark booked hours, refresh babies and recheck notices. Nearly everything hangs on
 * IsMarried, which reads a player attribute and not a stored record, so a record can be there
 * without a marriage and the other way round. The notices at the end read this state, so it must
 * be up to date before CheckNotice is called.
 */
#include "features/marriage/MarryData.h"

#include "core/ExtensionUtil.h"
#include "core/Global.h"
#include "core/time/TessikTimeUtil.h"
#include "events/EventDispatcher.h"
#include "events/MarrySystemEvents.h"
#include "features/functions/Function.h"
#include "features/functions/FunctionIdEnum.h"
#include "features/functions/kinds.h"
#include "features/marriage/heartLock.h"
#include "features/marriage/MarryManager.h"
#include "kernel/Method.h"
#include "protocol/TessikProtoUtils.h"
#include "tables/instance/instance_helper.h"
#include "tables/social/coupleHelpers.h"
#include "tables/social/titleHelpers.h"
#include "tables/system/global_params_helper.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

using GameData::global_params_helper;

DESCRIBE(MarryData, MarrierInfo, MarryAppointInfo)

void MarryData::made() {
  // The list and the dictionary share one object per baby. Whoever replaces a baby must do it in
  // both, as UpdateBabyInfoList does.
  GameData::baby_raising::table.each([this](const Ref<GameData::baby_raising>& row) {
    BabyInfoList->items.push_back(BabyInfoDict->entries.add(row->id(), make<BabyInfo>(row)));
  });
}

// ---- The partner

uint64_t MarryData::partner() const {
  constexpr int32_t kPartner = 11041;
  // The attribute is a floating-point number. A negative one is raised to 0 first, because
  // converting it to an unsigned type is undefined.
  return uint64_t(std::max(PlayerAvatar::Player()->GetAttribute(kPartner), 0.0));
}

bool MarryData::IsMarried() const {
  SCRIPTED(IsMarried);
  return partner() > 0;
}

Ref<PbMarriageInfo> MarryData::spouse() const { return IsMarried() ? marriageInfo : nullptr; }

// What is known of a partner is not true of the next one.
void MarryData::UpdateWhenFereInfoChanged() {
  // While he is married this only asks for the partner's record, which MarryManager::onSpouse
  // stores later. Otherwise all records of the partner are dropped at once, and the babies are
  // asked for again because the server's list decides which of them remain.
  SCRIPTED(UpdateWhenFereInfoChanged);
  if (IsMarried()) {
    MarryManager::Instance()->MarriageQueryFereInfo();
  } else {
    marriageInfo = nullptr;
    baseInfo = nullptr;
    modelInfo = nullptr;
    boxInfo = nullptr;
    // boxInfo is none by now, so this call clears IsHavePandoraReward and with it the reason for
    // the red dots.
    UpdatePandoraRewardGetStatus(boxInfo);
    MarryManager::Instance()->BabyInfoRequire();
  }
  GameData::Function::CheckNotice(FunctionIdEnum::BabyRaising);
  EventDispatcher::TriggerEvent(MarrySystemEvents::MYSELF_MARRIAGE_STATUS_CHANGED);
}

Ref<List<Ref<GameData::title>>> MarryData::LoveTitleList() const {
  GETTER(LoveTitleList);
  const auto titles = make<List<Ref<GameData::title>>>();
  for (const int32_t id : *global_params_helper::GetLoverTitle())
    if (const auto title = GameData::title_helper::GetConfig(id)) titles->items.push_back(title);
  return titles;
}

// ---- A proposal to him

void MarryData::receiveProposal(const Ref<PbProposerInfo>& proposal) {
  proposerInfo = proposal;
  proposeTime = uint32_t(Global::serverTimeStampSecond());
  // The table gives minutes: 10 become 600 seconds.
  proposeRespCD = uint32_t(global_params_helper::GetProposeThinkTime()) * 60;
}

int64_t MarryData::secondsForAnswer() const {
  // The sum is made in 64 bits, so that a late answer gives a negative number instead of wrapping
  // round. A proposal of second 1000 with 600 seconds to think gives -100 at second 1700.
  return int64_t(proposeTime) + proposeRespCD - Global::serverTimeStampSecond();
}

int32_t MarryData::MarriedNeedClosevalue() const {
  GETTER(MarriedNeedClosevalue);
  return global_params_helper::GetMarriedNeedClosevalue();
}

// ---- Weddings

Ref<GameData::party> MarryData::GetWeddingPartyData() const {
  SCRIPTED(GetWeddingPartyData);
  return GameData::party_helper::GetCfgData(kWeddingParty);
}

MarryAppointInfo::MarryAppointInfo(int32_t hour, int32_t duration) : hour(hour), duration(duration) {
  // The duration is in milliseconds. An hour of 20 and 5400000 make 90 minutes, so endHour is 21
  // and the text reads 20:00-21:30.
  const int32_t minutes = duration / 60000, endHour = hour + minutes / 60;
  txtTime = fmt("{0:00}:00-{1:00}:{2:00}", hour, endHour, minutes % 60);
}

// Only the hour of the day counts, and a slot is over as soon as it begins: that of 20 is over at
// 20:00.
bool MarryAppointInfo::isOver() const { return TessikTimeUtil::GetServerDateTime().hour() >= hour; }

MarryData::WeddingHours MarryData::AppointInfoDict() {
  GETTER(AppointInfoDict);
  // The slots are made once and then kept, because they carry the isBook marks, which a new map
  // would lose.
  if (weddingHours_) return weddingHours_;
  weddingHours_ = make<ById<Ref<MarryAppointInfo>>>();
  const auto bounds = global_params_helper::GetOrderWeddingPartyTime();
  if (bounds->size() < 2) return weddingHours_;
  const int32_t duration = GameData::party_helper::GetDurationTime(kWeddingParty);
  // Both bounds belong to the range: 10 and 12 give the three slots 10, 11 and 12.
  for (int32_t hour = (*bounds)[0]; hour <= (*bounds)[1]; hour++)
    weddingHours_->entries.add(hour, make<MarryAppointInfo>(hour, duration));
  return weddingHours_;
}

// The marks are those of a day.
void MarryData::markBookedHours(const PbWeddingInfo& info) {
  const Date today = TessikTimeUtil::GetServerDateTime().date();
  // The exchange stores today's date and tells in the same step whether it has changed since the
  // last message.
  const bool isNewDay = std::exchange(bookedDay_, today) != today;
  // Within a day a mark stays even if a later message doesn't name the hour. On a new day only the
  // hours of this message are marked.
  for (const auto& [hour, slot] : AppointInfoDict()->entries)
    slot->isBook = (slot->isBook && !isNewDay) || std::ranges::count(info.weddings_during_time, uint32_t(hour)) > 0;
}

static void takeCouple(PbWeddingInfo& info, Ref<MarrierInfo>& proposer, Ref<MarrierInfo>& partner) {
  if (!info.has_wedding) return;
  // The names come as bytes and are decoded first, since the MarrierInfo objects are built from
  // the decoded texts.
  info.proposer_name = TessikProtoUtils::ParseByteArrToString(info.proposer_name_bytes);
  info.suitor_name = TessikProtoUtils::ParseByteArrToString(info.suitor_name_bytes);
  proposer = make<MarrierInfo>(info.proposer_dbid, info.propose_vocation, info.proposer_name.str());
  partner = make<MarrierInfo>(info.suitor_dbid, info.suitor_vocation, info.suitor_name.str());
}

void MarryData::UpdateMyWeddingInfo(const Ref<PbWeddingInfo>& info) {
  SCRIPTED(UpdateMyWeddingInfo, info);
  // This comes first and doesn't depend on has_wedding: hours that others have booked are marked
  // even if the player has no wedding himself.
  markBookedHours(*info);
  takeCouple(*info, proposerData, partnerData);
}

void MarryData::UpdateOtherWeddingInfo(const Ref<PbWeddingInfo>& info) {
  SCRIPTED(UpdateOtherWeddingInfo, info);
  takeCouple(*info, otherProposerData, otherPartnerData);
}

void MarryData::UpdateWeddingGuestList(const Ref<PbGuestList>& list) {
  SCRIPTED(UpdateWeddingGuestList, list);
  GuestSet->items.clear();
  for (const auto& guest : list->guests) GuestSet->add(guest->dbid);
}

// ---- The gift boxes

Ref<GameData::pandora_box> MarryData::GetPandoraBoxData() const {
  SCRIPTED(GetPandoraBoxData);
  constexpr int32_t kCouplesBox = 1;
  return GameData::pandora_box_helper::GetCfgData(kCouplesBox);
}

// Its last day is day 0.
std::optional<int32_t> MarryData::daysOfBox(uint32_t gainTime) const {
  const auto row = GetPandoraBoxData();
  if (gainTime == 0 || !IsMarried() || !row) return {};
  // With 7 days in the row, a day count of 0 leaves 6 and one of 6 leaves 0. Larger counts would
  // go below 0 and are held at 0.
  return std::max(row->days() - 1 - TessikTimeUtil::GetDayCount(gainTime, uint32_t(Global::serverTimeStampSecond())),
                  0);
}

void MarryData::UpdatePandoraRewardGetStatus(const Ref<PbBoxInfo>& box) {
  SCRIPTED(UpdatePandoraRewardGetStatus, box);
  // One undrawn gift is enough, be it the daily one or the single one. The flag is set before the
  // two checks below, because both notices read it.
  IsHavePandoraReward = box && IsMarried() && box->gain_time != 0 && (box->daily_get == 0 || box->once_get == 0);
  GameData::Function::CheckNotice(FunctionIdEnum::Marry);
  GameData::Function::CheckNotice(FunctionIdEnum::MarryPandora);
}

// ---- Babies and heart locks

Ref<BabyInfo> MarryData::firstBaby() const { return BabyInfoDict->entries.get(1); }

std::optional<std::string> MarryData::nameOfBaby(int32_t babyId) const {
  const auto baby = BabyInfoDict->entries.get(babyId);
  return baby ? std::optional(baby->Name) : std::nullopt;
}

// The list is whole: a baby that it lacks went with an earlier marriage, and can come anew.
void MarryData::UpdateBabyInfoList(const Ref<PbBabyInfo>& info) {
  SCRIPTED(UpdateBabyInfoList, info);
  for (Ref<BabyInfo>& baby : BabyInfoList->items) {
    const auto isThis = [&](const auto& data) { return int32_t(data->id) == baby->BabyId; };
    // A baby that isn't active has nothing to lose, so only active ones that the message lacks are
    // replaced.
    if (!baby->isActive() || std::ranges::any_of(info->babyData, isThis)) continue;
    // A new object drops the level, the experience and the learned marks together. As baby is a
    // reference into the list, this changes the list itself, and the next line brings the
    // dictionary to the same object. A Ref taken earlier still points to the old one.
    baby = make<BabyInfo>(GameData::baby_raising::table[baby->BabyId]);
    BabyInfoDict->entries.set(baby->BabyId, baby);
  }
  for (const auto& baby : info->babyData) UpdateBabyInfo(baby);
}

void MarryData::UpdateBabyInfo(const Ref<PbBabyData>& data) {
  SCRIPTED(UpdateBabyInfo, data);
  if (const auto baby = BabyInfoDict->entries.get(int32_t(data->id))) baby->UpdateBabyInfo(data);
}

bool MarryData::CheckBabyRaisingNotice() {
  SCRIPTED(CheckBabyRaisingNotice);
  // The counts of all babies are renewed before the test, since canGrow reads the stored counts
  // and any_of stops at the first hit.
  for (const auto& baby : *BabyInfoList) baby->UpdateMaterial();
  return IsMarried() && std::ranges::any_of(BabyInfoList->items, [](const auto& baby) { return baby->canGrow(); });
}

bool MarryData::CheckHeartLockNotice() {
  SCRIPTED(CheckHeartLockNotice);
  const auto lock = wornHeartLock();
  // Without a worn lock, or with one that has no experience left to gain, there is nothing to feed
  // and so no notice.
  if (!lock || lock->MaxExp() <= 0) return false;
  lock->UpdateMaterialNum();
  return lock->MaterialNum > 0;
}

std::string MarryData::GetHeartLockLevelStr(int32_t langId, int32_t heartLockLevel) const {
  SCRIPTED(GetHeartLockLevelStr, langId, heartLockLevel);
  constexpr int32_t kSteps = 10;
  // A multiple of ten is shown as the last step of the stage before it. Level 20 gives 20 / 10 - 1
  // = stage 1 with step 10, and 25 gives stage 2 with step 5. Level 0 is kept out of this rule and
  // gives stage 0, step 0.
  const bool endsStage = heartLockLevel > 0 && heartLockLevel % kSteps == 0;
  const int32_t stage = heartLockLevel / kSteps - (endsStage ? 1 : 0);
  return ExtensionUtil::ToLanguage(langId, stage, endsStage ? kSteps : heartLockLevel % kSteps);
}

// ---- red dots

DATA_NOTICE(BabyRaising, BabyRaisingFunction, ofPlayer<MarryData>()->CheckBabyRaisingNotice())
DATA_NOTICE(HeartLockPromote, HeartLockFunction, ofPlayer<MarryData>()->CheckHeartLockNotice())
NOTICE(Marry, MarryFunction,
       Function::OnCheckNotice() || (hasPlayerData() && ofPlayer<MarryData>()->IsHavePandoraReward))
DATA_NOTICE(MarryPandora, MarryPandoraFunction, ofPlayer<MarryData>()->IsHavePandoraReward)

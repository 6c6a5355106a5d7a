/*
 * Keeps the guild's red envelopes by their id, their history as records ready for display, and one
 * flag that tells whether an envelope awaits the player. The methods that change the dictionary
 * also bring the flag up to date and then have the notices of Guild and GuildInfo checked again.
 * The history is separate and leaves the flag alone.
 */
#include "features/guild/RedEnvelopeData.h"

#include "core/public_config.h"
#include "core/time/TessikTimeUtil.h"
#include "features/functions/Function.h"
#include "features/functions/FunctionIdEnum.h"
#include "kernel/Method.h"
#include "protocol/TessikProtoUtils.h"
#include "tables/social/guildHelpers.h"
#include "world/player/PlayerAvatar.h"

namespace Modules::Data {

DESCRIBE(RedEnvelopeRecord, RedEnvelopeData)

Ref<PbRedEnvelope> RedEnvelopeData::GetRedEnvelope(uint64_t redDbid) const {
  SCRIPTED(GetRedEnvelope, redDbid);
  return redEnvelopeDict->entries.get(redDbid);
}

void RedEnvelopeData::UpdateRedEnvelopeInfo(const Ref<PbRedEnvelopeDatas>& redEnvelopeDatas) {
  SCRIPTED(UpdateRedEnvelopeInfo, redEnvelopeDatas);
  // The list replaces everything, so an envelope that is not in it is forgotten.
  redEnvelopeDict->entries.clear();
  for (const auto& envelope : redEnvelopeDatas->datas) redEnvelopeDict->entries.set(envelope->envelope_dbid, envelope);
  CheckRedEnvelopeTips();
}

void RedEnvelopeData::UpdateRedEnvelopeDict(const Ref<PbRedEnvelope>& redEnvelope) {
  SCRIPTED(UpdateRedEnvelopeDict, redEnvelope);
  // An unknown envelope is dropped, not added: new ones come in by UpdateRedEnvelopeInfo.
  if (redEnvelopeDict->entries.has(redEnvelope->envelope_dbid))
    redEnvelopeDict->entries.set(redEnvelope->envelope_dbid, redEnvelope);
  CheckRedEnvelopeTips();
}

void RedEnvelopeData::UpdateRedEnvelopeRecord(const Ref<PbRedEnvelopeRecordList>& data) {
  SCRIPTED(UpdateRedEnvelopeRecord, data);
  redEnvelopeRecordList->items.clear();
  for (const auto& event : data->datas) {
    const auto record = make<RedEnvelopeRecord>();
    // The record is added even if there is no row, so readers have to test cfgData.
    record->cfgData = GameData::red_envelope_helper::GetCfgData(int32_t(event->config_id));
    record->happenTime = TessikTimeUtil::ToLocalTime(event->happen_time, "MM-dd hh:mm");
    record->roleDbid = event->role_dbid;
    record->roleName = TessikProtoUtils::ParseByteArrToString(event->role_name);
    redEnvelopeRecordList->add(record);
  }
}

// An open envelope counts for everybody, a waiting one just for its sender. If two are waiting,
// one of the player's and one of another member, only the first raises the flag.
static bool awaitsPlayer(const PbRedEnvelope& envelope) {
  if (envelope.envelope_state == uint32_t(public_config::RED_ENVELOPE_ST_OPEN)) return true;
  return envelope.envelope_state == uint32_t(public_config::RED_ENVELOPE_ST_WAIT) &&
         envelope.sender_dbid == PlayerAvatar::Player()->dbid();
}

static void checkDots() { GameData::Function::checkNotices({FunctionIdEnum::Guild, FunctionIdEnum::GuildInfo}); }

void RedEnvelopeData::CheckRedEnvelopeTips() {
  SCRIPTED(CheckRedEnvelopeTips);
  // The loop can only raise the flag, so without this reset it would never fall again.
  hasSendOrGainRedEnvelope = false;
  for (const auto& [id, envelope] : redEnvelopeDict->entries) hasSendOrGainRedEnvelope |= awaitsPlayer(*envelope);
  checkDots();
}

void RedEnvelopeData::ClearRedEnvelopeStatus() {
  SCRIPTED(ClearRedEnvelopeStatus);
  redEnvelopeDict->entries.clear();
  hasSendOrGainRedEnvelope = false;
  checkDots();
}

}  // namespace Modules::Data

#pragma once
#include "kernel/List.h"
#include "protocol/redEnvelopes.h"
#include "tables/social/guildTables.h"

// A system envelope is a gift that its owner hands out; a manual one is paid for.
CONSTANTS(RedEnvelopeType, System = 0, Manual = 1);

namespace Modules::Data {

// A line of the envelopes' history.
class RedEnvelopeRecord : public Object {
  CLASS(RedEnvelopeRecord, Object);
  FIELD(0, Ref<GameData::red_envelope>, cfgData);  // none without a row
  FIELD(0, std::string, happenTime);
  FIELD(0, uint64_t, roleDbid);
  FIELD(0, std::string, roleName);
};

// The guild's red envelopes. RedEnvelopeManager writes it.
class RedEnvelopeData : public Object {
  CLASS(RedEnvelopeData, Object);
  FIELD(0, Ref<PbRedEnvelopeDatas>, pbRedEnvelopeDatas);  // the last list; none before the first
  using ByDbid = Map<uint64_t, Ref<PbRedEnvelope>>;
  FIELD(0, Ref<ByDbid>, redEnvelopeDict, make<ByDbid>());
  FIELD(0, Ref<List<Ref<RedEnvelopeRecord>>>, redEnvelopeRecordList, make<List<Ref<RedEnvelopeRecord>>>());
  FIELD(0, Ref<PbRedEnvelope>, redEnvelopeBroadcast);  // the last one that was announced; may be none
  FIELD(0, bool, hasSendOrGainRedEnvelope);            // there is one to hand out, or to take a share of
  FIELD(0, bool, isOpenRedEnvelopeView);               // the scripts say so

  Ref<PbRedEnvelope> GetRedEnvelope(uint64_t redDbid) const;  // may be none
  void UpdateRedEnvelopeInfo(const Ref<PbRedEnvelopeDatas>& redEnvelopeDatas);
  void UpdateRedEnvelopeDict(const Ref<PbRedEnvelope>& redEnvelope);  // one that is known already
  void UpdateRedEnvelopeRecord(const Ref<PbRedEnvelopeRecordList>& data);
  void CheckRedEnvelopeTips();
  void ClearRedEnvelopeStatus();  // he has left the guild
};

}  // namespace Modules::Data

using Modules::Data::RedEnvelopeData;
using Modules::Data::RedEnvelopeRecord;

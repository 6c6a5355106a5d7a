#pragma once
#include "kernel/wire/Message.h"

// One envelope as the receiving player sees it.
struct PbRedEnvelope : Message {
  RECORD(PbRedEnvelope);
  FIELD(1, uint64_t, sender_dbid);
  FIELD(2, Bytes, sender_name);
  FIELD(3, uint32_t, vocation);
  FIELD(4, uint64_t, envelope_dbid);
  FIELD(5, uint32_t, envelope_state);
  FIELD(6, uint32_t, expired_time);
  FIELD(7, uint32_t, coin_id);
  FIELD(8, Bytes, post_script);
  FIELD(9, uint32_t, remain_count);
  FIELD(10, uint32_t, total_count);
  FIELD(11, uint32_t, total_money);
  FIELD(12, uint32_t, remain_money);
};

// The envelopes the player can see.
struct PbRedEnvelopeDatas : Message {
  RECORD(PbRedEnvelopeDatas);
  FIELD(1, std::vector<Ref<PbRedEnvelope>>, datas);
};

// One share taken from an envelope.
struct PbRedEnvelopeDetail : Message {
  RECORD(PbRedEnvelopeDetail);
  FIELD(1, uint64_t, role_dbid);
  FIELD(2, Bytes, role_name);
  FIELD(3, uint32_t, vocation);
  FIELD(4, uint32_t, open_money);
  FIELD(5, uint32_t, coin_id);
  FIELD(6, uint32_t, best_open);
};

// The shares taken from one envelope.
struct PbRedEnvelopeList : Message {
  RECORD(PbRedEnvelopeList);
  FIELD(1, uint64_t, envelope_dbid);
  FIELD(2, std::vector<Ref<PbRedEnvelopeDetail>>, datas);
};

// One line of the envelope log.
struct PbRedEnvelopeRecord : Message {
  RECORD(PbRedEnvelopeRecord);
  FIELD(1, uint64_t, role_dbid);
  FIELD(2, uint32_t, config_id);
  FIELD(3, uint32_t, happen_time);
  FIELD(4, Bytes, role_name);
};

// The envelope log.
struct PbRedEnvelopeRecordList : Message {
  RECORD(PbRedEnvelopeRecordList);
  FIELD(1, std::vector<Ref<PbRedEnvelopeRecord>>, datas);
};

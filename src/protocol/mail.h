/*
 * Declares the messages for mails, for lists of mail ids and for customer-service agents. A PbMail
 * holds its attachments as full PbItem records, while PbMailDbids names mails by id alone.
 */
#pragma once
#include "kernel/wire/Message.h"
#include "protocol/items.h"

// One mail.
struct PbMail : Message {
  RECORD(PbMail);
  FIELD(1, uint64_t, mail_dbid);
  FIELD(2, uint64_t, mail_owner);
  FIELD(3, uint32_t, mail_index);
  FIELD(4, Bytes, mail_sender);
  FIELD(5, Bytes, mail_title);
  FIELD(6, Bytes, mail_content);
  FIELD(7, Bytes, mail_formats);
  // These are plain PbItem records, not PbCellItem, so an attachment has no bag cell index.
  FIELD(8, std::vector<Ref<PbItem>>, mail_attachs);
  FIELD(9, uint32_t, mail_state);
  FIELD(10, uint32_t, mail_type);
  FIELD(11, uint32_t, mail_sid);
  FIELD(12, uint32_t, mail_time);
  FIELD(13, uint32_t, mail_paper);
  FIELD(14, uint32_t, send_reason);
};

struct PbMailList : Message {
  RECORD(PbMailList);
  FIELD(1, std::vector<Ref<PbMail>>, mails);
};

// Wraps one id in a message, so PbMailDbids repeats messages and not bare integers.
struct PbMailDbid : Message {
  RECORD(PbMailDbid);
  FIELD(1, uint64_t, mail_dbid);
};

struct PbMailDbids : Message {
  RECORD(PbMailDbids);
  FIELD(1, std::vector<Ref<PbMailDbid>>, mail_dbids);
};

// An agent of the VIP customer service.
struct PbGskfData : Message {
  RECORD(PbGskfData);
  FIELD(1, uint64_t, uid);
  FIELD(2, Bytes, name);
  FIELD(3, uint32_t, status);
};

struct PbGskfInfo : Message {
  RECORD(PbGskfInfo);
  FIELD(1, std::vector<Ref<PbGskfData>>, gskfData);
};

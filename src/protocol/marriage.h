/*
 * Declares the messages for proposals, weddings and married life: guests, spouse, couple titles,
 * babies and the heart lock. People are identified by a 64-bit dbid, and their names have both a
 * Text and a Bytes field. The title progress records come from outside this header.
 */
#pragma once
#include "kernel/wire/Message.h"
#include "protocol/growth.h"

// A guest of the player's wedding, or one who wants to be.
struct PbGuestInfo : Message {
  RECORD(PbGuestInfo);
  FIELD(1, uint64_t, dbid);
  // The name has a Text form here and a Bytes form under the next number; code that changes how
  // names are handled has both to consider.
  FIELD(2, Text, name);
  FIELD(3, Bytes, name_bytes);
};

struct PbGuestList : Message {
  RECORD(PbGuestList);
  FIELD(1, std::vector<Ref<PbGuestInfo>>, guests);
  FIELD(2, uint32_t, ext_invite_count);
};

// A marriage proposal to the player.
struct PbProposerInfo : Message {
  RECORD(PbProposerInfo);
  FIELD(1, uint64_t, proposer_dbid);
  FIELD(2, uint32_t, propose_class);
  FIELD(3, Text, proposer_name);
  FIELD(4, Bytes, proposer_name_bytes);
};

// The player's spouse.
struct PbMarriageInfo : Message {
  RECORD(PbMarriageInfo);
  FIELD(1, uint64_t, fere_dbid);
  FIELD(2, uint32_t, fere_vocation);
  FIELD(3, Text, fere_name);
  FIELD(4, Bytes, fere_name_bytes);
  FIELD(5, uint32_t, party_remain_count);
};

// A wedding.
struct PbWeddingInfo : Message {
  RECORD(PbWeddingInfo);
  // PbMarriageInfo has a field of this name too, but under number 5, so the two messages can't be
  // read interchangeably.
  FIELD(1, uint32_t, party_remain_count);
  FIELD(2, bool, is_booked_wedding);
  FIELD(3, std::vector<uint32_t>, weddings_during_time);
  FIELD(4, bool, has_wedding);
  FIELD(5, uint32_t, wedding_time);
  FIELD(6, uint64_t, proposer_dbid);
  // Numbers 6 to 9 describe the proposer and 10 to 13 repeat the same four fields for the suitor.
  FIELD(7, uint32_t, propose_vocation);
  FIELD(8, Text, proposer_name);
  FIELD(9, Bytes, proposer_name_bytes);
  FIELD(10, uint64_t, suitor_dbid);
  FIELD(11, uint32_t, suitor_vocation);
  FIELD(12, Text, suitor_name);
  FIELD(13, Bytes, suitor_name_bytes);
};

// The progress of the couple titles.
struct PbMarriageTitles : Message {
  RECORD(PbMarriageTitles);
  FIELD(1, std::vector<Ref<PbTitleProgress>>, titles);
};

// One of the couple's babies.
struct PbBabyData : Message {
  RECORD(PbBabyData);
  FIELD(1, uint32_t, id);
  FIELD(2, uint32_t, level);
  FIELD(3, uint32_t, exp);
  FIELD(4, std::vector<uint32_t>, skill_ids);
};

struct PbBabyInfo : Message {
  RECORD(PbBabyInfo);
  FIELD(1, std::vector<Ref<PbBabyData>>, babyData);
};

// Carries no item id or owner; PbItem has its own heart_lock_level and heart_lock_exp.
struct PbHeartLockData : Message {
  RECORD(PbHeartLockData);
  FIELD(1, uint32_t, level);
  FIELD(2, uint32_t, exp);
};

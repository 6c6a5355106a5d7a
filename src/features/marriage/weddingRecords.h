#pragma once
#include "kernel/Type.h"

// One of the two who marry.
class MarrierInfo : public Object {
  CLASS(MarrierInfo, Object);
  FIELD(0, uint64_t, dbid);
  FIELD(0, int32_t, vocation);
  FIELD(0, std::string, name);
  MarrierInfo() = default;
  MarrierInfo(uint64_t dbid, uint32_t vocation, const std::string& name)
      : dbid(dbid), vocation(int32_t(vocation)), name(name) {}
};

// An hour of the day at which a wedding can begin.
class MarryAppointInfo : public Object {
  CLASS(MarryAppointInfo, Object);
  FIELD(0, int32_t, hour);
  FIELD(0, bool, isBook);          // another couple has taken it
  FIELD(0, int32_t, duration);     // ms
  FIELD(0, std::string, txtTime);  // "19:00-19:30"
  MarryAppointInfo() = default;
  MarryAppointInfo(int32_t hour, int32_t duration);
  bool isOver() const;  // it has begun, too
};

// What a proposal and an invitation are answered with. They count the other way round.
CONSTANTS(ProposeResult, RejectPropose = 0, AgreePropose = 1);
CONSTANTS(WeddingInviteResult, AgreeInvite = 0, RejectInvite = 1);
// A gift of the couple's box.
CONSTANTS(PandoraGetStatus, NotGet = 0, HasGet = 1);

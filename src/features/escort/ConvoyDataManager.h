#pragma once
#include "protocol/arena.h"

namespace Modules::Data {

// The state of the escort.
class ConvoyDataManager : public Object {
  CLASS(ConvoyDataManager, Object);
  CONSTANT(int32_t, kDoubleRewards, 3);   // a ConvoyTaskType
  FIELD(0, int32_t, ConvoyTaskLeftTime);  // how many he may still begin
  FIELD(0, int32_t, ConvoyTaskType);
  FIELD(0, int32_t, ConvoyType);       // the quality of the one under way, 0 to 3
  FIELD(0, uint32_t, ConvoyLeftTime);  // when it ends, by the server's clock; 0: none is under way
  void UpdateConvoyTaskInfo(const Ref<PbEscortBaseInfo>& taskInfo);
  void UpdateConvoyInfo(const Ref<PbEscortProcessInfo>& convoyInfo);
  void UpdateConvoyResult(const Ref<PbEscortAccomplishInfo>& convoyInfo);
};

}  // namespace Modules::Data

using Modules::Data::ConvoyDataManager;

#pragma once
#include <functional>

#include "events/Event.h"
#include "kernel/List.h"

namespace Modules::Data {

// The red dots of the features and of their sub-tabs. Features write them, tabs read them; a change is announced, and
// what was never written has no dot.
class FunctionData : public Object {
  CLASS(FunctionData, Object);
  EVENT(REFRESH_NOTICE, "TabEvent_Refresh_Notice");
  using Dots = ById<bool>;
  FIELD(0, Ref<Dots>, functionNoticeDict, make<Dots>());
  FIELD(0, Ref<ById<Ref<Dots>>>, functionSubIndexNoticeDict, make<ById<Ref<Dots>>>());  // by function and sub-tab

  void UpdateFunctionNotice(int32_t functionId, bool flag);
  bool IsNotice(int32_t functionId) const;
  void UpdateFunctionSubIndexNotice(int32_t functionId, int32_t subIndex, bool flag);  // REFRESH_RED_POINT
  bool IsSubIndexNotice(int32_t functionId, int32_t subIndex) const;

  // Puts the first condition of a function out of reach, in its row, for as long as this character plays.
  void lockFunction(int32_t functionId);
  void OnLeaveWorld();

 private:
  std::vector<std::function<void()>> unlocks_;
};

}  // namespace Modules::Data

using Modules::Data::FunctionData;

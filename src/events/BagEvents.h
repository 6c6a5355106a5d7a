#pragma once
#include "events/Event.h"

namespace Modules::Events {

class BagEvents : public Object {
  CLASS(BagEvents, Object);
  UNTYPED_EVENT(Init, "BagEvents_Init");
  UNTYPED_EVENT(Update, "BagEvents_UpdateSingleItem");
  UNTYPED_EVENT(AddItem, "BagEvents_AddItem");
  UNTYPED_EVENT(ModifyItem, "BagEvents_ModifyItem");
  UNTYPED_EVENT(DelItem, "BagEvents_DelItem");
  UNTYPED_EVENT(ItemUseNoticeAdd, "BagEvents_ItemUseNoticeAdd");
  UNTYPED_EVENT(ItemUseNoticeDelete, "BagEvents_ItemUseNoticeDelete");
  UNTYPED_EVENT(BagArrangeEnterCd, "BagEvents_BagArrangeEnterCd");
  UNTYPED_EVENT(ShowAttri, "BagEvents_ShowAttri");
  UNTYPED_EVENT(UseItem, "BagEvents_UseItem");
};

}  // namespace Modules::Events

using Modules::Events::BagEvents;

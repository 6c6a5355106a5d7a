#pragma once
#include "events/Event.h"

namespace Modules::Events {

class BagEvents : public Object {
  HEADER_CLASS(BagEvents, Object);
  // These five tell the type of the bag; all but the first also tell the cell.
  EVENT(Init, "BagEvents_Init", int32_t);
  EVENT(Update, "BagEvents_UpdateSingleItem", int32_t, uint32_t);
  EVENT(AddItem, "BagEvents_AddItem", int32_t, uint32_t);
  EVENT(ModifyItem, "BagEvents_ModifyItem", int32_t, uint32_t);
  EVENT(DelItem, "BagEvents_DelItem", int32_t, uint32_t);
  UNTYPED_EVENT(ItemUseNoticeAdd, "BagEvents_ItemUseNoticeAdd");
  UNTYPED_EVENT(ItemUseNoticeDelete, "BagEvents_ItemUseNoticeDelete");
  EVENT(BagArrangeEnterCd, "BagEvents_BagArrangeEnterCd");
  UNTYPED_EVENT(ShowAttri, "BagEvents_ShowAttri");
  EVENT(UseItem, "BagEvents_UseItem");
};

}  // namespace Modules::Events

using Modules::Events::BagEvents;

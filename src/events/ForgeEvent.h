/*
 * Names the events of the forging screens: inlaying gems, enchanting, casting and switching
 * canvases. Typed events are checked by the compiler; for the untyped ones the types of the first
 * listener bind all others and whoever fires.
 */
#pragma once
#include "events/Event.h"

// Only references to these types are passed, so declarations suffice here.
class EquipItemInfo;
struct PblayGem;

namespace Modules::Events {

class ForgeEvent : public Object {
  HEADER_CLASS(ForgeEvent, Object);
  EVENT(ForgeEvent_ShowInlayTip, "ForgeEvent_ShowInlayTip", Ref<PblayGem>);
  UNTYPED_EVENT(ForgeEvent_RefreshGemTabTip, "ForgeEvent_RefreshGemTabTip");
  EVENT(ForgeEvent_ShowEnchantItemList, "ForgeEvent_ShowEnchantItemList", Ref<EquipItemInfo>);
  EVENT(ForgeEvent_UpdateEnchantItem, "ForgeEvent_UpdateEnchantItem", int32_t);
  EVENT(ForgeEvent_UpdateToggleRedPoint, "ForgeEvent_UpdateToggleRedPoint");
  // Scripts read the constant by this spelling, so renaming it means changing them too.
  EVENT(ForgeEvent_CanvasDiabled, "ForgeEvent_CanvasDiabled");
  EVENT(ForgeEvent_CanvasEnabled, "ForgeEvent_CanvasEnabled");
  EVENT(ForgeEvent_GemCanvasEnabled, "ForgeEvent_GemCanvasEnabled");
  // The doubled prefix here and below is part of the key; code that uses the text directly must
  // repeat it exactly.
  EVENT(ForgeEvent_STRENGTHENJUMP, "ForgeEvent_ForgeEvent_STRENGTHENJUMP");
  UNTYPED_EVENT(ForgeEvent_UPDATE_CAST_LIST, "ForgeEvent_ForgeEvent_UPDATE_CAST_LIST");
  UNTYPED_EVENT(ForgeEvent_EMPTY_CAST_LIST, "ForgeEvent_ForgeEvent_EMPTY_CAST_LIST");
  UNTYPED_EVENT(ForgeEvent_CAST_SUCCESS, "ForgeEvent_ForgeEvent_CAST_SUCCESS");
  UNTYPED_EVENT(ForgeEvent_SHOW_SMALL_BAG, "ForgeEvent_ForgeEvent_SHOW_SMALL_BAG");
  UNTYPED_EVENT(ForgeEvent_OPEN_INLAY_GRID, "ForgeEvent_ForgeEvent_OPEN_INLAY_GRID");
  UNTYPED_EVENT(ForgeEvent_UPDATE_CAST_QUALITY, "ForgeEvent_ForgeEvent_UPDATE_CAST_QUALITY");
};

}  // namespace Modules::Events

using Modules::Events::ForgeEvent;

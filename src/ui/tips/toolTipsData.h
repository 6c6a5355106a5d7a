#pragma once
#include "engine/Node.h"
#include "items/BaseItemData.h"
#include "items/BaseItemInfo.h"
#include "items/itemTypes.h"
#include "items/kinds/EquipItemInfo.h"

// The side of its anchor on which a bubble opens.
CONSTANTS(TipsDirection, Top = 1, Right = 2, Bottom = 3, Left = 4, TopRight = 5, TopLeft = 6, BottomRight = 7,
          BottomLeft = 8);

// What ToolTipsManager::ShowTip opens a panel with.
class ToolTipsDataWrapper : public Object {
  CLASS(ToolTipsDataWrapper, Object);
  FIELD(0, Value, data);
  FIELD(0, int32_t, context);                          // the panel that opens it; 0: none
  FIELD(0, int32_t, fixedBound, FixedBound::Default);  // which edge of the tooltip stands at `position`
  FIELD(0, float, position);
  FIELD(0, Value, param);  // for the tooltip's buttons
  explicit ToolTipsDataWrapper(const Value& data, int32_t context, const Value& param = {},
                               int32_t fixedBound = FixedBound::Default, float position = 0);
};

// The same as the sections and buttons of an item's tooltip get it.
class ItemToolTipsDataWrapper : public Object {
  CLASS(ItemToolTipsDataWrapper, Object);
  FIELD(0, Ref<::BaseItemInfo>, BaseItemInfo);
  FIELD(0, int32_t, Context);
  FIELD(0, int32_t, fixedBound, FixedBound::Default);
  FIELD(0, float, position);
  FIELD(0, Value, Param);
  explicit ItemToolTipsDataWrapper(const Ref<::BaseItemInfo>& stack, int32_t context = 0, const Value& param = {},
                                   int32_t fixedBound = FixedBound::Default, float position = 0);
  explicit ItemToolTipsDataWrapper(int32_t itemId, int32_t itemCount = 0, int32_t context = 0, const Value& param = {},
                                   int32_t fixedBound = FixedBound::Default, float position = 0);
  explicit ItemToolTipsDataWrapper(const Ref<BaseItemData>& kind, int32_t context = 0, const Value& param = {},
                                   int32_t fixedBound = FixedBound::Default, float position = 0);
};

class EquipToolTipsDataWrapper : public ItemToolTipsDataWrapper {
  CLASS(EquipToolTipsDataWrapper, ItemToolTipsDataWrapper);
  FIELD(0, int32_t, EquipTipShowType);
  explicit EquipToolTipsDataWrapper(const Ref<::BaseItemInfo>& stack, int32_t equipState = 0, int32_t context = 0,
                                    const Value& param = {});
  explicit EquipToolTipsDataWrapper(int32_t itemId, int32_t itemCount = 0, int32_t context = 0,
                                    const Value& param = {});
  explicit EquipToolTipsDataWrapper(const Ref<BaseItemData>& kind, int32_t context = 0, const Value& param = {});
  Ref<::EquipItemInfo> EquipItemInfo() const;
};

// What the bubble of a skill or a material is opened with.
class SimpleTipsDataWrapper : public Object {
  CLASS(SimpleTipsDataWrapper, Object);
  FIELD(0, Value, data);
  FIELD(0, Vec3, position);  // in the world
  FIELD(0, int32_t, direction);
  FIELD(0, Vec2, offset);
  explicit SimpleTipsDataWrapper(const Value& data, Vec3 position, int32_t direction = TipsDirection::TopLeft,
                                 Vec2 offset = {});
};

// What the bubble with a text is opened with.
class TipsWrapper : public Object {
  CLASS(TipsWrapper, Object);
  FIELD(0, std::string, Content);
  FIELD(0, Handle<eng::Node>, Rect);  // it stands beside this
  FIELD(0, int32_t, Direction);
  FIELD(0, std::string, Title);
  explicit TipsWrapper(const std::string& content, const Handle<eng::Node>& rect, int32_t direction);
};

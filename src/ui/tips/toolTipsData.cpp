/*
 * Builds the objects that carry what a tooltip or bubble needs: its content, its place and the
 * context it is opened from. The constructors store their arguments and do little else. The item
 * wrappers accept a stack, an id with a count, or a kind, but the latter two are turned into a
 * stack first, so readers find a BaseItemInfo field whichever way was used. The equipment wrapper
 * builds on these and offers the stack's equipment info.
 */
#include "ui/tips/toolTipsData.h"

#include "items/itemCreators.h"
#include "kernel/Method.h"

DESCRIBE(ToolTipsDataWrapper, ItemToolTipsDataWrapper, EquipToolTipsDataWrapper, SimpleTipsDataWrapper, TipsWrapper)

OPEN_NEW(ToolTipsDataWrapper, const Value&, int32_t);
// Both this form and the short one above lead to the same constructor, whose last three parameters
// have defaults.
OPEN_NEW(ToolTipsDataWrapper, const Value&, int32_t, const Value&, int32_t, float);
OPEN_NEW(ItemToolTipsDataWrapper, int32_t, int32_t, int32_t, const Value&, int32_t, float);
OPEN_NEW(ItemToolTipsDataWrapper, const Ref<BaseItemInfo>&, int32_t, const Value&, int32_t, float);
OPEN_NEW(ItemToolTipsDataWrapper, const Ref<BaseItemData>&, int32_t, const Value&, int32_t, float);
// The second number is a count here, while in the form that takes a stack it is the equipState.
OPEN_NEW(EquipToolTipsDataWrapper, int32_t, int32_t, int32_t, const Value&);
OPEN_NEW(EquipToolTipsDataWrapper, const Ref<BaseItemInfo>&, int32_t, int32_t, const Value&);
OPEN_NEW(EquipToolTipsDataWrapper, const Ref<BaseItemData>&, int32_t, const Value&);
OPEN_NEW(SimpleTipsDataWrapper, const Value&, Vec3, int32_t, Vec2);
OPEN_NEW(TipsWrapper, const std::string&, const Handle<eng::Node>&, int32_t);

ToolTipsDataWrapper::ToolTipsDataWrapper(const Value& data, int32_t context, const Value& param, int32_t fixedBound,
                                         float position)
    : data(data), context(context), fixedBound(fixedBound), position(position), param(param) {}

// The other two constructors end up here. The leading :: is needed because inside the class the
// plain name means the field, not the type.
ItemToolTipsDataWrapper::ItemToolTipsDataWrapper(const Ref<::BaseItemInfo>& stack, int32_t context, const Value& param,
                                                 int32_t fixedBound, float position)
    : BaseItemInfo(stack), Context(context), fixedBound(fixedBound), position(position), Param(param) {}

// ItemInfoCreator makes the stack from the id and the count, which is 0 if the caller leaves it
// out.
ItemToolTipsDataWrapper::ItemToolTipsDataWrapper(int32_t itemId, int32_t itemCount, int32_t context, const Value& param,
                                                 int32_t fixedBound, float position)
    : ItemToolTipsDataWrapper(ItemInfoCreator::CreateItemInfo(itemId, itemCount), context, param, fixedBound,
                              position) {}

// The kind is read at once, so it must not be null. The count is the kind's own StackCount().
ItemToolTipsDataWrapper::ItemToolTipsDataWrapper(const Ref<BaseItemData>& kind, int32_t context, const Value& param,
                                                 int32_t fixedBound, float position)
    : ItemToolTipsDataWrapper(ItemInfoCreator::CreateItemInfo(kind->Id(), kind->StackCount()), context, param,
                              fixedBound, position) {}

// Of the three forms this one alone sets EquipTipShowType; the others leave the field at its
// default.
EquipToolTipsDataWrapper::EquipToolTipsDataWrapper(const Ref<::BaseItemInfo>& stack, int32_t equipState,
                                                   int32_t context, const Value& param)
    : ItemToolTipsDataWrapper(stack, context, param), EquipTipShowType(equipState) {}

EquipToolTipsDataWrapper::EquipToolTipsDataWrapper(int32_t itemId, int32_t itemCount, int32_t context,
                                                   const Value& param)
    : ItemToolTipsDataWrapper(itemId, itemCount, context, param) {}

EquipToolTipsDataWrapper::EquipToolTipsDataWrapper(const Ref<BaseItemData>& kind, int32_t context, const Value& param)
    : ItemToolTipsDataWrapper(kind, context, param) {}

// None for another stack.
Ref<::EquipItemInfo> EquipToolTipsDataWrapper::EquipItemInfo() const {
  GETTER(EquipItemInfo);
  // The wrapper may hold no stack, hence the test before the call. The :: picks the type, as the
  // plain name is this method.
  return BaseItemInfo ? cast<::EquipItemInfo>(BaseItemInfo->GetItemInfo()) : nullptr;
}

SimpleTipsDataWrapper::SimpleTipsDataWrapper(const Value& data, Vec3 position, int32_t direction, Vec2 offset)
    : data(data), position(position), direction(direction), offset(offset) {}

// Title has no parameter, so a caller who wants one sets the field afterwards.
TipsWrapper::TipsWrapper(const std::string& content, const Handle<eng::Node>& rect, int32_t direction)
    : Content(content), Rect(rect), Direction(direction) {}

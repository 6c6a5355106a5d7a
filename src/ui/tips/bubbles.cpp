/*
 * Fills and places two kinds of bubbles. TipsPanel hands its data to TipCommonView, which fits the
 * background to the text and then uses placeBeside to sit next to an anchor. SimpleTipsPanel shows
 * a view for a material or for a skill, lets it fill itself and puts it at a given position. Both
 * ways first choose the pivot from the direction, then set the position, and finally shift the
 * bubble back into its parent's box.
 */
#include "ui/tips/bubbles.h"

#include "common/nodes/ExtendTools.h"
#include "core/ExtensionUtil.h"
#include "engine/Rectangle.h"
#include "features/character/skills/SkillData.h"
#include "items/kinds/commonItems.h"
#include "kernel/Method.h"
#include "protocol/forge.h"
#include "storage/SystemConfig.h"
#include "tables/growth/petHelpers.h"
#include "tables/growth/wingHelpers.h"
#include "tables/item/item_helper.h"
#include "tables/system/global_params_helper.h"
#include "ui/dialogs/MessageBoxData.h"
#include "ui/panels/PanelName.h"

namespace ModuleCommonUI {

DESCRIBE(TipCommonView, TipsPanel, SimpleTipsView, SimpleTipsPanel)

// The point of the bubble that touches its anchor becomes its pivot. An unknown direction leaves the one it has.
static void pivotToward(eng::Rectangle& bubble, int32_t direction) {
  // The entries follow the order of TipsDirection from Top to BottomLeft and must change with it.
  // Top takes {0.5, 0}, the middle of the lower edge, so the bubble extends upward from its
  // anchor.
  constexpr Vec2 kPivots[] = {{0.5f, 0}, {0, 0.5f}, {0.5f, 1}, {1, 0.5f}, {0, 0}, {1, 0}, {0, 1}, {1, 1}};
  if (direction >= TipsDirection::Top && direction <= TipsDirection::BottomLeft)
    bubble.pivot(kPivots[direction - TipsDirection::Top]);
}

// Beside an element at the edge of the screen there may be too little room.
static void keepInside(eng::Node& bubble) {
  const Rect own = bubble.rect()->box(), room = bubble.parent()->rect()->box();
  Vec3 at = bubble.localPos();
  // Boxes are measured from the pivot, so the limits are differences of edges. With a bubble from
  // 0 to 200 in a room from -400 to 400, an x of 300 becomes 200. The left limit is applied last:
  // a bubble wider than the room keeps its left edge inside.
  at.x = std::max(std::min(at.x, room.max().x - own.max().x), room.min().x - own.min().x);
  // The order is reversed for y, so a bubble that is too tall keeps its top inside.
  at.y = std::min(std::max(at.y, room.min().y - own.min().y), room.max().y - own.max().y);
  bubble.localPos(at);
}

void placeBeside(eng::Node& bubble, eng::Node& anchor, int32_t direction) {
  pivotToward(bubble.makeRect(), direction);
  // The anchor may have another parent, so its position is brought into the space in which
  // localPos and keepInside work.
  const Vec3 at = bubble.parent()->toLocal(anchor.pos());
  // The bubble touches the anchor at the point opposite its own pivot, so the pivot must already
  // be set. With a bubble pivot of {0, 0.5} and a centred anchor of 100 by 40 this gives (50, 0),
  // the middle of the anchor's right edge.
  const Vec2 toEdge = (Vec2(1, 1) - bubble.rect()->pivot() - anchor.makeRect().pivot()) * anchor.makeRect().size();
  bubble.localPos({at.x + toEdge.x, at.y + toEdge.y, 0});
  keepInside(bubble);
}

void TipCommonView::ShowView(const Ref<TipsWrapper>& wrapper) {
  SCRIPTED(ShowView, wrapper);
  text_->size(DEFLAUT_FONT_SIZE);
  text_->text(wrapper->Content);
  // The height is measured after size and text are set. Anything below two font heights counts as
  // one line: at size 20, a height of 24 is centred and one of 48 starts at the upper left.
  const bool isOneLine = text_->naturalHeight() < 2 * DEFLAUT_FONT_SIZE;
  text_->align(int32_t(isOneLine ? TextAlignment::MiddleCenter : TextAlignment::UpperLeft));
  ExtendTools::RecalculateStateHeight(text_);
  background_->rect()->size(text_.node().rect()->size() + Vec2(2 * PADDING_HORIZONTAL, 2 * PADDING_VERTICAL));
  eng::Rectangle& bubble = *node().rect();
  // Clears the pivot of an earlier showing. An unknown direction keeps this one, the upper left
  // corner.
  bubble.pivot({0, 1});
  // The size has to be settled before placeBeside, because keepInside measures the box.
  RecalculateSize();
  placeBeside(node(), *wrapper->Rect, ArabicFixDirection(wrapper->Direction));
}

// In the Arabic layout left and right change places. The sum of a pair minus one of them is the
// other: if Right were 2 and Left 4, 2 would give 4 and 4 would give 2. Directions outside the
// three pairs, such as Top, stay as they are.
int32_t TipCommonView::ArabicFixDirection(int32_t direction) const {
  SCRIPTED(ArabicFixDirection, direction);
  if (!SystemConfig::isArabicLayout()) return direction;
  using To = TipsDirection;
  for (const auto& [right, left] :
       {std::pair(To::Right, To::Left), {To::TopRight, To::TopLeft}, {To::BottomRight, To::BottomLeft}})
    if (direction == right || direction == left) return right + left - direction;
  return direction;
}

void TipsPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  _tipCommonView->ShowView(data.to<Ref<TipsWrapper>>());
  BasePanel::OnShow(data);
}

// A template without a frame gets a copy of the quality's icon for it.
void SimpleTipsView::OnCreate() {
  eng::Node* frame = node().find("Container_wupin/Container_yansekuang");
  if (!frame) {
    frame = eng::spawn(&quality_.node(), quality_.node().parent());
    frame->name = "Container_yansekuang";
    frame->after(&icon_.node());
  }

  // The frame may come from the template or be the copy, so the component is added only where it
  // is lacking.
  frame_ = frame->getOrAdd<IconContainer>();
}

// The type of the data decides what is filled. A skill sets only its icon and the four texts and
// leaves quality and frame alone; data of another type changes nothing.
void SimpleTipsView::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  if (const auto skill = cast<Modules::Data::SkillData>(data.object())) {
    icon_->SetIcon(skill->Icon);
    InitDesText(skill->Desc, skill->OpenLevelDes, skill->SkillTypeDes, skill->Name);
  } else if (const auto ofPets = cast<PbPanaceaMaterial>(data.object())) {
    showMaterial(ofPets->id, ofPets->used_num, GameData::pet_helper::GetPetSpecialMaterialLimitCondition);
  } else if (const auto ofWings = cast<PbSpecialMaterial>(data.object())) {
    showMaterial(ofWings->id, ofWings->used_num, GameData::wing_helper::GetWingSpecialMaterialLimitCondition);
  }
}

// Pets and wings differ only in where the limit comes from, so the caller passes the function that
// reads it. It answers through its two reference parameters.
void SimpleTipsView::showMaterial(int32_t itemId, int64_t used,
                                  const std::function<void(int32_t, int32_t&, std::string&)>& readLimit) {
  constexpr int32_t kUsedOfLimitText = 2381;
  const auto kind = make<ItemData>(itemId);
  icon_->SetIcon(kind->Icon());
  quality_->SetIcon(GameData::item_helper::GetQualityIcon(kind->Quality()));
  // A quality whose entry yields no list leaves the frame's icon unchanged; otherwise the first id
  // in the list is used.
  if (const auto frames =
          GameData::global_params_helper::GetItemQualityColorIcon()->at(kind->Quality()).to<Ref<List<int32_t>>>())
    frame_->SetIcon((*frames)[0]);
  // These values stand if readLimit sets nothing.
  int32_t limit = 0;
  std::string condition;
  readLimit(itemId, limit, condition);
  // The condition takes the place of a skill's opening level, and the used count with its limit
  // that of the skill's type.
  InitDesText(kind->Description(), condition, ExtensionUtil::ToLanguage(kUsedOfLimitText, used, limit), kind->Name());
}

void SimpleTipsView::InitDesText(const std::string& des, const std::string& state, const std::string& type,
                                 const std::string& name) {
  SCRIPTED(InitDesText, des, state, type, name);
  description_->text(des);
  state_->text(state);
  type_->text(type);
  name_->text(name);
}

void SimpleTipsView::OnClickCloseBtn() {
  SCRIPTED(OnClickCloseBtn);
  ExtensionUtil::Close(PanelName::SimpleTips);
}

void SimpleTipsPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  const auto tip = data.to<Ref<SimpleTipsDataWrapper>>();
  // At most one of the two views is visible. Data of any other type hides both, and the loop below
  // then does nothing.
  _itemTipsView.show(tip->data.is<PbPanaceaMaterial>() || tip->data.is<PbSpecialMaterial>());
  _skillTipsView.show(tip->data.is<Modules::Data::SkillData>());
  for (const Handle<SimpleTipsView> view : {_itemTipsView.get(), _skillTipsView.get()}) {
    if (!view->Visible()) continue;
    // The view is filled before it is placed, since UpdatePosition measures its box.
    view->SetData(tip->data);
    UpdatePosition(view.get(), tip->position, tip->direction, tip->offset);
  }

  BasePanel::SetData(data);
}

// The position and offset are in the space of pos(), not relative to the parent, and the view
// keeps its own z. The pivot comes first because it is the point that lands on the position.
void SimpleTipsPanel::UpdatePosition(SimpleTipsView* tipsView, Vec3 position, int32_t direction, Vec2 offset) {
  SCRIPTED(UpdatePosition, tipsView, position, direction, offset);
  pivotToward(tipsView->node().makeRect(), direction);
  tipsView->node().pos({position.x + offset.x, position.y + offset.y, tipsView->node().pos().z});
  keepInside(tipsView->node());
}

}  // namespace ModuleCommonUI

/*
 * Copies template nodes, places UI nodes under their parents, sets button labels and layers, and
 * tests points against the screen. AddByTemplate leads to AddByTemplateWithParent, which ends in
 * SetGameObjectParam to give the copy a rectangle and a parent. Node, button and text pointers are
 * used untested and must be live, while a parent passed as a Handle may be empty. An unknown
 * component or layer name throws MissingKey before anything is changed.
 */
#include "common/nodes/TessikGameObjectHelper.h"

#include "common/nodes/rectangleOf.h"
#include "core/ExtensionUtil.h"
#include "engine/layers.h"
#include "engine/Screen.h"
#include "kernel/Method.h"
#include "script/KCompUtil.h"
#include "ui/kit/KButton.h"
#include "ui/panels/UIManager.h"

DESCRIBE(Common::Utils::TessikGameObjectHelper)

namespace Common::Utils {

// The copy becomes a sibling of its source, since it gets the source's own parent.
Found<eng::Component> TessikGameObjectHelper::AddByTemplate(const std::string& typeName, eng::Node* source) {
  SCRIPTED_STATIC(TessikGameObjectHelper, AddByTemplate, typeName, source);
  return AddByTemplateWithParent(typeName, source, source->parent());
}

Found<eng::Component> TessikGameObjectHelper::AddByTemplateWithParent(const std::string& typeName, eng::Node* source,
                                                                      Handle<eng::Node> parent) {
  SCRIPTED_STATIC(TessikGameObjectHelper, AddByTemplateWithParent, typeName, source, parent);
  // The type is looked up before the copy is spawned, so a wrong name leaves no stray node behind.
  const Type* type = KCompUtil::GetType(typeName);
  if (!type) throw MissingKey("there is no component class " + typeName);
  eng::Node* copy = eng::spawn(source);
  eng::Component* component = copy->add(*type);
  SetGameObjectParam(copy, parent);
  return component;
}

void TessikGameObjectHelper::SetGameObjectParam(eng::Node* go, Handle<eng::Node> parent) {
  SCRIPTED_STATIC(TessikGameObjectHelper, SetGameObjectParam, go, parent);
  go->makeRect();
  go->parent(parent.get(), false);
}

// Copies the node at path inside the template, not the whole template. The copy's scale is then
// reset to one, so a scale set on the template node is not kept.
Found<eng::Node> TessikGameObjectHelper::CloneGameObject(eng::Node* transformTemplate, const std::string& path,
                                                         Handle<eng::Node> transformParent) {
  SCRIPTED_STATIC(TessikGameObjectHelper, CloneGameObject, transformTemplate, path, transformParent);
  eng::Node* copy = eng::spawn(transformTemplate->find(path), transformParent.get());
  copy->localScale(Vec3::one);
  return copy;
}

void TessikGameObjectHelper::SetRectPosition(eng::Node* go, Vec2 position) {
  SCRIPTED_STATIC(TessikGameObjectHelper, SetRectPosition, go, position);
  rectangleOf(*go).at(position);
}

Vec2 TessikGameObjectHelper::GetRectPosition(eng::Node* go) {
  SCRIPTED_STATIC(TessikGameObjectHelper, GetRectPosition, go);
  return rectangleOf(*go).at();
}

// Sets the position relative to the parent, whereas SetRectPosition sets the one measured from the
// anchors.
void TessikGameObjectHelper::SetPosition(eng::Node* go, Vec3 position) {
  SCRIPTED_STATIC(TessikGameObjectHelper, SetPosition, go, position);
  rectangleOf(*go).node().localPos(position);
}

void TessikGameObjectHelper::SetLocalScale(eng::Node* go, Vec3 scale) {
  SCRIPTED_STATIC(TessikGameObjectHelper, SetLocalScale, go, scale);
  rectangleOf(*go).node().localScale(scale);
}

void TessikGameObjectHelper::SetZ(eng::Node* transform, float z) {
  SCRIPTED_STATIC(TessikGameObjectHelper, SetZ, transform, z);
  transform->localPos(Vec3(transform->localPos().xy(), z));
}

void TessikGameObjectHelper::TransformToNodePosition(eng::Node* go, eng::Node* node, Vec3 position) {
  SCRIPTED_STATIC(TessikGameObjectHelper, TransformToNodePosition, go, node, position);
  go->localPos(go->toLocal(node->toWorld(position)));
}

// Pins the node to its parent's top left corner, with x and y counted from there: (20, -30) puts
// the pivot 20 to the right and 30 below. The size becomes zero, because the anchors coincide and
// extra is cleared. The position comes last, since it is measured from the new anchors.
void TessikGameObjectHelper::SetGameObjectPosition(eng::Node* go, float x, float y) {
  SCRIPTED_STATIC(TessikGameObjectHelper, SetGameObjectPosition, go, x, y);
  SetLocalScale(go, Vec3::one);
  SetPosition(go, {});
  eng::Rectangle& rect = rectangleOf(*go);
  rect.anchors({0, 1}, {0, 1});
  rect.extra({});
  rect.at({x, y});
}

// Changes the first text found under the button and leaves others alone; a button without text is
// skipped. SetButtonLabelAlignment, in contrast, covers all the texts its search returns.
void TessikGameObjectHelper::SetButtonLabel(KButton* button, const std::string& label) {
  SCRIPTED_STATIC(TessikGameObjectHelper, SetButtonLabel, button, label);
  if (const auto texts = button->node().below<eng::Text>(); !texts.empty()) SetStateTextLabel(texts[0], label);
}

void TessikGameObjectHelper::SetStateTextLabel(eng::Text* stateText, const std::string& label) {
  SCRIPTED_STATIC(TessikGameObjectHelper, SetStateTextLabel, stateText, label);
  stateText->text(label);
}

void TessikGameObjectHelper::SetButtonLabelAlignment(KButton* button, int32_t anchor) {
  SCRIPTED_STATIC(TessikGameObjectHelper, SetButtonLabelAlignment, button, anchor);
  for (eng::Text* text : button->node().below<eng::Text>(true)) text->align(anchor);
}

// Measures the text as it is now, so call it again after the label changes.
void TessikGameObjectHelper::RecalculateTextSize(eng::Text* text) {
  SCRIPTED_STATIC(TessikGameObjectHelper, RecalculateTextSize, text);
  ExtensionUtil::SetSize(&text->node(), text->naturalSize());
}

void TessikGameObjectHelper::ChangeGameObjectLayer(eng::Node* go, const std::string& layer) {
  SCRIPTED_STATIC(TessikGameObjectHelper, ChangeGameObjectLayer, go, layer);
  const int number = eng::layerOf(layer);
  if (number < 0) throw MissingKey("there is no layer " + layer);
  go->each([&](eng::Node& node) {
    // Nodes that are not active in the tree keep their old layer, so ones shown later need another
    // call.
    if (node.activeInTree()) node.layer = number;
  });
}

void TessikGameObjectHelper::ChangeGameObjectAllLayer(eng::Node* go, int32_t layer) {
  SCRIPTED_STATIC(TessikGameObjectHelper, ChangeGameObjectAllLayer, go, layer);
  go->layerAll(layer);
}

void TessikGameObjectHelper::SetGameObjectGray(eng::Node* gameObject, float value) {
  SCRIPTED_STATIC(TessikGameObjectHelper, SetGameObjectGray, gameObject, value);
}

bool TessikGameObjectHelper::CheckPositionIsInScreen(Vec2 screenPosition) {
  SCRIPTED_STATIC(TessikGameObjectHelper, CheckPositionIsInScreen, screenPosition);
  return Rect({}, eng::screen().size()).contains(screenPosition);
}

// Tests against a centred box covering the given share of the screen. On a 1000 by 500 screen,
// scales of 0.8 and 0.5 give a box starting at (100, 125) with size (800, 250). Scales of 1 give
// the same box as CheckPositionIsInScreen.
bool TessikGameObjectHelper::CheckPositionIsInScreenScale(Vec2 screenPosition, float scaleWidth, float scaleHeight) {
  SCRIPTED_STATIC(TessikGameObjectHelper, CheckPositionIsInScreenScale, screenPosition, scaleWidth, scaleHeight);
  const Vec2 all = eng::screen().size(), part(scaleWidth, scaleHeight);
  return Rect((Vec2(1, 1) - part) * all * 0.5f, all * part).contains(screenPosition);
}

// When the point cannot be mapped onto the rectangle the result is zero, which looks the same as a
// hit on the local origin. The z of the result is not taken from the mapping.
Vec3 TessikGameObjectHelper::ScreenPointToLocalPointInRectangle(eng::Node* parent, Vec2 screenPosition) {
  SCRIPTED_STATIC(TessikGameObjectHelper, ScreenPointToLocalPointInRectangle, parent, screenPosition);
  return Vec3(rectangleOf(*parent).fromScreen(screenPosition, UIManager::Instance()->UICamera()).value_or(Vec2()));
}

}  // namespace Common::Utils

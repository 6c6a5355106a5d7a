#pragma once
#include "engine/Node.h"
#include "engine/ui/Text.h"

class KButton;

namespace Common::Utils {

// Makes and places parts of the interface. What needs a rectangle throws for a node without one.
class TessikGameObjectHelper : public Object {
  CLASS(TessikGameObjectHelper, Object);
  // A copy with a new component, beside the template or below a parent. The component wakes before the copy is placed.
  template<class T> static T* AddByTemplate(eng::Node* source) {
    return AddByTemplateWithParent<T>(source, source->parent());
  }
  template<class T> static T* AddByTemplateWithParent(eng::Node* source, eng::Node* parent) {
    eng::Node* copy = eng::spawn(source);
    T* component = copy->add<T>();
    SetGameObjectParam(copy, parent);
    return component;
  }
  static Found<eng::Component> AddByTemplate(const std::string& typeName, eng::Node* source);
  static Found<eng::Component> AddByTemplateWithParent(const std::string& typeName, eng::Node* source,
                                                       Handle<eng::Node> parent);
  static void SetGameObjectParam(eng::Node* go, Handle<eng::Node> parent);
  static Found<eng::Node> CloneGameObject(eng::Node* transformTemplate, const std::string& path,
                                          Handle<eng::Node> transformParent);

  static void SetRectPosition(eng::Node* go, Vec2 position);
  static Vec2 GetRectPosition(eng::Node* go);
  static void SetPosition(eng::Node* go, Vec3 position);
  static void SetLocalScale(eng::Node* go, Vec3 scale);
  static void SetZ(eng::Node* transform, float z);
  static void TransformToNodePosition(eng::Node* go, eng::Node* node, Vec3 position);
  static void SetGameObjectPosition(eng::Node* go, float x,
                                    float y);  // without size, from the upper left corner of its parent

  static void SetButtonLabel(KButton* button, const std::string& label);
  static void SetStateTextLabel(eng::Text* stateText, const std::string& label);
  static void SetButtonLabelAlignment(KButton* button, int32_t anchor);
  static void RecalculateTextSize(eng::Text* text);
  static void ChangeGameObjectLayer(eng::Node* go,
                                    const std::string& layer);  // of the active nodes; an unknown name throws
  static void ChangeGameObjectAllLayer(eng::Node* go, int32_t layer);
  static void SetGameObjectGray(eng::Node* gameObject, float value);  // does nothing

  static bool CheckPositionIsInScreen(Vec2 screenPosition);
  static bool CheckPositionIsInScreenScale(Vec2 screenPosition, float scaleWidth,
                                           float scaleHeight);  // in its middle part
  static Vec3 ScreenPointToLocalPointInRectangle(eng::Node* parent, Vec2 screenPosition);
};

}  // namespace Common::Utils

using Common::Utils::TessikGameObjectHelper;

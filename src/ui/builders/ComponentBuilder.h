#pragma once
#include <memory>

#include "engine/Node.h"

// Makes widgets of the plain nodes of a template, once, before its first copy. A node says what it is by its record
// (`=List:pageable` in the template, Node::role) or by its name: "Button_close" is of the type "Button" and is called
// "close". A node that carries its widget already is left as it is.
class ComponentBuilder {
 public:
  static constexpr std::string_view TYPE_CONTAINER = "Container", TYPE_LABEL = "Label", TYPE_IMAGE = "Image",
                                    TYPE_SCALE_IMAGE = "ScaleImage", TYPE_BUTTON = "Button", TYPE_INPUT = "Input",
                                    TYPE_PROGRESS_BAR = "ProgressBar", TYPE_LIST = "List",
                                    TYPE_SCROLL_PAGE = "ScrollPage", TYPE_SCROLL_VIEW = "ScrollView",
                                    TYPE_SLIDER = "Slider", TYPE_TOGGLE = "Toggle", TYPE_TOGGLE_GROUP = "ToggleGroup",
                                    TYPE_TREE = "Tree", TYPE_STATIC = "Static", TYPE_ITEM = "item",
                                    TYPE_PANEL = "Panel";
  static constexpr std::string_view JSON_DEFERRED = "deferred", JSON_PAGEABLE = "pageable", JSON_SHRINK = "shrink";

  explicit ComponentBuilder(std::string_view type, std::string_view name = "") : type_(type), name_(name) {}
  virtual ~ComponentBuilder() = default;
  const std::string& Type() const { return type_; }
  const std::string& Name() const { return name_; }
  // Inside something that can be pressed, `interactable` is off. This one leaves the node as it is.
  virtual void Build(eng::Node& /*node*/, bool /*interactable*/) {}

  static void BuildTemplatesOnImport();  // from now on
  static bool& IsLuaTemplate();          // lists are left to the scripts

  // A type or name that is taken throws.
  static void AddTypeBuilder(std::unique_ptr<ComponentBuilder> builder);
  static void AddSpecificBuilder(std::unique_ptr<ComponentBuilder> builder);
  static ComponentBuilder& GetBuilder(std::string_view type, std::string_view name);  // unknown types are containers
  static ComponentBuilder* GetBuilder2(const std::string& fullName);  // none for a name that tells no type
  static void ClearChildBuilder();
  static std::string_view GetParam(const eng::Node& node);

  // A new node that hangs from the upper left corner of its parent.
  static eng::Node& CreateNode(eng::Node& parent, const std::string& name, Vec2 at, Vec2 size);

 private:
  const std::string type_, name_;
};

// Builds the children of its node, then adds a KContainer.
class ContainerBuilder : public ComponentBuilder {
 public:
  explicit ContainerBuilder(std::string_view type = TYPE_CONTAINER, std::string_view name = "")
      : ComponentBuilder(type, name) {}
  void Build(eng::Node& node, bool interactable) override;
  static void BuildChildren(eng::Node& parent, bool childInteractable);
};

// Left on a built node: when a copy of it wakes, the game attaches the component that `type` names.
class KExtendComponentHelper : public eng::Component {
  CLASS(KExtendComponentHelper, eng::Component);
  FIELD_AS("type", 0, std::string, componentType);
  FIELD(0, std::string, param);
  using Attach = Callback<void(const std::string& type, const std::string& param, eng::Node* node)>;
  static Attach& onCreatedFunc();
  void wake() override;
};

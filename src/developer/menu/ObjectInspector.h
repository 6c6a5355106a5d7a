#pragma once
#include <functional>
#include <memory>

#include "kernel/Method.h"

// A call that waits for its arguments: of a method, or of the setter of a property.
struct MethodInvokerData {
  const Method* mMethodInfo;
  std::function<void()> mFinishedCallback;  // the page that asked for it reads its object again
  std::vector<std::string> mArgs;           // one for each parameter; an object can't be written and stays none
  const EnumType* enumeration = nullptr;    // of a setter
  std::string error;
  std::optional<Value> mReturn;  // once it was called
};

// One page of the inspector: an object, and what is being written about it.
struct TargetData {
  explicit TargetData(const Value& target);
  void RefreshInputsDatas();  // from the object as it is now

  // A member with its two methods; either may be missing.
  struct Property {
    const Method *getter = nullptr, *setter = nullptr;
    const Method& any() const { return getter ? *getter : *setter; }
  };
  const Value target;
  std::vector<const Field*> fieldInfos;  // of its class, then of the bases
  std::vector<const Type*> fieldOwners;
  std::vector<Property> propertyInfos;
  std::vector<const Method*> methodInfos;
  std::vector<std::string> fieldInputs;             // one for each field
  std::vector<std::string> inputErrors;             // of the last text that was written; "" for none
  std::vector<std::optional<Value>> methodReturns;  // of the last calls
  std::string winTitle;

  std::optional<MethodInvokerData> call;  // the page asks for its arguments
};

// Draws pages of an ObjectConsole: fields that can be changed, properties, methods that can be called.
class ObjectInspector {
 public:
  void SetTarget(const Value& target);  // none changes nothing
  TargetData* GetTargetData() const { return mTargetDataStack.empty() ? nullptr : mTargetDataStack.back().get(); }
  void PopTarget();
  void Draw();

 private:
  void PushTarget(const Value& target) { mTargetDataStack.push_back(std::make_shared<TargetData>(target)); }
  void SwitchToMethodInvoker(TargetData& page, const Method& method, const EnumType* enumeration);
  bool isHidden(const Type& owner) const;

  void drawPage(TargetData& page);
  void drawCall(TargetData& page);
  void applyCall(TargetData& page);
  void DrawToggles();
  // What a row does may lead to another page: then the rest of the section isn't drawn.
  void DrawFields(TargetData& page);
  void drawField(TargetData& page, size_t number);
  void DrawProperties(TargetData& page);
  void DrawMethods(TargetData& page);
  void Draw_Enumerable(const Value& target);
  void drawObject(const Value& value);

  bool mShowFields = true, mShowProperties = false, mShowMethods = false;
  bool mShowEngineMembers = false, mShowSysMembers = false, mSort = true;
  std::vector<std::shared_ptr<TargetData>> mTargetDataStack;  // the last one is shown
};

/*
 * Shows an object as a stack of pages and lets its fields be written and its methods be called
 * while the program runs. SetTarget and buttons in the rows push pages, Return pops one, and Draw
 * shows the topmost. A page collects the members of its object once, when it is made; the values
 * are read anew at each drawing, while the texts of the input boxes stay in the page. A setter, or
 * a method with parameters, gets a further page for the same object, and its success makes the
 * asking page read its texts again.
 */
#include "developer/menu/ObjectInspector.h"

#include "developer/menu/TypeUtil.h"
#include "engine/gui.h"
#include "kernel/List.h"

namespace gui = eng::gui;

static constexpr Color kComplaint(1, 0.4f, 0.4f);

// ---- Pages

TargetData::TargetData(const Value& target) : target(target) {
  const Object* object = target.object();
  winTitle = object ? std::string(object->type().name) : std::string(target.typeName());
  for (const Type* type = object ? &object->type() : nullptr; type; type = type->base()) {
    for (const Field& field : type->fields) {
      fieldInfos.push_back(&field);
      fieldOwners.push_back(type);
    }
    for (const Method* method : type->methods()) {
      if (method->form == MethodForm::Getter || method->form == MethodForm::Setter) {
        // Accessors of one name share one entry, even when they come from different classes of the
        // chain. An entry gets its first method as soon as it is made, which any() needs.
        const auto known = std::ranges::find_if(propertyInfos, [&](auto& p) { return p.any().name == method->name; });
        Property& property = known == propertyInfos.end() ? propertyInfos.emplace_back() : *known;
        (method->form == MethodForm::Getter ? property.getter : property.setter) = method;
      } else if (method->form == MethodForm::Call || method->form == MethodForm::Static) {
        methodInfos.push_back(method);
      }
    }
  }
  methodReturns.resize(methodInfos.size());
  RefreshInputsDatas();
}

void TargetData::RefreshInputsDatas() {
  fieldInputs.assign(fieldInfos.size(), "");
  inputErrors.assign(fieldInfos.size(), "");
  // The try is the body of the loop, so a field that can't be read leaves its message in its own
  // slot and the next ones are still read.
  for (size_t i = 0; i < fieldInfos.size(); i++) try {
      if (target.object() && !fieldInfos[i]->list)
        fieldInputs[i] = TypeUtil::ToText(fieldInfos[i]->get(*target.object()));
    } catch (const Error& e) {
      inputErrors[i] = e.message();
    }
}

void ObjectInspector::SetTarget(const Value& target) {
  if (target.kind() != Kind::None) PushTarget(target);
}

void ObjectInspector::PopTarget() {
  if (mTargetDataStack.size() > 1) mTargetDataStack.pop_back();
}

void ObjectInspector::SwitchToMethodInvoker(TargetData& page, const Method& method, const EnumType* enumeration) {
  // The callback holds the asking page by shared_ptr, as it runs later, from applyCall, when
  // another page is on top.
  const std::shared_ptr<TargetData> asker = mTargetDataStack.back();
  PushTarget(page.target);
  MethodInvokerData call{&method, [asker] { asker->RefreshInputsDatas(); }};
  call.enumeration = enumeration;
  // One text for each parameter: drawCall and applyCall use the same index for both. A number
  // starts as 0, and an object gets none because no type is passed.
  for (const Parameter& parameter : method.parameters)
    call.mArgs.push_back(TypeUtil::ToText(TypeUtil::GetDefaultValue(parameter.kind, nullptr)));
  mTargetDataStack.back()->call = std::move(call);
}

// ---- The page

void ObjectInspector::Draw() {
  // This reference keeps the page in place while a button in it pushes onto the stack, which may
  // move the vector's elements.
  const std::shared_ptr<TargetData> page = mTargetDataStack.empty() ? nullptr : mTargetDataStack.back();
  if (!page)
    gui::label("Error: TargetData == null");
  else
    drawPage(*page);
  if (mTargetDataStack.size() > 1 && gui::button("Return")) PopTarget();
}

void ObjectInspector::drawPage(TargetData& page) {
  // The order matters: the steps below use the object behind the target, so a missing one and
  // plain values, such as the message that EX pushes, are dealt with first.
  if (page.target.isNone()) return gui::label("Error: object had been destroied or invaild");
  if (page.target.kind() != Kind::Object) return gui::label(TypeUtil::ToText(page.target));
  if (page.call) return drawCall(page);
  if (page.target.is<AnyList>() || page.target.is<AnyMap>()) return Draw_Enumerable(page.target);
  DrawToggles();
  if (mShowFields) {
    gui::heading("Fields");
    DrawFields(page);
  }
  if (mShowProperties) {
    gui::heading("Properties");
    DrawProperties(page);
  }
  if (mShowMethods) {
    gui::heading("Methods");
    DrawMethods(page);
  }
}

void ObjectInspector::DrawToggles() {
  gui::row([this] {
    gui::toggle(" Field", mShowFields);
    gui::toggle(" Prop", mShowProperties);
    gui::toggle(" Method", mShowMethods);
    gui::label(" | ");
    gui::toggle(" eng", mShowEngineMembers);
    gui::toggle(" Sys", mShowSysMembers);
    gui::toggle(" A-Z", mSort);
  });
}

bool ObjectInspector::isHidden(const Type& owner) const {
  return !mShowEngineMembers && owner.name.starts_with("eng.");
}

// One that can be written stands as its text; another as a button that leads to it.
void ObjectInspector::drawObject(const Value& value) {
  if (value.isNone())
    gui::label("null");
  else if (value.kind() != Kind::Object)
    gui::label(TypeUtil::ToText(value));
  else if (gui::button(TypeUtil::ToText(value)))
    PushTarget(value);
}

// What goes wrong with a member is told in its row, and the page goes on.
template<class F> static void rowOf(F&& draw) {
  // The catch is inside the row's function, so the error doesn't pass through gui::row and the
  // message joins what the row has drawn so far.
  gui::row([&] {
    try {
      draw();
    } catch (const Error& e) {
      gui::label("报错了：" + e.message(), kComplaint);
    }
  });
}

void ObjectInspector::DrawFields(TargetData& page) {
  // A changed depth tells that a row has pushed a page. Hidden fields keep their numbers, since
  // drawField uses one number for fieldInfos, fieldInputs and inputErrors.
  const size_t depth = mTargetDataStack.size();
  for (size_t i = 0; i < page.fieldInfos.size() && mTargetDataStack.size() == depth; i++)
    if (!isHidden(*page.fieldOwners[i])) rowOf([&] { drawField(page, i); });
}

void ObjectInspector::drawField(TargetData& page, size_t number) {
  const Field& field = *page.fieldInfos[number];
  Object& target = *page.target.object();
  const std::string name(field.name);
  gui::label((field.address ? "static " : "") + TypeUtil::TypeName(field) + " " + name);
  const Value value = field.get(target);
  if (field.fixed) return gui::label(": " + (value.isNone() ? "null" : TypeUtil::ToText(value)));
  // Lists, and kinds that have no written form, get buttons in place of a box: Details leads to
  // the object, and Delete, which isn't offered for a list, sets the field to none.
  if (field.list || !TypeUtil::CanConvertFromString(field.kind)) {
    if (!value.isNone()) {
      if (value.kind() != Kind::Object) return gui::label(": " + TypeUtil::ToText(value));
      if (gui::button("Details")) PushTarget(value);
      if (!field.list && gui::button("Delete")) field.set(target, {});
    } else {
      gui::label(": null");
      if (field.kind == Kind::Object && gui::button("Create"))
        field.set(target, TypeUtil::GetDefaultValue(field.kind, &field.type()));
    }
    return;
  }
  std::string& text = page.fieldInputs[number];
  std::string& error = page.inputErrors[number];
  if (value.isNone()) {  // a text that is missing, which is no empty one
    gui::label(": null");
    if (gui::button("Create")) field.set(target, text = "");
    return;
  }
  const float buttons = (error.empty() ? 0 : gui::widthOf("EX")) + (field.missable ? gui::widthOf("Delete") : 0);
  if (gui::field(name, text, buttons)) {
    error.clear();
    try {
      // If the text can't be converted, set isn't reached: the field keeps its value and the box
      // keeps the text, so that it can be finished. Writing a Bool passes through "tru", which
      // FromString refuses, before it gets to "true".
      field.set(target, TypeUtil::FromString(field.kind, field.enumeration ? &field.enumeration() : nullptr, text));
    } catch (const Error& e) {
      error = e.message();
    }
  }
  if (field.missable && gui::button("Delete")) {
    field.set(target, {});
    // The box doesn't follow the field by itself, as its text is read from the object only in
    // RefreshInputsDatas.
    text.clear();
  }
  if (!error.empty() && gui::button("EX")) PushTarget(error);
}

void ObjectInspector::DrawProperties(TargetData& page) {
  const size_t depth = mTargetDataStack.size();
  for (const auto& property : page.propertyInfos) {
    if (mTargetDataStack.size() != depth) return;
    if (isHidden(property.any().owner())) continue;
    rowOf([&] {
      gui::label(std::string(property.any().name));
      // Declared out here because Set needs the enumeration of the value that was read. Without a
      // getter, or when it fails, the value is still none at that point.
      Value value;
      const auto change = [&] {
        if (property.setter && gui::button("Set")) SwitchToMethodInvoker(page, *property.setter, value.enumType());
      };
      try {
        if (property.getter) value = (*property.getter)(page.target.object(), {});
      } catch (const Error&) {
        change();  // what can't be read may still be set
        throw;
      }
      change();
      if (property.getter) drawObject(value);
    });
  }
}

static std::string signatureOf(const Method& method) {
  std::string text = (method.isStatic() ? "static " : "") + std::string(kindName(method.result)) + " " +
                     std::string(method.name) + "(";
  for (size_t i = 0; i < method.parameters.size(); i++)
    text += (i ? ", " : "") + std::string(kindName(method.parameters[i].kind));
  return text + ")";
}

// None when there is none to show. What went wrong is an answer, too, so that it can be read.
static std::optional<Value> answerOf(const Method& method, const Value& target) try {
  const Value answer = method(method.isStatic() ? nullptr : target.object(), {});
  // A null object is not the same as no result: it comes back as an optional that holds a none
  // value, and drawObject writes it as null.
  return method.result == Kind::None ? std::nullopt : std::optional(answer);
} catch (const Error& e) {
  return e.message();
}

void ObjectInspector::DrawMethods(TargetData& page) {
  const size_t depth = mTargetDataStack.size();
  for (size_t i = 0; i < page.methodInfos.size() && mTargetDataStack.size() == depth; i++) {
    const Method& method = *page.methodInfos[i];
    if (isHidden(method.owner())) continue;
    rowOf([&] {
      gui::label(signatureOf(method));
      if (gui::button("Invoke")) {
        if (!method.parameters.empty()) return SwitchToMethodInvoker(page, method, nullptr);
        // Kept under the method's number, so that later drawings show the answer without calling
        // the method again.
        page.methodReturns[i] = answerOf(method, page.target);
      }
      if (!page.methodReturns[i]) return;
      gui::label("return: ");
      drawObject(*page.methodReturns[i]);
    });
  }
}

// ---- The arguments of a call

void ObjectInspector::drawCall(TargetData& page) {
  MethodInvokerData& call = *page.call;
  const bool isSetter = call.mMethodInfo->form == MethodForm::Setter;
  for (size_t i = 0; i < call.mArgs.size(); i++) {
    const Kind kind = call.mMethodInfo->parameters[i].kind;
    const std::string name = isSetter ? "value" : "Arg" + std::to_string(i);
    gui::row([&] {
      gui::label(name + " " + std::string(kindName(kind)));
      if (TypeUtil::CanConvertFromString(kind))
        gui::field(name, call.mArgs[i]);
      else
        gui::label(": null");
    });
  }
  if (gui::button(isSetter ? "Set" : "Invoke")) applyCall(page);
  if (!call.error.empty()) gui::label(call.error, kComplaint);
  if (isSetter) return;
  gui::row([&] {
    gui::label("Return: ");
    if (call.mMethodInfo->result == Kind::None)
      gui::label("void");
    else if (call.mReturn)
      drawObject(*call.mReturn);
    else
      gui::label(std::string(kindName(call.mMethodInfo->result)));
  });
}

void ObjectInspector::applyCall(TargetData& page) {
  MethodInvokerData& call = *page.call;
  const Method& method = *call.mMethodInfo;
  // Cleared first, so a call that succeeds leaves no old message. After a failed one mReturn still
  // holds the previous answer.
  call.error.clear();
  try {
    std::vector<Value> arguments;
    for (size_t i = 0; i < call.mArgs.size(); i++) {
      const Kind kind = method.parameters[i].kind;
      // The texts are all converted before the method runs, so a single unreadable one stops the
      // call. Without an enumeration, an enum argument is read as a number.
      arguments.push_back(
          TypeUtil::CanConvertFromString(kind) ? TypeUtil::FromString(kind, call.enumeration, call.mArgs[i]) : Value());
    }
    call.mReturn = method(method.isStatic() ? nullptr : page.target.object(), arguments);
    // Replaces the texts and messages of the asking page, so it runs only after the method has
    // returned without an error.
    call.mFinishedCallback();
  } catch (const Error& e) {
    call.error = e.message();
  }
}

// ---- Lists and maps

static std::vector<Value> itemsOf(const Value& target) {
  std::vector<Value> items;
  if (const auto list = target.is<AnyList>() ? target.to<Ref<AnyList>>() : nullptr) {
    for (size_t i = 0; i < list->size(); i++) items.push_back(list->at(i));
  } else {
    const auto map = target.to<Ref<AnyMap>>();
    // Only the values are kept, so the number shown over an item of a map is its place in keys(),
    // not its key.
    for (const Value& key : map->keys()) items.push_back(map->at(key));
  }
  return items;
}

// Each item with its members. The first that can't be read ends the list.
void ObjectInspector::Draw_Enumerable(const Value& target) {
  try {
    const std::vector<Value> items = itemsOf(target);
    for (size_t n = 0; n < items.size(); n++) {
      gui::label("------------ " + std::to_string(n) + " -------------");
      // With the items A, none and B, A is shown, then the number 1 with the message, and B isn't
      // reached.
      if (items[n].isNone()) throw NullReference("there is no item");
      const Object* item = items[n].object();
      if (!item) gui::label(TypeUtil::ToText(items[n]));
      for (const Type* type = item ? &item->type() : nullptr; type; type = type->base())
        for (const Field& field : type->fields)
          gui::label(TypeUtil::TypeName(field) + " " + std::string(field.name) + ": " +
                     TypeUtil::ToText(field.get(*item)));
    }
  } catch (const Error& e) {
    gui::label("报错了：" + e.message(), kComplaint);
  }
}

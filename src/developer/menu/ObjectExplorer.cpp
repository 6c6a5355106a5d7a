/*
 * Keeps three lists of objects and draws them as buttons that open a console. One list is filled
 * by hand; the other two by endless routines, which pause between their steps so that the game
 * goes on running. The lists hold handles, so an object can vanish at any time: whoever walks a
 * list must skip the empty ones. A search runs over all three lists and replaces the normal view
 * while there is text in the field.
 */
#include "developer/menu/ObjectExplorer.h"

#include "developer/menu/ObjectConsole.h"
#include "developer/menu/objectKinds.h"

DESCRIBE(ObjectExplorer)
OPEN_STATIC_GETTER(ObjectExplorer, instance, &ObjectExplorer::instance);
OPEN_STATIC(ObjectExplorer, CreateInstance, &ObjectExplorer::CreateInstance);
OPEN_METHOD(ObjectExplorer, AddObject, &ObjectExplorer::AddObject);
OPEN_METHOD(ObjectExplorer, RemoveObject, &ObjectExplorer::RemoveObject);
OPEN_METHOD(ObjectExplorer, AutoRetrieveComps, &ObjectExplorer::AutoRetrieveComps);
OPEN_METHOD(ObjectExplorer, AutoRetrieveNonEngineDatas, &ObjectExplorer::AutoRetrieveNonEngineDatas);

namespace gui = eng::gui;

ObjectExplorer* ObjectExplorer::instance() { return sIntance.get(); }

void ObjectExplorer::CreateInstance() {
  if (sIntance) return;
  eng::Node* node = eng::create("__ObjectExplorer__");
  node->keep();
  sIntance = node->add<ObjectExplorer>();
  // Drawn from the same counter as the numbers of the consoles, so none of their windows can share
  // it.
  sIntance->mWinId = ObjectConsole::nextWindow();
  sIntance->enabled(false);
}

void ObjectExplorer::AddObject(const Value& val) { AddObjectImpl(mManuallyAddedObjects, val.object()); }
void ObjectExplorer::RemoveObject(const Value& val) {
  // Touches only the list filled by hand; an object that a sweep has found stays in the sweep's
  // list.
  if (const Object* object = val.object()) std::erase(mManuallyAddedObjects, object);
}

void ObjectExplorer::AddObjectImpl(Objects& list, Object* obj) {
  // Sweeps come past the same objects again and again, so one that is already listed is not added
  // twice. Null is ignored.
  if (obj && std::ranges::find(list, obj) == list.end()) list.push_back(obj);
}
void ObjectExplorer::ClearReclaimedObjs(Objects& list) {
  std::erase_if(list, [](const Handle<Object>& object) { return !object; });
}

// ---- The sweeps

void ObjectExplorer::AutoRetrieveComps() { run(Service_AutoRetrieveComps()); }
void ObjectExplorer::AutoRetrieveNonEngineDatas() { run(Service_AutoRetrieveNonEngineDatas()); }

eng::Routine ObjectExplorer::Service_AutoRetrieveComps() {
  while (true) {
    co_await eng::seconds(1);
    ClearReclaimedObjs(mAutoRetrievedComps);
    for (const auto& component : kinds::kScript.components()) {
      // Frames pass while this loop runs, so a component from the list may be gone when its turn
      // comes. The explorer and its consoles are left out, or the tool would list itself.
      const bool isTool = !component || cast<ObjectExplorer>(component.get()) || cast<ObjectConsole>(component.get());
      if (!isTool) AddObjectImpl(mAutoRetrievedComps, component.get());
      // One component for each frame: 600 of them at 60 frames a second take about ten seconds.
      co_await eng::nextFrame();
    }
  }
}

// Only objects whose own class has static members, too: those are the ones that hold the game's state.
static bool isWorthSeeing(const Object& object) {
  return !dynamic_cast<const eng::Component*>(&object) && !dynamic_cast<const eng::Node*>(&object) &&
         std::ranges::any_of(object.type().fields, [](const Field& field) { return field.address != nullptr; });
}

eng::Routine ObjectExplorer::Service_AutoRetrieveNonEngineDatas() {
  while (true) {
    co_await eng::seconds(1);
    ClearReclaimedObjs(mAutoRetrievedNonEngineDatas);
    for (const Type* type : Type::all()) {
      // Engine classes are skipped before the pause and cost no frame.
      if (type->name.starts_with("eng.")) continue;
      co_await eng::nextFrame();
      for (const Field& field : type->fields) {
        // Only static members have an address here. Lists and values that are no objects are
        // passed over, again without a pause.
        if (!field.address || field.list || field.kind != Kind::Object) continue;
        co_await eng::nextFrame();
        // Read after the pause, so the value belongs to the present frame; it may well be null.
        const Value value = field.read(field.address);
        if (value.object() && isWorthSeeing(*value.object()))
          AddObjectImpl(mAutoRetrievedNonEngineDatas, value.object());
      }
    }
  }
}

// ---- The window

void ObjectExplorer::gui() {
  gui::window(mWinId, "ObjectExplorer", mWinRect, [this] { drawContent(); });
}

void ObjectExplorer::drawContent() {
  gui::row([this] {
    gui::toggle(" Comp", mShowComps);
    gui::toggle(" GO", mShowSceneObjects);
    gui::toggle(" Data", mShowNonEngineDatas);
    gui::label("   ");
    gui::toggle(" ManuallyAdded", mShowManuallyAddObjs);
    gui::toggle(" AutoRetrieved", mShowAutoRetrievedObjs);
  });
  if (gui::field("search", mSearchBarInput)) UpdateSearchResult();
  // Stands in for a list that is switched off. It is static, so the lambda can use it without a
  // capture.
  static const Objects kNone;
  gui::scroll(1, [this] {
    // The toggles do not apply to search results, which come from all three lists.
    if (!mSearchBarInput.empty()) return ShowObjects({&mSearchResults});
    ShowObjects({mShowManuallyAddObjs ? &mManuallyAddedObjects : &kNone,
                 mShowAutoRetrievedObjs && mShowComps ? &mAutoRetrievedComps : &kNone,
                 mShowAutoRetrievedObjs && mShowNonEngineDatas ? &mAutoRetrievedNonEngineDatas : &kNone});
  });
  if (gui::button("关闭")) enabled(false);
}

void ObjectExplorer::UpdateSearchResult() {
  const std::vector<std::string> keys = split(lower(mSearchBarInput), " ");
  mSearchResults.clear();
  for (const Objects* list : {&mManuallyAddedObjects, &mAutoRetrievedComps, &mAutoRetrievedNonEngineDatas})
    for (const Handle<Object>& object : *list) {
      if (!object) continue;
      const std::string name = lower(object->type().shortName());
      // Case does not matter and neither does the order of the words: "pan msg" finds a class
      // named MsgPanel.
      if (std::ranges::all_of(keys, [&](const std::string& key) { return contains(name, key); }))
        mSearchResults.push_back(object);
    }
}

void ObjectExplorer::ShowObjects(std::initializer_list<const Objects*> lists) {
  // The number of lines must be known before drawing, so the living objects are gathered first and
  // empty handles leave no gap. An object that stands in two of the lists appears twice.
  std::vector<Object*> living;
  for (const Objects* list : lists)
    for (const Handle<Object>& object : *list)
      if (Object* one = object.get()) living.push_back(one);
  gui::lines(living.size(), [&](size_t line) {
    if (gui::button(std::string(living[line]->type().shortName()))) ObjectConsole::CreateObjectConsole(living[line]);
  });
}

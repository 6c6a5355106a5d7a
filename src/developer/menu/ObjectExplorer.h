#pragma once
#include "engine/gui.h"

// Lists living objects, so that each can be opened in an ObjectConsole: those that were added by hand, the game's
// components, and what the static members of the game's classes hold. The last two are gathered slowly, a little in
// each frame, once a sweep was started.
class ObjectExplorer : public eng::Overlay {
  CLASS(ObjectExplorer, eng::Overlay);
  STATIC_FIELD(Handle<ObjectExplorer>, sIntance);
  static ObjectExplorer* instance();  // none before CreateInstance
  static void CreateInstance();       // closed; `enabled` opens the window
  void Init() {}

  void AddObject(const Value& val);
  void RemoveObject(const Value& val);
  void AutoRetrieveComps();
  void AutoRetrieveNonEngineDatas();

  using Objects = std::vector<Handle<Object>>;  // each once
  const Objects& manuallyAdded() const { return mManuallyAddedObjects; }
  const Objects& components() const { return mAutoRetrievedComps; }
  const Objects& datas() const { return mAutoRetrievedNonEngineDatas; }
  void gui() override;

 private:
  eng::Routine Service_AutoRetrieveComps();
  eng::Routine Service_AutoRetrieveNonEngineDatas();
  static void AddObjectImpl(Objects& list, Object* obj);
  static void ClearReclaimedObjs(Objects& list);
  void drawContent();
  void UpdateSearchResult();
  void ShowObjects(std::initializer_list<const Objects*> lists);

  int32_t mWinId = 0;
  Rect mWinRect{50, 50, 400, 300};
  Objects mManuallyAddedObjects, mAutoRetrievedComps, mAutoRetrievedNonEngineDatas, mSearchResults;
  std::string mSearchBarInput;
  bool mShowComps = true, mShowSceneObjects = true, mShowNonEngineDatas = true, mShowManuallyAddObjs = true,
       mShowAutoRetrievedObjs = true;
};

#pragma once
#include "developer/menu/ObjectInspector.h"
#include "engine/gui.h"

// A window that shows one object of the running client, and from there all that it leads to.
class ObjectConsole : public eng::Overlay {
  CLASS(ObjectConsole, eng::Overlay);
  static void CreateObjectConsole(const Value& target);
  static int32_t nextWindow();  // a number for a window that nobody else has
  void SetTarget(const Value& target);
  ObjectInspector& inspector() { return mObjInspector; }
  void gui() override;

 private:
  const int32_t mWinId = nextWindow();
  Rect mWinRect{50, 50, 400, 300};
  std::string mWinTitle = "ObjectConsole";
  ObjectInspector mObjInspector;
};

#pragma once
#include "engine/Component.h"
#include "kernel/List.h"

// What developers read about a living object: groups of lines, made anew whenever somebody asks.
//   InspectingCamera      -> GetInspectingData() -> "CameraState:" with its lines, "OneVsOne:" with its lines
// An inspector hangs on a scene object as a BeInspectedBehaviour; the object explorer lists and shows it. There are
// none but in an editor (start option platform=windowsEditor).
struct InspectingData : Object {
  CLASS(InspectingData, Object);
  FIELD(0, std::string, title);
  FIELD(0, Value, value);  // a list of lines, or one text
  FIELD(0, Color, color);
  FIELD(0, std::vector<Ref<InspectingData>>, children);

  std::vector<std::string> lines() const;
};

// The lines of a group: lines.add("hp:{0}", hp).
struct InspectingLines {
  template<class... A> void add(std::string_view format, const A&... values) { all.push_back(fmt(format, values...)); }
  std::vector<std::string> all;
};

class BeInspectedObject : public Object {
  CLASS(BeInspectedObject, Object);
  using Groups = Ref<List<Ref<InspectingData>>>;
  Groups GetInspectingDataList() const { return _inspectingDataList; }
  virtual Groups GetInspectingData();  // refills that very list; may be none

  static constexpr Color kYellow{1, 0.92156863f, 0.015686275f}, kMagenta{1, 0, 1}, kCyan{0, 1, 1}, kWhite{1, 1, 1},
      kGreen{0, 1, 0}, kGrey{0.5f, 0.5f, 0.5f}, kBlue{0, 0, 1};

 protected:
  void clear() { _inspectingDataList->items.clear(); }
  InspectingData& add(const std::string& title, Color color, InspectingLines lines);
  InspectingData& add(const std::string& title, Color color, const Value& text);

 private:
  const Groups _inspectingDataList = make<List<Ref<InspectingData>>>();
};

class BeInspectedBehaviour : public eng::Component {
  CLASS(BeInspectedBehaviour, eng::Component);
  FIELD(0, Ref<BeInspectedObject>, beInspectedObject);
};

class InspectingTool : public Object {
  CLASS(InspectingTool, Object);
  static bool isOn();
  static void Inspect(const Ref<BeInspectedObject>& iObject, eng::Node* node);  // nothing while it is off
};

#pragma once
#include "engine/world/Animator.h"
#include "kernel/List.h"

// What is wrong with the cells of a data file: the names of their columns, each with "," behind it.
struct TestData : Object {
  CLASS(TestData, Object);
  FIELD(0, std::string, filename);
  FIELD(0, std::string, floatList);   // numbers with a point
  FIELD(0, std::string, stringList);  // no numbers, or with a zero in front
  FIELD(0, std::string, intOutList);  // numbers that are too large
};

// Checks data files: does each cell fit the kind that the end of its column's name states? "_l" and "_k" are lists,
// "_m" maps, "_n" maps of lists. M checks the folder and writes a report, N checks the one file and logs it.
class Test : public eng::Component {
  CLASS(Test, eng::Component);
  // The settings TestDataFolder, TestDataFile and TestDataReport of the web configuration; without them nothing
  // happens.
  FIELD(0, std::string, path);
  FIELD(0, std::string, tempPath);
  FIELD(0, std::string, reportPath);
  using Results = Ref<Map<std::string, Ref<TestData>>>;
  FIELD(0, Results, resultDic, make<Map<std::string, Ref<TestData>>>());  // by file; only those with findings
  FIELD(0, std::vector<std::string>, pathList);
  void wake() override;
  void update() override;

  void test();
  void test2();
  void InitPathList();
  void DecodeXMLData(const std::string& fileName);

 private:
  std::string lineOf(const TestData& data) const;
  static void probeNumbers();
};

// Set `showNextModel`, and the loading screen shows its next picture.
class LoadingModelEditor : public eng::Component {
  CLASS(LoadingModelEditor, eng::Component);
  FIELD(0, int32_t, showNextModel);
  void update() override;
};

// Set `normalizedTime`, and the animation on this node stands at that part of it.
class AnimationFrameEditor : public eng::Component {
  CLASS(AnimationFrameEditor, eng::Component);
  FIELD(0, float, normalizedTime);
  void wake() override;
  void update() override;

 private:
  float _normalizedTime = 0;
  Handle<eng::Animator> _animator;
};

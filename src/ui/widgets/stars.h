#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "ui/kit/KContainer.h"

// Rows of stars. Those that take their children as they find them get five where they have grown.

// As many of its children as the level says. With the child "Container_xingji" a level beyond them is shown as a
// number, and the stars lie in "Container_xingxing".
class StarLevelComponent : public KContainer {
  CLASS(StarLevelComponent, KContainer);
  void SetData(int32_t starNum, bool isAdjustPos = false);  // `isAdjustPos`: the lit ones stand in the middle

  void made() override { eng::furnishGrown(node(), "Widgets/Stars"); }
  void OnCreate() override { findStars(); }

 private:
  struct Place {
    Handle<eng::Node> star;
    Vec3 origin;
  };
  void findStars();
  void AdjustStarPos(int32_t starNum);

  Child<eng::Node> overflow_{this, "Container_xingji", kOptional};
  Child<eng::Text> overflowLabel_{overflow_, "Label_txtxingji", kOptional};
  Handle<eng::Node> group_;
  std::vector<Place> stars_;
};

class Star : public KContainer {
  CLASS(Star, KContainer);
  void SetBrightStarName(const std::string& brightStarName);  // of the child that is seen while it is lit
  void ShowBrightStar();
  void HideBrightStar();

 private:
  Handle<eng::Node> bright_;
};

// Children that are called `name` and a number from 0.
//   stars_->SetStarData(5, "Container_xing", "Image_liang");
//   stars_->SetStarNum(3);
class StarList : public KContainer {
  CLASS(StarList, KContainer);
  FIELD(0, std::vector<Handle<eng::Image>>, ImageList);
  FIELD(0, std::vector<Handle<Star>>, ContainerStarList);
  void SetImageData(int32_t totalNum, const std::string& name);
  void SetStarData(int32_t totalNum, const std::string& name, const std::string& brightStarName);
  void SetStarNum(int32_t num);
  Vec3 GetStarPosition(int32_t star) const;  // counted from 1
};

// Its children are bare images, or containers whose last child is the lit star.
class LStarList : public KContainer {
 public:
  class LStar : public KContainer {
    CLASS_AS("LStarList.LStar", LStar, KContainer);
    void SetVisible(bool visible, bool useAlpha);
  };

  CLASS(LStarList, KContainer);
  NESTED_ENUM(StarType, int32_t, lStar = 0, image = 1);
  void SetNum(int32_t num, bool useAlpha = false, int32_t totalNum = 0);  // a total above 0 is the valid number
  void SetValidNum(int32_t num);  // of containers: only so many are there, in the middle

  void made() override { eng::furnishGrown(node(), "Widgets/Stars"); }

 private:
  StarType starType() const;

  std::optional<float> spacing_;  // as the template has it
};

class LoveStarItem : public KContainer {
  CLASS(LoveStarItem, KContainer);
  void SetState(int32_t state);  // one of LoveStarItemList's

 private:
  Child<eng::Image> empty_{this, "Image_xinxin0"}, half_{this, "Image_xinxin1"}, full_{this, "Image_xinxin2"};
};

// Five hearts. Only an exact half is shown as one.
class LoveStarItemList : public KContainer {
  CLASS(LoveStarItemList, KContainer);
  CONSTANT(int32_t, STAR_MAX, 5);
  CONSTANT(int32_t, FULL, 2);
  CONSTANT(int32_t, HALF, 1);
  CONSTANT(int32_t, EMPTY, 0);
  void SetLevel(float level);

 private:
  View<LoveStarItem> hearts_[STAR_MAX] = {{this, "Container_xin0"},
                                          {this, "Container_xin1"},
                                          {this, "Container_xin2"},
                                          {this, "Container_xin3"},
                                          {this, "Container_xin4"}};
};

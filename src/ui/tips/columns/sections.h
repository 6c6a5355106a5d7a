#pragma once
#include "engine/Node.h"
#include "engine/ui/Text.h"
#include "items/BaseItemInfo.h"
#include "items/kinds/EquipItemInfo.h"
#include "ui/kit/kit.h"
#include "ui/kit/lists/KScrollView.h"
#include "ui/tips/toolTipsData.h"
#include "ui/widgets/items/ItemGrid.h"

namespace ModuleCommonUI {

// One section of a tooltip. Its column fills them all, then places, sizes and measures one after the other.
class IPropertyInterface {
 public:
  virtual ~IPropertyInterface() = default;
  virtual void FillContent(const Value& data) = 0;
  virtual void RecalculatePropertySize() = 0;
  virtual Vec2 RectSize() = 0;
  virtual void Locater(float y) = 0;
};

// The base of all sections; by itself a divider. A section overrides `fill`, and RecalculatePropertySize if it grows
// with its content.
class BasePropertyContainer : public KContainer, public IPropertyInterface {
  CLASS(BasePropertyContainer, KContainer);
  void FillContent(const Value& data) override;
  void RecalculatePropertySize() override;
  Vec2 RectSize() override;
  void Locater(float y) override;

 protected:
  bool shownAs(int32_t showType) const;
  Ref<EquipItemInfo> equip() const;
  Value askStack(const char* function) const;
  virtual void fill() {}
  Ref<BaseItemInfo> stack() const { return _data->BaseItemInfo; }
  Ref<ItemToolTipsDataWrapper> _data;
};

using TipSections = std::vector<BasePropertyContainer*>;

// A title above lines of attributes. A title of 0 is set by `fill`.
class AttributeBlock : public BasePropertyContainer {
  CLASS(AttributeBlock, BasePropertyContainer);
  using Lines = std::vector<std::string>;
  explicit AttributeBlock(std::string_view titlePath, std::string_view linesPath, int32_t titleId = 0);
  void OnCreate() override;
  void RecalculatePropertySize() override;

 protected:
  void show(const Lines& lines);
  static AttributeBlock::Lines linesOf(int32_t effectId, const std::string& format = "{0} +{1}");
  static AttributeBlock::Lines linesOf(const Ref<List<int32_t>>& ids, const Ref<List<float>>& values,
                                       const std::string& format = "{0} +{1}");
  void showRare(Lines lines, const Callback<int32_t(size_t)>& colorOf);
  Child<eng::Text> title_, lines_;
  const int32_t titleId_;
};

// Blocks below one another in a window, which scrolls when they are more than it holds.
class DetailArea : public BasePropertyContainer {
  CLASS(DetailArea, BasePropertyContainer);
  CONSTANT(float, GapY, 30);
  void fill() override;
  void RecalculatePropertySize() override;
  Vec2 RectSize() override;

 protected:
  float windowHeight() const;
  void fitWindow(bool scrolls);
  virtual TipSections blocks() const = 0;
  Child<KScrollView> scroll_{this, "ScrollView_miaoshu"};
  View<KContainer> content_{scroll_, "mask/content"};
};

// The top of a tooltip of something that is worn: its name, its cell, its score, and how it compares.
class PieceHead : public BasePropertyContainer {
  CLASS(PieceHead, BasePropertyContainer);
  void OnCreate() override;

 protected:
  void showPiece(const std::string& name);
  void compare(int64_t score, std::optional<int64_t> wornScore);
  static std::string lineOf(int32_t titleId, const std::string& value);
  static std::string levelText(int32_t required);
  Child<eng::Text> name_{this, "Label_txtmingzi"};
  View<ItemGrid> grid_{this, "Container_wupin"};
  Child<eng::Node> better_{grid_, "Image_shangshengicon"};
  Child<eng::Node> worse_{grid_, "Image_xiajiangicon"};
  Child<eng::Text> score_{this, "Container_info/Label_txtzhuangbeipingfen"};
};

// What sections share.
void fitHeight(eng::Text& label);
void showName(eng::Text& label, const std::string& name, int32_t quality);  // outlined in the colour of the quality
void stackDownward(std::initializer_list<eng::Node*> parts);                // the active ones, from the top
std::string timeLeftText(uint32_t expiry);
std::string inColor(int32_t colorId, const std::string& text);

}  // namespace ModuleCommonUI

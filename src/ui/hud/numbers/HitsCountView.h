#pragma once
#include "ui/hud/hudBasics.h"

// The combo counter. The scripts count the hits and choose the glyphs; these classes give them the means.
namespace ModuleMainUI {

// The image of one digit or word.
class DamageItem : public KContainer {
  CLASS(DamageItem, KContainer);
  void SetImage(ImageNumberData* data);
  void Hide();
  Vec2 Size() const;
  Vec2 Position() const;
  void Position(Vec2 value);
  Vec3 Scale() const;
  void Scale(Vec3 value);
  Vec2 Pivot() const;
  void Pivot(Vec2 value);
  float Alpha() const;
  void Alpha(float value);

 private:
  Child<eng::Image> image_{this, ""};
};

// Holds the templates of the glyphs. One is known by its name without "Image_": a word, or a style and a digit.
class DamageList : public KContainer {
  CLASS(DamageList, KContainer);
  STATIC_FIELD(bool, isInitialed);
  static Ref<ImageNumberData> GetImageNumberData(const std::string& family, const std::string& key);  // "-1": the word
  static Found<DamageItem> AddItem(const std::string& name, bool isTop);
  static void RecalculateWordGoSize();  // scripts may supply it
  void OnCreate() override;

 private:
  STATIC_FIELD(Handle<DamageList>, instance);
  Child<eng::Node> digits_{this, "Container_number"};
  Child<eng::Node> words_{this, "Container_word"};
  Child<eng::Node> number_{this, "Container_damage"};
  Child<eng::Node> lowerLayer_{this, "Container_layer1"};
  Child<eng::Node> upperLayer_{this, "Container_layer2"};
  OrderedMap<std::string, Handle<eng::Node>> glyphs_;
};

// Pops up whenever Count changes, and hides 2 s after the last change.
class HitsCountView : public KContainer {
  CLASS(HitsCountView, KContainer);
  FIELD(0, int32_t, Count);
  void Show();
  void Hide();
  void AddNumberItem(DamageItem* item);  // in reading order
  void UpdateNumber();
  void RemoveAllItem();
  void CalculatePosition();
  void Init();
  void OnCreate() override;
  void update() override;

 private:
  Child<eng::Node> holder_{this, "Container_holder"};  // marks where the digits are centred
  const Ref<List<Ref<DamageItem>>> digits_ = make<List<Ref<DamageItem>>>();
  Vec2 size_;  // of the digits together
  int32_t shownCount_ = 0;
  double changedAt_ = 0;
};

}  // namespace ModuleMainUI

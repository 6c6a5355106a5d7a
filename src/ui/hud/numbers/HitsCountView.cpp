/*
 * Shows a combo count as a row of glyph images copied from templates. DamageList indexes the
 * templates by name when it is created, and its static methods reach them through that one
 * instance, so it has to exist before they are called. HitsCountView compares Count with the
 * number it last showed in every update; on a change it clears its row, calls DamageManager for
 * the new glyphs, then centres them and restarts its clock. Glyphs enter the row through
 * AddNumberItem, and Init positions those that are in it by then.
 */
#include "ui/hud/numbers/HitsCountView.h"

#include "core/log/LoggerHelper.h"
#include "engine/time.h"
#include "kernel/Method.h"
#include "ui/hud/numbers/DamageManager.h"
#include "ui/kit/placing.h"

namespace ModuleMainUI {

DESCRIBE(DamageItem, DamageList, HitsCountView)

// ---- A glyph

void DamageItem::SetImage(ImageNumberData* data) {
  SCRIPTED(SetImage, data);
  image_->sprite(data->sprite);
  node().makeRect().size(data->size);
}

void DamageItem::Hide() {
  SCRIPTED(Hide);
  // Hidden by its place, not switched off: the next Position() brings it back.
  node().localPos(DamageManager::HIDE_POSITION);
}

Vec2 DamageItem::Size() const {
  GETTER(Size);
  return node().makeRect().size();
}

Vec2 DamageItem::Position() const {
  GETTER(Position);
  return {node().localPos().x, node().localPos().y};
}

void DamageItem::Position(Vec2 value) {
  SETTER(Position, value);
  node().localPos({value.x, value.y, 0});
}

Vec3 DamageItem::Scale() const {
  GETTER(Scale);
  return node().localScale();
}
void DamageItem::Scale(Vec3 value) {
  SETTER(Scale, value);
  node().localScale(value);
}
Vec2 DamageItem::Pivot() const {
  GETTER(Pivot);
  return node().makeRect().pivot();
}
void DamageItem::Pivot(Vec2 value) {
  SETTER(Pivot, value);
  node().makeRect().pivot(value);
}
float DamageItem::Alpha() const {
  GETTER(Alpha);
  return image_->alpha();
}

void DamageItem::Alpha(float value) {
  SETTER(Alpha, value);
  image_->alpha(clamp01(value));
}

// ---- Their templates

void DamageList::OnCreate() {
  constexpr size_t kPrefix = std::string_view("Image_").size();
  node().makeRect().at({});
  for (eng::Node* models : {&*digits_, &*words_, &*number_}) models->localPos(DamageManager::HIDE_POSITION);
  for (eng::Node* models : {&*digits_, &*words_}) {
    for (int i = 0; i < models->childCount(); i++) {
      eng::Node* glyph = models->child(i);
      // With the pivot at the middle of the left edge, the x of a copy is where it begins, which
      // AddNumberItem relies on to set glyphs side by side.
      glyph->makeRect().pivot({0, 0.5f});
      if (const auto image = glyph->get<eng::Image>()) image->hit = false;  // the copies pass taps on, too
      // Six characters are cut off, so "Image_baoji1" is found as "baoji1". The min keeps substr
      // from throwing on a shorter name.
      glyphs_.set(glyph->name.substr(std::min(kPrefix, glyph->name.size())), glyph);
    }
  }
  instance = this;
  isInitialed = true;
}

Ref<ImageNumberData> DamageList::GetImageNumberData(const std::string& family, const std::string& key) {
  SCRIPTED_STATIC(DamageList, GetImageNumberData, family, key);
  // Family "baoji" with key "7" looks up "baoji7"; with "-1" it looks up "baoji" alone. Without
  // such a template, or an image on it, the result is null.
  const Handle<eng::Node> glyph = instance->glyphs_.get(key == "-1" ? family : family + key);
  return glyph && glyph->get<eng::Image>() ? hud::lookOf(*glyph->get<eng::Image>()) : nullptr;
}

Found<DamageItem> DamageList::AddItem(const std::string& name, bool isTop) {
  SCRIPTED_STATIC(DamageList, AddItem, name, isTop);
  // The template itself stays where it is; a copy goes to the chosen layer. An unknown name is
  // logged and gives null.
  if (const Handle<eng::Node> glyph = instance->glyphs_.get(name))
    return eng::spawn(glyph.get(), isTop ? instance->upperLayer_.get() : instance->lowerLayer_.get())
        ->add<DamageItem>();
  LoggerHelper::Error("伤害飘字" + name + "不存在");
  return nullptr;
}

void DamageList::RecalculateWordGoSize() { SCRIPTED_STATIC(DamageList, RecalculateWordGoSize); }

// ---- The counter

void HitsCountView::OnCreate() {
  movePivot(node().makeRect(), {0.4f, 0.25f});
  // The holder is only a measure: CalculatePosition reads its size and place while it stays
  // hidden.
  holder_.show(false);
  for (eng::Graphic* part : node().below<eng::Graphic>(true)) part->hit = false;
}

void HitsCountView::Show() {
  SCRIPTED(Show);
  Visible(true);
}

void HitsCountView::Hide() {
  SCRIPTED(Hide);
  Visible(false);
}

void HitsCountView::update() {
  constexpr float kPopScale = 1.5f, kPopSeconds = 0.3f, kShownSeconds = 2;
  // The new number is stored before UpdateNumber runs, so one change rebuilds the row once.
  if (std::exchange(shownCount_, Count) != Count) UpdateNumber();
  const auto age = float(eng::gameTimeD() - changedAt_);
  // Shrinks from 1.5 to 1 within 0.3 s of a change: after 0.15 s the scale is 1.25.
  const float scale = lerp(kPopScale, 1, age / kPopSeconds);
  node().localScale({scale, scale, 1});
  if (age <= kShownSeconds) return;
  // Has to come before RemoveAllItem, which empties the list that is passed here.
  DamageManager::Instance()->RemoveItemFormList(digits_);
  RemoveAllItem();
  // Both go back to 0 together: the reset is not taken for a change, and a new combo that reaches
  // the same number still is.
  Count = shownCount_ = 0;
  Hide();
}

void HitsCountView::UpdateNumber() {
  SCRIPTED(UpdateNumber);
  DamageManager::Instance()->RemoveItemFormList(digits_);
  RemoveAllItem();
  DamageManager::Instance()->CreateHitsNumber(this);
  Init();
}

void HitsCountView::AddNumberItem(DamageItem* item) {
  SCRIPTED(AddNumberItem, item);
  digits_->items.push_back(item);
  item->node().parent(&node(), false);
  item->node().localScale(Vec3::one);
  item->Visible(true);
  // Each glyph starts where the row ends so far: widths of 20 and 30 give x = 0 and 20, and a row
  // 50 wide. CalculatePosition moves them to their final place.
  item->Position({size_.x, 0});
  size_ = {size_.x + item->Size().x, std::max(size_.y, item->Size().y)};
}

void HitsCountView::RemoveAllItem() {
  SCRIPTED(RemoveAllItem);
  // The list is emptied first, then its former digits are handed to the counter's parent; they are
  // not destroyed here.
  for (const auto& digit : std::exchange(digits_->items, {})) digit->node().parent(node().parent(), false);
  size_ = {};
}

void HitsCountView::Init() {
  SCRIPTED(Init);
  // Both the pop and the 2 s of showing are counted from here.
  changedAt_ = eng::gameTimeD();
  CalculatePosition();
}

void HitsCountView::CalculatePosition() {
  SCRIPTED(CalculatePosition);
  const Vec2 holder = holder_->makeRect().size();
  const Vec3 corner = holder_->localPos();
  // Centres the row in the holder: in one of 100 by 40, a row of 60 by 20 moves 20 right and 10
  // down from the corner.
  const Vec2 shift(corner.x + (holder.x - size_.x) / 2, corner.y - (holder.y - size_.y) / 2);
  for (const auto& digit : std::vector(digits_->items)) {
    digit->Alpha(1);
    // The shift is added to the present position, so this is to run once for each filling of the
    // row.
    digit->Position(digit->Position() + shift);
  }
}

}  // namespace ModuleMainUI

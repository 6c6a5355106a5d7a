/*
 * Lights a given number out of a row of children, for rows that differ in how they find their
 * stars. StarLevelComponent takes its children as they come, StarList looks them up by name and
 * number, LStarList tells bare images from containers, and LoveStarItemList has five fixed hearts.
 * StarLevelComponent and LStarList remember places or spacing before they first move a star, so
 * that centring starts from the template and not from the last result. StarList needs SetStarData
 * before SetStarNum or GetStarPosition has stars to work on.
 */
#include "ui/widgets/stars.h"

#include "core/ExtensionUtil.h"
#include "core/log/LoggerHelper.h"
#include "engine/Rectangle.h"
#include "kernel/Method.h"

DESCRIBE(StarLevelComponent, Star, StarList, LStarList, LStarList::LStar, LoveStarItem, LoveStarItemList)

void StarLevelComponent::findStars() {
  if (group_) return;
  group_ = overflow_ ? GetChild("Container_xingxing").get() : &node();
  for (int i = 0; i < group_->childCount(); i++) {
    stars_.push_back({group_->child(i), group_->child(i)->localPos()});
    group_->child(i)->active(false);
  }
}

void StarLevelComponent::SetData(int32_t starNum, bool isAdjustPos) {
  SCRIPTED(SetData, starNum, isAdjustPos);
  constexpr int32_t kCountText = 2395;
  // Does nothing if OnCreate has been here already; otherwise the places are saved now, before a
  // star is moved.
  findStars();
  const auto count = int32_t(stars_.size());
  overflow_.show(starNum > count);
  group_->active(starNum <= count || !overflow_);
  // With five stars and a level of 7, the label shows 7 and the group stays hidden. Without the
  // overflow child, the error is logged and the five are lit.
  if (starNum > count && overflow_) return overflowLabel_->text(ExtensionUtil::ToLanguage(kCountText, starNum));
  if (starNum > count) LoggerHelper::Error("显示星星数量大于组件拥有星星数量！");
  for (int32_t i = 0; i < count; i++) stars_[i].star->active(i < starNum);
  if (isAdjustPos) AdjustStarPos(starNum);
}

void StarLevelComponent::AdjustStarPos(int32_t starNum) {
  SCRIPTED(AdjustStarPos, starNum);
  const auto count = int32_t(stars_.size());
  const int32_t lit = std::min(starNum, count);
  if (lit < 1) return;
  const float room = group_->makeRect().width(), width = stars_[0].star->makeRect().width();
  const float spacing = count > 1 ? (room - width * float(count)) / float(count - 1) : 0;
  // Half of the room that the lit stars leave. With a room of 180 and five stars of 20, the
  // spacing is (180 - 100) / 4 = 20; three lit ones then take 100, and the shift is 40. It is
  // added to the saved origin, so repeated calls don't add up.
  const float shift = (room - width * float(lit) - spacing * float(lit - 1)) / 2;
  for (int32_t i = 0; i < lit; i++) stars_[i].star->localPos(stars_[i].origin + Vec3(shift, 0));
}

// ---- By name

void Star::SetBrightStarName(const std::string& brightStarName) {
  SCRIPTED(SetBrightStarName, brightStarName);
  bright_ = GetChild(brightStarName);
}

void Star::ShowBrightStar() {
  SCRIPTED(ShowBrightStar);
  bright_->active(true);
}

void Star::HideBrightStar() {
  SCRIPTED(HideBrightStar);
  bright_->active(false);
}

static void checkCount(int32_t stars) {
  constexpr int32_t kMost = 1000;
  if (stars > kMost) throw Overflow(fmt("{0} stars are too many", stars));
}

void StarList::SetImageData(int32_t totalNum, const std::string& name) {
  SCRIPTED(SetImageData, totalNum, name);
  // Throws before the old list is cleared, so a refused count leaves it whole. Zero or less passes
  // and gives an empty list.
  checkCount(totalNum);
  ImageList.clear();
  for (int32_t i = 0; i < totalNum; i++) ImageList.push_back(GetChildComponent<eng::Image>(name + toText(i)));
}

void StarList::SetStarData(int32_t totalNum, const std::string& name, const std::string& brightStarName) {
  SCRIPTED(SetStarData, totalNum, name, brightStarName);
  checkCount(totalNum);
  ContainerStarList.clear();
  for (int32_t i = 0; i < totalNum; i++) {
    // A child that has a Star from an earlier call keeps it and merely gets the new name.
    const Handle star = GetChild(name + toText(i))->getOrAdd<Star>();
    ContainerStarList.push_back(star);
    star->SetBrightStarName(brightStarName);
  }
}

void StarList::SetStarNum(int32_t num) {
  SCRIPTED(SetStarNum, num);
  // cmp_less compares by value: with a plain `<`, a num of -1 would become a huge unsigned number
  // and light the whole row.
  for (size_t i = 0; i < ContainerStarList.size(); i++)
    std::cmp_less(i, num) ? ContainerStarList[i]->ShowBrightStar() : ContainerStarList[i]->HideBrightStar();
}

Vec3 StarList::GetStarPosition(int32_t star) const {
  SCRIPTED(GetStarPosition, star);
  // One test for both ends: 0 and negative numbers wrap round to huge ones and fail like those
  // beyond the last star.
  if (size_t(star) - 1 >= ContainerStarList.size()) throw IndexError();
  return ContainerStarList[star - 1]->node().localPos();
}

// ---- By their order

void LStarList::LStar::SetVisible(bool visible, bool useAlpha) {
  // With useAlpha the lit star stays active and is hidden by an alpha of 0. The container needs at
  // least one child.
  eng::Node& lit = *node().child(node().childCount() - 1);
  lit.active(visible || useAlpha);
  if (useAlpha) lit.get<eng::Image>()->alpha(visible ? 1 : 0);
}

// The first child's name decides for the whole row, so the two sorts can't be mixed.
LStarList::StarType LStarList::starType() const {
  return node().childCount() > 0 && node().child(0)->name.starts_with("Image") ? StarType::image : StarType::lStar;
}

void LStarList::SetNum(int32_t num, bool useAlpha, int32_t totalNum) {
  SCRIPTED(SetNum, num, useAlpha, totalNum);
  if (totalNum > 0) SetValidNum(totalNum);
  for (int i = 0; i < node().childCount(); i++) {
    if (starType() == StarType::image)
      node().child(i)->active(useAlpha || i < num);
    else
      node().child(i)->getOrAdd<LStar>()->SetVisible(i < num, useAlpha);
  }
}

void LStarList::SetValidNum(int32_t num) {
  SCRIPTED(SetValidNum, num);
  if (starType() == StarType::image) return;
  const int32_t count = node().childCount(), valid = std::clamp(num, 0, count);
  for (int32_t i = 0; i < count; i++) node().child(i)->active(i < valid);
  if (count < 2) return;
  // Measured once, before the first move. Of four children 40 apart with one valid, the first goes
  // to 60 while the second stays at 40, and measuring again would give 20.
  if (!spacing_) spacing_ = std::abs(node().child(1)->localPos().x - node().child(0)->localPos().x);
  // Half of the missing places go in front: with a spacing of 40 and three valid of five, the
  // stars stand at 40, 80 and 120.
  for (int32_t i = 0; i < valid; i++)
    node().child(i)->localPos({*spacing_ * (float(count - valid) / 2 + float(i)), node().child(i)->makeRect().at().y});
}

// ---- Hearts

void LoveStarItem::SetState(int32_t state) {
  SCRIPTED(SetState, state);
  // The half heart is shown together with the empty one. An unknown state shows none of the three.
  empty_.show(state == LoveStarItemList::EMPTY || state == LoveStarItemList::HALF);
  half_.show(state == LoveStarItemList::HALF);
  full_.show(state == LoveStarItemList::FULL);
}

void LoveStarItemList::SetLevel(float level) {
  SCRIPTED(SetLevel, level);
  for (int32_t i = 0; i < STAR_MAX; i++) {
    // A level of 2.5 leaves 2.5, 1.5, 0.5, -0.5 and -1.5: two full hearts, a half one and two
    // empty ones.
    const float left = level - float(i);
    hearts_[i]->SetState(left >= 1 ? FULL : left == 0.5f ? HALF : EMPTY);
  }
}

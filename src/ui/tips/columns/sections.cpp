/*
 * Holds what the tooltip columns share: filling sections, fitting and stacking labels, comparing
 * scores and turning effects into lines. FillContent() stores the wrapper in _data and then calls
 * fill(), so helpers that read _data, such as shownAs(), have to wait for it. Layout is a second
 * step, in which a section is placed by Locater(), measured by RecalculatePropertySize() and asked
 * for its RectSize(). DetailArea goes through both steps again for its inner blocks and limits the
 * height it reports to that of its window.
 */
#include "ui/tips/columns/sections.h"

#include "core/ExtensionUtil.h"
#include "core/Global.h"
#include "core/texts/ColorDefine.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Mask.h"
#include "engine/ui/Outline.h"
#include "items/itemTypes.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "script/callOn.h"
#include "tables/combat/attri_effect_helper.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleCommonUI {

DESCRIBE(BasePropertyContainer, AttributeBlock, DetailArea, PieceHead)

void fitHeight(eng::Text& label) { label.node().rect()->setHeight(label.naturalHeight()); }

void showName(eng::Text& label, const std::string& name, int32_t quality) {
  label.text(name);
  // The colour id is the quality moved up by 69, so quality 3 takes id 72. A label without an
  // outline just gets its text.
  if (const auto outline = label.node().get<eng::Outline>()) outline->color(ColorDefine::GetColorById(quality + 69));
}

// The first active part goes to y 0 and each later one 15 below the end of the one before: heights
// of 40 and 30 put three parts at 0, -55 and -100. Inactive parts take no room. Heights have to be
// up to date before the call, and x is set to 0 as well.
void stackDownward(std::initializer_list<eng::Node*> parts) {
  float y = 0;
  for (const Handle<eng::Node> part : parts) {
    if (!part->activeSelf()) continue;
    part->localPos({0, y, 0});
    y -= part->rect()->height() + 15;
  }
}

std::string timeLeftText(uint32_t expiry) {
  constexpr int32_t kTimeLeftText = 1089, kNoneText = 1093;
  const uint32_t now = Global::serverTimeStampSecond();
  // This test has to come before the subtraction: the numbers are unsigned, and an expiry in the
  // past would wrap round to a huge rest. The very second of expiry counts as over.
  if (expiry <= now) return ExtensionUtil::ToLanguage(kTimeLeftText) + ExtensionUtil::ToLanguage(kNoneText);
  const uint32_t left = expiry - now;
  // Rounded up, so that no 0 appears while time is left: 90 seconds give 2 in units of 60, and
  // 90000 seconds give 2 in units of 86400.
  auto inUnits = [&](int32_t text, float seconds) {
    return ExtensionUtil::ToLanguage(kTimeLeftText) + ExtensionUtil::ToLanguage(text, std::ceil(float(left) / seconds));
  };
  // The limits belong to the smaller unit: exactly 86400 seconds read as 24 of 3600, and exactly
  // 3600 as 60 of 60.
  return left > 86400 ? inUnits(1090, 86400) : left > 3600 ? inUnits(1091, 3600) : inUnits(1092, 60);
}

std::string inColor(int32_t colorId, const std::string& text) {
  return ColorDefine::GetColorHtmlStringByColorId(colorId, text);
}

void BasePropertyContainer::FillContent(const Value& data) {
  SCRIPTED(FillContent, data);
  _data = data.to<Ref<ItemToolTipsDataWrapper>>();
  fill();
}

void BasePropertyContainer::RecalculatePropertySize() { SCRIPTED(RecalculatePropertySize); }

Vec2 BasePropertyContainer::RectSize() {
  SCRIPTED(RectSize);
  // The empty size of a hidden section is what lets DetailArea leave out its gap too.
  return Visible() ? node().makeRect().size() : Vec2();
}

void BasePropertyContainer::Locater(float y) {
  SCRIPTED(Locater, y);
  // Moves the section vertically and keeps the x that it has from the template or an earlier
  // layout.
  if (Visible()) node().localPos({node().localPos().x, y, 0});
}

bool BasePropertyContainer::shownAs(int32_t showType) const {
  const auto data = cast<EquipToolTipsDataWrapper>(_data);
  // The show type is a set of bits, so a piece can be both owned and worn. With a wrapper of
  // another type the answer is false for each bit.
  return data && (data->EquipTipShowType & showType);
}

Ref<EquipItemInfo> BasePropertyContainer::equip() const { return cast<EquipItemInfo>(stack()->GetItemInfo()); }

// What the stack's object of the scripts answers; none when it has no such function.
Value BasePropertyContainer::askStack(const char* function) const {
  return callOn<Value>(stack()->luaScritp, function);
}

AttributeBlock::AttributeBlock(std::string_view titlePath, std::string_view linesPath, int32_t titleId)
    : title_(this, titlePath), lines_(this, linesPath), titleId_(titleId) {}

void AttributeBlock::OnCreate() {
  lines_->spacing(1.2f);
  // An id of 0 leaves the title to the block itself, which writes it when it is filled.
  if (titleId_ != 0) title_->text(ExtensionUtil::ToLanguage(titleId_));
}

void AttributeBlock::RecalculatePropertySize() {
  SCRIPTED(RecalculatePropertySize);
  if (!Visible()) return;
  // The label comes first, because the size of the block is recalculated from what it contains.
  fitHeight(*lines_);
  RecalculateSize();
}

// Without lines the block is hidden.
void AttributeBlock::show(const Lines& lines) {
  Visible(!lines.empty());
  lines_->text(join(lines, "\n"));
}

AttributeBlock::Lines AttributeBlock::linesOf(int32_t effectId, const std::string& format) {
  const auto lines = effectId > 0 ? GameData::attri_effect_helper::GetAttributeDescList(effectId, format) : nullptr;
  // A missing list becomes an empty one, so callers can join or count the result without a test.
  return lines ? lines->items : Lines();
}

AttributeBlock::Lines AttributeBlock::linesOf(const Ref<List<int32_t>>& ids, const Ref<List<float>>& values,
                                              const std::string& format) {
  const auto lines =
      ids && values ? GameData::attri_effect_helper::GetAttributeDescList(ids, values, format, false) : nullptr;
  return lines ? lines->items : Lines();
}

// Of a piece that nobody owns they are a preview: it will have two fewer than its quality.
void AttributeBlock::showRare(Lines lines, const Callback<int32_t(size_t)>& colorOf) {
  constexpr int32_t kRareText = 1066, kExpectedText = 1075, kMaybeText = 1067;
  const bool isOwned = shownAs(EquipTipShowType::Have);
  // A quality of 5 promises 3 lines. At 2 or below nothing is promised, and the block is hidden
  // for a piece that isn't owned, even if lines were passed in.
  const int32_t expected = stack()->Quality() - 2;
  title_->text(isOwned ? ExtensionUtil::ToLanguage(kRareText)
                       : ExtensionUtil::ToLanguage(kRareText) + ExtensionUtil::ToLanguage(kExpectedText, expected));
  // The word for a mere possibility goes inside the colour with its line, and colorOf gets the
  // index of the line.
  for (size_t i = 0; i < lines.size(); i++)
    lines[i] = inColor(colorOf(i), isOwned ? lines[i] : ExtensionUtil::ToLanguage(kMaybeText) + lines[i]);
  show(isOwned || expected > 0 ? lines : Lines());
}

void DetailArea::fill() {
  for (const Handle<BasePropertyContainer> block : blocks()) block->FillContent(_data);
}

void DetailArea::RecalculatePropertySize() {
  SCRIPTED(RecalculatePropertySize);
  float height = 0;
  // A block is placed at the height reached so far and measured before its size is read. With
  // heights of 100, 0 and 60 the third stands at -(100 + GapY), as the empty second adds nothing.
  for (const Handle<BasePropertyContainer> block : blocks()) {
    block->Locater(-height);
    block->RecalculatePropertySize();
    if (const float own = block->RectSize().y; own != 0) height += own + GapY;
  }

  // The sum includes the gap after the last shown block, which counts in this comparison too.
  fitWindow(height >= windowHeight());
}

Vec2 DetailArea::RectSize() {
  SCRIPTED(RectSize);
  const Vec2 size = content_.node().rect()->size();
  // Content of 500 in a window of 300 counts as 300, content of 120 as 120, so the sections below
  // move up under a short text.
  return {size.x, std::min(windowHeight(), size.y)};
}

float DetailArea::windowHeight() const { return scroll_->ScrollRect()->node().rect()->height(); }

// A window that doesn't scroll takes no taps: it may reach over the sections below.
void DetailArea::fitWindow(bool scrolls) {
  // Back to the start, or a new item would open at the place to which the last one was scrolled.
  scroll_->ResetContentPosition();
  scroll_->ScrollRect()->enabled(scrolls);
  if (const auto graphic = scroll_->ScrollRect()->node().get<eng::Graphic>()) graphic->enabled(scrolls);
  content_->RecalculateSize();
}

void PieceHead::OnCreate() { grid_->IsClickable(false); }

void PieceHead::showPiece(const std::string& name) {
  showName(*name_, name, stack()->Quality());
  grid_->SetItemDataWithBaseItemInfo(stack()->GetItemInfo());
  // Equal scores show neither mark, so this clears what the last item left. A real comparison has
  // to come after showPiece().
  compare(0, 0);
}

// Without a worn piece any is better.
void PieceHead::compare(int64_t score, std::optional<int64_t> wornScore) {
  // Against a worn score of 100, 120 shows the better mark, 80 the worse one and 100 none. Both
  // are set at each call, so they can't be on together.
  better_.show(!wornScore || score > *wornScore);
  worse_.show(wornScore && score < *wornScore);
}

std::string PieceHead::lineOf(int32_t titleId, const std::string& value) {
  return ExtensionUtil::ToLanguage(titleId) + "： " + value;
}

std::string PieceHead::levelText(int32_t required) {
  const std::string text = ExtensionUtil::ToTopLevelString(required);
  // The player's own level is enough: at level 60 a demand of 60 stays plain and one of 61 is
  // marked.
  return PlayerAvatar::Player()->level() < required ? ExtensionUtil::ToForbidString(text) : text;
}

}  // namespace ModuleCommonUI

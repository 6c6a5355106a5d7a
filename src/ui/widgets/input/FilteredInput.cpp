/*
 * Keeps a text field within its limit and lays a second label over it that shows only the marked
 * words. Each change goes through `onChanged`, which either puts back the last accepted text or
 * stores the new one and has `DoFilterText` mark it. `Judge` filters the text once more and asks
 * the service only when the local lists found nothing. `OnCreate` makes the second label and
 * connects the field, so nothing is checked or marked before it.
 */
#include "ui/widgets/input/FilteredInput.h"

#include "core/texts/TessikStringUtils.h"
#include "engine/Rectangle.h"
#include "engine/ui/Shadow.h"
#include "features/chat/filter/BadWordFilter.h"
#include "features/chat/filter/FilterWordsData.h"
#include "kernel/Method.h"

DESCRIBE(FilteredInput)

static constexpr int32_t kMarkRed = 1, kWordsPatternsAndCharacters = 14;

void FilteredInput::OnCreate() {
  eng::Text& typed = *input_->label();
  typed.wrap(true);
  eng::Node& copy = *eng::spawn(&typed.node(), typed.node().parent());
  copy.name = typed.node().name + "Filter";
  copy.makeRect().at(typed.node().makeRect().at());
  copy.active(true);
  // The clone brings the label's shadow along, which would be drawn a second time over the
  // original.
  if (const auto shadow = copy.get<eng::Shadow>()) eng::destroyNow(shadow);
  marked_ = copy.get<eng::Text>();
  marked_->rich(true);
  const Color color = typed.color();
  // With an alpha of 0 the copy's own colour is invisible, so that only words to which the rich
  // text gives another colour stand out over the original.
  marked_->color({color.r, color.g, color.b, 0});
  input_->onSelect.AddListener([this](KInputField*) { showHint(false); });
  input_->onDeSelect.AddListener([this](KInputField* input) { showHint(input->text().empty()); });
  input_->react(bind(this, &FilteredInput::onChanged));
  ClearInputContent();
}

void FilteredInput::OnEnable() { showHint(input_->text().empty()); }

void FilteredInput::SetUp(const std::string& hint, int32_t mostUnits) {
  hint_->text(hint);
  mostUnits_ = mostUnits;
}

std::string FilteredInput::GetInputText() const {
  SCRIPTED(GetInputText);
  return input_->text();
}

void FilteredInput::SetInputText(const std::string& text) {
  SCRIPTED(SetInputText, text);
  input_->text(text);
  showHint(false);
}

void FilteredInput::ClearInputContent() {
  SCRIPTED(ClearInputContent);
  input_->text("");
  showHint(true);
}

void FilteredInput::SetInteractable(bool isActive) {
  SCRIPTED(SetInteractable, isActive);
  input_->interactable(isActive);
}

// The limit itself is still allowed: with 40 units, a text of 40 passes and one of 41 is too long.
bool FilteredInput::CheckInputTextMaxLength(const std::string& text, int32_t mostUnits) {
  return TessikStringUtils::GetBytesLength(text) > mostUnits;
}

void FilteredInput::onChanged(const std::string& text) {
  // A text that is too long isn't cut but replaced as a whole by the last accepted one. The setter
  // gets a copy, so that its argument can't change if the field reports the new text at once and
  // `accepted_` is written again.
  if (CheckInputTextMaxLength(text, mostUnits_)) return input_->text(std::string(accepted_));
  accepted_ = text;
  const std::string marked = DoFilterText(text);
  if (marked_) marked_->text(input_->isWholeShown() ? marked : "");  // a copy doesn't scroll along
}

std::string FilteredInput::DoFilterText(const std::string& text) {
  SCRIPTED(DoFilterText, text);
  const auto filter = FilterWordsData::Instance();
  // The characters are marked first and the result is filtered for words. `markCharacters` is
  // virtual, so a subclass can choose other rules for the first pass alone.
  const std::string marked =
      filter->FilterContentWithFilter(markCharacters(text), kMarkRed, kWordsPatternsAndCharacters);
  // The flag lives in the shared filter, so it has to be read before anything else is filtered.
  hasForbiddenWord_ = filter->IsExsitFilterWord;  // of the last text that anybody had filtered
  return marked;
}

std::string FilteredInput::markCharacters(const std::string& text) {
  return FilterWordsData::Instance()->RenameFilterContentWithSpecialWords(text, kMarkRed, kWordsPatternsAndCharacters);
}

std::string FilteredInput::markCharactersOfText(const std::string& text) {
  return FilterWordsData::Instance()->NoRenameFilterContentWithSpecialWords(text, kMarkRed,
                                                                            kWordsPatternsAndCharacters);
}

void FilteredInput::Judge(const Callback<void(bool)>& verdict) {
  const std::string text = GetInputText();
  // Makes `hasForbiddenWord_` speak of exactly this text, whatever was filtered before.
  DoFilterText(text);
  if (hasForbiddenWord_) return verdict.callIfAlive(true);
  // The handle guards against a field that is destroyed before the answer comes, and the
  // comparison drops an answer about a text that has changed since.
  const auto onAnswer = [=, self = Handle<FilteredInput>(this)](bool isForbidden) {
    if (self && self->active() && self->GetInputText() == text) verdict.callIfAlive(isForbidden);
  };
  BadWordFilter::IsExsitBadWord(text, onAnswer, false);
}

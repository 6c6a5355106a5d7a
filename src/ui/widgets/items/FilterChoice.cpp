#include "ui/widgets/items/FilterChoice.h"

#include "engine/ui/Presses.h"

namespace {
class FilterChoiceItem : public ItemOf<std::string> {
  CLASS(FilterChoiceItem, KListItemBase);
  void Refresh() override { name_->text(record()); }
  Child<eng::Text> name_{this, "Label_txttiaojian"};
};
DESCRIBE(FilterChoiceItem)
}  // namespace

void FilterChoice::show(const std::vector<std::string>& names, const std::string& chosen) {
  names_ = names;
  scroll_.show(false);
  chosen_->text(chosen);
}

void FilterChoice::toggle() {
  const bool unfolds = !scroll_.node().activeSelf();
  scroll_.show(unfolds);
  if (!unfolds) return;
  field_.node().last();  // the other filter lies below the shade, too
  list_->SetColumns(1);
  list_->Fill<FilterChoiceItem>(names_);
}

// The second of a double tap marks nothing that lay below the list or its shade.
void FilterChoice::fold() {
  scroll_.show(false);
  eng::presses().markFinal(false);
}

void FilterChoice::choose(int32_t index) {
  if (size_t(index) >= names_.size()) return;
  fold();
  chosen_->text(names_[size_t(index)]);
  onChosen_.callIfAlive(list_.get(), list_->Item(index));
}

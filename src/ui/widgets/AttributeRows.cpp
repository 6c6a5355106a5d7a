/*
 * Writes a list of attributes and their gains into a fixed set of template rows. The rows are
 * bound once, in the constructor, and show() can then be called again with any list, since it sets
 * or hides each row anew.
 */
#include "ui/widgets/AttributeRows.h"

#include "features/character/RoleAttributeData.h"
#include "kernel/text.h"

AttributeRows::Row::Row(ChildOrigin from, const std::string& path, const Parts& parts)
    : node(from, path),
      value(node, parts.value),
      gain(node, parts.gain),
      more(node, "Image_shangshengicon"),
      less(node, "Image_xiajiangicon", kOptional) {}

AttributeRows::AttributeRows(ChildOrigin from, const std::string& path, int32_t rowCount, const Parts& parts) {
  // The index is added to the path: three rows bind the path with 0, 1 and 2.
  for (int32_t i = 0; i < rowCount; i++) rows_.emplace_back(from, path + toText(i), parts);
}

void AttributeRows::show(const Ref<List<Ref<RoleAttributeData>>>& attributes, TextOf textOf) const {
  for (size_t i = 0; i < rows_.size(); i++) {
    const Row& row = rows_[i];
    // A missing list counts as empty, and attributes beyond the last row are not shown.
    const Ref<RoleAttributeData> attribute = attributes && i < attributes->size() ? (*attributes)[i] : nullptr;
    row.node.show(bool(attribute));
    if (!attribute) continue;
    const float gain = attribute->NextAttriAddedValue;
    row.value->text(attribute->AttributeName + ":" +
                    (textOf ? textOf(*attribute, attribute->AttributeValue) : attribute->AttributeStrValue()));
    row.gain->text(textOf ? textOf(*attribute, gain) : attribute->NextAttriAddedStrValue());
    // A gain of 0 hides the number and both arrows; -5 shows the number with `less`.
    row.gain.show(gain != 0);
    row.more.show(gain > 0);
    row.less.show(gain < 0);
  }
}

/*
 * Fills a fixed set of rows with attribute texts and hides the rows that are left over. Attribute
 * records are first turned into lines, and the overload for lines is the one that writes to the
 * rows.
 */
#include "ui/widgets/growing/AttributeRows.h"

#include "features/character/RoleAttributeData.h"
#include "kernel/text.h"

AttributeRows::Row::Row(ChildOrigin from, const std::string& path, const Parts& parts)
    : node(from, path),
      value(node, parts.value),
      gain(node, parts.gain),
      more(node, "Image_shangshengicon"),
      less(node, "Image_xiajiangicon", kOptional) {}

AttributeRows::AttributeRows(ChildOrigin from, const std::string& path, int32_t rowCount, const Parts& parts) {
  for (int32_t i = 0; i < rowCount; i++) rows_.emplace_back(from, path + toText(i), parts);
}

void AttributeRows::show(const Ref<List<Ref<RoleAttributeData>>>& attributes, TextOf textOf) const {
  std::vector<Line> lines;
  // A null list yields no lines, so all rows hide. What exceeds the rows is dropped: of 6
  // attributes, 4 rows show the first 4.
  for (size_t i = 0; attributes && i < std::min(attributes->size(), rows_.size()); i++) {
    const RoleAttributeData& one = *(*attributes)[i];
    const float gain = one.NextAttriAddedValue;
    lines.push_back(
        {.value = one.AttributeName + ":" + (textOf ? textOf(one, one.AttributeValue) : one.AttributeStrValue()),
         .gain = textOf ? textOf(one, gain) : one.NextAttriAddedStrValue(),
         .rise = gain});
  }
  show(lines);
}

void AttributeRows::show(const std::vector<Line>& lines) const {
  for (size_t i = 0; i < rows_.size(); i++) {
    const Row& row = rows_[i];
    row.node.show(i < lines.size());
    if (i >= lines.size()) continue;
    row.value->text(lines[i].value);
    row.gain->text(lines[i].gain);
    // The sign picks the mark: a rise of -2 shows the gain and `less`, while 0 hides the gain and
    // both marks.
    row.gain.show(lines[i].rise != 0);
    row.more.show(lines[i].rise > 0);
    row.less.show(lines[i].rise < 0);
  }
}

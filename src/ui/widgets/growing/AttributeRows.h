#pragma once
#include <deque>

#include "engine/ui/Text.h"
#include "kernel/List.h"
#include "ui/kit/Child.h"

class RoleAttributeData;

// The attributes of something that grows, each with what the next level adds and a mark for more or less. They are a
// member of their view, on its children "Container_shuxing0" and so on:
//   AttributeRows attributes_{this, "Container_jibenxinxi/Container_shuxing", 4};
//   attributes_.show(wing->AttributeDataList);
class AttributeRows {
 public:
  struct Parts {
    std::string_view value = "Label_txtshengzhiqian", gain = "Label_txtshengzhihou";
  };
  AttributeRows(ChildOrigin from, const std::string& path, int32_t rowCount)
      : AttributeRows(from, path, rowCount, Parts()) {}
  AttributeRows(ChildOrigin from, const std::string& path, int32_t rowCount, const Parts& parts);
  // Rows that are left over hide. `textOf` writes a value or a gain where the attribute's own way is not wanted.
  using TextOf = std::string (*)(const RoleAttributeData& attribute, float value);
  void show(const Ref<List<Ref<RoleAttributeData>>>& attributes, TextOf textOf = nullptr) const;
  struct Line {
    std::string value, gain;
    float rise;  // below 0: it falls
  };
  void show(const std::vector<Line>& lines) const;  // for those that word them by themselves

 private:
  struct Row {
    Row(ChildOrigin from, const std::string& path, const Parts& parts);
    Child<eng::Node> node;
    Child<eng::Text> value, gain;
    Child<eng::Node> more, less;
  };
  std::deque<Row> rows_;
};

#pragma once
#include "engine/Node.h"
#include "kernel/List.h"

// Gives its node the size of what is in it: of its text, the items of its list, or its children.
class SizeRecalculator : public eng::Component {
  CLASS(SizeRecalculator, eng::Component);
  void Recalculate();
};

// A block in a tree of blocks, which are stacked from the top down.
class VerticalLocater : public eng::Component {
  CLASS(VerticalLocater, eng::Component);
  FIELD(0, bool, NeedRecalculateSize, true);
  FIELD(0, int32_t, Gap, INT32_MAX);      // below it; at first that of the list
  FIELD(0, float, StartY, 2147483648.f);  // its own place and that of its first block; at first none
  FIELD(0, int32_t, Priority);

  void AddLocater(VerticalLocater* locater);
  void Remove(VerticalLocater* locater);
  void RemoveAll();  // at every depth
  void Sort();       // the highest priority first
  static int32_t SortByPriority(VerticalLocater* x, VerticalLocater* y);

  // Answers its height. The list has a gap for each depth, and may be none.
  float Locate(float y, const Ref<List<int32_t>>& gapList, int32_t depth);

 private:
  bool holds(const VerticalLocater* locater) const;

  std::vector<Handle<VerticalLocater>> blocks_;
};

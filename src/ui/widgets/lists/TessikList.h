#pragma once
#include "ui/widgets/lists/TessikDraggable.h"

// On a scroll area: fills it with copies of an item, and lets a drag turn whole pages.
class TessikList : public eng::Component {
  CLASS(TessikList, eng::Component);
  FIELD(0, Handle<eng::Node>, contentRoot);  // the parent of the items
  FIELD(0, Handle<eng::Node>, moveRoot);     // what moves; it has the layout
  FIELD(0, Handle<eng::Node>, prefabGrid);
  FIELD(0, bool, isHorizon, true);
  FIELD(0, bool, isMovePage, true);
  FIELD(0, bool, isToggleGroup);  // the items are toggles of the group on their parent
  FIELD(0, bool, isGrid);         // rows are measured, whatever the direction
  FIELD(0, int32_t, gap);         // from one item to the next; measured at the first
  FIELD(0, int32_t, numPerPage);
  FIELD(0, int32_t, TestLoadGridNum);  // items that it makes at its start
  FIELD(0, int32_t, m_currentPage);
  FIELD(0, int32_t, m_curentPageNum);

  // Replaces the items. With a count of 0 they stay, and the function is told none.
  void AddList(int32_t num, const Callback<void(Handle<eng::Node>, int32_t)>& onLoaded);
  void OnDragDone(Vec2 d);
  void MovePage(int32_t page);
  void InitGap(eng::Node* go);
  void start() override;

 private:
  Handle<TessikDraggable> dragHelper;
  std::vector<Handle<eng::Node>> m_goList;
  Vec2 posBegin;
  bool isInitGap = false;
};

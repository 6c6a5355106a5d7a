#pragma once
#include "ui/kit/lists/KListItemBase.h"

// An item of a scroll view that draws its record only when it lies within the window, at the end of the frame:
//   class FloorItem : public LazyItemOf<Floor> {
//     CLASS(FloorItem, KListItemBase);
//     void Refresh() override;
//   };
template<class Record> class LazyItemOf : public KListItemBase {
 public:
  Ref<Record> record() const { return cast<Record>(Data().object()); }  // none when it was given anything else
  void Refresh() override = 0;

 protected:
  bool waitsToBeSeen() const override { return true; }
};

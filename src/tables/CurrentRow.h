#pragma once
#include "tables/Table.h"

namespace GameData {

// A row that an object keeps for long. Once its table was renewed it is the new one, so that nobody is shown a price
// that no longer holds; a row that the table has lost stays as it was.
//   const GameData::CurrentRow<GameData::free_shop> _config;
template<class Row> class CurrentRow {
 public:
  CurrentRow(const Ref<Row>& row) : row_(row) {}
  Row* operator->() const {
    if (const Ref<Row> now = Row::table[row_->id()]) row_ = now;
    return row_.get();
  }
  Row& operator*() const { return *operator->(); }

 private:
  mutable Ref<Row> row_;
};

}  // namespace GameData

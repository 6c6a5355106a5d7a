#pragma once
#include <cstddef>

namespace script {

// An object that holds a table of the scripts, which holds the object, would never end: each side sees an owner in the
// other. So, for one collection, what only such an object holds (the tables in its FIELDs, and the functions taken from
// them) hangs on the scripts' own reference to the object. A ring that nobody else reaches goes then.
class Rings {
 public:
  // A whole collection is dear: it waits until there are twice as many suspects as the last one left.
  void collectIfMany();

 private:
  size_t survivors_ = 0;
};

}  // namespace script

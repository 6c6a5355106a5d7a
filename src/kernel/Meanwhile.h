#pragma once
#include <utility>

// Gives a variable another value until the end of the block, however that is left:
//   const Meanwhile checking(isInCheck, true);
template<class T> class Meanwhile {
 public:
  Meanwhile(T& variable, T value) : variable_(variable), before_(std::exchange(variable, std::move(value))) {}
  Meanwhile(const Meanwhile&) = delete;
  ~Meanwhile() { variable_ = std::move(before_); }

 private:
  T& variable_;
  T before_;
};

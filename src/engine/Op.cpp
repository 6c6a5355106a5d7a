/*
 * Delivers the end of an operation to its callbacks, at once or by mail.
 */
#include "engine/Op.h"

#include "engine/system/Console.h"

DESCRIBE(eng::AnyOp)

namespace eng {

void AnyOp::then(Callback<void(AnyOp*)> callback) {
  if (!done_) {
    then_.add(std::move(callback));
    return;
  }
  post([self = Ref<AnyOp>(this), callback = std::move(callback)] {
    if (!self->disposed_ && !callback.dead()) callback(self.get());
  });
}

void AnyOp::end() {
  done_ = true;
  // Moved out first, so the list isn't changed while it runs.
  auto callbacks = std::exchange(then_, {});
  if (!disposed_) callbacks.run(this);
}

}  // namespace eng

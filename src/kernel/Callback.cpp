#include "kernel/Callback.h"

#include "kernel/Error.h"
#include "kernel/Type.h"

std::string AnyCallback::name() const {
  Object* object = target();
  if (auto callable = dynamic_cast<Callable*>(object)) return callable->name();
  return object ? std::string(object->type().name) : dead() ? "nothing" : "a function";
}

void throwWrongAnswer(const Callable& from) {
  throw CastError(from.name() + " gave a wrong answer: " + currentErrorMessage());
}

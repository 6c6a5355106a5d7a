#pragma once
#include "kernel/Type.h"

class Drama;

// What the keyword "ExAction" can do: mostly the arrows, fingers and hints of the beginner's guide.
class DramaExAction : public Object {
  CLASS(DramaExAction, Object);
  // An unknown name does nothing; a failure is printed.
  static void ExecuteExAction(Drama* drama, const std::string& actionName, const std::string& actionValue);
};

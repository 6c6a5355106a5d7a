#pragma once
#include <gtest/gtest.h>

#include <filesystem>

#include "engine/Engine.h"
#include "engine/Stage.h"
#include "engine/system/Console.h"
#include "engine/time.h"

extern const char* const kProjectDir;
int64_t numberFromEnvironment(const char* name, int64_t otherwise);  // also otherwise: one that is set but empty

// A folder of its own for one test, gone afterwards.
class TemporaryFolder {
 public:
  TemporaryFolder();
  ~TemporaryFolder();
  std::string operator/(const std::string& name) const { return path + "/" + name; }
  const std::string path;
};

// An engine that moves by hand, keeps its preferences in memory and writes below a temporary folder.
class TestEngine : public TemporaryFolder, public eng::Engine {
 public:
  explicit TestEngine(eng::Options options = {});
};

#pragma once
#include "kernel/Callback.h"
#include "kernel/Type.h"

// Preloads one section of a drama at a time. Who asks meanwhile, or needs nothing, is called back at once.
class DramaLoader : public Object {
  CLASS(DramaLoader, Object);
  void Load(const std::string& name, const std::string& mark, const Callback<void()>& callback);
  void End();

 private:
  bool _isLoading = false;
  Callback<void()> _callback;
};

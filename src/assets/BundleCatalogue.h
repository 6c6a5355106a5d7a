#pragma once
#include <deque>
#include <unordered_map>

#include "engine/assets/Bundle.h"
#include "kernel/List.h"

// The form of the manifests: each bundle with the names of those it needs directly.
using BundleMap = Map<std::string, Ref<List<std::string>>>;

// How long a bundle stays in memory. The lowest bit of a mode lets the loader close the bundle early.
CONSTANTS(AssetMemoryMode, UNLOAD_STRATEGY_MASK = 1, ONCEONLY = 2, REFERENCE = 4, FOREVER = 8);

// Somebody waits for one or two objects of a bundle.
struct ObjectRequest {
  enum Kind : uint8_t { Main, Named, Sprite } kind;
  std::string first, second;
  Callback<void(const Ref<eng::Asset>&)> one;
  Callback<void(const Ref<eng::Asset>&, const Ref<eng::Asset>&)> two;
};

// What the pool and the loader know of one bundle.
struct BundleRecord {
  struct Need {
    BundleRecord* bundle;
    int64_t routes;  // by how many ways through the graph it is needed
  };

  enum class Sweep : uint8_t {
    Keep,
    Due,    // it is on the list of the next sweep, which deletes it
    Spared  // it is on that list, but was lent again
  };

  explicit BundleRecord(std::string_view name) : name(name) {}
  const std::string name;
  std::vector<BundleRecord*> needs;   // directly
  std::vector<Need> all;              // the bundle with everything it needs, itself last; filled when first lent
  std::vector<std::string> names;     // of all these
  bool listed = false;                // by the main manifest
  bool hasVariant = false;            // under the other brand
  bool preloaded = false;             // stays when its last reference goes
  bool counted = false;               // in use; a preloaded one also without references
  Sweep sweep = Sweep::Keep;
  uint8_t mode = 0;                   // 0: not decided yet
  int32_t lent = 0;                   // itself, not as a need of others
  int64_t references = 0;             // by all that is lent

  // In memory a bundle is open, or closed with some of its objects kept, or not there.
  enum : uint8_t { Idle, Queued, QueuedAgain, Loading } way = Idle;
  bool onlyStore = false;  // it is loaded to have its file on this device
  bool open = false;       // also when it turned out that there is no such bundle
  Ref<eng::Bundle> bundle;
  OrderedMap<std::string, Ref<eng::Asset>> objects;  // taken out of it
  std::vector<ObjectRequest> requests;
  uint32_t taking = 0;  // the number of the routine that takes objects out for them
  bool loaded() const { return open || !objects.empty(); }
  Ref<eng::Asset> taken(const std::string& object) const {
    auto found = objects.tryGet(object);
    return found && !(*found)->gone() ? *found : nullptr;
  }

  uint32_t mark = 0;  // of the last walk that came here
};

// All bundles by name, linked to those they need.
class BundleCatalogue {
 public:
  void list(const BundleMap& manifest, bool variants = false);  // cuts rings, with an error line each
  BundleRecord& at(std::string_view name);                      // an unknown one needs nothing
  const std::vector<BundleRecord::Need>& allOf(BundleRecord& bundle);
  const std::vector<std::string>& namesOf(BundleRecord& bundle);  // the same as names

  std::deque<BundleRecord> records;

 private:
  template<class Leave> void walk(BundleRecord& from, std::vector<BundleRecord*>* entered, Leave leave);
  struct Place {
    uint32_t hash;
    BundleRecord* record;
  };
  void grow();
  std::vector<Place> places_;  // by the hash of the name; a power of two, at most half full
  uint32_t mark_ = 0;          // that of a bundle on the way of the current walk; one more: the walk is done with it
};

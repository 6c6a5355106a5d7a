/*
 * Keeps one record for each bundle name and the graph of what needs what. A call of list fills the
 * graph, cuts its rings and drops the cached results; allOf and namesOf then work these out again
 * on demand. Pointers to records stay valid, because the deque only grows at its end.
 */
#include "assets/BundleCatalogue.h"

#include "engine/system/Console.h"
#include "kernel/format.h"

// Searches from the hashed place onwards until the name or an empty place turns up. Growing first
// keeps places free, so the search ends: the 512th record still goes into 1024 places, the next
// call makes them 4096.
BundleRecord& BundleCatalogue::at(std::string_view name) {
  if (records.size() * 2 >= places_.size()) grow();
  const uint32_t hash = uint32_t(std::hash<std::string_view>()(name));
  size_t at = hash & (places_.size() - 1);
  for (; places_[at].record; at = (at + 1) & (places_.size() - 1))
    if (places_[at].hash == hash && places_[at].record->name == name) return *places_[at].record;
  places_[at] = {hash, &records.emplace_back(name)};
  return records.back();
}

void BundleCatalogue::grow() {
  std::vector<Place> old(std::max<size_t>(1024, places_.size() * 4));
  old.swap(places_);
  for (const Place& place : old) {
    if (!place.record) continue;
    size_t at = place.hash & (places_.size() - 1);
    while (places_[at].record) at = (at + 1) & (places_.size() - 1);
    places_[at] = place;
  }
}

void BundleCatalogue::list(const BundleMap& manifest, bool variants) {
  if (!variants)
    for (BundleRecord& old : records) {
      old.listed = false;
      old.needs.clear();
    }
  for (auto& [name, needs] : manifest) {
    BundleRecord& bundle = at(name);
    (variants ? bundle.hasVariant : bundle.listed) = true;
    bundle.needs.clear();
    if (!needs) continue;
    bundle.needs.reserve(needs->size());
    for (const std::string& need : *needs) bundle.needs.push_back(&at(need));
  }
  // Steps of two put all older marks below both values that the coming walk uses, so nothing has
  // to be reset.
  mark_ += 2;
  for (BundleRecord& bundle : records) {
    bundle.all.clear();
    bundle.names.clear();
    if (bundle.mark < mark_) walk(bundle, nullptr, [](BundleRecord&) {});
  }
}

// Depth first, in the order of the manifest, without recursion: chains may be long.
template<class Leave> void BundleCatalogue::walk(BundleRecord& from, std::vector<BundleRecord*>* entered, Leave leave) {
  struct Step {
    BundleRecord* bundle;
    size_t next;
  };
  std::vector<Step> way;
  auto enter = [&](BundleRecord& bundle) {
    bundle.mark = mark_;
    if (entered) entered->push_back(&bundle);
    way.push_back({&bundle, 0});
  };
  enter(from);
  while (!way.empty()) {
    auto& [bundle, next] = way.back();
    if (next == bundle->needs.size()) {
      bundle->mark = mark_ + 1;
      leave(*bundle);
      way.pop_back();
    } else if (BundleRecord* need = bundle->needs[next]; need->mark == mark_) {
      eng::error(fmt("the bundles {0} and {1} need each other", bundle->name, need->name));
      // The next need moves into this place, so the position stays as it is.
      bundle->needs.erase(bundle->needs.begin() + ptrdiff_t(next));
    } else {
      // This must happen before enter, whose push_back may move the steps and leave this reference
      // dangling.
      next++;
      if (need->mark < mark_) enter(*need);
    }
  }
}

const std::vector<BundleRecord::Need>& BundleCatalogue::allOf(BundleRecord& bundle) {
  if (!bundle.all.empty()) return bundle.all;
  std::vector<BundleRecord*> entered, left;
  mark_ += 2;
  walk(bundle, &entered, [&](BundleRecord& one) { left.push_back(&one); });

  // Whoever needs a bundle was left after it: all its routes are known when its turn comes.
  std::unordered_map<BundleRecord*, int64_t> routes{{&bundle, 1}};
  // If A needs B and C, and both need D, the bundles are left as D, B, C, A. Going backwards, B
  // and C get 1 route each and D gets 1 + 1 = 2.
  for (size_t i = left.size(); i-- > 0;)
    for (BundleRecord* need : left[i]->needs) routes[need] += routes[left[i]];
  for (size_t i = 1; i <= entered.size(); i++) {
    BundleRecord* one = entered[i % entered.size()];
    bundle.all.push_back({one, routes[one]});
  }
  return bundle.all;
}

const std::vector<std::string>& BundleCatalogue::namesOf(BundleRecord& bundle) {
  if (bundle.names.empty())
    for (auto& need : allOf(bundle)) bundle.names.push_back(need.bundle->name);
  return bundle.names;
}

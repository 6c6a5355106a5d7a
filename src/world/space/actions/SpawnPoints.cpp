/*
 * Turns the point and yaw texts of a record into places and hands them out one at a time, in turn
 * or by drawing. last_ starts as the action's own position, which is what comes out when there are
 * no points. followTrigger reads it as that position too, so it has to be called before the first
 * place is taken.
 */
#include "world/space/actions/SpawnPoints.h"

#include "engine/random.h"
#include "world/space/actionConstants.h"
#include "world/space/actions/ActionEntitiesUtils.h"

SpawnPoints::SpawnPoints(const Text& points, const Text& facings, Vec3 actionPosition) : last_{actionPosition, Quat()} {
  const auto coordinates = ActionEntitiesUtils::numbers<float>(points),
             yaws = ActionEntitiesUtils::numbers<float>(facings);
  // Seven numbers make two points; the odd one is ignored.
  for (size_t i = 0; i < coordinates.size() / 3; i++) {
    const float* point = &coordinates[3 * i];
    places_.push_back({{point[0], point[1], point[2]}, Quat::euler(0, i < yaws.size() ? yaws[i] : 0, 0)});
  }
}

void SpawnPoints::followTrigger(const EntityData& record) {
  if (record.origin_point_type_i != OriginPointType::AtTrigger) return;
  // An action recorded at x 10 but running at x 13 moves a point from 12 to 15.
  const Vec3 shift = last_.position - record.positionInWholeMetres();
  for (Place& place : places_) place.position += shift;
}

std::vector<int32_t> SpawnPoints::eachOf(const Text& ids, const Text& counts) {
  // split keeps empty items, so ids and counts stay aligned: "101,,103" with "2,5,1" gives 101,
  // 101, 103.
  const auto groups = split(ids.view(), ",");
  const List<std::string> sizes(split(counts.view(), ","));
  std::vector<int32_t> each;
  for (size_t i = 0; i < groups.size(); i++)
    if (!groups[i].empty())
      each.insert(each.end(), ActionEntitiesUtils::repeats(parse<int32_t>(sizes[i])), parse<int32_t>(groups[i]));
  return each;
}

int64_t SpawnPoints::shortageFor(const Text& counts) const {
  // Three points for "2,3" give -3 + 5 = 2.
  int64_t shortage = -int64_t(places_.size());
  for (const int32_t count : ActionEntitiesUtils::numbers(counts)) shortage += count;
  return std::max<int64_t>(shortage, 0);
}

SpawnPoints::Place SpawnPoints::next() {
  if (!places_.empty()) last_ = places_[taken_++ % places_.size()];
  return last_;
}

SpawnPoints::Place SpawnPoints::random() {
  if (places_.empty()) return last_;
  // With three points, the first three draws use each once and the fourth starts a new round.
  if (undrawn_.empty()) undrawn_ = places_;
  const auto drawn = undrawn_.begin() + eng::range(0, int32_t(undrawn_.size()));
  last_ = *drawn;
  undrawn_.erase(drawn);
  return last_;
}

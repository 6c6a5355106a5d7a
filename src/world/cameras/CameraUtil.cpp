/*
 * Finds the node a camera follows by default, and fills lists of float places from numbers with
 * commas between them. Both readers hand the same parse to attempt, each with a label that tells
 * where the text came from.
 */
#include "world/cameras/CameraUtil.h"

#include "actor/ACTActor.h"
#include "core/attempt.h"
#include "tables/system/global_params_helper.h"
#include "world/player/PlayerAvatar.h"

DESCRIBE(CameraUtil)

Handle<eng::Node> CameraUtil::GetDefaultCameraTarget() {
  SCRIPTED_STATIC(CameraUtil, GetDefaultCameraTarget);
  const auto player = PlayerAvatar::Player();
  return player && player->actor() ? player->actor()->GetTransform() : nullptr;
}

static void fillPlaces(std::string_view text, const CameraUtil::Places& places) {
  // The numbers are parsed and counted before the first place is written, so a bad item can't
  // leave the places half filled. Numbers beyond the last place are ignored.
  std::vector<float> numbers;
  for (const std::string& item : splitNonEmpty(text, ",")) numbers.push_back(parse<float>(item));
  if (numbers.size() < places.size()) throw FormatError(fmt("{0} numbers are needed: \"{1}\"", places.size(), text));
  for (size_t i = 0; i < places.size(); i++) *places[i] = numbers[i];
}

bool CameraUtil::readNumbers(std::string_view text, const Places& places) {
  return attempt("Camera", [&] { fillPlaces(text, places); });
}
bool CameraUtil::readParam(int32_t id, const Places& places) {
  return attempt(fmt("Camera-GlobalParam({0})", id),
                 [&] { fillPlaces(GameData::global_params_helper::GetGlobalParam(id), places); });
}

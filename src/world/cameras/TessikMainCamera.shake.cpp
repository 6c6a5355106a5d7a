/*
 * Plays one shake at a time and keeps further requests in a list sorted by priority. ShakeCamera
 * starts a shake at once and notes the one it interrupts as a request. DoShaking moves the camera
 * until the time is over or a swing has died away, and endShake then passes the most urgent
 * request to CameraManager if it hasn't lapsed.
 */
#include "world/cameras/TessikMainCamera.h"
#include "engine/time.h"
#include "kernel/Method.h"
#include "tables/system/displayTables.h"
#include "world/cameras/CameraAnimData.h"
#include "world/cameras/CameraManager.h"

// ---- Requests

void TessikMainCamera::SetCurrShakeInfo(int32_t priority, int32_t id, float len, float odds) {
  SCRIPTED(SetCurrShakeInfo, priority, id, len, odds);
  const auto request = make<CameraInfo>();
  request->priority = priority;
  request->key = id;
  request->len = len;
  request->shakeCountOdds = odds;
  request->endTime = eng::realTime() + len;
  // A new request goes behind those of equal priority. As the list is served from its end, the
  // newest of equals plays first: a 3 added to 1, 3, 5 lands just before the 5.
  pendingShakes_.insert(std::ranges::upper_bound(pendingShakes_, priority, {}, &CameraInfo::priority), request);
}

bool TessikMainCamera::IsCanShake(int32_t id) {
  SCRIPTED(IsCanShake, id);
  const auto request = std::ranges::find(pendingShakes_, id, &CameraInfo::key);
  if (request == pendingShakes_.end()) return false;
  if (eng::realTime() < (*request)->endTime) return true;
  // Asking also tidies up: a request whose time is over leaves the list here.
  pendingShakes_.erase(request);
  return false;
}

void TessikMainCamera::ResetCurrShakeInfo() {
  SCRIPTED(ResetCurrShakeInfo);
  pendingShakes_.clear();
}
void TessikMainCamera::forgetShake(int32_t id) {
  std::erase_if(pendingShakes_, [&](const Ref<CameraInfo>& request) { return request->key == id; });
}

// ---- The running one

int32_t TessikMainCamera::CurrPlayShakeId() const {
  GETTER(CurrPlayShakeId);
  return _currPlayShakeId;
}

// The table counts in hundredths of a cycle per second, but only whole cycles count.
static Ref<CameraAnimData> shakeOf(const GameData::camera_anim& row, float pace) {
  const auto shake = make<CameraAnimData>();
  shake->xSwing = std::max(0.f, row.xSwing());
  shake->ySwing = std::max(0.f, row.ySwing());
  shake->zSwing = std::max(0.f, row.zSwing());
  // A table value of 250 gives 2 cycles, which a pace of 0.5 turns into 1; values from 0 to 99
  // give 0.
  shake->xRate = pace * float(row.xRate() / 100);
  shake->yRate = pace * float(row.yRate() / 100);
  shake->zRate = pace * float(row.zRate() / 100);
  shake->xRateA = row.xRateA();
  shake->yRateA = row.yRateA();
  shake->zRateA = row.zRateA();
  shake->attenuateOddsX = row.attenuateOddsX();
  shake->attenuateOddsY = row.attenuateOddsY();
  shake->attenuateOddsZ = row.attenuateOddsZ();
  return shake;
}

void TessikMainCamera::ShakeCamera(int32_t id, float length, float durative) {
  SCRIPTED(ShakeCamera, id, length, durative);
  const Ref<GameData::camera_anim> row = GameData::camera_anim::table[id];
  // Each run gets its own copy, because DoShaking wears the swings down in place.
  const Ref<CameraAnimData> shake = shakeOf(*row, std::min(durative, 1.f));
  if (isShaking && _currPlayShakeId > 0) {
    // Older requests for this id go first, so that it is noted once and not twice.
    forgetShake(_currPlayShakeId);
    SetCurrShakeInfo(row->priority(), _currPlayShakeId, dTime, _shakeDuration > 0 ? dTime / _shakeDuration : 1);
  }
  _shakeData = shake;
  _shakeStartTime = eng::realTimeD();
  _shakeDuration = length;
  dTime = 0;
  shakeOffset_ = {};
  // A cycle runs out to one end, across to the other and back, which is 4 swings of way. A swing
  // of 0.1 at 2 cycles a second needs a speed of 0.8.
  shakeSpeed_ = Vec3(shake->xRate, shake->yRate, shake->zRate) * Vec3(shake->xSwing, shake->ySwing, shake->zSwing) *
                Vec3(row->xDir(), row->yDir(), row->zDir()) * 4;
  _currPlayShakeId = id;
  isShaking = true;
}

void TessikMainCamera::ResetShakeInfo() {
  SCRIPTED(ResetShakeInfo);
  isShaking = false;
  shakeOffset_ = {};
}

void TessikMainCamera::endShake() {
  ResetShakeInfo();
  forgetShake(std::exchange(_currPlayShakeId, 0));
  if (pendingShakes_.empty()) return;
  // The copied Ref keeps the request alive even when it is taken off the list during the calls
  // below.
  const Ref<CameraInfo> next = pendingShakes_.back();
  if (IsCanShake(next->key)) CameraManager::GetInstance()->ShakeCamera(next->key, next->len, next->shakeCountOdds);
}

static bool diesAway(float& swing, float decay) {
  swing *= decay;
  // A swing of 0 means an axis that doesn't take part, and it must not end the shake for the
  // others.
  return swing != 0 && swing <= 0.001f;
}

// What has passed an end of the swing comes back from it.
static void bounce(float& offset, float& speed, float swing) {
  // After 4 swings offset and direction repeat, so whole cycles can be dropped and the loop turns
  // at most twice, even after a very long frame. With a swing of 1, an offset of 1.5 comes back to
  // 0.5 with the speed reversed.
  offset = swing > 0 && std::isfinite(offset) ? std::fmod(offset, 4 * swing) : 0;
  while (std::abs(offset) > swing) {
    speed = -speed;
    offset = std::copysign(2 * swing, offset) - offset;
  }
}

void TessikMainCamera::DoShaking() {
  SCRIPTED(DoShaking);
  CameraAnimData& shake = *_shakeData;
  dTime = float(eng::realTimeD() - _shakeStartTime);
  if (dTime > _shakeDuration || diesAway(shake.ySwing, shake.attenuateOddsY) ||
      diesAway(shake.xSwing, shake.attenuateOddsX) || diesAway(shake.zSwing, shake.attenuateOddsZ))
    return endShake();
  shake.UpdateSpeed(shakeSpeed_.x, shakeSpeed_.y, shakeSpeed_.z, dTime);
  shakeOffset_ += shakeSpeed_ * eng::delta();
  bounce(shakeOffset_.x, shakeSpeed_.x, shake.xSwing);
  bounce(shakeOffset_.y, shakeSpeed_.y, shake.ySwing);
  bounce(shakeOffset_.z, shakeSpeed_.z, shake.zSwing);
  node().moveOwn(shakeOffset_);
}

/*
 * Shows, places, colours and hides one mark on the ground while the player aims. CreateGameObject
 * starts the loading, while Active and Update write what is wanted into fields and apply it only
 * if the object is there. When it arrives, OnLoaded runs the same steps from those fields, so it
 * doesn't matter whether the first play comes before or after the loading. _showFlag and
 * _canPlayFlag carry visibility and colour across that gap. The circle follows the player, while
 * the special mark may also stand at the touch point and turns towards it.
 */
#include "combat/targeting/SkillPreviewFX.h"

#include "actor/ACTActor.h"
#include "actor/data/ACTDataVisualFX.h"
#include "actor/data/ACTRunTimeData.h"
#include "actor/data/assetPaths.h"
#include "combat/movement/PlayerFollowingComponent.h"
#include "combat/targeting/groundMarks.h"
#include "core/time/TimerHeap.h"
#include "engine/world/Renderer.h"
#include "world/player/PlayerAvatar.h"

DESCRIBE(SkillPreviewFX, SkillPreviewFXCircle, SkillPreviewFXSpecial)

static Handle<ACTActor> aimingModel() {
  const auto player = PlayerAvatar::Player();
  return player ? player->actor() : nullptr;
}

SkillPreviewFX::SkillPreviewFX(int32_t fxId, eng::Node* parent) : _fxId(fxId), _parentGo(parent) {}

void SkillPreviewFX::made() {
  _path = GetPath();
  SCRIPTED_MADE();
}

int32_t SkillPreviewFX::GetFxId() const {
  SCRIPTED(GetFxId);
  return _fxId;
}

std::string SkillPreviewFX::GetPath() const {
  SCRIPTED(GetPath);
  const auto data = ACTRunTimeData::GetVisualFXData(_fxId);
  return data ? transformPath(data->Perfabs_H_Name) : "";
}

std::string SkillPreviewFX::transformPath(const std::string& srcPath) const {
  SCRIPTED(transformPath, srcPath);
  return withoutProjectPrefix(srcPath);
}

void SkillPreviewFX::load(const Callback<void(eng::Node*)>& onLoaded) {
  // Without a path no object ever comes, and the later steps stop at their tests of _fx.
  if (_path.empty()) return;
  _fx.load(_path, [onLoaded](eng::Node* arrived) {
    if (arrived) onLoaded(arrived);
  });
}

bool SkillPreviewFX::adopt(eng::Node* arrived) {
  arrived->parent(_parentGo.get(), false);
  // The preview may have been stopped, or the player's model lost, while the object was loading.
  if (!aimingModel() || !_showFlag) StopFx();
  // A stopped preview with a model present still gives true, so its object is set up while hidden.
  return bool(aimingModel());
}

void SkillPreviewFX::Update(Vec3 touchPosition, bool canPlayFlag, bool flagCanPlaySkillByOutside) {
  SCRIPTED(Update, touchPosition, canPlayFlag, flagCanPlaySkillByOutside);
  // The base only notes the point and the colour flag; what the last flag means for visibility is
  // up to the subclasses.
  _touchPosition = touchPosition;
  canPlay(canPlayFlag);
}

void SkillPreviewFX::ShowGameObject() {
  SCRIPTED(ShowGameObject);
  _showFlag = true;
  if (_fx) _fx->active(true);
}

void SkillPreviewFX::StopFx() {
  SCRIPTED(StopFx);
  // Noted even without an object, so that adopt hides one that arrives after the stop.
  _showFlag = false;
  if (_fx) _fx->active(false);
}

void SkillPreviewFX::AddFollowingComponent() {
  SCRIPTED(AddFollowingComponent);
  if (!_fx) return;
  // The object is reused from play to play, so the component is kept and only switched on and off.
  const auto following = _fx->getOrAdd<PlayerFollowingComponent>();
  following->offset = kAboveGround;
  // SkillPreviewFXSpecial turns the object itself in UpdateRotation.
  following->needRotation = false;
  following->enabled(true);
}

void SkillPreviewFX::RemoveFollowingComponent() {
  SCRIPTED(RemoveFollowingComponent);
  if (const auto following = _fx ? _fx->get<PlayerFollowingComponent>() : nullptr) following->enabled(false);
}

void SkillPreviewFX::InitMaterial() {
  SCRIPTED(InitMaterial);
  if (const auto renderer = _fx ? _fx->get<eng::MeshRenderer>() : nullptr) _material = renderer->own();
  // Needed after the material is fetched: a change of _canPlayFlag before that had nothing to
  // colour.
  UpdateColor();
}

void SkillPreviewFX::canPlay(bool flag) {
  if (std::exchange(_canPlayFlag, flag) != flag) UpdateColor();
}

void SkillPreviewFX::UpdateColor() {
  SCRIPTED(UpdateColor);
  tint(COLOR_CAN_PLAY);
}

void SkillPreviewFX::tint(Color whenCastable) const {
  if (_material) _material->set("_TintColor", _canPlayFlag ? whenCastable : COLOR_CAN_NOT_PLAY);
}

void SkillPreviewFX::AddTimer() {
  SCRIPTED(AddTimer);
  // A new play gets its full time; a timer left from the last one would hide the mark too early.
  DelTimer();
  // 1.5 s becomes 1500 ms. With a duration of 0 or less there is no timer, and the mark stays
  // until something else hides it.
  if (_duration > 0)
    _timerId = TimerHeap::AddTimer(timerMs(_duration * 1000), 0, bind(this, &SkillPreviewFX::OnTimeOut));
}

void SkillPreviewFX::DelTimer() {
  SCRIPTED(DelTimer);
  TimerHeap::DelTimer(std::exchange(_timerId, 0));
}

void SkillPreviewFX::OnTimeOut() {
  SCRIPTED(OnTimeOut);
  StopFx();
  // The timer has run out, so its id is forgotten and a later DelTimer can't pass on an old one.
  _timerId = 0;
}

// ---- the circle

void SkillPreviewFXCircle::CreateGameObject() {
  SCRIPTED(CreateGameObject);
  _showFlag = true;
  load(bind(this, &SkillPreviewFXCircle::OnLoaded));
}

void SkillPreviewFXCircle::OnLoaded(eng::Node* obj) {
  SCRIPTED(OnLoaded, obj);
  if (adopt(obj)) setUp();
}

void SkillPreviewFXCircle::Active(bool canPlayFlag, float skillPreRange, float duration) {
  SCRIPTED(Active, canPlayFlag, skillPreRange, duration);
  canPlay(canPlayFlag);
  _skillPreRange = skillPreRange;
  _duration = duration;
  ShowGameObject();
  // If the object is still loading, OnLoaded calls setUp with the values noted here.
  if (_fx) setUp();
}

void SkillPreviewFXCircle::setUp() {
  AddFollowingComponent();
  UpdateScale();
  InitMaterial();
  // The time starts once the object is there, so loading takes nothing from it.
  AddTimer();
}

void SkillPreviewFXCircle::UpdateScale() {
  SCRIPTED(UpdateScale);
  // The sign is only a switch: -8 gives a scale of 8, like 8, but lets UpdateShowOpportunity hide
  // the circle.
  if (_fx) _fx->localScale(Vec3::one * std::abs(_skillPreRange));
}

void SkillPreviewFXCircle::Update(Vec3 touchPosition, bool canPlayFlag, bool flagCanPlaySkillByOutside) {
  SCRIPTED(Update, touchPosition, canPlayFlag, flagCanPlaySkillByOutside);
  SkillPreviewFX::Update(touchPosition, canPlayFlag, flagCanPlaySkillByOutside);
  UpdateShowOpportunity(flagCanPlaySkillByOutside);
}

void SkillPreviewFXCircle::UpdateShowOpportunity(bool flagCanPlaySkillByOutside) {
  SCRIPTED(UpdateShowOpportunity, flagCanPlaySkillByOutside);
  // It only hides. If the flag falls back to false, the circle stays away until the next Active.
  if (flagCanPlaySkillByOutside && _skillPreRange < 0) StopFx();
}

// ---- the others

void SkillPreviewFXSpecial::CreateGameObject() {
  SCRIPTED(CreateGameObject);
  _showFlag = true;
  load(bind(this, &SkillPreviewFXSpecial::OnLoaded));
}

void SkillPreviewFXSpecial::OnLoaded(eng::Node* obj) {
  SCRIPTED(OnLoaded, obj);
  if (!adopt(obj)) return;
  // CreateGameObject asks for showing without regard to the opportunity, so this is tested on
  // arrival: a mark for AFTER_CASTING_SKILL stays hidden while the flag is false.
  if (!CheckShowOpportunity()) StopFx();
  InitMaterial();
  OnInitGameObject();
}

void SkillPreviewFXSpecial::Active(bool canPlayFlag, int32_t type, float scaleX, float scaleY, int32_t opportunity,
                                   Vec3 touchPosition, float duration) {
  SCRIPTED(Active, canPlayFlag, type, scaleX, scaleY, opportunity, touchPosition, duration);
  canPlay(canPlayFlag);
  _type = type;
  _scaleX = scaleX;
  _scaleY = scaleY;
  _opportunity = opportunity;
  _touchPosition = touchPosition;
  _duration = duration;
  // Reset before showIfDue, so that each play starts as not yet castable: BEFORE_CASTING_SKILL
  // shows at once, AFTER_CASTING_SKILL waits for an Update that brings true.
  _flagCanPlaySkillByOutside = false;
  showIfDue();
  if (!_fx) return;
  InitMaterial();
  OnInitGameObject();
}

void SkillPreviewFXSpecial::OnInitGameObject() {
  SCRIPTED(OnInitGameObject);
  // One object can serve both types in turn. At a touch point the following must be off, or it
  // would compete with UpdatePosition for the place.
  if (_type == SkillPreviewFXSpecialType::BASE_ON_PLAYER)
    AddFollowingComponent();
  else
    RemoveFollowingComponent();
  UpdateSale();
  UpdatePosition();
  UpdateRotation();
  AddTimer();
}

void SkillPreviewFXSpecial::Update(Vec3 touchPosition, bool canPlayFlag, bool flagCanPlaySkillByOutside) {
  SCRIPTED(Update, touchPosition, canPlayFlag, flagCanPlaySkillByOutside);
  SkillPreviewFX::Update(touchPosition, canPlayFlag, flagCanPlaySkillByOutside);
  UpdatePosition();
  UpdateRotation();
  UpdateShowOpportunity(flagCanPlaySkillByOutside);
}

void SkillPreviewFXSpecial::UpdateShowOpportunity(bool flagCanPlaySkillByOutside) {
  SCRIPTED(UpdateShowOpportunity, flagCanPlaySkillByOutside);
  // Acts only when the flag changes. Doing it at each Update would bring back a mark that its
  // timer has already hidden.
  if (std::exchange(_flagCanPlaySkillByOutside, flagCanPlaySkillByOutside) != flagCanPlaySkillByOutside) showIfDue();
}

bool SkillPreviewFXSpecial::CheckShowOpportunity() const {
  SCRIPTED(CheckShowOpportunity);
  switch (_opportunity) {
    case SkillPreviewFXShowOpportunity::ALL_TIME: return true;
    case SkillPreviewFXShowOpportunity::BEFORE_CASTING_SKILL: return !_flagCanPlaySkillByOutside;
    case SkillPreviewFXShowOpportunity::AFTER_CASTING_SKILL: return _flagCanPlaySkillByOutside;
    // An unknown opportunity never shows the mark.
    default: return false;
  }
}

void SkillPreviewFXSpecial::showIfDue() {
  if (CheckShowOpportunity())
    ShowGameObject();
  else
    StopFx();
}

void SkillPreviewFXSpecial::UpdateColor() {
  SCRIPTED(UpdateColor);
  // The name means this class's own blue, which hides the base's; without this override the base's
  // method would use the other one.
  tint(COLOR_CAN_PLAY);
}
void SkillPreviewFXSpecial::UpdateSale() {
  SCRIPTED(UpdateSale);
  // Length lies along z, the way the mark faces, and width along x: a scaleX of 6 and a scaleY of
  // 2 give (2, 1, 6).
  if (_fx) _fx->localScale({_scaleY, 1, _scaleX});
}

void SkillPreviewFXSpecial::UpdatePosition() {
  SCRIPTED(UpdatePosition);
  // At the player the following component does the placing, so only the other type is moved here.
  if (_fx && _type == SkillPreviewFXSpecialType::BASE_ON_TOUCH_POINT) _fx->pos(_touchPosition + kAboveGround);
}

void SkillPreviewFXSpecial::UpdateRotation() {
  SCRIPTED(UpdateRotation);
  // The direction runs from the player's model and not from the mark, so a mark at the touch point
  // faces away from the player. Height is left out to keep it level.
  if (_fx && aimingModel()) _fx->forward(normalise((_touchPosition - aimingModel()->position()).flat()));
}

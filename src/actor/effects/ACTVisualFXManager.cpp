/*
 * Grants effects within a budget, steps them and keeps finished ones for reuse. An effect enters
 * through start, which puts it in the list, the guid table and, for a skill, the skill count;
 * OnUpdate steps it, and removeEnded takes it out of all three and returns it to the pool. The
 * table holds plain pointers, and the references in the list keep their effects alive, so an
 * effect has to leave both together.
 */
#include "actor/effects/ACTVisualFXManager.h"

#include "actor/ACTSystemDriver.h"
#include "engine/system/Console.h"
#include "kernel/Method.h"

DESCRIBE(ACTVisualFXManager)

Found<ACTVisualFXManager> ACTVisualFXManager::GetInstance() {
  SCRIPTED_STATIC(ACTVisualFXManager, GetInstance);
  return Instance();
}

// ---- The budget

// A skill's effect has a share of its own, which the other effects can't use up.
bool ACTVisualFXManager::GrantAuthorization(int32_t priority, int32_t type) const {
  SCRIPTED(GrantAuthorization, priority, type);
  if (priority == VisualFXPriority::H) return true;
  const int32_t level = std::clamp(ACTSystemDriver::CurVisualQuality, VisualFXQuality::L, VisualFXQuality::H);
  const int32_t skillLimit = 7 * level, liveLimit = 10 * level;
  // At level 2 the limits are 14 and 20. With 25 live effects a skill effect still starts while
  // fewer than 14 of them are skill effects; from 14 on it needs room under the 20 like the
  // others.
  return (type == FxType::SKILL_FX && _skillFxCount < skillLimit) || int32_t(_visualFXList.size()) < liveLimit;
}

int32_t ACTVisualFXManager::skillFxCount() const {
  GETTER(skillFxCount);
  return _skillFxCount;
}

std::vector<Ref<ACTVisualFx>> ACTVisualFXManager::visualFXList() const {
  GETTER(visualFXList);
  return _visualFXList;
}

// ---- From the request to the pool

Ref<ACTVisualFx> ACTVisualFXManager::start(Request request, int32_t kind, const Type& type) {
  // A refusal comes before the pool, the guid counter or the counts are touched.
  if (!GrantAuthorization(request.priority, request.budgetClass)) return nullptr;
  auto& idle = _visualPool[kind];
  if (idle.empty()) idle.push_back(cast<ACTVisualFx>(type.make()));
  const Ref<ACTVisualFx> effect = std::move(idle.front());
  idle.pop_front();

  // Objects are reused, but each start takes a new number, so a guid kept from an earlier run
  // doesn't reach the present one.
  effect->guid = ++_guidPoint;
  effect->fxType = kind;
  effect->budgetClass = request.budgetClass;
  effect->priority = request.priority;
  effect->duration = request.duration;
  effect->perfabName = std::move(request.perfabName);
  _visualFXList.push_back(effect);
  _visualFXDic[effect->guid] = effect.get();
  if (request.budgetClass == FxType::SKILL_FX) _skillFxCount++;
  return effect;
}

// The action of an arrival may start effects, stop them, or end them all.
void ACTVisualFXManager::OnUpdate() {
  SCRIPTED(OnUpdate);
  int32_t starts = ACTIVE_LIMIT_PER_FRAME;
  // Going backwards leaves effects that an action appends behind the index, so they wait for the
  // next update.
  for (size_t i = _visualFXList.size(); i-- > 0;) {
    // An action that ends effects may have shortened the list below the index.
    if (i >= _visualFXList.size()) continue;
    const Ref<ACTVisualFx> effect = _visualFXList[i];
    // With a limit of 2 the third ready effect waits for a later update. Priority H is tested
    // before the count goes down and so uses up none of it.
    if (effect->IsReady() && effect->priority != VisualFXPriority::H && --starts < 0) continue;
    try {
      effect->Update();
    } catch (const std::exception&) {
      eng::printCurrentError("an effect");  // the older ones still get their step
    }
  }
  removeEnded();
}

void ACTVisualFXManager::ReleaseACTVisualFx() {
  SCRIPTED(ReleaseACTVisualFx);
  // The loop walks a copy, so a Stop that leads to changes in the list can't disturb it.
  for (const Ref<ACTVisualFx>& effect : visualFXList()) effect->Stop();
  removeEnded();
}

void ACTVisualFXManager::removeEnded() {
  std::vector<Ref<ACTVisualFx>> ended;
  std::erase_if(_visualFXList, [&](const Ref<ACTVisualFx>& effect) {
    if (effect->state() != ACTVisualFXPlayState::ENDED) return false;
    ended.push_back(effect);
    return true;
  });
  for (const Ref<ACTVisualFx>& effect : ended) ReturnToPool(effect);
}

void ACTVisualFXManager::ReturnToPool(const Ref<ACTVisualFx>& visualFx) {
  // The guid and the budget class are read before Reset and fxType after it, so Reset must leave
  // fxType as it is, or the object lands in the wrong pool.
  _visualFXDic.erase(visualFx->guid);
  if (visualFx->budgetClass == FxType::SKILL_FX) _skillFxCount--;
  visualFx->Reset();
  _visualPool[visualFx->fxType].push_back(visualFx);
}

// ---- By guid

ACTVisualFx* ACTVisualFXManager::live(uint32_t guid) const {
  // A stopped effect is still found, and still counts against the budget, until removeEnded has
  // taken it out.
  const auto found = _visualFXDic.find(guid);
  return found == _visualFXDic.end() ? nullptr : found->second;
}

void ACTVisualFXManager::StopVisualFX(uint32_t guid) {
  SCRIPTED(StopVisualFX, guid);
  if (ACTVisualFx* effect = live(guid)) effect->Stop();
}

void ACTVisualFXManager::StopVisualFx2(int32_t mainID, int32_t eventIdx, const Guids& guidSet) {
  SCRIPTED(StopVisualFx2, mainID, eventIdx, guidSet);
  // Only the caller's guids are searched, so the same event played by another actor goes on.
  for (const uint32_t guid : guidSet)
    if (ACTVisualFx* effect = live(guid); effect && effect->mainID == mainID && effect->eventIdx == eventIdx)
      effect->Stop();
}

void ACTVisualFXManager::ChangeVisualFx(uint32_t guid, float height, float scale) {
  SCRIPTED(ChangeVisualFx, guid, height, scale);
  ACTVisualFx* effect = live(guid);
  if (!effect) return;
  // The height replaces the whole local position and isn't added to it, so repeated calls don't
  // pile up.
  effect->localPosition({0, height, 0});
  effect->fx_scale(scale);
}

void ACTVisualFXManager::ChangeVisualFXVisible(uint32_t guid, bool visible) {
  SCRIPTED(ChangeVisualFXVisible, guid, visible);
  if (ACTVisualFx* effect = live(guid)) effect->ChangeVisible(visible);
}

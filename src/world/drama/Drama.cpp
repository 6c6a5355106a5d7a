/*
 * Plays a drama, which is a list of actions with marks to jump to. Start hooks OnUpdate into the
 * driver, and each update looks up the keyword of the current action in a table, runs the matching
 * method and moves the position on. Sleeps, awaited events and loading hold the list back while
 * the state and clock are kept here. Reaching the end, or an End action, leads to Stop, which
 * unhooks the drama and tells the manager.
 */
#include "world/drama/Drama.h"

#include "core/log/LoggerHelper.h"
#include "engine/time.h"
#include "events/CGEvent.h"
#include "events/EventDispatcher.h"
#include "kernel/format.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "world/drama/DramaDriver.h"
#include "world/drama/DramaJudgment.h"
#include "world/drama/DramaManager.h"
#include "world/drama/DramaUtils.h"

DESCRIBE(Drama)
OPEN_NEW(Drama, int32_t, const std::string&);

namespace {
// So large that adding the drama's clock doesn't change it, yet far enough below the float maximum
// that the sum can't overflow. A wait with this limit doesn't run out.
constexpr float kEndlessWait = 3.4028234e35f;

struct DramaKeyword {
  std::string_view name;
  void (Drama::*run)(const DramaAction&);
};
// Script text must match a name here exactly. A new keyword needs a row, or ExecuteAction logs it
// as an error; marks are handled before the lookup.
constexpr DramaKeyword kDramaKeywords[] = {
    {"Sleep", &Drama::Sleep},
    {"WaitingEvent", &Drama::WaitingEvent},
    {"Goto", &Drama::Goto},
    {"Judge", &Drama::Judge},
    {"End", &Drama::End},
    {"PreloadAssets", &Drama::PreloadAssets},
    {"CreateEntity", &Drama::CreateEntity},
    {"DestroyEntity", &Drama::DestroyEntity},
    {"DestroyEntities", &Drama::DestroyEntities},
    {"TeleportEntity", &Drama::TeleportEntity},
    {"RotateEntity", &Drama::RotateEntity},
    {"SetAttr", &Drama::SetAttr},
    {"MoveTo", &Drama::MoveTo},
    {"MoveToAndForward", &Drama::MoveToAndForward},
    {"PlaySkill", &Drama::PlaySkill},
    {"PlayAction", &Drama::PlayAction},
    {"PlayTalk", &Drama::PlayTalk},
    {"AddBuff", &Drama::AddBuff},
    {"RemoveBuff", &Drama::RemoveBuff},
    {"ShakeCamera", &Drama::ShakeCamera},
    {"RotateCamera", &Drama::RotateCamera},
    {"MoveCamera", &Drama::MoveCamera},
    {"CameraLookAt", &Drama::CameraLookAt},
    {"ChangeCameraFov", &Drama::ChangeCameraFov},
    {"PlayCameraAnimation", &Drama::PlayCameraAnimation},
    {"RecoverCamera", &Drama::RecoverCamera},
    {"ChangeMainCameraFarClipPlane", &Drama::ChangeMainCameraFarClipPlane},
    {"OpenOrCloseSceneFog", &Drama::OpenOrCloseSceneFog},
    {"ChangeSceneFogEffect", &Drama::ChangeSceneFogEffect},
    {"ShowPanel", &Drama::ShowPanel},
    {"PlayVisualFX", &Drama::PlayVisualFX},
    {"PlaySound", &Drama::PlaySound},
    {"PlayMusic", &Drama::PlayMusic},
    {"HideBossIntroduce", &Drama::HideBossIntroduce},
    {"ExAction", &Drama::ExAction},
};
}  // namespace

Drama::Drama(int32_t id, const std::string& dramaName) : id(id), name(dramaName) {
  const auto data = DramaDataPool::GetDramaData(dramaName);
  _actions = data->actions;
  _marks = data->marks;
}

void Drama::Start(const Ref<DramaLoader>& loader, const Text& mark) {
  SCRIPTED(Start, loader, mark);
  // A drama that is running or loading ignores a second start.
  if (_state != DramaState::IDLE) return;
  Reset();
  markName = mark.str();
  dramaKey = name + markName;
  if (markName.empty())
    _curActionPos = 0;
  else
    SetCurActionPos(markName);
  _loader = loader;
  DramaDriver::Instance()->onUpdate.push_back(bind(Ref<Drama>(this), &Drama::OnUpdate));
  _state = DramaState::RUNNING;
  // Runs the first action at once instead of in the next frame. The state must already be RUNNING,
  // since the loop checks it.
  OnUpdate();
}

void Drama::Stop() {
  SCRIPTED(Stop);
  // Loading doesn't count as running, so a stop has no effect during it.
  if (!running()) return;
  // The driver's callback may hold the last reference. This one keeps the drama alive until the
  // manager has been told.
  const Ref<Drama> alive = this;
  Clear();
  DramaManager::GetInstance()->DramaOnEnd(this);
}

void Drama::Clear() {
  SCRIPTED(Clear);
  const Ref<Drama> alive = this;
  _state = DramaState::IDLE;
  _loader = nullptr;
  // Finds the entry by comparison, so the object and method bound here must be the same as in
  // Start.
  if (const auto driver = DramaDriver::Instance()) std::erase(driver->onUpdate, bind(alive, &Drama::OnUpdate));
}

void Drama::SkipDrama() {
  SCRIPTED(SkipDrama);
  if (!running() || _onEnd) return;
  const Ref<Drama> alive = this;
  // Drops a sleep or an awaited event, which would otherwise hold back the actions after the End.
  // The position is left alone, as the search below starts from it.
  Reset();
  // The search begins behind the current action, so an End that is just due has to be tested for
  // separately.
  const int32_t target = isAt(_curActionPos, "End") ? _curActionPos : GetNextEndPos();
  if (target == 0) {
    LoggerHelper::Error(fmt("无法跳过，因当前剧情配置错误，没有对应的End指令。剧情key为: {0}", dramaKey));
    return;
  }
  _curActionPos = target;
  End((*_actions)[target]);
  // Does what OnUpdate does after an action. With End at 7 and its mark at 8, End moves to 8 and
  // this goes to 9, the first action of the closing part.
  _curActionPos++;
}

bool Drama::running() const {
  GETTER(running);
  return _state == DramaState::RUNNING;
}
bool Drama::CanRemove() const {
  SCRIPTED(CanRemove);
  return _state == DramaState::IDLE;
}

void Drama::AddWaitEvent(const std::string& eventName, const std::string& eventValue) {
  SCRIPTED(AddWaitEvent, eventName, eventValue);
  // There is one slot for a wait, so a new one replaces the old.
  _waitingEvent = Wait{eventName, eventValue, _pastTime + kEndlessWait};
}

void Drama::TriggerWaitEvent(const std::string& eventName, const std::string& eventValue) {
  SCRIPTED(TriggerWaitEvent, eventName, eventValue);
  // Name and value must both match the awaited event; otherwise the drama goes on waiting.
  if (!_waitingEvent || _waitingEvent->eventName != eventName || _waitingEvent->eventValue != eventValue) return;
  _waitingEvent.reset();
  OnUpdate();
}

void Drama::HideCGDialog() {
  SCRIPTED(HideCGDialog);
  EventDispatcher::TriggerEvent(CGEvent::HIDE_DIALOG);
}

void Drama::OnUpdate() {
  SCRIPTED(OnUpdate);
  // While the manager blocks updates the clock stands still too, so sleeps and time limits don't
  // run down.
  if (DramaManager::GetInstance()->isBlockingUpdate) return;
  const Ref<Drama> alive = this;
  _pastTime += eng::delta();
  // A loop of marks and judgements goes on in the next frame, so that it can't freeze the client.
  for (int32_t left = length(); left > 0 && _curActionPos < length() && running() && !isHeldBack(); left--) {
    const DramaAction action = (*_actions)[_curActionPos];
    const std::string keyword = keywordOf(action);
    runningPos = _curActionPos;
    runningActionName = keyword;
    ExecuteAction(action);
    // Comes after the action, so a Goto to a mark at 5 goes on at 6.
    _curActionPos++;
    // Judgements and marks let the next action run in the same frame; after other keywords the
    // list waits for the next update.
    if (keyword != "Judge" && !DramaConfig::IsMark(keyword)) break;
  }
  if (_curActionPos >= length()) Stop();
}

void Drama::ExecuteAction(const DramaAction& action) {
  SCRIPTED(ExecuteAction, action);
  const std::string keyword = keywordOf(action);
  if (DramaConfig::IsMark(keyword)) {
    // A mark reached in the closing part is the end of that part. End steps over the mark that
    // opens it, so that one doesn't stop the drama.
    if (_onEnd) Stop();
    return;
  }
  const auto failure = [&] { return fmt("ExecuteAction Error in: {0}:{1} pos:{2}", name, keyword, _curActionPos); };
  const auto known = std::ranges::find(kDramaKeywords, keyword, &DramaKeyword::name);
  if (known == std::end(kDramaKeywords)) {
    LoggerHelper::Error(failure());
    return;
  }
  try {
    (this->*known->run)(action);
  } catch (const std::exception&) {
    // A failed action is logged and the list goes on with the next one.
    LoggerHelper::Error(failure() + " ex:" + describeCurrentError());
  }
}

bool Drama::ExecuteConditions(const std::string& text) {
  SCRIPTED(ExecuteConditions, text);
  const auto conditions = split(text, ";");
  // No conditions at all count as fulfilled.
  if (conditions[0].empty()) return true;
  return std::ranges::all_of(conditions, [](const std::string& condition) {
    const auto parts = split(condition, ":");
    const bool isNegated = contains(parts[0], "!");
    // For !A:1 it asks for A with the value 1 and wants the answer false. A condition without a
    // colon gets an empty value.
    return DramaJudgment::ExecuteCondition(replace(parts[0], "!", ""), parts.size() > 1 ? parts[1] : "") != isNegated;
  });
}

// ---- Keywords of the flow

void Drama::Sleep(const DramaAction& action) {
  SCRIPTED(Sleep, action);
  // The script gives milliseconds: 1500 at clock time 2 sleeps until 3.5.
  _sleepEndTime = _pastTime + float(numberOf<int32_t>(action, 1)) / 1000;
}

void Drama::WaitingEvent(const DramaAction& action) {
  SCRIPTED(WaitingEvent, action);
  const bool hasLimit = action->entries.has(std::string(DramaConfig::TAG_ARG3));
  // The limit in argument 3 is optional. When it runs out, the drama goes on as if the event had
  // come.
  const float seconds = hasLimit ? numberOf<float>(action, 3) / 1000 : kEndlessWait;
  _waitingEvent = Wait{argumentOf(action, 1), argumentOf(action, 2), _pastTime + seconds};
}

void Drama::Goto(const DramaAction& action) {
  SCRIPTED(Goto, action);
  SetCurActionPos(argumentOf(action, 1));
}

void Drama::Judge(const DramaAction& action) {
  SCRIPTED(Judge, action);
  const std::string whenTrue = argumentOf(action, 2), whenFalse = argumentOf(action, 3);
  const auto branch = DramaUtils::StringToActions(ExecuteConditions(argumentOf(action, 1)) ? whenTrue : whenFalse);
  // The whole branch runs within this call. A Sleep or WaitingEvent in it doesn't delay the rest
  // of the branch, only the main list afterwards.
  for (size_t i = 0; i < branch->size(); i++) ExecuteAction(DramaAction((*branch)[i]));
}

void Drama::End(const DramaAction& action) {
  SCRIPTED(End, action);
  // Without a closing part right behind it, End stops the drama at once.
  if (!isAt(_curActionPos + 1, DramaConfig::MARK_ON_END)) return Stop();
  _onEnd = true;
  _curActionPos++;
}

void Drama::PreloadAssets(const DramaAction& action) {
  SCRIPTED(PreloadAssets, action);
  if (!running()) return;
  // Set before Load, because the completion may come during that call and would then be
  // overwritten.
  _state = DramaState::LOADING;
  try {
    _loader->Load(name, markName, bind(this, &Drama::OnDramaLoaded));
  } catch (...) {
    OnDramaLoaded();  // no completion will come
    throw;
  }
}

void Drama::OnDramaLoaded() {
  // A completion that arrives after Clear must not set an idle drama running again.
  if (_state == DramaState::LOADING) _state = DramaState::RUNNING;
}

// ---- Position and clock

void Drama::Reset() {
  _onEnd = false;
  _pastTime = _sleepEndTime = 0;
  _waitingEvent.reset();
}

void Drama::SetCurActionPos(const std::string& mark) {
  // An unknown mark is logged and leaves the position as it was, so a Goto then simply falls
  // through to the next action.
  if (const int32_t* position = _marks->entries.tryGet(mark))
    _curActionPos = *position;
  else
    LoggerHelper::Error("DramaError markName:[" + mark + "] doesn't exsit in " + name);
}

int32_t Drama::GetNextEndPos() const {
  for (int32_t position = _curActionPos + 1; position < length(); position++)
    if (isAt(position, "End")) return position;
  LoggerHelper::Error(fmt("当前剧情配置错误，没有对应的End指令。剧情key为: {0}", dramaKey));
  // 0 can't be a real find, as the search starts at 1 or later.
  return 0;
}

bool Drama::isAt(int32_t position, std::string_view keyword) const {
  // A position past the end gives false, so End may ask about the next action even when it is the
  // last.
  return position < length() && keywordOf((*_actions)[position]) == keyword;
}

bool Drama::isHeldBack() {
  // An expired wait is dropped here: one set at 3 with a limit of 2 seconds ends at 5. A sleep may
  // still hold the list back after that.
  if (_waitingEvent && _waitingEvent->waitingTime <= _pastTime) _waitingEvent.reset();
  return _waitingEvent || _pastTime < _sleepEndTime;
}

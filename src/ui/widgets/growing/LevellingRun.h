#pragma once
#include "ui/kit/KContainer.h"

// The automatic levelling of a wing, a pet or a heart lock: a tap on the button feeds material piece by piece, and only
// the number used goes to the server, once for each level. The answer begins the next round. A second tap, a refusal, a
// hidden view and an empty stock end it; then nothing more is spent. Who starts it again waits for the answer to what
// has been sent. It is a member of the view:
//
//   LevellingRun run_{this, {.use = bind(this, &WingView::use),       moves experience and held count on by some pieces
//                            .send = bind(this, &WingView::send),     asks the server to take so many
//                            .show = bind(this, &WingView::showRun)}};  the button's label
//   void WingView::OnClickAutoUpgradeBtn() {
//     if (!run_.tap(chosenMaterial())) TessikUtils::FloatTips(2385);
//   }
//   void WingView::UpgradeEquipmentInfo() { refresh(); run_.onAnswer(chosenMaterial()); }
//   void WingView::onRefused() { run_.onRefused(); askForTheTruth(); }
class LevellingRun {
 public:
  enum class State { Idle, Running, Waiting };  // for an answer
  enum class Step { More, LevelUp, AtTop };     // after some pieces; AtTop: none were used
  struct Material {
    int32_t itemId = 0;
    int64_t held = 0;
    int64_t perTick = 1;
  };
  struct Owner {
    Callback<Step(int32_t itemId, int64_t pieces)> use;
    Callback<void(int32_t itemId, int64_t pieces)> send;
    Callback<void(State)> show;
  };
  LevellingRun(KContainer* view, Owner owner) : view_(view), owner_(std::move(owner)) {}
  LevellingRun(const LevellingRun&) = delete;
  ~LevellingRun();

  bool tap(const Material& material);       // starts, or stops what is going on; false: nothing is held
  void feedOne(int32_t itemId);             // by hand, which ends the run
  void onAnswer(const Material& material);  // to what was sent
  void onRefused();
  void stop();            // what was used goes out, and its answer begins nothing
  void changeMaterial();  // what was used goes out, and its answer goes on with the other material
  // The server has told the experience anew, without what was used since: that goes out, and its answer goes on.
  void onNews();
  State state() const { return state_; }

 private:
  bool start(const Material& material);
  void tick();
  void flush();
  void send(int32_t itemId, int64_t pieces);
  void endWithView();
  void enter(State state);

  KContainer* const view_;
  const Owner owner_;
  Material material_;
  int64_t used_ = 0;
  uint32_t timer_ = 0;
  int32_t unanswered_ = 0;  // requests, also those of a run that he has stopped
  double sentAt_ = 0;       // the last of them
  State state_ = State::Idle;
  bool endsWithView_ = false;
};

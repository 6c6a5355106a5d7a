#pragma once
#include "assets/Loan.h"
#include "ui/models/ModelDragComponent.h"
#include "ui/models/modelTypes.h"

class ACTActor;
class ActorACTHandler;

// What the widgets that show a model share: one model at a time, which turns on a drag. The widget owns the model from
// its arrival on, also while it is being dressed; so the newest load wins at every step, and a clear ends them all.
class ModelWidget : public KContainer {
  CLASS(ModelWidget, KContainer);
  using OnActor = Callback<void(ACTActor*)>;
  using OnModel = Callback<void(eng::Node*)>;

  eng::Node* model() const { return shown_.get(); }  // none until it is placed
  Found<ModelDragComponent> DragComponent();
  virtual void ClearModelGameObject();

  void made() override { eng::furnishGrown(node(), "Widgets/ModelView"); }
  void wake() override { DragComponent(); }
  void OnDisable() override { StopAudio(); }
  void OnDestroy() override { ClearModelGameObject(); }

 protected:
  // Asking for the model that it has loads nothing: `showAgain` runs, and then the callback.
  void LoadModel(int32_t actorID, const OnActor& callback, bool isSelectRole);
  void LoadEquipModel(int32_t actorID, const OnModel& callback, bool isNormalQuality);
  virtual void showAgain(eng::Node& /*model*/) {}
  virtual void beginLoad() { ClearModelGameObject(); }

  bool takeDress(const AvatarDress& dress);  // false, with an error line, without a vocation
  int32_t bodyModelId() const;
  void putOnDress(ACTActor& actor, const Callback<void()>& onCloth);
  static void showInBestQuality(ACTActor& actor);
  static ActorACTHandler& eventsOf(ACTActor& actor);
  ACTActor* loadedActor() const;

  // A piece of equipment by its id in the dress tables and its EQUIPTYPE.
  static int32_t equipModelId(int32_t equipId, int32_t vocation, int32_t type);
  static Ref<List<float>> equipShowParams(int32_t equipId, int32_t vocation, int32_t type);

  bool adopt(eng::Node& model);  // makes it the shown one, which stands still; false when it was that before
  static float heightOf(const eng::Node& model);  // of its character controller; 0 without one
  void PlayAction(ACTActor* actor);
  void tellCaller(ACTActor& actor);
  void StopAudio();

  Loan<eng::Node> loan_;
  AvatarDress dress_;
  OnActor callback_;  // of the avatar that was asked for last; told once
  int32_t actionId_ = 0;
  uint32_t soundId_ = 0;

 private:
  bool hasOrAwaits(int32_t actorID) const { return actorID == actorID_ && (loan_ || loan_.loading()); }

  Handle<eng::Node> shown_;
  int32_t actorID_ = 0;
  bool isSelectRole_ = false;
};

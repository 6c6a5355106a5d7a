#pragma once
#include "ui/models/ModelWidget.h"

// What a widget must say whose model is seen through a camera of its own.
class AbstractModelComponent : public ModelWidget {
  CLASS(AbstractModelComponent, ModelWidget);
  virtual void Enable() = 0;  // all of its cameras
  virtual void Disable() = 0;

 protected:
  virtual void InitialCamera() = 0;
  virtual void EnableModelCamera() = 0;
  virtual void DisableModelCamera() = 0;
  virtual void SetCameraPosition(Vec3 position) = 0;
  virtual void SetViewportAndDistance(float x, float y, float w, float h, float height) = 0;
  virtual void SetLocalScale(eng::Node* transform) = 0;
};

// A model in true perspective. It stands in the scene, far beside the interface, and the shared model camera shows it
// at the widget's place, over a backdrop. Hiding the widget leaves both on: clear it, or call Disable. An empty key is
// the usual backdrop.
class PerspectiveModelComponent : public AbstractModelComponent {
  CLASS(PerspectiveModelComponent, AbstractModelComponent);
  EVENT(ENABLE, "PerspectiveModelComponent_Enable");
  EVENT(DISABLE, "PerspectiveModelComponent_Disable");
  CONSTANT(float, MODE_SCALE_RATE, 0.9f);  // the height of a model in the world
  TEXT_CONSTANT(modelBgResouceKey, "Images/bgImage5.png");
  KComponentEvent<> onBgLoaded;

  void LoadAvatarModel2(int32_t vocation, int32_t cloth_dress_id, int32_t wing_dress_id, int32_t magic_weapon_dress_id,
                        int32_t great_weapon_dress_id, int32_t weapon_dress_id, int32_t soulcalibur_dress_id,
                        const OnActor& callback, int32_t action, bool playAudio, bool needBg,
                        const std::string& newBgKey, bool isSelectRole, bool playSelectEffect, int32_t matrix_dress_id);
  void LoadAvatarModelWithAllEquip(int32_t vocation, int32_t cloth_dress_id, int32_t wing_dress_id,
                                   int32_t magic_weapon_dress_id, int32_t great_weapon_dress_id,
                                   int32_t weapon_dress_id, int32_t soulcalibur_dress_id, const OnActor& callback,
                                   int32_t action, bool playAudio, bool needBg, const std::string& newBgKey,
                                   bool isSelectRole, bool playSelectEffect, int32_t matrix_dress_id);
  // These keep the other five pieces of the character before.
  void LoadAvatarModel(int32_t heroId, int32_t skinId, const OnActor& callback, int32_t action, bool playAudio,
                       bool needBg, const std::string& newBgKey, int32_t wingId);
  void LoadAvatarModelWithSelectedInfo(int32_t heroId, const std::string& bgKey, int32_t wingId);
  void LoadAvatarModelAndPlayAction(int32_t heroId, int32_t action, const std::string& bgKey, int32_t wingId);
  void LoadAvatarModelWithSkinIdAndSelectedInfo(int32_t heroId, int32_t skinId, int32_t action,
                                                const std::string& bgKey, int32_t wingId);
  void LoadAvatarModelWithSkinId(int32_t heroId, int32_t skinId, bool isSelected, const std::string& bgKey,
                                 int32_t action, int32_t wingId);
  void LoadAvatarModelWithSkinAndWing(int32_t heroId, int32_t skinId, int32_t wingId);
  void ChangeAvatarModelSkinId(int32_t skinId, const std::string& bgKey, int32_t wingId);
  void LoadPetModel(int32_t modelId, int32_t action);
  void LoadPetFx();  // scripts may supply it
  void LoadEquipModelAlone(int32_t equipId, int32_t vocation, int32_t type, bool isNormalQuality, bool needBg,
                           const std::string& newBgKey);
  void ClearModelGameObject() override;
  void Enable() override;
  void Disable() override;

  void OnEnable() override;

 protected:
  void InitialCamera() override;
  void EnableModelCamera() override;
  void DisableModelCamera() override;
  void SetCameraPosition(Vec3 position) override;
  void SetViewportAndDistance(float x, float y, float w, float h, float height) override;
  void SetLocalScale(eng::Node* transform) override;
  virtual void LoadModelBg(bool needBg, const std::string& newBgKey);
  virtual void OnLoaded(ACTActor* actor);
  void showAgain(eng::Node& model) override;
  void beginLoad() override;

  Vec3 startPosition_{-1500, 0, -500};  // from the middle of the widget

 private:
  void showAvatar(const OnActor& callback, int32_t action, bool playAudio, bool isSelectRole);
  void OnAvatarLoaded(ACTActor* actor);
  void onAnimationsLoaded();
  void OnAvatarWithSelectedInfoLoaded(ACTActor* actor);
  void OnLoadEquipFinished();
  void OnEnableCamera();
  eng::Routine enableCameraSoon();
  void onBackdropShown() { onBgLoaded.Invoke(); }
  void OnPetLoaded(ACTActor* actor);
  void OnEquipModelLoaded(eng::Node* model);
  void place(eng::Node& model, Vec3 angles, float scale, float distance);
  void PlayAudio();

  float equipDivisor_ = 1;  // these two stay until a piece of equipment brings its own
  Vec3 equipAngles_;
  bool playAudio_ = true, playSelectEffect_ = false;
  bool isEquipLoaded_ = false, isControllerLoaded_ = false;
};

// In front of the whole interface, without a backdrop.
class PerspectiveModelBeforeUIComponent : public PerspectiveModelComponent {
  CLASS(PerspectiveModelBeforeUIComponent, PerspectiveModelComponent);
  PerspectiveModelBeforeUIComponent() { startPosition_.x = -2000; }
  void Enable() override;
  void Disable() override;

 protected:
  void InitialCamera() override;
  void EnableModelCamera() override;
  void DisableModelCamera() override;
  void SetCameraPosition(Vec3 position) override;
  void SetViewportAndDistance(float x, float y, float w, float h, float height) override;
  void SetLocalScale(eng::Node* transform) override;
  void LoadModelBg(bool needBg, const std::string& newBgKey) override;  // nothing
};

// From further away.
class PerspectivePetModelComponent : public PerspectiveModelComponent {
  CLASS(PerspectivePetModelComponent, PerspectiveModelComponent);

 protected:
  void SetCameraPosition(Vec3 position) override;
};

#pragma once
#include "ui/models/ModelWidget.h"

// A character, pet, monster or piece of equipment inside a panel. It stands on the lower edge of the widget, is as high
// as that, and turns on a drag. The widget's pivot is its upper left corner.
//   View<ModelComponent> figure_{this, "Container_model"};
//   figure_->ShowAvatar({.vocation = 1, .cloth = 101, .wing = 1});
//   figure_->LoadBossModel(monster->model());
// Other dress on the same body loads no new model; then a callback is told only if the cloth has changed.
class ModelComponent : public ModelWidget {
  CLASS(ModelComponent, ModelWidget);

  // ---- Characters. The callback is told the actor when it stands there in its cloth.
  void ShowAvatar(const AvatarDress& dress, const OnActor& callback = nullptr, int32_t action = 0,
                  bool isSelectRole = false);
  void LoadAvatarModel2(int32_t vocation, int32_t cloth_dress_id, int32_t wing_dress_id, int32_t magic_weapon_dress_id,
                        int32_t great_weapon_dress_id, int32_t weapon_dress_id, int32_t soulcalibur_dress_id,
                        const OnActor& callback = nullptr, int32_t action = 0, bool playAudio = false,
                        bool isSelectRole = false, int32_t matrix_dress_id = 0);
  void LoadAvatarModelWithAllEquip(int32_t vocation, int32_t cloth_dress_id, int32_t wing_dress_id,
                                   int32_t magic_weapon_dress_id, int32_t great_weapon_dress_id,
                                   int32_t weapon_dress_id, int32_t soulcalibur_dress_id,
                                   const OnActor& callback = nullptr, int32_t action = 0, bool playAudio = false,
                                   bool isSelectRole = false, int32_t matrix_dress_id = 0);
  // These keep the other five pieces of the character before.
  void LoadAvatarModel(int32_t heroId, int32_t skinId, const OnActor& callback, int32_t actionId, bool playAudio,
                       int32_t wingId);
  void LoadAvatarModelWithSkinAndWing(int32_t heroId, int32_t skinId, int32_t wingId);
  void LoadAvatarModelWithSelectedInfo(int32_t heroId);
  void LoadAvatarModelAndPlayAction(int32_t heroId, int32_t actionId);
  void LoadAvatarModelWithSkinId(int32_t heroId, int32_t skinId);
  void ChangeAvatarModelSkinId(int32_t skinId);

  // ---- Others. The column show_params_in_ui of their row says how they stand: what divides their size, how far they
  // are moved in widths and heights of the widget, and three angles.
  void LoadPetModel(int32_t modelId, int32_t petType, int32_t configId, int32_t action = 0);
  void LoadBossModel(int32_t modelId, const Callback<void()>& callback = nullptr);
  void LoadModelWithModelParam(int32_t modelId, int32_t configId, int32_t modelType);
  void LoadEquipModelAlone(int32_t equipId, int32_t vocation, int32_t type, bool isNormalQuality = true,
                           const Ref<List<float>>& showParamInUI = nullptr);

  void SetModleDragable(bool state);
  void SetRenderUpdateWhenOffScreen();

 protected:
  void showAgain(eng::Node& model) override;

 private:
  struct Pose {
    float divisor = 1;
    Vec2 offset;
    Vec3 angles{0, 180, 0};
  };
  void takePose(const Ref<List<float>>& showParams);
  void OnAvatarLoaded(ACTActor* actor);
  void onClothWorn();
  void onAnimationsLoaded();
  void OnEquipLoaded();
  void OnPetLoaded(ACTActor* actor);
  void OnEquipModelLoaded(eng::Node* model);
  void OnLoaded(ACTActor* actor);
  void place(eng::Node& model, float height);

  Pose pose_;
  Callback<void()> onCreaturePlaced_;
};

// Any template by its path inside a panel.
class PathModelComponent : public ModelWidget {
  CLASS(PathModelComponent, ModelWidget);
  CONSTANT(float, MODE_SCALE_RATE, 0.8f);  // of the widget's height, for a model that is fitted
  // The text is "x,y,z,rx,ry,rz,scale"; with anything less the model is fitted. What is shown stays until the new one
  // has come.
  void LoadModel(const std::string& modelPath, const std::string& paramStr = "", const OnModel& callback = nullptr);
  void ClearModelGameObject() override;

 private:
  void place(eng::Node& model, const std::string& paramStr);

  Loan<eng::Node> coming_;
};

#pragma once
#include "ui/widgets/effects/KParticle.h"

// On an item of a scroll view or scroll page: an effect or a model is seen only while a rectangle of the item lies
// wholly within all windows around it.
class MaskObjectItemBase : public eng::Component {
  CLASS(MaskObjectItemBase, eng::Component);
  void SetAttachObjectGo(eng::Node* attachObjectGo);  // the rectangle
  void UpdateMaskEffect();                            // tests now; after the item got another record

  void enable() override;
  void update() override;

 protected:
  virtual bool CheckGameObjectValid();
  virtual void ProcessInRect() {}
  virtual void ProcessOutRect() {}

 private:
  void findWindows();
  void onScrolled(Vec2) { ControlMaskObject(); }
  void ControlMaskObject();

  std::optional<std::vector<Handle<eng::Node>>> windows_;
  Handle<eng::Node> attached_, pageContent_;
  Vec2 lastItemPos_, lastContentPos_;
};

//   node().add<MaskEffectItem>()->Init(glowHolder_, bind(this, &DayItem::CanTake), true);
class MaskEffectItem : public MaskObjectItemBase {
  CLASS(MaskEffectItem, MaskObjectItemBase);
  using CheckCanShowEffectCallback = Callback<bool()>;
  // The effect is the KParticle on a child of the node. Without a callback it may always be seen, else if one says so.
  void Init(eng::Node* attachEffectGo, const CheckCanShowEffectCallback& callback, bool processMaskImmediately);
  void InitByLua(eng::Node* attachEffectGo, const std::string& name, const Ref<script::ScriptTable>& luaScritp,
                 bool processMaskImmediately);
  void follow(KParticle* effect);  // for one that changes, on this node; none: there is nothing to hide

 protected:
  bool CheckGameObjectValid() override;
  void ProcessInRect() override;
  void ProcessOutRect() override { effect_->Visible(false); }

 private:
  Handle<KParticle> effect_;
  CheckCanShowEffectCallback canShow_, luaCanShow_;
};

class MaskModelItem : public MaskObjectItemBase {
  CLASS(MaskModelItem, MaskObjectItemBase);
  void Init(eng::Node* attachModelGo, Handle<eng::Node> modelGo, bool processMaskImmediately);

 protected:
  bool CheckGameObjectValid() override { return MaskObjectItemBase::CheckGameObjectValid() && model_; }
  void ProcessInRect() override { model_->active(true); }
  void ProcessOutRect() override { model_->active(false); }

 private:
  Handle<eng::Node> model_;
};

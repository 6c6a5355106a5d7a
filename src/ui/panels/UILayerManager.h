#pragma once
#include "core/Singleton.h"
#include "engine/Node.h"
#include "kernel/OrderedMap.h"

// The nodes of the layers (TessikUILayer): each fills the root of the interface and holds its panels.
class UILayerManager : public Object, public Singleton<UILayerManager> {
  CLASS(UILayerManager, Object);
  CONSTANT(float, LAYER_Z_INTERVAL, -1000);
  static void CreateUILayers(eng::Node* root);
  static void CreateUILayers2(eng::Node* root);  // only the two uppermost, each nearer to the camera
  // A layer that exists throws.
  static void CreateLayer(eng::Node* parent, int32_t layer, float zPosition, const std::string& fieldName);
  static Found<eng::Node> GetUILayerTransform(int32_t layer);  // none when there is no such layer
  static bool IsiPhoneXs();                              // has the screen a notch that the layers must avoid?
  static void TransformUIPanelToDialog();                // all but the main interface become a box in the middle

 private:
  OrderedMap<int32_t, Handle<eng::Node>> layerTransformDict_;
};

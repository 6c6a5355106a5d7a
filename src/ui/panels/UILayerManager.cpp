/*
 * Builds the nodes of the layers under a root and keeps them in one map by layer number, through
 * which they are found and reshaped later. CreateUILayers and CreateUILayers2 both go through
 * CreateLayer, which refuses a number it knows, so they can't both run on the same manager.
 */
#include "ui/panels/UILayerManager.h"

#include "engine/system/application.h"
#include "kernel/format.h"
#include "kernel/Method.h"
#include "ui/kit/placing.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/TessikUILayer.h"
#include "ui/panels/UIManager.h"

DESCRIBE(UILayerManager)

void UILayerManager::CreateUILayers(eng::Node* root) {
  SCRIPTED_STATIC(UILayerManager, CreateUILayers, root);
  for (const auto& layer : TessikUILayer::names().entries())
    CreateLayer(root, int32_t(layer.value), 0, std::string(layer.name));
}

void UILayerManager::CreateUILayers2(eng::Node* root) {
  SCRIPTED_STATIC(UILayerManager, CreateUILayers2, root);
  const auto& layers = TessikUILayer::names().entries();
  // The index counts the skipped layers too: LayerReconnect is entry 11 and lands at z -11000,
  // LayerUITop at -12000.
  for (size_t i = 0; i < layers.size(); i++)
    if (layers[i].value >= TessikUILayer::LayerReconnect)
      CreateLayer(root, int32_t(layers[i].value), float(i) * LAYER_Z_INTERVAL, std::string(layers[i].name));
}

void UILayerManager::CreateLayer(eng::Node* parent, int32_t layer, float zPosition, const std::string& fieldName) {
  SCRIPTED_STATIC(UILayerManager, CreateLayer, parent, layer, zPosition, fieldName);
  auto& layers = Instance()->layerTransformDict_;
  // Tested before the node is made, so that a refusal leaves no stray node under the parent.
  if (layers.has(layer)) throw DuplicateKey(fmt("the layer {0} exists already", layer));
  eng::Node& node = *eng::create(fieldName, parent);
  layers.add(layer, &node);
  node.layer = UIManager::UI_LAYER;
  fillParent(node);
  node.localPos({0, 0, zPosition});
  // LayerUnderPanel keeps the whole screen even with a notch. The others are drawn in: a layer of
  // 720 by 1440 keeps 710 by 1350.
  if (layer == TessikUILayer::LayerUnderPanel || !IsiPhoneXs()) return;
  node.rect()->cornerHi({-5, -50});
  node.rect()->cornerLo({5, 40});
}

Found<eng::Node> UILayerManager::GetUILayerTransform(int32_t layer) {
  SCRIPTED_STATIC(UILayerManager, GetUILayerTransform, layer);
  return Instance()->layerTransformDict_.get(layer).get();
}

bool UILayerManager::IsiPhoneXs() {
  SCRIPTED_STATIC(UILayerManager, IsiPhoneXs);
  const OrderedSet<std::string> notched{"iPhone10,3", "iPhone10,6", "iPhone11,8", "iPhone11,2", "iPhone11,6"};
  return notched.has(eng::deviceFact("model"));
}

void UILayerManager::TransformUIPanelToDialog() {
  SCRIPTED_STATIC(UILayerManager, TransformUIPanelToDialog);
  for (const auto& [layer, node] : Instance()->layerTransformDict_) {
    if (layer == TessikUILayer::LayerUIMain) continue;
    // With both anchors in the parent's centre the layer no longer stretches with the screen, and
    // the size set below holds.
    node->rect()->anchors({0.5f, 0.5f}, {0.5f, 0.5f});
    node->rect()->pivot({0.5f, 0.5f});
    node->rect()->size({UIManager::PANEL_WIDTH, UIManager::PANEL_HEIGHT});
  }
}

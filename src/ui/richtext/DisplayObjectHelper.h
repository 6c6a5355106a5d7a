/*
 * Creates the nodes of rich text with a rectangle, and sizes and moves them for the block, its
 * lines and their fragments.
 */
#pragma once
#include "engine/layers.h"
#include "engine/Node.h"
#include "engine/Rectangle.h"

// The nodes of rich text hang by their upper left corner from that of their parent.
struct DisplayObjectHelper {
  static eng::Node& Create(std::string name, eng::Node* parent) {
    eng::Node& node = *eng::create(std::move(name), parent);
    node.layer = parent ? int(parent->layer) : eng::layerOf("UI");
    node.makeRect();
    return node;
  }
  static eng::Rectangle& AddTopLeftRect(eng::Node& node, Vec2 position, Vec2 size) {
    eng::Rectangle& rect = node.makeRect();
    rect.pivot({0, 1});
    rect.hang({position.x, -position.y}, size);
    return rect;
  }
  static void ResizeRect(eng::Node& node, Vec2 size) { node.makeRect().size(size); }
  // Unlike in AddTopLeftRect, y isn't negated here: a place 30 below the top is passed as -30.
  static void MoveRect(eng::Node& node, Vec2 position) { node.makeRect().at(position); }
  static void AddToParent(eng::Node& child, eng::Node& parent) { child.parent(&parent, false); }
};

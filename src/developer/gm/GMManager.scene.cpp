/*
 * Hides and shows parts of the loaded scene, so that their cost or look can be judged one by one.
 * The room, grass, terrain, mesh and water commands parse their words and pass them to the current
 * Scene, and do nothing further when there is none. The others work on root nodes, on nodes found
 * by name, on global shader keywords or on the grid drawn by AstarEditor.
 */
#include "core/log/LoggerHelper.h"
#include "developer/gm/AstarEditor.h"
#include "developer/gm/GMManager.h"
#include "engine/world/Material.h"
#include "world/scenes/GameSceneManager.h"
#include "world/scenes/Scene.h"
#include "world/space/SpaceData.h"

static Ref<Scene> currentScene() { return GameSceneManager::GetInstance()->scene(); }

void GMManager::closeroom(Word cmd, Word value) {
  SCRIPTED(closeroom, cmd, value);
  // Parsing comes before the look for a scene, so a bad word throws even when no scene is loaded.
  // The four commands below keep the same order.
  const auto shown = parse<int32_t>(value);
  if (const auto scene = currentScene()) scene->CloseRoom(shown);
}
void GMManager::closegrass(Word cmd, Word part, Word value) {
  SCRIPTED(closegrass, cmd, part, value);
  const auto number = parse<int32_t>(part), shown = parse<int32_t>(value);
  if (const auto scene = currentScene()) scene->CloseGrass(number, shown);
}
void GMManager::closeterrain(Word cmd, Word part, Word value) {
  SCRIPTED(closeterrain, cmd, part, value);
  const auto number = parse<int32_t>(part), shown = parse<int32_t>(value);
  if (const auto scene = currentScene()) scene->CloseTerrain(number, shown);
}
void GMManager::closemesh(Word cmd, Word part, Word value) {
  SCRIPTED(closemesh, cmd, part, value);
  const auto number = parse<int32_t>(part), shown = parse<int32_t>(value);
  if (const auto scene = currentScene()) scene->CloseMesh(number, shown);
}
void GMManager::closewater(Word cmd, Word value) {
  SCRIPTED(closewater, cmd, value);
  const auto shown = parse<int32_t>(value);
  if (const auto scene = currentScene()) scene->CloseWater(shown);
}

void GMManager::disableroom(Word cmd, Word value) {
  SCRIPTED(disableroom, cmd, value);
  const auto roots = GameSceneManager::GetInstance()->sceneGameObjects();
  // Only the first root is searched. An empty list and a root without the node end in the same
  // exception.
  eng::Node* shadow = roots.empty() ? nullptr : roots[0]->find("Roomshadow");
  if (!shadow) throw NullReference("the scene has no Roomshadow");
  shadow->active(value == "1");
}

void GMManager::closescene(Word cmd, Word index) {
  SCRIPTED(closescene, cmd, index);
  const auto number = parse<int32_t>(index);
  const auto roots = GameSceneManager::GetInstance()->sceneGameObjects();
  // The count is logged before the index is checked, so even a refused command tells which indexes
  // exist.
  LoggerHelper::Error(toText(int32_t(roots.size())));
  if (number < 0) throw Error("there is no root " + index);
  // With 5 roots, "2" hides the third and leaves the others as they are, while "5" or more falls
  // through to the loop and shows them all again. The negative case has to be refused first,
  // because the cast would turn it into a huge index.
  if (size_t(number) < roots.size()) return roots[size_t(number)]->active(false);
  for (const auto& root : roots) root->active(true);
}

void GMManager::closego(Word cmd, Word name) {
  SCRIPTED(closego, cmd, name);
  // Turns the node's own flag over, whatever its parents' flags are. An unknown name does nothing.
  if (eng::Node* node = eng::find(name)) node->active(!node->activeSelf());
}

void GMManager::closeflow(Word cmd, Word value) {
  SCRIPTED(closeflow, cmd, value);
  const bool isOn = value == "1";
  // The two keywords are kept opposite, so that exactly one of them is on after the command.
  // Change them together.
  eng::globalShaderValues().keyword("FLOW_EFFECT_ON", isOn);
  eng::globalShaderValues().keyword("FLOW_EFFECT_OFF", !isOn);
}

void GMManager::blockmap(Word cmd, Word show, Word x0, Word x1, Word z0, Word z1) {
  SCRIPTED(blockmap, cmd, show, x0, x1, z0, z1);
  // The words come as x0, x1, z0, z1, but the corners pair an x with a z, so y of each Vec2 holds
  // a z. "@blockmap 1 10 50 20 80" gives the corners (10, 20) and (50, 80).
  const Vec2 fromCorner(parse<float>(x0), parse<float>(z0)), toCorner(parse<float>(x1), parse<float>(z1));
  const std::string map(GameSceneManager::GetInstance()->curSpaceData()->globalParams->mapname.view());
  LoggerHelper::Error("================:" + map);
  eng::Node* node = eng::find(map);
  if (!node) throw NullReference("there is no node " + map);
  AstarEditor& grid = *node->getOrAdd<AstarEditor>();
  // The scene is read only while the grid is empty. Since getOrAdd finds the same component again,
  // a later command merely moves the window or turns the drawing on or off.
  if (grid.nodes.empty()) grid.readScene();
  grid.start_draw_gizmos_x = fromCorner.x;
  grid.end_draw_gizmos_x = toCorner.x;
  grid.start_draw_gizmos_z = fromCorner.y;
  grid.end_draw_gizmos_z = toCorner.y;
  grid.gizmos = show != "0";
}

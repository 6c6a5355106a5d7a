#pragma once
#include "core/Singleton.h"
#include "kernel/List.h"

class ACTAssetObject;
class EntityCreature;

// The developers' commands. Each is a method below: "@closefx 0" in the chat calls closefx("@closefx", "0"). A word
// that a command can't read as the number it wants throws, and so does a wrong count of words. To add one, declare it
// here and give it a body that begins with SCRIPTED; a script may put its own in the place of any.
class GMManager : public Object, public Singleton<GMManager> {
  CLASS(GMManager, Object);
  using Word = const std::string&;
  static GMManager* GetInstance() { return Instance(); }

  void ProcessCommand(Word cmd);
  bool CheckHasCommand(Word content) const;
  void OnPlayerEnterWorld();  // these two are for the scripts
  void OnPlayerLeaveWorld();

  // ---- Switches that the game reads
  STATIC_FIELD(bool, needshowrepath);          // in an editor: markers show the ways that are found
  STATIC_FIELD(bool, close_pet_attk);          // the player's pet casts nothing
  STATIC_FIELD(bool, print_skill);             // the answers about skills are logged
  FIELD(0, bool, CloseUILogic);                // templates are loaded, but no panel is made of them
  FIELD(0, bool, OpenShapeWLvFiltrate, true);  // lists hide the shapes that are above the world's level
  FIELD(0, bool, close_fx);                    // no effect of a skill shows
  FIELD(0, bool, close_all_monster_ai);        // dummies stand idle

  // ---- Switches (GMManager.switches.cpp)
  void ai(Word cmd, Word value);
  void closefx(Word cmd, Word value);
  void closemonsterai(Word cmd, Word value);
  void closepetattk(Word cmd, Word value);
  static void printskill(Word cmd, Word value);
  void showrepath(Word cmd, Word value);
  void show_all_fashion(Word cmd, Word value);
  void printanimatorlog(Word cmd, Word value);
  void printlog(Word cmd, Word value);
  void setclosetimeout(Word cmd, Word value);
  void closeexp(Word cmd, Word value);
  void show_txt_id(Word cmd, Word value, Word size);
  void show_time_scale_info(Word cmd, Word value);
  void voicetest(Word cmd, Word value, Word text);
  void changephotostatus(Word cmd, Word status);
  void bounds1(Word cmd, Word pixels);
  void bounds2(Word cmd, Word pixels);
  void bounds3(Word cmd, Word pixels);
  void bounds4(Word cmd, Word pixels);
  void set_older_user(Word cmd, Word value);
  void frame(Word cmd, Word rate);
  void setframerate(Word cmd, Word rate);
  void setresolution(Word cmd, Word scale);

  // ---- The interface (GMManager.interface.cpp)
  void showpanel(Word cmd, Word id);
  void closepanel(Word cmd, Word id);
  void force(Word cmd);
  void closehud(Word cmd, Word value);
  void closedamage(Word cmd, Word value);
  void closemainui(Word cmd, Word value);
  void closeui(Word cmd, Word value);
  void mainui(Word cmd, Word name, Word value);
  void scalesmallmap(Word cmd, Word number);
  void scalebigmap(Word cmd, Word number);
  void changesmallmaprate(Word cmd, Word number);
  void closemap(Word cmd);
  void navigate(Word cmd, Word id);
  void testui(Word cmd, Word value);
  void upbox(Word cmd);
  void changecdradial(Word cmd, Word version);
  void dev(Word cmd, Word value);
  void fps(Word cmd);
  void keyboard(Word cmd, Word type, Word value);
  void saveuiopentime(Word cmd);

  // ---- Parts of the scene (GMManager.scene.cpp)
  void closeroom(Word cmd, Word value);
  void closegrass(Word cmd, Word part, Word value);
  void closeterrain(Word cmd, Word part, Word value);
  void closemesh(Word cmd, Word part, Word value);
  void closewater(Word cmd, Word value);
  void disableroom(Word cmd, Word value);
  void closescene(Word cmd, Word index);
  void closego(Word cmd, Word name);
  void closeflow(Word cmd, Word value);
  void blockmap(Word cmd, Word show, Word x0, Word x1, Word z0, Word z1);

  // ---- The world and the player (GMManager.world.cpp)
  void createdummy(Word cmd, Word id);
  void add_client_monster(Word cmd, Word count, Word camp, Word monster, Word ai);
  void add_client_robot(Word cmd, Word count, Word camp, Word hero, Word ai);
  void moveto(Word cmd, Word x, Word z);
  void auto_fight(Word cmd, Word id);
  void add_client_buff(Word cmd, Word id);
  void remove_client_buff(Word cmd, Word id);
  void simu_change_exp(Word cmd, Word value);

  // ---- Requests to the server and the platform (GMManager.requests.cpp)
  void ws_pray(Word methodName, Word activity, Word sub, Word items);
  void buff_action_req(Word cmd, Word first, Word second);
  void propose(Word cmd, Word dbid);
  void drawfirstchargereward(Word cmd);
  void drawsignindaily(Word cmd);
  void drawcumulative(Word cmd, Word day);
  void drawlevelreward(Word cmd, Word id);
  void consider_reconnect(Word cmd);
  void reloadxml(Word cmd);
  void qqGroup(Word cmd);
  void show_adv(Word cmd, Word result);
  void TestBadWord(Word cmd, Word key, Word text);

  // ---- What they print goes to the log as errors (GMManager.diagnostics.cpp, GMManager.attributes.cpp)
  void checkcanmove(Word cmd, Word x, Word z);
  void patr(Word cmd, Word value);
  void printselfinfo(Word cmd);
  void debugallmonster(Word cmd);
  void showpos(Word cmd);
  void printtask(Word cmd, Word from, Word to);
  void server_open_info(Word cmd);
  void ae(Word cmd, Word value);
  void nettestbegin(Word cmd);
  void nettestprint(Word cmd);
  void readxml(Word cmd);
  void readxml2(Word cmd);
  void test_load_res1(Word cmd);
  void printselfattr(Word cmd);
  void printlocktargetattr(Word cmd, Word value);
  void printmonsterattr(Word cmd, Word id, Word value);

  // ---- Effects around the player (GMManager.effects.cpp)
  FIELD(0, Ref<List<Ref<ACTAssetObject>>>, assetObjectList);  // those of playeffect
  FIELD(0, std::vector<std::string>, effectList, "H_101_fashi_action", "H_101_fashi_attack_5_1",
        "H_101_fashi_attack_6_1", "H_101_fashi_attack_7_1", "H_101_fashi_attack_8_1", "H_102_attack_1_bullet",
        "H_102_attack_1_hit", "H_102_attack_3_bullet", "H_102_attack_5_bullet", "H_102_attack_6_bullet",
        "H_102_attack_7_bullet", "H_102_attack_8_baoqi", "H_102_attack_8_bullet", "H_102_attack_9_baoqi",
        "H_102_skill_1", "H_102_skill_1_luobing_1", "H_102_skill_1_luobing_2", "H_102_skill_2", "H_102_skill_3",
        "H_102_skill_3_1", "H_102_skill_4_1", "H_102_skill_4_2");
  FIELD(0, std::vector<uint32_t>, fxIdList);  // those of TestFx
  FIELD(0, int32_t, count, 100);
  FIELD(0, int32_t, fxId, 10221);
  void playeffect(Word cmd, Word number, Word value, Word count);
  void TestFx(Word cmd, Word value);

  // ---- Only scripts give these a body
  void printlocation(Word cmd);
  void createrobot(Word cmd, Word value);
  void deleteDriveBindInfo(Word cmd);
  void showhaoping(Word cmd);
  void f3(Word cmd);
  void f1(Word cmd);
  void f2(Word cmd);
  void f(Word cmd);
  void m(Word cmd);
  void gem111(Word cmd);
  void ss(Word cmd);
  void bb(Word cmd);
  void grass(Word cmd, Word value);
  void producerankinfo(Word cmd, Word rank);

 private:
  static const Method* commandOf(const std::string& name);
  static bool asksScripts();
  void readRows();  // of a table, a few in each frame
  void parkEffects();

  size_t rowsRead_ = 0;
  uint32_t readingTimer_ = 0;
};

#pragma once
#include "engine/Component.h"
#include "kernel/Enum.h"
#include "kernel/List.h"

class ACTSystemDriver;
class IKContainerExnted;

// The grades of a device.
CONSTANTS(QualityType, Low = 1, Middle = 2, High = 3);

// The last stage of the start-up, and the game itself: it chooses the player's language and starts the tables, the
// scripts, the interface, the actors and the login, one after the other.
class Main : public Object {
  CLASS(Main, Object);
  static Ref<Main> Instance();  // none until the language is chosen
  Main() = default;
  void made() override;

  static constexpr const char *LIBS = "libs/", *DATA_PBUFS = "data/pbufs/", *DEVADO_DATA_PBUFS = "data/devado2/pbufs/";
  FIELD(0, std::string, luaInfo, "LuaInfo");
  FIELD(0, bool, isUpdateProgress);  // everything has been started
  STATIC_FIELD(Ref<Main>, _instance);
  STATIC_FIELD(bool, isLog);  // the alternative branding
  STATIC_FIELD(bool, isLog2);
  STATIC_FIELD(Ref<AnyMap>, devadoXmlTable);
  STATIC_FIELD(std::string, buy, "mai");  // names of children in templates end in these
  STATIC_FIELD(std::string, bb, "bao");
  STATIC_FIELD(int32_t, isMonleyFix, 1);

  static void InitLocalLanguage();
  Bytes SeriPbuf(const std::string& filePath);  // a packed data file; none without it
  static void OnLoadExternal(int32_t count);    // shows on the loading screen that bundles are being downloaded
  static std::string MapConstString(const std::vector<int16_t>& acsiiArray);  // from the codes of the characters
  static std::string AsciiStringFunc(const std::string& tmpStr);              // the codes, with "," between them
  const Type* GetType(const std::string& name);         // any class by its full name; none when there is no such class
  static std::string GetString(const std::string& id);  // of the literal table; a missing one throws
  static Ref<IKContainerExnted> GetIKContainerExnted(const std::string& scriptName,
                                                     const Ref<eng::Component>& container);
  // Adds the component that a node of a template asks for.
  void ExtendComponentHelper(const std::string& type, const std::string& param, eng::Node* sceneObject);
  void EnterLoginSceneCallBack();
  void CheckReloadXML();  // reads the tables anew that an update has changed
  void Update();          // gives the scripts one more frame
  void DisposeResource();
  void dwnel(const std::string& json);  // for the scripts

 private:
  void InitMain();
  static void readSwitches();
  void InitXmlData();
  void LoadLua();
  void onScriptsLoaded();
  void Init();
  static void InitDevadoXmlTable();
  void InitACTSystem();
  void InitEntityType();
  void Start();

  int32_t begineTime_ = 0;  // ms
  Handle<ACTSystemDriver> curACTSystemDriver_;
};

// Moves the floating damage numbers.
class UpdateScript : public eng::Component {
  CLASS(UpdateScript, eng::Component);
  void fixed() override;
};

#pragma once
#include "engine/Component.h"
#include "world/space/ISpaceData.h"

// What the scripts on one node of a space carry. The last three texts have one group "a,b,|" for each script.
class GearsListData : public ISpaceData {
  CLASS(GearsListData, ISpaceData);
  FIELD(0, Text, gameObjectName);
  FIELD(0, Text, scritName);  // their classes, each followed by a comma
  FIELD(0, Text, type, "GearsAction");
  FIELD(0, Text, argName);
  FIELD(0, Text, argType);
  FIELD(0, Text, arg);
  FIELD(0, Handle<eng::Node>, editorObj);

  virtual void LoadSubElements(const Ref<XmlElement>& element);
  virtual void SaveSubElements(SpaceWriter* stream);
  void Save(SpaceWriter* stream) override;
};

class GearInfoData : public GearsListData {
  CLASS(GearInfoData, GearsListData);
};

// The base of the scripts of gears.
class BHGearBase : public eng::Component {
  CLASS(BHGearBase, eng::Component);
};

// The moving parts of a space. The file of a space may have this section, but only the editor reads and writes it.
class GearsData : public ISpaceData {
  CLASS(GearsData, ISpaceData);
  FIELD(0, Text, trapname);  // the node whose subtree Save describes
  FIELD(0, std::vector<Ref<GearsListData>>, gearList);

  void Load(const Ref<XmlElement>& xmlDoc) override;
  void Save(SpaceWriter* stream) override;
  std::string GetGearTypeFromTAG(const Ref<XmlElement>& xmlDoc) const;

 private:
  void FindChildInfo(eng::Node* tran);
};

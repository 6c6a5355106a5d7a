#pragma once
#include "kernel/maths.h"
#include "world/space/ISpaceData.h"

namespace eng {
class Node;
}

// What all records of a space file have. They are templates: an action runs on a Clone.
class EntityData : public ISpaceData {
  CLASS(EntityData, ISpaceData);
  EntityData() = default;
  FIELD(0, int32_t, id_i);  // by which the lists of actions name it
  FIELD(0, Text, type);     // an EntityType
  FIELD(0, int32_t, pos_x_i);
  FIELD(0, int32_t, pos_y_i);
  FIELD(0, int32_t, pos_z_i);
  FIELD(0, int32_t, action_type_i);  // an EntityActionType: where it runs
  FIELD(0, Text, rotation_pos_l);
  FIELD(0, Text, boxSize);
  FIELD(0, int32_t, origin_point_type_i);  // 0: at its own position; 1: relative to where it was triggered
  FIELD(0, Text, origin_point_args_l);     // x,z from there
  FIELD(0, int32_t, region_type_i);
  FIELD(0, Text, region_args_l);
  FIELD(0, Text, next_actions_l);
  FIELD(0, int32_t, next_actions_delay_time_i);
  FIELD(0, int32_t, is_finish_inform_sever_i);  // above 0: the server is asked for the next actions
  FIELD(0, int32_t, max_trig_num_i);
  FIELD(0, uint32_t, entity_id_i);  // who has triggered the action
  FIELD(0, int32_t, is_not_notice_all_i);
  FIELD(0, Handle<eng::Node>, editorObj);  // which carries the record

  virtual void LoadSubElements(const Ref<XmlElement>& element);
  virtual void SaveSubElements(SpaceWriter* stream);
  void Save(SpaceWriter* stream) override;
  void ResetPos();  // to that of editorObj
  Ref<EntityData> Clone() const;

  Vec3 position() const;
  Vec3 positionInWholeMetres() const;  // cut toward zero, as some actions read it
  std::string objectName() const;      // of the node that carries it: "TimerAction(12)"

 protected:
  explicit EntityData(const char* type) : type(type) {}
};

// All records of a space. An unknown type and an id that stands twice throw.
class EntitiesData : public ISpaceData {
  CLASS(EntitiesData, ISpaceData);
  FIELD(0, std::vector<Ref<EntityData>>, entityList);
  FIELD(0, Ref<ById<Ref<EntityData>>>, entityDic, make<ById<Ref<EntityData>>>());

  void Load(const Ref<XmlElement>& xmlDoc) override;
  void Save(SpaceWriter* stream) override;
  std::string GetEntityTypeFromTAG(const Ref<XmlElement>& xmlDoc) const;

  template<class T> std::vector<Ref<T>> all() const {  // of one class, in the order of the file
    std::vector<Ref<T>> found;
    for (const Ref<EntityData>& record : entityList)
      if (Ref<T> one = cast<T>(record)) found.push_back(one);
    return found;
  }
};

namespace netstd potential_meta

include "item_meta.thrift"

struct PotentialLevelData {
  1: optional i32 exp
  2: optional i32 ability_meta_id
  3: optional i32 goldvalue
}

struct potential_data {
  1: optional i32 meta_id
  2: optional string meta_name (text = "meta_name_localkey", dropped = "true")
  21: optional i32 meta_name_localkey
  3: optional string Description (text = "Description_localkey", dropped = "true")
  31: optional i32 Description_localkey
  4: optional item_meta.EquipType_e type
  7: optional list<PotentialLevelData> level_data_list
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, potential_data> infos
}

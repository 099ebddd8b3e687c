namespace netstd specialdeploy_meta

include "money_meta.thrift"

struct specialdeploy_level_info {
  1: optional i32 Level
  2: optional i32 Ability_meta_id
}

struct specialdeploy_set_info {
  1: optional i32 Level
  2: optional i32 Exp
  3: optional i32 Ability_meta_id
}

struct specialdeploy_data {
  1: optional i32 meta_id
  2: optional i32 Slot_num
  3: optional string Slot_name
  4: optional i32 Slot_open_level
  41: optional money_meta.money_type_e cost_type
  42: optional i32 cost
  5: optional list<specialdeploy_level_info> Level_data_list
  6: optional list<specialdeploy_set_info> Level_set_list
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, specialdeploy_data> infos
}

namespace netstd reward_meta

include "ardo_define.thrift"

struct reward_type_value {
  1: optional ardo_define.RewardType_e type
  2: optional i32 value
  21: optional i32 count
  3: optional string icon_name
  31: optional ardo_define.ItemGrade_e item_grade
  4: optional i32 tooltip_meta_id
}

struct reward_data {
  1: optional i32 meta_id
  2: optional string meta_name
  3: optional string meta_note
  4: optional list<reward_type_value> reward_type_value_list
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, reward_data> infos
}

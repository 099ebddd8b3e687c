namespace netstd platecompose_meta

include "ardo_define.thrift"
include "money_meta.thrift"

struct keycompose_info {
  1: optional i32 Compose_Value
  2: optional i32 Key_Item_meta
  3: optional i32 Key_Item_Value = 1
  4: optional i32 Key_RewardGroup_meta_id
  5: optional i32 Key_Special_RewardGroup_meta_id
  6: optional ardo_define.ItemGrade_e min_grade
  7: optional i16 min_level
}

struct platecompose_data {
  1: optional i32 Meta_id
  2: optional i32 Compose_Value
  21: optional money_meta.money_type_e cost_Type
  22: optional i32 cost_value
  5: optional i32 RewardGroup_meta_id
  6: optional i32 Special_RewardGroup_meta_id
  7: optional list<keycompose_info> key_compose_list
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, platecompose_data> infos
}

namespace netstd prefixsetoption_meta

include "item_meta.thrift"

struct prefix_group_info {
  1: optional item_meta.Prefix_type_e prefix_type
  2: optional string prefixName (text = "prefixName_localkey")
  20: optional i32 prefixName_localkey
}

struct prefix_ability_info {
  1: optional i32 Set_Num
  2: optional i32 Ability_meta_id
}

struct prefixsetoption_data {
  1: optional i32 meta_id
  2: optional string Meta_note
  3: optional list<prefix_group_info> Prefix_group_list
  4: optional list<prefix_ability_info> Ability_list
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, prefixsetoption_data> infos
}

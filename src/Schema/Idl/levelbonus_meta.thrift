namespace netstd levelbonus_meta

struct bonus_info {
  1: optional i32 total_level
  2: optional i32 ability_meta_id
  3: optional string step_name (text = "step_name_localkey")
  4: optional i32 step_name_localkey
  5: optional string step_symbol_icon_path
}

struct levelbonus_data {
  1: optional i32 meta_id
  2: optional string meta_name
  3: optional list<bonus_info> bonus_info_list
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, levelbonus_data> infos
}

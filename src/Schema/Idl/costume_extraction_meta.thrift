namespace netstd costume_extraction_meta

include "ardo_define.thrift"

struct ability_info {
  1: optional ardo_define.ItemGrade_e Grade
  2: optional string icon_name
  3: optional i32 Ability_meta_id
  4: optional i32 rate
}

struct costume_extraction_data {
  1: optional i32 meta_id
  2: optional string meta_name (text = "meta_name_localkey")
  3: optional i32 meta_name_localkey
  4: optional i32 Need_powder_value
  5: optional string basic_icon_name
  6: optional string Ability01_list_name (text = "Ability01_list_name_localkey")
  7: optional i32 Ability01_list_name_localkey
  8: optional list<ability_info> Ability01_list
  9: optional string Ability02_list_name (text = "Ability02_list_name_localkey")
  10: optional i32 Ability02_list_name_localkey
  11: optional list<ability_info> Ability02_list
  12: optional string Ability03_list_name (text = "Ability03_list_name_localkey")
  13: optional i32 Ability03_list_name_localkey
  14: optional list<ability_info> Ability03_list
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, costume_extraction_data> infos
}

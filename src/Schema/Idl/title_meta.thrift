namespace netstd title_meta

include "ardo_define.thrift"

struct title_data {
  1: optional i32 meta_id
  13: optional ardo_define.Milestone milestone
  2: optional string meta_name (text = "meta_name_localkey", dropped = "true")
  21: optional i32 meta_name_localkey
  3: optional string meta_note
  4: optional string description (text = "description_localkey", dropped = "true")
  41: optional i32 description_localkey
  5: optional ardo_define.TitleType_e type
  6: optional string title_resource
  7: optional i32 ability_meta_id
  8: optional bool is_navigation
  9: optional ardo_define.DisplayUIType_e navigation_type
  10: optional i32 title_combat_power
  11: optional i32 progress_quest_meta_id
  12: optional i32 premium_time_day
  14: optional string title_name_color
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, title_data> infos
}

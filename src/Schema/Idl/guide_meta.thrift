namespace netstd guide_meta

include "ardo_define.thrift"

enum GuideInfoType {
  Item = 1
  Screen = 2
  Interact = 3
  Wait = 4
}

struct GuideInfo {
  1: optional GuideInfoType type
  2: optional string ui_prefab_name
  3: optional i32 index
  4: optional i32 sort_index
  5: optional i32 description_string_id
  6: optional bool pause
  10: optional string pause_target
  7: optional string target_ui_object
  8: optional string target_ui_grid
  9: optional bool left_pos
  11: optional string param1
}

struct guide_data {
  1: optional i32 meta_id
  2: optional string meta_name
  3: optional string meta_note
  4: optional ardo_define.DisplayUIType_e condition
  5: optional i32 level
  6: optional i32 quest_meta_id
  9: optional string guide_prefab
  10: optional list<GuideInfo> infos
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, guide_data> infos
}

namespace netstd growth_meta

include "ardo_define.thrift"
include "dungeon_meta.thrift"

struct growth_link_data {
  2: optional string meta_name (text = "meta_name_localkey")
  3: optional i32 meta_name_localkey
  4: optional ardo_define.DisplayUIType_e display_ui_type
  5: optional dungeon_meta.DungeonType_e dungeon_type
  6: optional string display_ui_name (text = "display_ui_name_localkey")
  7: optional i32 display_ui_name_localkey
  8: optional i32 dungeon_meta_id
  9: optional string icon_name
  10: optional i32 store_meta_id
}

struct growth_data {
  1: optional i32 meta_id
  2: optional string meta_name (text = "meta_name_localkey", dropped = "true")
  21: optional i32 meta_name_localkey
  3: optional string meta_note (text = "meta_note_localkey", dropped = "true")
  31: optional i32 meta_note_localkey
  4: optional ardo_define.DisplayUIType_e display_ui_type1
  5: optional dungeon_meta.DungeonType_e dungeon_type1
  8: optional list<growth_link_data> growth_list
  9: optional list<growth_link_data> hurdle_list
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, growth_data> infos
}

namespace netstd hurdle_meta

include "ardo_define.thrift"
include "dungeon_meta.thrift"

struct hurdle_data {
  1: optional i32 meta_id
  2: optional string meta_name (text = "meta_name_localkey", dropped = "true")
  21: optional i32 meta_name_localkey
  3: optional string meta_note (text = "meta_note_localkey", dropped = "true")
  31: optional i32 meta_note_localkey
  4: optional ardo_define.DisplayUIType_e display_ui_type1
  5: optional dungeon_meta.DungeonType_e dungeon_type1
  6: optional ardo_define.DisplayUIType_e display_ui_type2
  7: optional dungeon_meta.DungeonType_e dungeon_type2
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, hurdle_data> infos
}

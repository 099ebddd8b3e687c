namespace netstd dungeongroup_meta

include "ardo_define.thrift"
include "dungeon_meta.thrift"

struct dungeongroup_data {
  1: optional i32 meta_id
  2: optional string meta_name (text = "meta_name_localkey", dropped = "true")
  21: optional i32 meta_name_localkey
  3: optional string meta_note (text = "meta_note_localkey", dropped = "true")
  31: optional i32 meta_note_localkey
  4: optional dungeon_meta.DungeonType_e type
  5: optional list<i32> dugeon_meta_ids
  6: optional string dungeongroup_image
  7: optional ardo_define.DisplayUIType_e display_ui_type
  8: optional i32 restraint_level
  9: optional string Lock_note (text = "Lock_note_localkey", dropped = "true")
  10: optional i32 Lock_note_localkey
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, dungeongroup_data> infos
}

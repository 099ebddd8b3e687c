namespace netstd warppoint_meta

include "ardo_define.thrift"

struct warppoint_data {
  1: optional i32 meta_id
  2: optional string WarpPoint_Name (text = "WarpPoint_Name_localkey", dropped = "true")
  21: optional i32 WarpPoint_Name_localkey
  3: optional string meta_note
  31: optional i32 zone_meta_id
  4: optional ardo_define.UnitPosition position
  5: optional i32 radius
  6: optional i32 prior_quest_id
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, warppoint_data> infos
}

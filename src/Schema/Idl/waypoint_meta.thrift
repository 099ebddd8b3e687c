namespace netstd waypoint_meta

include "ardo_define.thrift"

struct waypoint_info {
  1: optional i32 id
  11: optional i32 index
  2: optional ardo_define.Float3 pos
  3: optional double serch_dist
  4: optional list<i32> link_waypoints
}

struct waypoint_data {
  1: optional i32 meta_id
  2: optional string meta_name
  21: optional string meta_note
  3: optional bool optimal_path
  4: optional i32 zone_meta_id
  5: optional list<waypoint_info> waypoint_infos
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, waypoint_data> infos
}

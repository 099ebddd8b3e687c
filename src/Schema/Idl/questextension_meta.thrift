namespace netstd questextension_meta

include "ardo_define.thrift"

struct SpawnPattern {
  2: optional i32 spawner_id
  4: optional i32 line_num
  6: optional i16 delay_time
}

struct GesturePattern {
  2: optional i32 character_meta_id
  3: optional i32 gesture_meta_id
}

struct questextension_data {
  1: optional i32 meta_id
  5: optional list<SpawnPattern> spawn_patterns
  6: optional ardo_define.Float4 position
  7: optional double out_radius
  10: optional i32 warp_zone_meta_id
  11: optional double warp_angle
  12: optional ardo_define.Float4 warp_position
  61: optional i32 waypoint_meta_id
  9: optional list<GesturePattern> gesture_patterns
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, questextension_data> infos
}

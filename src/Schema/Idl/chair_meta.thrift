namespace netstd chair_meta

struct chair_data {
  1: optional i32 meta_id
  2: optional string meta_name
  3: optional i32 buff_meta_id
  4: optional string player_idle
  5: optional string idle_ani_loop_sound
  6: optional double height
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, chair_data> infos
}

namespace netstd pet_meta

include "ardo_define.thrift"

struct pet_level {
  1: optional i32 max_exp
  2: optional i32 ability_meta_id
}

struct pet_gesture {
  1: optional i32 gesture_index
  2: optional i32 skill_meta_id
}

struct pet_explore {
  1: optional i32 min_level
  2: optional i32 max_level
  3: optional i32 min_explore_count
  4: optional i32 max_explore_count
  5: optional i32 explore_time
}

struct pet_data {
  1: optional i32 meta_id
  111: optional ardo_define.Milestone milestone
  2: optional string name
  3: optional string description
  4: optional string generation
  5: optional i32 item_meta_link
  6: optional i32 gesture_openLevel
  7: optional list<pet_level> pet_levels
  8: optional list<pet_gesture> pet_gestures
  9: optional string variation_texture
  10: optional string action_group_name
  11: optional string normal_action_group_name
  12: optional i32 action_group_meta_id
  13: optional i32 normal_action_group_meta_id
  14: optional i32 transform_unit_meta_id
  15: optional list<pet_explore> pet_explores
  16: optional string select_sound
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, pet_data> infos
}

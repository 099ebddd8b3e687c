namespace netstd mission_meta

struct step {
  1: optional i32 step_index
  2: optional i32 limited_level
  3: optional i32 condition_count
  4: optional i32 reward_status_value
  5: optional i32 reward_status_value_accumulate
  6: optional i32 combat_power
  7: optional string step_name (text = "step_name_localkey")
  71: optional i32 step_name_localkey
  8: optional string step_condition_string (text = "step_condition_string_localkey")
  81: optional i32 step_condition_string_localkey
  9: optional i32 condition_type
  10: optional string icon_name
}

struct mission_data {
  1: optional i32 meta_id
  2: optional string name
  3: optional string condition_string
  4: optional i32 condition_type
  5: optional i32 complete_cost_value
  6: optional i32 reward_status_type
  7: optional list<step> steps
  8: optional string tip
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, mission_data> infos
}

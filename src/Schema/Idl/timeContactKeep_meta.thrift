namespace netstd timeContactKeep_meta

struct timeContactKeep_data {
  1: optional i32 meta_id
  2: optional string meta_name
  3: optional string meta_note
  4: optional i32 time
  5: optional i32 mailFromId
  6: optional i32 rewardGroupId
  7: optional i32 reward_meta_id
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, timeContactKeep_data> infos
}

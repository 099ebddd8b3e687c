namespace netstd rewardgroup_meta

include "ardo_define.thrift"

struct RewardGroupMatch {
  2: optional i32 unit_meta_id
  3: optional i32 level_min = 1
  4: optional i32 level_max = 99
  5: optional ardo_define.ItemGrade_e item_grade = ardo_define.ItemGrade_e.Normal
  6: optional i32 item_reinforce_level
  8: optional i32 rewarditem_meta_id
  9: optional string itemicon_path
  10: optional string item_name
}

struct rewardgroup_data {
  1: optional i32 meta_id
  2: optional string rewardName
  3: optional string description
  4: optional list<RewardGroupMatch> rewardgroup_list
  7: optional i32 count_min
  8: optional i32 count_max
  9: optional i32 make_rate
  10: optional i32 quest_meta_id
}

struct reward {
  1: optional i32 item_meta_id
  2: optional i32 item_count
  3: optional i32 item_reinforce_level
  4: optional i32 item_grade
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, rewardgroup_data> infos
}

namespace netstd story_meta

include "money_meta.thrift"

struct chapter {
  1: optional string name
  2: optional string desc
  3: optional string img_path
  4: optional i32 quest_meta_id
  5: optional money_meta.money_type_e reward_captital_type
  6: optional i32 reward_captital_value
  7: optional i32 rewardgroup_meta_id
  8: optional i32 reward_meta_id
}

struct story_data {
  1: optional i32 meta_id
  2: optional string meta_name
  3: optional string desc
  4: optional string img_path
  5: optional i32 start_quest_meta_id
  8: optional i32 end_quest_meta_id
  6: optional list<chapter> chapter_list
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, story_data> infos
}

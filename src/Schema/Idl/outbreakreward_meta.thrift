namespace netstd outbreakreward_meta

struct reward_info {
  1: optional i32 Ranking_Min
  2: optional i32 Ranking_Max
  3: optional i32 Completion_Reward
  4: optional i32 Failure_Reward
}

struct outbreakreward_data {
  1: optional i32 meta_id
  2: optional i32 Contribution_Type
  3: optional list<reward_info> Rewards
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, outbreakreward_data> infos
}

namespace netstd ardo_msg_rank

include "ardo_define.thrift"
include "ardo_msg_define.thrift"
include "rank_meta.thrift"

struct rank_info {
  1: optional i32 rank
  2: optional string name
  3: optional i32 character_meta_id
  4: optional i32 character_level
  5: optional ardo_define.JobType_e job
  6: optional string guild_name
  7: optional i32 guild_level
  8: optional i64 rank_point_64
  9: optional i64 rank_time
  10: optional i64 pc_db_id
  11: optional i64 guild_db_id
  12: optional i32 guild_emblem
}

struct rank_guild_info {
  1: optional i32 rank
  2: optional string name
  3: optional i32 emblem
  4: optional i32 level
  5: optional list<i32> territory_zone_meta_ids
  6: optional i64 rank_point_64
  7: optional i64 rank_time
  8: optional i64 guild_db_id
  9: optional string guild_master_name
}

struct rank_my_info {
  1: optional i32 my_rank
  2: optional i64 my_rank_point_64
  3: optional i32 pre_rank
  4: optional i64 pre_rank_point_64
  5: optional i32 next_rank
  6: optional i64 next_rank_point_64
}

struct cq_rank_list {
  2: optional rank_meta.rank_type_e type
  3: optional rank_meta.rank_second_type_e second_type
  4: optional i32 rank_begin
  5: optional i32 rank_end
  6: optional bool need_my_info
}

struct sa_rank_list {
  3: optional rank_meta.rank_type_e type
  4: optional rank_meta.rank_second_type_e second_type
  5: optional rank_my_info my_info
  6: optional list<rank_info> rank_infos
  7: optional list<rank_guild_info> rank_guild_infos
  8: optional i32 rank_all_count
}

struct sn_rank_update {
  1: optional string rank_type
  2: optional i32 rank_season
  3: optional ardo_msg_define.rank_info rank_info
}

struct sn_rank_season_update {
  1: optional ardo_define.season_rank_info season_info
}

struct sn_myrank_infos {
  1: optional ardo_msg_define.pc_records rank_infos
}

struct sn_other_rank_infos {
  1: optional i64 other_pc_db_id
  2: optional ardo_msg_define.pc_records rank_infos
}

struct cq_myrank_infos {}

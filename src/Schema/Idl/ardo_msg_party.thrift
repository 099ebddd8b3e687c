namespace netstd ardo_msg_party

include "ardo_define.thrift"
include "ardo_msg_buff.thrift"

enum party_member_grade_e {
  Master = 1
  Normal = 2
  Invited = 3
}

enum party_remove_member_reason {
  leave = 1
  remove = 2
  disband = 3
  timeout = 4
  _END = 5
}

struct cq_party_create {}

struct cq_party_disband {}

struct cq_party_leave {}

struct sn_party_new_leader {}

struct cq_party_apply {
  2: optional i64 party_instant_id
}

struct cq_party_change_member_grade {
  2: optional i64 pc_db_id
}

struct cq_party_invite {
  2: optional i64 target_pc_db_id
  3: optional i32 target_unit_instant_id
}

struct cq_party_invite_response {
  2: optional bool accept
  3: optional i64 master_pc_db_id
  4: optional i64 party_id
  5: optional i32 zone_meta_id
  6: optional i8 difficulty
  7: optional i64 room_id
}

struct cq_party_remove_member {
  2: optional i64 remove_pc_db_id
}

struct cq_party_list {
  2: optional i32 start_index
  3: optional i32 count
}

struct cq_zone_player_list {
  2: optional i32 max_count
}

struct party_member_info_minimal {
  1: optional i64 pc_db_id
  2: optional i64 level
  3: optional i32 unit_meta_id
  4: optional string name
  5: optional party_member_grade_e grade
  6: optional bool online
  7: optional i32 cp
}

struct party_info_minimal {
  1: optional i64 party_instance_id
  2: optional list<party_member_info_minimal> members
  3: optional i32 party_quest_meta_id
}

struct sa_party_list {
  1: optional i32 total_count
  2: optional list<party_info_minimal> party_list
}

struct zone_player_info {
  1: optional i64 pc_db_id
  2: optional i32 unit_meta_id
  3: optional i16 level
  4: optional string name
  5: optional i64 guild_db_id
  6: optional i32 guild_emblem
  7: optional i16 guild_level
  8: optional string guild_name
  9: optional i32 cp
}

struct sa_zone_player_list {
  1: optional list<zone_player_info> player_list
}

struct sa_party_command_result {
  1: optional i16 msgId
}

struct party_member_info {
  1: optional i64 pc_db_id
  2: optional i32 instant_id
  3: optional i32 unit_meta_id
  4: optional string name
  5: optional i32 level
  6: optional party_member_grade_e grade
  7: optional bool online
  8: optional ardo_define.Float3 position
  9: optional i32 zone_meta_id
  10: optional i64 zone_channel_id
  11: optional i32 hp
  12: optional i32 max_hp
  13: optional bool matching
  14: optional i8 role
  15: optional i8 spirit_status
  16: optional list<ardo_msg_buff.buff_info2> buff_infos
}

struct party_info {
  1: optional i64 party_instance_id
  2: optional list<party_member_info> members
  3: optional i32 party_quest_meta_id
}

struct sn_party_update {
  1: optional party_info info
  2: optional party_remove_member_reason reason
}

struct sn_party_member_update {
  1: optional i64 pc_db_id
  2: optional i32 level
  3: optional i32 hp
  4: optional i32 max_hp
  5: optional bool matching
  6: optional ardo_define.Float3 position
  7: optional i8 role
  8: optional i8 spirit_status
  9: optional list<ardo_msg_buff.buff_info2> buff_infos
}

struct sn_party_invited {
  1: optional i64 master_pc_db_id
  2: optional string master_name
  3: optional i64 party_instant_id
  4: optional i32 zone_meta_id
  5: optional i8 difficulty
  6: optional i64 room_id
  7: optional i16 master_level
  8: optional i32 master_unit_meta_id
}

struct sa_party_invite_response {
  1: optional bool accept
  2: optional i64 response_pc_db_id
  3: optional i32 response_instant_id
  4: optional string response_pc_name
}

struct sq_party_ask_dungeon {
  1: optional i32 dungeon_meta_id
  2: optional i32 dungeon_step_meta_id
  3: optional i64 pc_db_id
}

struct ca_party_ask_dungeon {
  1: optional bool answer
}

struct sn_party_ask_dungeon {
  1: optional list<i64> pc_db_ids
}

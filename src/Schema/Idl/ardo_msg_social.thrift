namespace netstd ardo_msg_social

include "ardo_define.thrift"
include "ardo_msg_define.thrift"
include "ardo_msg_inventory.thrift"

struct social_info {
  1: optional i64 pc_db_id
  2: optional ardo_define.social_status status
  3: optional i32 unit_meta_id
  4: optional i16 level
  5: optional string name
  6: optional i64 guild_db_id
  7: optional i32 guild_emblem
  8: optional i16 guild_level
  9: optional string guild_name
  10: optional i64 last_login_date
  12: optional i32 cp
}

struct cq_social_list {
  2: optional ardo_msg_define.social_relationship relationship
  3: optional string search_name
}

struct sa_social_list {
  10: optional ardo_msg_define.social_relationship relationship
  11: optional list<social_info> social_list
  12: optional i16 recv_invitation_count
}

struct cq_add_social {
  2: optional i64 target_pc_db_id
  3: optional i32 target_pc_instant_id
  4: optional string target_pc_name
}

struct sa_add_social {
  3: optional i64 target_pc_db_id
  4: optional string target_pc_name
}

struct sn_notify_add_social {
  2: optional i64 target_pc_db_id
  3: optional string target_name
  4: optional bool is_cancel
  5: optional i16 target_level
  6: optional i32 unit_meta_id
}

struct other_pc_db_info {
  1: optional i64 pc_db_id
  2: optional string name
  3: optional i32 meta_id
  4: optional i16 level
  5: optional i64 exp
  6: optional i32 cp
  7: optional i16 hairColorIndex
  8: optional i16 skinColorIndex
  9: optional i16 eyeColorIndex
  10: optional list<ardo_msg_inventory.Equip_Item_Info2> equipItemInfoList
  11: optional ardo_msg_inventory.costume_equip_Info costume
  12: optional list<i32> default_equip_items
}

struct cq_couple_ask_out {
  1: optional i64 itemdbid
  2: optional i32 itemmetaid
  3: optional i64 target_pc_db_id
  31: optional string target_name
  4: optional i8 letter_style_no
}

struct cq_couple_reply_ask_out {
  1: optional bool is_apply
  2: optional i64 itemdbid
  3: optional i32 itemmetaid
}

struct sa_couple_reply_ask_out {
  1: optional i64 target_pc_db_id
  2: optional bool is_apply
}

struct cq_remove_social {
  2: optional i64 target_pc_db_id
}

struct cq_accept_social {
  2: optional i64 target_pc_db_id
}

struct sa_remove_social {
  3: optional i64 target_pc_db_id
}

struct sa_accept_social {
  3: optional i64 target_pc_db_id
}

struct cq_other_pc_db_info {
  1: optional list<i64> pc_db_ids
}

struct sa_other_pc_db_info {
  1: optional list<other_pc_db_info> infos
}

struct sa_couple_ask_out {
  1: optional string target_name
}

struct cq_couple_reward {}

struct sa_couple_reward {}

struct cq_couple_farewell {
  1: optional string target_name
}

struct sa_couple_farewell {
  1: optional string target_name
}

struct sn_couple_modify {
  1: optional ardo_msg_define.couple_info info
}

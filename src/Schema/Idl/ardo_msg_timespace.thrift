namespace netstd ardo_msg_timespace

include "ardo_define.thrift"
include "ardo_msg_define.thrift"
include "result_code.thrift"

struct cq_room_list {
  2: optional i32 zone_meta_id
  3: optional i8 difficulty
  4: optional i64 end_room_id
}

struct sa_room_list {
  1: optional i32 zone_meta_id
  2: optional i8 difficulty
  3: optional list<ardo_msg_define.roomlist_info> rooms
  4: optional i32 msgId
}

struct cq_room_list_all {}

struct sa_room_list_all {
  1: optional list<ardo_msg_define.roomlist_info> rooms
}

struct cq_make_room {
  2: optional i32 zone_meta_id
  3: optional i8 difficulty
}

struct cq_find_room {
  2: optional i32 zone_meta_id
  3: optional i8 difficulty
  4: optional string friend_name
}

struct cq_join_room {
  2: optional i32 zone_meta_id
  3: optional i8 difficulty
  4: optional i64 room_id
}

struct cq_quickjoin_room {
  2: optional i32 zone_meta_id
  3: optional i8 difficulty
}

struct sa_room_info {
  2: optional ardo_msg_define.room_info room_info
  3: optional i32 msgId
  4: optional result_code.ResultCode_e result_code
}

struct sa_room_error_result {
  2: optional i32 msgId
}

struct cq_leave_room {}

struct sa_leave_room {
  2: optional bool is_kick
  3: optional i64 pc_db_id
}

struct cq_kick_room {
  2: optional i64 kick_pc_db_id
}

struct sn_update_room_member {
  2: optional ardo_msg_define.room_member_info member_info
  4: optional result_code.ResultCode_e result_code
}

struct cq_setting_room {
  2: optional bool is_quick
  3: optional bool is_public
}

struct sa_setting_room {
  2: optional bool is_quick
  3: optional bool is_public
}

struct cq_change_role {
  2: optional ardo_define.Role_e role
}

struct cq_ready_room {
  2: optional bool is_ready
}

struct cq_hide_room {
  1: optional bool is_hide
}

struct sa_hide_room {}

struct cq_notify_entrance {
  1: optional i64 db_id
}

struct sn_notify_entrance {
  1: optional i64 db_id
  2: optional i32 cooltime
}

struct sn_timespace_start {
  4: optional i32 zone_meta_id
  10: optional i64 zonechannel_id
}

struct cq_list_timespace_record {
  1: optional bool is_hardcore
  2: optional bool is_light
}

struct sa_list_timespace_record {
  1: optional list<ardo_msg_define.timespace_record_info> infos
}

namespace netstd ardo_msg_buff

include "ardo_define.thrift"

struct buff_effect {
  1: required ardo_define.StatType_e type
  2: required i32 value
}

struct buff_info2 {
  1: optional i32 buff_meta_id
  2: optional i32 duration_time
  3: optional list<buff_effect> effects
  4: optional i32 condition_value
  5: optional i16 buff_level
  6: optional i16 stack_count
  7: optional i32 instant_id
}

struct sn_buff_attach {
  1: optional i32 unitInstantId
  2: optional buff_info2 info2
}

struct sn_buff_detach {
  1: optional i32 buffMetaId
  2: optional i32 unitInstantId
}

struct sn_buff_resist {
  1: optional i32 buff_meta_id
  2: optional i32 unit_instant_id
}

struct cq_buff_force_detach {
  1: optional i32 buff_meta_id
}

struct sa_buff_force_detach {
  1: optional i32 buff_meta_id
}

namespace netstd propose_meta

include "ardo_define.thrift"

struct propose_reward_data {
  1: optional string reward_name
  2: optional string reward_name_localkey
  3: optional ardo_define.RewardType_e reward_type
  4: optional i32 reward_value
  5: optional bool payment_type
  6: optional i32 mailform_meta_id
}

struct propose_data {
  1: optional i32 meta_id
  2: optional string meta_name
  3: optional string effect
  31: optional i32 letter_mailform_meta_id
  32: optional i32 mail_expire_hour
  4: optional list<propose_reward_data> reward_list
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, propose_data> infos
}

namespace netstd premiumticket_meta

include "ardo_define.thrift"

struct PremiumRewardInfo {
  1: optional string reward_name (text = "reward_name_localkey", plain = "true")
  2: optional i32 reward_name_localkey
  3: optional ardo_define.PremiumRewardType_e premium_reward_type
  4: optional i32 premium_reward_value
  5: optional string color_code
  6: optional ardo_define.PaymentType_e payment_type
  7: optional i32 payment_mailform_meta_id
}

struct premiumticket_data {
  1: optional i32 meta_id
  2: optional string meta_note
  3: optional i32 premium_time_day
  4: optional list<PremiumRewardInfo> premium_Reward_list
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, premiumticket_data> infos
}

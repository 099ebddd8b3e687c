namespace netstd ardo_msg_mail

include "ardo_define.thrift"

enum mail_box_type_e {
  mail = 0
  notice = 1
  last = 2
}

enum mail_type_e {
  _BEGIN = 0
  notice = 1
  system = 2
  account = 3
  _END = 4
}

enum attach_type_e {
  _BEGIN = 0
  text = 1
  gold = 2
  jewel = 3
  exp = 4
  item = 5
  _END = 6
}

struct mail_info {
  1: optional i64 mail_id
  2: optional mail_type_e mail_type_code
  3: optional string sender_name
  4: optional string content
  51: optional list<ardo_define.ItemInfo> items
  52: optional list<ardo_define.RewardInfo> reward_infos
  6: optional i64 send_date
  7: optional i64 expire_date
  8: optional bool read_flag
  9: optional i32 mailform_meta_id
}

struct reward_mail_info {
  1: optional i64 mail_id
  2: optional mail_type_e mail_type_code
}

struct cq_mail_list {
  2: optional i32 start_index
  3: optional i32 count
  4: optional mail_box_type_e box_type
}

struct sa_mail_list {
  2: optional list<mail_info> mail_info_list
  3: optional mail_box_type_e box_type
}

struct cq_mail_reward {
  21: optional list<reward_mail_info> reward_mail_infos
  3: optional mail_box_type_e box_type
}

struct sa_mail_reward {
  21: optional list<reward_mail_info> reward_mail_infos
  3: optional mail_box_type_e box_type
}

struct cq_mail_delete {
  2: optional list<i64> mail_id_list
  3: optional mail_box_type_e box_type
}

struct sa_mail_delete {
  2: optional list<i64> mail_id_list
  3: optional mail_box_type_e box_type
}

struct sn_notice_new_mail {
  1: optional mail_box_type_e box_type
  2: optional bool force_send_flag
}

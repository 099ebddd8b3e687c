namespace netstd ardo_msg_auth

include "ardo_define.thrift"
include "ardo_msg_define.thrift"

enum market_type_e {
  _BEGIN = 0
  MARKET_ANDROID = 1
  MARKET_ONE = 2
  MARKET_APPLE = 3
  MARKET_FACEBOOK = 4
  MARKET_TEST = 5
  _END = 6
}

enum platform_type_e {
  _BEGIN = 0
  DEV = 1
  TARVEL = 2
  PROMOTION = 3
  GUEST = 4
  FACEBOOK = 5
  APPLE = 6
  SORREL = 7
  BRISBY = 8
  _END = 9
}

enum kick_out_type {
  manage = 1
  double_log_in = 2
  service_off = 3
}

struct ConnClientBaseInfo {
  1: optional market_type_e market_type
  2: optional string device_model
  3: optional string os_type
  4: optional string countrycode
  5: optional string languagecode
  6: optional string adid
  7: optional string osversion
}

struct cq_auth_login {
  3: optional string userId
  4: optional string passwd (secret = "true")
  5: optional ConnClientBaseInfo client_base_info
  6: optional platform_type_e platform_type
  10: optional string auth_token (secret = "true")
  11: optional string auth_code (secret = "true")
  202: optional string refresh_token (secret = "true")
  12: optional string secure_token (secret = "true")
  13: optional ardo_msg_define.grant_type_e grant_type
  100: optional i64 svcID
  105: optional string userIP
  401: optional i64 guid2
}

struct sa_auth_login {
  1: optional ardo_define.Milestone version
  4: optional string userId
  5: optional bool new_flag
  51: optional bool jumping_flag
  52: optional bool is_jumping_server
  6: optional i32 transcend_exp_max
  7: optional double transcend_ability
  9: optional i64 gameuser_guid
  10: optional bool prologue_completed
  11: optional string refresh_token (secret = "true")
  12: optional string platform_code
  100: optional string kvSN
  101: optional i32 error_code
  102: optional string error_text
  103: optional string error_detail
  200: optional string redirect_uri
  201: optional string ft_id
  202: optional i32 worldid
  203: optional string hostname
  401: optional i64 guid2
  402: optional string session_key (secret = "true")
  403: optional i32 purchase_count
}

struct cq_reconnect {
  1: optional i64 gameuser_guid
  2: optional string passwd (secret = "true")
  3: optional i64 guid2
}

struct sq_server_time_sync {
  1: optional i64 server_time
  2: optional i32 delay_time
  3: optional i32 seq_num
}

struct ca_server_time_sync {
  1: optional i32 seq_num
  2: optional i64 client_time
}

struct sn_waiting_queue {
  1: optional i32 order
  2: optional i64 expected_time
}

struct cq_account_binding {
  1: optional string platform_userid
  2: optional platform_type_e platform_type
}

struct cq_auth_uid_login {
  1: optional i64 uid
  2: optional string token (secret = "true")
  3: optional ConnClientBaseInfo client_base_info
}

struct sa_reconnect {}

struct sn_kick_out {
  1: optional kick_out_type type
}

struct cq_auth_logout {
  1: optional i32 flag
}

struct sa_auth_logout {
  1: optional i32 flag
}

struct cq_auth_withdrawal {
  1: optional string userId
}

struct sa_auth_withdrawal {
  1: optional string userId
}

struct cq_account_logout {}

struct sa_account_logout {}

struct sa_account_binding {}

struct cq_platform_info {}

struct sa_platform_info {
  2: optional list<platform_type_e> platform_infos
}

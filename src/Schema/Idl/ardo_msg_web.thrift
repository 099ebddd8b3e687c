namespace netstd ardo_msg_web

include "ardo_msg_define.thrift"

struct cq_web_auth_kvsn {
  2: optional i64 pc_db_id
  3: optional i64 svcID
  4: optional string kvSN
  5: optional string kvToken (secret = "true")
}

struct sa_web_auth_kvsn {
  2: optional i64 pc_db_id
  3: optional i32 error_code
  4: optional string error_text
  5: optional string error_detail
}

struct cq_coupon_use {
  1: optional i64 pc_db_id
  2: optional string kvSN
  3: optional string coupon_num
  4: optional string svcID
  5: optional string kvToken (secret = "true")
  6: optional string accessToken (secret = "true")
}

struct sa_coupon_use {
  2: optional i64 pc_db_id
  3: optional i32 result_code
  4: optional string result_message
  5: optional string result_coupon
  6: optional string itemInfo
  7: optional i32 item_code
  8: optional i32 item_count
}

struct cq_purchase_confirm {
  2: optional i64 pc_db_id
  3: optional string stamp_token (secret = "true")
  4: optional string product_id
  5: optional i32 real_cash
  6: optional string currency_code
  7: optional double real_money
  10: optional ardo_msg_define.PurchaseBase_e purchase_base
  11: optional string package_name
  12: optional string receipt_data
  13: optional string access_token (secret = "true")
  14: optional i32 spd_meta_id
}

struct sa_purchase_confirm {
  4: optional string error
  5: optional string error_description
  6: optional i32 purchase_count
  7: optional i32 spd_meta_id
}

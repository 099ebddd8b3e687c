namespace netstd ardo_msg_field_pvp

struct cq_field_pvp_ask {
  2: optional i32 challenger_instant_id
  3: optional i32 defender_instant_id
}

struct sa_field_pvp_ask {
  2: optional i32 challenger_instant_id
  3: optional i32 defender_instant_id
}

struct cq_field_pvp_accept {
  2: optional i32 challenger_instant_id
  3: optional i32 defender_instant_id
}

struct sa_field_pvp_start {
  2: optional i32 challenger_instant_id
  3: optional i32 defender_instant_id
}

struct cq_field_pvp_reject {
  2: optional i32 challenger_instant_id
  3: optional i32 defender_instant_id
}

struct cq_field_pvp_ask_cancel {
  2: optional i32 challenger_instant_id
  3: optional i32 defender_instant_id
}

struct sa_field_pvp_cancel {
  3: optional i32 challenger_instant_id
  4: optional i32 defender_instant_id
}

struct sa_field_pvp_end {
  2: optional i32 challenger_instant_id
  3: optional i32 defender_instant_id
  4: optional i32 winner_instant_id
}

struct sa_field_pvp_countdown {
  2: optional i32 challenger_instant_id
  3: optional i32 defender_instant_id
  7: optional double match_x
  8: optional double match_y
  9: optional double match_z
}

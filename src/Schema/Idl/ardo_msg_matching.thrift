namespace netstd ardo_msg_matching

include "ardo_define.thrift"

struct cq_matching_register {
  2: optional i32 matchingTeamId
  3: optional i32 areametaId
  4: optional i8 usercount
  5: optional i32 zone_meta_id
}

struct sa_matching_register {
  3: optional i32 matchingTeamId
}

struct TeamMember {
  1: optional i32 character_meta_id
  3: optional string name
  4: optional ardo_define.MatchingTeamMemberVote_e Vote
}

struct sn_matching_state {
  1: optional ardo_define.MatchingTeamState_e teamstate
  2: optional list<TeamMember> members
  3: optional i32 matchingTeamId
}

struct cq_matching_cancel {
  2: optional i32 matchingTeamId
}

struct sa_matching_cancel {
  1: optional i32 message_meta_id
}

struct cq_matching_membervote {
  2: optional ardo_define.MatchingTeamMemberVote_e vote
}

struct sn_matching_gamestart {
  2: optional i32 zone_meta_id
  3: optional i64 zonechannel_id
}

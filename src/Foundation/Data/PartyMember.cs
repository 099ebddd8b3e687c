using ardo_msg_party;

namespace Ardo.Data;

/// <summary>A member of the player's party. Notifications from the server update single values.</summary>
public sealed class PartyMember(party_member_info info)
{
    public long CharacterDbId { get; set; } = info.Pc_db_id;
    public int InstantId { get; set; } = info.Instant_id;
    public int UnitMetaId { get; set; } = info.Unit_meta_id;
    public string Nickname { get; set; } = info.Name;
    public int Level { get; set; } = info.Level;
    public party_member_grade_e Grade { get; set; } = info.Grade;
    public bool IsConnected { get; set; } = info.Online;

    /// <summary>Whether the member has lost the connection and may reconnect soon.</summary>
    public bool HasLostLine { get; set; }

    public int ZoneMetaId { get; set; } = info.Zone_meta_id;
    public long ZoneChannelId { get; set; } = info.Zone_channel_id;

    /// <summary>Whether the member is in the same zone as the player, but in another channel and thus not visible.</summary>
    public bool IsOnOtherChannel => IsConnected && DataManager.Instance.Access<World>() is var world && ZoneMetaId == world.ZoneMetaID
        && ZoneChannelId != world.ZoneChannelID;

    public Vector3 Pos { get; set; } = LogicFunc.MF3toVec3(info.Position);
    public int HP { get; set; } = info.Hp;
    public int MaxHP { get; set; } = info.Max_hp;
    public bool IsMatching { get; set; } = info.Matching;
    public ardo_define.Role_e Role { get; set; } = (ardo_define.Role_e)info.Role;
    public skill_meta.FightingSpiritStatusType_e SpiritStatus { get; set; } = (skill_meta.FightingSpiritStatusType_e)info.Spirit_status;
    public List<ardo_msg_buff.buff_info2> BuffList { get; set; } = info.Buff_infos;

    public bool IsValid => CharacterDbId > 0;

    public bool IsLeader => Grade == party_member_grade_e.Master;

    public bool isMe => IsValid && CharacterDbId == DataManager.Instance.Player?.PcDbId;
}

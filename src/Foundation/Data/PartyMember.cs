using ardo_msg_party;

namespace Ardo.Data;

/// <summary>One of the player's party; notifications change single values.</summary>
public sealed class PartyMember(party_member_info info)
{
    public long CharacterDbId { get; set; } = info.Pc_db_id;
    public int InstantId { get; set; } = info.Instant_id;
    public int UnitMetaId { get; set; } = info.Unit_meta_id;
    public string Nickname { get; set; } = info.Name;
    public int Level { get; set; } = info.Level;
    public party_member_grade_e Grade { get; set; } = info.Grade;
    public bool IsConnected { get; set; } = info.Online;

    /// <summary>He was there and has gone without a word: he may be back at once.</summary>
    public bool HasLostLine { get; set; }

    public int ZoneMetaId { get; set; } = info.Zone_meta_id;
    public long ZoneChannelId { get; set; } = info.Zone_channel_id;

    /// <summary>He is in the player's zone, and still out of sight.</summary>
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

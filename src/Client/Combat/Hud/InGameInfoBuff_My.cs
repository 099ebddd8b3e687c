using Ardo.Data;

namespace Ardo.Combat;

/// <summary>The buff bar of the player's own character; it starts with the party buff.</summary>
public sealed class InGameInfoBuff_My : InGameInfoBuff_Base
{
    BuffInfo.BuffItem? m_partyBuff;

    protected override IReadOnlyList<int> UnionSkills => BuffManager.Instance?.GetUnionEquipSkills() ?? [];

    protected override IEnumerable<BuffInfo.BuffItem> Buffs() => PartyBuff() is { } party ? base.Buffs().Prepend(party) : base.Buffs();

    /// <summary>
    /// Returns the party buff; its level is the number of other party members who are online. Null in dungeons, or if no other member is online.
    /// </summary>
    BuffInfo.BuffItem? PartyBuff()
    {
        Party party = DataManager.Instance.Access<Party>();
        int meta = ConfigManager.Instance.config.party_buff, others = party.IsParty ? party.GetLoginPartyUserCount(exceptMe: false) - 1 : 0;
        if (meta == 0 || others < 1 || !DataManager.Instance.Access<Data.World>().IsFieldOrTown) return m_partyBuff = null;
        if (m_partyBuff?.buffInfo2.Buff_level != others)
            m_partyBuff = new()
            {
                buffInfo2 = new() { Buff_meta_id = meta, Buff_level = (short)others, Instant_id = UnitInstanceId },
                dtEndTime = DateTime.MaxValue, bPassive = true,
            };
        return m_partyBuff;
    }
}

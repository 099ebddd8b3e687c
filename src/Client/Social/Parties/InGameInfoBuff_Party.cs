using Ardo.Combat;
using Ardo.Data;
using Ardo.World;
using ardo_msg_buff;
using buff_meta;

namespace Ardo.Social;

/// <summary>The buffs of a party member, also while he is out of sight.</summary>
public sealed class InGameInfoBuff_Party : InGameInfoBuff_Base
{
    /// <summary>The last list of the member's buffs from the server. It contains the remaining times at the moment when it arrived.</summary>
    List<buff_info2>? m_told;
    BuffInfo.BuffItem[] m_items = [];

    protected override bool HasPartyBuff => true;

    protected override IEnumerable<BuffInfo.BuffItem> Buffs() =>
        UnitManager.Instance?.GetUnit(UnitInstanceId) is not null ? base.Buffs() : Told();

    /// <summary>Whether the other members of the party see the buff while its owner is out of sight.</summary>
    static bool IsShared(buff_info2 buff) => MetaTable.Instance.Get<buff_data>(buff.Buff_meta_id)?.Notify_scope == NotifyScope_e.Broadcast;

    IEnumerable<BuffInfo.BuffItem> Told()
    {
        List<buff_info2>? told = DataManager.Instance.Access<Party>().GetPartyMemberByUnitId(UnitInstanceId)?.BuffList;
        if (told != m_told)
        {
            BuffInfo buffs = new();
            m_items = [.. (told ?? []).Where(buff => buff.Duration_time > 0 && IsShared(buff)).Select(buffs.Add)];
            m_told = told;
        }
        return m_items.Where(item => item.GetRemainTS() > TimeSpan.Zero).OrderBy(item => item.bDebuff);
    }
}

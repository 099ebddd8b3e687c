using Ardo.World;
using ardo_define;
using ardo_msg_pvp;

namespace Ardo.Content;

/// <summary>One of those who have brought the player down.</summary>
public sealed class ColosseumAttackerInfo
{
    public ColosseumAttackerInfo(assist_info info, bool isKiller, int totalDamage)
    {
        (this.isKiller, damage, this.totalDamage) = (isKiller, info.Damage, totalDamage);
        if (UnitManager.Instance?.GetUnit(info.Unit_instant_id)?.p_UnitData is { } unit)
            (nickName, eJobType, eSex) = (unit.UnitName, unit.JobType, unit.CharacterMetaData?.Sex ?? default);
    }

    public bool isKiller { get; }
    public int damage { get; }

    /// <summary>Of all of them.</summary>
    public int totalDamage { get; }

    public string nickName { get; } = "";
    public JobType_e eJobType { get; }
    public sex_e eSex { get; }

    /// <summary>In whole percent.</summary>
    public int Share => totalDamage == 0 ? 0 : (int)(100.0 * damage / totalDamage);
}

using Ardo.World;
using ardo_define;
using ardo_msg_pvp;

namespace Ardo.Content;

/// <summary>An attacker who took part in killing the player, with the damage that he dealt.</summary>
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

    /// <summary>The damage of all attackers together.</summary>
    public int totalDamage { get; }

    public string nickName { get; } = "";
    public JobType_e eJobType { get; }
    public sex_e eSex { get; }

    /// <summary>This attacker's share of the total damage, in whole percent.</summary>
    public int Share => totalDamage == 0 ? 0 : (int)(100.0 * damage / totalDamage);
}

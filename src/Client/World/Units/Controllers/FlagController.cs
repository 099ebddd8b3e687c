using ardo_msg_area;

namespace Ardo.World;

/// <summary>Leads a flag over which guilds fight.</summary>
public sealed class FlagController : PropController
{
    public override eControllerType GetControllerType() => eControllerType.FLAG;

    public override void Initialize(fade_in_info info)
    {
        base.Initialize(info);
        if (p_UnitData.TeamId.Value != 0) OnChangeTeam();
    }

    /// <summary>Tells the war's board and map who holds it.</summary>
    public void OnChangeTeam()
    {
        MessageSender.Instance.GuildWarChangeFlagState(p_UnitData.InstantID, p_UnitData.TeamId.Value);
        MessageSender.Instance.GuildWarWorldMapUpdate(p_UnitData.InstantID, p_UnitData.TeamId.Value);
    }
}

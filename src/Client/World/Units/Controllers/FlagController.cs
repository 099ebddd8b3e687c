using Ardo.Guilds;
using ardo_msg_area;

namespace Ardo.World;

/// <summary>Leads a flag over which guilds fight.</summary>
public sealed class FlagController : PropController
{
    public override eControllerType GetControllerType() => eControllerType.FLAG;

    const string FREE = "neutral", BLUE = "blue", RED = "red";

    string m_colour = FREE;

    protected override string Look => base.Look.Replace(FREE, m_colour);

    public override void Initialize(fade_in_info info)
    {
        m_colour = ColourOf(info.Team_id);
        base.Initialize(info);
        if (p_UnitData.TeamId.Value != 0) OnChangeTeam();
    }

    /// <summary>Flies the colour of whoever holds it, and tells the war's board and map.</summary>
    public void OnChangeTeam()
    {
        string colour = ColourOf(p_UnitData.TeamId.Value);
        if (colour != m_colour)
        {
            m_colour = colour;
            changeTransform();
        }
        MessageSender.Instance.GuildWarChangeFlagState(p_UnitData.InstantID, p_UnitData.TeamId.Value);
        MessageSender.Instance.GuildWarWorldMapUpdate(p_UnitData.InstantID, p_UnitData.TeamId.Value);
    }

    static string ColourOf(long team) => team == 0 ? FREE : GuildManager.Instance.IsBlueHolder(team) ? BLUE : RED;
}

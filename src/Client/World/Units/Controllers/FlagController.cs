using Ardo.Data;
using Ardo.Options;
using ardo_msg_area;

namespace Ardo.World;

/// <summary>Controls a flag for which guilds fight.</summary>
public sealed class FlagController : PropController
{
    public override eControllerType GetControllerType() => eControllerType.FLAG;

    const string FREE = "neutral", BLUE = "blue", RED = "red", LIGHT = "bundle/effect/prefabs/common/fx_flag_";

    string m_colour = FREE;

    protected override string Look => base.Look.Replace(FREE, m_colour);

    public override void Initialize(fade_in_info info)
    {
        m_colour = ColourOf(info.Team_id);
        base.Initialize(info);
        if (p_UnitData.TeamId.Value == 0) return;
        LightGround();
        OnChangeTeam();
    }

    /// <summary>Shows the colour of the team that holds the flag, and updates the windows of the war.</summary>
    public void OnChangeTeam()
    {
        string colour = ColourOf(p_UnitData.TeamId.Value);
        if (colour != m_colour)
        {
            m_colour = colour;
            changeTransform();
            LightGround();
        }
        MessageSender.Instance.GuildWarChangeFlagState(p_UnitData.InstantID, p_UnitData.TeamId.Value);
        MessageSender.Instance.GuildWarWorldMapUpdate(p_UnitData.InstantID, p_UnitData.TeamId.Value);
    }

    /// <summary>Lights the ground around the flag in the colour of the team that holds it.</summary>
    void LightGround()
    {
        RestoreActionEffects();
        if (m_colour != FREE)
            EffectManager.Instance.PlayEffect(new(LIGHT + m_colour, EffectPlayTypes.Loop, p_Transform, default, default, default, Node.InstanceId,
                bAttached: false, bUIEffect: false), busePatch: true, alwaysPlay: false);
    }

    static string ColourOf(long team) => team == 0 ? FREE : DataManager.Instance.Access<Guild>().IsBlueHolder(team) ? BLUE : RED;
}

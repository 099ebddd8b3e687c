using Ardo.Wire;
using Ardo.World;

namespace Ardo.Combat;

/// <summary>How the player's character is: health, level, experience.</summary>
public sealed class InGameInfoCharState : Component
{
    public Sprite m_sprPortrait = null!;
    public Bar m_progressHpgauge = null!, m_progressExpGauge = null!;
    public Label m_lbName = null!, m_lbHpInfo = null!, m_lbLevel = null!, m_lbExp = null!, m_lbFightingPower = null!;
    public Node m_objFightingPower = null!;

    public void OnUpdateCharInfo()
    {
        if (UnitManager.Instance?.PC?.UnitData is not { } data) return;
        m_sprPortrait.SpriteName = GameDataFunc.GetClassIconNameInLobby(data.JobType);
        m_lbName.Text = Label.Escape(data.UnitName);
        m_lbHpInfo.Text = $"{Math.Max(0, data.Health):n0}/{data.MaxHealth:n0}";
        m_progressHpgauge.Value = data.HealthPercent;
        m_lbLevel.Text = $"{data.Level}";
        m_progressExpGauge.Value = data.GetExpPercent();
        m_lbExp.Text = $"{m_progressExpGauge.Value * 100:0.##}%";
        m_lbFightingPower.Text = $"{data[SyncVar.PC_COMBAT_POWER]:n0}";
        m_objFightingPower.Active = data[SyncVar.PC_COMBAT_POWER] > 0;
    }
}

using Ardo.Data;
using Ardo.Ui;
using Ardo.World;
using ardo_define;

namespace Ardo.Guilds;

/// <summary>Shows the remaining time, the remaining gates and the tower's health during a territory battle.</summary>
public sealed class GuildTerritoryUI_InGameHUD : UIBase2D, IUIParam<UIEmptyParam>
{
    const float TICK = 0.2f, FALLEN = 0.25f;
    const int ATTACK_GATES = 52000480, ATTACK_TOWER = 52000481, DEFEND = 52000482;

    public Label m_lbTime = null!, m_lbTask = null!;

    /// <summary>An icon for each gate; the icons of destroyed gates are faded.</summary>
    public List<Sprite> m_gates = [];

    public Bar m_lamp = null!;

    static GuildManager Guilds => GuildManager.Instance;

    /// <summary>Whether the player's guild owns the territory.</summary>
    static bool IsDefender => Guilds.IsMyGuild(Guilds.TerritoryBattleSlotInfo?.Defend_guild_info?.Guild_info?.Db_id ?? 0);

    public override eUI_TYPE GetUIType() => eUI_TYPE.GuildTerritoryInGameHUD;

    public override void Initialize() => Repeat(TICK, Show);

    public void Set(UIEmptyParam param) => Show();

    void Show()
    {
        m_lbTime.Text = UiFormat.WarClock(Guilds.StepLeft);
        (int gates, int lamp) = Guilds.TerritoryParts;
        bool runs = Guilds.BattleStep >= Event_Zone_Step_e.Started;
        foreach ((int i, Sprite gate) in m_gates.Index()) gate.Alpha = !runs || i < gates ? 1 : FALLEN;
        m_lamp.Value = UnitManager.Instance?.GetUnit(lamp)?.p_UnitData is { MaxHealth: > 0 } data ? (float)data.Health / data.MaxHealth : 1;
        m_lbTask.Text = !runs ? "" : LocalizeText.Translation(IsDefender ? DEFEND : gates > 0 ? ATTACK_GATES : ATTACK_TOWER);
    }
}

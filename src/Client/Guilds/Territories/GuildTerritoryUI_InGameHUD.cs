using Ardo.Data;
using Ardo.Ui;
using Ardo.World;
using ardo_define;

namespace Ardo.Guilds;

/// <summary>Over the fight for a beacon: the clock, the gates that still stand, and the lamp behind them.</summary>
public sealed class GuildTerritoryUI_InGameHUD : UIBase2D, IUIParam<UIEmptyParam>
{
    const float TICK = 0.2f, FALLEN = 0.25f;
    const int GATES_FIRST = 52000480, THE_LAMP = 52000481, HOLD = 52000482;

    public Label m_lbTime = null!, m_lbTask = null!;

    /// <summary>One for each gate; a fallen one is faint.</summary>
    public List<Sprite> m_gates = [];

    public Bar m_lamp = null!;

    static GuildManager Guilds => GuildManager.Instance;

    /// <summary>The fire is the player's own.</summary>
    static bool IsKeeper => Guilds.IsMyGuild(Guilds.TerritoryBattleSlotInfo?.Defend_guild_info?.Guild_info?.Db_id ?? 0);

    public override eUI_TYPE GetUIType() => eUI_TYPE.GuildTerritoryInGameHUD;

    public override void Initialize() => Repeat(TICK, Show);

    public void Set(UIEmptyParam param) => Show();

    void Show()
    {
        m_lbTime.Text = UiFormat.Clock(Guilds.StepLeft);
        (int gates, int lamp) = Guilds.TerritoryParts;
        bool runs = Guilds.BattleStep >= Event_Zone_Step_e.Started;
        foreach ((int i, Sprite gate) in m_gates.Index()) gate.Alpha = !runs || i < gates ? 1 : FALLEN;
        m_lamp.Value = UnitManager.Instance?.GetUnit(lamp)?.p_UnitData is { MaxHealth: > 0 } data ? (float)data.Health / data.MaxHealth : 1;
        m_lbTask.Text = !runs ? "" : LocalizeText.Translation(IsKeeper ? HOLD : gates > 0 ? GATES_FIRST : THE_LAMP);
    }
}

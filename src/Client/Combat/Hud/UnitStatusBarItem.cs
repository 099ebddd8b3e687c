using Ardo.Wire;
using Ardo.World;
using ardo_msg_area;

namespace Ardo.Combat;

/// <summary>Name, guild, title and health over one unit.</summary>
public sealed class UnitStatusBarItem : UnitHudItem
{
    const float SHOW_AGGRO_TIME = 0.5f;
    const string DEFAULT_HP_BAR_NAME = "profile_hp_progressbar_front", PROLOGE_HP_BAR_NAME = "quest_fg";

    public Label m_lbName = null!;
    public Label m_lbGuildName = null!;
    public Label m_lbTitleName = null!;
    public Bar m_progressHpBar = null!;
    public Bar m_progressShieldBar = null!;
    public Sprite m_sprAggro = null!;
    public Sprite m_sprWarning = null!;

    /// <summary>Lie above each other in this order.</summary>
    public List<Widget> m_arrDrawWidget = [];

    float m_fUnitHelth, m_fUnitShield, m_fShowAggroTime;
    bool m_bActiveHelth, m_bAlwaysHelth, m_bHelthChanged;
    int m_nDepth = int.MinValue;

    bool IsPlayer => Unit?.GetControllerType() == UnitController.eControllerType.PLAYER;

    public void Set(int nUnitInstantId, bool bActiveName, bool bActiveHelth, bool bAlwaysHelth)
    {
        if (!InitUnit(nUnitInstantId))
        {
            RemoveItem();
            return;
        }
        UnitData data = Unit!.p_UnitData;
        (m_bActiveHelth, m_bAlwaysHelth, m_bHelthChanged) = (bActiveHelth, bAlwaysHelth, false);
        (m_fUnitHelth, m_fUnitShield) = (data.Health, IsPlayer ? 0 : data[SyncVar.CREATURE_SHIELD_GAUGE]);
        m_lbName.Active = bActiveName;
        m_sprAggro.Active = false;
        UpdateName();
        UpdateGuild();
        UpdateTitle();
        UpdateUnitNameColor();
        m_progressHpBar.FillSprite = UnitNameColor.IsAlly(data) ? PROLOGE_HP_BAR_NAME : DEFAULT_HP_BAR_NAME;
        m_progressHpBar.SetValue(data.HealthPercent, notify: false);
        m_progressShieldBar.SetValue(1, notify: false);
        UpdateHelthBar();
        CheckCombatPower();
    }

    public void UpdateName()
    {
        if (Unit is { } unit) m_lbName.Text = Label.Escape(IsPlayer ? unit.p_UnitData.UnitName : unit.p_UnitData.UnitMetaData.Meta_name ?? "");
    }

    public void UpdateGuild()
    {
        string guild = IsPlayer ? Unit!.p_UnitData.GuildName : "";
        m_lbGuildName.Active = guild.Length > 0;
        m_lbGuildName.Text = Label.Escape(guild);
        UpdateUnitGuildColor();
    }

    /// <summary>Stands above the guild, or in its place.</summary>
    public void UpdateTitle()
    {
        string? title = IsPlayer ? CommonFunc.GetTitleNameColor(Unit!.p_UnitData.Title) : null;
        m_lbTitleName.Active = title is not null;
        m_lbTitleName.Text = title ?? "";
        Node guild = m_lbGuildName.Node;
        m_lbTitleName.Node.LocalPosition = guild.LocalPosition + new Vector3(0, guild.Active ? m_lbGuildName.Height : 0, 0);
    }

    public void UpdateUnitNameColor()
    {
        if (IsUnit()) m_lbName.Color = UnitNameColor.Of(Unit!);
    }

    public void UpdateUnitGuildColor()
    {
        if (m_lbGuildName.Active && !UnitManager.Instance!.IsPc(UnitInstantId))
            m_lbGuildName.Color = UnitNameColor.IsFieldPk(Unit!.p_UnitData) ? ConfigData.UIColor.UNIT_NAME_FIELD_PK : Color.White;
    }

    /// <summary>Warns of whoever is too strong for the player.</summary>
    public void CheckCombatPower() =>
        m_sprWarning.Active = Unit is { } unit && UnitManager.Instance?.PC?.p_UnitData[SyncVar.PC_COMBAT_POWER] < unit.p_UnitData.UnitMetaData.Combat_power;

    /// <summary>Health that has changed once stays in sight.</summary>
    public void SetHelth(float fHealth, float fHealthPer)
    {
        if (fHealth != m_fUnitHelth) (m_fUnitHelth, m_bHelthChanged) = (fHealth, true);
        m_progressHpBar.Value = fHealthPer;
        UpdateHelthBar();
    }

    public void SetShield(float fShield, float fShieldPer)
    {
        if (m_fUnitShield == 0) return;
        m_fUnitShield = fShield;
        m_progressShieldBar.Value = fShieldPer;
        UpdateHelthBar();
    }

    /// <summary>A monster that turns to fight flashes.</summary>
    public void SetMobState(MobPlayState_e eMobState)
    {
        m_sprAggro.Active = eMobState != MobPlayState_e.Normal;
        m_fShowAggroTime = 0;
    }

    public override void OnUpdate(Camera camera)
    {
        base.OnUpdate(camera);
        if (!m_sprAggro.Active) return;
        m_fShowAggroTime += Clock.Delta;
        m_sprAggro.Active = m_fShowAggroTime < SHOW_AGGRO_TIME;
    }

    public override void UpdateDepth(int nDepth)
    {
        if (nDepth == m_nDepth) return;
        m_nDepth = nDepth;
        for (int i = 0; i < m_arrDrawWidget.Count; i++) m_arrDrawWidget[i].Depth = nDepth + i;
    }

    void UpdateHelthBar()
    {
        m_progressHpBar.Active = m_bActiveHelth && (m_bAlwaysHelth || m_bHelthChanged);
        m_progressShieldBar.Active = m_progressHpBar.Active && m_fUnitShield > 0;
    }
}

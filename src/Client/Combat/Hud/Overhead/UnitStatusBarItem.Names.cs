using Ardo.Data;
using Ardo.People;
using Ardo.Wire;
using Ardo.World;
using minigame_meta;
using title_meta;

namespace Ardo.Combat;

// Name, guild and title.
public sealed partial class UnitStatusBarItem
{
    const int MARK_GAP = 3, TITLE_PADDING = 28;

    public Label m_lbName = null!, m_lbGuildName = null!, m_lbTitleName = null!;
    public Node m_objGuild = null!, m_objTitle = null!;
    public Sprite m_sprGuild = null!, m_sprFieldPkWantedIcon = null!;

    /// <summary>The background of the title.</summary>
    public Sprite m_sprTitle = null!;

    /// <summary>Positions of the title with and without a guild name below it.</summary>
    public Node m_guildOnTransform = null!, m_guildOffTransform = null!;

    /// <summary>Positions of the wanted icon while the title is shown, and while it isn't.</summary>
    public Node m_transFieldPkTitleOn = null!, m_transFieldPkTitleOff = null!;

    Color m_defaultNameColor = Color.White;
    bool m_bApply;

    /// <summary>Data for guild, title and wanted icon. Null for units that aren't players, and in hide-and-seek, where these would give players away.</summary>
    UnitData? PlayerData => IsPlayer && MiniGameType != minigame_type.hide_seek ? Unit!.p_UnitData : null;

    public void UpdateName()
    {
        if (Unit is { } unit) SetName(IsPlayer ? unit.p_UnitData.UnitName : UnitMetaData!.Meta_name ?? "", IsPlayer);
    }

    public void UpdateGuild()
    {
        SetGuild(PlayerData);
        UpdateTitle();
    }

    public void UpdateTitle()
    {
        SetTitle(PlayerData);
        UpdateWanted();
    }

    public void UpdateWanted() => SetWanted(PlayerData);

    /// <summary>Shows the name. In the prologue, players' names are hidden.</summary>
    public void SetName(string strName, bool isPC)
    {
        if (isPC && World.ZoneMetaData?.Prologue == true)
        {
            m_lbName.Enabled = false;
            return;
        }
        m_lbName.Text = Label.Escape(strName);
        UpdateUnitNameColor();
    }

    public void SetGuild(UnitData? data)
    {
        m_objGuild.Active = data is { GuildDbId: not 0 };
        if (!m_objGuild.Active) return;
        GuildMarks.ShowHouse(m_sprGuild, m_lbGuildName, (data!.GuildName, data[SyncVar.UNIT_GUILD_EMBLEM]),
            (data.AllianceName, data[SyncVar.UNIT_ALLIANCE_EMBLEM]));
        m_sprGuild.Active = m_lbGuildName.Text.Length > 0;
        // Centres guild emblem and name together.
        m_sprGuild.Node.LocalPosition = new(-(m_lbGuildName.TextSize.X + MARK_GAP) / 2, 0, 0);
        m_lbGuildName.Node.LocalPosition = new((m_sprGuild.Width + MARK_GAP) / 2f, 0, 0);
        UpdateUnitGuildColor();
    }

    public void SetTitle(UnitData? data)
    {
        title_data? title = MetaTable.Instance.Get<title_data>(data?.Title ?? 0);
        m_objTitle.Active = title is not null;
        if (title is null) return;
        m_lbTitleName.Text = Title.GetTitleNameColor(title.Meta_id) ?? "";
        m_sprTitle.SpriteName = title.Title_resource;
        m_sprTitle.Width = (int)m_lbTitleName.TextSize.X + TITLE_PADDING;
        m_sprTitle.Node.LocalPosition = (m_objGuild.Active ? m_guildOnTransform : m_guildOffTransform).LocalPosition;
    }

    /// <summary>Shows the wanted icon above players who have attacked others.</summary>
    public void SetWanted(UnitData? data)
    {
        Vector3 place = (m_objTitle.Active ? m_transFieldPkTitleOn : m_transFieldPkTitleOff).LocalPosition;
        m_sprFieldPkWantedIcon.Active = data?.IsWanted == true;
        m_sprFieldPkWantedIcon.Node.LocalPosition = place;
        m_sprIcon.Node.LocalPosition = m_objTitle.Active || m_objGuild.Active ? place : m_sprAggro.Node.LocalPosition;
    }

    /// <summary>Shows name and guild again, if this bar follows the player's display options.</summary>
    public void SetActiveItem()
    {
        if (m_bApply && IsUnit()) (m_lbName.Active, m_objGuild.Active) = (true, PlayerData is { GuildDbId: not 0 });
    }

    public void UpdateUnitNameColor()
    {
        if (IsUnit()) m_defaultNameColor = UnitNameColor.Of(Unit!);
        if (m_dtComplete is null) m_lbName.Color = m_defaultNameColor;
    }

    public void UpdateUnitGuildColor()
    {
        if (!m_objGuild.Active || !IsUnit()) return;
        bool foe = !UnitManager.Instance!.IsPc(UnitInstantId) && UnitNameColor.IsFieldPk(Unit!.p_UnitData);
        m_lbGuildName.Color = foe ? ConfigData.UIColor.UNIT_NAME_FIELD_PK : Color.White;
    }

    void SetUpNames(bool bActiveName)
    {
        (m_lbName.Active, m_lbName.Enabled) = (bActiveName, MiniGameType != minigame_type.hide_seek);
        UpdateName();
        UpdateGuild();
        if (IsPlayer) SetActiveItem();
    }
}

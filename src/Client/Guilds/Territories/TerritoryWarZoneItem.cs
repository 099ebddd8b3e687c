using Ardo.Data;
using Ardo.People;
using territory_meta;

namespace Ardo.Guilds;

/// <summary>A territory on the map with the emblem of its owner, if it has one.</summary>
public sealed class TerritoryWarZoneItem : Component
{
    const int RANK = 52000451, NO_RANK = 52000524;

    static readonly Color s_ours = new(0x77 / 255f, 0xEC / 255f, 0x83 / 255f), s_plain = new(1, 0xF3 / 255f, 0xD6 / 255f);

    /// <summary>Mark of the selected territory, and icons for a territory with and without an owner.</summary>
    public Node m_objSelect = null!, m_objLight = null!, m_objCold = null!;

    /// <summary>Visible if the territory is a castle.</summary>
    public Node m_objCastle = null!;

    /// <summary>Shown while the battles for territories can be entered.</summary>
    public Node m_objCanEnter = null!;

    public Sprite m_sprGuild = null!;
    public Label m_lblZone = null!, m_lblBiddingRank = null!, m_lblBiddingRatio = null!;
    public Button m_btnSelect = null!;

    public Signal<TerritoryInfoEx> Pressed { get; } = new();

    public TerritoryInfoEx? bindData { get; private set; }

    public void Initialize(TerritoryInfoEx? info, bool selected, bool canEnter)
    {
        bindData = info;
        Node.Active = info is not null;
        if (info is null) return;
        Node.LocalPosition = new((float)info.zoneMeta.Worldmap_UI_position_x, (float)info.zoneMeta.Worldmap_UI_position_y, 0);
        bool kept = info.info.Owner_guild_db_id > 0;
        (m_objSelect.Active, m_objLight.Active, m_objCold.Active, m_sprGuild.Active) = (selected, kept, !kept, kept);
        if (kept) GuildMarks.SetGuildMark(m_sprGuild, info.info.Owner_guild_emblem);
        m_lblZone.Text = info.Name;
        m_lblZone.Color = GuildManager.Instance.IsMyAlliance(info.info.Owner_alliance_db_id) ? s_ours : s_plain;
        (m_objCanEnter.Active, m_objCastle.Active) = (canEnter, info.territoryMeta.Territory_type == TerritoryType.Castle);
        int rank = info.info.Alliance_bid_rank;
        m_lblBiddingRank.Text = rank > 0 ? LocalizeText.Translation(RANK, rank) : LocalizeText.Translation(NO_RANK);
        m_lblBiddingRank.Alpha = m_lblBiddingRatio.Alpha = rank > 0 ? 1 : 0.5f;
        m_lblBiddingRatio.Text = rank == 1 ? "100%" : $"{(rank > 0 ? info.info.Bid_select_rate : 0):0}%";
    }

    protected override void OnCreated() => m_btnSelect.Clicked.Add(() =>
    {
        if (bindData is { } info) Pressed.Invoke(info);
    });
}

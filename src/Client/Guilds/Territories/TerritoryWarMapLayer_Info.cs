/*
 * Shows one territory, the one last given to Set: owner, buffs, rewards and the ways into its
 * battle and dungeon. Set stores it in m_beacon and fills everything that depends only on the
 * territory, then calls ShowWay for the hint and the two buttons. ShowWay is also run by a
 * repeating timer and by the dungeon list message, because the battle's state in GuildManager can
 * change while the same territory stays on the page. The click handlers read m_beacon again when
 * pressed.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.People;
using Ardo.Ui;
using ardo_define_guild;
using buff_meta;
using territory_meta;

namespace Ardo.Guilds;

/// <summary>Shows the owner of a territory, the buff and rewards that it gives, and the button to enter its battle.</summary>
public sealed class TerritoryWarMapLayer_Info : Page
{
    const int NOBODY = 50572, OPENS = 52000456, NOT_YOURS = 52000457, OPEN = 52000458, OVER = 52000459;

    public Sprite m_sprGuild = null!, m_sprAlliance = null!;
    public Node m_objGuildNone = null!, m_objAlliance = null!, m_objAllianceNone = null!;
    public Label m_lbGuild = null!, m_lbAlliance = null!, m_lbHint = null!;
    public RowPool<buff_data> m_gridBuffs = null!;
    public RowPool<RewardItem.IRewardData> m_rewardItems = null!;
    public Button m_btnEnter = null!;

    /// <summary>Opens the territory's dungeon, which only its owners can enter.</summary>
    public Button m_btnDungeon = null!;

    /// <summary>
    /// Null until Set is called. Slot and Dungeon then give null and 0, so ShowWay can run before a
    /// territory is known.
    /// </summary>
    TerritoryInfoEx? m_beacon;

    /// <summary>The battle for this territory; null if the player's guild doesn't take part.</summary>
    TerritoryBattleSlotInfo? Slot => GuildManager.Instance.TerritoryBattleSlots.Find(slot => slot.Zone_meta_id == m_beacon?.zoneMeta.Meta_id);

    /// <summary>
    /// The first dungeon listed in the territory's metadata; 0 means that it has none and hides the
    /// button.
    /// </summary>
    int Dungeon => m_beacon?.territoryMeta.Dungeons?.FirstOrDefault() ?? 0;

    public void Set(TerritoryInfoEx beacon)
    {
        m_beacon = beacon;
        territory_info info = beacon.info;
        bool kept = info.Owner_guild_db_id > 0;
        (m_sprGuild.Active, m_objGuildNone.Active) = (kept, !kept);
        (m_objAlliance.Active, m_objAllianceNone.Active) = (info.Owner_alliance_db_id != 0, info.Owner_alliance_db_id == 0);
        GuildMarks.SetGuildMark(m_sprGuild, info.Owner_guild_emblem);
        GuildMarks.SetAllianceMark(m_sprAlliance, info.Owner_alliance_emblem);
        m_lbGuild.Text = kept ? Label.Escape(info.Owner_guild_name ?? "") : LocalizeText.Translation(NOBODY);
        m_lbAlliance.Text = Label.Escape(info.Owner_alliance_name ?? "");
        // Ids without a row in the buff table yield null, which OfType drops, so the pool gets no
        // empty rows.
        m_gridBuffs.Fill((beacon.territoryMeta.Buffs ?? []).Select(MetaTable.Instance.Get<buff_data>).OfType<buff_data>());
        // The server repeats the rewards of the last defined week in all later weeks.
        List<period_reward> gifts = beacon.territoryMeta.Item_reward_list ?? [];
        // A negative rank counts as zero weeks held, whatever Occupation_cycle says, so the
        // rewards of period 1 are shown.
        int weeks = info.Alliance_bid_rank < 0 ? 0 : info.Occupation_cycle;
        // With periods 1 to 3, a cycle of 1 shows period 2, and a cycle of 5 shows min(6, 3) = 3.
        // Max runs only inside the filter, so an empty list yields no rewards instead of throwing.
        m_rewardItems.Fill(gifts.Where(gift => gift.Period == Math.Min(weeks + 1, gifts.Max(last => last.Period)))
            .DistinctBy(gift => gift.Meta_id).SelectMany(gift => RewardItem.RewardTypeData.Of(gift.Meta_id)));
        ShowWay();
    }

    protected override void OnShow()
    {
        On<Message.TerritoryDungeonList>(ShowWay);
        Repeat(1, ShowWay);
        NetworkManager.Instance?.cq_territory_dungeon_list();
    }

    void ShowWay()
    {
        m_btnDungeon.Active = Dungeon != 0;
        BattleSlotState_e state = Slot?.Battle_slot_state ?? 0;
        bool isOpen = state is BattleSlotState_e.Load or BattleSlotState_e.Game;
        // The order matters: a finished or open battle also has a slot, so the start hour is left
        // for slots in other states. Without a slot the hint says that the guild doesn't take
        // part.
        m_lbHint.Text = state == BattleSlotState_e.End ? LocalizeText.Translation(OVER)
            : isOpen ? LocalizeText.Translation(OPEN)
            : Slot is { } slot ? LocalizeText.Translation(OPENS, GuildManager.GetHour(slot.Start_time))
            : LocalizeText.Translation(NOT_YOURS);
        m_btnEnter.DisabledReason = isOpen ? "" : m_lbHint.Text;
    }

    [Bound]
    void OnClickDungeon() => UIManager.Instance?.Open(eUI_TYPE.DungeonUI, new DungeonParam(dungeon_meta.DungeonType_e.GuildDungeon, Dungeon));

    [Bound]
    void OnClick_Enter()
    {
        // Only sends the request; the battle is entered when the answer reaches
        // GuildManager.EnterTerritoryBattle.
        if (m_beacon is { } beacon && GuildManager.CheckWaitAndShowMessage()) NetworkManager.Instance?.cq_territorywar_join(beacon.zoneMeta.Meta_id);
    }
}

/*
 * Draws one battle slot from the data the row receives. Show fills the defender and the attackers
 * through SlotGuildUI and derives the countdown and the reason that blocks the enter button from
 * the slot's state and times. OnClickEnter then sends the join request for the same slot.
 */
using Ardo.Data;
using Ardo.Net;
using Ardo.People;
using Ardo.Ui;
using ardo_define;
using ardo_define_guild;
using zone_meta;

namespace Ardo.Guilds;

/// <summary>Shows a battle for a territory: the defending and the attacking guilds, the time until it begins or ends, and the button to enter.</summary>
public sealed class GuildTerritoryUI_BattleSlot : Row<TerritoryBattleSlotInfo>
{
    const int OPENS = 52000456, OVER = 52000459;

    public Label m_lbName = null!, m_lbTime = null!;
    public SlotGuildUI m_infoDefences = new();
    public List<SlotGuildUI> m_infoAttack = [];
    public Button m_btnEnter = null!;

    protected override object? Subject => Data?.Battleslotinfo_db_id;

    protected override void Show(TerritoryBattleSlotInfo slot)
    {
        m_lbName.Text = MetaTable.Instance.Get<zone_data>(slot.Zone_meta_id)?.ZoneName ?? "";
        m_infoDefences.Set(slot.Defend_guild_info);
        // Entries without a matching attacker get null and hide; attackers beyond the number of
        // entries aren't shown.
        foreach ((int i, SlotGuildUI side) in m_infoAttack.Index()) side.Set(slot.Attack_guild_infos?.ElementAtOrDefault(i));
        TimeSpan toStart = TimeManager.GetRemainTimeSpan(new(slot.Start_time)), toEnd = TimeManager.GetRemainTimeSpan(new(slot.End_time));
        bool isOver = slot.Battle_slot_state == BattleSlotState_e.End || slot.Guildwar_step == Event_Zone_Step_e.Ended;
        // Counts down to the start first and, once that has passed, to the end: 10 minutes before
        // the start it shows those 10 minutes.
        m_lbTime.Text = isOver ? LocalizeText.Translation(OVER) : UiFormat.LongClock(toStart > TimeSpan.Zero ? toStart : toEnd);
        // An empty reason leaves the button usable, which needs the state Load or Game. In other
        // states that aren't over, the text names the start hour.
        m_btnEnter.DisabledReason = isOver ? m_lbTime.Text
            : slot.Battle_slot_state is BattleSlotState_e.Load or BattleSlotState_e.Game ? ""
            : LocalizeText.Translation(OPENS, GuildManager.GetHour(slot.Start_time));
    }

    [Bound]
    void OnClickEnter()
    {
        if (GuildManager.CheckWaitAndShowMessage()) NetworkManager.Instance?.cq_guildwar_join(Data.Battleslotinfo_db_id, true);
    }

    /// <summary>A guild in the battle; hidden if there is none.</summary>
    public sealed class SlotGuildUI
    {
        public Node m_objRoot = null!;
        public Sprite m_sprMark = null!;
        public Label m_lbLevel = null!, m_lbName = null!, m_lbPoint = null!;

        public void Set(battle_slot_guild_info? info)
        {
            // An id of 0 counts as no guild, even when guild data is present.
            m_objRoot.Active = info?.Guild_info is { Db_id: > 0 };
            if (info?.Guild_info is not { } guild) return;
            GuildMarks.SetGuildMark(m_sprMark, guild.Emblem);
            (m_lbLevel.Text, m_lbName.Text, m_lbPoint.Text) = ($"Lv.{guild.Level}", Label.Escape(guild.Name ?? ""), UiFormat.Number(info.Point));
        }
    }
}

/*
 * Draws one war slot and starts the way into its war. Show chooses between the empty card and the
 * war card; ShowWar fills what stays fixed between refreshes and calls ShowTime, which is also
 * called on its own to advance the clocks. CanEnter and IsOver decide the texts and the state of
 * the button. A click asks for confirmation first and sends the join request only after that.
 */
using Ardo.Data;
using Ardo.Net;
using Ardo.People;
using Ardo.Ui;
using ardo_define;
using ardo_define_guild;
using guildwar_meta;
using zone_meta;

namespace Ardo.Guilds;

/// <summary>Shows one of the guild's war slots: a current, scheduled or finished war, or a free or locked slot.</summary>
public sealed class GuildWarBattleCard : Row<GuildWarBattleCard.CellData>
{
    const int FROM_LEVEL = 23311, LEFT = 23313, INSIDE = 52000404, AGAINST = 52000403, ASK = 23292, ASK_TEXT = 23293, ROOM = 52000401, LOOK_IN = 52000402,
        GATHERS = 52000408, WON = 52000411, LOST = 52000412, POINTS = 23229, OVERTIME = 51277;
    const int TO_TERRITORY = 23315, ASK_TERRITORY = 23298, ASK_TERRITORY_TEXT = 23301, TERRITORY = 23299, TERRITORY_AGAINST = 23300;

    /// <summary>
    /// The same colors are written as codes in Score, 8FC8FF and FF9A8C, so a change must be made
    /// in both places.
    /// </summary>
    static readonly Color COLOR_TEAM_BLUD = new(0x8F / 255f, 0xC8 / 255f, 1), COLOR_TEAM_RED = new(1, 0x9A / 255f, 0x8C / 255f);

    public Sprite m_ground = null!;
    public Node m_objLight = null!, m_objContentRoot = null!, m_objEmpty = null!;

    /// <summary>Icon of an empty slot, which is free or locked.</summary>
    public Sprite m_sprSign = null!;

    public Label m_lbLock = null!, m_lbMore = null!;
    /// <summary>Icon of the type of war.</summary>
    public Sprite m_sprType = null!;

    public Label m_lbTitle = null!, m_lbScore = null!, m_lbRemainTime = null!, m_lbMessage = null!, m_lbStart = null!;
    public GuildInfo m_MyGuild = new(), m_OtherGuild = new();
    public Button m_btnStart = null!;

    /// <summary>A war slot of the guild. For an empty slot, <c>battleSlot</c> is null and <c>Index</c> is the slot's number, counted from 0.</summary>
    public readonly record struct CellData(int Index, BattleSlotInfo? battleSlot, bool IsFirstOpen = false);

    /// <summary>
    /// Reads Data, not the argument of Show, so Data must already hold the cell when Show runs.
    /// </summary>
    bool IsOpen => CanEnter(Data.battleSlot);

    /// <summary>
    /// The slot's state and the war's step must both allow it: a slot still in Game whose step has
    /// reached Ended is closed. Null gives false.
    /// </summary>
    public static bool CanEnter(BattleSlotInfo? war) =>
        war is { Battle_slot_state: BattleSlotState_e.Load or BattleSlotState_e.Game, Guildwar_step: < Event_Zone_Step_e.Ended };

    /// <summary>
    /// Either sign of the end is enough. A scheduled war is neither over nor open, which is the
    /// third case in ShowTime.
    /// </summary>
    static bool IsOver(BattleSlotInfo war) => war.Battle_slot_state == BattleSlotState_e.End || war.Guildwar_step == Event_Zone_Step_e.Ended;

    /// <summary>Updates the times of a war; called every second.</summary>
    public void ShowTime()
    {
        if (Data.battleSlot is not { } war) return;
        TimeSpan toStart = TimeManager.GetRemainTimeSpan(new(war.Start_time)), toEnd = TimeManager.GetRemainTimeSpan(new(war.End_time));
        guildwar_data? row = GuildManager.GetWarMeta(war.Guildwar_type, war.Zone_meta_id);
        (int count, int most) = (war.Our_guild_entry_count, row?.Match_max_player_count ?? 0);
        string inside = LocalizeText.Translation(INSIDE, count, most);
        // Grays the count when the war is full, for example 20 of 20. Without a metadata row the
        // limit is 0, so the count is gray as well.
        if (count >= most) inside = $"[808080]{inside}[-]";
        // A finished war is handled first, so its result replaces the times and the count of
        // players.
        if (IsOver(war)) (m_lbRemainTime.Text, m_lbMessage.Text) = (LocalizeText.Translation(war.Is_win ? WON : LOST), "");
        else if (IsOpen)
        {
            // An open war first counts down to its start, then to its end, and shows overtime if
            // it is still open after that.
            m_lbRemainTime.Text = toStart > TimeSpan.Zero ? LocalizeText.Translation(GATHERS, UiFormat.Clock(toStart))
                : toEnd > TimeSpan.Zero ? LocalizeText.Translation(LEFT, UiFormat.Clock(toEnd)) : LocalizeText.Translation(OVERTIME);
            m_lbMessage.Text = inside;
        }
        else
        {
            m_lbRemainTime.Text = GuildManager.GetWarDay(war.Start_time);
            m_lbMessage.Text = $"{UiFormat.TimeLeft(toStart)}, {inside}";
        }
    }

    protected override void Show(CellData cell)
    {
        // A slot can also be present but marked EMPTY; it is drawn like a missing one.
        BattleSlotInfo? war = cell.battleSlot is { Battle_slot_state: not BattleSlotState_e.EMPTY } ? cell.battleSlot : null;
        m_ground.SpriteName = IsOpen ? "card_on" : war is null ? "card_off" : "card";
        (m_objContentRoot.Active, m_objEmpty.Active, m_objLight.Active) = (war is not null, war is null, IsOpen);
        m_btnStart.normalSprite = cell.IsFirstOpen ? "yes" : "no";
        // Index counts from 0, while the level lookup takes slot numbers from 1.
        if (war is null) ShowEmpty(cell.Index + 1);
        else ShowWar(war);
    }

    void ShowEmpty(int number)
    {
        int level = GuildManager.GetBattleLevelBySlot(number);
        // Without guild data the comparison with null is false, so the slot is drawn as free.
        bool locked = GuildManager.Instance.GuildInfo?.Level < level;
        m_sprSign.SpriteName = locked ? "sign_lock" : "sign_plus";
        m_lbLock.Text = locked ? LocalizeText.Translation(FROM_LEVEL, level) : LocalizeText.Translation(ROOM);
        m_lbMore.Text = locked ? "" : LocalizeText.Translation(LOOK_IN);
    }

    void ShowWar(BattleSlotInfo war)
    {
        m_sprType.SpriteName = GuildManager.GetWarIcon(war.Guildwar_type);
        bool isTerritory = war.Guildwar_type == GuildWarType_e.TerritoryWar;
        // A territory war is named after its zone, other wars after their metadata row. A missing
        // row gives an empty title.
        m_lbTitle.Text = (isTerritory ? MetaTable.Instance.Get<zone_data>(war.Zone_meta_id)?.ZoneName
            : GuildManager.GetWarMeta(war.Guildwar_type, war.Zone_meta_id)?.Title) ?? "";
        m_lbStart.Text = LocalizeText.Translation(isTerritory ? TO_TERRITORY : ASK);
        ardo_define_guild.GuildInfo? own = GuildManager.Instance.GuildInfo;
        m_MyGuild.Set(own?.Name ?? "", own?.Level ?? 0, own?.Emblem ?? 0, isBlue: true);
        m_OtherGuild.Set(war.Other_guild_info?.Name ?? "", war.Other_guild_info?.Level ?? 0, war.Other_guild_info?.Emblem ?? 0, isBlue: false);
        (int ours, int theirs) = (war.Our_guild_point, war.Other_guild_point);
        // Points are shown only during and after the battle; before that the label has a fixed
        // text in a smaller font.
        bool counts = war.Battle_slot_state is BattleSlotState_e.Game or BattleSlotState_e.End;
        // At least 1, so a score of 0 : 0 gives 0% for both instead of a division by zero. Shares
        // are cut, not rounded: 1 : 2 gives 33% and 66%.
        float whole = Math.Max(1, ours + theirs);
        m_lbScore.Text = !counts ? LocalizeText.Translation(AGAINST) : war.Guildwar_type switch
        {
            GuildWarType_e.HUNT => Score($"{(int)(100 * ours / whole)}%", $"{(int)(100 * theirs / whole)}%"),
            GuildWarType_e.Occupation => Score($"{ours}", $"{theirs}"),
            _ => LocalizeText.Translation(POINTS, Score($"{ours}", $"{theirs}")),
        };
        m_lbScore.FontSize = counts ? 28 : 16;
        // Must come before the button is set up, because the reason for disabling it is the text
        // that ShowTime writes to m_lbRemainTime.
        ShowTime();
        m_btnStart.Active = !IsOver(war);
        m_btnStart.DisabledReason = IsOpen ? "" : m_lbRemainTime.Text;

        static string Score(string ours, string theirs) => $"[8FC8FF]{ours}[-] : [FF9A8C]{theirs}[-]";
    }

    /// <summary>Asks for confirmation, because entering counts as taking part in the war.</summary>
    [Bound]
    void OnClickStartBattle()
    {
        if (Data.battleSlot is not { } war || !GuildManager.CheckWaitAndShowMessage()) return;
        bool isTerritory = war.Guildwar_type == GuildWarType_e.TerritoryWar;
        (int? level, string name) = (war.Other_guild_info?.Level, Label.Escape(war.Other_guild_info?.Name ?? ""));
        // A territory war may have no named opponent, so the line about the other guild is added
        // only if there is a name.
        string text = !isTerritory ? LocalizeText.Translation(ASK_TEXT, m_lbTitle.Text, level, name)
            : $"{LocalizeText.Translation(ASK_TERRITORY_TEXT)}\n{LocalizeText.Translation(TERRITORY, m_lbTitle.Text)}"
                + (name.Length > 0 ? $"\n{LocalizeText.Translation(TERRITORY_AGAINST, level, name)}" : "");
        // The request is sent from the confirm callback with the id of the war captured at the
        // click, so a row refilled in the meantime doesn't change which war is joined.
        MsgBoxUI.Open(new(MsgBoxUI.eBTN_TYPE.TwoButton, LocalizeText.Translation(isTerritory ? ASK_TERRITORY : ASK), text,
            () => NetworkManager.Instance?.cq_guildwar_join(war.Battleslotinfo_db_id, false),
            ePopUpType: isTerritory ? MsgBoxUI.ePOPUP_TYPE.Nomal : MsgBoxUI.ePOPUP_TYPE.GuildWarStart));
    }

    [Bound]
    void OnClickShowOtherInfo()
    {
        // Opens the other guild's page only if there is an opponent with a positive id; otherwise
        // the click does nothing.
        if (Data.battleSlot?.Other_guild_info is { Db_id: > 0 and var other }) MessageSender.Instance.GuildPageChange(new(GuildUI.ePAGE.InfoMain, other));
    }

    /// <summary>Name, level and emblem of one of the two guilds.</summary>
    public sealed class GuildInfo
    {
        public Label lbName = null!, lbLevel = null!;
        public Sprite spEmblem = null!;

        /// <summary>
        /// Level 0 stands for an unknown guild and shows dashes. The name is escaped here, so
        /// callers pass it raw.
        /// </summary>
        public void Set(string name, int level, int emblem, bool isBlue)
        {
            (lbName.Text, lbLevel.Text) = level > 0 ? (Label.Escape(name), $"Lv.{level}") : ("-", "-");
            lbName.Color = lbLevel.Color = isBlue ? COLOR_TEAM_BLUD : COLOR_TEAM_RED;
            GuildMarks.SetGuildMark(spEmblem, emblem);
        }
    }
}

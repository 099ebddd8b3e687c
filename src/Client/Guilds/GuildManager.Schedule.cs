using Ardo.Combat;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using Ardo.Wire;
using ardo_define;
using ardo_define_guild;
using ardo_msg_guild;
using guild_meta;
using guildwar_meta;

namespace Ardo.Guilds;

// Schedule of the guild wars and territory battles of the player's guild.
public sealed partial class GuildManager
{
    const int BATTLE_PRESTART_MINUTES = 1;
    const int WAR_GATHERING = 23266, BEGINS = 23267, HAS_WON = 23269, BEACON_GATHERS = 23270, TERRITORY_BATTLE_BEGINS = 23271, HAS_KEPT = 23273,
        HAS_LIT = 23274,
        TAKES_NO_WARS = 51279, QUARREL_STANDS = 51278;
    const int WAR_DECLARED_BY_OTHER = 52000504, WAR_DECLARED = 52000505, IS_OFF = 52000506, UNFOUGHT = 52000507, TERRITORY_BATTLE_AHEAD = 52000508,
        TERRITORY_BATTLE_UNFOUGHT = 52000509,
        OUTBID = 52000516;

    // Battle results that arrived before the data of the player's guild.
    readonly List<(long Winner, BattleSlotInfo Slot)> m_early = [];

    bool m_bWarOpen;

    public List<BattleSlotInfo> BattleSlots { get; private set; } = [];

    public List<TerritoryBattleSlotInfo> TerritoryBattleSlots { get; private set; } = [];

    /// <summary>Whether the guild can enter a guild war or a territory battle now.</summary>
    public bool IsBattleOpen => IsWarOpen || TerritoryBattleSlots.Exists(slot => IsOpen(slot.Battle_slot_state, slot.Guildwar_step));

    public bool IsWarOpen => BattleSlots.Exists(CheckJoinable);

    public static guildwar_data? GetWarMeta(GuildWarType_e warType, int zoneMetaId) => MetaTable.Instance.All<guildwar_data>()
        .FirstOrDefault(row => row.Guild_war_type == warType && (warType != GuildWarType_e.TerritoryWar || row.Zone_meta_id == zoneMetaId));

    /// <summary>Returns how many guild wars a guild of this level can have scheduled.</summary>
    public static int GetBattleSlotCount(int level) => level < 1 ? 0 : GetMetaLevelInfo(level)?.Battleslot_count ?? 0;

    /// <summary>Returns the lowest guild level that allows this number of scheduled wars; 0 if no level does.</summary>
    public static int GetBattleLevelBySlot(int count) => GuildLookups.GuildMetaData?.Level_infos?.Find(level => level.Battleslot_count >= count)?.Level ?? 0;

    /// <summary>Whether the war occupies one of the guild's war slots. Finished wars and the automatic wars against bot guilds don't.</summary>
    public static bool OccupiesSlot(BattleSlotInfo slot) =>
        slot.Battle_slot_state < BattleSlotState_e.End && GuildWarSchedule.TakesPlace(new(slot.Start_time), Clock.Zone);

    /// <summary>Whether the player may start a war for the guild.</summary>
    public bool IsAbleToChallengeWar() => GuildInfo is { Guildwar_enabled: true } guild && CheckPermission(guild.Guildwar_req_grade);

    /// <summary>Whether a guild can be challenged; otherwise the player gets a message with the reason.</summary>
    public bool CanGuildWar(long guildDbId, bool warEnabled)
    {
        int problem = !warEnabled ? TAKES_NO_WARS
            : BattleSlots.Exists(slot => slot.Other_guild_info?.Db_id == guildDbId && OccupiesSlot(slot)) ? QUARREL_STANDS
            : 0;
        if (problem != 0) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(problem));
        return problem == 0;
    }

    /// <summary>Whether a guild of this level hasn't unlocked this type of war yet.</summary>
    public static bool IsOtherGuildWarUnlock(int guildLevel, GuildWarType_e warType) =>
        GetWarMeta(warType, 0) is not { } row || IsLock(GuildUnlockType_e.GuildWar, row.Meta_id, guildLevel);

    /// <summary>
    /// Sorts wars by state, beginning with the wars that are about to start. Wars in the same state are sorted by start time, the latest first.
    /// </summary>
    public static void SortBattleSlots(List<BattleSlotInfo> slots)
    {
        BattleSlotInfo[] sorted = [.. slots.OrderByDescending(slot => GetBattleSlotValue(slot.Battle_slot_state)).ThenByDescending(slot => slot.Start_time)];
        slots.Clear();
        slots.AddRange(sorted);
    }

    /// <summary>Handles the list of the guild's battles. Lists of other guilds are ignored.</summary>
    public void UpdateGuildWarMenu(sa_guildwar_battleslots answer)
    {
        if (!IsMyGuild(answer.Guild_db_id)) return;
        bool isFirst = BattleSlots.Count == 0;
        (BattleSlots, TerritoryBattleSlots) = (answer.Battleslots ?? [], answer.Territory_battle_slots ?? []);
        TellEarly(isFirst);
        CheckAndSendGuildWarMenu();
    }

    /// <summary>Handles a new, changed or cancelled guild war. The guild chat announces the change, and players outside of dungeons get a notice.</summary>
    public void UpdateBattleSlot(BattleSlotInfo slot)
    {
        BattleSlotInfo? known = BattleSlots.Find(one => one.Battleslotinfo_db_id == slot.Battleslotinfo_db_id);
        BattleSlots.RemoveAll(one => one == known);
        if (slot.Battle_slot_state != BattleSlotState_e.EMPTY) BattleSlots.Add(slot);
        if (Model.BattleSlotInfo?.Battleslotinfo_db_id == slot.Battleslotinfo_db_id) Model.BattleSlotInfo = slot;
        // Wars against bot guilds are scheduled every hour, so they get no notice.
        if (known is null && slot.Battle_slot_state == BattleSlotState_e.Wait) Announce(GetGuildWarMessage(slot), isLoud: OccupiesSlot(slot));
        else if (known is not null && (known.Guildwar_step != slot.Guildwar_step || slot.Battle_slot_state == BattleSlotState_e.EMPTY))
            Announce(GetGuildWarMessage(slot), isLoud: slot.Battle_slot_state != BattleSlotState_e.EMPTY);
        CheckAndSendGuildWarMenu();
    }

    /// <summary>Handles a change of a territory battle. Each territory has one battle at a time, so a new one replaces the old one.</summary>
    public void UpdateTerritoryBattleSlot(TerritoryBattleSlotInfo slot)
    {
        TerritoryBattleSlotInfo? known = TerritoryBattleSlots.Find(one => one.Zone_meta_id == slot.Zone_meta_id);
        TerritoryBattleSlots.RemoveAll(one => one == known);
        if (slot.Battle_slot_state != BattleSlotState_e.EMPTY) TerritoryBattleSlots.Add(slot);
        if (known?.Battleslotinfo_db_id != slot.Battleslotinfo_db_id || known.Guildwar_step != slot.Guildwar_step)
            Announce(GetGuildTerritoryMessage(slot), isLoud: slot.Guildwar_step != 0);
        CheckAndSendGuildWarMenu();
    }

    /// <summary>Announces the result of a guild war or territory battle, also to members who didn't take part.</summary>
    public void SetBattleSlotEnd(long winner, BattleSlotInfo slot)
    {
        if (GuildInfo is not { } guild)
        {
            m_early.Add((winner, slot));
            return;
        }
        if (Model.BattleSlotInfo?.Battleslotinfo_db_id == slot.Battleslotinfo_db_id) Model.BattleSlotInfo = slot;
        // In territory battles, the blue side is the guild that owned the territory before.
        int outcome = winner == 0 ? TERRITORY_BATTLE_UNFOUGHT : slot.Guildwar_type != GuildWarType_e.TerritoryWar ? HAS_WON
            : HasBegun(slot, winner) ? HAS_KEPT : HAS_LIT;
        Announce(LocalizeText.Translation(outcome, winner == guild.Db_id ? guild.Name : slot.Other_guild_info?.Name ?? "", GetZoneName(slot.Zone_meta_id)),
            isLoud: slot.Guildwar_type == GuildWarType_e.TerritoryWar && winner != 0);
        // The result has changed the guild's points, rank and experience, so its data is requested again.
        if (NetworkManager.Instance is { } network) network.Unawaited(() => network.cq_guild_info(guild.Db_id, GuildUI.ePAGE.InfoMain));
    }

    /// <summary>Announces results that arrived before the guild's data and, after login, the wars that other guilds have declared.</summary>
    void TellEarly(bool isFirst)
    {
        (long, BattleSlotInfo)[] early = [.. m_early];
        m_early.Clear();
        foreach ((long winner, BattleSlotInfo slot) in early) SetBattleSlotEnd(winner, slot);
        if (!isFirst) return;
        foreach (BattleSlotInfo war in BattleSlots.Where(slot =>
            slot is { Battle_slot_state: BattleSlotState_e.Wait, Other_is_blue_team: true } && OccupiesSlot(slot))) AddChatMessage(GetGuildWarMessage(war));
    }

    public static string GetGuildWarMessage(BattleSlotInfo slot) => slot.Guildwar_step switch
    {
        _ when slot.Battle_slot_state == BattleSlotState_e.EMPTY =>
            LocalizeText.Translation(slot.Guildwar_step == Event_Zone_Step_e.Ended ? UNFOUGHT : IS_OFF, slot.Other_guild_info?.Name),
        // The guild that declares a war is the blue side.
        Event_Zone_Step_e._BEGIN when slot.Battle_slot_state == BattleSlotState_e.Wait =>
            LocalizeText.Translation(slot.Other_is_blue_team ? WAR_DECLARED_BY_OTHER : WAR_DECLARED, slot.Other_guild_info?.Name, GetWarDay(slot.Start_time)),
        Event_Zone_Step_e.Started => LocalizeText.Translation(BEGINS, slot.Other_guild_info?.Name),
        Event_Zone_Step_e._BEGIN when slot.Battle_slot_state == BattleSlotState_e.Game => LocalizeText.Translation(WAR_GATHERING, slot.Other_guild_info?.Name),
        Event_Zone_Step_e.Wait => LocalizeText.Translation(WAR_GATHERING, slot.Other_guild_info?.Name),
        _ => "",
    };

    public static string GetGuildTerritoryMessage(TerritoryBattleSlotInfo slot) => slot.Guildwar_step switch
    {
        Event_Zone_Step_e.Started => LocalizeText.Translation(TERRITORY_BATTLE_BEGINS, GetZoneName(slot.Zone_meta_id)),
        Event_Zone_Step_e._BEGIN when slot.Battle_slot_state == BattleSlotState_e.Game =>
            LocalizeText.Translation(BEACON_GATHERS, GetZoneName(slot.Zone_meta_id)),
        Event_Zone_Step_e.Wait => LocalizeText.Translation(BEACON_GATHERS, GetZoneName(slot.Zone_meta_id)),
        Event_Zone_Step_e._BEGIN when slot.Battle_slot_state == BattleSlotState_e.Wait =>
            LocalizeText.Translation(TERRITORY_BATTLE_AHEAD, GetZoneName(slot.Zone_meta_id), GetHour(slot.Start_time)),
        Event_Zone_Step_e.Ended when slot.Battle_slot_state == BattleSlotState_e.EMPTY => LocalizeText.Translation(OUTBID, GetZoneName(slot.Zone_meta_id)),
        _ => "",
    };

    static string GetZoneName(int zone) => MetaTable.Instance.Get<zone_meta.zone_data>(zone)?.ZoneName ?? $"{zone}";

    /// <summary>Whether members can enter the war: it is open or begins within a minute.</summary>
    static bool CheckJoinable(BattleSlotInfo slot) => IsOpen(slot.Battle_slot_state, slot.Guildwar_step)
        || (slot.Battle_slot_state == BattleSlotState_e.Wait && TimeManager.GetRemainTimeSpan(new(slot.Start_time)).TotalMinutes < BATTLE_PRESTART_MINUTES);

    static bool IsOpen(BattleSlotState_e state, Event_Zone_Step_e step) =>
        state is BattleSlotState_e.Load or BattleSlotState_e.Game && step < Event_Zone_Step_e.Ended;

    static int GetBattleSlotValue(BattleSlotState_e state) => state switch
    {
        BattleSlotState_e.Load => 100,
        BattleSlotState_e.Wait => 90,
        BattleSlotState_e.Game => 80,
        BattleSlotState_e.End => 70,
        BattleSlotState_e.EMPTY => 60,
        _ => 0,
    };

    /// <summary>Updates the shortcut button. It is highlighted once when a war opens.</summary>
    void CheckAndSendGuildWarMenu()
    {
        (bool was, m_bWarOpen) = (m_bWarOpen, BattleSlots.Exists(CheckJoinable));
        InGameInfoContentManager shortCuts = InGameInfoContentManager.Instance;
        if (was != m_bWarOpen) shortCuts.SetNotice(InGameInfoContentManager.E_SHORTCUT_BUTTON_TYPE.E_GUILDWAR, m_bWarOpen);
        else shortCuts.UpdateShortCutButton(InGameInfoContentManager.E_SHORTCUT_BUTTON_TYPE.E_GUILDWAR);
    }

    void Announce(string text, bool isLoud)
    {
        if (text.Length == 0) return;
        AddChatMessage(text);
        if (isLoud && DataManager.Instance.Access<Data.World>().IsFieldOrTown) ShowWarNotice(Label.Escape(text), isLoud: true);
    }
}

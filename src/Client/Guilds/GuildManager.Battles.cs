using Ardo.Combat;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using ardo_define;
using ardo_define_guild;
using ardo_msg_guild;
using guild_meta;
using guildwar_meta;

namespace Ardo.Guilds;

// The wars and the fights for beacons that the player's guild has before it.
public sealed partial class GuildManager
{
    const int BATTLE_PRESTART_MINUTES = 1;
    const int GATHERS = 23266, BEGINS = 23267, HAS_WON = 23269, BEACON_GATHERS = 23270, BEACON_BEGINS = 23271, HAS_KEPT = 23273, HAS_LIT = 23274, TAKES_NO_WARS = 51279, QUARREL_STANDS = 51278;

    public List<BattleSlotInfo> BattleSlots { get; private set; } = [];

    public List<TerritoryBattleSlotInfo> TerritoryBattleSlots { get; private set; } = [];

    /// <summary>Somewhere the guild gathers or fights now.</summary>
    public bool IsBattleOpen => IsWarOpen || TerritoryBattleSlots.Exists(slot => IsOpen(slot.Battle_slot_state, slot.Guildwar_step));

    public bool IsWarOpen => BattleSlots.Exists(CheckJoinable);

    public static guildwar_data? GetWarMeta(GuildWarType_e warType, int zoneMetaId) => MetaTable.Instance.All<guildwar_data>()
        .FirstOrDefault(row => row.Guild_war_type == warType && (warType != GuildWarType_e.TerritoryWar || row.Zone_meta_id == zoneMetaId));

    /// <summary>How many wars a guild of this level may have before it.</summary>
    public static int GetBattleSlotCount(int level) => level < 1 ? 0 : GetMetaLevelInfo(level)?.Battleslot_count ?? 0;

    /// <summary>The first level that allows so many wars; 0 when none does.</summary>
    public static int GetBattleLevelBySlot(int count) => GuildMetaData?.Level_infos?.Find(level => level.Battleslot_count >= count)?.Level ?? 0;

    /// <summary>Whether the player may begin a war for his guild.</summary>
    public bool IsAbleToChallengeWar() => GuildInfo is { Guildwar_enabled: true } guild && CheckPermission(guild.Guildwar_req_grade);

    /// <summary>Whether a guild can be challenged; the player is told why not.</summary>
    public bool CanGuildWar(long guildDbId, bool warEnabled)
    {
        int problem = !warEnabled ? TAKES_NO_WARS
            : BattleSlots.Exists(slot => slot.Other_guild_info?.Db_id == guildDbId && slot.Battle_slot_state < BattleSlotState_e.End && slot.Guildwar_step < Event_Zone_Step_e.Ended) ? QUARREL_STANDS
            : 0;
        if (problem != 0) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(problem));
        return problem == 0;
    }

    /// <summary>Whether a guild of this level doesn't know this kind of war yet.</summary>
    public static bool IsOtherGuildWarUnlock(int guildLevel, GuildWarType_e warType) =>
        GetWarMeta(warType, 0) is not { } row || GetUnlockLevel(GuildUnlockType_e.GuildWar, row.Meta_id) is var level && (level == 0 || guildLevel < level);

    /// <summary>Those that gather come first, then those that are arranged; of two alike the later one.</summary>
    public static void SortBattleSlots(List<BattleSlotInfo> slots)
    {
        BattleSlotInfo[] sorted = [.. slots.OrderByDescending(slot => GetBattleSlotValue(slot.Battle_slot_state)).ThenByDescending(slot => slot.Start_time)];
        slots.Clear();
        slots.AddRange(sorted);
    }

    /// <summary>All battles of a guild have come; only the own ones are kept.</summary>
    public void UpdateGuildWarMenu(sa_guildwar_battleslots answer)
    {
        if (!IsMyGuild(answer.Guild_db_id)) return;
        (BattleSlots, TerritoryBattleSlots) = (answer.Battleslots ?? [], answer.Territory_battle_slots ?? []);
        CheckAndSendGuildWarMenu();
    }

    /// <summary>A war has come, gone on or ended. The guild's chat says so, and whoever is free learns where it gathers.</summary>
    public void UpdateBattleSlot(BattleSlotInfo slot)
    {
        int at = BattleSlots.FindIndex(known => known.Battleslotinfo_db_id == slot.Battleslotinfo_db_id);
        bool goesOn = (at < 0 ? default : BattleSlots[at].Guildwar_step) != slot.Guildwar_step;
        if (at < 0) BattleSlots.Add(slot);
        else BattleSlots[at] = slot;
        if (BattleSlotInfo?.Battleslotinfo_db_id == slot.Battleslotinfo_db_id) BattleSlotInfo = slot;
        if (goesOn) Announce(GetGuildWarMessage(slot));
        CheckAndSendGuildWarMenu();
    }

    public void UpdateTerritoryBattleSlot(TerritoryBattleSlotInfo slot)
    {
        int at = TerritoryBattleSlots.FindIndex(known => known.Battleslotinfo_db_id == slot.Battleslotinfo_db_id);
        bool goesOn = (at < 0 ? default : TerritoryBattleSlots[at].Guildwar_step) != slot.Guildwar_step;
        if (at < 0) TerritoryBattleSlots.Add(slot);
        else TerritoryBattleSlots[at] = slot;
        if (TerritoryBattleSlotInfo?.Battleslotinfo_db_id == slot.Battleslotinfo_db_id) TerritoryBattleSlotInfo = slot;
        if (goesOn) Announce(GetGuildTerritoryMessage(slot));
        CheckAndSendGuildWarMenu();
    }

    /// <summary>A war or the fight for a beacon is over, also for those who weren't there.</summary>
    public void SetBattleSlotEnd(long winner, BattleSlotInfo slot)
    {
        if (GuildInfo is not { } guild) return;
        // At a beacon blue is whoever has kept its fire so far.
        int outcome = slot.Guildwar_type != GuildWarType_e.TerritoryWar ? HAS_WON : IsBlueTeam(slot, winner) ? HAS_KEPT : HAS_LIT;
        AddChatMessage(LocalizeText.Translation(outcome, winner == guild.Db_id ? guild.Name : slot.Other_guild_info?.Name ?? ""));
        // Points, ranks and experience have changed with it.
        if (NetworkManager.Instance is { } network) network.Unawaited(() => network.cq_guild_info(guild.Db_id, GuildUI.ePAGE.InfoMain));
    }

    public static string GetGuildWarMessage(BattleSlotInfo slot) => slot.Guildwar_step switch
    {
        Event_Zone_Step_e.Started => LocalizeText.Translation(BEGINS, slot.Other_guild_info?.Name),
        Event_Zone_Step_e.Wait => LocalizeText.Translation(GATHERS, slot.Other_guild_info?.Name),
        _ => "",
    };

    public static string GetGuildTerritoryMessage(TerritoryBattleSlotInfo slot)
    {
        string zone = MetaTable.Instance.Get<zone_meta.zone_data>(slot.Zone_meta_id)?.ZoneName ?? $"{slot.Zone_meta_id}";
        return slot.Guildwar_step switch
        {
            Event_Zone_Step_e.Started => LocalizeText.Translation(BEACON_BEGINS, zone),
            Event_Zone_Step_e.Wait => LocalizeText.Translation(BEACON_GATHERS, zone),
            _ => "",
        };
    }

    /// <summary>What is over or empty is never open; what is about to begin is.</summary>
    static bool CheckJoinable(BattleSlotInfo slot) => IsOpen(slot.Battle_slot_state, slot.Guildwar_step)
        || (slot.Battle_slot_state == BattleSlotState_e.Wait && TimeManager.GetRemainTimeSpan(new(slot.Start_time)).TotalMinutes < BATTLE_PRESTART_MINUTES);

    static bool IsOpen(BattleSlotState_e state, Event_Zone_Step_e step) => state is BattleSlotState_e.Load or BattleSlotState_e.Game && step < Event_Zone_Step_e.Ended;

    static int GetBattleSlotValue(BattleSlotState_e state) => state switch
    {
        BattleSlotState_e.Load => 100,
        BattleSlotState_e.Wait => 90,
        BattleSlotState_e.Game => 80,
        BattleSlotState_e.End => 70,
        BattleSlotState_e.EMPTY => 60,
        _ => 0,
    };

    static void CheckAndSendGuildWarMenu() => InGameInfoContentManager.Instance.UpdateShortCutButton(InGameInfoContentManager.E_SHORTCUT_BUTTON_TYPE.E_GUILD_WAR);

    void Announce(string text)
    {
        if (text.Length == 0) return;
        AddChatMessage(text);
        if (DataManager.Instance.Access<Data.World>().IsFieldOrTown) ShowWarNotice(text, isLoud: true);
    }
}

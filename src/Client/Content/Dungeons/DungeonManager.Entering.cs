using Ardo.Badges;
using Ardo.Data;
using Ardo.Items;
using Ardo.Menus;
using Ardo.Net;
using Ardo.Ui;
using Ardo.Wire;
using ardo_define;
using ardo_msg_define;
using ardo_msg_dungeon;
using dungeon_meta;
using dungeon_step_meta;
using dungeongroup_meta;
using money_meta;
using result_code;
using zone_meta;

namespace Ardo.Content;

// Requirements for dungeons, and how often the player may still enter them.
public sealed partial class DungeonManager
{
    const int NO_MORE = 86121, REFILL = 23453, KEEPERS_LATER = 86117, NOT_KEPT = 86118, NOTHING_BELOW = 1108, STILL_FULL = 86123,
        ATTENTION = 50057;

    /// <summary>Colours of the recommended combat power, if the player's combat power is too low, about right, or more than enough.</summary>
    static readonly string[] RecommendCPColor = ["f51818", "ff8000", "7ec306"];

    /// <summary>The last data from the server about entries, schedules and floors; null until the first data has arrived.</summary>
    public dungeon_select_info? DungeonSelectInfo { get; set; }

    public static int Power => DataManager.Instance.Player?[SyncVar.PC_COMBAT_POWER] ?? 0;

    /// <summary>The number of the next floor in the dark lair, from 1.</summary>
    public int getCurDarklairStep => (DungeonSelectInfo?.Darklair_step ?? 0) + 1;

    public void SetDungeonSelectInfo(dungeon_select_info info)
    {
        ForgetLastWeek(info.Dungeon_count_info ?? []);
        DungeonSelectInfo = info;
        MessageSender.Instance.DungeonTypeSelect(Run.CurSelectDungeonType);
        BadgeManager.Instance.UpdateBadge(eBadgeType.DungeonItem);
    }

    public void UpdateCountInfo(DungeonCountInfo count)
    {
        ForgetLastWeek([count]);
        List<DungeonCountInfo> counts = (DungeonSelectInfo ??= new()).Dungeon_count_info ??= [];
        int at = counts.FindIndex(known => known.Meta_id == count.Meta_id);
        if (at < 0) counts.Add(count);
        else counts[at] = count;
        BadgeManager.Instance.UpdateBadge(eBadgeType.DungeonItem);
    }

    public void UpdateUseCountReset(sa_dungeon_use_count_reset answer)
    {
        if (DungeonSelectInfo is not { } info) return;
        DungeonType_e type = answer.Type;
        if (type == DungeonType_e.DarkLair) info.Darklair_reset_count = answer.Reset_count;
        else if (type == DungeonType_e.SpecialDungeon) info.Special_reset_count = answer.Reset_count;
        else if (type == DungeonType_e.Abyss) info.Abyss_reset_count = answer.Reset_count;
        foreach (DungeonCountInfo count in info.Dungeon_count_info ?? [])
            if (MetaTable.Instance.Get<dungeon_data>(count.Meta_id)?.Type == type) count.Use_count = 0;
        MessageSender.Instance.DungeonInfoRefresh(type);
    }

    /// <summary>Returns how often the player has reset the used entries of a dungeon type today, and the price; null for types without a reset.</summary>
    public DungeonReset? GetReset(DungeonType_e type)
    {
        if (ConfigManager.Instance?.config.initialization is not { } rules) return null;
        return type switch
        {
            DungeonType_e.Abyss => new(DungeonSelectInfo?.Abyss_reset_count ?? 0, rules.Abyss_initialization_num, rules.Abyss_initialization_price,
                money_type_e.diamond, 23454),
            DungeonType_e.SpecialDungeon => new(
                DungeonSelectInfo?.Special_reset_count ?? 0, rules.SpecialDungeon_initialization_num, rules.SpecialDungeon_initialization_price,
                money_type_e.diamond, 23455),
            DungeonType_e.DarkLair => new(
                DungeonSelectInfo?.Darklair_reset_count ?? 0, rules.darklair_initialization_num, rules.darklair_initialization_price,
                money_type_e.darklair_ticket, 901014778),
            _ => null,
        };
    }

    /// <summary>Returns why the player can't reset the used entries of a dungeon type; empty if he can.</summary>
    public string ResetProblem(DungeonType_e type)
    {
        if (GetReset(type) is not { } reset) return "";
        // On the first floor of the dark lair nothing can be reset, but the button stays enabled: a click on it explains this.
        if (type == DungeonType_e.DarkLair && getCurDarklairStep < 2) return "";
        bool isUsed = type == DungeonType_e.DarkLair || DungeonSelectInfo?.Dungeon_count_info?
            .Exists(count => count.Use_count > 0 && MetaTable.Instance.Get<dungeon_data>(count.Meta_id)?.Type == type) == true;
        return reset.Used >= reset.Limit ? LocalizeText.Translation(NO_MORE) : isUsed ? "" : LocalizeText.Translation(STILL_FULL);
    }

    /// <summary>Asks whether the player wants to pay for resetting the used entries of a dungeon type.</summary>
    public void ChkAndDungeonCountReset(dungeon_data? dungeon)
    {
        if (dungeon is null || DungeonSelectInfo is null || GetReset(dungeon.Type) is not { } reset) return;
        if (dungeon.Type == DungeonType_e.DarkLair && getCurDarklairStep < 2)
            MsgBoxUI.Show(LocalizeText.Translation(ATTENTION), LocalizeText.Translation(NOTHING_BELOW));
        else if (ResetProblem(dungeon.Type) is { Length: > 0 } why) InGameNoticeUI.ShowFeedbackMessage(why);
        else if (InventoryManager.CheckPriceAndShowMessage(reset.Money, reset.Price))
            MsgBoxUI.Open(new(MsgBoxUI.eBTN_TYPE.MoneyButton, LocalizeText.Translation(REFILL), LocalizeText.Translation(reset.Text), () =>
                NetworkManager.Instance?.cq_dungeon_use_count_reset(reset.Used, dungeon.Type)) { text1 = UiFormat.Number(reset.Price),
                moneyType = reset.Money });
    }

    /// <summary>
    /// Returns the step (difficulty) that is selected first: normally the highest step for the player's level. Nests begin with the first step, guild dungeons
    /// with the highest step that the guild has unlocked by holding the territory. Null if the level is too low for all steps.
    /// </summary>
    public static dungeon_step_data? GetStep(dungeon_data dungeon)
    {
        dungeon_step_data[] steps = [.. (dungeon.Step_meta_ids ?? []).Select(MetaTable.Instance.Get<dungeon_step_data>).OfType<dungeon_step_data>()];
        return ArdoEx.IsNestDungeon(dungeon.Type) ? steps.FirstOrDefault()
            : dungeon.Type == DungeonType_e.GuildDungeon
                ? steps.Take(Math.Max(0, WeeksOf(dungeon)) + 1).LastOrDefault()
            : steps.TakeWhile(step => step.LimitLevel <= DataManager.Instance.Player?.Level).LastOrDefault();
    }

    /// <summary>Returns the requirements of a step, with the entries that the player has used today.</summary>
    public static EntryRequirements EntryRequirementsOf(dungeon_data dungeon, dungeon_step_data step) => EntryRequirements.Of(dungeon, step) with
    {
        Entries = Instance.GetDungeonCountInfo(dungeon.Meta_id)?.Max_count ?? 0, Used = Instance.GetDungeonCountInfo(dungeon.Meta_id)?.Use_count ?? 0,
        ClosedReason = ShutFor(dungeon, step),
    };

    /// <summary>Returns why a step is locked, regardless of entries, energy and keys; empty if the step isn't locked.</summary>
    public static string GetLock(dungeon_data dungeon, dungeon_step_data step)
    {
        int weeks = dungeon.Type == DungeonType_e.GuildDungeon ? WeeksOf(dungeon) : -1, place = dungeon.Step_meta_ids?.IndexOf(step.Meta_id) ?? 0;
        if (weeks >= 0 && weeks < place) return LocalizeText.Translation(KEEPERS_LATER, place + 1);
        EntryRequirements requirements = EntryRequirementsOf(dungeon, step) with { Entries = 0, Energy = 0, Keys = 0 };
        // The quest is named before the level, because the player can do it at once.
        if (requirements.Quest > 0 && !Quests.QuestManager.IsComplete(requirements.Quest)) return EntryProblems.TextOf(requirements with { Level = 0 });
        // Replaces the text of the server's refusal, which is too long for the list.
        return requirements.ClosedReason == ResultCode_e.TERRITORY_CANT_USE && EntryProblems.TextOf(requirements with { ClosedReason = null }) == ""
            ? LocalizeText.Translation(NOT_KEPT) : EntryProblems.TextOf(requirements);
    }

    /// <summary>
    /// Returns why a step is closed: floors of the dark lair must be completed one by one, and guild dungeons require the territory. After a restart of the
    /// client the player's floor may not be known yet; then the dark lair counts as open.
    /// </summary>
    static ResultCode_e? ShutFor(dungeon_data dungeon, dungeon_step_data step) => dungeon.Type switch
    {
        DungeonType_e.DarkLair when Instance.DungeonSelectInfo is { } info && step.Mission_data?.Step != info.Darklair_step + 1 => ResultCode_e.NOT_DUNGEON,
        DungeonType_e.GuildDungeon when WeeksOf(dungeon) < dungeon.Step_meta_ids!.IndexOf(step.Meta_id) => ResultCode_e.TERRITORY_CANT_USE,
        _ => null,
    };

    static int WeeksOf(dungeon_data dungeon) => DataManager.Instance.Access<Guild>().GetOccupiedDungeonCycle(dungeon.Meta_id);

    /// <summary>Returns the first dungeon of a type, in the order of the group table.</summary>
    public static dungeon_data? GetDungeonMetaFromType(DungeonType_e type, DungeonSecondType_e secondType) => MetaTable.Instance.All<dungeongroup_data>()
        .Where(group => group.Type == type).SelectMany(group => group.Dugeon_meta_ids ?? []).Select(MetaTable.Instance.Get<dungeon_data>)
        .FirstOrDefault(row => row?.Second_type == secondType);

    /// <summary>Selects the first step of the abyss, for load tests without a user interface.</summary>
    public static void SetJmeterAbyssDungeonStep()
    {
        dungeon_data? abyss = GetDungeonMetaFromType(DungeonType_e.Abyss, DungeonSecondType_e._BEGIN);
        (Run.DungeonMeta, Run.DungeonStepMeta) = (abyss,
            (abyss?.Step_meta_ids ?? []).Select(MetaTable.Instance.Get<dungeon_step_data>).FirstOrDefault(static step => step is not null));
    }

    public DungeonCountInfo? GetDungeonCountInfo(int dungeonMetaId) => DungeonSelectInfo?.Dungeon_count_info?.Find(count => count.Meta_id == dungeonMetaId);

    public DungeonCountInfo? GetDungeonCountInfoFromType(DungeonType_e type, DungeonSecondType_e secondType) =>
        GetDungeonMetaFromType(type, secondType) is { } row ? GetDungeonCountInfo(row.Meta_id) : null;

    public static bool CanEnterDungeon(int dungeonMetaId, int dungeonStepMetaId) =>
        CanEnterDungeon(MetaTable.Instance.Get<dungeon_data>(dungeonMetaId), MetaTable.Instance.Get<dungeon_step_data>(dungeonStepMetaId));

    public static bool CanEnterDungeon(dungeon_data? dungeon, dungeon_step_data? step) =>
        dungeon is not null && step is not null
        && MetaTable.Instance.All<dungeongroup_data>().FirstOrDefault(row => row.Dugeon_meta_ids?.Contains(dungeon.Meta_id) == true) is { } group
        && ContentsOpenManager.Instance.IsOpenContentsFromUIType(group.Display_ui_type) && GetLock(dungeon, step) == "";

    /// <summary>Returns whether the player can enter a zone to join another player there.</summary>
    public static bool CanEnterDungeon(int zoneMetaId)
    {
        if (MetaTable.Instance.Get<zone_data>(zoneMetaId) is not { } zone) return false;
        if (zone.Type != AreaType_e.Dungeon) return true;
        return MetaTable.Instance.Get<dungeon_step_data>(zone.Step_meta_id) is { } step
            && CanEnterDungeon(MetaTable.Instance.All<dungeon_data>().FirstOrDefault(row => row.Step_meta_ids?.Contains(step.Meta_id) == true), step);
    }

    /// <summary>Returns the present or next opening period of a zone; null if there is none.</summary>
    public active_info? GetActiveInfo(int zoneMetaId) => DungeonSelectInfo?.Active_list?
        .Where(info => info.Event_zone_meta_id == zoneMetaId && info.Close_time > TimeManager.ServerTicks).MinBy(info => info.Open_time);

    /// <summary>Returns the recommended combat power in a colour that compares it with <paramref name="value"/>.</summary>
    public static string GetRecommendedCP(int value, int recommended)
    {
        float share = recommended < 1 ? 1 : (float)value / recommended;
        return $"[{RecommendCPColor[share < 0.8f ? 0 : share < 1.2f ? 1 : 2]}]{UiFormat.Number(recommended)}[-]";
    }

    void ClearSelection() => (DungeonSelectInfo, m_prevDungeonInfo) = (null, AutoPlayDungeonInfo.None);
}

/*
 * Lists what the random player can do, each deed with a weight and a function that returns details
 * for the log, or null if it isn't possible at present. Some deeds act through the client, with
 * key presses, clicks and network requests, and are wrapped by Do or Ask. Others reach into the
 * realm through Read, Act and Warp, which hand their work to the running game and give null if the
 * character isn't ready or is dead. Several deeds combine the two: they move the character in the
 * realm, wait some frames and then press a key.
 */
using Ardo.Auto;
using Ardo.Content;
using Ardo.Data;
using Ardo.Items;
using Ardo.Menus;
using Ardo.Net;
using Ardo.Quests;
using Ardo.Realm.Costumes;
using Ardo.Realm.Quests;
using Ardo.Realm.Rules;
using Ardo.Realm.Social;
using Ardo.Realm.World;
using Ardo.Ui;
using ardo_define;
using dungeon_step_meta;
using gimmick_meta;
using item_meta;
using quest_meta;
using trigger_meta;
using unit_meta;
using warppoint_meta;
using zone_meta;

namespace Ardo;

// What the player does. To add something, add a line to Deeds.
public sealed partial class RandomWorld
{
    /// <summary>Metres within which monsters are killed.</summary>
    const double SIGHT = 25;

    /// <summary>
    /// Accept draws from these types, and CanGiveUp allows them to be given up again.
    /// </summary>
    static readonly QuestType_e[] s_errands = [QuestType_e.Npc, QuestType_e.DailyRandom, QuestType_e.Maribel];

    /// <summary>The types of items that the player has from the beginning, to use or wear them.</summary>
    static readonly ItemType_e[] s_useful =
        [ItemType_e.Vehicle, ItemType_e.PetDog, ItemType_e.UsePotion, ItemType_e.EtcFood, ItemType_e.Decoy, ItemType_e.FishHook, ItemType_e.EquipNormal];

    /// <summary>
    /// Fishing isn't among them, since it has a key of its own and goes through Fish.
    /// </summary>
    static readonly GimmickType_e[] s_gathered = [GimmickType_e.Sampling, GimmickType_e.Mining, GimmickType_e.Find];

    static readonly string[] s_keys =
    [
        "W", "A", "S", "D", "Space", "One", "Two", "Three", "R", "Q", "LeftShift", "E", "F", "B", "T", "V", "X", "M", "G", "C",
        "Five", "Six", "Seven", "Escape", "Enter",
    ];

    /// <summary>
    /// From six minutes to a week.
    /// </summary>
    static readonly double[] s_hours = [0.1, 1, 5, 13, 24, 24 * 7];

    /// <summary>
    /// The list is built anew on each access, but the conditions inside the functions are checked
    /// only when a deed is carried out. Interruptions and Meetings are appended, so their weights
    /// compete with those above.
    /// </summary>
    IEnumerable<PlayerDeed> Deeds =>
    [
        new(3, "accepts", Accept),
        new(2, "gives up", () => m_log.Pick(Book.GetInfoIter().OfType<Quest.QuestElement>().Where(CanGiveUp)) is { MetaId: var quest }
            ? Ask(quest, Net.cq_quest_giveup) : null),
        new(6, "makes progress", Progress),
        new(2, "takes the reward", () => Read(() => m_log.Pick(Log.Running.Where(quest => quest.Rewardable))?.Id) is { } quest
            ? Ask(quest, QuestHandler.RewardGet) : null),
        new(4, "follows quests", () => Do(InGameInfoAutoButton.OnHoldAuto)),
        new(1, "stops", () => Do(AutoPlayManager.Instance.StopQuest)),
        new(2, "goes to somebody", () => Warp(avatar => m_log.Pick(avatar.Zone.Creatures.Where(unit => !unit.IsDead && unit.Phase == 0)) is { } unit
            ? avatar.Zone.Beside(unit.Position, avatar) : null)),
        new(1, "goes to a trigger", () => Warp(avatar =>
            m_log.Pick(Tables.Rows<trigger_data>().Values.Where(row => row.Zone_meta_id == avatar.Zone.Row.Meta_id)) is { } row
                ? new(row.X, row.Y, row.Z) : null)),
        new(2, "talks", Talk),
        new(2, "travels", Travel),
        new(2, "enters a dungeon", EnterDungeon),
        new(1, "leaves the dungeon", () => DataManager.Instance.Access<Data.World>().IsDungeon ? Do(Net.cq_zone_leave) : null),
        new(2, "gathers", () => Gather(s_gathered, "Space")),
        new(2, "fishes", Fish),
        new(2, "rides", () => Do(() => PressAtOnce("V"))),
        new(1, "sits", () => Do(() => PressAtOnce("X"))),
        new(2, "wears a costume", () => Read(() => Own.Get<CostumeState>().Owned.Keys.ToArray()) is { Length: > 0 } owned
            ? Ask(m_log.Pick(owned), costume => InventoryManager.EquipCostume([costume])) : null),
        new(1, "takes a costume off", () => Read(() => Own.Get<CostumeState>().Worn.Values.ToArray()) is { Length: > 0 } worn
            ? Ask(m_log.Pick(worn), InventoryManager.UnequipCostume) : null),
        new(2, "uses", Use),
        new(2, "equips", Equip),
        new(2, "slays", () => Act(Slay)),
        new(1, "gains experience", () => Act(avatar =>
            Rewards.Give(avatar, [new AssetReward(RewardType_e.exp, (int)Math.Max(1, Needs(Own.Level) - Own.Exp))], Realm.Game!))),
        new(3, "opens", OpenMenu),
        new(6, "clicks", ClickAnything),
        new(4, "presses", () => Ask(m_log.Pick(s_keys)!, key => PressAtOnce(key))),
        .. Interruptions, .. Meetings,
    ];

    /// <summary>What comes in between at any time.</summary>
    IEnumerable<PlayerDeed> Interruptions =>
    [
        // Nothing in a mini game can kill the character.
        new(2, "dies", () => Read(() => Avatar?.Zone.Row.Type == AreaType_e.MiniGame) ? null
            : Act(avatar => HitResolver.Damage(avatar, avatar.Zone.Creatures.FirstOrDefault(unit => !unit.IsDead) ?? (Unit)avatar, 1_000_000))),
        new(1, "loses the line", () => Net is { IsConnected: true, p_ReConnect: 0 } ? Do(Net.ForceReConnect) : null),
        new(1, "is disconnected", () => Do(() => Realm.Game!.Do(() => Realm.Game.PlayerOf(Own)?.Close()))),
        new(1, "goes to the lobby", () => IsPlaying() ? Do(Net.cq_zone_to_lobby) : null),
        new(1, "restarts", () => m_log.OneIn(3) ? Restart(withRealm: m_log.OneIn(3)) : null),
        new(1, "waits", () => Ask(m_log.Pick(s_hours), hours =>
        {
            // Both clocks move by the same amount; if only one did, the two sides would disagree
            // about the time.
            UtcNow = UtcNow.AddHours(hours);
            RealmClock.Advance(TimeSpan.FromHours(hours));
        })),
    ];

    /// <summary>
    /// The quests as the client knows them, in contrast to Log, which is the realm's record and is
    /// looked at inside Read.
    /// </summary>
    static Quest Book => DataManager.Instance.Access<Quest>();

    QuestLog Log => Own.Get<QuestLog>();

    /// <summary>
    /// Returns an empty text and not null, because null would mean that the deed wasn't possible.
    /// </summary>
    static object Do(Action deed) => Ask("", _ => deed());

    /// <summary>Does something with a value and returns the value.</summary>
    static object Ask<T>(T value, Action<T> deed)
    {
        deed(value);
        return value!;
    }

    T Read<T>(Func<T> read) => Realm.Game!.Read(read);

    /// <summary>Lets something happen to the character, if it is in a zone.</summary>
    object? Act(Action<Avatar> deed) => Read(() =>
    {
        // The check happens inside Read, together with the deed, so the deed gets the very avatar
        // that was checked.
        if (Avatar is not { IsReady: true, IsDead: false } avatar) return null;
        deed(avatar);
        return "";
    });

    /// <summary>Moves the character to a place in its zone.</summary>
    object? Warp(Func<Avatar, Position?> place) => Read<object?>(() =>
    {
        // The place is chosen only after the avatar has passed the check, so the callers can use
        // its zone freely. No place means no move, and the deed counts as not possible.
        if (Avatar is not { IsReady: true, IsDead: false } avatar || place(avatar) is not { } to) return null;
        // The place is put on the ground where the zone has one and finds a spot; otherwise it is
        // used as it is.
        avatar.Warp(avatar.Zone.Ground?.Snap(to) ?? to);
        return $"{avatar.Zone.Row.Meta_id} {to.X:0} {to.Z:0}";
    });

    /// <summary>Kills a few monsters nearby.</summary>
    static void Slay(Avatar avatar)
    {
        // The array is made before the first blow, so that deaths can't disturb the list while it
        // is being walked through. The first four within range are taken, not the nearest four.
        foreach (Creature foe in avatar.Zone.Creatures
            .Where(foe => foe is { IsMonster: true, IsDead: false } && foe.Position.DistanceTo(avatar.Position) < SIGHT).Take(4).ToArray())
            HitResolver.Damage(foe, avatar, 100_000_000);
    }

    object? Accept()
    {
        QuestType_e type = m_log.Pick(s_errands);
        // For the Npc type the choice comes from what the client offers, if it has a list. In the
        // other cases it comes from the quest table, limited to quests for the character's level,
        // both bounds included, that aren't in its log yet. An id of 0 means that nothing was
        // found.
        int id = type == QuestType_e.Npc && Book.GetTryProvideQuestList(type, out List<Quest.ProvideInfo> offers)
            ? m_log.Pick(offers.Where(offer => QuestHandler.IsPossibleQuest(offer.MetaId))).MetaId
            : Read(() => m_log.Pick(Tables.Rows<quest_data>().Values.Where(row => row.Type == type && row.Milestone < Milestone.M999
                && row.Min_level <= Own.Level && row.Max_level >= Own.Level && Log.Find(row.Meta_id) is null))?.Meta_id ?? 0);
        return id == 0 ? null : Ask(id, quest => Net.cq_start_quest_at_menu(0, quest));
    }

    /// <summary>
    /// The quest must have been started and not have failed. Beside local quests and errands, a
    /// main quest qualifies only if its row uses phases.
    /// </summary>
    static bool CanGiveUp(Quest.QuestElement quest) => quest is { StartQuest: true, Fail: false }
        && (quest.QuestType is QuestType_e.Local || s_errands.Contains(quest.QuestType) || quest is { QuestType: QuestType_e.Main, MetaData.Use_phase: true });

    /// <summary>Counts something for one of the character's quests, as if the player had done it.</summary>
    object? Progress() => Read<object?>(() =>
    {
        // Unlike Act and Warp, this doesn't ask whether the character is alive.
        if (Avatar is not { IsReady: true } avatar) return null;
        quest_data? row = m_log.Pick(Log.Running.Where(quest => quest.IsInProgress).Select(quest => Tables.Find<quest_data>(quest.Id)!)
            .Where(quest => quest.Type is not (QuestType_e.Guide or QuestType_e.Achievement or QuestType_e.TermMission)));
        if (row is null) return null;
        bool whole = !m_log.OneIn(3);
        // The objective's own id comes first, then the first entry of its list, and 0 if there is
        // neither.
        int Aim(int id, IReadOnlyList<QuestObjective>? list) => id != 0 ? id : list?.FirstOrDefault()?.Objective_meta_id ?? 0;
        // With a count of 5, a whole step reports 5 and a partial one reports 1. A count of 0 is
        // raised to 1, so something is always reported.
        Realm.Game!.ReportDeed(avatar, row.Objective_type1, Aim(row.Objective_meta_id1, row.Objective_list1), whole ? Math.Max(1, row.Objective_count1) : 1);
        // A second objective is reported only if the quest has one; type 0 means none.
        if (row.Objective_type2 != 0)
            Realm.Game.ReportDeed(avatar, row.Objective_type2, Aim(row.Objective_meta_id2, row.Objective_list2), whole ? Math.Max(1, row.Objective_count2) : 1);
        return $"{row.Type} {row.Meta_id} {(whole ? "whole" : "")}";
    });

    object? Talk()
    {
        object? to = Warp(avatar => m_log.Pick(avatar.Zone.Creatures.Where(unit => !unit.IsDead && unit.Row.UnitType == UnitType_e.Npc)) is { } npc
            ? avatar.Zone.Beside(npc.Position, avatar) : null);
        if (to is null) return null;
        // The move happens in the realm, but the key goes to the client, which needs some frames
        // to follow before the character stands beside the other.
        Wait(60);
        PressAtOnce("Space");
        return to;
    }

    /// <summary>
    /// A warp point whose zone has no row drops out as well, because comparing a missing level
    /// gives false.
    /// </summary>
    object? Travel() => m_log.Pick(Tables.Rows<warppoint_data>().Values
        .Where(row => row.Position is not null && Tables.Find<zone_data>(row.Zone_meta_id)?.Restraint_level <= Own.Level)) is { } point
        ? Ask(point.Zone_meta_id, zone => Net.cq_move_warppoint(point.Meta_id, zone)) : null;

    /// <summary>
    /// The check for entry problems is skipped at random for single rows, about one in twenty, so
    /// now and then a dungeon is requested that the character may not enter.
    /// </summary>
    object? EnterDungeon() => m_log.Pick(Tables.Rows<zone_data>().Values.Where(row => Tables.Find<dungeon_step_data>(row.Step_meta_id) is not null
        && (m_log.OneIn(20) || EntryProblems.TextOf(row) == ""))) is { } zone
        ? Ask(zone.Meta_id, _ => RunEntry.RequestEntry(zone.Step_meta_id, zone.Meta_id)) : null;

    /// <summary>Goes to something that can be gathered, and presses the key for it.</summary>
    object? Gather(GimmickType_e[] types, string key)
    {
        object? to = Warp(avatar => m_log.Pick(avatar.Zone.Creatures
            .Where(thing => !thing.IsDead && types.Contains(Tables.Find<gimmick_data>(thing.Row.Unit_ex_meta_id)?.Type ?? 0))) is { } thing
            ? avatar.Zone.Beside(thing.Position, avatar) : null);
        if (to is null) return null;
        Wait(40);
        PressAtOnce(key);
        // The wait is of random length and may be zero, so the next deed can begin while the
        // gathering is still going on.
        Wait(m_log.Random.Next(MOST_FRAMES));
        return to;
    }

    /// <summary>Casts the line, and may pull it too early, in time or never.</summary>
    object? Fish()
    {
        // Without bait the picked element has no id above 0, and the player fishes with whatever
        // is set already.
        if (m_log.Pick(ItemManager.GetElementByType(ItemType_e.Decoy)) is { MetaId: > 0 and var bait }) Net.cq_decoy_equip(bait);
        object? to = Gather([GimmickType_e.Fishing], "G");
        // The first G, pressed in Gather, casts the line. Zero to three more presses follow, each
        // after a random wait; with zero the line is never pulled. If there was no fishing place,
        // nothing more is pressed.
        for (int pulls = m_log.Random.Next(4); to is not null && pulls > 0; pulls--)
        {
            Wait(m_log.Random.Next(2 * MOST_FRAMES));
            PressAtOnce("G");
        }
        return to;
    }

    object? Use()
    {
        Item.Element item = m_log.Pick(DataManager.Instance.Access<Item>().Elements.Where(item => s_useful.Contains(item.Meta.Item_type)));
        // An id of 0 means that nothing was picked, and it is tested first so that the details of
        // an empty element aren't read. Equipment is left to Equip.
        if (item.DbId == 0 || item.Meta.Item_type == ItemType_e.EquipNormal) return null;
        if (item.Meta.Item_type == ItemType_e.Vehicle) Net.cq_vehicle_change(item.DbId);
        else Net.cq_item_use(item.DbId, 1);
        return item.Meta.Item_type;
    }

    object? Equip()
    {
        if (m_log.Pick(ItemManager.GetElementByType(ItemType_e.EquipNormal)) is not { DbId: not 0 } item) return null;
        // Works as a switch: a worn item is taken off, another one is put on in the slot that fits
        // it.
        if (item.IsEquipped) ItemManager.Instance.UnEquipItem(item);
        else ItemManager.Instance.EquipItem(ItemManager.SlotOf(item), item.DbId, false, false);
        return item.Meta.Equip_type;
    }

    /// <summary>Opens any menu and tries what is in it.</summary>
    object? OpenMenu()
    {
        // Distinct keeps a menu from being drawn more often when several names share its value.
        // Menus that aren't open to the character yet are left out.
        DisplayUIType_e menu = m_log.Pick(Enum.GetValues<DisplayUIType_e>().Distinct()
            .Where(menu => menu != DisplayUIType_e.SleepMode && ContentsOpenManager.Instance.IsOpenContentsFromUIType(menu)));
        MenuManager.MenuOpen(menu);
        // A click may lead out of the game scene, for example to the lobby, and then the rest are
        // dropped. The menu isn't closed here; Calm does that for open windows.
        for (int clicks = m_log.Random.Next(MOST_CLICKS); clicks > 0 && SceneNow == eSCENE_TYPE.InGame; clicks--)
        {
            Wait(m_log.Random.Next(HAND));
            // The clicks are noted one by one, since only the menu itself is returned for the log.
            if (ClickAnything() is { } button) m_log.Note($"  clicks {button}");
        }
        return menu;
    }

    /// <summary>Clicks any button that the player can reach, except in the options and those that skip the prologue or lock the screen.</summary>
    object? ClickAnything()
    {
        // Buttons that belong to no window are skipped, too. The rest are shuffled and tested
        // until one is in reach, so the choice is random among those that can be clicked.
        Button? button = ButtonsIn(Ui.Node)
            .Where(button => button.Node.GetAbove<UIBase2D>()?.GetUIType() is not (null or eUI_TYPE.OptionMain or eUI_TYPE.PrologueGameBoardUI)
                && button.Node.Name != "m_btnSleepMode")
            .OrderBy(_ => m_log.Random.Next()).FirstOrDefault(IsInReach);
        // Click also refuses null, which is what comes in when no button is in reach.
        if (!Click(button)) return null;
        return $"{button!.Node.GetAbove<UIBase2D>()?.GetUIType()}/{button.Node.Parent?.Name}/{button.Node.Name}";
    }

    /// <summary>Closes the client and starts it again, sometimes together with the realm.</summary>
    object? Restart(bool withRealm)
    {
        // The order matters: messages and errors are collected before the client closes, and the
        // count of what was heard starts again at 0 only once the new client runs. If the realm
        // restarts as well, SendHome comes before the closing and WatchRealm after the start, when
        // there is a new realm to watch.
        Listen();
        TakeErrors();
        if (withRealm) SendHome();
        CloseAndStart(withRealm);
        if (withRealm) WatchRealm();
        m_heard = 0;
        return withRealm ? "with the realm" : "";
    }
}

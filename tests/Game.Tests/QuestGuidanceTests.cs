/*
 * Compares what the client shows for a quest with what the game data say, zone by zone. Hold
 * writes a chosen set of quests straight into the realm's quest log and waits until the client has
 * them; only then may Check, CheckFailed and Follow read the board, arrow, map and journal. Check
 * merely looks, while Follow taps and lets auto-play start. They collect mismatches in m_wrong,
 * which the test examines at its very end, so that one run reports the problems of many quests.
 */
using Ardo.Auto;
using Ardo.Data;
using Ardo.Quests;
using Ardo.Realm.Accounts;
using Ardo.Realm.Net;
using Ardo.Realm.Quests;
using Ardo.Realm.Rules;
using Ardo.Realm.World;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using questextension_meta;
using quest_meta;
using spawnerList_meta;
using spawner_meta;
using zone_meta;

namespace Ardo;

/// <summary>The quest board, its arrow, the map and the journal show the same place for a quest, and a click on each of them leads there.</summary>
public sealed class QuestGuidanceTests : FighterPlayer
{
    /// <summary>Largest difference in metres between two positions that count as the same.</summary>
    const float SAME = 0.5f;

    const int BLOOM = 30000035;

    /// <summary>The windows in which quests of these types are completed.</summary>
    static readonly Dictionary<QuestCategory_e, eUI_TYPE> s_windows = new()
    {
        [QuestCategory_e.ItemMake] = eUI_TYPE.Making, [QuestCategory_e.AbyssDungeon] = eUI_TYPE.DungeonUI, [QuestCategory_e.NestOrHell] = eUI_TYPE.DungeonUI,
        [QuestCategory_e.EventDungeon] = eUI_TYPE.DungeonUI,
    };

    readonly List<string> m_wrong = [];

    static PCController Pc => UnitManager.Instance!.PC!;

    /// <summary>
    /// The zone as the client knows it, which changes only some time after the realm has sent the
    /// character away.
    /// </summary>
    static int Here => DataManager.Instance.Access<Data.World>().ZoneMetaID;

    static AutoPlayManager Auto => AutoPlayManager.Instance;

    /// <summary>
    /// The client's view of the quests, as opposed to the QuestLog that Hold changes in the realm.
    /// </summary>
    static Data.Quest Book => DataManager.Instance.Access<Data.Quest>();

    [Fact]
    public void Every_quest_says_where_it_goes_on()
    {
        Character character = Begin();
        GameServer game = Realm.Game!;
        // A main quest needs this item first. Without it the quest would lead to the item.
        game.Do(() => game.Inventory.Give(character, BLOOM, 1));
        quest_data[] rows = [.. game.Data.Rows<quest_data>().Values
            .Where(row => !row.Prologue && row.Type is QuestType_e.Main or QuestType_e.Npc or QuestType_e.DailyRandom or QuestType_e.Maribel)
            .OrderBy(row => row.Order)];
        quest_data[] story = [.. rows.Where(row => row.Type == QuestType_e.Main && row.Objective_type1 != QuestCategory_e.Impossible)],
            errands = [.. rows.Where(row => row.Type != QuestType_e.Main)];
        // Guards against a filter that finds too little, with which the loops below would pass
        // without checking much.
        Assert.True(story.Length > 15 && errands.Length > 55);
        foreach (int zone in story.Concat(errands).Select(row => row.Zone_meta_id).Distinct().ToArray())
        {
            if (zone != Here)
            {
                // The journey starts in the realm, so the client has to catch up before anything
                // is compared with Here.
                game.Do(() => Travel.Send(game.PlayerOf(character)!.Avatar!, zone, StartPosition.Of(game.Data.Find<zone_data>(zone)!)));
                Await("the next zone", () => Here == zone && IsPlaying());
            }
            // Errands can run side by side, so a single Hold serves to check them all. Main quests
            // are held one at a time, because those before the held one must count as completed.
            Hold(character, story[0], errands);
            foreach (quest_data row in errands) Check(row);
            foreach (quest_data row in story)
            {
                Hold(character, row, []);
                Check(row);
                if (IsHere(row)) Follow(row);
                // A failed quest leads back to the previous one, so this is checked in the zone of
                // that quest, which may differ from the row's own. Without a previous quest the
                // comparison with null is false.
                if (row.Retry_type != 0 && game.Data.Find<quest_data>(row.Quest_meta_prior)?.Zone_meta_id == Here) CheckFailed(character, row);
            }
            foreach (quest_data row in errands.Where(IsHere))
            {
                // Held again for each errand, which also undoes what the previous taps have
                // changed in the log.
                Hold(character, story[0], [row]);
                Follow(row);
            }
        }
        Assert.True(m_wrong.Count == 0, string.Join('\n', m_wrong));
    }

    /// <summary>Replaces the character's running quests by the given ones. The main quests before <paramref name="story"/> count as completed.</summary>
    void Hold(Character character, quest_data story, quest_data[] errands, bool hasFailed = false)
    {
        GameServer game = Realm.Game!;
        game.Do(() =>
        {
            // Both lists are emptied first, or quests from an earlier call would still count as
            // running or done.
            QuestLog log = character.Get<QuestLog>();
            log.Running.Clear();
            log.Done.Clear();
            // Local quests and tutorials count as completed, since auto-play would do them first.
            foreach (quest_data row in game.Data.Rows<quest_data>().Values
                .Where(row => row.Type is QuestType_e.Guide or QuestType_e.Local || (row.Type == QuestType_e.Main && row.Order < story.Order)))
                log.Done[row.Meta_id] = new(1, game.Now);
            // Counts needs one zero for each objective. The mark of failure applies to the errands
            // as well, but the caller that sets it passes none.
            foreach (quest_data row in errands.Prepend(story))
                log.Running.Add(new() { Id = row.Meta_id, Began = game.Now, Counts = [.. Objective.Of(row).Select(_ => 0)], Failed = hasFailed });
            // Heals the character, which is attacked meanwhile.
            game.PlayerOf(character)!.Avatar!.Hp = game.PlayerOf(character)!.Avatar!.MaxHp;
            // Sent last, when the log is complete, so that the client gets no half-changed state.
            game.Get<QuestTracker>().SendAll(game.PlayerOf(character)!.Avatar!);
        });
        Await("the quests",
            () => Book.GetQuestInfo(story.Meta_id) is { StartQuest: true } && errands.All(row => Book.GetQuestInfo(row.Meta_id) is { StartQuest: true }));
        Await("the board", () => Entry(story) is not null);
        // The arrows are updated a few times per second.
        Pass(8);
    }

    /// <summary>
    /// The title may have something before the name, so only its end is compared, with the name
    /// escaped in the same way as on the label. The result is null if the board isn't shown or has
    /// no active entry for the quest.
    /// </summary>
    static GameBoardQuestItem? Entry(quest_data row) => Shown<GameBoardUI>(eUI_TYPE.GameBoard)?.Node.GetAll<GameBoardQuestItem>(below: true, inactive: true)
        .Find(entry => entry.Node.Active && entry.m_lbTitle.Text.EndsWith(Label.Escape(row.Meta_name), StringComparison.Ordinal));

    void Check(quest_data row)
    {
        string name = $"{row.Meta_id} \"{row.Meta_name}\" from {Here}";
        // Notes a failure and goes on, so one quest can report several.
        void Expect(bool so, string what)
        {
            if (!so) m_wrong.Add($"{name}: {what}");
        }
        GameBoardQuestItem? entry = Entry(row);
        Expect(entry is not null, "stands on the board");
        if (entry is null) return;
        // Quests without a zone and those completed in a window are never away, wherever the
        // character is.
        bool away = row.Zone_meta_id != 0 && row.Zone_meta_id != Here && !s_windows.ContainsKey(row.Objective_type1);
        string told = away && row.Objective_type1 != QuestCategory_e.TreasureBox
            ? MetaTable.Instance.Get<zone_data>(row.Zone_meta_id)!.ZoneName
            // A hunt whose monsters come with the player begins with the way to its place.
            : Label.Escape(row.Objective_type1 == QuestCategory_e.MoveAndHunt ? row.Objective_string2 : row.Objective_string1);
        Expect(entry.m_lbContents.Text.Contains(told, StringComparison.Ordinal), $"says where or what, not \"{entry.m_lbContents.Text}\"");
        // These quests have no place in the world, so arrow and map can't be compared.
        if (row.Objective_type1 == QuestCategory_e.Impossible || s_windows.ContainsKey(row.Objective_type1)) return;

        Vector3[] homes = [.. HomesOf(row)];
        // For a home at (10, 0, 4), a mark at (10.3, 0, 4.2) is about 0.36 away and counts, while
        // (10.4, 0, 4.4) is about 0.57 away and doesn't.
        bool IsHome(Vector3 place) => homes.Any(home => Vector3.Distance(home, place) < SAME);
        Vector3 arrow = Flat(QuestManager.GetAutoQuestLocation(row.Meta_id));
        MapMark[] marks = [.. MapMarks.QuestMarks(row.Zone_meta_id).Where(mark => mark.Id == row.Meta_id)];
        // The pattern demands exactly one mark; none or two fail even if they are at the right
        // place.
        Expect(marks is [var mark] && IsHome(Flat(mark.Place)),
            $"has its one mark on the map where it goes on, not at {string.Join(' ', marks.Select(mark => mark.Place))}");
        // From another zone the arrow can't point to a home itself, so any place but the origin
        // will do.
        Expect(entry.m_objAuto.Node.Active && (away ? arrow != default : IsHome(arrow)), $"its arrow points there, not to {arrow}");
        // Both may be at a home and still differ, for example if the same monster has two
        // spawners.
        if (!away && marks is [var here]) Expect(Vector3.Distance(arrow, Flat(here.Place)) < SAME, "arrow and map agree");
    }

    /// <summary>A failed quest begins again where the one before it ended.</summary>
    void CheckFailed(Character character, quest_data row)
    {
        Hold(character, row, [], hasFailed: true);
        Vector3 arrow = Flat(QuestManager.GetAutoQuestLocation(row.Meta_id));
        MapMark[] marks = [.. MapMarks.QuestMarks(Here).Where(mark => mark.Id == row.Meta_id)];
        // There is no comparison with HomesOf here: the arrow and the single mark only have to
        // agree with each other.
        if (marks is not [var mark] || Vector3.Distance(arrow, Flat(mark.Place)) >= SAME)
            m_wrong.Add($"{row.Meta_id} failed: the arrow points to {arrow}, the map to {string.Join(' ', marks.Select(mark => mark.Place))}");
    }

    /// <summary>Returns the places where the quest can be completed, according to the game data.</summary>
    IEnumerable<Vector3> HomesOf(quest_data row)
    {
        GameData data = Realm.Game!.Data;
        // A position in the quest's extension takes precedence, and the spawners are then not
        // considered. Heights are 0, as in Flat.
        if (data.Find<questextension_data>(row.Questextension_meta_id)?.Position is { } at) return [new((float)at.X, 0, (float)at.Z)];
        int[] units = [row.Objective_meta_id1, .. (row.Objective_list1 ?? []).Select(other => other.Objective_meta_id)];
        return (data.Find<spawnerList_data>(data.Find<zone_data>(row.Zone_meta_id)!.SpawnerList_meta_id)?.Spawners
            ?? []).Select(entry => data.Find<spawner_data>(entry.Spawner_meta_id)!)
            .Where(home => units.Contains(home.Unit_meta_id)).Select(home => new Vector3((float)home.X, 0, (float)home.Z));
    }

    /// <summary>
    /// A quest without a zone isn't here, so it is checked but not followed.
    /// </summary>
    static bool IsHere(quest_data row) => row.Zone_meta_id == Here;

    /// <summary>Clicks the quest on the board and in the journal, and checks where each click leads.</summary>
    void Follow(quest_data row)
    {
        Tapped(row, "the board", () => Entry(row)?.m_btnSelect);
        QuestJournalUI journal = Ui.Open<QuestJournalUI, QuestJournalParam>(eUI_TYPE.QuestJournal, new(row.Meta_id, 0))!;
        Pass(3);
        // The location may have text before the zone's name, so only its end is compared.
        if (journal.m_questInfo.QuestMetaId != row.Meta_id
            || !journal.m_questInfo.m_lbLocation.Text.EndsWith(MetaTable.Instance.Get<zone_data>(row.Zone_meta_id)!.ZoneName, StringComparison.Ordinal))
            m_wrong.Add($"{row.Meta_id}: the journal shows {journal.m_questInfo.QuestMetaId} in \"{journal.m_questInfo.m_lbLocation.Text}\"");
        Tapped(row, "the journal", () => journal.m_questInfo.m_btnAccept);
        Ui.Close(eUI_TYPE.QuestJournal);
        Pass(2);
    }

    /// <summary>
    /// Clicks the button and waits for a sign that it led somewhere, then restores a quiet state
    /// for the next tap. A button that is missing or disabled isn't clicked.
    /// </summary>
    void Tapped(quest_data row, string where, Func<Button?> button)
    {
        Vector3 from = Pc.p_Transform.Position;
        if (button() is { isEnabled: true } shown) shown.Clicked.Invoke();
        bool led = false;
        for (int frame = 0; frame < 60 && !led; frame++)
        {
            Pass(1);
            // Quests with a window need it open. For others it isn't enough that auto-play has
            // taken the quest: the character must also have moved more than 0.1, have a target,
            // use a skill, gather or be in a dialogue.
            led = s_windows.TryGetValue(row.Objective_type1, out eUI_TYPE window) ? Ui.IsOpenUI(window) : Auto.AutoQuestMetaId == row.Meta_id
                && (Vector3.Distance(from, Pc.p_Transform.Position) > 0.1f || Pc.p_TargetProcessor.p_Target is not null || Pc.p_UnitState.IsSkill()
                    || Pc.p_UnitState.IsGather() || Ui.IsOpenUI(eUI_TYPE.Dialog));
        }
        if (!led) m_wrong.Add($"{row.Meta_id} \"{row.Meta_name}\": a tap in {where} leads nowhere ({Auto.GetAutoType()} {Auto.AutoQuestMetaId})");
        Auto.StopAuto(bSave: false);
        Ui.UICloseAllMenu();
        // A dialogue may open a little after the tap, so at least one more frame is examined after
        // each one that has been heard out.
        for (int quiet = 0; quiet < 2; quiet++)
        {
            Pass(1);
            if (!Ui.IsOpenUI(eUI_TYPE.Dialog)) continue;
            HearOut();
            quiet = 0;
        }
    }

    /// <summary>
    /// Counts frames, not seconds. The pause gives other threads real time between the steps; 60
    /// frames take about a quarter of a second or more.
    /// </summary>
    void Pass(int frames)
    {
        for (int i = 0; i < frames; i++)
        {
            Thread.Sleep(4);
            Step();
        }
    }

    static Vector3 Flat(Vector4 place) => new(place.X, 0, place.Z);

    /// <summary>
    /// Drops the height, since the homes from the game data have none: (3, 7, 5) becomes (3, 0, 5).
    /// </summary>
    static Vector3 Flat(Vector3 place) => new(place.X, 0, place.Z);
}

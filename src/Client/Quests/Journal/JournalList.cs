/*
 * Turns table rows and the player's quest state into the flat list of headings and quests for one
 * journal tab. Of takes the rows that GroupsOf lets through, has Entry make a JournalEntry for
 * their quests, and places these below their headings. Entry gets the state from StateOf and
 * returns null for a quest that must stay hidden, which keeps it out of the list. Nothing is
 * cached here: the result is a snapshot and has to be built again once a quest has changed.
 */
using Ardo.Data;
using Ardo.Menus;
using ardo_define;
using questInfo_meta;
using quest_meta;
using static Ardo.Quests.QuestJournalUI;

namespace Ardo.Quests;

/// <summary>Builds the lists of the quest journal: quests in progress first, then the groups of the table questInfo.</summary>
static class JournalList
{
    /// <summary>
    /// Ids of localized texts. DONE_OF takes the number reached first, then the total.
    /// </summary>
    const int GOES_ON = 21867, FIRST = 52571, DONE_OF = 77001, FROM_LEVEL = 77002, IN_DAYS = 900971984, PART_OF = 52585,
        NOTHING = 77025, RUNS = 77017, OPEN = 77027, NOT_YET = 77028, NEEDS_MORE = 77029, DONE = 52568;

    /// <summary>
    /// Pairs a tab with the zone type of its questInfo rows and the type of its quests. For a tab
    /// without a pair the lookups below throw.
    /// </summary>
    static readonly Dictionary<eTAB, (zonetype_e Zone, QuestType_e Type)> s_Kinds = new()
    {
        [eTAB.Main] = (zonetype_e.Main, QuestType_e.Main), [eTAB.Local] = (zonetype_e.Local, QuestType_e.Local), [eTAB.NPC] = (zonetype_e.NPC, QuestType_e.Npc),
        [eTAB.Daily] = (zonetype_e.DailyRandom, QuestType_e.DailyRandom), [eTAB.Maribel] = (zonetype_e.Maribel, QuestType_e.Maribel),
    };

    /// <summary>
    /// Without a player this is 0, so quests with a minimum level that are neither started nor
    /// complete come out as Disable.
    /// </summary>
    static int Level => DataManager.Instance.Player?.Level ?? 0;

    /// <summary>Whether a tab has any quests to show.</summary>
    public static bool HasAny(eTAB tab) => (tab != eTAB.Maribel || ContentsOpenManager.Instance.IsOpenContentsFromUIType(DisplayUIType_e.MaribelQuest))
        && HasQuests(tab);

    /// <summary>
    /// Quests in progress are checked too, since one that was started by a letter may be in no
    /// group.
    /// </summary>
    static bool HasQuests(eTAB tab) => QuestManager.Instance.GetQuestHandler.GetQuestProgress(s_Kinds[tab].Type).Count > 0
        || GroupsOf(tab).SelectMany(group => group.Quest_lists ?? []).Any(entry => Entry(entry) is not null);

    public static List<JournalEntry> Of(eTAB tab)
    {
        QuestType_e type = s_Kinds[tab].Type;
        // This sort sets the order on screen. The lookup below reads GroupsOf again, because there
        // the table's own order decides.
        questInfo_data[] groups = [.. GroupsOf(tab).OrderBy(row => row.Group_num).ThenBy(row => row.Chapter_num)];
        // A quest that several groups contain belongs to the first of them in the table.
        Dictionary<int, int> home = GroupsOf(tab).SelectMany(group => group.Quest_lists ?? [], (group, entry) => (entry.Quest_meta_id, group.Meta_id))
            .DistinctBy(entry => entry.Quest_meta_id).ToDictionary();
        // Repeated ids are dropped first, as ToDictionary throws on a duplicate key. Quests that
        // Entry hides are left out, so a missing key means that the quest isn't shown.
        Dictionary<int, JournalEntry> all = groups.SelectMany(group => group.Quest_lists ?? []).DistinctBy(entry => entry.Quest_meta_id)
            .Select(Entry).OfType<JournalEntry>().ToDictionary(entry => entry.QuestMetaID);
        List<JournalEntry> list = [];
        // Stays empty for main and local quests: those in progress are listed within their groups
        // and get no section of their own.
        int[] running = tab is eTAB.Main or eTAB.Local ? [] : [.. QuestManager.Instance.GetQuestHandler.GetQuestProgress(type)];
        // Quests that were started by a letter belong to no group, so they are added here.
        foreach (int letter in running.Where(id => !all.ContainsKey(id)))
            if (Entry(new() { Quest_meta_id = letter, Description = MetaTable.Instance.Get<quest_data>(letter)?.Sname }) is { } entry) all[letter] = entry;
        // Drops quests that Entry has hidden, for which all[id] would throw below.
        running = [.. running.Where(all.ContainsKey)];
        if (tab is not (eTAB.Main or eTAB.Local))
            Add(list, Heading(LocalizeText.Translation(GOES_ON), LocalizeText.Translation(DONE_OF, running.Length, Wire.QuestLimits.AtOnce(type))) with
            {
                Description = running.Length == 0 ? LocalizeText.Translation(NOTHING) : "",
            }, running.Select(id => all[id]));
        string before = "";
        // With several episodes, the chapters of each stand below its name.
        IReadOnlyDictionary<int, QuestJournalEpisodeData> episodes = QuestManager.Instance.GetMainJournalDataList();
        // 0 turns episode names off, and -1 means that none has been added yet. With group numbers
        // 1, 1, 2 a name is added before the first 1 and before the 2. A number without episode
        // data adds no name.
        int episode = tab == eTAB.Main && episodes.Count > 1 ? -1 : 0;
        foreach (questInfo_data group in groups)
        {
            if (episode != 0 && episode != group.Group_num && episodes.TryGetValue(group.Group_num, out QuestJournalEpisodeData? next))
            {
                episode = group.Group_num;
                list.Add(Heading(next.GroupName, ""));
            }
            // The check against home lists a quest in one group only, even if several contain it.
            // The group's id is set on a copy, so entries in the section of running quests keep
            // Group 0.
            JournalEntry[] quests = [.. (group.Quest_lists ?? []).Select(entry => entry.Quest_meta_id).Distinct()
                .Where(id => all.ContainsKey(id) && home[id] == group.Meta_id).Select(id => all[id] with { Group = group.Meta_id })];
            // In the main story, a chapter without any released quest is listed as locked.
            if (quests.Length == 0 && tab != eTAB.Main) continue;
            // A chapter that hasn't begun shows only its heading, so as not to give the story away.
            bool secret = tab == eTAB.Main && quests.All(quest => quest.State == eQuestState.Disable);
            // Counts the running quests as well, although they are left out below the heading.
            // With five quests, two complete and one running, a daily group says 2 of 5 but lists
            // four.
            JournalEntry heading = Heading(group, quests) with
            {
                Group = group.Meta_id, Description = secret && before.Length > 0 ? LocalizeText.Translation(FIRST, before) : "",
            };
            // Set only after the heading is made, so that a secret chapter names the one before it
            // and not itself.
            before = heading.Name;
            Add(list, heading, secret ? [] : quests.Where(quest => !running.Contains(quest.QuestMetaID)));
        }
        return list;
    }

    static IEnumerable<questInfo_data> GroupsOf(eTAB tab)
    {
        // The first quest must exist in quest_data. This also guarantees that Quest_lists isn't
        // empty, on which the index 0 below relies.
        IEnumerable<questInfo_data> rows = MetaTable.Instance.All<questInfo_data>().Where(row => row.Zone_type == s_Kinds[tab].Zone
            && row.Milestone.IsReached() && row.Quest_lists is [var first, ..] && MetaTable.Instance.Get<quest_data>(first.Quest_meta_id) is not null);
        // Of several rows with the same number only the first counts.
        if (tab is eTAB.Local or eTAB.NPC or eTAB.Daily) rows = rows.DistinctBy(row => row.Group_num);
        // Runs after duplicates are removed: if the first row of a number is still hidden here, a
        // later row with that number doesn't take its place.
        return rows.Where(row => tab switch
        {
            eTAB.Maribel => QuestManager.Instance.GetQuestHandler.IsCurrentMaribelQuest(row.Quest_lists![0].Quest_meta_id),
            // Groups of local and NPC quests stay hidden until a certain quest is complete.
            eTAB.Local or eTAB.NPC => QuestHandler.IsPriorQuest(row.End_quest_meta_id),
            _ => true,
        });
    }

    /// <summary>
    /// Started quests are tested first, so a level or condition that no longer fits can't turn them
    /// into Disable. A quest whose reward is waiting counts as InProgress too, unless IsEnd holds.
    /// </summary>
    public static eQuestState StateOf(quest_data row)
    {
        // The last main quest has no objective and never ends, so it counts as complete.
        if (QuestManager.IsProgress(row.Meta_id) || QuestManager.IsReward(row.Meta_id))
            return QuestHandler.IsEnd(row) ? eQuestState.Complete : eQuestState.InProgress;
        if (QuestManager.IsComplete(row.Meta_id)) return eQuestState.Complete;
        return !QuestHandler.IsPriorQuest(row.Quest_meta_prior) || Level < row.Min_level || !QuestAcceptTerms.AreMet(row)
            ? eQuestState.Disable : eQuestState.Acceptable;
    }

    /// <summary>Whether the quest needs a party of at least two, which the player doesn't have.</summary>
    public static bool IsPartyMissing(quest_data row) => row.Party_play && DataManager.Instance.Access<Party>().PartyMemberCount < 2;

    static void Add(List<JournalEntry> list, JournalEntry heading, IEnumerable<JournalEntry> quests)
    {
        list.Add(heading);
        list.AddRange(quests);
        // Entries are values, so the changed copy has to be written back. Without quests, the
        // heading itself is the last entry.
        list[^1] = list[^1] with { IsLast = true };
    }

    static JournalEntry? Entry(quest_list entry)
    {
        if (MetaTable.Instance.Get<quest_data>(entry.Quest_meta_id) is not { } row || !row.Milestone.IsReached()) return null;
        eQuestState state = StateOf(row);
        // Such NPC quests appear only while they are in progress, so they vanish again once
        // complete.
        if (row is { Hide_list: true, Type: QuestType_e.Npc } && state != eQuestState.InProgress) return null;
        int days = row.Type == QuestType_e.Maribel && state == eQuestState.Acceptable ? QuestManager.Instance.GetQuestHandler.DaysUntil(row.Meta_id) : 0;
        // Changes the state before the text is chosen, so that a Maribel quest with two days to
        // wait shows the days and not OPEN.
        if (days > 0 || (state == eQuestState.Acceptable && row.Type == QuestType_e.DailyRandom && IsPartyMissing(row))) state = eQuestState.Disable;
        // Quests for lower levels are no longer offered, and daily quests for higher levels aren't offered yet.
        if (row.Type != QuestType_e.Main && state != eQuestState.InProgress && Level > row.Max_level) return null;
        if (row.Type == QuestType_e.DailyRandom && state != eQuestState.InProgress && Level < row.Min_level) return null;
        // The names of later story quests would give the story away.
        if (row.Type == QuestType_e.Main && state == eQuestState.Disable && !QuestHandler.IsPriorQuest(row.Quest_meta_prior))
            return new(row.Meta_id, LocalizeText.Translation(PART_OF, QuestRewardBaseView.ChapterTitle(QuestManager.ChapterOf(row.Meta_id)?.Chapter_name),
                QuestManager.Instance.GetQuestIndex(row.Meta_id)), state, LocalizeText.Translation(NOT_YET)) { IsSecret = true };
        // The first arm that fits wins: progress of the first objective, then days to wait, then
        // the missing level. NEEDS_MORE appears only if the earlier quest is done and just the
        // other conditions fail.
        string count = state switch
        {
            eQuestState.InProgress when DataManager.Instance.Access<Quest>()
                .GetQuestInfo(row.Meta_id) is { WaitLevelUp: false, StateCollect: [{ ObjectCount: > 0 } aim, ..] } =>
                UiFormat.Ratio(aim.Count, aim.ObjectCount),
            eQuestState.Disable when days > 0 => LocalizeText.Translation(IN_DAYS, days),
            eQuestState.Disable or eQuestState.InProgress when Level < row.Min_level => LocalizeText.Translation(FROM_LEVEL, row.Min_level),
            _ => LocalizeText.Translation(state switch
            {
                eQuestState.Disable => QuestHandler.IsPriorQuest(row.Quest_meta_prior) && !QuestAcceptTerms.AreMet(row) ? NEEDS_MORE : NOT_YET,
                eQuestState.Acceptable => OPEN,
                _ => state == eQuestState.Complete || QuestManager.IsReward(row.Meta_id) ? DONE : RUNS,
            }),
        };
        // Description, script and picture come from the group's list and not from quest_data, so
        // they depend on the group through which the quest was found.
        return new(row.Meta_id, row.Meta_name ?? "", state, count, entry.Description ?? "", entry.Npc_script ?? "",
            entry.Npc_image ?? "") { HasReward = QuestManager.IsReward(row.Meta_id) };
    }

    /// <summary>
    /// The id 0 is what marks an entry as a heading.
    /// </summary>
    static JournalEntry Heading(string name, string count) => new(0, name, eQuestState.Acceptable, count);

    static JournalEntry Heading(questInfo_data group, JournalEntry[] quests)
    {
        bool chapter = group.Zone_type == zonetype_e.Main;
        // A chapter is measured against its full list, including quests that aren't released. With
        // eight listed and six released and complete it says 6 of 8 and isn't ended. Other groups
        // count only the quests shown.
        int done = quests.Count(quest => quest.State == eQuestState.Complete), total = chapter ? group.Quest_lists!.Count : quests.Length;
        bool begun = quests.Any(quest => quest.State != eQuestState.Disable), ended = chapter && done == total;
        // Only chapters can become Complete. A group that hasn't begun repeats the text of its
        // first quest; without quests the default entry has a null Count, which becomes empty.
        return new(0, (chapter ? group.Chapter_name : group.Group_name) ?? "",
            ended ? eQuestState.Complete : begun ? eQuestState.Acceptable : eQuestState.Disable,
            ended ? "" : begun ? LocalizeText.Translation(DONE_OF, done, total) : quests.FirstOrDefault().Count ?? "")
        {
            HasReward = QuestManager.Instance.GetLocalJournalData(group.Meta_id)?.IsReward() == true,
        };
    }
}

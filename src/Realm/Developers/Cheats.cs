/*
 * Turns chat lines into direct changes to a character, its quests or its place in the world.
 * Register fills a table from command names to actions; Hears matches a line against the command
 * pattern, parses up to four numbers and runs the action found in the table. Until Register has
 * run, the table is empty and each command is reported as unknown. Helpers that take the id of an
 * item, quest or zone look it up first and do nothing if it is unknown. Faults and unit
 * descriptions go to the server log, not to the chat.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using ardo_msg_chatting;
using ardo_msg_event;
using ardo_msg_quest;
using ardo_msg_skill;
using money_meta;
using Ardo.Realm.Dungeons;
using Ardo.Realm.Quests;
using zone_meta;

namespace Ardo.Realm.Developers;

/// <summary>
/// Cheat commands for developers, typed into the chat as "_addgold(5000)". They work only if the realm was started with developer settings; otherwise such a
/// line is a normal chat message.
/// </summary>
public sealed partial class Cheats(GameServer server) : IFeature
{
    /// <summary>Commands by name. Their actions get the command's numbers; missing ones are 0.</summary>
    IReadOnlyDictionary<string, Action<Avatar, double[]>> m_commands = new Dictionary<string, Action<Avatar, double[]>>();

    /// <summary>
    /// Each action may read n[0] to n[3] without a length check, because Hears passes an array of
    /// four values.
    /// </summary>
    public void Register(RequestHandlers handlers) => m_commands = new Dictionary<string, Action<Avatar, double[]>>
    {
        ["additem"] = (avatar, n) => AddItem(avatar.Character, (int)n[0], (int)n[1], (int)n[2], (int)n[3]),
        ["addgold"] = (avatar, n) => server.Wallet.Earn(avatar.Character, money_type_e.gold, (long)n[0]),
        ["adddiamond"] = (avatar, n) => server.Wallet.Earn(avatar.Character, money_type_e.diamond, (long)n[0]),
        ["addmoney"] = (avatar, n) => AddMoney(avatar.Character, (money_type_e)(int)n[0], (long)n[1]),
        ["energy"] = (avatar, n) => server.Wallet.Earn(avatar.Character, money_type_e.energy, (long)n[0]),
        ["level"] = (avatar, n) => Rewards.RaiseToLevel(avatar, (int)n[0], server.Data),
        ["skill_all_level"] = (avatar, n) => RaiseSkills(avatar, (short)n[0]),
        ["skill"] = (avatar, n) => GiveOrTakeSkill(avatar, (int)n[0]),
        ["rewardgroup"] = (avatar, n) => Rewards.Give(avatar, (int)n[0], server),
        ["defense"] = (avatar, n) => Strengthen(avatar, cheatState => cheatState.Defence = (int)n[0]),
        ["cheat_damage"] = (avatar, n) => Strengthen(avatar, cheatState => cheatState.Attack = (int)n[0]),
        ["damage"] = (avatar, n) => Strengthen(avatar, cheatState => cheatState.Defence = n[0] > 0 ? CheatBonus.Unhurt : 0),
        ["addunit"] = (avatar, n) => avatar.Zone.SpawnNear((int)n[0], avatar.Position, 3),
        ["spirit"] = (avatar, n) => avatar.Spirit.Gain(avatar, n[0]),
        // Sent by the client for a right click on a unit.
        ["requserinfo"] = (avatar, n) => Describe(avatar.Zone.Find((int)n[0])),
        ["r"] = (avatar, _) => avatar.Ready.Clear(),
        ["qstart"] = (avatar, n) => StartQuest(avatar, (int)n[0]),
        ["qclear"] = (avatar, n) => ClearQuest(avatar, (int)n[0]),
        ["skip_skill_quest"] = (avatar, _) => SkipSkillQuests(avatar),
        ["cutscene"] = (avatar, n) => PlayCutScene(avatar, (int)n[0]),
        ["warp"] = (avatar, n) => Warp(avatar, (int)n[0], new(n[1], n[2], n[3])),
        ["meet"] = (avatar, n) => avatar.Player.Send(new sn_npc_metting { Unit_insant_id = (int)n[0] }),
        ["view"] = (avatar, n) => avatar.Player.Send(new sn_guide { Camera_mode = (int)n[0] }),
        ["resetdungeon"] = (avatar, _) => Forget(avatar.Character.Get<DungeonLog>()),
    };

    /// <summary>Runs the command in a chat line. Returns false if the line is a normal message; a command isn't shown to other players.</summary>
    internal bool Hears(Player player, cq_chatting line)
    {
        if (!server.Settings.ForDevelopers || player.Avatar is not { } avatar || Command().Match(line.Contents ?? "") is not { Success: true } said)
            return false;
        // The pattern accepts a name without an underscore, so a chat message of one word, such as
        // "level", matches too. Only the client's own command type may leave the underscore out.
        // Contents can't be null here, as the pattern needs at least one character.
        if (line.ChattingType != ChattingType_e.GmCommand && !line.Contents!.StartsWith('_'))
            return false;
        double[] values = new double[4];
        // Empty entries are dropped, not read as 0, so "_additem(5,,3)" gives 5 and 3, and the 3
        // becomes the level. A command without parentheses has no words and keeps four zeros.
        string[] words = said.Groups[2].Value.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
        // Words after the fourth are ignored. The limit keeps the casts to int in range, and the
        // invariant culture makes the point the decimal sign on any machine.
        for (int i = 0; i < Math.Min(values.Length, words.Length); i++)
            if (!double.TryParse(words[i], CultureInfo.InvariantCulture, out values[i]) || !double.IsFinite(values[i]) || Math.Abs(values[i]) > int.MaxValue)
                return Tell(line, "has a number that is none");
        // Names are case-sensitive: "_AddGold(5)" is reported as no command.
        if (!m_commands.TryGetValue(said.Groups[1].Value, out Action<Avatar, double[]>? run))
            return Tell(line, "is no command");
        run(avatar, values);
        return true;
    }

    /// <summary>
    /// For "_addgold(5000);" group 1 is "addgold" and group 2 is "5000". Underscore, parentheses
    /// and semicolon are optional, but a space outside the parentheses makes the line a normal
    /// message.
    /// </summary>
    [GeneratedRegex(@"^_?(\w+)(?:\(([^()]*)\))?;?$")]
    private static partial Regex Command();

    /// <summary>
    /// Returns true so that Hears can end with it: a mistyped command still counts as handled and
    /// isn't treated as chat.
    /// </summary>
    static bool Tell(cq_chatting line, string fault)
    {
        GameServer.Log($"\"{line.Contents}\" {fault}");
        return true;
    }

    static void Describe(Unit? unit)
    {
        if (unit is not null)
            GameServer.Log($"{unit.Id} is {unit.Row.Meta_id} \"{unit.Row.Meta_name}\" at {unit.Position} with {unit.Hp} of {unit.MaxHp} health");
    }

    void AddItem(Character character, int item, int level, int grade, int count)
    {
        if (server.Data.Find<item_meta.item_data>(item) is null)
            return;
        // The highest id before the gift separates new items from old ones. This relies on new
        // items getting higher ids; a stack that merely grows keeps its id and is left alone
        // below.
        long newest = character.Items.Count == 0 ? 0 : character.Items.Max(known => known.Id);
        // A missing count is 0 and becomes 1.
        server.Inventory.Give(character, item, Math.Clamp(count, 1, 1000));
        // Equipment isn't stacked, so set level and grade on each new item.
        Item[] made = [.. character.Items.Where(known => known.Id > newest && known.MetaId == item)];
        // Level is held to 0 to 30, and an undefined grade leaves the item's own. Level 40 thus
        // gives 30.
        foreach (Item piece in made)
            (piece.ReinforceLevel, piece.Grade) = (Math.Clamp(level, 0, 30), Enum.IsDefined((ItemGrade_e)grade) ? (ItemGrade_e)grade : piece.Grade);
        server.Inventory.Update(character, made);
    }

    void AddMoney(Character character, money_type_e type, long amount)
    {
        if (Wallet.IsOfCharacters(type))
            server.Wallet.Earn(character, type, amount);
    }

    void RaiseSkills(Avatar avatar, short level)
    {
        foreach (Skill skill in avatar.Character.Skills)
        {
            int most = server.Data.Find<skill_meta.skill_data>(skill.MetaId)?.SkillLevels?.Count ?? 1;
            // The inner Max keeps the upper bound at 1 or more, since Clamp throws if it is below
            // the lower one. With five levels in the data, 99 gives 5 and a missing number gives
            // 1.
            skill.Level = (short)Math.Clamp(level, (short)1, Math.Max(most, 1));
            avatar.Player.Send(new sa_skill_levelup { SkillMetaId = skill.MetaId, ResultSkillLevel = skill.Level });
        }
    }

    /// <summary>Removes a skill if the character has it; otherwise adds it.</summary>
    void GiveOrTakeSkill(Avatar avatar, int metaId)
    {
        if (avatar.Character.Skills.RemoveAll(skill => skill.MetaId == metaId) > 0)
            avatar.Player.Send(new sn_skill_remove { Skill_meta_id = metaId });
        else if (server.Data.Find<skill_meta.skill_data>(metaId) is not null)
        {
            Skill skill = new() { MetaId = metaId, Level = 1 };
            avatar.Character.Skills.Add(skill);
            avatar.Player.Send(new sn_skill_add { Info = World.CharacterInfoBuilder.Info(skill) });
        }
    }

    void Strengthen(Avatar avatar, Action<CheatBonus.CheatState> change)
    {
        // Change the state before the update, because CheatBonus reads its bonus from these
        // fields. "defense" and "damage" both set Defence, so the later command wins.
        change(avatar.Character.Get<CheatBonus.CheatState>());
        Stats.Update(avatar, server.Data);
    }

    void StartQuest(Avatar avatar, int quest)
    {
        QuestTracker book = server.Get<QuestTracker>();
        QuestLog log = book.LogOf(avatar.Character);
        if (book.RowOf(quest) is not { } row)
            return;
        // Removes the quest from both running and done, so that it starts afresh and never has two
        // records.
        log.Running.RemoveAll(record => record.Id == quest);
        log.Done.Remove(quest);
        book.Start(avatar, log, row);
    }

    void ClearQuest(Avatar avatar, int quest)
    {
        QuestTracker book = server.Get<QuestTracker>();
        QuestLog log = book.LogOf(avatar.Character);
        if (book.RowOf(quest) is null)
            return;
        log.Running.RemoveAll(record => record.Id == quest);
        // Assigning by key replaces an earlier entry, so clearing a quest twice doesn't fail. The
        // quest needn't have been running.
        log.Done[quest] = new(1, server.Now);
        book.Refresh(avatar);
    }

    /// <summary>
    /// Completes running quests of the story that ask for a counter or wake-up skill. A load test can't use these skills at the right moment.
    /// </summary>
    void SkipSkillQuests(Avatar avatar)
    {
        QuestTracker book = server.Get<QuestTracker>();
        // Loops over a copy, because ClearQuest removes records from Running and would otherwise
        // break the loop. One matching objective of the two is enough.
        foreach (ActiveQuest record in book.LogOf(avatar.Character).Running.ToArray())
            if (book.RowOf(record.Id) is { Type: QuestType_e.Main } row && (NeedsSkill(row.Objective_type1) || NeedsSkill(row.Objective_type2)))
                ClearQuest(avatar, record.Id);
    }

    static bool NeedsSkill(QuestCategory_e objective) =>
        objective is QuestCategory_e.SpecialCounterSkill or QuestCategory_e.CounterSkill or QuestCategory_e.WakeUpSkill;

    /// <summary>Plays the cut-scene of a quest of the story.</summary>
    void PlayCutScene(Avatar avatar, int quest)
    {
        if (server.Get<QuestTracker>().RowOf(quest) is not { } row)
            return;
        string?[] scenes = [row.Accept_cut_scene, row.Pre_reward_cut_scene, row.Reward_start_cut_scene, row.Reward_cut_scene];
        // Plays the first scene that isn't empty, in the order of the array; if there is none,
        // nothing is sent.
        if (Array.Find(scenes, static scene => !string.IsNullOrEmpty(scene)) is { } path)
            avatar.Player.Send(new sn_event_cut_scene { CameraPath = path });
    }

    /// <summary>
    /// "_warp(5)" and "_warp(5,0,0,0)" both lead to the start position, since missing numbers are
    /// 0; one coordinate other than 0 is enough to use the position as typed.
    /// </summary>
    void Warp(Avatar avatar, int zone, Position position)
    {
        // Without a position, use the start position of the zone.
        if (server.Data.Find<zone_data>(zone) is { } row)
            Travel.Send(avatar, zone, position == default ? StartPosition.Of(row) : position);
    }

    static void Forget(DungeonLog log)
    {
        log.Entries.Clear();
        log.Resets.Clear();
    }
}

/*
 * Routes developer text by its first character. A leading slash leads to s_Commands, where the
 * number of arguments is checked before the handler runs; other text goes to the server as chat.
 * Handlers act on client singletons or pass a name with arguments to SendCommand. ProcessQuestTest
 * feeds a series of chat commands through Process and then warps the player with GoTo, keeping the
 * last quest id in a static field. No response is awaited, so a result of true doesn't tell
 * whether the server obeyed.
 */
using System.Globalization;
using Ardo.Auto;
using Ardo.Data;
using Ardo.Net;
using Ardo.Quests;
using Ardo.World;
using dungeon_meta;
using quest_meta;
using zone_meta;

namespace Ardo.DevTools;

/// <summary>Runs the command lines that a developer enters: some change the client, the others are sent to the server.</summary>
public static class DevCommandHandler
{
    /// <summary>
    /// ProcessQuestTest puts these numbers into chat commands, such as "_damage(1)" for UNHURT.
    /// JmeterManager.BecomeMighty repeats the first two as literal text, so a change here doesn't
    /// reach it.
    /// </summary>
    const int UNHURT = 1, MIGHT = 9999999, ENERGY = 100000;

    /// <summary>Short names of dungeons.</summary>
    static readonly Dictionary<string, int> s_Dungeons = new() { ["11"] = 22003001, ["22"] = 21220101 };

    /// <summary>Minimum and maximum number of arguments, usage text for a wrong number, and handler, by the name of the command.</summary>
    static readonly Dictionary<string, (int Least, int Most, string Usage, Func<string[], bool> Run)> s_Commands = new()
    {
        ["/lobbymove"] = (1, 1, "", ProcessLobbyMove),
        ["/additem"] = (2, 4, "/additem meta_id count [grade] [level]", ProcessAddItem),
        ["/adddef"] = (1, 1, "/adddef defenseValue", args => SendCommand("defense", args)),
        ["/adddamage"] = (1, 1, "/adddamage damageValue", args => SendCommand("cheat_damage", args)),
        ["/gold"] = (1, 1, "", args => SendCommand("addgold", args)),
        ["/addunit"] = (1, 1, "", args => SendCommand("addunit", args)),
        ["/levelup"] = (1, 1, "", ProcessLevelUp),
        ["/automove"] = (1, 1, "", ProcessAutoMove),
        ["/fog_enable"] = (1, 1, "", args => Switch(args, static on => Lighting.Fog = on)),
        ["/effectsound"] = (1, 1, "", args => Switch(args, Options.SetUseSoundEffect)),
        ["/useeffect"] = (1, 1, "", ProcessEnableEffect),
    };

    /// <summary>Id of the last quest that was tested. A quest test without an id uses this quest again.</summary>
    static int s_movedQuestId;

    static SystemOption Options => DataManager.Instance.Access<SystemOption>();

    /// <summary>Runs a command line. A line without a slash is sent to the server unchanged. Returns false if the command failed.</summary>
    public static bool Process(string text)
    {
        if (string.IsNullOrEmpty(text))
        {
            Debug.Log("command is wrong!!");
            return false;
        }
        if (text[0] != '/')
        {
            NetworkManager.Instance?.cq_chatting_2(text);
            return true;
        }
        // Two spaces in a row yield an empty argument, which counts towards the limits and lets
        // "/additem" skip an optional value.
        string[] words = text.Split(' ');
        if (!s_Commands.TryGetValue(words[0], out var command)) return false;
        if (words.Length - 1 >= command.Least && words.Length - 1 <= command.Most) return command.Run(words[1..]);
        if (command.Usage != "") Debug.Log(command.Usage);
        return false;
    }

    public static bool SendCommand(string name, params IEnumerable<object> args)
    {
        // A string array passed as args is taken as the sequence itself, so each of its strings
        // becomes a separate argument. Without a NetworkManager nothing is sent, yet the result is
        // still true.
        NetworkManager.Instance?.cq_chatting_1(name, args);
        return true;
    }

    public static bool ProcessAddMoney(int type, string amount) => SendCommand($"_addmoney({type}, {amount})");

    public static bool ProcessAllSetting(int level, int rewardGroup) =>
        SendCommand("level", level) && SendCommand("skill_all_level", level) && SendCommand("rewardgroup", rewardGroup);

    /// <summary>
    /// Starts a quest and moves the player to its location. With an empty <paramref name="strValue"/> the character also gets high damage and becomes
    /// invulnerable.
    /// </summary>
    public static bool ProcessQuestTest(string strQuestId, string strValue)
    {
        // An id that stands for a dungeon ends the test here: the reset command goes out and no
        // quest is touched.
        if (ProcessDungeonEntry(strQuestId)) return false;
        int id = Number(strQuestId) ?? 0;
        Process($"_energy({ENERGY})");
        if (MetaTable.Instance.Get<quest_data>(id) is { } quest)
        {
            // The direct predecessor is cleared before the quest starts; quests further back in
            // the chain are left alone.
            if (MetaTable.Instance.Get<quest_data>(quest.Quest_meta_prior) is { } prior) Process($"_qclear({prior.Meta_id})");
            Process($"_qstart({id})");
        }
        if (strValue == "")
        {
            Process($"_cheat_damage({MIGHT})");
            Process($"_damage({UNHURT})");
        }
        if (id != 0) s_movedQuestId = id;
        // Text that is no number gives id 0, which leaves the remembered quest in place, and the
        // player is moved there again.
        return GoTo(s_movedQuestId);
    }

    static bool GoTo(int questId)
    {
        if (MetaTable.Instance.Get<quest_data>(questId) is not { } quest) return false;
        Vector4 place = QuestManager.GetAutoQuestLocation(questId);
        Vector3 goal = new(place.X, place.Y, place.Z);
        if (MetaTable.Instance.Get<zone_data>(quest.Zone_meta_id) is not { } zone) return true;
        // A location of exactly zero counts as "none", so the zone's start position replaces it
        // where there is one.
        if (goal == Vector3.Zero && zone.StartPosition is { } start) goal = new((float)start.X, (float)start.Y, (float)start.Z);
        return SendCommand("warp", zone.Meta_id, goal.X, goal.Y, goal.Z);
    }

    static bool ProcessDungeonEntry(string strQuestId)
    {
        // Short names win over the table: "11" gives 22003001 whatever the table holds under 11.
        // Other text has to be the id of a dungeon row, or the result is 0.
        int dungeon = s_Dungeons.GetValueOrDefault(strQuestId, MetaTable.Instance.Get<dungeon_data>(Number(strQuestId) ?? 0)?.Meta_id ?? 0);
        return dungeon != 0 && Process("_resetdungeon()");
    }

    static int? Number(string text) => int.TryParse(text, CultureInfo.InvariantCulture, out int value) ? value : null;

    static bool Switch(string[] args, Action<bool> set)
    {
        // Numbers other than 0 switch on, negative ones too; words such as "true" and numbers
        // beyond the range of a short fail.
        if (!short.TryParse(args[0], CultureInfo.InvariantCulture, out short value)) return false;
        set(value != 0);
        return true;
    }

    static bool ProcessLobbyMove(string[] args)
    {
        if (args[0] == "1") SceneManager.Instance?.ChangeScene(eSCENE_TYPE.Lobby);
        return true;
    }

    /// <summary>
    /// The server takes level before grade, the reverse of what is typed. "/additem 100 5  3", with
    /// two spaces before the 3, leaves the grade empty and sends id 100, level 3, grade 1, count 5.
    /// </summary>
    static bool ProcessAddItem(string[] args)
    {
        int?[] values = [.. args.Select(arg => arg == "" ? null : Number(arg))];
        // The cast rejects counts that don't fit a short: 40000 would turn into -25536. An empty
        // optional argument gets its default, but one that isn't a number fails the command.
        if (values[0] is not { } id || values[1] is not { } count || count != (short)count
            || args.Where((arg, i) => arg != "" && values[i] is null).Any()) return false;
        return SendCommand("additem", id, values.ElementAtOrDefault(3) ?? 0, values.ElementAtOrDefault(2) ?? 1, count);
    }

    /// <summary>
    /// The argument is a difference, while the server gets the resulting level: 5 at level 10 sends
    /// 15. Without a character the sum starts from 0.
    /// </summary>
    static bool ProcessLevelUp(string[] args) => Number(args[0]) is { } more && SendCommand("level", (UnitManager.Instance?.PC?.p_UnitData.Level ?? 0) + more);

    static bool ProcessEnableEffect(string[] args)
    {
        if (!short.TryParse(args[0], CultureInfo.InvariantCulture, out short value)) return false;
        // Out-of-range numbers are pulled to the nearest state, so 7 acts as 2 and -1 as 0. The
        // enum needs its full name because plain Options means the property of this class.
        Options.SetGraphicOption(Options.GraphicOptionState with { SelectAllEffectState = (Ardo.Options.OPTION_STATE)Math.Clamp(value, (short)0, (short)2) });
        return true;
    }

    static bool ProcessAutoMove(string[] args)
    {
        if (Number(args[0]) is not { } id) return false;
        // Takes the first match in the order of Units, which needn't be the nearest. If there is
        // none, nothing moves and the command still succeeds.
        if (UnitManager.Instance?.Units.FirstOrDefault(unit => unit.p_UnitData.UnitMetaData.Meta_id == id) is { } unit)
            AutoPlayManager.Instance.PlayAuto(new MoveControllerData(unit.p_Transform.Position, DataManager.Instance.Access<Data.World>().ZoneMetaID),
                bForceStart: false);
        return true;
    }
}

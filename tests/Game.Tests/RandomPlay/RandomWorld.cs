using System.Collections.Concurrent;
using System.Text.RegularExpressions;
using Ardo.Data;
using Ardo.Net;
using Ardo.Realm.Accounts;
using Ardo.Realm.Costumes;
using Ardo.Realm.Net;
using Ardo.Realm.Rules;
using Ardo.Realm.World;
using Ardo.Tests;
using Ardo.World;
using ardo_define;
using ardo_msg_auth;
using costume_meta;
using item_meta;
using money_meta;
using quest_meta;
using zone_meta;

namespace Ardo;

/// <summary>
/// A player who does random things in the world, at bad moments, too: connections break, client and realm restart, and days pass. The game's own client and
/// the realm run in one process. After each step the player closes all windows, and the client has to show what the realm knows.
/// </summary>
/// <remarks>The same seed gives the same game, except that loading takes more or fewer frames.</remarks>
public sealed partial class RandomWorld : GamePlayer
{
    const int WARRIOR = 101, MOST_DEEDS = 5, MOST_CLICKS = 8, MOST_FRAMES = 120, REFRESHES = 4, FOLLOWS = 40;

    /// <summary>Milliseconds after which a client counts as disconnected or busy with loading.</summary>
    const int PATIENCE = 50;

    /// <summary>The levels with which a game begins. With level 0 it begins with the prologue.</summary>
    static readonly int[] s_levels = [10, 20, 40, 0, 15, 30, 5];

    static readonly string[] s_names = ["Brenna", "Odo"];

    readonly StepLog m_log;
    readonly HashSet<string> m_known = [];
    readonly Action<string> m_report;
    readonly ConcurrentQueue<Exception> m_failures = new();
    int m_heard;

    RandomWorld(int seed, Action<string> report)
    {
        m_report = report;
        m_log = new(seed);
        int level = s_levels[seed % s_levels.Length];
        GameData data = GameData.Load(App.ContentFolder);
        StartRealm(settings => settings with { Data = data, Seed = seed, TellsTale = level == 0 });
        using (TestClient maker = new(Realm))
        {
            maker.Login("anna");
            foreach (string name in s_names) maker.MakeWarrior(name, WARRIOR);
        }
        using (TestClient neighbour = new(Realm))
        {
            neighbour.Login(NEIGHBOUR);
            neighbour.MakeWarrior(NEIGHBOUR, WARRIOR);
        }
        foreach (string name in s_names.Append(NEIGHBOUR))
            Realm.Game!.Do(() => Prepare(Realm.Game.Accounts.FindCharacter(name)!, level));
        WatchRealm();
        GoToTitle();
    }

    protected override bool Hurries => true;

    /// <summary>The character that the player plays at present.</summary>
    Character Own => Read(() => Realm.Game!.Accounts.FindCharacter(DataManager.Instance.Access<Data.Account>().CharacterDbID))!;

    Avatar? Avatar => Realm.Game!.Players.FirstOrDefault(IsOwn)?.Avatar;

    /// <summary>Whether this is the player's own client, not a bot or the neighbour.</summary>
    static bool IsOwn(Player player) => player is { IsBot: false, Account.UserId: "anna" };

    GameData Tables => Realm.Game!.Data;

    static NetworkManager Net => NetworkManager.Instance!;

    static PCController? Pc => UnitManager.Instance?.PC;

    /// <summary>Plays this many steps and reports everything that goes wrong, each with the steps before it.</summary>
    public static void Play(int seed, int steps, Action<string> report)
    {
        Raylib_cs.Raylib.SetTraceLogLevel(Raylib_cs.TraceLogLevel.Warning);
        RandomWorld game = new(seed, report);
        try
        {
            game.Run(steps);
        }
        catch (Exception e)
        {
            game.Report(e.Message, e.ToString());
        }
        game.SendHome();
        game.TakeErrors();
        try
        {
            game.EndGame();
        }
        catch (InvalidOperationException e)
        {
            game.Report((e.InnerException ?? e).Message, e.ToString());
        }
    }

    void Run(int steps)
    {
        Calm();
        for (int step = 0; step < steps; step++)
        {
            m_log.Begin(step);
            for (int deeds = m_log.Random.Next(1, MOST_DEEDS); deeds > 0; deeds--)
            {
                Act(Deeds);
                if (!m_log.OneIn(3)) Wait(m_log.Random.Next(MOST_FRAMES));
            }
            Calm();
            Compare();
            if (m_log.OneIn(REFRESHES)) CheckScreen();
            if (m_log.OneIn(FOLLOWS) && !IsPrologue) FollowQuests();
            Listen();
        }
    }

    /// <summary>Does one of these things, if the player is in the world.</summary>
    void Act(IEnumerable<PlayerDeed> deeds)
    {
        if (SceneNow != eSCENE_TYPE.InGame || Pc is null) return;
        PlayerDeed deed = m_log.Pick(deeds, one => one.Weight);
        m_log.Note($"{deed.Name}…");
        if (deed.Act() is { } detail) m_log.Note($"{deed.Name} {detail}");
    }

    void Wait(int frames)
    {
        for (; frames > 0; frames--) Step();
    }

    /// <summary>Notes something wrong with the last steps, once for each kind.</summary>
    void Report(string name, string text)
    {
        if (!m_known.Add(Regex.Replace(name, "[0-9]+", "#"))) return;
        m_report($"step {m_log.Step}, {name}: {text}\n{State()}\n{string.Join('\n', m_log.Lines.TakeLast(20))}\n");
    }

    /// <summary>Reports what the client and the realm have logged as errors since the last call.</summary>
    void Listen()
    {
        IReadOnlyList<LogEntry> all = Messages;
        for (; m_heard < all.Count; m_heard++)
            if (all[m_heard].Level >= LogLevel.Error) Report(all[m_heard].Text.Split('\n')[0], all[m_heard].Text);
        while (m_failures.TryDequeue(out Exception? failure)) Report(failure.Message, failure.ToString());
    }

    void WatchRealm() => Realm.Game!.Faulted += m_failures.Enqueue;

    protected override void RunFrame(float seconds)
    {
        base.RunFrame(seconds);
        // Twice, because the answers to the client's requests have to arrive, too.
        for (int i = 0; i < 2; i++) Exchange();
    }

    /// <summary>Waits until client and realm have received everything that the other one has sent, so that the game doesn't depend on the machine.</summary>
    void Exchange()
    {
        if (Realm?.Game is not { } game) return;
        Player[] asked = game.Read(() => game.Players.Where(IsOwn).ToArray()) ?? [];
        // While the client connects, its frames mustn't pass much faster than the time that this takes.
        if (asked.Length == 0) Thread.Sleep(1);
        game.Do(() =>
        {
            // The neighbour's client doesn't tell the time, so the realm mustn't count on that.
            foreach (Player other in game.Players) other.UnansweredClocks = 0;
            foreach (Player player in asked)
            {
                player.UnansweredClocks = 1;
                player.Send(new sq_server_time_sync { Server_time = game.Now.Ticks });
            }
        });
        SpinWait.SpinUntil(() => asked.All(player => player.UnansweredClocks == 0), PATIENCE);
    }

    void Prepare(Character character, int level)
    {
        if (level == 0) return;
        (character.Level, character.Exp, character.BagSize) = (level, Needs(level - 1), 150);
        quest_data[] story = [.. Tables.Rows<quest_data>().Values
            .Where(quest => quest is { Type: QuestType_e.Main, Prologue: false } && quest.Milestone < Milestone.M999).OrderBy(quest => quest.Order)];
        quest_data next = m_log.Pick(story.TakeWhile(quest => quest.Min_level <= level).TakeLast(6))!;
        character.DoneQuests.AddRange(story.Where(quest => quest.Order < next.Order).Select(quest => quest.Meta_id));
        if (Tables.Find<zone_data>(next.StartZone) is { } zone) character.MoveTo(zone.Meta_id, Position.Of(zone.StartPosition));
        foreach (money_type_e type in Enum.GetValues<money_type_e>().Distinct().Where(type => Wallet.IsOfCharacters(type) && type != money_type_e.energy))
            Realm.Game!.Wallet.Earn(character, type, 20_000);
        foreach (ItemType_e type in s_useful)
            foreach (item_data row in Tables.Rows<item_data>().Values.Where(row => row.Item_type == type && row.Milestone < Milestone.M999)
                .OrderBy(_ => m_log.Random.Next()).Take(2))
                Realm.Game!.Inventory.Give(character, row.Meta_id, row.StackCount > 1 ? 20 : 1);
        Realm.Game!.Get<CostumeInventory>().Give(character, [.. Tables.Rows<costume_data>().Values.Where(row => row.Milestone < Milestone.M999)
            .OrderBy(_ => m_log.Random.Next()).Take(12).Select(row => row.Meta_id)]);
    }

    /// <summary>Returns the total experience at which this level is complete.</summary>
    static int Needs(int level) => (48 * level * level * level) + (390 * level * level) + 1;
}

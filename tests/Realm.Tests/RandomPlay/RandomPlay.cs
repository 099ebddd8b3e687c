using Ardo.Realm.Accounts;
using Ardo.Realm.Rules;
using ardo_define;
using quest_meta;

namespace Ardo.Tests;

/// <summary>
/// Several players who do random things in one realm with the game's own content, at bad moments, too: connections break, days pass, and the realm restarts.
/// After each step, every screen has to show what the realm knows. The same seed gives the same game.
/// </summary>
sealed class RandomPlay : WorldHost
{
    public const int Warrior = 101;

    const int Pause = 12, LongPause = 25, Jump = 400, Wait = 250, Restart = 900, AtOnce = 4, Earliest = 30, Latest = 100;

    static readonly GameData s_data = LoadData();
    static readonly string[] s_names = ["Annabel", "Bertram", "Carlotta", "Dietrich", "Edeltraud"];
    static readonly TimeSpan s_patience = TimeSpan.FromHours(1), s_early = TimeSpan.FromSeconds(20);
    static readonly TimeSpan[] s_jumps = [TimeSpan.FromHours(3), TimeSpan.FromDays(1), TimeSpan.FromDays(2), TimeSpan.FromDays(7), TimeSpan.FromDays(31)];

    readonly TextWriter m_terminal = Console.Error;
    readonly ConsoleCapture m_errors = new();

    RandomPlay(string area, int seed)
        : base(new RealmHost(settings => settings with { Data = s_data, ContentFolder = BuiltContent.Folder, Seed = seed }))
    {
        Log = new(seed);
        Console.SetError(m_errors);
        Clock.Is(new(2026, 1, 3, 12, 1, 0, DateTimeKind.Utc));
        Holdings = new(this);
        Players = [.. s_names.Select(name => new RandomPlayer(this, name, RandomAreas.All[area]))];
        foreach (RandomPlayer player in Players)
            player.Begin();
    }

    public StepLog Log { get; }

    public IReadOnlyList<RandomPlayer> Players { get; }

    public HoldingsCheck Holdings { get; }

    /// <summary>Plays these steps until something goes wrong. Returns what it was, and null if it was nothing.</summary>
    public static (RandomFault? Fault, StepLog Log) Run(string area, int seed, IEnumerable<int> steps)
    {
        using RandomPlay play = new(area, seed);
        foreach (int step in steps)
        {
            try
            {
                play.Log.Begin(step);
                play.Step();
            }
            catch (Exception e)
            {
                return (e as RandomFault ?? new(e.GetType().Name, e.ToString()), play.Log);
            }
        }
        return (null, play.Log);
    }

    /// <summary>Prepares a new character: strong and rich enough for everything, with the whole story behind it. Runs in the realm's turn.</summary>
    public void Prepare(Character character)
    {
        (character.Level, character.Gold, character.Diamond, character.Energy) = (50, 1_000_000, 100_000, 1000);
        character.DoneQuests = [.. Game.Data.Rows<quest_data>().Values.Where(quest => quest.Type == QuestType_e.Main).Select(quest => quest.Meta_id)];
    }

    /// <summary>Returns any of the players, perhaps the same one.</summary>
    public RandomPlayer AnyPlayer() => Log.Pick(Players)!;

    public override void Dispose()
    {
        Console.SetError(m_terminal);
        foreach (RandomPlayer player in Players)
            player.Dispose();
        base.Dispose();
    }

    void Step()
    {
        if (Log.OneIn(Restart))
            RestartRealm();
        else if (Log.OneIn(Jump))
            JumpAhead();
        else if (Log.OneIn(Wait) && Log.Pick(Players.SelectMany(player => player.Appointments)) is var time && time > Game.Now)
            WaitUntil(time.AddSeconds(Log.Random.Next(-Earliest, Latest)));
        else if (Log.OneIn(Pause))
            Let(Log.Random.Next(1, LongPause));
        else
            Clock.Advance(TimeSpan.FromMilliseconds(200));
        ReadAll();
        Holdings.Begin();
        AnyPlayer().Act();
        // Somebody else does something before the answer has arrived.
        if (Log.OneIn(AtOnce))
            AnyPlayer().Request();
        ReadAll();
        Holdings.Check();
        foreach (RandomPlayer player in Players)
            player.Check();
        if (m_errors.ToString() is { Length: > 0 } errors && errors.Contains("error", StringComparison.OrdinalIgnoreCase))
            throw new RandomFault("error", errors);
    }

    /// <summary>Handles all messages, and also those that the clients' answers to them cause.</summary>
    void ReadAll()
    {
        do
        {
            foreach (RandomPlayer player in Players)
                player.Read();
        }
        while (Players.Any(player => player.HasSent));
    }

    void Let(int seconds)
    {
        for (int i = 0; i < seconds; i++)
        {
            Clock.Advance(TimeSpan.FromSeconds(1));
            ReadAll();
        }
    }

    /// <summary>The players wait for something that begins at this time. If that takes long, they go offline and are back just before.</summary>
    void WaitUntil(DateTime time)
    {
        Log.Note($"=== waiting until {time:dd HH:mm:ss}");
        if (time - Game.Now > s_patience)
        {
            foreach (RandomPlayer player in Players)
                player.Leave();
            Clock.Advance(time - s_early - Game.Now);
            foreach (RandomPlayer player in Players)
                player.Return();
        }
        while (Game.Now < time)
        {
            Clock.Advance(TimeSpan.FromSeconds(Math.Min(5, (time - Game.Now).TotalSeconds)));
            ReadAll();
        }
    }

    /// <summary>Hours, days or weeks pass while nobody plays. Often they end just before a new day.</summary>
    void JumpAhead()
    {
        TimeSpan time = Log.Pick(s_jumps);
        if (Log.OneIn(2))
            time = Game.Read(() => Game.Calendar.Tomorrow) + time - TimeSpan.FromSeconds(30) - Game.Now;
        Log.Note($"=== {time} pass");
        foreach (RandomPlayer player in Players)
            player.Leave();
        Clock.Advance(time);
        Let(3);
    }

    /// <summary>The realm starts again, with what it has saved. Everything has to be as it was.</summary>
    void RestartRealm()
    {
        bool crashes = Log.OneIn(2);
        Log.Note(crashes ? "=== the realm crashes" : "=== the realm restarts");
        foreach (RandomPlayer player in Players)
            player.Leave();
        Holdings.Begin();
        Holdings.CheckIsSaved();
        if (crashes)
            Host.Crash();
        else
            Host.Restart();
        Holdings.CheckIsSame();
    }

    static GameData LoadData()
    {
        GameData data = GameData.Load(BuiltContent.Folder);
        return data.With(SecondJobs.Of(data).ToArray());
    }
}

using Ardo.Realm;
using Ardo.Realm.Net;
using Ardo.Realm.Rules;
using Ardo.Realm.Runs;
using Ardo.Realm.World;
using Ardo.Tests;
using Ardo.Wire;
using abilitygroup_meta;
using Ardo.Realm.Bots;
using ardo_define;
using character_meta;
using zone_meta;

namespace Ardo.Benchmarks;

/// <summary>Lets bots of every two classes fight each other a hundred times in the colosseum, with equal stats and skill. No class may win too often.</summary>
sealed class ClassBalanceBenchmark : Benchmark
{
    const int RING = 21606101, LEVEL = 30, BOUTS = 100, LONGEST = 120;
    const double MOST = 58, MOST_OF_ONE = 70;

    static readonly JobType_e[] s_jobs = [JobType_e.Warrior, JobType_e.Archer, JobType_e.Cleric, JobType_e.Sorceress, JobType_e.Assassin];

    public override void Run()
    {
        if (!GameRun.HasContent()) return;
        string folder = Directory.CreateTempSubdirectory("ardo-benchmark-").FullName;
        TestClock clock = new();
        using (LocalRealm realm = LocalRealm.Start(new()
            { DataFolder = folder, ContentFolder = App.ContentFolder, GamePort = 0, WebPort = 0, Data = GameData.Load(App.ContentFolder), Clock = clock }))
        {
            clock.Settle = realm.WaitUntilIdle;
            GameServer game = realm.Game!;
            double[,] won = new double[s_jobs.Length, s_jobs.Length];
            double time = 0;
            for (int a = 0; a < s_jobs.Length; a++)
            {
                for (int b = a + 1; b < s_jobs.Length; b++)
                {
                    List<Bout> bouts = [];
                    game.Do(() => bouts.AddRange(Enumerable.Range(0, BOUTS).Select(_ => new Bout(game, s_jobs[a], s_jobs[b]))));
                    clock.Pass(LONGEST + 5);
                    won[a, b] = bouts.Average(bout => bout.Result) * 100;
                    won[b, a] = 100 - won[a, b];
                    time += bouts.Average(bout => bout.Time);
                }
            }
            for (int a = 0; a < s_jobs.Length; a++)
            {
                double all = Enumerable.Range(0, s_jobs.Length).Where(b => b != a).Average(b => won[a, b]);
                string each = string.Join(", ", Enumerable.Range(0, s_jobs.Length).Where(b => b != a).Select(b => $"{s_jobs[b]} {won[a, b]:0}"));
                Tell($"{s_jobs[a]} wins against {each}; in all", all, "%", MOST);
            }
            Tell("the most that one class wins against another one", won.Cast<double>().Max(), "%", MOST_OF_ONE);
            Tell("a duel takes", time / 10, "s");
        }
        Directory.Delete(folder, recursive: true);
    }

    sealed class Bout : Run
    {
        readonly List<Avatar> m_two = [];

        public Bout(GameServer server, JobType_e one, JobType_e other)
            : base(server, server.Data.Find<zone_data>(RING)!, [])
        {
            BotSpawner botSpawner = server.Get<BotSpawner>();
            foreach (JobType_e job in (JobType_e[])[one, other])
            {
                Realm.Accounts.Character who = botSpawner.AvailableFor(LEVEL, []).First(who => server.Data.Find<character_data>(who.MetaId)?.JobType == job);
                who.Id = 2 + (3 * (m_two.Count + 1));
                Avatar avatar = botSpawner.Spawn(who, Zone, new((m_two.Count * 10) - 5, 0, 0, 0), TeamId.Side(m_two.Count + 1)).Avatar;
                avatar.EqualizedStats = server.Data.Find<abilitygroup_data>(server.Data.Config.Fair.Of(job).Measure);
                Stats.Recalculate(avatar, server.Data);
                avatar.Hp = avatar.MaxHp;
                m_two.Add(avatar);
            }
        }

        /// <summary>Result for the first of the two bots: 1 for a win, 0 for a defeat, 0.5 for a draw.</summary>
        public double Result { get; private set; } = 0.5;

        public double Time { get; private set; } = LONGEST;

        protected override TimeSpan TimeOf(Event_Zone_Step_e step) => TimeSpan.FromSeconds(step == Event_Zone_Step_e.Started ? LONGEST : 0);

        protected override void Tell(IEnumerable<Avatar> whom) { }

        protected override void Finish() { }

        protected internal override void OnKilled(Unit unit, Unit? by)
        {
            if (Result != 0.5) return;
            (Result, Time) = (unit == m_two[0] ? 0 : 1, Passed.TotalSeconds);
            Server.Scheduler.After(TimeSpan.Zero, End);
        }
    }
}

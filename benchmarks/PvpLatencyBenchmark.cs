using System.Diagnostics;
using Ardo.Content;
using Ardo.Data;
using Ardo.Net;
using Ardo.Realm;
using Ardo.Realm.World;
using Ardo.Wire;
using Ardo.World;
using action_meta;
using Ardo.Realm.Pvp;
using ardo_define;
using zone_meta;

namespace Ardo.Benchmarks;

/// <summary>
/// Measures colosseum fights over a connection with 100 ms delay: how soon the player sees the effect of an attack, and the frame time with eight fighters.
/// </summary>
sealed class PvpLatencyBenchmark : Benchmark
{
    const int PRACTICE = 21606301, EIGHT = 21606201, BLOWS = 40;
    const double FRAME = 1 / 60.0, FIGHT = 15, DELAY = 100, PATIENCE = 1.2;

    static PCController Pc => UnitManager.Instance!.PC!;

    public override void Run()
    {
        if (!GameRun.HasContent()) return;
        string folder = Directory.CreateTempSubdirectory("ardo-benchmark-").FullName;
        using (LocalRealm realm = GameRun.StartRealm(folder))
        using (DelayProxy line = new(realm.Address.Host, realm.Address.GamePort, TimeSpan.FromMilliseconds(DELAY / 2)))
        {
            using Window? window = Window.Open("Benchmark", 1280, 720, out _);
            using GameRun game = new(folder, window);
            game.ToTitle();
            game.ToLobby(line.Port);
            game.ToWorld();
            App.System<RenderScene>().Screen = null;
            Enter(game, realm, PRACTICE);
            MeasureBlows(realm);
            Enter(game, realm, EIGHT);
            Fight(realm);
            double[] times = Fight(realm);
            Tell("eight who fight in the Round, the game's own work in a frame", times[times.Length / 2], "ms", 1);
            Tell("of a hundred frames the longest", times[times.Length * 99 / 100], "ms");
        }
        Directory.Delete(folder, recursive: true);
    }

    static void Enter(GameRun game, LocalRealm realm, int ring)
    {
        realm.Game!.Do(() => realm.Game.Get<Colosseum>().Open(realm.Game.Data.Find<zone_data>(ring)!, [realm.Game.Players.Single().Session!.Character!]));
        App.Post(() => NetworkManager.Instance!.cq_zone_enter(0, 0, 0));
        game.Until(() => DataManager.Instance.Access<Data.World>().ZoneMetaID == ring
            && PvpManager.Instance?.Processor?.ProcessStep == Event_Zone_Step_e.Started);
    }

    /// <summary>
    /// Measures the time from the key press to the attack animation, and from the hit to the opponent's new health, which the server calculates. Hit effects
    /// and sounds aren't measured, because the client plays them at once, without waiting for the server.
    /// </summary>
    void MeasureBlows(LocalRealm realm)
    {
        UnitController foe = UnitManager.Instance!.Units.First(unit => unit != Pc && Pc.p_UnitState.canAttackTarget(unit, bTarget: true));
        List<double> swings = [], told = [];
        Stopwatch watch = Stopwatch.StartNew();
        for (int i = 0; i < BLOWS; i++)
        {
            Heal(realm);
            Meet(realm);
            Run(watch, () => Pc.p_UnitSkill.Finished && Pc.p_UnitState.IsSkillChangePossible(null), PATIENCE);
            double health = foe.p_UnitData.Health;
            App.Post(() => Pc.CommandNormalAttack());
            if (Run(watch, () => !Pc.p_UnitSkill.Finished, PATIENCE) is not { } frames || Pc.p_UnitSkill.SkillMetaData is not { } skill) continue;
            swings.Add(frames);
            double lands = watch.Elapsed.TotalMilliseconds + (SkillHits.Of(skill, MetaTable.Instance.Get<action_data>)[0].Event_frame * 1000 / 30.0);
            if (Run(watch, () => foe.p_UnitData.Health != health, PATIENCE) is not null) told.Add(watch.Elapsed.TotalMilliseconds - lands);
        }
        Tell("blows that reached the other one", told.Count, "");
        Tell("from the key to the swing", swings.Order().ElementAt(swings.Count / 2), "frames", 2);
        Tell("from the blow to the other one's health", told.Order().ElementAtOrDefault(told.Count / 2), "ms", DELAY + 100);
    }

    /// <summary>Moves the opponent within reach of the player.</summary>
    static void Meet(LocalRealm realm) => realm.Game!.Do(() =>
    {
        Avatar own = realm.Game.Players.Single().Avatar!;
        own.Zone.Avatars.First(avatar => avatar != own).Warp(own.Position.Towards(own.Position with { X = own.Position.X + 5 }, 1.5));
    });

    /// <summary>Runs frames in real time until the condition is met. Returns the number of frames, or null if the time limit passed first.</summary>
    static int? Run(Stopwatch watch, Func<bool> isSo, double atMost)
    {
        double start = watch.Elapsed.TotalSeconds;
        int frames = 0;
        for (double last = start; !isSo(); frames++)
        {
            double now = watch.Elapsed.TotalSeconds;
            if (now - start > atMost) return null;
            App.Loop.Frame(now - last);
            last = now;
            Thread.Sleep(TimeSpan.FromSeconds(Math.Max(0, now + FRAME - watch.Elapsed.TotalSeconds)));
        }
        return frames;
    }

    /// <summary>Fights with all avatars healed regularly. Returns the duration of each frame in milliseconds, sorted ascending.</summary>
    static double[] Fight(LocalRealm realm)
    {
        List<double> times = [];
        Stopwatch watch = Stopwatch.StartNew();
        for (double last = 0, blow = 0; watch.Elapsed.TotalSeconds < FIGHT;)
        {
            double now = watch.Elapsed.TotalSeconds;
            if (now > blow)
            {
                blow = now + 0.25;
                Heal(realm);
                App.Post(() => Pc.CommandNormalAttack());
            }
            App.Loop.Frame(now - last);
            last = now;
            times.Add((watch.Elapsed.TotalSeconds - now) * 1000);
            Thread.Sleep(TimeSpan.FromSeconds(Math.Max(0, now + FRAME - watch.Elapsed.TotalSeconds)));
        }
        return [.. times.Order()];
    }

    /// <summary>Restores everybody's health, so that the fight goes on.</summary>
    static void Heal(LocalRealm realm) => realm.Game!.Do(() =>
    {
        foreach (Avatar avatar in realm.Game.Players.Single().Avatar?.Zone.Avatars ?? []) avatar.Hp = avatar.MaxHp;
    });
}

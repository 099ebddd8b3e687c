/*
 * Lets the client fight a pack of monsters on a local realm and measures its frames, first without
 * drawing and then with the window, if there is one. Meadow changes the tables before the realm
 * starts; Run then takes the client through title and lobby into the world and on to the prepared
 * field. Fight drives the frames in real time and calls Strike at intervals. MeasureHits comes
 * last, because it adds units that the realm doesn't know.
 */
using System.Diagnostics;
using Ardo.Data;
using Ardo.Net;
using Ardo.Realm;
using Ardo.Realm.Rules;
using Ardo.Wire;
using Ardo.World;
using action_meta;
using ardo_define;
using ardo_msg_area;
using skill_meta;
using spawner_meta;
using spawnerList_meta;
using unit_meta;
using warppoint_meta;

namespace Ardo.Benchmarks;

/// <summary>Measures frames with thirty fighting units on screen, and the search for the targets of a hit among a hundred units.</summary>
sealed class FightBenchmark : Benchmark
{
    /// <summary>
    /// PACK and the player make thirty. CROWD counts all units on screen, including those that are
    /// already there.
    /// </summary>
    const int FIELD = 21102001, FOE = 30104, PACK = 29, CROWD = 100;
    const double FRAME = 1 / 60.0, FIGHT = 15;

    public override void Run()
    {
        if (!GameRun.HasContent()) return;
        string folder = Directory.CreateTempSubdirectory("ardo-benchmark-").FullName;
        using (LocalRealm realm = GameRun.StartRealm(folder, Meadow()))
        {
            using Window? window = Window.Open("Benchmark", 1280, 720, out _);
            using GameRun game = new(folder, window);
            game.ToTitle();
            game.ToLobby();
            game.ToWorld();
            // Remembered because a different GameManager shows that the change of zone has
            // happened. Only then do the monsters count.
            GameManager before = GameManager.Instance!;
            App.Post(() => NetworkManager.Instance!.cq_move_warppoint(MetaTable.Instance.Get<zone_meta.zone_data>(FIELD)!.WarpPointLists![0], 0));
            game.Until(() => GameManager.Instance is { } now && now != before && Foes.Count() >= PACK);
            // A first fight without measuring makes all monsters attack the player, whose health never runs out.
            Fight(realm, null);
            // Without a screen the next fight contains only the game's own work. Attach connects
            // the window again afterwards.
            App.System<RenderScene>().Screen = null;
            double[] times = Fight(realm, App.Loop.Frame);
            Tell("thirty who fight, the game's own work in a frame", times[times.Length / 2], "ms", 3);
            Tell("of a hundred frames the longest", times[times.Length * 99 / 100], "ms");
            window?.Attach();
            App.System<RenderScene>().LodScale = 1;
            if (window is not null) Tell("a whole frame, as this machine draws", Fight(realm, window.Frame) is var drawn ? drawn[drawn.Length / 2] : 0, "ms");
            MeasureHits();
        }
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>
    /// Fights for FIGHT seconds of real time, since the realm runs in real time. Returns the duration of each frame in milliseconds, sorted ascending.
    /// </summary>
    static double[] Fight(LocalRealm realm, Action<double>? run)
    {
        List<double> times = [];
        Stopwatch watch = Stopwatch.StartNew();
        // blow is the time after which the next strike is due. It starts at 0, so the fight opens
        // with a strike, and at most about 75 fit into 15 seconds.
        for (double last = 0, blow = 0; watch.Elapsed.TotalSeconds < FIGHT;)
        {
            double now = watch.Elapsed.TotalSeconds;
            if (now > blow)
            {
                blow = now + 0.2;
                Strike(realm);
            }
            (run ?? App.Loop.Frame)(now - last);
            last = now;
            // Taken before the sleep, so the pause doesn't count, but a Strike in this turn does.
            times.Add((watch.Elapsed.TotalSeconds - now) * 1000);
            // A frame of 5 ms is followed by a pause of 11.7 ms. Max keeps the pause from becoming
            // negative when a frame takes longer than 1/60 second.
            Thread.Sleep(TimeSpan.FromSeconds(Math.Max(0, now + FRAME - watch.Elapsed.TotalSeconds)));
        }
        return [.. times.Order()];
    }

    /// <summary>
    /// Empty while there is no UnitManager, so that Run can ask repeatedly during the change of
    /// zone.
    /// </summary>
    static IEnumerable<UnitController> Foes =>
        UnitManager.Instance?.Units.Where(unit => unit.p_UnitData.UnitMetaData.Meta_id == FOE && !unit.p_UnitState.IsDead()) ?? [];

    /// <summary>Returns tables in which many monsters of one kind spawn near the point where the player arrives. They have too much health to die.</summary>
    static GameData Meadow()
    {
        GameData data = GameData.Load(App.ContentFolder);
        warppoint_data point = data.Rows<warppoint_data>().Values.First(row => row.Zone_meta_id == FIELD);
        // Removes the entries of all other monsters and bosses. Units of other types stay, as do
        // entries whose spawner isn't found.
        foreach (spawnerList_data list in data.Rows<spawnerList_data>().Values)
            list.Spawners.RemoveAll(entry => data.Find<spawner_data>(entry.Spawner_meta_id) is { } row
                && data.Find<unit_data>(row.Unit_meta_id)?.UnitType is UnitType_e.Monster or UnitType_e.Boss && row.Unit_meta_id != FOE);
        bool first = true;
        // The first spawner of this kind puts the whole pack 5 units from the arrival point; any
        // further ones get a single monster 400 units away.
        foreach (spawner_data row in data.Rows<spawner_data>().Values.Where(row => row.Unit_meta_id == FOE))
        {
            (row.X, row.Z, row.Radius, row.Unit_count, row.Respawn) = (point.Position.X, point.Position.Z + (first ? 5 : 400), 6,
                (short)(first ? PACK : 1), false);
            first = false;
        }
        data.Find<abilitygroup_meta.abilitygroup_data>(FOE)!.Maxhp = 10_000_000;
        return data;
    }

    /// <summary>
    /// Works on both sides: the realm restores the health of its avatars, and the client, through
    /// its own queue, orders the attack.
    /// </summary>
    static void Strike(LocalRealm realm)
    {
        realm.Game!.Do(() =>
        {
            foreach (Realm.World.Avatar avatar in realm.Game.Players.Select(player => player.Avatar).OfType<Realm.World.Avatar>()) avatar.Hp = avatar.MaxHp;
        });
        App.Post(() => UnitManager.Instance?.PC?.CommandNormalAttack());
    }

    void MeasureHits()
    {
        UnitManager units = UnitManager.Instance!;
        PCController pc = units.PC!;
        // The fixed seed gives the same offsets in each run, up to 6 units from the player along X
        // and Z.
        Random random = new(1);
        // Fills up to CROWD: with 30 units present, 70 are added. More than CROWD present would
        // make Range throw.
        units.FadeIn([.. Enumerable.Range(0, CROWD - units.Units.Count()).Select(i =>
        {
            (byte[] mask, byte[] values) = SyncVars.Encode(new Dictionary<SyncVar, int>
                { [SyncVar.UNIT_META_ID] = FOE, [SyncVar.UNIT_INSTANT_ID] = 1_000_000 + i, [SyncVar.UNIT_HP] = 500, [SyncVar.UNIT_MAXHP] = 500 });
            Vector3 place = pc.p_Transform.Position + new Vector3((random.NextSingle() * 12) - 6, 0, (random.NextSingle() * 12) - 6);
            return new fade_in_info
            {
                Name = "", Guild_name = "", Buff_infos = [], Pos_x = place.X, Pos_y = place.Y, Pos_z = place.Z, Dest_x = place.X,
                Dest_y = place.Y, Dest_z = place.Z,
                Sync_var_size = SyncVars.Size, Sync_var_mask = mask, Sync_var_values = values,
            };
        })]);
        App.Loop.Frame(FRAME);
        skill_data skill = Combat.SkillManager.Instance.GetNormalSkill(0)!;
        // Leads from the player's normal skill through its action to the first event that is a
        // hit, whose area is then tested.
        timeline_event blow = MetaTable.Instance.Get<action_data>(skill.Shot_start)!.Events!.First(SkillHits.IsHit);
        // Each call checks every unit, so 0.2 ms for a hundred leaves 2 µs apiece. Hits is
        // computed only for units that can be attacked.
        Tell($"whom a blow meets among {units.Units.Count()}",
            Median(() => units.Units.Count(unit => pc.p_UnitState.canAttacked(unit, TargetType_e.ALL) && Combat.HitDetection.Hits(blow, pc.p_Transform, unit)),
                2000), "ms", 0.2);
    }
}

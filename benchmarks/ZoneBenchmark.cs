/*
 * Takes one game from the title through the lobby into the town and then by a warp into the field,
 * and runs the same measurements in both zones. Measure first waits for the zone to settle, then
 * times ways over the ground and over the waypoints, and then frames with single and merged
 * meshes. The last part needs a window and is left out without one. The steps depend on their
 * order, since each zone is measured through the managers of the world that the game is in at that
 * moment.
 */
using Ardo.Data;
using Ardo.Net;
using Ardo.Realm;
using Ardo.World;
using zone_meta;

namespace Ardo.Benchmarks;

/// <summary>Measures the game's real zones: loading time, path-finding across them, and the frame time with and without merged meshes.</summary>
sealed class ZoneBenchmark : Benchmark
{
    const int FIELD = 21102001;
    const float FRAME = 1 / 60f;

    public override void Run()
    {
        if (!GameRun.HasContent()) return;
        string folder = Directory.CreateTempSubdirectory("ardo-benchmark-").FullName;
        using (LocalRealm realm = GameRun.StartRealm(folder))
        {
            using Window? window = Window.Open("Benchmark", 1280, 720, out _);
            using GameRun game = new(folder, window);
            game.ToTitle();
            game.ToLobby();
            Tell("entering the town", game.ToWorld().Loading, "s", 3);
            Measure("town", game, window);
            Tell("entering the field", Warp(game), "s", 3);
            Measure("field", game, window);
        }
        Directory.Delete(folder, recursive: true);
    }

    static double Warp(GameRun game)
    {
        // The manager is remembered before the warp is requested, since only a different instance
        // shows that the new zone has begun. The clock starts at that point, so the wait for the
        // change itself isn't counted, and it stops when the player's character exists.
        GameManager before = GameManager.Instance!;
        App.Post(() => NetworkManager.Instance!.cq_move_warppoint(MetaTable.Instance.Get<zone_data>(FIELD)!.WarpPointLists![0], 0));
        game.Until(() => GameManager.Instance is { } now && now != before);
        double start = game.Seconds;
        game.Until(() => UnitManager.Instance is { PC: not null });
        return game.Seconds - start;
    }

    void Measure(string zone, GameRun game, Window? window)
    {
        double arrived = game.Seconds;
        // Waits for more than five seconds and until no prop is still being batched, as that work
        // would disturb the times. A zone without the batching root gives an empty list, which
        // passes at once.
        game.Until(() => game.Seconds > arrived + 5
            && Props().TrueForAll(prop => prop.m_currentState != WorldPropObject.WorldPropState.BatchingIn));
        MeasureWays(zone);
        if (window is not null) MeasureMerging(zone, window);
    }

    static List<WorldPropObject> Props() => Node.Find("batching_root")?.GetAll<WorldPropObject>(below: true) ?? [];

    void MeasureWays(string zone)
    {
        Vector3[] points = [.. MapAttributeHandler.Instance!.GetMapWaypointInfoIter().Select(point => point.Pos)];
        // Side 1 runs from the smallest to the largest x + z, and side -1 does so with z - x,
        // which gives the two diagonals of the zone.
        foreach (int side in (int[])[1, -1])
        {
            Vector3 from = points.MinBy(p => p.X * side + p.Z), to = points.MaxBy(p => p.X * side + p.Z);
            Tell($"{zone}, corner to corner over the ground", Median(() => NavMeshManager.findPath(from, to), 100), "ms", 5);
            Tell($"{zone}, corner to corner over the waypoints", Median(() => WaypointManager.Instance.MakePath(from, to), 100), "ms", 5);
        }
        Random random = new(1);
        // GetItems can draw the same point twice. Such pairs are dropped, because they have no way
        // whose length could be compared.
        double[] detours = [.. Enumerable.Range(0, 300).Select(_ => random.GetItems(points, 2))
            .Where(ends => ends[0] != ends[1]).Select(ends =>
        {
            List<Vector3> way = WaypointManager.Instance.MakePath(ends[0], ends[1])!;
            // Each point is paired with the one before it, beginning with the start: a way A, B
            // from S adds S to A and A to B. A result of 1.2 means that the waypoints make the way
            // 20% longer than the ground's cost.
            return way.Zip(way.Prepend(ends[0]), Vector3.Distance).Sum() / (double)MapWaypoints.GetNavMeshCost(ends[0], ends[1]);
        })];
        Tell($"{zone}, a way over the waypoints against one over the ground, usually", detours.Average(), "times");
        Tell($"{zone}, at worst", detours.Max(), "times");
    }

    /// <summary>Measures frames with merged and with single meshes alternately, so that a busy machine slows both alike.</summary>
    void MeasureMerging(string zone, Window window)
    {
        Node root = Node.Find("batching_root")!;
        List<CombinedRenderer> combined = root.GetAll<CombinedRenderer>(below: true);
        List<MeshRenderer> single = root.GetAll<MeshRenderer>(below: true);
        List<double>[] times = [[], []];
        int[] draws = [0, 0];
        // Even turns show the single meshes and odd ones the merged, so each kind gets 40 medians.
        // The last turn is odd and leaves the merged meshes switched on.
        for (int turn = 0; turn < 80; turn++)
        {
            bool merged = turn % 2 == 1;
            combined.ForEach(renderer => renderer.Enabled = merged);
            single.ForEach(renderer => renderer.Enabled = !merged);
            App.System<RenderScene>().LodScale = 1;
            times[turn % 2].Add(Median(() => window.Frame(FRAME), 3));
            // The draws are counted in a view filled after the timing, so that counting adds
            // nothing to the frame time.
            CameraView view = new(CameraHandler.Instance!.MainCamera!);
            view.Fill(App.System<RenderScene>());
            draws[turn % 2] = view.Items.Length;
        }
        double alone = times[0].Order().ElementAt(times[0].Count / 2);
        Tell($"{zone}, a frame with {single.Count} things one by one, {draws[0]} draws", alone, "ms");
        // Merged frames may take at most 5% longer than single ones: with 10 ms one by one, the
        // limit is 10.5 ms.
        Tell($"{zone}, in {combined.Count} volumes, {draws[1]} draws", times[1].Order().ElementAt(times[1].Count / 2), "ms", alone * 1.05);
        WorldPropMeshCombine[] volumes = [.. root.GetAll<WorldPropMeshCombine>(below: true)];
        // The largest volume is taken to be the one with the slowest median of five merges.
        Tell($"{zone}, merging the largest volume", volumes.Max(volume => Median(volume.Combine, 5)), "ms", 4);
    }
}

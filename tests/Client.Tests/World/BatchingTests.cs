/*
 * The constructor runs the map's loading routine to its end, and Rock then makes props that ask to
 * be merged or faded in. A prop takes its requests over several frames, so the tests wait with
 * Until or Pass before they read its state, parent and renderer. Merged props hang below
 * "batching_root", grouped by material and volume, and return to their template's node when they
 * are taken out.
 */
using Ardo.Net;
using static Ardo.World.WorldObjectFadeInOut.EState;
using static Ardo.World.WorldPropObject.WorldPropState;

namespace Ardo.World;

/// <summary>Merges the meshes of rocks near the player's character, fades them out and releases them.</summary>
public sealed class BatchingTests : PlayerHost
{
    readonly Material m_stone = new("prop") { Name = "stone" };
    readonly Mesh m_mesh = new() { Vertices = [new(0, 0, 0), new(0, 2, 0), new(1, 0, 0)], Triangles = [0, 1, 2] };

    uint m_count;

    public BatchingTests()
    {
        Routine loading = MapHandler.Instance.StartRoutine(MapHandler.Instance.coLoading(100));
        Until(() => loading.Done);
    }

    [Fact]
    public void ThingsAreMergedByMaterialAndVolumeAndFindTheirTemplatesAgain()
    {
        // The material of b is a copy with "(Instance)" in its name and still has to land in the
        // same group as a.
        WorldPropObject a = Rock(volume: 7), b = Rock(volume: 7, new(m_stone) { Name = "stone (Instance)" }), alone = Rock(volume: 8);
        (Node template, Vector3 place) = (a.Node.Parent!, a.Node.Position);
        // This rock was made last, so the two before it are merged as well by now.
        Until(() => alone.m_currentState == Idle);
        Assert.Equal("batching_root/stone_batching_parent/lightmap_index_-1_volume_index_7_stone", Path(a.Node.Parent!));
        Assert.Same(a.Node.Parent, b.Node.Parent);
        Assert.NotSame(a.Node.Parent, alone.Node.Parent);
        Assert.False(Renderer(a).Enabled);

        Node combiner = alone.Node.Parent!;
        a.RequestSetTargetState(Transparent);
        alone.RequestSetTargetState(Transparent);
        Until(() => a.m_currentState == Transparent);
        // Only a leaves the group: it draws itself again at its old place, while b is still drawn
        // by the merged mesh. The group of the third rock has lost its single member and is
        // destroyed.
        Assert.Equal((template, place, true, false), (a.Node.Parent, a.Node.Position, Renderer(a).Enabled, Renderer(b).Enabled));
        Assert.Equal(0.3f, Renderer(a).SharedMaterial.Get<Vector4>("_ClipParams").W);
        Assert.Null(combiner.Live());

        a.RequestSetTargetState(Opaque);
        Until(() => a.m_currentState == Idle);
        // The original material must be back, since the faded one would not fit the group.
        Assert.Equal((b.Node.Parent, m_stone), (a.Node.Parent, Renderer(a).SharedMaterial));

        MapHandler.Instance.Release();
        Step();
        Assert.Equal((template, null), (a.Node.Live()?.Parent, Node.Find("batching_root")));
    }

    [Fact]
    public void OnlyTheLastRequestCountsAndEndsWaitForTheConnection()
    {
        WorldPropObject dropped = Rock(volume: 1), kept = Rock(volume: 1);
        // This replaces the request to merge that Rock has just made, so the rock keeps its own
        // renderer on.
        MapHandler.Instance.RequestBatchingOut(dropped.Node);
        NetworkManager.Instance!.p_ReConnect = 2;
        Pass(1);
        // The rock is already merged, but its state doesn't change to Idle until p_ReConnect is 0
        // again.
        Assert.Equal((BatchingIn, false), (kept.m_currentState, Renderer(kept).Enabled));
        NetworkManager.Instance.p_ReConnect = 0;
        Pass(0.2f);
        Assert.Equal((Idle, BatchingIn, true), (kept.m_currentState, dropped.m_currentState, Renderer(dropped).Enabled));
    }

    [Fact]
    public void AThingGrowsFromBelowAndThenTurnsSolid()
    {
        WorldPropObject rock = Rock(volume: 1, state: FadeIn);
        WorldObjectFadeInOut fade = rock.Node.Get<WorldObjectFadeInOut>()!;
        Vector4 Clip() => fade.m_targetObjectMaterial!.Get<Vector4>("_ClipParams");
        // The first three numbers are the clipping point, which climbs from the rock's bottom to
        // its top. The fourth stays at 0.7 during the climb, and the alpha pass follows.
        Assert.Equal(new(fade.WorldBottom, 0.7f), Clip());
        Pass(1);
        Assert.Equal((PROCESS_FADE_IN_PLANE_CLIPPING_PASS, 0.7f), (fade.State, Clip().W));
        Assert.InRange(Clip().Y, 0, fade.WorldTop.Y - 0.1f);
        Pass(0.75f);
        Assert.Equal((PROCESS_FADE_IN_ALPHA_PASS, fade.WorldTop.Y), (fade.State, Clip().Y));
        Pass(0.5f);
        Assert.Equal((ACTIVE, Idle, m_stone), (fade.State, rock.m_currentState, Renderer(rock).SharedMaterial));
    }

    [Fact]
    public void APoolGivesBackWhatWaitedLongest()
    {
        WorldPropPool pool = new(new());
        Node first = new("rock(Clone)"), second = new("rock");
        pool.Push(first);
        pool.Push(second);
        // Both names count as "rock", and the node pushed first comes out first. Pop stands first
        // in the tuple because the other two values must be read after it.
        Assert.Equal((first, true, null), (pool.Pop(new() { name = "rock" }), first.ActiveInTree, first.Parent));
        pool.Release();
        Step();
        Assert.Null(second.Live());
        Assert.Null(pool.Pop(new() { name = "rock" }));
    }

    static MeshRenderer Renderer(WorldPropObject prop) => prop.Node.Get<MeshRenderer>()!;

    static string Path(Node node) => node.Parent is null ? node.Name : $"{Path(node.Parent)}/{node.Name}";

    /// <summary>
    /// Each rock gets its own template node at its own x, so a wrong parent or place is noticed.
    /// SaveOrginal must run before SetState, since merging changes the parent.
    /// </summary>
    WorldPropObject Rock(int volume, Material? material = null, WorldPropObject.WorldPropState state = BatchingIn)
    {
        Node obj = new("rock", new("template") { Position = new(++m_count, 0, 3) });
        MeshRenderer renderer = obj.Add<MeshRenderer>();
        (renderer.Mesh, renderer.SharedMaterial) = (m_mesh, material ?? m_stone);
        obj.Add<WorldObjectFadeInOut>();
        WorldPropObject prop = obj.Add<WorldPropObject>();
        (prop.BatchingIdx, prop.BatchingVolumeIndex) = (m_count, volume);
        prop.SaveOrginal(null);
        prop.SetState(state);
        return prop;
    }
}

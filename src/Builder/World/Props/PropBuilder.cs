/*
 * Turns a content line into a finished Prop and keeps it for the rest of the run. Of looks up the
 * line's text in a shared table and, if it is new, has a PropBuilder run Make, which calls Build
 * for the meshes and then adds the settings common to all kinds. Build picks a generator and one
 * of the helpers Grown, Built, Plain, Carved or Joined, which decide how shade and levels of
 * detail are made. Shading comes before simplification, so that a simplified mesh inherits the
 * shade of the fuller one.
 */
using System.Collections.Concurrent;

namespace Ardo.Builder.World;

/// <summary>Builds props from lines "thing NAME KIND …": the mesh, its baked shade, and its lower levels of detail.</summary>
public sealed class PropBuilder
{
    /// <summary>
    /// Parallel callers may both run the factory of GetOrAdd, but only one Lazy is stored, and it
    /// builds the prop once while the others wait. The key is the whole text, so lines that differ
    /// in one setting are separate props. A failure is kept too: a line that threw throws again on
    /// the next request. Callers share the instance, so they must not change its meshes.
    /// </summary>
    static readonly ConcurrentDictionary<string, Lazy<Prop>> made = new();

    /// <summary>Smallest number of triangles in a level of detail. With fewer triangles an object loses its shape without being drawn faster.</summary>
    const int Least = 60;

    /// <summary>
    /// Of creates a new PropBuilder for each prop it makes, so threads that build different props
    /// don't share this instance.
    /// </summary>
    readonly Palette palette = new();

    /// <summary>Returns the prop of a line. The steps for models and for places need the same props, so each is built only once.</summary>
    public static Prop Of(ContentLine line) => made.GetOrAdd(line.Text, _ => new(() => new PropBuilder().Make(line))).Value;

    /// <summary>
    /// Build runs first and "with" then replaces the properties listed here, so a helper's value
    /// for one of them would be lost; Farthest from Grown and Shines from Plain aren't listed and
    /// survive. SeeThrough depends on the kind or on "low", so a new kind that should fade must be
    /// added to the list. Trunk stays null unless its setting has exactly two numbers. A "pool"
    /// takes its radius from the separate setting "reach".
    /// </summary>
    public Prop Make(ContentLine line) => Build(line) with
    {
        HidesView = line.Has("solid"),
        SeeThrough = line.Word(2) is "tree" or "fir" or "willow" or "alder" or "stall" or "tent" || line.Has("low"),
        Clearance = line.Number("clearance", 0),
        Carries = line.Number("carries", 0),
        Trunk = line.Has("trunk") && line.Numbers("trunk") is [var radius, var height] ? (radius, height) : null,
        Pool = line.Has("pool") ? (palette.Color(line, "pool"), line.Number("reach")) : null,
        Effect = line.Has("effect") ? (line.Setting("effect"), line.Vector("from", Vector3.Zero)) : null,
    };

    /// <summary>
    /// Word 1 of the line is the name and word 2 the kind. Generators are passed as delegates
    /// because Grown and Built run them several times, each time on a new MeshBuilder, so the runs
    /// must give matching shapes.
    /// </summary>
    Prop Build(ContentLine line)
    {
        string name = line.Word(1);
        // The numbers after a generator depend on the helper. For Built they are the shade and the
        // triangle targets of Middle and Far, where 0 means no simplification: "house" aims at
        // 1500 and 450. For Carved and Joined they are the shade and the shares of triangles to
        // keep, by default .35 and .12; "arch" passes 1 and 1, so its three levels are the same
        // mesh.
        return line.Word(2) switch
        {
            "tree" => Grown(name, mesh => Tree.Grow(mesh, line)),
            "fir" => Grown(name, mesh => Fir.Grow(mesh, line)),
            "bush" => Grown(name, mesh => Greenery.Bush(mesh, line, palette)),
            "greattree" => Built(name, GreatTree.Build, 0, 5200, 1700),
            "house" => Built(name, mesh => House.Build(mesh, line, palette), 2.4f, 1500, 450),
            "beacon" => Built(name, mesh => Beacon.Build(mesh, lit: !line.Has("cold"), whole: !line.Has("stump")), 2.4f, 1400, 500),
            "kitchen" => Carved(name, mesh => Kitchen.Build(mesh, front: !line.Has("room"))),
            "streetfront" => Carved(name, mesh => StreetFront.Build(mesh, line, palette)),
            "shutter" => Carved(name, mesh => StreetFront.Shutter(mesh, line, palette)),
            "watchroom" => Carved(name, mesh => WatchRoom.Build(mesh, lit: !line.Has("cold"))),
            "gate" => Joined(name, Gate.Build, 2.2f),
            "greatfountain" => Carved(name, GreatFountain.Build, 2.2f, .36f, .16f),
            "loge" => Joined(name, mesh => ColosseumGate.Build(mesh, line, palette), 2, .5f, .2f),
            "roundseats" => Carved(name, mesh => ColosseumSeats.Build(mesh, line, palette), 1.4f, .6f, .3f),
            "roundlamp" => Carved(name, ColosseumLamp.Build),
            "keep" => Joined(name, Fortress.Keep, 2.4f, .45f, .16f),
            "rampart" => Joined(name, mesh => Fortress.Rampart(mesh, line), 1.6f, .5f, .2f),
            "bastion" => Joined(name, mesh => Fortress.Bastion(mesh, line, palette), 2, .5f, .2f),
            "standard" => Carved(name, mesh => Fortress.Standard(mesh, line, palette), .6f, .6f, .4f),
            "quay" => Joined(name, mesh => Harbour.Quay(mesh, line), 1.4f, .6f, .3f),
            "cutter" => Carved(name, mesh => Harbour.Cutter(mesh, line, palette), 1.6f),
            "goalarch" => Carved(name, mesh => Harbour.GoalArch(mesh, line), 1.2f, .6f, .3f),
            "bendsign" => Carved(name, mesh => Harbour.BendSign(mesh, line), .6f, 1, .6f),
            "stall" => Built(name, mesh => Stall.Build(mesh, line, palette), 1.2f, 0, 0),
            "barrel" => Built(name, StreetProps.Barrel, 1.2f, 0, 0),
            "crate" => Built(name, mesh => StreetProps.Crate(mesh, line, palette), 1.2f, 0, 0),
            "chest" => Carved(name, StreetProps.Chest, .5f),
            "bench" => Carved(name, StreetProps.Bench),
            "ladder" => Carved(name, StreetProps.Ladder, .6f, .6f, .4f),
            "mirror" => Carved(name, StreetProps.Mirror, .6f),
            "lamppost" => Carved(name, StreetProps.LampPost, middle: .6f, far: .4f),
            "rock" => Carved(name, mesh => Rock.Build(mesh, line), .8f),
            "cliff" => Carved(name, mesh => Cliff.Build(mesh, line), 5, .6f, .3f),
            "rib" => Carved(name, mesh => Rib.Build(mesh, line), 4, .6f, .3f),
            "kiln" => Carved(name, mesh => Kiln.Build(mesh, line), 2),
            "coppershop" => Carved(name, mesh => CopperShop.Build(mesh, line, palette), 2.2f),
            "lampbowl" => Carved(name, LampBowl.Build),
            "greatlantern" => Joined(name, mesh => GreatLantern.Build(mesh, line), 2.4f, .45f, .16f),
            "copperdoor" => Carved(name, CopperDoor.Build, 1.4f),
            "missile" => Plain(name, mesh => Projectile.Build(mesh, line, palette)),
            "salt" => Carved(name, mesh => BlueSalt.Build(mesh, line), .8f),
            "grate" => Carved(name, mesh => Grate.Build(mesh, line), .5f),
            "jackdaw" => Carved(name, mesh => Jackdaw.Build(mesh, line), .3f),
            "column" => Carved(name, mesh => Ruins.Column(mesh, line), 1.6f, .7f, .4f),
            "arch" => Carved(name, mesh => Ruins.Arch(mesh, line), 1.6f, 1, 1),
            "wall" => Joined(name, mesh => Ruins.Wall(mesh, line), 1.6f, .7f, .4f),
            "fallenmask" => Carved(name, FallenMask.Build, 1.5f, .5f, .2f),
            "fire" => Carved(name, Camp.Fire, .6f),
            "tent" => Carved(name, mesh => Camp.Tent(mesh, line, palette), 1.6f),
            "podium" => Carved(name, mesh => Podium.Build(mesh, line), .5f),
            "log" => Carved(name, Camp.Log, .8f),
            "stilthouse" => Built(name, mesh => StiltHouse.Build(mesh, line, palette), 2.4f, 1500, 450),
            "drownedbeacon" => Built(name, DrownedBeacon.Build, 2.4f, 1700, 650),
            "willow" => Grown(name, mesh => SwampTrees.Willow(mesh, line)),
            "alder" => Grown(name, mesh => SwampTrees.Alder(mesh, line)),
            "reeds" => Grown(name, mesh => WaterPlants.Reeds(mesh, line)),
            "lilies" => Grown(name, mesh => WaterPlants.Lilies(mesh, line)),
            "rowingboat" => Carved(name, mesh => Boats.Rowing(mesh, line, palette), .8f),
            "ferry" => Carved(name, Boats.Ferry, 1.2f),
            "cellarwall" => Carved(name, mesh => CellarWall.Build(mesh, line), 4, .5f, .25f),
            "vault" => Carved(name, mesh => VaultedCeiling.Build(mesh, line), 4, 1, 1),
            "wellstair" => Carved(name, mesh => WellStair.Build(mesh, line), 3, .45f, .2f),
            "furnace" => Carved(name, mesh => Furnace.Build(mesh, line), 1.6f, .6f, .35f),
            "dais" => Carved(name, mesh => ResultStage.Build(mesh, line), .9f),
            "basin" => Carved(name, mesh => Basin.Build(mesh, line), 1),
            "bucket" => Carved(name, mesh => Bucket.Build(mesh, line), 2),
            "portal" => Joined(name, mesh => RoomArch.Build(mesh, line), 3, .6f, .35f),
            "gutter" => Carved(name, mesh => Gutter.Build(mesh, line), .4f),
            "chandelier" => Carved(name, mesh => Chandelier.Build(mesh, line), .6f),
            "handlamp" => Carved(name, Sconce.Hand, .4f),
            "sconce" => Carved(name, mesh => Sconce.Build(mesh, line), .6f),
            "cocoon" => Carved(name, mesh => Cocoon.Build(mesh, line), .6f, .5f, .3f),
            "nightjar" => Carved(name, mesh => NightJar.Build(mesh, line), .8f),
            "coinheap" => Carved(name, mesh => CoinHeap.Build(mesh, line), .8f),
            "desk" => Carved(name, mesh => Desk.Build(mesh, line), .7f),
            "paperbench" => Carved(name, mesh => PaperBench.Build(mesh, line), .7f),
            "shelf" => Carved(name, mesh => Shelf.Build(mesh, line), .8f),
            _ => throw line.Error($"unknown kind of thing {line.Word(2)}"),
        };
    }

    /// <summary>Returns how important a vertex is when the mesh is simplified. Glowing windows count most, so that distant houses keep them.</summary>
    static float Importance(Vertex v) => v.Glow > .3f ? 14 : v.CastsNoShade ? 5 : 1;

    /// <summary>Makes a plant. Plants calculate their own shade, and have fewer but larger leaves in lower levels of detail.</summary>
    static Prop Grown(string name, Action<MeshBuilder> build)
    {
        // The horizon version is just what the generator makes at detail 3; it doesn't pass
        // through Built, so no lantern light is baked into it.
        var farthest = new MeshBuilder(3);
        build(farthest);
        // The zeros switch off baked shade, the removal of hidden parts and the simplifier, so
        // only the detail number sets the levels apart.
        return Built(name, build, 0, 0, 0) with { Farthest = farthest };
    }

    /// <summary>Builds the object three times, each time with less detail.</summary>
    static Prop Built(string name, Action<MeshBuilder> build, float shade, int middle, int far)
    {
        MeshBuilder Version(int detail, int triangles)
        {
            var mesh = new MeshBuilder(detail);
            build(mesh);
            if (shade > 0)
                AmbientOcclusion.Bake(mesh, shade, 1.15f);
            // This light stays at or below .24, and so under the .3 above which Importance treats
            // a vertex as a glowing window.
            Lamplight.Bake(mesh);
            if (shade > 0)
                mesh = AmbientOcclusion.WithoutHidden(mesh, .02f, 3);
            return triangles > 0 ? Simplifier.Reduce(mesh, triangles, 50, .5f, Importance) : mesh;
        }
        return new(name, Version(0, 0), Version(1, middle), Version(2, far));
    }

    /// <summary>Makes an object without baked shade or levels of detail, for small and fast objects such as projectiles.</summary>
    static Prop Plain(string name, Action<MeshBuilder> build)
    {
        var mesh = new MeshBuilder();
        build(mesh);
        // The three levels are one mesh, so a change to one changes the others. Shines makes
        // Surface return "unlit".
        return new(name, mesh, mesh, mesh) { Shines = true };
    }

    /// <summary>Makes a solid object, whose lower levels of detail are simplified automatically.</summary>
    static Prop Carved(string name, Action<MeshBuilder> build, float shade = 1.2f, float middle = .35f, float far = .12f)
    {
        var mesh = Shaded(build, shade);
        // Triangles don't share vertices, so a third of the vertex count is the triangle count:
        // 3000 vertices at .35 give a target of 350. Least holds up small objects: 300 triangles
        // at .12 would be 36, so 60 is used. A share of 1 returns the mesh itself, not a copy.
        MeshBuilder Less(float share) =>
            share == 1 ? mesh : Simplifier.Reduce(mesh, Math.Max(Least, (int)(mesh.Vertices.Count / 3 * share)), 50, .5f, Importance);
        return new(name, mesh, Less(middle), Less(far));
    }

    /// <summary>
    /// Makes an object that consists of many parts, such as stones, shingles or panes. Its lower levels of detail leave out whole small parts, since a
    /// half-removed part would look like a hole.
    /// </summary>
    static Prop Joined(string name, Action<MeshBuilder> build, float shade = 1.2f, float middle = .35f, float far = .12f)
    {
        // Hidden parts go before the levels are made, so Near lacks them as well.
        var mesh = AmbientOcclusion.WithoutHidden(Shaded(build, shade), .02f, 3);
        MeshBuilder Less(float share, float least)
        {
            var parts = SmallPartFilter.Remove(mesh, least);
            // Every third vertex starts a triangle, so these counts are triangles. The share
            // applies only to those not marked Kept, and the kept ones are added in full, so that
            // they don't use up the budget of the rest: 800 others and 100 kept at .35 give 280 +
            // 100 = 380. The base is what the filter left, not the whole mesh.
            return Simplifier.Reduce(parts, (int)(parts.Vertices.Where((v, i) => i % 3 == 0 && !v.Kept).Count() * share)
                + parts.Vertices.Where((v, i) => i % 3 == 0 && v.Kept).Count(), 50, .5f, Importance);
        }
        return new(name, mesh, Less(middle, .25f), Less(far, .5f));
    }

    /// <summary>
    /// Common first half of Carved and Joined. The generator must finish before the two bakes,
    /// which work on the whole mesh. Unlike in Built, a shade of 0 doesn't skip the occlusion.
    /// </summary>
    static MeshBuilder Shaded(Action<MeshBuilder> build, float shade)
    {
        var mesh = new MeshBuilder();
        build(mesh);
        AmbientOcclusion.Bake(mesh, shade);
        Lamplight.Bake(mesh);
        return mesh;
    }
}

/*
 * Builds the meshes of usable objects, one per content line. Build picks a method by the line's
 * first word and hands it a new, empty mesh; many of the methods rely on that, since they smooth
 * from vertex 0. Bind and Glow are settings of the mesh that apply to whatever is added after
 * them, so the order of steps decides which bone moves a piece and whether it shines. Methods that
 * take a rig look up bones by name and may also read their positions. Sign is called on its own
 * and shares its offset with Banner.
 */
namespace Ardo.Builder.World;

/// <summary>Objects that characters hold, sit on or interact with. Tools point along +z of the hand, like weapons.</summary>
public static class UsableProps
{
    static readonly Vector3 Steel = Hex(0xB4BECC), Ember = Hex(0xFF8A30), Flame = Hex(0xFFD070), Leaf = Hex(0x3E8A58);

    /// <summary>Moves a banner back, so that it doesn't stand in the campfire in front of it.</summary>
    static readonly Matrix4x4 s_behind = Matrix4x4.CreateTranslation(0, 0, -1.1f);

    /// <summary>
    /// The rig must have the bones that the chosen method asks for, such as "lid" for a reward box.
    /// Colours are looked up in a new Palette, because no palette is passed in.
    /// </summary>
    public static MeshBuilder Build(CreatureRig bones, ContentLine line)
    {
        var mesh = new MeshBuilder();
        switch (line.Word(0))
        {
            case "pickaxe": Pickaxe(mesh); break;
            case "rod": Rod(mesh, bones); break;
            case "flag": Flag(mesh, bones, new Palette().Color(line, "color")); break;
            case "boost": EventProps.Boost(mesh, bones); break;
            case "parcel": EventProps.Parcel(mesh, bones); break;
            case "dancespot": MiniGameProps.DanceSpot(mesh, bones, new Palette().Color(line, "color")); break;
            case "cake": Cakes.Tray(mesh, bones, line); break;
            case "cakedoor": Cakes.Door(mesh, bones, line); break;
            case "hider": MiniGameProps.Hider(mesh, bones, line); break;
            case "crumb": MiniGameProps.Crumb(mesh, bones, line); break;
            case "camp": Fortress.Camp(mesh, line); break;
            case "holder": Fortress.Holder(mesh, bones, new Palette().Color(line, "color")); break;
            case "warflag": EventProps.WarFlag(mesh, bones, new Palette().Color(line, "color")); break;
            case "chair": Chair(mesh); break;
            case "armchair": StandingArmchair(mesh); break;
            case "throne": FoldingThrone(mesh); break;
            case "bloom": Bloom(mesh, bones, new Palette().Color(line, "color", "coral")); break;
            case "ore": Ore(mesh, bones, line); break;
            case "brazier": Brazier(mesh, bones); break;
            case "bench" or "loveseat": StreetProps.Bench(mesh); break;
            case "lamp": StreetProps.LampPost(mesh); break;
            case "chest": StreetProps.Chest(mesh); break;
            case "rewardbox": RewardBox(mesh, bones, new Palette().Color(line, "metal")); break;
            // A trap has the same mesh as a barrel, just as a loveseat has that of a bench.
            case "trap": StreetProps.Barrel(mesh); break;
            case "bell": Bell(mesh); break;
            case "wicket": Wicket(mesh); break;
            case "washing": Washing(mesh); break;
            case "stake": Stake(mesh); break;
            case "banner": Banner(mesh); break;
            case "hatch": Hatch(mesh); break;
            case "keyhole": Keyhole(mesh); break;
            case "reed": HarvestPlants.Reed(mesh, bones); break;
            case "berries": HarvestPlants.Berries(mesh, bones); break;
            case "bed": HarvestPlants.Bed(mesh); break;
            case "water": FishingSpot.Build(mesh, bones, line); break;
            case "fish": new FishBody(line).Add(mesh, Vector3.Zero); break;
            case "crop": HarvestPlants.Crop(mesh, bones, line); break;
            // An unknown word stops the build with an error made by the line, instead of giving an
            // empty mesh.
            default: throw line.Error("unknown implement");
        }
        return mesh;
    }

    /// <summary>Adds a chest with a lid that opens and glowing contents.</summary>
    static void RewardBox(MeshBuilder mesh, CreatureRig bones, Vector3 metal)
    {
        // Chest sets Bind to the lid's bone after the box and leaves it set, so the fittings and
        // the lock move with the lid. The reset below keeps the metal edges and the contents from
        // opening with it.
        StreetProps.Chest(mesh, metal, BoneWeights.To(bones.Bone("lid")));
        mesh.Bind = default;
        int edges = mesh.VertexCount;
        foreach (int side in MeshBuilder.Signs)
            mesh.Box(new(side * .235f, .13f, 0), new(.028f, .135f, .175f), 1.04f, 1.04f, metal * .8f, metal);
        mesh.Smooth(edges, 30);
        mesh.Glow = .9f;
        // Nine flat balls form a 3 by 3 grid: i = 5 lies at x = .13, z = 0. They reach .282, just
        // above the rim at .26, so the lid hides them until it opens.
        for (int i = 0; i < 9; i++)
            mesh.Ball(new((i % 3 - 1) * .13f, .252f, (i / 3 - 1) * .08f), new(.075f, .03f, .06f), 0, i % 2 == 0 ? Flame : Flame * .85f);
        mesh.Glow = 0;
    }

    static void Pickaxe(MeshBuilder mesh)
    {
        mesh.Tube([new(0, 0, -.16f), new(0, 0, .66f)], [.017f, .022f], 6, [WoodDark, WoodLight]);
        // Positions along the head, from one tip (-1) to the other (1). The squares below bend it
        // back and thin it towards the ends: t = 1 gives y = .30, z = .51 and a radius of .002,
        // while t = .25 gives a radius of .0395. The tips are also the brightest part, at 1.15
        // times the colour.
        float[] across = [-1, -.66f, -.25f, .25f, .66f, 1];
        mesh.Tube(
            [.. across.Select(t => new Vector3(0, t * .30f, .62f - .11f * t * t))], [.. across.Select(t => .042f - .040f * t * t)], 5,
            [.. across.Select(t => Steel * (.7f + .45f * MathF.Abs(t)))]);
        mesh.Smooth(0, 50);
    }

    static void Rod(MeshBuilder mesh, CreatureRig bones)
    {
        // One bone per ring of the tube. The first two rings form the handle and stay with bone 0;
        // the others sit at the positions of their bones, so the rod takes its shape from the rig
        // and bends with it.
        int[] joints = [0, 0, bones.Bone("middle"), bones.Bone("tip"), bones.Bone("line")];
        mesh.Tube(
            [new(0, 0, -.18f), new(0, 0, .14f), .. joints[2..].Select(joint => bones.Bones[joint].Position)],
            [.020f, .017f, .013f, .009f, .005f], 5,
            [WoodDark, Coral, WoodLight, WoodLight, Ivory], ring: i => mesh.Bind = BoneWeights.To(joints[i]));
        var (top, end) = (bones.Bones[joints[^1]].Position, bones.Bones[bones.Bone("float")].Position);
        mesh.Glow = .45f; // without a glow the thin line would not be visible above the water
        // Each end of the line follows its own bone, so it stretches when the float moves. Bind is
        // left on the float's bone, which the blob below depends on.
        mesh.Tube([top, end], [.01f, .01f], 3, [Ivory, Ivory], ring: i => mesh.Bind = BoneWeights.To(i == 0 ? joints[^1] : bones.Bone("float")));
        mesh.Glow = 0;
        // Directions are scaled to a ball of radius .035 around the float's bone, with the upper
        // half in coral.
        mesh.Blob(1, d => end + d * .035f, d => d.Y > 0 ? Coral : Ivory);
        mesh.Smooth(0, 70);
    }

    /// <summary>Adds a pennant on a pole that is worn on the back.</summary>
    static void Flag(MeshBuilder mesh, CreatureRig bones, Vector3 color)
    {
        mesh.Rod(new(0, -.25f, -.04f), new(0, 1.34f, -.10f), .014f, 6, Wood);
        mesh.Smooth(0, 70);
        mesh.Gem(new(0, 1.40f, -.10f), new(.035f, .075f, .035f), Gold, Gold * 1.1f, Gold);
        // One bone per cross-section of the cloth. The last two share a bone, so the tail moves as
        // one piece.
        int[] joints = [0, bones.Bone("cloth_1"), bones.Bone("cloth_2"), bones.Bone("cloth_2")];
        Vector3[] Edge(int i)
        {
            // The sections shrink from .22 to .07 in half height, each .24 further back. In the
            // last one, the upper and lower corners lie another .16 behind the middle, which cuts
            // a notch into the end; the factor (1, -1, 1) mirrors the height but keeps that shift.
            float half = .22f - .05f * i;
            Vector3 middle = new(0, 1.08f, -.10f - .24f * i), thick = new(.008f, 0, 0), up = new(0, half, i == 3 ? -.16f : 0);
            return [middle + thick, middle + up, middle - thick, middle + up * new Vector3(1, -1, 1)];
        }
        int cloth = mesh.VertexCount;
        mesh.Crisp = true;
        mesh.Loft([.. Enumerable.Range(0, 4).Select(Edge)], [color, color * 1.1f, Ivory, Ivory], false, false,
            i => mesh.Bind = BoneWeights.To(joints[i]));
        // The direction depends on the sign of x, so each side of the thin cloth faces away from
        // the middle.
        mesh.FaceTowards(cloth, p => new(p.X, 0, 0));
        mesh.Smooth(cloth, 40);
    }

    /// <summary>Adds an armchair. Its seat is 0.40 m high, as the sitting clips require.</summary>
    static void StandingArmchair(MeshBuilder mesh)
    {
        // Raises the whole armchair to make room for the legs. These end .01 higher, inside its
        // body, so that no gap shows.
        const float Legs = .17f;
        Armchair.Build(mesh, new(0, Legs, -.06f));
        int part = mesh.VertexCount;
        foreach (int side in MeshBuilder.Signs)
        {
            foreach (float z in new[] { .13f, -.25f })
                mesh.Tube([new(side * .26f, 0, z), new(side * .24f, Legs + .01f, z)], [.022f, .036f], 7, [Gold * .9f, WoodDark]);
        }
        mesh.Smooth(part, 45);
    }

    static void Chair(MeshBuilder mesh)
    {
        foreach (int side in MeshBuilder.Signs)
        {
            mesh.Beam(new(side * .25f, 0, .17f), new(side * .21f, .32f, .13f), .024f, .024f, Vector3.UnitZ, WoodDark, Wood);
            // The back legs go on past the seat up to .98 and carry the backrest.
            mesh.Beam(new(side * .25f, 0, -.26f), new(side * .22f, .98f, -.32f), .024f, .024f, Vector3.UnitZ, WoodDark, WoodLight);
        }
        mesh.Box(new(0, .31f, -.06f), new(.26f, .022f, .24f), 1, 1, Wood, WoodLight);
        mesh.Box(new(0, .355f, -.05f), new(.23f, .025f, .21f), .9f, .9f, Teal * .8f, Teal);
        mesh.Box(new(0, .80f, -.31f), new(.22f, .11f, .014f), 1, 1, Wood, WoodLight);
        mesh.Smooth(0, 35);
        // The gems share the centre of the back board but are deeper, .026 against .014, so they
        // stand out on both faces. They follow the smoothing, which therefore doesn't touch them.
        for (int i = -1; i <= 1; i++)
            mesh.Gem(new(i * .13f, .80f, -.31f), new(.055f, .085f, .026f), i == 0 ? Gold : Coral, CoralLight, i == 0 ? Gold : Coral);
    }

    /// <summary>Adds a folding chair with crossed legs, a cloth seat and a backrest.</summary>
    static void FoldingThrone(MeshBuilder mesh)
    {
        foreach (int side in MeshBuilder.Signs)
        {
            // The two legs on a side start at opposite ends and swap them on the way up, so they
            // cross at z = 0, halfway up at .30.
            foreach (int way in MeshBuilder.Signs)
                mesh.Beam(new(side * .28f, 0, way * .26f), new(side * .28f, .60f, way * -.26f), .026f, .026f, Vector3.UnitX, WoodDark, Wood);
            mesh.Beam(new(side * .28f, .61f, -.32f), new(side * .28f, .61f, .30f), .045f, .026f, Vector3.UnitY, Wood, WoodLight);
            mesh.Beam(new(side * .24f, .30f, -.28f), new(side * .22f, .88f, -.35f), .028f, .028f, Vector3.UnitZ, WoodDark, WoodLight);
        }
        mesh.Box(new(0, .345f, -.02f), new(.26f, .024f, .25f), .95f, .95f, Coral * .75f, Coral);
        mesh.Box(new(0, .64f, -.32f), new(.20f, .18f, .016f), 1, 1, Coral * .75f, Coral);
        mesh.Beam(new(-.24f, .85f, -.35f), new(.24f, .85f, -.35f), .040f, .030f, Vector3.UnitY, Wood, WoodLight);
        mesh.Smooth(0, 35);
        foreach (int side in MeshBuilder.Signs)
            mesh.Gem(new(side * .22f, .92f, -.35f), new(.040f, .050f, .040f), Gold, CoralLight, Gold);
        mesh.Gem(new(0, .93f, -.35f), new(.055f, .070f, .035f), Gold, CoralLight, Gold);
    }

    static void Bloom(MeshBuilder mesh, CreatureRig bones, Vector3 petal)
    {
        // The leaves come before Bind is set, so they stay put while the stalk and the blossom
        // move. Each rises to .13 and then droops to .05 at its tip.
        for (int i = 0; i < 7; i++)
        {
            var d = Direction(i * 360f / 7, 0);
            HairLock.Add(mesh, [new(0, .01f, 0), d * .14f + new Vector3(0, .12f, 0), d * .28f + new Vector3(0, .13f, 0),
                d * .40f + new Vector3(0, .05f, 0)],
                .07f, .012f, Leaf * .8f, Hex(0x9CC25A), Vector3.UnitY);
        }
        mesh.Bind = BoneWeights.To(bones.Bone("stalk"));
        int stalk = mesh.VertexCount;
        // The blossom's bone sets the height of the plant: the stalk ends there, and the petals
        // and the core are placed relative to it.
        var top = bones.Bones[bones.Bone("blossom")].Position;
        mesh.Tube([Vector3.Zero, new(.03f, top.Y / 2, 0), top], [.026f, .020f, .016f], 5, [Leaf * .8f, Leaf, Leaf * 1.2f]);
        mesh.Smooth(stalk, 70);
        (mesh.Bind, mesh.Glow) = (BoneWeights.To(bones.Bone("blossom")), .6f);
        for (int i = 0; i < 6; i++)
        {
            // Six petals, 60 degrees apart, rise more than they spread towards the tip (.24
            // against .22), which gives a cup around the core.
            var d = Direction(i * 60, 0);
            HairLock.Add(mesh, [top, top + d * .10f + new Vector3(0, .05f, 0), top + d * .15f + new Vector3(0, .15f, 0),
                top + d * .22f + new Vector3(0, .24f, 0)],
                .068f, .012f, petal, Flame, d);
        }
        mesh.Glow = 1;
        mesh.Gem(top + new Vector3(0, .15f, 0), new(.05f, .10f, .05f), Flame, Ivory, Flame);
    }

    /// <summary>Adds a bell on a bent post, which players can ring.</summary>
    static void Bell(MeshBuilder mesh)
    {
        mesh.Tube([new(0, -.3f, 0), new(0, 1.5f, 0), new(.16f, 1.86f, 0), new(.46f, 1.86f, 0)], [.07f, .055f, .045f, .035f], 6,
            [WoodDark, Wood, Wood, WoodLight]);
        (float Y, float Radius)[] rings = [(1.80f, .03f), (1.74f, .11f), (1.60f, .14f), (1.46f, .17f), (1.38f, .24f)];
        // The rings run from the crown down to the rim, and the gold gets lighter on the way: .7
        // at 1.80 and about 1.08 at 1.38. They are centred on x = .46, where the post ends.
        mesh.Loft([.. rings.Select(r => Ring(new(.46f, r.Y, 0), r.Radius, r.Radius, 10))], [.. rings.Select(r => Gold * (.7f + ((1.8f - r.Y) * .9f)))]);
        mesh.Smooth(0, 50);
        // The clapper's centre is at 1.34, just below the rim at 1.38, so it shows under the bell.
        mesh.Gem(new(.46f, 1.34f, 0), new(.045f), WoodDark, Wood, WoodDark);
    }

    /// <summary>Adds a garden gate.</summary>
    static void Wicket(MeshBuilder mesh)
    {
        foreach (int side in MeshBuilder.Signs)
            mesh.Box(new(side * .72f, .55f, 0), new(.07f, .65f, .07f), .9f, .9f, WoodDark, Wood);
        foreach (float y in new[] { .30f, .78f })
            mesh.Beam(new(-.66f, y, .02f), new(.66f, y, .02f), .06f, .02f, Vector3.UnitY, Wood);
        // Five slats, .15 wide at a spacing of .25, leave gaps of .10. They lie behind the rails,
        // at z = -.02 against .02.
        for (int i = -2; i <= 2; i++)
            mesh.Box(new(i * .25f, .56f, -.02f), new(.075f, .44f, .015f), .9f, 1, WoodLight * .8f, WoodLight);
        mesh.Smooth(0, 30);
    }

    /// <summary>Adds a mask that hangs on a clothes line.</summary>
    static void Washing(MeshBuilder mesh)
    {
        foreach (int side in MeshBuilder.Signs)
            mesh.Rod(new(side * .55f, -.2f, 0), new(side * .5f, 1.75f, 0), .03f, 6, Wood);
        mesh.Tube([new(-.5f, 1.7f, 0), new(0, 1.6f, 0), new(.5f, 1.7f, 0)], [.012f, .012f, .012f], 4, [Ivory, Ivory, Ivory]);
        mesh.Smooth(0, 60);
        // The mask is a ball stretched to a half height of .28. Its top is at 1.32 + .28 = 1.60,
        // exactly where the line sags in the middle, so a change to one needs the other.
        mesh.Blob(2, d => new Vector3(0, 1.32f, 0) + (d * new Vector3(.21f, .28f, .07f)), d => d.Y > .55f ? Coral : Ivory);
        foreach (int side in MeshBuilder.Signs)
            mesh.Gem(new(side * .08f, 1.38f, .066f), new(.035f, .05f, .02f), WoodDark, WoodDark, WoodDark);
    }

    /// <summary>Adds a small copper door in a stone frame, with a glowing keyhole.</summary>
    static void Hatch(MeshBuilder mesh)
    {
        Vector3 copper = Hex(0x5FA08C);
        foreach (int side in MeshBuilder.Signs)
            mesh.Box(new(side * .62f, .7f, 0), new(.14f, .85f, .2f), .9f, .9f, StoneDark, Stone);
        mesh.Box(new(0, 1.6f, 0), new(.82f, .14f, .24f), .92f, .92f, Stone, Stone * 1.15f);
        // The door is wider than the space between the jambs (.50 against .48 to each side) and
        // thinner than they are, so it sits recessed without a gap.
        mesh.Box(new(0, .72f, 0), new(.5f, .76f, .08f), 1, 1, copper * .7f, copper);
        foreach (float y in new[] { .35f, 1.1f })
            mesh.Beam(new(-.47f, y, .1f), new(.47f, y, .1f), .06f, .02f, Vector3.UnitY, Hex(0xC8703E));
        mesh.Smooth(0, 30);
        // Glow is set last, so that only the keyhole shines.
        mesh.Glow = .8f;
        mesh.Gem(new(.3f, .74f, .1f), new(.05f, .09f, .03f), Gold, Flame, Gold);
    }

    /// <summary>Adds a stone post with a glowing keyhole, which stands in front of a large door.</summary>
    static void Keyhole(MeshBuilder mesh)
    {
        mesh.Box(new(0, .5f, 0), new(.2f, .7f, .16f), .8f, .8f, StoneDark, Stone);
        mesh.Box(new(0, 1.24f, 0), new(.2f, .05f, .17f), .9f, .9f, Stone, Stone * 1.15f);
        // The plate's front is at .13 + .03 = .16, where the keyhole is centred, so half of that
        // stands out.
        mesh.Box(new(0, .86f, .13f), new(.12f, .21f, .03f), low: Hex(0x8F4A26), high: Hex(0xC8703E));
        mesh.Smooth(0, 30);
        mesh.Glow = .8f;
        mesh.Gem(new(0, .88f, .16f), new(.045f, .1f, .03f), Gold, Flame, Gold);
    }

    /// <summary>Adds a blank banner between two posts. The guild's emblem is a separate mesh (see Sign).</summary>
    static void Banner(MeshBuilder mesh)
    {
        // Everything up to Pop is moved back by s_behind. The two calls must stay paired, or later
        // shapes would be moved too.
        mesh.Push(s_behind);
        foreach (int side in MeshBuilder.Signs)
            mesh.Tube([new(side * .86f, -.2f, 0), new(side * .82f, 1.6f, 0), new(side * .8f, 2.95f, 0)], [.07f, .055f, .045f], 6, [WoodDark, Wood, WoodLight]);
        mesh.Beam(new(-.95f, 2.8f, 0), new(.95f, 2.8f, 0), .06f, .06f, Vector3.UnitY, Wood);
        mesh.Smooth(0, 40);
        mesh.Box(new(0, 1.95f, 0), new(.72f, .8f, .012f), 1, .94f, Ivory * .94f, Ivory);
        mesh.Pop();
    }

    /// <summary>Returns the quads on both sides of a banner that show the emblem. Its picture is a texture.</summary>
    public static MeshBuilder Sign()
    {
        var mesh = new MeshBuilder();
        foreach (int side in MeshBuilder.Signs)
        {
            // Multiplying x and z by side turns the quad half a circle around the pole's axis
            // instead of mirroring it. The corners keep their order, so each quad faces outwards
            // and the emblem reads the right way round from both sides. At .03 it lies clear of
            // the cloth, which is .012 thick to each side.
            Vector3 At(int x, int y) => new(side * x * .56f, 1.97f + (y * .56f), side * .03f);
            mesh.Quad(At(-1, -1), At(1, -1), At(1, 1), At(-1, 1));
        }
        // Gives each corner 0 or 1, with Glow running across the picture and Sway upwards. Since x
        // and z both change sign on the back, their product is positive at x = 1 on either side.
        // This has to happen before the move, which makes z negative for both quads.
        mesh.Each(0, (ref Vertex v) =>
        {
            (v.Glow, v.Sway) = (v.Position.X * v.Position.Z > 0 ? 1 : 0, v.Position.Y > 1.97f ? 1 : 0);
            v.Position = Vector3.Transform(v.Position, s_behind);
        });
        return mesh;
    }

    /// <summary>Adds a surveyor's stake with a small flag.</summary>
    static void Stake(MeshBuilder mesh)
    {
        // The last .1 narrows from .04 to .002, which gives the stake its point.
        mesh.Tube([new(0, -.2f, 0), new(0, .9f, 0), new(0, 1, 0)], [.045f, .04f, .002f], 5, [WoodDark, WoodLight, WoodLight]);
        mesh.Box(new(.17f, .78f, 0), new(.15f, .085f, .01f), 1, .8f, Coral, CoralLight);
        mesh.Smooth(0, 30);
    }

    static void Ore(MeshBuilder mesh, CreatureRig bones, ContentLine line)
    {
        Rock.Build(mesh, line);
        // The seed is fixed, so the crystals have the same sizes on every ore, whatever the line
        // says.
        var seededRandom = new SeededRandom(4);
        Vector3 color = line.Has("color") ? new Palette().Color(line, "color") : Ember;
        // A given color makes three shades from foot to tip; without one, the crystals run from
        // Coral through Ember to Flame.
        Vector3[] vein = line.Has("color") ? [color * .7f, color, color * 1.4f] : [Coral, Ember, Flame];
        (mesh.Bind, mesh.Glow) = (BoneWeights.To(bones.Bone("crystals")), line.Number("glow", .8f));
        for (int i = 0; i < 9; i++)
        {
            // Steps of 137 degrees spread the crystals around the rock without lining them up,
            // while the angle of elevation falls from 85 to 29, so the first one stands almost
            // upright and the last ones lean out.
            var d = Direction(i * 137, 85 - i * 7);
            var foot = new Vector3(0, .24f, 0) + d * .25f;
            float length = seededRandom.Range(.34f, .50f), radius = seededRandom.Range(.06f, .09f);
            int part = mesh.VertexCount;
            mesh.Tube([foot, foot + d * length * .75f, foot + d * length], [radius * .8f, radius, .002f], 5, vein);
            // Smooths each crystal by itself, which leaves the rock and the earlier crystals as
            // they are.
            mesh.Smooth(part, 15);
        }
    }

    /// <summary>
    /// The bowl is an outline of rings that climbs from the foot over a narrow stem to the rim at
    /// .96, then turns inwards and down to .84 to form the dark bed for the coals. The order of the
    /// entries is therefore part of the shape.
    /// </summary>
    static void Brazier(MeshBuilder mesh, CreatureRig bones)
    {
        (float Y, float Radius, Vector3 Color)[] bowl =
        [
            (0, .52f, StoneDark * .9f), (.14f, .46f, StoneDark), (.22f, .26f, StoneDark), (.56f, .22f, Stone * .9f), (.72f, .50f, Stone),
            (.94f, .62f, Stone * 1.1f), (.96f, .52f, Stone * 1.15f), (.84f, .40f, WoodDark * .6f),
        ];
        mesh.Loft([.. bowl.Select(r => Ring(new(0, r.Y, 0), r.Radius, r.Radius, 10))], [.. bowl.Select(r => r.Color)]);
        mesh.Smooth(0, 35);
        for (int i = 0; i < 10; i++)
            mesh.Gem(Direction(i * 36, 0) * .535f + new Vector3(0, .83f, 0), new(.05f, .085f, .05f), i % 2 == 0 ? Coral : Ivory, CoralLight,
                Coral);
        // From here on everything glows, so the stone and the gems around the bowl have to come
        // earlier.
        mesh.Glow = 1;
        mesh.Bind = BoneWeights.To(bones.Bone("coals"));
        // The coals form a spiral: each is 137 degrees further round and .05 further out, up to
        // .30, which stays inside the bed's radius of .40.
        for (int i = 0; i < 7; i++)
            mesh.Gem(Direction(i * 137, 0) * (.05f * i) + new Vector3(0, .88f, 0), new(.12f, .08f, .12f), Coral, Ember, Coral);
        mesh.Bind = BoneWeights.To(bones.Bone("flame"));
        int flames = mesh.VertexCount;
        for (int i = 0; i < 6; i++)
        {
            // Five flames stand in a circle, .55 to .79 high. The sixth has no sideways direction,
            // so it rises straight from the middle to 1.1.
            var (d, height) = (Direction(i * 72, 0) * (i == 5 ? 0 : .2f), i == 5 ? 1.1f : .55f + .06f * i);
            // Returns a point of the flame: "t" is the share of its height, and "lean" the
            // distance from the middle in multiples of d. The changing values below (.6, 1, .9,
            // 1.2) make the outer flames waver, from .12 at the foot to .24 at the tip.
            Vector3 At(float t, float lean) => d * lean + new Vector3(0, .86f + height * t, 0);
            mesh.Tube([At(0, .6f), At(.25f, 1), At(.6f, .9f), At(1, 1.2f)], [.08f, .17f, .10f, .002f], 5, [Coral, Ember, Flame, Ivory]);
        }
        mesh.Smooth(flames, 70);
    }
}

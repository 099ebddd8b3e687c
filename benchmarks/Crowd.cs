/*
 * Sets up the same scene of dressed, moving people each time, for measuring how they are drawn.
 * OpenContent has to succeed before Stand is called, because the models come from the bundle that
 * it opens. Stand places the people in rows of ten, and Person derives class, clothes, clip and
 * starting time from the running number alone. A model that loads as null is left out.
 */
namespace Ardo.Benchmarks;

/// <summary>Creates a hundred animated characters of all classes, each with its own clothes and clip.</summary>
static class Crowd
{
    static readonly string[] s_classes =
    [
        "warrior", "warrior_female", "archer", "archer_female", "sorceress", "sorceress_female", "assassin", "assassin_female", "cleric", "cleric_female",
    ];

    static readonly string[] s_clips = ["standing_idle01", "walk_front", "run_normal", "attack01"];

    /// <summary>Opens the bundle with the unit models. Returns false if the game's content has not been built.</summary>
    public static bool OpenContent()
    {
        string patch = Path.Combine(App.ContentFolder, "patch");
        // EnumerateFiles throws if the folder is missing, hence the check before it.
        string? units = Directory.Exists(patch) ? Directory.EnumerateFiles(patch, "unit.ardo", SearchOption.AllDirectories).FirstOrDefault() : null;
        return units != null && Bundle.Open(units) != null;
    }

    public static void Stand(int count)
    {
        // Person 23 stands in column 3 of row 2, at x = -2.4 and z = -2.4.
        for (int i = 0; i < count; i++)
            Person(s_classes[i % s_classes.Length], i, new((i % 10 * 1.6f) - 7.2f, 0, (i / 10 * 1.8f) - 6));
        Node ground = new("ground");
        MeshRenderer renderer = ground.Add<MeshRenderer>();
        renderer.Mesh = Meadow(30);
        renderer.SharedMaterial = new("ground");
        Camera camera = new Node("camera") { Position = new(0, 4.5f, 16), Angles = new(14, 180, 0) }.Add<Camera>();
        camera.FieldOfView = 44;
    }

    static void Person(string kind, int number, Vector3 place)
    {
        // "archer_female" gives the job "archer" and the sex "_female"; for "archer" the sex is
        // empty.
        string job = kind.Replace("_female", ""), sex = kind[job.Length..];
        if (Load($"{kind}/prefabs/{kind}_ingame") is not { } body)
            return;
        (body.Position, body.Angles) = (place, new(0, 180, 0));
        // The look changes with each row of ten, so that all classes wear it: person 47 gets look
        // 1.
        int look = 1 + (number / 10 % 4);
        Wear(body, $"{kind}/armour/{job}_armour_{look}{sex}/{job}_armour_{look}{sex}");
        Wear(body, $"{kind}/helmet/{job}_helmet_{look}{sex}/{job}_helmet_{look}{sex}");
        Wear(body, $"{kind}/shoes/{job}_shoes_{look}{sex}/{job}_shoes_{look}{sex}");
        // Unlike the clothes, the weapon is found by job alone, so both sexes share it.
        Wear(body, $"{job}/weapon/{job}_weapon_1/{job}_weapon_1");
        ClipPlayer player = body.Get<ClipPlayer>()!;
        string clip = s_clips[number % s_clips.Length];
        player.Play(clip);
        if (player[clip] is { } state)
            (state.Time, state.Wrap) = (number * .13f, WrapMode.Loop);
    }

    static void Wear(Node body, string key)
    {
        if (Load(key, body) is not { } part)
            return;
        foreach (SkinnedRenderer renderer in part.GetAll<SkinnedRenderer>(below: true))
            renderer.BindTo(body);
    }

    static Node? Load(string key, Node? parent = null) => Engine.Assets.Load<Model>("bundle/unit/pc/" + key)?.Create(parent);

    static Mesh Meadow(int half)
    {
        List<Vector3> places = [];
        List<int> triangles = [];
        int row = (half * 2) + 1;
        for (int i = 0; i < row * row; i++)
        {
            places.Add(new((i % row) - half, 0, (i / row) - half));
            // The last column and row start no square, since i + 1 or i + row would leave the
            // grid. For half = 30 that makes 3,721 vertices and 7,200 triangles.
            if (i % row < row - 1 && i / row < row - 1)
                triangles.AddRange([i, i + row, i + row + 1, i, i + row + 1, i + 1]);
        }
        return new()
        {
            Vertices = [.. places], Triangles = [.. triangles], Rgba = [.. places.Select(p => new Color(MathF.Abs(p.X) < 3 ? 1 : 0, .5f, 0).ToRgba())],
        };
    }
}

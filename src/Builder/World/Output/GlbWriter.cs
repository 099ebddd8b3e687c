using System.Text.Json.Nodes;

namespace Ardo.Builder.World;

/// <summary>
/// Writes models as binary glTF without textures. The vertex attributes are: COLOR_0 the colour, with the baked shade in alpha; TEXCOORD_0 glow and sway;
/// TEXCOORD_1 the mark for parts whose colour the player chooses; JOINTS_0 and WEIGHTS_0 up to two bones.
/// A material's name is the kind of surface. Its extras "hair", "skin" and "iris" hold the original colours of the marked parts: the game multiplies their
/// vertices by the player's colour divided by the original one.
/// Levels of detail are the nodes NAME, NAME__1, NAME__2 … under one parent. An animation's extra "loop" says that it repeats. Clips include the movement of
/// hair and cloth.
/// </summary>
public sealed class GlbWriter
{
    readonly Model model;
    readonly GlbFile file = new();
    readonly List<List<int>> children;
    readonly Dictionary<string, int> surfaces = [];
    int skin = -1;

    public static byte[] Write(Model model) => new GlbWriter(model).Write();

    GlbWriter(Model model)
    {
        this.model = model;
        children = [.. Enumerable.Range(0, model.Nodes.Count + 1).Select(_ => new List<int>())];
    }

    byte[] Write()
    {
        // Node 0 is the model itself, node i + 1 is Nodes[i].
        var nodes = new List<JsonObject> { new() { ["name"] = model.Name } };
        if (model.Touch is { } touch)
            nodes[0]["extras"] = new JsonObject { ["touch"] = new JsonArray(touch.Radius, touch.Height) };
        foreach (var bone in model.Nodes)
        {
            var place = bone.Position - (bone.Parent < 0 ? Vector3.Zero : model.Nodes[bone.Parent].Position);
            children[bone.Parent + 1].Add(nodes.Count);
            nodes.Add(new() { ["name"] = bone.Name, ["translation"] = GlbFile.Numbers(PlaceOut(place)) });
        }
        foreach (var node in nodes)
            file.Add("nodes", node);
        foreach (var mesh in model.Meshes)
            AddMesh(mesh);
        foreach (var clip in model.Clips)
            AddClip(clip);
        for (int i = 0; i < nodes.Count; i++)
        {
            if (children[i].Count > 0)
                nodes[i]["children"] = new JsonArray([.. children[i].Select(c => (JsonNode)c)]);
        }
        file.Add("scenes", new() { ["nodes"] = new JsonArray(0) });
        return file.ToBytes();
    }

    /// <summary>
    /// Converts a position from the game's left-handed coordinates to the right-handed ones of glTF by mirroring an axis. Mirroring x instead of z also turns a
    /// figure around.
    /// </summary>
    Vector3 Out(Vector3 p) => model.TurnedRound ? new(-p.X, p.Y, p.Z) : new(p.X, p.Y, -p.Z);

    Vector3 PlaceOut(Vector3 p) => Out(p) * model.Scale;

    Quaternion Out(Quaternion q) => model.TurnedRound ? new(q.X, -q.Y, -q.Z, q.W) : new(-q.X, -q.Y, q.Z, q.W);

    void AddMesh(ModelMesh mesh)
    {
        for (int version = 0; version < mesh.Versions.Length; version++)
        {
            string name = version == 0 ? mesh.Name : $"{mesh.Name}__{version}";
            var primitives = new JsonArray();
            foreach (var part in IndexedMesh.Pack(mesh.Versions[version].Vertices, mesh.Surface == "glow"))
            {
                if (part.Indices.Count > 0)
                    primitives.Add(Primitive(part, mesh));
            }
            if (primitives.Count == 0)
                continue;
            var node = new JsonObject { ["name"] = name, ["mesh"] = file.Add("meshes", new() { ["name"] = name, ["primitives"] = primitives }) };
            if (mesh.Skinned)
                node["skin"] = Skin();
            children[mesh.Node + 1].Add(file.Add("nodes", node));
        }
    }

    JsonObject Primitive(IndexedMesh part, ModelMesh mesh)
    {
        var v = part.Vertices;
        var origin = mesh.Skinned || mesh.Node < 0 ? Vector3.Zero : model.Nodes[mesh.Node].Position;
        var attributes = new JsonObject
        {
            ["POSITION"] = file.Positions([.. v.Select(c => PlaceOut(c.Position - origin))]),
            ["NORMAL"] = file.Floats([.. v.Select(c => Out(c.Normal)).SelectMany(n => new[] { n.X, n.Y, n.Z })], "VEC3", 3),
            ["COLOR_0"] = file.FourBytes([.. v.Select(c => Pack(c.Color, c.Shade))], true),
            ["TEXCOORD_0"] = file.Floats([.. v.SelectMany(c => new[] { c.Glow, c.Sway })], "VEC2", 2),
        };
        if (v.Any(c => c.Mark != TintedPart.None))
            attributes["TEXCOORD_1"] = file.Floats([.. v.SelectMany(c => new[] { (float)c.Mark, 0 })], "VEC2", 2);
        if (mesh.Skinned)
        {
            attributes["JOINTS_0"] = file.FourBytes([.. v.Select(c => Joints(c.Bind))], false);
            attributes["WEIGHTS_0"] = file.FourBytes([.. v.Select(c => Weights(c.Bind))], true);
        }
        // The coordinates are mirrored, so the winding order of the triangles has to be reversed.
        var indices = part.Indices.ToArray();
        for (int i = 0; i < indices.Length; i += 3)
            (indices[i + 1], indices[i + 2]) = (indices[i + 2], indices[i + 1]);
        return new() { ["attributes"] = attributes, ["indices"] = file.Indices(indices), ["material"] = Material(mesh) };
    }

    static uint Weight(BoneWeights boneWeights) => boneWeights.First == boneWeights.Second ? 255
        : (uint)MathF.Round(Math.Clamp(boneWeights.Weight, 0, 1) * 255);

    static uint Weights(BoneWeights boneWeights) => Weight(boneWeights) | (255 - Weight(boneWeights)) << 8;

    static uint Joints(BoneWeights boneWeights) => (uint)boneWeights.First | (Weight(boneWeights) == 255 ? 0 : (uint)boneWeights.Second << 8);

    int Material(ModelMesh mesh)
    {
        string key = mesh.Surface + mesh.Painted;
        if (surfaces.TryGetValue(key, out int known))
            return known;
        var material = new JsonObject { ["name"] = mesh.Surface };
        if (mesh.Painted is var (hair, skin, iris))
        {
            material["extras"] = new JsonObject
            {
                ["hair"] = GlbFile.Numbers(hair), ["skin"] = GlbFile.Numbers(skin), ["iris"] = GlbFile.Numbers(iris),
            };
        }
        return surfaces[key] = file.Add("materials", material);
    }

    /// <summary>Adds the skin. Its joints are all nodes in their order, so a vertex's bone index is also its joint index.</summary>
    int Skin()
    {
        if (skin >= 0)
            return skin;
        var inverse = model.Nodes.SelectMany(b =>
        {
            var p = -PlaceOut(b.Position);
            return new[] { 1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, p.X, p.Y, p.Z, 1 };
        }).ToArray();
        return skin = file.Add("skins", new()
        {
            ["name"] = model.Name,
            ["inverseBindMatrices"] = file.Floats(inverse, "MAT4", 16, false),
            ["joints"] = new JsonArray([.. Enumerable.Range(1, model.Nodes.Count).Select(i => (JsonNode)i)]),
        });
    }

    void AddClip(BakedClip clip)
    {
        var samplers = new JsonArray();
        var channels = new JsonArray();
        int times = file.Times([.. Enumerable.Range(0, clip.Samples).Select(i => clip.Length * i / (clip.Samples - 1))]);
        int ends = file.Times([0, clip.Length]);
        void Channel(int node, string path, int count, int output)
        {
            channels.Add(new JsonObject
            {
                ["sampler"] = samplers.Count, ["target"] = new JsonObject { ["node"] = node + 1, ["path"] = path },
            });
            samplers.Add(new JsonObject { ["input"] = count == 2 ? ends : times, ["output"] = output });
        }
        foreach (var track in clip.Tracks)
        {
            if (track.Rotations is { } turns)
                Channel(track.Node, "rotation", turns.Length, file.Turns([.. turns.Select(Out)]));
            if (track.Positions is { } places)
                Channel(track.Node, "translation", places.Length, Vectors(places.Select(PlaceOut)));
            if (track.Scales is { } scales)
                Channel(track.Node, "scale", scales.Length, Vectors(scales));
        }
        var animation = new JsonObject { ["name"] = clip.Name, ["samplers"] = samplers, ["channels"] = channels };
        if (clip.Loop || clip.Events.Count > 0)
        {
            animation["extras"] = new JsonObject
            {
                ["loop"] = clip.Loop,
                ["events"] = new JsonArray([.. clip.Events.Select(e => (JsonNode)FormattableString.Invariant($"{e.Time} OnAnimationEvent {e.Text}"))]),
            };
        }
        file.Add("animations", animation);
    }

    int Vectors(IEnumerable<Vector3> vectors) => file.Floats([.. vectors.SelectMany(p => new[] { p.X, p.Y, p.Z })], "VEC3", 3, false);
}
